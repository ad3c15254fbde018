// The body of a packet: the one message that the head's command id names.
#pragma once
#include <cstdint>
#include <memory>
#include <vector>

#include "protocol/Record.h"

namespace net {

// A message by its command id; none for an id that names no message.
const ProtoBase::Record* FindMessage(std::uint16_t command);

// A command that names no message packs and unpacks as an empty body.
class CSPkgBody {
public:
    void create(std::uint16_t select);
    ProtoBase::ErrorType pack(std::uint16_t select, ProtoBase::PbWriteBuf& destBuf) const;
    ProtoBase::ErrorType unpack(std::uint16_t select, ProtoBase::PbReadBuf& srcBuf);

    // The message of this class, none before it was created, unpacked or set. Who takes it may keep it.
    template <class T> std::shared_ptr<T> Get() const { return std::static_pointer_cast<T>(Find(T::kRecord)); }
    template <class T> void Set(std::shared_ptr<T> message) { Member(T::kRecord) = std::move(message); }
    void Set(const ProtoBase::Record& type, std::shared_ptr<void> message) { Member(type) = std::move(message); }
    std::shared_ptr<void> Find(const ProtoBase::Record& type) const;

private:
    std::shared_ptr<void>& Member(const ProtoBase::Record& type);
    std::vector<std::pair<const ProtoBase::Record*, std::shared_ptr<void>>> m_members;
};

}  // namespace net

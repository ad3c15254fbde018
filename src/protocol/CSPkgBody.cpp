/*
 * Moves the message that a command id names to and from the wire without knowing its class.
 * FindMessage turns the id into a Record, and the address of that Record is the key under which
 * the body keeps the message.
 */
#include "protocol/CSPkgBody.h"

#include <unordered_map>

#include "protocol/All.h"

namespace net {

const ProtoBase::Record* FindMessage(std::uint16_t command) {
    // Built once, on the first call. Records with command 0 are left out, and of two with the same
    // command the later one wins.
    static const auto messages = [] {
        std::unordered_map<std::uint16_t, const ProtoBase::Record*> found;
        for (const ProtoBase::Record* record : AllRecords())
            if (record->command) found[record->command] = record;
        return found;
    }();
    auto found = messages.find(command);
    return found == messages.end() ? nullptr : found->second;
}

std::shared_ptr<void> CSPkgBody::Find(const ProtoBase::Record& type) const {
    for (const auto& [known, message] : m_members)
        if (known == &type) return message;
    return nullptr;
}

std::shared_ptr<void>& CSPkgBody::Member(const ProtoBase::Record& type) {
    for (auto& [known, message] : m_members)
        if (known == &type) return message;
    // The reference points into the vector, so it holds only until another member is added.
    return m_members.emplace_back(&type, nullptr).second;
}

void CSPkgBody::create(std::uint16_t select) {
    const ProtoBase::Record* type = FindMessage(select);
    // A message that is already there is kept, so unpacking fills that same object.
    if (type && !Find(*type)) Member(*type) = type->make();
}

ProtoBase::ErrorType CSPkgBody::pack(std::uint16_t select, ProtoBase::PbWriteBuf& destBuf) const {
    const ProtoBase::Record* type = FindMessage(select);
    if (!type) return ProtoBase::PbError::PB_NO_ERROR;
    std::shared_ptr<void> message = Find(*type);
    // A known command without its message is an error, unlike an unknown command, which succeeds
    // with nothing written.
    return message ? Pack(*type, message.get(), destBuf) : ProtoBase::PbError::PB_ERR_ARG_IS_NULL;
}

ProtoBase::ErrorType CSPkgBody::unpack(std::uint16_t select, ProtoBase::PbReadBuf& srcBuf) {
    const ProtoBase::Record* type = FindMessage(select);
    if (!type) return ProtoBase::PbError::PB_NO_ERROR;
    create(select);
    return Unpack(*type, Find(*type).get(), srcBuf);
}

}  // namespace net

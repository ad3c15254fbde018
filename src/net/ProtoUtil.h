// Packets made and read. The game and the framework each have a toolbox, with its own log and its own count of
// requests.
#pragma once
#include <memory>
#include <optional>

#include "core/BLogger.h"
#include "core/DLogger.h"
#include "protocol/CSPkg.h"
#include "protocol/PbReadBuf.h"
#include "protocol/PbWriteBuf.h"

template <class Logger> class ProtoToolbox {
public:
    // With the next echo number, by which the reply is known.
    template <class T> static net::CSPkg BuildCSMsg(T message) {
        net::CSPkg packet;
        packet.Head.Cmd = T::kCmd;
        packet.Head.Echo = GetNextSequeue();
        packet.Body.Set(std::make_shared<T>(std::move(message)));
        return packet;
    }
    template <class T> static net::CSMiniPkg BuildMiniMsg(T message) {
        net::CSMiniPkg packet;
        packet.Head.Cmd = T::kCmd;
        packet.Body.Set(std::make_shared<T>(std::move(message)));
        return packet;
    }
    static std::uint32_t GetNextSequeue() { return ++m_MsgSequeue; }

    // None when the packet is broken or announces more than there is.
    static std::optional<net::CSPkg> UnpackCSMsg(ProtoBase::PbReadBuf& srcBuff) { return Unpack<net::CSPkg>(srcBuff); }
    static std::optional<net::CSMiniPkg> UnpackCSMiniMsg(ProtoBase::PbReadBuf& srcBuff) { return Unpack<net::CSMiniPkg>(srcBuff); }

private:
    template <class Pkg> static std::optional<Pkg> Unpack(ProtoBase::PbReadBuf& srcBuff) {
        std::uint16_t command = 0, length = 0;
        srcBuff.readUInt16(command, srcBuff.getUsedSize() + 2);
        srcBuff.readUInt16(length, srcBuff.getUsedSize() + 4);
        ProtoBase::ErrorType error = ProtoBase::PbError::PB_NO_ERROR;
        std::optional<Pkg> packet(std::in_place);
        if (length >= kShortestHead && length <= srcBuff.getLeftSize()) {
            error = packet->unpack(srcBuff);
            if (!error) return packet;
        }
        Logger::EditorFatal("unpack msg failed, CmdID[{0}], error[{1}] length[{2}]", command, ProtoBase::PbError::getErrorString(error), length);
        return std::nullopt;
    }
    static constexpr int kShortestHead = 8;
    static inline std::uint32_t m_MsgSequeue = 0;
};
using ProtoUtil = ProtoToolbox<DLogger>;
using BProtoUtil = ProtoToolbox<BLogger>;

// A record that shares nothing with `src`, made through the codec. None when it cannot be packed.
template <class T> std::shared_ptr<T> Copy(const T& src) {
    static ProtoBase::PbWriteBuf writeBuf(1 << 20);
    writeBuf.clearUsedData();
    auto dest = std::make_shared<T>();
    ProtoBase::ErrorType error = ProtoBase::pack(src, writeBuf);
    if (!error) {
        ProtoBase::PbReadBuf readBuf(writeBuf.usedData());
        error = ProtoBase::unpack(*dest, readBuf);
    }
    if (!error) return dest;
    DLogger::Error("PBData Copy Error:{0}", ProtoBase::PbError::getErrorString(error));
    return nullptr;
}

/*
 * Packs outgoing packets into one reused buffer and offers incoming ones to the registered
 * handlers. The constructor hooks OnRecvData into the connection, and Destroy unhooks it before
 * clearing the handlers.
 */
#include "net/BGameClient.h"

#include "net/ProtoUtil.h"

void BMsgDispatcher::RegCmdHandle(CSMsgDelegate msgDelegate, bool needLogicProc) {
    // A repeat is logged and dropped, so the first registration's needLogicProc stays in force.
    if (m_cmdHandles.Has(msgDelegate)) return BLogger::Error("-------------repeat RegCmdHandle:{0}-----------", msgDelegate.Command());
    m_cmdHandles.Add({std::move(msgDelegate), needLogicProc});
}

BGameClient::BGameClient(engine::Ref<DClientConnection> client) : m_connect(std::move(client)) {
    m_connect->RegBaseEventRecvData({this, &BGameClient::OnRecvData});
}

void BGameClient::Destroy() {
    if (m_connect) m_connect->RegBaseEventRecvData({});
    m_dispatcher.CleanAllNetMsg();
    End();
}

template <class Pkg> bool BGameClient::DoSendData(const Pkg& reqPkg, bool simpleEnc) {
    m_sendBuff.clearUsedData();
    if (ProtoBase::ErrorType error = reqPkg.pack(m_sendBuff)) {
        BLogger::Fatal("pkg encode failed, CmdId[{0}] Err[{1}]", reqPkg.Head.Cmd, ProtoBase::PbError::getErrorString(error));
        return false;
    }
    return m_connect->SendCsMsg(m_sendBuff.usedData(), simpleEnc);
}

bool BGameClient::SendCSMsg(const net::CSPkg& reqPkg) { return DoSendData(reqPkg, false); }
bool BGameClient::SendCSMsg(const net::CSMiniPkg& reqPkg) { return DoSendData(reqPkg, true); }

void BGameClient::OnRecvData(ProtoBase::PbReadBuf& data, bool& needLogicProc) {
    // Stays true if unpacking fails or the magic is unknown, so such a packet still goes on to the
    // game.
    needLogicProc = true;
    const std::int32_t start = data.getUsedSize();
    std::uint16_t magic = 0, command = 0;
    data.readUInt16(magic, start);
    // The command follows the two bytes of magic: with start at 8, they are read at 8 and 10.
    data.readUInt16(command, start + 2);
    if (!m_dispatcher.IsHaveCmdHandle(command)) return;

    if (magic == net::PROTOCOL_MAGIC) {
        if (auto pkg = BProtoUtil::UnpackCSMsg(data)) needLogicProc = m_dispatcher.Notify(command, pkg->Body);
    } else if (magic == net::PROTOCOL_MINI_MAGIC) {
        if (auto pkg = BProtoUtil::UnpackCSMiniMsg(data)) needLogicProc = m_dispatcher.Notify(command, pkg->Body);
    } else {
        BLogger::Fatal("Base unpack proto failed, invalid magic {0}", magic);
    }
    // Rewinds what unpacking consumed, so the next reader finds the packet whole.
    data.setUsedSize(start);
}

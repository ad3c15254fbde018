// The framework's own client on a game connection. It sees each packet before the game does and takes those that one of
// its handlers is registered for.
#pragma once
#include "net/CmdHandleMap.h"
#include "net/DClientConnection.h"
#include "protocol/CSPkg.h"
#include "protocol/PbWriteBuf.h"

class BMsgDispatcher {
public:
    // `needLogicProc`: the packet also goes on to the game. A handler is kept once.
    void RegCmdHandle(CSMsgDelegate msgDelegate, bool needLogicProc);
    void RmvCmdHandle(const CSMsgDelegate& msgDelegate) { m_cmdHandles.Remove(msgDelegate); }
    bool IsHaveCmdHandle(std::int32_t cmdId) const { return m_cmdHandles.HasCommand(cmdId); }
    void CleanAllNetMsg() { m_cmdHandles.Clear(); }

    // True when the packet shall go on to the game.
    bool Notify(std::int32_t cmdId, const net::CSPkgBody& body) { return m_cmdHandles.Notify(cmdId, CSMsgResult::NoError, &body); }

private:
    CmdHandleMap m_cmdHandles;
};

class BGameClient : public engine::Ending {
public:
    explicit BGameClient(engine::Ref<DClientConnection> client);
    void Destroy();  // the connection goes on without it

    BMsgDispatcher& Dispatcher() { return m_dispatcher; }

    bool SendCSMsg(const net::CSPkg& reqPkg);
    bool SendCSMsg(const net::CSMiniPkg& reqPkg);

private:
    template <class Pkg> bool DoSendData(const Pkg& reqPkg, bool simpleEnc);
    void OnRecvData(ProtoBase::PbReadBuf& data, bool& needLogicProc);

    engine::Ref<DClientConnection> m_connect;
    ProtoBase::PbWriteBuf m_sendBuff{102400};
    BMsgDispatcher m_dispatcher;
};

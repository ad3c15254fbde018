// Routes the packets of one game connection: to all who listen for their command, and to the one who asked.
#pragma once
#include <array>

#include "net/CmdHandleMap.h"
#include "protocol/CSPkg.h"

class MsgDispatcher {
public:
    void SetTimeout(float timeout) { m_timeout = timeout; }

    // Waits for the reply to the request with this echo number. The handler is called exactly once: with the reply, or
    // with MsgTimeOut. A request that still holds the slot ends at once.
    void RegSeqHandle(std::uint32_t dwMsgSeqID, CSMsgDelegate msgDelegate);

    void RegCmdHandle(CSMsgDelegate msgDelegate);
    void RmvCmdHandle(const CSMsgDelegate& msgDelegate) { m_cmdHandles.Remove(msgDelegate); }

    void NotifyMsg(const net::CSPkg& msg);
    void NotifyMiniMsg(const net::CSMiniPkg& msg) { m_cmdHandles.Notify(msg.Head.Cmd, CSMsgResult::NoError, &msg.Body); }
    void NotifyCmdError(std::int32_t iCmdID, CSMsgResult result) { m_cmdHandles.Notify(iCmdID, result, nullptr); }

    void Update();  // once a frame: ends requests without reply

private:
    struct Slot {
        CSMsgDelegate handler;
        std::uint32_t echo = 0;
        float time = 0;
    };
    void EndRequest(Slot& slot, CSMsgResult result, const net::CSPkgBody* body);

    std::array<Slot, 256> m_slots;  // by the low byte of the echo number
    std::uint32_t m_dwLastCheckIndex = 0;
    CmdHandleMap m_cmdHandles;
    float m_timeout = 5;
};

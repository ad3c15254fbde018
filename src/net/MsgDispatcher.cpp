/*
 * Keeps open requests in 256 slots beside a map of command listeners. NotifyMsg serves the
 * listeners first, then the slot whose request the packet answers, while Update looks for overdue
 * slots. A reply, a timeout and a displaced request all end in EndRequest, which empties the slot
 * before it calls the handler.
 */
#include "net/MsgDispatcher.h"

#include "core/DLogger.h"
#include "engine/Clock.h"
#include "events/ICommUI.h"

using engine::Clock;

void MsgDispatcher::RegSeqHandle(std::uint32_t dwMsgSeqID, CSMsgDelegate msgDelegate) {
    // Echo numbers 5 and 261 share slot 5.
    Slot& slot = m_slots[dwMsgSeqID & 0xFF];
    if (slot.handler) EndRequest(slot, CSMsgResult::MsgTimeOut, nullptr);
    slot = {std::move(msgDelegate), dwMsgSeqID, Clock::UnscaledTime()};
}

void MsgDispatcher::RegCmdHandle(CSMsgDelegate msgDelegate) {
    if (m_cmdHandles.Has(msgDelegate)) DLogger::Error("-------------repeat RegCmdHandle:{0}-----------", msgDelegate.Command());
    m_cmdHandles.Add({std::move(msgDelegate), false});
}

void MsgDispatcher::NotifyMsg(const net::CSPkg& msg) {
    m_cmdHandles.Notify(msg.Head.Cmd, CSMsgResult::NoError, &msg.Body);
    Slot& slot = m_slots[msg.Head.Echo & 0xFF];
    // The slot is chosen by the low byte alone, so the full echo number must match: a late reply
    // to 5 must not end request 261.
    if (slot.handler && slot.echo == msg.Head.Echo && slot.handler.Command() == msg.Head.Cmd) EndRequest(slot, CSMsgResult::NoError, &msg.Body);
}

void MsgDispatcher::Update() {
    // At ten slots a frame a full round takes 26 frames, so a timeout may be noticed that much
    // late.
    constexpr int kSlotsAFrame = 10;
    for (int i = 0; i < kSlotsAFrame; ++i) {
        m_dwLastCheckIndex = (m_dwLastCheckIndex + 1) & 0xFF;
        Slot& slot = m_slots[m_dwLastCheckIndex];
        if (!slot.handler || Clock::UnscaledTime() <= slot.time + m_timeout) continue;
        DLogger::Error("msg timeout, resCmdID[{0}], reqSeq[{1}]", slot.handler.Command(), slot.echo);
        EndRequest(slot, CSMsgResult::MsgTimeOut, nullptr);
    }
}

// Empties the slot first: a handler that throws was called all the same, and one that asks again may need the slot.
void MsgDispatcher::EndRequest(Slot& slot, CSMsgResult result, const net::CSPkgBody* body) {
    Slot ended = std::exchange(slot, {});
    if (ended.echo != 0) GameEvent::Get<ICommUI>()->FinWaitUI(ended.echo);
    ended.handler(result, body);
}

/*
 * Asks the server to set off an event; m_sabotage begins before the send and ends with the answer,
 * or at once when the send fails, as no answer will follow then.
 */
#include "EventNetMgr.h"

#include "BattleClient.h"
#include "protocol/Tasks.h"
#include "ui/ServerAnswer.h"

void EventNetMgr::TriggleEventReq(std::int32_t eventID) {
    if (!m_sabotage.Begin()) return;
    if (!BattleClient::Instance().SendCSMsg(net::CSTriggleEventReq{.EventID = eventID}, {this, &EventNetMgr::TriggleEventRes}, false)) m_sabotage.End();
}
void EventNetMgr::TriggleEventRes(CSMsgResult result, std::shared_ptr<const net::CSTriggleEventRes> msg) {
    m_sabotage.End();
    IsRefused(result, msg);
}

#include "EventNetMgr.h"

#include "BattleClient.h"
#include "core/VyxUtil.h"
#include "protocol/Tasks.h"
#include "ui/UISys.h"

void EventNetMgr::TriggleEventReq(std::int32_t eventID) {
    BattleClient::Instance().SendCSMsg(net::CSTriggleEventReq{.EventID = eventID}, {this, &EventNetMgr::TriggleEventRes}, false);
}
void EventNetMgr::TriggleEventRes(CSMsgResult result, std::shared_ptr<const net::CSTriggleEventRes> msg) {
    if (!VyxUtil::CheckHaveError(result, msg) && msg->Result.Ret != 0) UISys::Mgr().ShowTipMsg(msg->Result);
}

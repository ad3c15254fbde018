#include "VipNetMgr.h"

#include "core/VyxUtil.h"
#include "events/ICommUI.h"
#include "net/GameClient.h"
#include "protocol/Charge.h"
#include "ui/UISys.h"

void VipNetMgr::VipActAwardReq(std::uint32_t vipType) {
    GameClient::Instance().SendCSMsg(net::CSVipActAwardReq{.VipType = vipType}, {this, &VipNetMgr::VipActAwardRes});
}

void VipNetMgr::VipActAwardRes(CSMsgResult result, std::shared_ptr<const net::CSVipActAwardRes> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    if (msg->Result.Ret != 0) return UISys::Mgr().ShowTipMsg(msg->Result);
    GameEvent::Get<ICommUI>()->ShowGetRewardUI({msg, &msg->BootyList}, false);
}

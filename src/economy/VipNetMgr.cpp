/*
 * Sends the reward request and, unless the answer is refused, shows what was received.
 */
#include "VipNetMgr.h"

#include "events/ICommUI.h"
#include "net/GameClient.h"
#include "protocol/Charge.h"
#include "ui/ServerAnswer.h"

void VipNetMgr::VipActAwardReq(std::uint32_t vipType) {
    GameClient::Instance().SendCSMsg(net::CSVipActAwardReq{.VipType = vipType}, {this, &VipNetMgr::VipActAwardRes});
}

void VipNetMgr::VipActAwardRes(CSMsgResult result, std::shared_ptr<const net::CSVipActAwardRes> msg) {
    if (IsRefused(result, msg)) return;
    // The list lies inside the message, so both are passed together.
    GameEvent::Get<ICommUI>()->ShowGetRewardUI({msg, &msg->BootyList}, false);
}

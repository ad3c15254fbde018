/*
 * Sends the three wardrobe requests and handles their answers. Each request names its own handler,
 * which stops at a refusal and otherwise raises the matching success event, then
 * UpdateFashionData, and shows a tip. No wardrobe state is kept here, so listeners of IBagUI have
 * to apply the change.
 */
#include "economy/FashionNetMgr.h"

#include "login/DataCenterSys.h"
#include "net/GameClient.h"
#include "protocol/Bag.h"
#include "resources/ItemConfigMgr.h"
#include "ui/ServerAnswer.h"

void FashionNetMgr::ActiveFashionReq(std::uint32_t fashionId) {
    GameClient::Instance().SendCSMsg(net::CSActiveFashionReq{.FashionID = static_cast<std::int32_t>(fashionId)},
                                     {this, &FashionNetMgr::HandleActiveFashionRes});
}
void FashionNetMgr::WearFashionReq(std::uint32_t fashionId) {
    GameClient::Instance().SendCSMsg(net::CSWearFashionReq{.FashionID = static_cast<std::int32_t>(fashionId)}, {this, &FashionNetMgr::HandleWearFashionRes});
}
void FashionNetMgr::UnWearFashionReq(std::uint32_t fashionId) {
    GameClient::Instance().SendCSMsg(net::CSUnWearFashionReq{.FashionID = static_cast<std::int32_t>(fashionId)},
                                     {this, &FashionNetMgr::HandleUnWearFashionRes});
}

void FashionNetMgr::HandleActiveFashionRes(CSMsgResult result, std::shared_ptr<const net::CSActiveFashionRes> msg) {
    // The message is read only past this check. The ID then comes from the answer, not from what
    // was asked.
    if (IsRefused(result, msg)) return;
    GameEvent::Get<IBagUI>()->ActiveFashionSuccessResult(static_cast<std::uint32_t>(msg->FashionID));
    // The tip names the fashion if the table knows it; otherwise a text without a name is shown,
    // and the update below still follows.
    if (const auto fashion = ItemConfigMgr::Instance().GetFashionConfig(msg->FashionID)) UISys::Mgr().ShowTipMsg(20550023, fashion->Name);
    else UISys::Mgr().ShowTipMsg(20550018);
    GameEvent::Get<IBagUI>()->UpdateFashionData();
}

void FashionNetMgr::HandleWearFashionRes(CSMsgResult result, std::shared_ptr<const net::CSWearFashionRes> msg) {
    if (IsRefused(result, msg)) return;
    GameEvent::Get<IBagUI>()->WearFashionSuccessResult(static_cast<std::uint32_t>(msg->FashionID));
    // The mark for new items is removed before UpdateFashionData is raised, so whoever redraws on
    // that event already finds it gone. Without a player only this step is skipped.
    if (const auto player = DataCenterSys::Instance().CurPlayerData())  // what is worn has been seen
        player->BagData().RemoveNewEquipItemGid(static_cast<std::uint32_t>(msg->FashionID), BagMainUITabType::Fashion);
    GameEvent::Get<IBagUI>()->UpdateFashionData();
    UISys::Mgr().ShowTipMsg(20550019);
}

void FashionNetMgr::HandleUnWearFashionRes(CSMsgResult result, std::shared_ptr<const net::CSUnWearFashionRes> msg) {
    if (IsRefused(result, msg)) return;
    // Unlike wearing, taking off leaves the marks for new items as they are.
    GameEvent::Get<IBagUI>()->UnWearFashionSuccessResult(static_cast<std::uint32_t>(msg->FashionID));
    GameEvent::Get<IBagUI>()->UpdateFashionData();
    UISys::Mgr().ShowTipMsg(20550020);
}

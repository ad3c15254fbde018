/*
 * Sends the requests of the shops and of the bag's goods, and passes the answers on to ShopSys or
 * to the windows. The handlers registered in Init do the work on what arrives, so Init has to run
 * first; Answered, given along with a request, only checks for an error. The check before a
 * payment goes another way and brings its own handler. An answer that fails its check is dropped
 * before it reaches ShopSys or a window from here.
 */
#include "economy/ShopNetMsgMgr.h"

#include "core/DJson.h"
#include "core/GameTime.h"
#include "core/VyxUtil.h"
#include "economy/GetRewardUI.h"
#include "economy/ShopSys.h"
#include "events/ICommUI.h"
#include "events/IShopUI.h"
#include "net/GameClient.h"
#include "platform/DVyxLib.h"
#include "protocol/Adverts.h"
#include "protocol/Bag.h"
#include "ui/ServerAnswer.h"

using namespace net;

void ShopNetMsgMgr::Init() {
    GameClient& client = GameClient::Instance();
    client.RegCmdHandle({this, &ShopNetMsgMgr::OnQueryGoodsInfoRes});
    client.RegCmdHandle({this, &ShopNetMsgMgr::UpdateShopItemData});
    client.RegCmdHandle({this, &ShopNetMsgMgr::UpdateAdShopItemData});
    client.RegCmdHandle({this, &ShopNetMsgMgr::OnChargeDataRes});
    // What was paid for counts, however late the answer comes.
    client.RegCmdHandle({this, &ShopNetMsgMgr::BuyShopItemRes});
    client.RegCmdHandle({this, &ShopNetMsgMgr::ItemUseRes});
}

void ShopNetMsgMgr::QueryGoodsInfoReq() { GameClient::Instance().SendCSMsg(CSQueryGoodsInfoReq{}, {this, &ShopNetMsgMgr::Answered<CSQueryGoodsInfoRes>}); }
// The message carries the type as one byte, so it must lie in 0 to 255; 256 would go out as 0.
void ShopNetMsgMgr::GetShopItemReq(std::int32_t shopType) {
    GameClient::Instance().SendCSMsg(CSGetShopItemReq{.ShopType = static_cast<std::uint8_t>(shopType)}, {this, &ShopNetMsgMgr::Answered<CSGetShopItemRes>});
}
void ShopNetMsgMgr::BuyShopItemReq(std::uint32_t shopId, std::int32_t num) {
    GameClient::Instance().SendCSMsg(CSBuyShopItemReq{.ShopID = static_cast<std::int32_t>(shopId), .ItemCount = num},
                                     {this, &ShopNetMsgMgr::Answered<CSBuyShopItemRes>});
}
void ShopNetMsgMgr::ItemUseReq(std::uint32_t itemGid, std::uint32_t itemNum, std::uint32_t itemId) {
    GameClient::Instance().SendCSMsg(CSItemUseReq{.ItemGID = itemGid, .ItemNum = itemNum, .ItemID = itemId}, {this, &ShopNetMsgMgr::Answered<CSItemUseRes>});
}

void ShopNetMsgMgr::ChargeCheckReq(std::uint32_t goodId) {
    constexpr float kBetweenPayments = 2;
    const float now = GameTime::realtimeSinceStartup();
    // After a request at 10.0 s, one at 11.5 s is dropped and one at 12.0 s passes. A dropped
    // touch leaves m_lastRequestTime alone, so touching again and again does not lengthen the
    // wait.
    if (DVyxLib::IsSDKVersion() && now - m_lastRequestTime < kBetweenPayments) return;  // else a dialog has asked before
    m_lastRequestTime = now;
    // ChargeCheckRes is handed over here and not registered in Init, which ties the start of a
    // charge to a request made here.
    GameClient::Instance().SendCSMsg(CSChargeCheckReq{.GoodId = goodId}, {this, &ShopNetMsgMgr::ChargeCheckRes});
}

template <class Res> void ShopNetMsgMgr::Answered(CSMsgResult result, std::shared_ptr<const Res> msg) { VyxUtil::CheckHaveError(result, msg); }

void ShopNetMsgMgr::OnQueryGoodsInfoRes(CSMsgResult result, std::shared_ptr<const CSQueryGoodsInfoRes> msg) {
    if (IsRefused(result, msg)) return;
    ShopSys::Instance().UpdateData(msg);
}
void ShopNetMsgMgr::UpdateShopItemData(CSMsgResult result, std::shared_ptr<const CSGetShopItemRes> msg) {
    if (IsRefused(result, msg)) return;
    ShopSys::Instance().UpdateShopItemData(msg);
}
void ShopNetMsgMgr::UpdateAdShopItemData(CSMsgResult result, std::shared_ptr<const CSAdShopItemData> msg) {
    if (!VyxUtil::CheckHaveError(result, msg)) ShopSys::Instance().UpdateFashionAdData(msg);
}

// The publisher's layer counts the payments.
void ShopNetMsgMgr::OnChargeDataRes(CSMsgResult result, std::shared_ptr<const CSChargeDataRes> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    constexpr std::int32_t kCustomData = 1000;
    // Comes before the report is built, so that m_chargeReturn is read with this message already
    // taken in.
    ShopSys::Instance().UpdateChargeData(msg);
    DJsonData data;
    data.AddDictData("CustomDataType", "TotalCharge");
    data.AddDictData("Num", std::to_string(msg->Rmb));
    data.AddDictData("ChargeReturn", ShopSys::Instance().m_chargeReturn ? "1" : "0");
    DVyxLib::DealMessage(kCustomData, DJson::Serialize(data));
}

void ShopNetMsgMgr::BuyShopItemRes(CSMsgResult result, std::shared_ptr<const CSBuyShopItemRes> msg) {
    if (IsRefused(result, msg)) return;
    constexpr std::int32_t kTextYours = 20901342;
    // The list lives inside the message, so the message goes along with the pointer to it.
    GameEvent::Get<ICommUI>()->ShowGetRewardUI({msg, &msg->BootyList}, false);
    // The title needs the window, hence the order: first the event that asks for it, then the
    // lookup. If no window is found, no title is set.
    if (const auto window = UISys::Mgr().GetWindow<GetRewardUI>()) window->SetTitle(kTextYours);
}
void ShopNetMsgMgr::ItemUseRes(CSMsgResult result, std::shared_ptr<const CSItemUseRes> msg) {
    if (IsRefused(result, msg)) return;
    GameEvent::Get<IShopUI>()->UseItemSuccessRes();
    GameEvent::Get<ICommUI>()->ShowGetRewardUI({msg, &msg->BootyAwardList}, false);
}
void ShopNetMsgMgr::ChargeCheckRes(CSMsgResult result, std::shared_ptr<const CSChargeCheckRes> msg) {
    if (IsRefused(result, msg)) return;
    // The goods to charge are those named in the server's answer; nothing is remembered from the
    // request.
    ShopSys::Instance().Charge().StartCharge(msg->GoodId);
}

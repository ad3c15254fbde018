/*
 * Takes a purchase from the question to the player through to the notice of success. Ask has the
 * shop check the goods, StartCharge requests an order over HTTP, and OnCreateOrder reads the
 * answer and opens either a web page or the platform's payment. The order and goods ids travel in
 * the answers, so nothing is remembered here between the steps. OnNotifyChargeSucc comes
 * separately, as a message from the game server.
 */
#include "economy/ChargeMgr.h"

#include <algorithm>

#include "core/BaseConfigInfo.h"
#include "core/DJson.h"
#include "core/DLogger.h"
#include "core/VyxPlatform.h"
#include "core/VyxUtil.h"
#include "economy/ShopNetMsgMgr.h"
#include "economy/ShopSys.h"
#include "engine/Phone.h"
#include "events/ICommUI.h"
#include "login/DataCenterSys.h"
#include "net/DHttpRequest.h"
#include "net/GameClient.h"
#include "net/HttpRequestUrl.h"
#include "platform/DVyxLib.h"
#include "platform/PlatformConfigMgr.h"
#include "ui/ConfirmParam.h"
#include "ui/LocalizationManager.h"
#include "ui/UISys.h"

namespace {

// The values count up from the first, so kUnknownGoods is 20030005. They are text ids, and a new
// entry in the middle would shift the messages after it.
enum ChargeText : std::int32_t { kNoAnswer = 20030001, kNotReadable, kRefused, kNoOrder, kUnknownGoods };

template <class... Args> void Tell(ChargeText text, const Args&... args) { UISys::Mgr().ShowTipMsg(text, args...); }

// One product id for each package of the application.
const std::string& ProductOf(const net::CSGoodsInfoEntry& goods) {
    const auto last = static_cast<std::int32_t>(goods.PlatformID.size()) - 1;
    // A package number outside the list is moved to its nearest end: with three ids, 5 takes the
    // last and -1 the first. PlatformID needs at least one entry.
    return goods.PlatformID[static_cast<std::size_t>(std::clamp(DVyxLib::GetPackageID(), 0, last))];
}

void PayOnWebPage(const std::string& page, std::uint32_t goodsId, const std::string& order) {
    HttpRequestUrl url(page);
    url.AddParam("productid", std::to_string(goodsId));
    url.AddParam("app_order_id", order);
    url.AddParam("appid", PlatformConfigMgr::Instance().PayAppId());
    engine::OpenInBrowser(url.UrlFullPath());
}

void PayOnPlatform(const net::CSGoodsInfoEntry& goods, const std::string& order) {
    std::string extra = order;
    // With several languages the payment gets the product id along with the order, packed as JSON;
    // otherwise extra is the bare order id.
    if (LocalizationManager::Instance().IsMulitLanguage()) {
        DJsonData data;
        data.AddDictData("PlatformID", ProductOf(goods));
        data.AddDictData("OrderID", order);
        extra = DJson::Serialize(data);
    }
    DVyxLib::Pay(std::to_string(goods.GoodsID), ProductOf(goods), goods.Name, PlatformConfigMgr::Instance().PayUrl(), 1, static_cast<float>(goods.Price),
                 extra);
}

}  // namespace

// Registered on construction, so the notice of success finds its handler only once the instance
// has been made.
ChargeMgr::ChargeMgr() { GameClient::Instance().RegCmdHandle({this, &ChargeMgr::OnNotifyChargeSucc}); }

// A store asks by itself.
void ChargeMgr::Ask(std::uint32_t goodID) {
    constexpr std::int32_t kTextBuy = 20901341, kTextYuan = 20220007;
    const auto goods = ShopSys::Instance().GetGoodInfo(goodID);
    if (!goods) return;
    const engine::Handler<> pay{this, [goodID] { ShopNetMsgMgr::Instance().ChargeCheckReq(goodID); }};
    // With the SDK the check starts at once. Otherwise the same handler waits behind the confirm
    // button, so both ways go on alike.
    if (DVyxLib::IsSDKVersion()) return pay();
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    std::string price = texts.GetText(kTextYuan, goods->Price);
    LocalizationManager::Instance().GetMoneyShowText(price, goods->ShowPrice1, goods->ShowPrice2);
    auto dialog = std::make_shared<ConfirmParam>();
    dialog->m_MedalID = ID_LABEL_COMM_TIP;
    // A Param1 other than 0 is shown as an amount: "Name × 60" for 60, and the bare name for 0.
    dialog->m_content = texts.GetText(kTextBuy, goods->Param1 ? engine::Format("{0} × {1}", goods->Name, goods->Param1) : goods->Name, price);
    if (!goods->ExtraDesc.empty()) dialog->m_content += "\n" + goods->ExtraDesc;
    dialog->BtnText = texts.GetText(ID_LABEL_COMM_CONFIRM);
    dialog->m_confirmCallback = pay;
    GameEvent::Get<ICommUI>()->ShowConfirmUI(dialog);
}

void ChargeMgr::StartCharge(std::uint32_t goodID) {
    const std::string orderUrl = PlatformConfigMgr::Instance().CreateOrderUrl();
    if (orderUrl.empty()) return DLogger::Error("platform create order url is null");
    DataCenterSys& hub = DataCenterSys::Instance();
    const auto account = hub.AuthMgr().CurrAuthAccount();
    const auto player = hub.CurPlayerData();
    // The order is made out to an account and a role, so without both of them no request is sent.
    if (!account || !player) return;
    HttpRequestUrl url(orderUrl);
    url.AddParam("statistics_name", DVyxLib::GetStatisticsName());
    url.AddParam("uin", std::to_string(account->uin));
    url.AddParam("goodid", std::to_string(goodID));
    url.AddParam("platformid", std::to_string(account->channeltype));
    url.AddParam("worldid", std::to_string(hub.DirMgr().LoginWorldId()));
    url.AddParam("channel", account->channelname);
    url.AddParam("device_id", DVyxLib::GetDeviceID());
    url.AddParam("real_channel", DVyxLib::GetChannelName());
    url.AddParam("pid", std::to_string(DVyxLib::GetPackageID()));
    url.AddParam("roleid", std::to_string(player->roleid));
    DHttpRequest::Request(url.UrlFullPath(), {this, &ChargeMgr::OnCreateOrder});
}

void ChargeMgr::OnCreateOrder(CSMsgResult result, std::string response) {
    // The tests go from the outside in: transport, JSON, the server's own ret, then the order id.
    // Each failure ends the purchase before any payment opens. Missing keys are only logged, while
    // the other failures give the player a message.
    if (result != CSMsgResult::NoError) return Tell(kNoAnswer, result);
    const DJsonData answer = DJson::Deserialize(response);
    if (!answer) {
        DLogger::Error("parse json failed: {0}", response);
        return Tell(kNotReadable);
    }
    if (!answer.ContainsKey("ret")) return DLogger::Error("parse json failed no ret key {0}", response);
    if (const std::int32_t ret = answer.GetIntDataByKey("ret")) return Tell(kRefused, ret);
    if (!answer.ContainsKey("OrderID")) return DLogger::Error("parse json failed no OrderID key {0}", response);
    const std::string order = answer.GetStringDataByKey("OrderID");
    if (order.empty()) return Tell(kNoOrder, 0);
    // The goods come from the answer and not from StartCharge, so an answer that arrives late
    // still pays for the goods it was made for.
    const auto goodsId = static_cast<std::uint32_t>(answer.GetIntDataByKey("goodid"));
    const auto goods = ShopSys::Instance().GetGoodInfo(goodsId);
    if (!goods) return Tell(kUnknownGoods, goodsId);

    // Despite its key, newItemID is used as the address of a payment page, and it goes before the
    // platform's payment. Without a page, nothing opens on a PC, in the editor or without the SDK.
    if (const std::string page = answer.GetStringDataByKey("newItemID"); !page.empty()) PayOnWebPage(page, goodsId, order);
    else if (!VyxPlatform::IsPcOrEditorPlatform() && DVyxLib::IsSDKVersion()) PayOnPlatform(*goods, order);
}

void ChargeMgr::OnNotifyChargeSucc(CSMsgResult result, std::shared_ptr<const net::CSNotifyChargeSucc> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    if (msg->Result.Ret != 0) return UISys::Mgr().ShowTipMsg(msg->Result.Ret);
    // Set before the goods are looked up, so the shop learns of the payment even when the goods
    // are unknown or there is no SDK to report to.
    ShopSys::Instance().m_chargeReturn = true;
    const auto goods = ShopSys::Instance().GetGoodInfo(msg->GoodID);
    if (!goods || !VyxPlatform::IsSDKVersion()) return;

    constexpr std::int32_t kPaid = 18;
    DJsonData data;
    data.AddDictData("GoodID", std::to_string(goods->GoodsID));
    data.AddDictData("Price", std::to_string(goods->Price));
    data.AddDictData("OrderID", msg->OrderID);
    data.AddDictData("Name", goods->Name);
    // Outside the CN area the report also carries the amount, goods name and currency from the
    // server's message, next to the price and name from the shop's own entry.
    if (BaseConfigInfo::LocalAreaType != LocalAreaType::CN) {
        data.AddDictData("Money", msg->Money);
        data.AddDictData("GoodName", msg->GoodName);
        data.AddDictData("Currency", msg->CurrencyType);
    }
    DVyxLib::DealMessage(kPaid, DJson::Serialize(data));
}

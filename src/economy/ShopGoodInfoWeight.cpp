/*
 * Shows the details of one shop offer and the buttons that fit it: buy, use, take for free, or
 * watch an advert. Refrsh is the way in: it looks up the offer, hides the whole panel if there is
 * none, and otherwise sets the time limit, buttons, adverts and picture in turn. Events from the
 * shop, the bag and the adverts lead back to it or to RefreshAllAd. The two advert flags are
 * worked out on refresh and only read by the click handlers.
 */
#include "economy/ShopGoodInfoWeight.h"

#include <algorithm>

#include "battle/HeroConfigMgr.h"
#include "battle/UIActorWidget.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "economy/AdDataMgr.h"
#include "economy/DecorateShowItem.h"
#include "economy/FashionNetMgr.h"
#include "economy/ShopDataHelper.h"
#include "economy/ShopNetMsgMgr.h"
#include "engine/Animator.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/PointerEvents.h"
#include "events/IActorLogicEvent.h"
#include "events/IBagUI.h"
#include "events/ICommUI.h"
#include "events/IShopLogicEvent.h"
#include "events/IShopUI.h"
#include "events/IVipUI.h"
#include "login/DataCenterSys.h"
#include "progression/HeadDataMgr.h"
#include "progression/HeadNetMgr.h"
#include "protocol/Adverts.h"
#include "resources/ItemConfigMgr.h"
#include "ui/UICommonCfg.h"
#include "ui/UIEffectHelper.h"
#include "ui/UIEffectSortingLayer.h"
#include "ui/UISpriteHelper.h"
#include "ui/UISys.h"

static constexpr std::int32_t kTextBuy = 20901304, kTextUse = 20550016, kTextInUse = 20080007;

void ShopGoodInfoWeight::ScriptGenerator() {
    Bind(m_textName, "tfName/m_textName");
    Bind(m_tfItem, "m_tfItem");
    BindClick(m_btnBuy, "m_hlayBtn/m_btnBuy", &ShopGoodInfoWeight::OnClickBuyBtn);
    BindClick(m_btnFree, "m_hlayBtn/m_btnFree", &ShopGoodInfoWeight::OnClickFreeBtn);
    Bind(m_tfAd, "m_hlayBtn/m_btnFree/m_tfAd");
    BindClick("m_hlayBtn/m_btnFree/m_tfAd/m_btnAd", &ShopGoodInfoWeight::OnClickAdBtn);
    BindClick(m_btnAdFree, "m_hlayBtn/m_btnAdFree", &ShopGoodInfoWeight::OnClickAdFreeBtn);
    Bind(m_textAdFree, "m_hlayBtn/m_btnAdFree/m_tfAdFree/m_textAdFree");
    Bind(m_tfVipFreeAd, "m_hlayBtn/m_btnAdFree/m_tfVipFreeAd");
    Bind(m_textDes, "m_textDes");
    Bind(m_rectModelNode, "m_rectModelNode");
    Bind(m_tfDisplayEffect, "m_tfDisplayEffect");
    Bind(m_goLimitSell, "m_goLimitSell");
    Bind(m_textRemainTime, "m_goLimitSell/m_goRemainTime/m_textRemainTime");
}

void ShopGoodInfoWeight::BindMemberProperty() {
    // The animator sits on the node that also holds the item picture; SetInfoByType switches it on
    // for decorations only.
    m_animator = m_tfItem->Get<engine::Animator>();
    m_decorateShowItem = CreateWidgetByType<DecorateShowItem>(m_tfItem);
    m_playerModelWidget = CreateWidget<UIActorWidget>(m_rectModelNode);
    m_playerModelWidget->NeedPlayUIIdle = true;
    // The trigger is on the whole panel, so a drag need not start on the model to turn it.
    m_go->GetOrAdd<engine::EventTrigger>()->Add(engine::PointerEvent::Drag, {this, &ShopGoodInfoWeight::TriggerOnDrag});
}

void ShopGoodInfoWeight::RegisterEvent() {
    AddUIEvent(ICommUI_Event::AdDataChg, {this, &ShopGoodInfoWeight::RefreshAllAd});
    AddUIEvent(ICommUI_Event::AdWatchNotify, {this, [this](std::int32_t adType) {
                                                  // Other kinds of advert have no button here, so
                                                  // their notices are ignored.
                                                  if (adType == net::AD_TYPE_SHOP_FASHION || adType == net::AD_TYPE_SHOP_FREE_DOUBLE) RefreshAllAd();
                                              }});
    // No test for a cached offer here: a panel hidden because its offer was missing can appear
    // again once the shop has it.
    AddUIEvent(IShopLogicEvent_Event::OnShopItemChange, {this, [this] { Refrsh(m_Shopid, m_curGoodsType); }});
    for (const EventId<>* event : {&IBagUI_Event::UpdateFashionData, &IActorLogicEvent_Event::OnMainPlayerBagDataChange})
        AddUIEvent(*event, {this, [this] {
                                // These events can change what the player owns or wears, which
                                // matters only while an offer is shown.
                                if (m_cacheData) Refrsh(m_Shopid, m_curGoodsType);
                            }});
    AddUIEvent(IShopUI_Event::ShopAdItemDataChange, {this, &ShopGoodInfoWeight::RefreshAllAd});
    AddUIEvent(IVipUI_Event::OnVipDataChange, {this, &ShopGoodInfoWeight::RefreshAllAd});
}

void ShopGoodInfoWeight::OnCreate() {
    constexpr std::uint32_t kEffectShowcase = 48;
    UIEffectHelper::CreateUIEffectGoById(kEffectShowcase, m_tfDisplayEffect);
    // Comes after the effect has been created under this node, so the layer is reset with the
    // effect in place.
    m_tfDisplayEffect->Get<UIEffectSortingLayer>()->ResetLayer();
    // Stays hidden until Refrsh finds an offer.
    m_go->SetActive(false);
}

void ShopGoodInfoWeight::Refrsh(std::uint32_t shopId, std::uint32_t goodsType) {
    // The ids are stored even if the lookup fails, so a later shop event can try the same offer
    // again.
    m_Shopid = shopId;
    m_curGoodsType = goodsType;
    m_cacheData = ShopSys::Instance().GetShopItemDataByGoodsId(goodsType, shopId);
    m_go->SetActive(static_cast<bool>(m_cacheData));
    if (!m_cacheData) return;
    ShowTimeLimit();
    const bool isFree = ShopDataHelper::IsFree(*m_cacheData), isSoldOut = ShopDataHelper::IsSoldOut(*m_cacheData);
    // Exactly one of the two buttons is visible, depending on whether the price is 0.
    m_btnFree->Owner().SetActive(isFree);
    m_btnBuy->Owner().SetActive(!isFree);
    UISpriteHelper::SetGray(m_btnFree->Owner().Get<Image>(), isSoldOut);
    const bool isOwned = OwnedThing() != Thing::None;
    // IsWorn may be asked only about an owned thing, since it uses the goods row without a test;
    // the short circuit ensures that.
    const bool isWorn = isOwned && IsWorn();
    m_btnBuy->Owner().Get<engine::Label>()->SetText(TextConfigMgr::Instance().GetText(isWorn ? kTextInUse : isOwned ? kTextUse : kTextBuy));
    // For owned things the grey means already in use, for others sold out. An outfit that is owned
    // but not worn keeps a bright button even when its offer is sold out.
    UISpriteHelper::SetGray(m_btnBuy->Owner().Get<Image>(), isOwned ? isWorn : isSoldOut);
    RefreshAllAd();
    ShowGoods();
    GameEvent::Get<IShopUI>()->ShowShopBuyGoodsUIById(shopId);
}

// What a player has is put on here. Goods that are used up can be bought again.
ShopGoodInfoWeight::Thing ShopGoodInfoWeight::OwnedThing() const {
    // The row is null when there is no offer, when the player does not have the thing, or when the
    // table does not know it. All three count as not owned.
    const auto goods = m_cacheData && m_cacheData->IsHave ? ItemConfigMgr::Instance().GetGoodsConfig(static_cast<std::int32_t>(m_cacheData->ItemID)) : nullptr;
    return !goods ? Thing::None : ShopDataHelper::FashionOf(*goods) ? Thing::Fashion : ShopDataHelper::DecorationOf(*goods) ? Thing::Decoration : Thing::None;
}
bool ShopGoodInfoWeight::IsWorn() const {
    // Call only when OwnedThing is not None: that guarantees both an offer and a goods row, which
    // are used here without a test.
    const auto goods = ItemConfigMgr::Instance().GetGoodsConfig(static_cast<std::int32_t>(m_cacheData->ItemID));
    const auto decoration = ShopDataHelper::DecorationOf(*goods);
    if (decoration) return HeadDataMgr::Instance().IsCurUseDecoration(decoration->DecorationType, static_cast<std::uint32_t>(decoration->DecorationID));
    const auto player = DataCenterSys::Instance().CurPlayerData();
    // Without player data, or without the outfit in it, the thing counts as not worn.
    const auto fashion = player ? player->FashionData().GetFashionInfoByFashionId(static_cast<std::uint32_t>(ShopDataHelper::FashionOf(*goods))) : nullptr;
    return fashion && fashion->IsWearing;
}
void ShopGoodInfoWeight::PutOn() const {
    // Has the same precondition as IsWorn. Anything that is not a decoration is worn as an outfit,
    // which holds because OwnedThing lets only these two kinds through.
    const auto goods = ItemConfigMgr::Instance().GetGoodsConfig(static_cast<std::int32_t>(m_cacheData->ItemID));
    if (const auto decoration = ShopDataHelper::DecorationOf(*goods))
        HeadNetMgr::Instance().SetDecorationReq(static_cast<std::uint32_t>(decoration->DecorationType), static_cast<std::uint32_t>(decoration->DecorationID));
    else FashionNetMgr::Instance().WearFashionReq(static_cast<std::uint32_t>(ShopDataHelper::FashionOf(*goods)));
}

// Only the offer ends: what a player has is his.
void ShopGoodInfoWeight::ShowTimeLimit() {
    // An Endtime of 0 means that the offer has no end.
    const bool isLimited = m_cacheData->Endtime != 0 && OwnedThing() == Thing::None;
    m_goLimitSell->SetActive(isLimited);
    if (!isLimited) return;
    // Subtracts in 64 bits and stops at 0, so an offer that ended 10 seconds ago shows 0 rather
    // than a negative time.
    m_leftTime = std::max<std::int64_t>(std::int64_t{m_cacheData->Endtime} - TimeUtil::GetServerSeconds(), 0);
    WriteTimeLeft();
    // From here the countdown runs locally, one second per Tick; the server clock is consulted
    // again only at the next refresh.
    GameTimerMgr::Instance().CreateLoopTimer(m_gameTime, "ShopGoodInfoWeight", 1, {this, &ShopGoodInfoWeight::Tick});
}
void ShopGoodInfoWeight::Tick() {
    // Keeps the count at 0 once it has run out, as the loop timer goes on calling.
    if (m_leftTime <= 0) return;
    --m_leftTime;
    WriteTimeLeft();
}
void ShopGoodInfoWeight::WriteTimeLeft() {
    m_textRemainTime->SetText(TimeUtil::GetFormatTime(static_cast<double>(m_leftTime), FormatTimeType::ChineseDayHourMinSecType));
}

void ShopGoodInfoWeight::ShowGoods() {
    const auto goods = ItemConfigMgr::Instance().GetGoodsConfig(static_cast<std::int32_t>(m_cacheData->ItemID));
    m_textName->SetText(goods ? goods->Name : m_cacheData->GoodsName);
    m_textDes->SetText(goods ? goods->FuncDesc : m_cacheData->GoodsDesc);
    // Goods in the table are shown by their kind. The lines below serve only unknown goods, which
    // get the plain icon sent with the offer and no model.
    if (goods) return SetInfoByType(*goods);
    m_rectModelNode->SetActive(false);
    m_decorateShowItem->Show(true);
    m_decorateShowItem->SetItemIconValue(m_cacheData->GoodsIcon);
}

void ShopGoodInfoWeight::SetInfoByType(const ResDef::GoodsConfig& goods) {
    constexpr float kScale = 500;
    const std::int32_t fashion = ShopDataHelper::FashionOf(goods);
    const auto decoration = ShopDataHelper::DecorationOf(goods);
    m_animator->SetEnabled(static_cast<bool>(decoration));
    // Picture and model exclude each other: outfits appear on the model, everything else as a
    // picture.
    m_decorateShowItem->Show(!fashion);
    m_rectModelNode->SetActive(fashion != 0);
    // A decoration is drawn from its own config; other goods that are not outfits use the icon
    // from their table row.
    if (decoration) m_decorateShowItem->SetShowShopValue(decoration);
    else if (!fashion) m_decorateShowItem->SetItemIconValue(goods.IconName);
    const auto player = DataCenterSys::Instance().CurPlayerData();
    // The model depends on the player's sex, so without player data it is not updated.
    if (!fashion || !player) return;
    m_playerModelWidget->UpdatePlayerModel(fashion, player->Sex, 0);
    // The table's scale is multiplied for display in the interface: 1.2 becomes 600. Without a
    // config the model keeps its scale.
    if (const auto config = ItemConfigMgr::Instance().GetFashionConfig(fashion)) m_playerModelWidget->ChangeScale(config->ModelScale * kScale);
}

void ShopGoodInfoWeight::TriggerOnDrag(engine::PointerData& data) {
    // Turns the model about its vertical axis against the sign of the movement: a delta.x of 10
    // gives an angle of -10. Vertical movement is ignored, and nothing happens while there is no
    // model.
    if (const Ref<Node> model = m_playerModelWidget->GoModel()) model->SetForward(engine::Quat::Euler({0, -data.delta.x, 0}) * model->Forward());
}

void ShopGoodInfoWeight::RefreshAllAd() {
    RefreshAd();
    RefreshAdFree();
}

void ShopGoodInfoWeight::RefreshAd() {
    const AdDataMgr& adverts = AdDataMgr::Instance();
    const auto data = adverts.GetAdData(net::AD_TYPE_SHOP_FREE_DOUBLE);
    const auto config = adverts.GetAdConfigDataEntry(net::AD_TYPE_SHOP_FREE_DOUBLE);
    // Besides deciding whether the offer is free and in stock, this tests data and config for
    // null, which the block below relies on.
    m_canWatchAd = m_cacheData && ShopDataHelper::CanGetFreeItem(*m_cacheData) && data && config && adverts.CanShowAd(net::AD_TYPE_SHOP_FREE_DOUBLE);
    if (m_canWatchAd) {
        // At least 1, so that an ActiveParam of 0 does not lead to a division by zero.
        const std::int32_t eachReward = std::max(config->ActiveParam, 1);
        // Compares whole rewards, not single views. With 2 views per reward and a daily maximum of
        // 5, 3 views give 1 < 2 and leave the button, while 4 give 2 < 2 and remove it.
        m_canWatchAd = data->DailyWatchNum / eachReward < config->DailyMaxWatchNum / eachReward;
    }
    m_tfAd->SetActive(m_canWatchAd);
}

void ShopGoodInfoWeight::RefreshAdFree() {
    // Stays false without an offer, so the button is hidden at the end.
    m_canWatchFreeAd = false;
    if (m_cacheData) {
        // Without an entry for this offer, the progress is shown as 0 views.
        const auto progress = ShopSys::Instance().GetShopItemEntry(m_cacheData->ShopID);
        m_textAdFree->SetText(TextConfigMgr::Instance().GetText(20320006, progress ? progress->WatchNum : 0, m_cacheData->NeedAdNum));
        // A NeedAdNum of 0 means that the goods cannot be earned by adverts.
        m_canWatchFreeAd =
            m_cacheData->NeedAdNum != 0 && !ShopDataHelper::IsSoldOut(*m_cacheData) && AdDataMgr::Instance().CanShowAd(net::AD_TYPE_SHOP_FASHION);
    }
    // Prepares the advert as soon as the button is offered, and not at all when it is hidden.
    if (m_canWatchFreeAd) AdDataMgr::Instance().LoadAdReadyEvent(net::AD_TYPE_SHOP_FASHION);
    m_btnAdFree->Owner().SetActive(m_canWatchFreeAd);
    UICommonCfg::SetVipAdFreeState(m_tfVipFreeAd, m_canWatchFreeAd);
}

void ShopGoodInfoWeight::OnClickBuyBtn() {
    if (!m_cacheData) return;
    // Comes before the stock test, so an owned thing can be put on although its offer is sold out.
    // If it is worn already, the click does nothing.
    if (OwnedThing() != Thing::None) return IsWorn() ? void() : PutOn();
    if (ShopDataHelper::IsSoldOut(*m_cacheData)) return UISys::Mgr().ShowTipMsg(20220001);
    GameEvent::Get<IShopUI>()->ShowShopBuyGoodsUI(m_cacheData);
}
void ShopGoodInfoWeight::OnClickFreeBtn() {
    // The id is 0 until Refrsh has been given an offer. A free purchase asks for a single piece
    // and skips the window that asks for a count.
    if (m_Shopid) ShopNetMsgMgr::Instance().BuyShopItemReq(m_Shopid, 1);
}
void ShopGoodInfoWeight::OnClickAdBtn() {
    if (!m_canWatchAd) return UISys::Mgr().ShowTipMsg(20320011);
    // The shop id goes along with the advert, so the view can be matched to this offer.
    AdDataMgr::Instance().ShowAd(net::AD_TYPE_SHOP_FREE_DOUBLE, {static_cast<std::int32_t>(m_Shopid)});
}
void ShopGoodInfoWeight::OnClickAdFreeBtn() {
    // The flag dates from the last refresh, so the click is judged by the same state that the
    // button shows.
    if (!m_canWatchFreeAd) return UISys::Mgr().ShowTipMsg(20320011);
    AdDataMgr::Instance().ShowAd(net::AD_TYPE_SHOP_FASHION, {static_cast<std::int32_t>(m_Shopid)});
}

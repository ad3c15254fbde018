/*
 * Lists the decorations of one type, shows the chosen one, and lets the player use or unlock it.
 * The tab id is the decoration type, so m_curTapType goes straight to HeadDataMgr. Refresh takes a
 * new list, settles the choice, and then redraws the list and the details; m_curSelectDecorationID
 * links these steps. Use and unlock only send requests, and the page is redrawn by the events
 * bound in RegisterEvent.
 */
#include "economy/BagDecoratePage.h"

#include "battle/ActorHelper.h"
#include "battle/RealTimeTalkMgr.h"
#include "core/TimeUtil.h"
#include "economy/BagNetMgr.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IActorLogicEvent.h"
#include "events/IBagUI.h"
#include "events/IHeadSettingUI.h"
#include "login/PlayerBagData.h"
#include "progression/HeadConfigMgr.h"
#include "progression/HeadNetMgr.h"
#include "protocol/Bag.h"
#include "protocol/Heads.h"
#include "resources/ItemConfigMgr.h"
#include "ui/UICommonCfg.h"

using namespace ResDef;

void BagDecoratePage::ScriptGenerator() {
    // The base binds m_imgIcon, on which BindMemberProperty builds the preview.
    BagBasePage::ScriptGenerator();
    Bind(m_goActiveCost, "m_tfItemDetail/m_goActiveCost");
    Bind(m_imgCostActive, "m_tfItemDetail/m_goActiveCost/m_imgCostActive");
    Bind(m_textCostActive, "m_tfItemDetail/m_goActiveCost/m_textCostActive");
    Bind(m_goCurUse, "m_tfItemDetail/m_goCurUse");
}

void BagDecoratePage::BindMemberProperty() {
    constexpr Tab kTabs[] = {{DECORATION_TYPE_HEADFRAME, 20550011}, {DECORATION_TYPE_CHATFRAM, 20550012}, {DECORATION_TYPE_MICICON, 20550013}};
    m_decorateShowItem = CreateWidgetByType<DecorateShowItem>(&m_imgIcon->Owner());
    // The microphone tab must stay last in kTabs, because first(2) drops the end of the array.
    MakeTabs(std::span(kTabs).first(RealTimeTalkMgr::HasVoiceRooms() ? 3 : 2));  // else nobody would see the microphone
}

void BagDecoratePage::RegisterEvent() {
    AddUIEvent(IHeadSettingUI_Event::UpdateHeadInfo, {this, &BagDecoratePage::Refresh});
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerBagDataChange, {this, &BagDecoratePage::Refresh});
    AddUIEvent(IBagUI_Event::UpdateBagRedNode, {this, &BagDecoratePage::Refresh});
}

void BagDecoratePage::Refresh() {
    const HeadDataMgr& heads = HeadDataMgr::Instance();
    m_allGoodsInfos = heads.GetDecorationData(m_curTapType);
    // On first opening, the decoration in use becomes the chosen one. If none of this type is in
    // use, the choice stays as it was and m_firstOpen stays set for the next refresh.
    for (const auto& entry : m_allGoodsInfos)
        if (m_firstOpen && heads.IsCurUseDecoration(m_curTapType, entry->DecorationID)) {
            m_firstOpen = false;
            m_curSelectDecorationID = entry->DecorationID;
        }
    // InitItem compares with m_curSelectDecorationID, so the choice must be settled before the
    // cells are drawn.
    ShowList(m_allGoodsInfos.size());
    ShowDetailInfo();
}

void BagDecoratePage::InitItem(std::size_t index, BagPageItem& item) {
    const HeadDataMgr::Decoration& entry = m_allGoodsInfos[index];
    item.Init(entry, entry->DecorationID == m_curSelectDecorationID, entry->IsNew != 0, entry->IsActive == 0);
}

void BagDecoratePage::OnClickItem(std::size_t index) {
    // The index was bound when the cell was drawn, and the list may have become shorter since.
    if (index >= m_allGoodsInfos.size()) return;
    const HeadDataMgr::Decoration entry = m_allGoodsInfos[index];
    m_curSelectDecorationID = entry->DecorationID;
    ShowDetailInfo();
    // Lets the cells move their selection mark by themselves, without a redraw of the list.
    GameEvent::Get<IBagUI>()->BagItemClick(entry->DecorationID, BagMainUITabType::Decorate);
}

DecorateShowItem::Config BagDecoratePage::Selected() const {
    return HeadConfigMgr::Instance().GetDecorationConfigById(static_cast<std::int32_t>(m_curSelectDecorationID));
}

void BagDecoratePage::ShowDetailInfo() {
    const auto config = Selected();
    const HeadDataMgr& heads = HeadDataMgr::Instance();
    // The type comes from the config and not from m_curTapType, as the chosen decoration may still
    // belong to the tab shown before.
    const auto entry = config ? heads.GetDecorationDataByIdAndType(config->DecorationType, m_curSelectDecorationID) : nullptr;
    if (!entry) return;
    // Sends one request per new decoration. For a new id 12, the exchange first returns 0 and the
    // request goes out; a refresh before the answer gets 12 back and sends nothing. Once the entry
    // is no longer new, m_seen returns to 0. On a page that is not visible the exchange is not
    // reached, so the decoration remains new.
    if (!entry->IsNew) m_seen = 0;
    else if (IsSeen() && std::exchange(m_seen, entry->DecorationID) != entry->DecorationID)
        BagNetMgr::Instance().ClearRedNodeReq(net::RedNodeTypeClickDecoration, entry->DecorationID);
    m_decorateShowItem->SetValue(entry);
    ShowName(config->Name, config->ActiveDesc);

    const bool isUsed = heads.IsCurUseDecoration(config->DecorationType, entry->DecorationID);
    // A locked decoration has an unlock button only if money or an item opens it; with other ways
    // of activation neither button appears, just the description.
    const bool canUnlock = !entry->IsActive && !isUsed && (config->ActiveType == ACTIVE_TYPE_MONEY || config->ActiveType == ACTIVE_TYPE_ITEM);
    m_goCurUse->SetActive(isUsed);
    m_btnUse->Owner().SetActive(entry->IsActive && !isUsed);
    m_btnActive->Owner().SetActive(canUnlock);
    m_goActiveCost->SetActive(canUnlock);
    if (canUnlock) ShowPrice(*config);
    // An InvalidTime of 0 means no end. Otherwise an end at 1000 with the server at 940 gives 60
    // seconds.
    ShowTimeLeft(entry->IsActive && entry->InvalidTime, std::int64_t{entry->InvalidTime} - TimeUtil::GetServerSeconds());
}

void BagDecoratePage::ShowPrice(const DecorationConfig& config) {
    // The first parameter is a currency or a goods id, depending on ActiveType.
    const auto& [what, number] = config.ActiveCondition.ArrConditionParam;
    m_textCostActive->SetText(std::to_string(number));
    if (config.ActiveType == ACTIVE_TYPE_MONEY) UICommonCfg::SetSprite(m_imgCostActive, UICommonCfg::GetCurrencyIconName(what, false));
    else if (const auto goods = ItemConfigMgr::Instance().GetGoodsConfig(what)) UICommonCfg::SetSprite(m_imgCostActive, goods->IconName);
}

void BagDecoratePage::OnClickUseBtn() {
    if (const auto config = Selected()) HeadNetMgr::Instance().SetDecorationReq(static_cast<std::uint32_t>(config->DecorationType), m_curSelectDecorationID);
}

void BagDecoratePage::OnClickActiveBtn() {
    const auto config = Selected();
    if (!config) return;
    // Type and id are captured by value, because another decoration may be chosen before the
    // dialog is answered.
    const auto unlock = [type = static_cast<std::uint32_t>(config->DecorationType), id = m_curSelectDecorationID] {
        HeadNetMgr::Instance().UnlockDecorationReq(type, id);
    };
    // An item is spent without a dialog; only money goes through the balance check and
    // AskToUnlock.
    if (config->ActiveType == ACTIVE_TYPE_ITEM) return unlock();
    const auto& [currency, price] = config->ActiveCondition.ArrConditionParam;
    if (config->ActiveType != ACTIVE_TYPE_MONEY || !ActorHelper::CheckCurrencyEnough(currency, static_cast<std::uint32_t>(price), true)) return;
    AskToUnlock(currency, price, config->Name, {&HeadNetMgr::Instance(), unlock});
}

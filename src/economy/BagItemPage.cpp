/*
 * Lists the player's goods by tab, shows the details of the selected one and starts its use.
 * Changes of the bag, a used item, a new name and red marks lead to Refresh, which reads the list
 * anew, sees to the selection and passes the count to ShowList. InitItem fills a place from that
 * same list by index. A click moves the selection through ShowDetailInfo, and the use button acts
 * on what m_curSelectInfo holds.
 */
#include "economy/BagItemPage.h"

#include "battle/ActorHelper.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "economy/ShopNetMsgMgr.h"
#include "economy/UseGoodsUI.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "events/IActorLogicEvent.h"
#include "events/IBagUI.h"
#include "events/ICommUI.h"
#include "events/IShopUI.h"
#include "login/DataCenterSys.h"
#include "resources/ParamConfigMgr.h"
#include "ui/ButtonTipTitleConfirmUIParam.h"
#include "ui/RTIParam.h"
#include "ui/UICommonCfg.h"

void BagItemPage::BindMemberProperty() {
    // The tab ids are BagItemTabType values, so that Refresh can cast m_curTapType back to that
    // type.
    constexpr Tab kTabs[] = {{static_cast<std::int32_t>(BagItemTabType::AllItem), 20550004},
                             {static_cast<std::int32_t>(BagItemTabType::MaterialItem), 20550005},
                             {static_cast<std::int32_t>(BagItemTabType::ConsumItem), 20550006}};
    MakeTabs(kTabs);
}

void BagItemPage::RegisterEvent() {
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerBagDataChange, {this, &BagItemPage::Refresh});
    AddUIEvent(IShopUI_Event::UseItemSuccessRes, {this, &BagItemPage::Refresh});
    AddUIEvent(ICommUI_Event::OnChangeNameSucc, {this, &BagItemPage::Refresh});
    AddUIEvent(IBagUI_Event::UpdateBagRedNode, {this, &BagItemPage::Refresh});
}

void BagItemPage::Refresh() {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    if (!player) return;
    // Goods that left the bag may still be held by m_curSelectInfo. Setting m_firstOpen again
    // makes the block below select the first entry; with an empty tab the flag waits for a Refresh
    // that finds one.
    if (m_curSelectInfo && !player->BagData().GetItemDataByGID(m_curSelectInfo->ItemGID())) m_firstOpen = true;
    const auto tab = static_cast<BagItemTabType>(m_curTapType);
    m_allGoodsInfos = player->BagData().GetItemListByTapType(tab);
    tab == BagItemTabType::MaterialItem ? PlayerBagData::SortByQuality(m_allGoodsInfos) : PlayerBagData::SortByID(m_allGoodsInfos);
    if (m_firstOpen && !m_allGoodsInfos.empty()) {
        m_firstOpen = false;
        ShowDetailInfo(m_allGoodsInfos.front());
    }
    // The selected goods count as seen, but not while the page is hidden, or a Refresh in the
    // background would drop their mark too early.
    if (m_curSelectInfo && IsSeen()) player->BagData().RemoveNewEquipItemGid(m_curSelectInfo->ItemGID(), BagMainUITabType::Item);
    ShowList(m_allGoodsInfos.size());
}

void BagItemPage::InitItem(std::size_t index, BagPageItem& item) {
    const PlayerBagData::Item& goods = m_allGoodsInfos[index];
    const bool isNew = DataCenterSys::Instance().CurPlayerData()->BagData().CheckEquipIsNew(goods->ItemGID(), BagMainUITabType::Item);
    // Compared by GID, because Refresh fetches the list anew while the selection may date from
    // before.
    item.Init(goods, m_curSelectInfo && m_curSelectInfo->ItemGID() == goods->ItemGID(), isNew);
}

void BagItemPage::OnClickItem(std::size_t index) {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    if (!player || index >= m_allGoodsInfos.size()) return;
    const std::uint32_t gid = m_allGoodsInfos[index]->ItemGID();
    player->BagData().RemoveNewEquipItemGid(gid, BagMainUITabType::Item);
    const PlayerBagData::Item goods = player->BagData().GetItemDataByGID(gid);
    if (!goods) return;
    ShowDetailInfo(goods);
    GameEvent::Get<IBagUI>()->BagItemClick(gid, BagMainUITabType::Item);
}

void BagItemPage::ShowDetailInfo(PlayerBagData::Item goods) {
    m_curSelectInfo = goods;
    ShowName(goods->ItemName(), goods->FuncDesc());
    UICommonCfg::SetSprite(m_imgIcon, goods->IconName());
    m_imgIcon->SetNativeSize();
    const auto config = goods->GetGoodsConfig();
    m_btnUse->Owner().SetActive(config && config->ItemType == ResDef::GOODS_TYPE_CONSUMABLE && !config->HiddenUse);
    ShowTimeLeft(config && config->ValidType != ResDef::VALID_TYPE_NONE, SecondsLeft(*goods));
}

// A day's goods last until today ends. With VALID_TYPE_LAST_TIME, ValidTime is a span from the
// creation: made at 1000 with 600, at server second 1200, leaves 400. Otherwise ValidTime is
// itself the end: 5000 at 4700 leaves 300. The result falls below zero once the end has passed.
std::int64_t BagItemPage::SecondsLeft(const GoodsInfo& goods) {
    const auto config = goods.GetGoodsConfig();
    if (!config) return 0;
    if (config->ValidType == ResDef::VALID_TYPE_DAY) return TimeUtil::GetTodayRemainSeconds();
    const std::int64_t from = config->ValidType == ResDef::VALID_TYPE_LAST_TIME ? goods.GetCreateTime() : 0;
    return from + config->ValidTime - TimeUtil::GetServerSeconds();
}

void BagItemPage::OnClickUseBtn() {
    if (!m_curSelectInfo) return;
    const auto isParam = [&](FuncIdDef param) { return static_cast<std::int32_t>(m_curSelectInfo->ItemID()) == ParamConfigMgr::Instance().GetIntParam(param); };
    if (isParam(FuncIdDef::RenameItemID)) {
        if (ActorHelper::CheckCanChangeName(true)) GameEvent::Get<ICommUI>()->ShowChangeNameUI();
    } else if (isParam(FuncIdDef::ChangeSexID)) {
        AskToChangeSex();
    } else if (m_curSelectInfo->ItemNum() < 2) {
        // A single piece needs no question about the number and is used at once; from two up, the
        // window opens with the selected goods.
        ShopNetMsgMgr::Instance().ItemUseReq(m_curSelectInfo->ItemGID(), 1, m_curSelectInfo->ItemID());
    } else {
        const TextConfigMgr& texts = TextConfigMgr::Instance();
        GameEvent::Get<IBagUI>()->ShowUseGoodsUI(
            std::make_shared<UseGoodsParam>(UseGoodsParam{texts.GetText(20550008), texts.GetText(20550007), m_curSelectInfo}));
    }
}

void BagItemPage::AskToChangeSex() const {
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    auto dialog = std::make_shared<ButtonTipTitleConfirmUIParam>();
    dialog->m_title = texts.GetText(20550025);
    dialog->m_content = texts.GetText(20550026);
    dialog->m_pivotType = static_cast<std::int32_t>(TextPivotType::Left);
    dialog->m_arrBtnIcon = {"sy_button_blue", "sy_button_orange"};
    // The request hangs on the second button, index 1. The lambda holds its own copy of the
    // selection, so a Refresh or click while the dialog is open does not change which goods are
    // used.
    dialog->m_arrBtnAction[1] = {&ShopNetMsgMgr::Instance(),
                                 [goods = m_curSelectInfo] { ShopNetMsgMgr::Instance().ItemUseReq(goods->ItemGID(), 1, goods->ItemID()); }};
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(dialog);
}

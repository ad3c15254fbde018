/*
 * Runs the wardrobe page: outfits and pets in a list, the selected one on a model, and buttons to
 * wear, take off, unlock or share it. Refresh reads the list and the selection anew from the
 * player's data, then ShowDetailInfo sets model, texts, price and buttons from m_curSelectInfo.
 * The buttons send requests through FashionNetMgr and leave the flags on screen alone; those
 * change when an event brings the next Refresh.
 */
#include "economy/BagMainUIFashionPage.h"

#include "battle/ActorHelper.h"
#include "battle/UIActorWidget.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "core/VyxPlatform.h"
#include "economy/FashionNetMgr.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IActorLogicEvent.h"
#include "events/IBagUI.h"
#include "events/ICommUI.h"
#include "events/IHeadSettingUI.h"
#include "events/IShopUI.h"
#include "login/DataCenterSys.h"
#include "protocol/Shop.h"
#include "resources/ItemConfigMgr.h"
#include "social/ShareDataMgr.h"
#include "social/ShareTip.h"
#include "social/ShareUI.h"
#include "ui/ConfirmParam.h"
#include "ui/UICommonCfg.h"
#include "ui/UISys.h"

using namespace ResDef;

namespace {

// The share tip, the test whether sharing is open and the share window all get this number, so
// they speak of the same thing.
constexpr std::int32_t kShareFashion = 2;

}  // namespace

void BagMainUIFashionPage::ScriptGenerator() {
    // The base binds its own parts first; m_btnUse, m_btnActive and m_rectModelNode, used further
    // down, are inherited.
    BagBasePage::ScriptGenerator();
    Bind(m_textUse, "m_tfItemDetail/m_goBtn/m_btnUse/m_textUse");
    BindClick(m_btnUnwear, "m_tfItemDetail/m_goBtn/m_btnUnwear", &BagMainUIFashionPage::OnClickUnwearBtn);
    Bind(m_tfCost, "m_tfItemDetail/m_tfCost");
    Bind(m_imgCost, "m_tfItemDetail/m_tfCost/m_imgCost");
    Bind(m_textNum, "m_tfItemDetail/m_tfCost/m_textNum");
    Bind(m_textCurUse, "m_tfItemDetail/m_textCurUse");
    Bind(m_tfShareTip, "m_tfItemDetail/m_btnShare/m_tfShareTip");
    BindClick(m_btnShare, "m_tfItemDetail/m_btnShare", &BagMainUIFashionPage::OnClickShareBtn);
}

void BagMainUIFashionPage::BindMemberProperty() {
    constexpr Tab kTabs[] = {{RoleFashionType, 20550003}, {PetFashionType, 20550014}, {EmoFashionType, 20550015}};
    m_playerModelWidget = CreateWidget<UIActorWidget>(m_rectModelNode);
    m_playerModelWidget->NeedPlayUIIdle = true;
    m_go->GetOrAdd<engine::EventTrigger>()->Add(engine::PointerEvent::Drag, {this, &BagMainUIFashionPage::OnDrag});
    // EmoFashionType stands last in the table so that taking the first two leaves it out. That
    // happens on iOS, and elsewhere when ShowsComingSoon is off.
    MakeTabs(std::span(kTabs).first(VyxPlatform::IsIosPlatform() || !UICommonCfg::ShowsComingSoon ? 2 : 3));
}

void BagMainUIFashionPage::RegisterEvent() {
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerBagDataChange, {this, &BagMainUIFashionPage::Refresh});
    AddUIEvent(IBagUI_Event::UpdateFashionData, {this, &BagMainUIFashionPage::Refresh});
    AddUIEvent(IBagUI_Event::UpdateBagRedNode, {this, &BagMainUIFashionPage::Refresh});
    AddUIEvent(IHeadSettingUI_Event::HeadInfoChange, {this, &BagMainUIFashionPage::Refresh});  // the other figure
    AddUIEvent(ICommUI_Event::RefreshShareData, {this, &BagMainUIFashionPage::RefreshShare});
}

void BagMainUIFashionPage::OnSwitchTab(std::int32_t oldTab, std::int32_t newTab) {
    if (newTab != EmoFashionType) return BagBasePage::OnSwitchTab(oldTab, newTab);
    // The EmoFashionType tab has nothing to show yet, so the page goes back to the tab it came
    // from and a message says so. The base handler is passed over for this tab.
    m_switchPageMgr->SwichPage(oldTab);
    UISys::Mgr().ShowTipMsg(ID_TIPS_NOT_OPEN);
}

void BagMainUIFashionPage::Refresh() {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    if (!player) return;
    const PlayerFashionData& wardrobe = player->FashionData();
    m_allFashionInfos = wardrobe.GetFashionInfosByFashionType(static_cast<FashionType>(m_curTapType));
    PlayerFashionData::SortFashionList(m_allFashionInfos);
    // Fetched again by id, so that the flags for owned and worn are current. The result is null
    // when the wardrobe no longer has the entry, and the next block then falls back to the first
    // of the sorted list. If that list is empty too, the selection stays null, which
    // ShowDetailInfo can handle.
    if (m_curSelectInfo) m_curSelectInfo = wardrobe.GetFashionInfoByFashionId(m_curSelectInfo->FashionID);
    if ((m_firstOpen || !m_curSelectInfo) && !m_allFashionInfos.empty()) {
        m_firstOpen = false;
        m_curSelectInfo = m_allFashionInfos.front();
    }
    // The marks of this tab go by FashionID, where the item page uses the GID. They are cleared
    // only while the page is seen.
    if (m_curSelectInfo && IsSeen()) player->BagData().RemoveNewEquipItemGid(m_curSelectInfo->FashionID, BagMainUITabType::Fashion);
    ShowList(m_allFashionInfos.size());
    ShowDetailInfo();
}

void BagMainUIFashionPage::InitItem(std::size_t index, BagPageItem& item) {
    const PlayerFashionData::Fashion& fashion = m_allFashionInfos[index];
    const bool isNew = DataCenterSys::Instance().CurPlayerData()->BagData().CheckEquipIsNew(fashion->FashionID, BagMainUITabType::Fashion);
    // Grey means that the entry still has to be unlocked; one of type ActiveNone has no such step
    // and keeps its colours.
    const bool isLocked = !fashion->IsActive && fashion->FashionActiveType() != ActiveNone;
    item.Init(fashion, m_curSelectInfo && m_curSelectInfo->FashionID == fashion->FashionID, isNew, isLocked);
}

void BagMainUIFashionPage::OnClickItem(std::size_t index) {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    if (!player || index >= m_allFashionInfos.size()) return;
    const std::uint32_t id = m_allFashionInfos[index]->FashionID;
    player->BagData().RemoveNewEquipItemGid(id, BagMainUITabType::Fashion);
    // Looked up by id instead of taken from the list, so the details show the wardrobe's present
    // entry. If it has gone, the old selection stays.
    const PlayerFashionData::Fashion fashion = player->FashionData().GetFashionInfoByFashionId(id);
    if (!fashion) return;
    m_curSelectInfo = fashion;
    ShowDetailInfo();
    GameEvent::Get<IBagUI>()->BagItemClick(id, BagMainUITabType::Fashion);
}

void BagMainUIFashionPage::ShowDetailInfo() {
    // These two come before the test for null because they have an answer of their own to it: the
    // main player's model, and no share button.
    ShowModel();
    RefreshShare();
    if (!m_curSelectInfo) return;
    const FashionInfo& fashion = *m_curSelectInfo;
    const bool isOwned = fashion.IsActive, isWorn = fashion.IsWearing;
    const std::int32_t price = fashion.FashionActiveType();
    // Price and unlock button appear together, and only for what is neither owned nor worn. An
    // owned outfit not worn gets the use button; a worn outfit gets the m_textCurUse label and no
    // button; an owned pet that is worn gets the unwear button.
    const bool canUnlock = !isOwned && !isWorn && (price == MoneyActiveType || price == GoodActiveType);
    ShowName(fashion.FashionName(), fashion.FashionDesc());
    if (isOwned && !isWorn) m_textUse->SetText(TextConfigMgr::Instance().GetText(20550016));
    m_textCurUse->Owner().SetActive(isWorn && fashion.FashionType() == RoleFashionType);
    m_btnUse->Owner().SetActive(!isWorn && (isOwned || price == ActiveNone));
    m_btnUnwear->Owner().SetActive(isOwned && isWorn && fashion.FashionType() == PetFashionType);
    m_btnActive->Owner().SetActive(canUnlock);
    m_tfCost->SetActive(canUnlock);
    if (canUnlock) ShowPrice();
    // An EndTime of 0 stands for no limit. The end is widened to 64 bits before the subtraction,
    // so a time already past comes out negative: 1000 at server second 1300 gives -300.
    ShowTimeLeft(fashion.EndTime != 0, std::int64_t{fashion.EndTime} - TimeUtil::GetServerSeconds());
}

// Needs a selection whose type is MoneyActiveType or GoodActiveType. ShowDetailInfo calls it under
// canUnlock, which grants both, so the else branch can take the price to be an item.
void BagMainUIFashionPage::ShowPrice() {
    const FashionInfo& fashion = *m_curSelectInfo;
    if (fashion.FashionActiveType() == MoneyActiveType) {
        m_textNum->SetText(std::to_string(fashion.ActiveCurrencyINum()));
        UICommonCfg::SetSprite(m_imgCost, UICommonCfg::GetCurrencyIconName(fashion.ActiveCurrencyType(), false));
    } else {
        const auto goods = ItemConfigMgr::Instance().GetGoodsConfig(fashion.ActiveItemID());
        m_textNum->SetText(std::to_string(fashion.ActiveItemNum()));
        UICommonCfg::SetSprite(m_imgCost, goods ? goods->IconName : "");
    }
}

void BagMainUIFashionPage::ShowModel() {
    constexpr float kScale = 500, kScaleOfUnknown = 250;
    const auto player = DataCenterSys::Instance().CurPlayerData();
    if (!m_curSelectInfo || !player) return m_playerModelWidget->UpdateMainPlayerModel();
    const auto config = m_curSelectInfo->FashionConfig();
    m_playerModelWidget->UpdatePlayerModel(static_cast<std::int32_t>(m_curSelectInfo->FashionID), player->Sex, 0);
    // A config with ModelScale 1.2 gives 600. Without a config there is no factor to apply, so the
    // fixed 250 is used as it stands.
    m_playerModelWidget->ChangeScale(config ? config->ModelScale * kScale : kScaleOfUnknown);
}

void BagMainUIFashionPage::OnDrag(engine::PointerData& data) {
    // Turns the present forward direction about the vertical axis, so successive drags add up. A
    // move of 30 to the right turns by -30; the vertical part of the drag is ignored. Without a
    // model nothing happens.
    if (const Ref<Node> model = m_playerModelWidget->GoModel()) model->SetForward(engine::Quat::Euler({0, -data.delta.x, 0}) * model->Forward());
}

void BagMainUIFashionPage::RefreshShare() {
    // Made on the first call and kept, since this runs at each change of selection and each
    // RefreshShareData event.
    if (!m_shareTip) m_shareTip = CreateWidgetByType<ShareTip>(m_tfShareTip, false);
    m_shareTip->SetValue(kShareFashion);
    m_btnShare->Owner().SetActive(m_curSelectInfo && m_curSelectInfo->FashionType() == RoleFashionType && ShareDataMgr::Instance().isShareOpen(kShareFashion));
}
void BagMainUIFashionPage::OnClickShareBtn() {
    if (!m_curSelectInfo) return;
    // Opened by name, the window comes back as a general type. The cast holds as long as "ShareUI"
    // names the ShareUI class.
    if (const auto window = UISys::Mgr().ShowWindow("ShareUI"))
        static_cast<ShareUI&>(*window).Init(kShareFashion, static_cast<std::int32_t>(m_curSelectInfo->FashionID));
}

void BagMainUIFashionPage::OnClickUseBtn() {
    // The request goes out only for an owned entry not yet worn; the unwear button below asks for
    // the opposite, owned and worn.
    if (m_curSelectInfo && m_curSelectInfo->IsActive && !m_curSelectInfo->IsWearing) FashionNetMgr::Instance().WearFashionReq(m_curSelectInfo->FashionID);
}
void BagMainUIFashionPage::OnClickUnwearBtn() {
    if (m_curSelectInfo && m_curSelectInfo->IsActive && m_curSelectInfo->IsWearing) FashionNetMgr::Instance().UnWearFashionReq(m_curSelectInfo->FashionID);
}

// Tells how many of the item the player has and how many are needed, and on confirmation opens the
// item shop. It buys and unlocks nothing itself; the player has to press the unlock button again
// afterwards.
void BagMainUIFashionPage::OfferGoods(std::int32_t item, std::int32_t number) {
    constexpr std::int32_t kTextGetMore = 20901340;
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    const auto goods = ItemConfigMgr::Instance().GetGoodsConfig(item);
    auto dialog = std::make_shared<ConfirmParam>();
    dialog->m_MedalID = ID_LABEL_COMM_TIP;
    dialog->m_content = texts.GetText(kTextGetMore, goods ? goods->Name : "", ActorHelper::GetItemNum(static_cast<std::uint32_t>(item)), number);
    dialog->BtnText = texts.GetText(ID_LABEL_COMM_CONFIRM);
    dialog->m_confirmCallback = {this, [] { GameEvent::Get<IShopUI>()->ShowShopUI(net::SHOP_TYPE_ITEM); }};
    GameEvent::Get<ICommUI>()->ShowConfirmUI(dialog);
}

void BagMainUIFashionPage::OnClickActiveBtn() {
    if (!m_curSelectInfo || m_curSelectInfo->IsActive) return;
    const FashionInfo& fashion = *m_curSelectInfo;
    // Keeps a copy of the id, because the answer to the currency question may come after the
    // selection has changed.
    const auto unlock = [id = fashion.FashionID] { FashionNetMgr::Instance().ActiveFashionReq(id); };
    if (fashion.FashionActiveType() == MoneyActiveType) {
        if (ActorHelper::CheckCurrencyEnough(fashion.ActiveCurrencyType(), static_cast<std::uint32_t>(fashion.ActiveCurrencyINum()), true))
            AskToUnlock(fashion.ActiveCurrencyType(), fashion.ActiveCurrencyINum(), fashion.FashionName(), {&FashionNetMgr::Instance(), unlock});
    } else if (fashion.FashionActiveType() != GoodActiveType ||
               ActorHelper::CheckItemEnough(static_cast<std::uint32_t>(fashion.ActiveItemID()), static_cast<std::uint32_t>(fashion.ActiveItemNum()), false)) {
        unlock();
    } else {
        OfferGoods(fashion.ActiveItemID(), fashion.ActiveItemNum());
    }
}

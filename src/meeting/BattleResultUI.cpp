/*
 * Runs the result screen of a match as stages over one set of nodes. Init fills the screen from
 * the end notify and then hides it behind the win reason window. That window's event leads to
 * ChangeState and the transfer page, and a further event leads to OnShowBattleDetailResult and the
 * normal page with chat and tabs. The booty travels separately: Init takes it if it has already
 * come, otherwise an event brings it to ShowAward, which keeps it for the division change of a
 * ranked match.
 */
#include "BattleResultUI.h"

#include <algorithm>
#include <span>

#include "BattleResultAwardItem.h"
#include "BattleResultChatWidget.h"
#include "BattleResultDetailPage.h"
#include "BattleResultTransferPage.h"
#include "BattleResultWinReasonUI.h"
#include "BattleVerdict.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/BattleSys.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "economy/AdDataMgr.h"
#include "economy/VipDataMgr.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "engine/Toggle.h"
#include "events/IBattleUI.h"
#include "events/ICommUI.h"
#include "events/IDivisionUI.h"
#include "match/MatchConfigMgr.h"
#include "progression/DivisionChangeParam.h"
#include "protocol/Adverts.h"
#include "social/FriendMgr.h"
#include "social/ShareDataMgr.h"
#include "social/ShareTip.h"
#include "social/ShareUI.h"
#include "ui/AudioSys.h"
#include "ui/DSpriteHelper.h"
#include "ui/UICommonCfg.h"
#include "ui/UIEffectHelper.h"
#include "ui/UIEffectSortingLayer.h"
#include "ui/UISys.h"

static const RegisterWindow<BattleResultUI> registered;

namespace {

// The pages are bound under these keys, and OnSwitchAction tells the tabs apart by them.
constexpr std::int32_t kDetailTab = 1, kReplayTab = 2;
constexpr std::int32_t kTextDetail = 20540005, kTextReplay = 20540006;

std::string Text(std::int32_t id) { return TextConfigMgr::Instance().GetText(id); }

}  // namespace

// ---- making

void BattleResultUI::ScriptGenerator() {
    Bind(m_tfTransferPage, "m_tfTransferPage");
    Bind(m_tfChatNode, "m_tfChatNode");
    Bind(m_tfTab, "m_tfTab");
    Bind(m_tfNormal, "m_tfNormal");
    Bind(m_tfWinEff, "m_tfNormal/m_tfWinEff");
    Bind(m_textGuardWin, "m_tfNormal/m_textGuardWin");
    Bind(m_textWolfWin, "m_tfNormal/m_textWolfWin");
    Bind(m_textTitle, "m_tfNormal/m_textTitle");
    Bind(m_hlayReward, "m_tfNormal/m_hlayReward");
    Bind(m_itemReward, "m_tfNormal/m_hlayReward/m_itemReward");
    Bind(m_textMap, "m_tfNormal/m_textMap");
    Bind(m_rectWolfGuardNum, "m_tfNormal/m_rectWolfGuardNum");
    Bind(m_textConfigWolf, "m_tfNormal/m_rectWolfGuardNum/m_textConfigWolf");
    Bind(m_textConfigGuard, "m_tfNormal/m_rectWolfGuardNum/m_textConfigGuard");
    Bind(m_rectPageNode, "m_tfNormal/m_rectPageNode");
    BindClick(m_btnAd, "m_tfNormal/m_btnAd", &BattleResultUI::OnClickAdBtn);
    Bind(m_tfAd, "m_tfNormal/m_btnAd/m_tfAd");
    Bind(m_tfVipFreeAd, "m_tfNormal/m_btnAd/m_tfVipFreeAd");
    BindClick(m_btnShare, "m_tfNormal/m_btnShare", &BattleResultUI::OnClickShareBtn);
    Bind(m_tfShareTip, "m_tfNormal/m_btnShare/m_tfShareTip");
    BindClick(m_btnQuit, "m_tfNormal/m_btnQuit", &BattleResultUI::OnClickQuitBtn);
    BindAction(BattleResultShowBtnType::AddFriend, "m_toggleAddFriend");
    BindAction(BattleResultShowBtnType::ThumbUp, "m_toggleThumbUp");
    BindAction(BattleResultShowBtnType::Flower, "m_toggleFlower");
    BindAction(BattleResultShowBtnType::Report, "m_toggleReport");
}

// A toggle does not touch the icons itself. It sends an event that this window also listens to,
// and SelectBattleResultBtnType then redraws the icons of all actions. Being switched off sends
// nothing, so a change from one toggle to another counts once. The type is captured by value
// because the handler outlives this call.
void BattleResultUI::BindAction(BattleResultShowBtnType type, std::string_view name) {
    const auto toggle = FindChildComponent<Toggle>(engine::Format("m_tfNormal/Actions/{0}", name));
    toggle->OnChanged().Add({this, [type](bool isOn) {
                                 if (isOn) GameEvent::Get<IBattleUI>()->SelectBattleResultBtnType(type);
                             }});
    m_dictCommuniBtnImg[type] = toggle->Owner().Get<Image>("Icon");
}

void BattleResultUI::BindMemberProperty() {
    // ShowAward hands this node to AdjustIconNum along with the list of items; until then it must
    // not be seen as an empty reward.
    m_itemReward->SetActive(false);
    // Stays hidden until ShowAward finds that an advert may be watched.
    m_btnAd->Owner().SetActive(false);
    m_tfNormal->SetActive(false);
    m_tfTransferPage->SetActive(true);
    m_chat = CreateWidgetByType<BattleResultChatWidget>(m_tfChatNode);
    m_resultTransferPage = CreateWidgetByType<BattleResultTransferPage>(m_tfTransferPage);

    m_switchPageMgr = engine::Make<SwitchPageMgr>(m_tfTab, m_rectPageNode, this);
    // Has to be bound before Init, which fetches this page from the manager to fill it.
    m_switchPageMgr->BindChildPage<BattleResultDetailPage>(kDetailTab, Text(kTextDetail));
    // The replay tab exists only where unfinished features are announced, and not on iOS. Choosing
    // it just gives a tip, see OnSwitchAction.
    const bool hasReplay = UICommonCfg::ShowsComingSoon && !VyxPlatform::IsIosPlatform();
    if (hasReplay) m_switchPageMgr->BindChildPage<BattleResultReplayPage>(kReplayTab, Text(kTextReplay));
    m_switchPageMgr->CreatTab<BattleResultTabItem>(kDetailTab, nullptr, true);
    m_switchPageMgr->GetTab(kDetailTab)->Show(hasReplay);  // alone it leads nowhere
    // Set by hand, since OnSwitchAction is subscribed only after this and hears of no earlier
    // switch.
    m_textTitle->SetText(Text(kTextDetail));
    m_switchPageMgr->SwitchAction().Add({this, &BattleResultUI::OnSwitchAction});
}

void BattleResultUI::RegisterEvent() {
    AddUIEvent(IBattleUI_Event::OnShowBattleDetailResult, {this, &BattleResultUI::OnShowBattleDetailResult});
    // The booty may come after Init; then this fills the rewards of a window that is already open.
    AddUIEvent(IBattleUI_Event::UpdateBattleResultAward, {this, &BattleResultUI::ShowAward});
    AddUIEvent(ICommUI_Event::RefreshShareData, {this, &BattleResultUI::RefreshShareBtn});
    AddUIEvent(ICommUI_Event::OnShareUIClose, {this, &BattleResultUI::OnShareUIClose});
    AddUIEvent(IBattleUI_Event::SelectBattleResultBtnType, {this, &BattleResultUI::SelectBattleResultBtnType});
    // Sent by BattleResultWinReasonUI when its time is up.
    AddUIEvent(IBattleUI_Event::OnShowBattleTransferPage, {this, &BattleResultUI::ChangeState});
}

// The effect hangs below m_tfWinEff, so ShowSides can show or hide it with that node, depending on
// whether the player has won.
void BattleResultUI::OnCreate() {
    constexpr std::uint32_t kBehindTheWinners = 58;
    const Ref<Node> effect = UIEffectHelper::CreateUIEffectGoById(kBehindTheWinners, m_tfWinEff);
    m_effectSortingLayer = m_tfWinEff->GetOrAdd<UIEffectSortingLayer>();
    // Reset once the effect is in place, and again in OnSortingOrderChg, so that the effect keeps
    // its layer relative to the window.
    m_effectSortingLayer->ResetLayer();
    if (effect) effect->SetActive(true);
}
void BattleResultUI::OnSortingOrderChg() {
    if (m_effectSortingLayer) m_effectSortingLayer->ResetLayer();
}
// The layout timer's callback uses this window, so it must not outlive it.
void BattleResultUI::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_onceTimer); }

// ---- what it shows

void BattleResultUI::Init(std::shared_ptr<const net::CSBattleEndNotify> notify) {
    if (!notify) return;
    m_resultTransferPage->SetValue(*notify);
    ShowSides(*notify);
    if (const auto booty = FriendMgr::Instance().GetBattleEndBootyNotify()) ShowAward(booty);
    ShowMapName();
    RefreshShareBtn();
    m_switchPageMgr->GetChildPage<BattleResultDetailPage>()->Init(*notify);
    ShowWinReason(notify);
    SelectBattleResultBtnType(BattleResultShowBtnType::AddFriend);
}

// The winning side picks the sound and the label, while the player's own result picks the words
// and the effect. A wolf who sees the civilians win hears the guard sound and reads text 20540014
// in the guard label, without the effect.
void BattleResultUI::ShowSides(const net::CSBattleEndNotify& notify) {
    const bool civilianWin = notify.WinSide == net::CS_PLAYER_SIDE_CIVILIAN;
    AudioSys::GameMgr().PlayUISoundEffect(civilianWin ? SysEffectSoundID::BattleResultGuardWinSoundID : SysEffectSoundID::BattleResultWolfWinSoundID);
    const BattleVerdict verdict(notify);
    // Both labels get the same text, as only the one of the winning side is shown.
    m_textGuardWin->SetText(verdict.text);
    m_textWolfWin->SetText(verdict.text);
    m_tfWinEff->SetActive(verdict.isWon);
    m_textGuardWin->Owner().SetActive(civilianWin);
    m_textWolfWin->Owner().SetActive(!civilianWin);
    // Counts the players the notify lists for a side: with two wolves and six civilians the labels
    // read ×2 and ×6.
    const auto count = [&](std::int32_t side) {
        const auto players = notify.UsedPlayerList();
        return engine::Format("×{0}", std::ranges::count(players, side, &net::CSBattlePlayerData::BattleSide));
    };
    m_textConfigWolf->SetText(count(net::CS_PLAYER_SIDE_WOLF));
    m_textConfigGuard->SetText(count(net::CS_PLAYER_SIDE_CIVILIAN));
}

void BattleResultUI::ShowMapName() {
    const auto battle = BattleContext::CurBattle();
    const auto map = battle ? MatchConfigMgr::Instance().GetMapCfg(battle->GetMapID()) : nullptr;
    // Without a battle or a config for its map the name is left empty.
    m_textMap->SetText(map ? map->MapName : "");
}

// Called from Init and by the event, so it may run more than once, and each call replaces the
// booty kept. Null empties the row of rewards and leaves the advert button as it is.
void BattleResultUI::ShowAward(std::shared_ptr<const net::CSBattleEndBootyNotify> booty) {
    m_battleEndBooty = booty;
    const std::int32_t count = booty ? booty->BootyAwardList.AwardItemCnt : 0;
    // Must come before the loop, which indexes the list up to count: three awards need items 0 to
    // 2.
    AdjustIconNum(m_battleResultAwardItems, count, m_hlayReward, m_itemReward);
    if (!booty) return;
    // Each item gets its own award, but the same gold and experience of the whole booty.
    for (std::int32_t i = 0; i < count; ++i)
        m_battleResultAwardItems[static_cast<std::size_t>(i)]->Init(booty->BootyAwardList.AwardItem[static_cast<std::size_t>(i)], booty->AddGold,
                                                                    booty->AddExp);

    // Both must agree: the booty has to offer the advert, and AdDataMgr has to be able to show
    // one. OnClickAdBtn checks the stored answer again.
    m_canWatchAd = booty->IsShowAd && AdDataMgr::Instance().CanShowAd(net::AD_TYPE_BATTLE_DOUBLE_BOOTY);
    m_btnAd->Owner().SetActive(m_canWatchAd);
    // The plain advert mark is for players without an active VIP; the other mark is left to the
    // helper.
    m_tfAd->SetActive(m_canWatchAd && !VipDataMgr::Instance().HaveActiveVip());
    UICommonCfg::SetVipAdFreeState(m_tfVipFreeAd, m_canWatchAd);
}

// ---- its stages

void BattleResultUI::ShowWinReason(std::shared_ptr<const net::CSBattleEndNotify> notify) {
    const auto reason = UISys::Mgr().ShowWindow<BattleResultWinReasonUI>();
    // Without the reason window nobody would send the event that leads on, so the next stage
    // starts at once.
    if (!reason) return ChangeState();
    reason->Init(notify);
    // Hides the stages below while the reason is up. ChangeState brings back the transfer page and
    // the tabs, OnShowBattleDetailResult the rest.
    for (const Ref<Node>& node : {m_tfNormal, m_tfTransferPage, m_tfChatNode, m_tfTab}) node->SetActive(false);
}

// The second stage: the transfer page with the tabs, still without chat. It follows the event of
// the reason window or, if that did not open, a direct call.
void BattleResultUI::ChangeState() {
    m_tfNormal->SetActive(false);
    m_tfChatNode->SetActive(false);
    m_tfTransferPage->SetActive(true);
    m_tfTab->SetActive(true);
    m_resultTransferPage->Show(true);
    m_resultTransferPage->ShowQuitTime();
    m_resultTransferPage->UpdateModelShowWin();
}

// The last stage: the normal page, chat and tabs take the place of the transfer page.
void BattleResultUI::OnShowBattleDetailResult() {
    for (const Ref<Node>& node : {m_tfNormal, m_tfChatNode, m_tfTab}) node->SetActive(true);
    m_tfTransferPage->SetActive(false);
    // Also the guard for ShowDivisionChange, which uses the booty without a check. If the booty
    // has not come by now, no division change is shown.
    if (m_battleEndBooty && m_battleEndBooty->MatchType == net::MatchTypeRank) ShowDivisionChange();
    m_resultTransferPage->Show(false);
    // The event may come again, and then the earlier timer must not be left running.
    GameTimerMgr::Instance().DestroyTimer(m_onceTimer);
    // The row has only just become active and its counts were set while it was hidden, so its
    // layout is rebuilt by a frame timer and not right here.
    m_onceTimer = GameTimerMgr::Instance().CreateOnceFrameTimer("BattleResultUI", {this, [this] { engine::Layout::Rebuild(m_rectWolfGuardNum); }});
}

// Needs m_battleEndBooty to be set. The new division and stars each go before the old ones.
void BattleResultUI::ShowDivisionChange() const {
    const net::CSBattleEndBootyNotify& end = *m_battleEndBooty;
    GameEvent::Get<IDivisionUI>()->ShowDivisionChangeUI(
        std::make_shared<DivisionChangeParam>(end.DivisionID, end.DivisionIdOld, end.Star, end.StarOld, end.IsWin != 0));
}

// The replay tab is never stayed on: the page goes back to the details and a tip says it is not
// open. Should that switch raise this action again, newTab is 1 and only the title is set.
void BattleResultUI::OnSwitchAction(std::int32_t, std::int32_t newTab) {
    if (newTab == kReplayTab) {
        m_switchPageMgr->SwichPage(kDetailTab);
        return UISys::Mgr().ShowTipMsg(ID_TIPS_NOT_OPEN);
    }
    m_textTitle->SetText(Text(kTextDetail));
}

// ---- buttons

void BattleResultUI::SelectBattleResultBtnType(BattleResultShowBtnType type) {
    for (const auto& [action, image] : m_dictCommuniBtnImg) DSpriteHelper::SetSprite(image, UICommonCfg::GetCommunicationClickImg(action, action == type));
}

// The back key reaches only the chat input; the way out is the quit button.
bool BattleResultUI::OnBackKey() { return m_chat->CloseInput(); }

void BattleResultUI::OnClickQuitBtn() {
    Close();
    BattleSys::Instance().LeaveRoom();
}

void BattleResultUI::OnClickAdBtn() {
    constexpr std::int32_t kTextNoAdvert = 20320011;
    if (!m_canWatchAd) return UISys::Mgr().ShowTipMsg(kTextNoAdvert);
    // Hidden before the advert starts, so it cannot be pressed twice. Only another ShowAward can
    // bring it back.
    m_btnAd->Owner().SetActive(false);
    AdDataMgr::Instance().ShowAd(net::AD_TYPE_BATTLE_DOUBLE_BOOTY);
}

void BattleResultUI::RefreshShareBtn() {
    // Made on the first call and then reused, since this runs from Init, on new share data and
    // after each sharing.
    if (!m_shareTip) m_shareTip = CreateWidgetByType<ShareTip>(m_tfShareTip, false);
    m_btnShare->Owner().SetActive(ShareDataMgr::Instance().isShareOpen(net::SHARE_TYPE_BATTLE_RESULT));
    m_shareTip->SetValue(net::SHARE_TYPE_BATTLE_RESULT);
}
// Both buttons must be hidden before the share window opens. If it closes at once, OnShareUIClose
// shows them again, and hiding them after that would leave the player without a quit button.
void BattleResultUI::OnClickShareBtn() {
    m_btnShare->Owner().SetActive(false);
    m_btnQuit->Owner().SetActive(false);
    if (const auto share = UISys::Mgr().ShowWindow<ShareUI>()) share->Init(net::SHARE_TYPE_BATTLE_RESULT, 0);  // it may close at once
}
void BattleResultUI::OnShareUIClose() {
    // Asks again whether sharing is open instead of simply showing the button, as that may have
    // changed meanwhile.
    RefreshShareBtn();
    m_btnQuit->Owner().SetActive(true);
}

/*
 * Runs the lobby's main window: function buttons, the player's head, name and division,
 * currencies, and the play button with its adverts. BindMemberProperty builds the child widgets,
 * OnCreate fetches the player data and fills everything in, and later events call the same refresh
 * methods again. RefreshRoomDirtyData is the centre of the play button: it reads the state from
 * MatchSys and AdDataMgr and sets m_needWatchAd, which OnClickPlayRankBtn then obeys. OnUpdate
 * counts the matching time, and a separate timer counts down the free-advert time. Refreshes that
 * need m_curPlayerData return early while it is null.
 */
#include "login/GameMainUI.h"

#include "core/DEngineUtil.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "core/VyxPlatform.h"
#include "core/VyxUtil.h"
#include "economy/ActivityDataMgr.h"
#include "economy/AdDataMgr.h"
#include "economy/BootyHelper.h"
#include "economy/CurrencyDiplayBlockMgr.h"
#include "economy/CurrencyDisplayBlock.h"
#include "economy/VipDataMgr.h"
#include "engine/Clock.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/Phone.h"
#include "events/IActorLogicEvent.h"
#include "events/IBagUI.h"
#include "events/IChatUI.h"
#include "events/ICommUI.h"
#include "events/ICreditUI.h"
#include "events/ICustomRoomUI.h"
#include "events/IDivisionUI.h"
#include "events/IFuncOpenLogic.h"
#include "events/IHeadSettingUI.h"
#include "events/IMailUI.h"
#include "events/IMatchLogic.h"
#include "events/IVipUI.h"
#include "login/DataCenterSys.h"
#include "login/FuncOpenMgr.h"
#include "login/GameMainMenuPage.h"
#include "login/GameMainPlayerBlock.h"
#include "login/GameMainUIBtns.h"
#include "login/HomeChatInfoBlock.h"
#include "login/NoviceGuideUI.h"
#include "match/MatchNetMgr.h"
#include "match/MatchSys.h"
#include "platform/DVyxLib.h"
#include "progression/DivisionDataMgr.h"
#include "progression/DivisionStarNode.h"
#include "progression/HeadDataMgr.h"
#include "progression/MedalNetMgr.h"
#include "progression/PlayerHeadItem.h"
#include "protocol/Adverts.h"
#include "resources/CreditConfigMgr.h"
#include "social/MailDataMgr.h"
#include "ui/AudioSys.h"
#include "ui/DSpriteHelper.h"
#include "ui/UICommonCfg.h"
#include "ui/UIEffectHelper.h"
#include "ui/UIEffectSortingLayer.h"
#include "ui/UISys.h"

static const RegisterWindow<GameMainUI> registered;

namespace {

// The second name also serves as a state: RefreshAdAward compares the sprite on the button with it
// to learn whether the sign is lit.
constexpr std::string_view IMG_MATCH_STR = "sy_anniu_paiweisai", IMG_MATCHING_STR = "sy_anniu_paiweisai_1";
constexpr std::uint32_t kEffectRedPoint = 1, kEffectGlowWorms = 73;
constexpr std::int32_t kTextPlay = 20240005, kTextFreeAd = 20320019;

std::string Text(std::int32_t id) { return TextConfigMgr::Instance().GetText(id); }

}  // namespace

// ---- creation

void GameMainUI::ScriptGenerator() {
    Bind(m_tfEffect, "m_tfEffect");
    BindClick(m_btnBag, "m_btnBag", &GameMainUI::OnClickBagBtn);
    Bind(m_tfHead, "m_tfHead");
    Bind(m_textLevel, "m_textLevel");
    Bind(m_textName, "m_textName");
    BindClick("m_btnDivision", &GameMainUI::OnClickDivisionBtn);
    Bind(m_imgDivision, "m_btnDivision/m_imgDivision");
    Bind(m_textDivision, "m_btnDivision/Stage/m_textDivision");
    Bind(m_tfStar, "m_btnDivision/Stage/m_tfStar");
    Bind(m_textStar, "m_btnDivision/Stage/m_textStar");

    Bind(m_itemFunc, "Head/m_tfTop/m_itemFunc");
    Bind(m_tfTop, "Head/m_tfTop");
    Bind(m_tfLeft, "m_tfLeft");
    Bind(m_tfRight, "m_tfRight");
    Bind(m_tfCurrency, "Head/m_tfCurrency");
    BindClick("m_btnMenu", &GameMainUI::OnClickMenuBtn);
    Bind(m_goMeunRed, "m_btnMenu/m_goMeunRed");
    BindClick(m_btnVip, "m_tfLeft/m_btnVip", &GameMainUI::OnClickVipBtn);
    Bind(m_imgVip, "m_tfLeft/m_btnVip/m_imgVip");
    Bind(m_textVip, "m_tfLeft/m_btnVip/m_textVip");
    Bind(m_goVipRed, "m_tfLeft/m_btnVip/m_goVipRed");
    BindClick(m_btnGM, "m_btnGM", &GameMainUI::OnClickGMBtn);

    BindClick("m_btnDaShiSai", &GameMainUI::OnClickDaShiSaiBtn);
    Bind(m_goLockDaShiSai, "m_btnDaShiSai/m_goLockDaShiSai");
    BindClick("m_btnZiDingYi", &GameMainUI::OnClickZiDingYiBtn);
    Bind(m_goLockZiDingYi, "m_btnZiDingYi/m_goLockZiDingYi");
    BindClick("m_btnPlayRank", &GameMainUI::OnClickPlayRankBtn);
    Bind(m_imgPlayRank, "m_btnPlayRank/m_imgPlayRank");
    Bind(m_textRank, "m_btnPlayRank/m_textRank");
    Bind(m_imgCha, "m_btnPlayRank/m_imgCha");
    Bind(m_imgAd, "m_btnPlayRank/m_imgAd");
    Bind(m_tfAdAward, "m_btnPlayRank/m_tfAdAward");
    Bind(m_textAdAward, "m_btnPlayRank/m_tfAdAward/m_textAdAward");
    Bind(m_textFreeAd, "m_btnPlayRank/m_textFreeAd");
    Bind(m_goLockPlayNormal, "m_btnPlayRank/m_goLockPlayNormal");
    Bind(m_tfVipFreeAd, "m_btnPlayRank/m_tfVipFreeAd");

    Bind(m_itemHomeChatMsg, "m_itemHomeChatMsg");
    Bind(m_tfPlayer, "m_tfPlayer");
    BindClick(m_btnCloseMenu, "Menu/m_btnCloseMenu", &GameMainUI::OnClickCloseMenuBtn);
    Bind(m_tfMenu, "Menu/m_tfMenu");
}

// Clones m_itemFunc under the parent and files the button in m_btnDict under its own FType, which
// is how OnFuncOpenDataChange finds it. If two buttons shared a type, only the later one would
// stay reachable there. A width of 0 keeps the template's own, as in the top row.
template <class T> void GameMainUI::AddBtn(Ref<Node> parent, float width) {
    const Ref<T> button = CreateWidgetByTemplate<T>(m_itemFunc, parent);
    if (width) button->node()->SetWidth(width);
    m_btnDict[button->FType()] = button;
}

void GameMainUI::BindMemberProperty() {
    constexpr float kWide = 88;
    // The template itself sits in the top row, so it is hidden to keep it from standing there as
    // an extra button.
    m_itemFunc->SetActive(false);
    m_gameMainMenu = CreateWidget<GameMainMenuPage>(m_tfMenu, false);
    AddBtn<GameMainUIShopBtn>(m_tfRight, kWide);
    AddBtn<GameMainUIFashionBtn>(m_tfRight, kWide);
    AddBtn<GameMainUIAdFreeBoxBtn>(m_tfRight, kWide);
    AddBtn<GameMainUIOppoMoreBtn>(m_tfRight, kWide);
    AddBtn<GameMainUITeamBtn>(m_tfLeft, kWide);
    AddBtn<GameMainUIFriendBtn>(m_tfLeft, kWide);
    // m_btnVip was in m_tfLeft before the buttons just added, so it is moved behind them to stay
    // last in the column.
    m_btnVip->Owner().SetAsLastSibling();
    AddBtn<GameMainUIGuideBtn>(m_tfTop);
    AddBtn<GameMainUIShareBtn>(m_tfTop);
    AddBtn<GameMainUIInformationBtn>(m_tfTop);
    AddBtn<GameMainUISuggestBtn>(m_tfTop);

    CreateWidget<HomeChatInfoBlock>(m_itemHomeChatMsg);
    CreateWidget<GameMainPlayerBlock>(m_tfPlayer);
    // Needs all three: the developer flag, a platform that is neither PC nor editor, and a build
    // that is not the SDK version.
    m_btnGM->Owner().SetActive(engine::Phone::Instance().developer && !VyxPlatform::IsPcOrEditorPlatform() && !DVyxLib::IsSDKVersion());
    m_btnCloseMenu->Owner().SetActive(false);

    currencyDisplayBlock = CreateWidgetByType<CurrencyDisplayBlock>(m_tfCurrency);
    // Has to be read before RefreshCurrencies, which may narrow the node to 150; otherwise the
    // full width would be lost when charging opens.
    m_currencyWidth = m_tfCurrency->Width();
    RefreshCurrencies();

    m_divisionStarNode = CreateWidget<DivisionStarNode>(m_tfStar);
    m_effectRedObj = UIEffectHelper::CreateUIEffectGoById(kEffectRedPoint, m_goMeunRed);
    // The effect node may be absent, and then the lobby does without the glow. The sorting layers
    // are reset after the effect is created, so that its own are included.
    if (m_tfEffect) {
        m_effectMainObj = UIEffectHelper::CreateUIEffectGoById(kEffectGlowWorms, m_tfEffect);
        OnSortingOrderChg();
    }
}

// Gold is always shown, diamonds only while the charge activity is open, and the bar's width
// follows. The gold position is read last, because the choice of currencies can move it; the
// currency effect is given this position.
void GameMainUI::RefreshCurrencies() {
    constexpr float kGoldAlone = 150;
    const bool canCharge = ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ACTIVITY_TYPE_CHARGE);
    currencyDisplayBlock->SetShowType(CurrencyDisplayBlock::kGold | (canCharge ? CurrencyDisplayBlock::kDiamonds : 0));
    m_tfCurrency->SetWidth(canCharge ? m_currencyWidth : kGoldAlone);
    m_goldPos = currencyDisplayBlock->GetItemPos(ResDef::CURRENCY_GOLD);
}

// Maps each change to the smallest refresh that covers it. Level and activity changes go through
// CheckAllFuncOpen, since either may open or close functions.
void GameMainUI::RegisterEvent() {
    AddUIEvent(IHeadSettingUI_Event::UpdateHeadInfo, {this, &GameMainUI::RefreshHeadInfo});
    AddUIEvent(IHeadSettingUI_Event::HeadInfoChange, {this, &GameMainUI::RefreshHeadInfo});
    AddUIEvent(IMatchLogic_Event::OnRoomInfoChange, {this, &GameMainUI::OnRoomInfoChange});
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerNameChange, {this, &GameMainUI::RefreshPlayerInfo});
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerDivisionChange, {this, [this](std::int32_t, std::int32_t) { RefreshDivision(); }});
    AddUIEvent(IFuncOpenLogic_Event::OnFuncOpenDataChange, {this, &GameMainUI::OnFuncOpenDataChange});
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerLevelChange, {this, [this] {
                                                                     CheckAllFuncOpen();
                                                                     RefreshPlayerInfo();
                                                                 }});
    AddUIEvent(ICommUI_Event::OnActivityOpenChg, {this, [this] {
                                                      CheckAllFuncOpen();
                                                      RefreshCurrencies();  // over a slow line the list comes later than the lobby
                                                  }});
    AddUIEvent(ICommUI_Event::CloseGameMenuPage, {this, &GameMainUI::OnClickCloseMenuBtn});
    AddUIEvent(IMailUI_Event::MailDataChg, {this, &GameMainUI::RefreshMeunRedNode});
    // Adverts of other types have no bearing on the play button and are ignored.
    AddUIEvent(ICommUI_Event::AdWatchNotify, {this, [this](std::int32_t adType) {
                                                  if (adType == net::AD_TYPE_NORMAL_MATCH) RefreshRoomDirtyData();
                                              }});
    AddUIEvent(ICommUI_Event::AdDataChg, {this, &GameMainUI::RefreshRoomDirtyData});
    AddUIEvent(ICommUI_Event::AdCfgChg, {this, &GameMainUI::RefreshRoomDirtyData});
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerDivisionDataRecv, {this, &GameMainUI::RefreshPlayerInfo});
    AddUIEvent(ICreditUI_Event::OnCreditDataChange, {this, &GameMainUI::RefreshCredit});
    // RefreshDivision leaves the stars alone while the division configuration is empty; this event
    // brings it back once the configuration arrives.
    AddUIEvent(IDivisionUI_Event::OnDivisionCfgChanged, {this, &GameMainUI::RefreshPlayerInfo});
    AddUIEvent(IVipUI_Event::OnVipDataChange, {this, &GameMainUI::RefreshVip});
}

// The player data has to be fetched before the refreshes below, because most of them return at
// once without it. CheckAllFuncOpen does not use it and may come first.
void GameMainUI::OnCreate() {
    CheckAllFuncOpen();
    m_curPlayerData = DataCenterSys::Instance().CurPlayerData();
    RefreshHeadInfo();
    RefreshPlayerInfo();
    RefreshCredit();
    OnRoomInfoChange();
    RefreshMeunRedNode();
}

void GameMainUI::OnVisible() {
    constexpr std::uint32_t kLobbyMusic = 2;
    AudioSys::GameMgr().PlayUiBgm(kLobbyMusic);
    AudioSys::GameMgr().InitVolume();
    // Lets the next OnUpdate switch the currency effect on again, each time the window becomes
    // visible.
    m_isSeen = false;
    NoviceGuideUI::CheckAutoOpen();
    HeadDataMgr::Instance().CheckUploadCustomIcon();
}

void GameMainUI::OnHidden() { CurrencyDiplayBlockMgr::Instance().SetShowGetEffect(false, m_goldPos); }

// Goes through all the children, so effects created after the window are covered as well.
void GameMainUI::OnSortingOrderChg() {
    for (const auto& sorting : m_go->GetAllInChildren<UIEffectSortingLayer>()) sorting->ResetLayer();
}

// Switches the currency effect off as OnHidden does, then removes what the window made itself. The
// VIP effect exists only if its red dot was ever shown, hence the null test. The timer has to stop
// because its callback points at this window.
void GameMainUI::OnDestroy() {
    CurrencyDiplayBlockMgr::Instance().SetShowGetEffect(false, m_goldPos);
    for (const Ref<Node>& effect : {m_effectMainObj, m_effectRedObj, m_effectVipRedObj})
        if (effect) VyxUtil::SafeDestroy(effect, true);
    StopFreeAdTimer();
}

// ---- functions

void GameMainUI::CheckAllFuncOpen() {
    for (const auto& [type, button] : m_btnDict) button->CheckFuncOpen();
    RefreshVip();
}

// Checks only the buttons whose type is in the list; types without a button here are skipped.
void GameMainUI::OnFuncOpenDataChange(std::shared_ptr<FuncOpenTypeList> changeList) {
    for (std::uint32_t type : changeList->Data)
        if (const auto button = m_btnDict.find(type); button != m_btnDict.end()) button->second->CheckFuncOpen();
    RefreshVip();
}

void GameMainUI::RefreshVip() {
    m_btnVip->Owner().SetActive(FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_VIP_PRIVILEGE, false));
    // Without a configuration the button keeps the icon and name it already has.
    if (const auto config = FuncOpenCfgMgr::Instance().GetFuncOpenCfg(ResDef::FUNC_TYPE_VIP_PRIVILEGE)) {
        DSpriteHelper::SetSprite(m_imgVip, config->FuncIcon);
        m_imgVip->SetNativeSize();
        m_textVip->SetText(config->FuncName);
    }
    UICommonCfg::SetVipNameColor(m_textName, false, false, true);  // a member's, as soon as the function is open
    const bool hasNew = VipDataMgr::Instance().CheckVipRed();
    m_goVipRed->SetActive(hasNew);
    // The effect is created the first time there is news and then kept. As a child of m_goVipRed
    // it appears and vanishes with that node, so later calls must not create a second one.
    if (hasNew && !m_effectVipRedObj) m_effectVipRedObj = UIEffectHelper::CreateUIEffectGoById(kEffectRedPoint, m_goVipRed);
}

void GameMainUI::RefreshMeunRedNode() { m_goMeunRed->SetActive(MailDataMgr::Instance().CheckRedNode()); }

// ---- the player

void GameMainUI::RefreshHeadInfo() {
    // Several events lead here, so the head widget is created once and afterwards only given new
    // values.
    if (!m_playerHeadItem) m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHead);
    m_playerHeadItem->SetSelfValue();
    m_playerHeadItem->BinkAction({this, &GameMainUI::OnClickHead});
}

// Also puts the play text on the button as a default; RefreshRoomDirtyData, called last, replaces
// it where the room's state asks for something else.
void GameMainUI::RefreshPlayerInfo() {
    if (!m_curPlayerData) return;
    m_textName->SetText(m_curPlayerData->roleName);
    m_textRank->SetText(Text(kTextPlay));
    m_textLevel->SetText(std::to_string(m_curPlayerData->Level()));
    RefreshDivision();
    RefreshRoomDirtyData();  // a guest's button says something else
}

void GameMainUI::RefreshDivision() {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    if (!player) return;
    const DivisionDataMgr& divisions = DivisionDataMgr::Instance();
    DSpriteHelper::SetSprite(m_imgDivision, divisions.GetDivisionIconByID(player->DivisionID));
    m_textDivision->SetText(divisions.GetDivisonSubStageByID(player->DivisionID));
    m_textDivision->Owner().SetActive(true);
    // The number of divisions also serves as the highest DivisionID. At 0 or below the
    // configuration is not there, and the stars stay as they are.
    const std::int32_t count = divisions.SeasonAwardCfg().DivisionCfgCnt;
    if (count <= 0) return;
    // With 20 divisions, a player in number 20 with 35 stars sees one full star and \"×35\". A
    // player in number 7 sees his stars out of that division's total, and the count is hidden.
    const bool isTop = player->DivisionID == count;
    m_textStar->Owner().SetActive(isTop);
    m_textStar->SetText("×" + std::to_string(player->Star));
    isTop ? m_divisionStarNode->SetStar(1, 1) : m_divisionStarNode->SetStar(player->Star, divisions.GetDivisionTotalStar(player->DivisionID));
}

// A lock appears only below the needed score: if 80 is needed, 79 locks and 80 does not. The locks
// are only a display; the play and custom-room clicks compare the scores themselves.
void GameMainUI::RefreshCredit() {
    if (!m_curPlayerData) return;
    CreditConfigMgr& needed = CreditConfigMgr::Instance();
    m_goLockPlayNormal->SetActive(m_curPlayerData->CreditVal < needed.NormalMatchNeedScore());
    m_goLockDaShiSai->SetActive(m_curPlayerData->CreditVal < needed.RankMatchNeedScore());
    m_goLockZiDingYi->SetActive(m_curPlayerData->CreditVal < needed.CustomMatchNeedScore());
}

// ---- the play button: to start, to get ready, to cancel

void GameMainUI::OnRoomInfoChange() {
    RefreshRoomDirtyData();
    // In a party the button to leave it stands there.
    const net::CSNotifyRoomDirtyData& room = MatchSys::Instance().RoomDirtyData();
    // A room that was created automatically does not count as a party, so the bag stays, just as
    // with a RoomID of 0.
    m_btnBag->Owner().SetActive(room.RoomID == 0 || room.IsAutoCreateRoom == 1);
}

void GameMainUI::SetPlay(std::string_view sprite, std::string_view text) {
    DSpriteHelper::SetSprite(m_imgPlayRank, sprite);
    m_textRank->SetText(text);
}

void GameMainUI::ShowAdvert() {
    constexpr std::int32_t kTextWatch = 20240010;
    m_imgAd->Owner().SetActive(true);
    m_textRank->SetText(Text(kTextWatch));
}

// Recomputes the whole play button from the current state, so any event may call it, in any order.
// While the player is in a room of another kind, or matching for one, the button is left
// untouched.
void GameMainUI::RefreshRoomDirtyData() {
    const MatchSys& match = MatchSys::Instance();
    if (!m_curPlayerData || (!match.IsNormalRoom() && (match.IsMatching() || match.IsInRoom()))) return;
    const bool canShowAd = AdDataMgr::Instance().CanShowAd(net::AD_TYPE_NORMAL_MATCH);
    // Both are cleared first, because the branches only ever switch them on: a guest or a running
    // match leaves them off.
    m_imgAd->Owner().SetActive(false);
    m_needWatchAd = false;
    // Has to run before RefreshAdAward, which reads the sprite and m_needWatchAd that are set
    // here.
    match.IsInRoom() ? RefreshInRoom(canShowAd) : RefreshAlone(canShowAd);
    RefreshAdAward();

    const std::int64_t left = AdDataMgr::Instance().GetFreeAdTime(net::AD_TYPE_NORMAL_MATCH);
    // The countdown is shown only if an advert would otherwise be due and free time remains. In
    // every other case the timer is stopped.
    const bool isFree = m_needWatchAd && left > 0;
    m_textFreeAd->Owner().SetActive(isFree);
    isFree ? StartFreeAdTimer(left) : StopFreeAdTimer();
    UICommonCfg::SetVipAdFreeState(m_tfVipFreeAd, m_needWatchAd);
}

void GameMainUI::RefreshInRoom(bool canShowAd) {
    constexpr std::int32_t kTextCancelReady = 20240007, kTextReady = 20240008;
    const MatchSys& match = MatchSys::Instance();
    m_imgCha->Owner().SetActive(match.IsMatching());
    // Cleared once matching ends, so that the next match counts from 0 again.
    if (!match.IsMatching()) m_isMatching = false;
    if (match.IsMatching()) {
        // Only the first refresh of a match sets the sign and resets the time. Later ones stop
        // here, or each room event would throw the clock back to 0.
        if (std::exchange(m_isMatching, true)) return;
        m_matchTime = 0;
        DSpriteHelper::SetSprite(m_imgPlayRank, IMG_MATCHING_STR);
        SetMatchingText(TimeUtil::GetFormatTimeAuto(0));
    } else if (match.IsHost()) {
        SetPlay(IMG_MATCH_STR, Text(kTextPlay));
        // Only the host can be asked to watch an advert; a guest's button just switches between
        // ready and not ready.
        m_needWatchAd = canShowAd;
        if (canShowAd) ShowAdvert();
    } else {
        match.IsConfirm() ? SetPlay(IMG_MATCHING_STR, Text(kTextCancelReady)) : SetPlay(IMG_MATCH_STR, Text(kTextReady));
    }
}

// Without a room the player is treated like a host: play, or watch an advert first. The advert is
// loaded now, so that it has time to get ready before the click.
void GameMainUI::RefreshAlone(bool canShowAd) {
    SetPlay(IMG_MATCH_STR, Text(kTextPlay));
    m_needWatchAd = canShowAd;
    m_imgCha->Owner().SetActive(false);
    m_isMatching = false;
    if (!canShowAd) return;
    ShowAdvert();
    AdDataMgr::Instance().LoadAdReadyEvent(net::AD_TYPE_NORMAL_MATCH);
}

void GameMainUI::RefreshAdAward() {
    constexpr std::int32_t kTextAward = 20320018;
    constexpr float kTop = 10, kOneLine = 28, kTwoLines = 62;                   // from the sign's edges
    const float lit = m_imgPlayRank->SpriteName() == IMG_MATCHING_STR ? 9 : 0;  // a lit sign stands lower
    const auto advert = AdDataMgr::Instance().GetAdConfigDataEntry(net::AD_TYPE_NORMAL_MATCH);
    const bool hasAward = advert && advert->BootyList.AwardItemCnt > 0 && m_needWatchAd && !VipDataMgr::Instance().HaveActiveVip();
    m_tfAdAward->SetActive(hasAward);
    // Two lines leave room below the text for the award. A plain sign gives offsets of 28 and -10;
    // a lit one gives 19 and -19, so the text moves down by 9 and keeps its height. With an advert
    // due the lower offset is 62.
    m_textRank->Owner().SetOffsetMin({m_textRank->Owner().OffsetMin().x, (m_needWatchAd ? kTwoLines : kOneLine) - lit});
    m_textRank->Owner().SetOffsetMax({m_textRank->Owner().OffsetMax().x, -kTop - lit});
    if (!hasAward) return;
    // Only the first award is named; hasAward has made sure that there is at least one.
    const net::CSBootyAwardItem& award = advert->BootyList.AwardItem[0];
    m_textAdAward->SetText(Text(kTextAward) + DEngineUtil::FormatInt(award.AwardItemCnt, 0) + BootyHelper::GetBaseShowData(award).ItemName);
}

void GameMainUI::SetMatchingText(const std::string& time) { m_textRank->SetText(TextConfigMgr::Instance().GetText(ID_LABEL_MAIN_MATCHING, time)); }

void GameMainUI::OnUpdate() {
    // Not before: a custom room may cover it in the same moment.
    if (!std::exchange(m_isSeen, true)) CurrencyDiplayBlockMgr::Instance().SetShowGetEffect(true, m_goldPos);
    const MatchSys& match = MatchSys::Instance();
    // Only normal matches are timed here, as only they use this button for their state.
    if (!match.IsMatching() || !match.IsNormalRoom()) return;
    // Frame times are gathered until they pass one second; only then does the count go up and the
    // text change, instead of on every frame.
    m_matchTimer += engine::Clock::DeltaTime();
    if (m_matchTimer <= 1) return;
    m_matchTimer = 0;
    m_matchTime += 1;
    SetMatchingText(TimeUtil::GetFormatTime(m_matchTime, FormatTimeType::MinSecType));
}

void GameMainUI::ShowFreeAdTime() {
    const std::string left = TimeUtil::GetFormatTime(static_cast<double>(m_leftFreeAdTime), FormatTimeType::ChineseDayHourMinSecType);
    m_textFreeAd->SetText(TextConfigMgr::Instance().GetText(kTextFreeAd, left));
}
// The caller makes sure that left is above 0. The time is shown at once, so the label does not
// hold an old text until the first tick.
void GameMainUI::StartFreeAdTimer(std::int64_t left) {
    m_leftFreeAdTime = left;
    ShowFreeAdTime();
    GameTimerMgr::Instance().CreateLoopTimer(m_gameFreeAdTimer, "GameMainUIFreeAdTimer", 1, {this, &GameMainUI::OnFreeAdTimer});
}
void GameMainUI::StopFreeAdTimer() { GameTimerMgr::Instance().DestroyTimer(m_gameFreeAdTimer); }
// Starting from 3, the label shows 3, then 2 and 1 on the next two ticks; the third tick reaches
// 0, hides the label and stops the timer.
void GameMainUI::OnFreeAdTimer() {
    if (--m_leftFreeAdTime > 0) return ShowFreeAdTime();
    m_textFreeAd->Owner().SetActive(false);
    StopFreeAdTimer();
}

// ---- clicks

void GameMainUI::OnClickHead() {
    if (!m_curPlayerData) return;
    MedalNetMgr::Instance().SendMedalReq();
    GameEvent::Get<IChatUI>()->ShowPlayerDetail(m_curPlayerData->roleid, m_curPlayerData->roleName);
}

// The order of the tests matters. Too little credit comes before all else, then a due advert, then
// a running match, which the click cancels. Only after that does the role count: alone or as host
// the click starts a match, while a guest sends the opposite of his present ready state.
// RefreshInRoom leaves m_needWatchAd false during a match, so an advert does not block the cancel.
void GameMainUI::OnClickPlayRankBtn() {
    const MatchSys& match = MatchSys::Instance();
    MatchNetMgr& server = MatchNetMgr::Instance();
    if (!match.CheckCanMatch(net::MatchTypeMatch, true) || !m_curPlayerData) return;
    if (m_curPlayerData->CreditVal < CreditConfigMgr::Instance().NormalMatchNeedScore()) UISys::Mgr().ShowWindow("CreditInfoUI");
    else if (m_needWatchAd) AdDataMgr::Instance().ShowAd(net::AD_TYPE_NORMAL_MATCH);
    else if (match.IsMatching()) server.ReqCancelMatch();
    else if (!match.IsInRoom() || match.IsHost()) server.ReqStartMatch(net::MatchTypeMatch);
    else server.ReqPlayerReady(!match.IsConfirm());
}

void GameMainUI::OnClickDaShiSaiBtn() {
    constexpr std::int32_t kTextCancelFirst = 20580006, kTextLeaveFirst = 20580017;
    const MatchSys& match = MatchSys::Instance();
    if (!FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_MAIN_MASTER_RANKING, true) || !match.CheckCanMatch(net::MatchTypeRank, true)) return;
    // Matching for something else has to be cancelled first. Otherwise the ranking window opens if
    // the player is in no room or already in a ranking room; in any other room he is told to leave
    // it.
    if (match.IsMatching() && !match.IsMasterRankingRoom()) UISys::Mgr().ShowTipMsg(kTextCancelFirst);
    else if (!match.IsInRoom() || match.IsMasterRankingRoom()) GameEvent::Get<IDivisionUI>()->ShowMasterRankingUI();
    else UISys::Mgr().ShowTipMsg(kTextLeaveFirst);
}

void GameMainUI::OnClickZiDingYiBtn() {
    if (!MatchSys::Instance().CheckCanMatch(net::MatchTypeCustom, true) || !m_curPlayerData) return;
    // The score is compared again at the click, and a player below it gets the credit window
    // instead of the room choice.
    if (m_curPlayerData->CreditVal < CreditConfigMgr::Instance().CustomMatchNeedScore()) UISys::Mgr().ShowWindow("CreditInfoUI");
    else GameEvent::Get<ICustomRoomUI>()->ShowCustomRoomChooseUI();
}

void GameMainUI::OnClickDivisionBtn() { GameEvent::Get<ICommUI>()->ShowDivisionMainUI(); }
void GameMainUI::OnClickVipBtn() { UISys::Mgr().ShowWindow("VIPPrivilegeUI"); }
void GameMainUI::OnClickGMBtn() { GameEvent::Get<ICommUI>()->ShowGmPannel(); }
void GameMainUI::OnClickBagBtn() { GameEvent::Get<IBagUI>()->ShowBagMainUI(); }

// The menu and its close button are switched together, so neither stays behind without the other.
void GameMainUI::ShowMenu(bool show) {
    m_gameMainMenu->Show(show);
    m_btnCloseMenu->Owner().SetActive(show);
}
void GameMainUI::OnClickMenuBtn() { ShowMenu(!m_gameMainMenu->Visible()); }
// Also answers the CloseGameMenuPage event, which may come while the menu is closed; OnBackKey
// then changes nothing.
void GameMainUI::OnClickCloseMenuBtn() { OnBackKey(); }
// Also false before BindMemberProperty has created the menu.
bool GameMainUI::IsMenuOpen() const { return m_gameMainMenu && m_gameMainMenu->Visible(); }
// Returns true only if there was an open menu to close, which tells the caller whether the key was
// used up here.
bool GameMainUI::OnBackKey() {
    if (!IsMenuOpen()) return false;
    ShowMenu(false);
    return true;
}

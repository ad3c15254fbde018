/*
 * Runs the ranked match window. Refresh redraws division, season, advert and match button when the
 * window opens and when advert or VIP data change, while room changes go through
 * RefreshRoomDirtyData, which decides whether a search is running. The window counts the seconds
 * of a search itself in OnUpdate; it takes the count from MatchSys when it opens or a search
 * starts, and hands it back if it closes during one. Two loop timers count down the season and the
 * advert-free time and are destroyed with the window.
 */
#include "match/MasterRankingUI.h"

#include "battle/UIActorWidget.h"
#include "core/GameTime.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "economy/ActivityDataMgr.h"
#include "economy/AdDataMgr.h"
#include "economy/VipDataMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "events/ICommUI.h"
#include "events/IMatchLogic.h"
#include "events/IPlayerRankUI.h"
#include "events/IVipUI.h"
#include "login/DataCenterSys.h"
#include "match/MatchNetMgr.h"
#include "match/MatchSys.h"
#include "progression/DivisionCard.h"
#include "progression/DivisionDataMgr.h"
#include "progression/PlayerRankDataMgr.h"
#include "protocol/Adverts.h"
#include "protocol/Bag.h"
#include "resources/CreditConfigMgr.h"
#include "resources/ItemConfigMgr.h"
#include "resources/Progress.h"
#include "ui/CommonExplainParam.h"
#include "ui/UICommonCfg.h"

static const RegisterWindow<MasterRankingUI> registered;

namespace {

template <class... Args> std::string Text(std::int32_t id, const Args&... args) { return TextConfigMgr::Instance().GetText(id, args...); }

std::string TimeText(std::int64_t seconds) { return TimeUtil::GetFormatTime(static_cast<double>(seconds), FormatTimeType::ChineseDayHourMinSecType); }

engine::Ref<PlayerData> Me() { return DataCenterSys::Instance().CurPlayerData(); }

// Both conditions are needed: a search in a room of another kind must not move this window's clock
// or change its button.
bool IsSearching() { return MatchSys::Instance().IsMatching() && MatchSys::Instance().IsMasterRankingRoom(); }

}  // namespace

void MasterRankingUI::ScriptGenerator() {
    BindClick("m_btnClose", &MasterRankingUI::Close);
    BindClick("m_btnHome", &MasterRankingUI::Close);
    BindClick("Menu/m_btnSeason", &MasterRankingUI::OnClickSeason);
    BindClick("Menu/m_btnRank", &MasterRankingUI::OnClickRank);
    BindClick("Menu/m_btnTip", &MasterRankingUI::OnClickTip);
    Bind(m_textSeasonTime, "Times/m_textSeasonTime");
    Bind(m_textOpenTime, "Times/m_textOpenTime");
    Bind(m_rectModelNode, "m_rectModelNode");
    BindClick(m_btnMatch, "m_btnMatch", &MasterRankingUI::OnClickMatchBtn);
    Bind(m_textMatch, "m_btnMatch/m_textMatch");
    Bind(m_imgCha, "m_btnMatch/m_imgCha");
    Bind(m_textNoSeasonTip, "m_textNoSeasonTip");
    BindClick(m_btnWatchAd, "m_btnWatchAd", &MasterRankingUI::OnClickWatchAd);
    Bind(m_textWatchAd, "m_btnWatchAd/m_textWatchAd");
    Bind(m_tfAdAward, "m_btnWatchAd/m_tfAdAward");
    Bind(m_textAdAward, "m_btnWatchAd/m_tfAdAward/m_textAdAward");
    Bind(m_tfVipFreeAd, "m_btnWatchAd/m_tfVipFreeAd");
    Bind(m_textFreeAd, "m_textFreeAd");
}

void MasterRankingUI::BindMemberProperty() {
    m_division = CreateWidget<DivisionCard>("Division");
    // Needs m_rectModelNode, so ScriptGenerator has to run before this.
    m_playerModelWidget = CreateWidget<UIActorWidget>(m_rectModelNode);
    // The figure turns with the finger.
    m_go->GetOrAdd<engine::EventTrigger>()->Add(engine::PointerEvent::Drag,
                                                {this, [this](engine::PointerData& data) { m_playerModelWidget->Turn(-data.delta.x); }});
}

void MasterRankingUI::RegisterEvent() {
    AddUIEvent(IMatchLogic_Event::OnRoomInfoChange, {this, &MasterRankingUI::RefreshRoomDirtyData});
    AddUIEvent(ICommUI_Event::AdWatchNotify, {this, &MasterRankingUI::OnAdWatched});
    AddUIEvent(ICommUI_Event::AdDataChg, {this, &MasterRankingUI::Refresh});
    AddUIEvent(ICommUI_Event::AdCfgChg, {this, &MasterRankingUI::Refresh});
    AddUIEvent(IVipUI_Event::OnVipDataChange, {this, &MasterRankingUI::Refresh});
}

void MasterRankingUI::OnCreate() {
    m_matchTime = MatchSys::Instance().MasterRankingTime();
    // m_isMatching is still false here, so the button first gets the start text.
    // RefreshRoomDirtyData below corrects it when a search was already running before the window
    // opened.
    Refresh();
    ShowModel();
    RefreshRoomDirtyData();
}

// The search goes on without the window, and so does its clock.
void MasterRankingUI::OnDestroy() {
    if (IsSearching()) {
        // The count is handed over before the timer starts, so that MatchSys holds the seconds
        // this window had reached.
        MatchSys::Instance().SetMasterRankingTime(m_matchTime);
        MatchSys::Instance().StartTimer();
    }
    // Both timers call methods of this window and must not outlive it.
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
    GameTimerMgr::Instance().DestroyTimer(m_gameFreeAdTimer);
}

void MasterRankingUI::Refresh() {
    // Division and stars are read from the player data, so without it nothing is redrawn.
    if (!Me()) return;
    m_division->Show(Me()->DivisionID, Me()->Star);
    ShowSeason();
    ShowAdvert();
    ShowMatching();
}

void MasterRankingUI::ShowModel() {
    constexpr float kSize = 500, kPlainSize = 300;
    const std::uint32_t worn = Me() ? Me()->FashionData().GetCurWearFashionId() : 0;
    const auto fashion = ItemConfigMgr::Instance().GetFashionConfig(static_cast<std::int32_t>(worn));
    m_playerModelWidget->UpdateMainPlayerModel();
    // A fashion with a ModelScale of 0.8 is drawn at 0.8 * 500 = 400. Without a fashion row, which
    // includes having no player data, the size is 300.
    m_playerModelWidget->ChangeScale(fashion ? fashion->ModelScale * kSize : kPlainSize);
    m_playerModelWidget->ChangeLocalPos(0, 0, 0);
    m_playerModelWidget->ChangeLocalPetPos(-95, 0, -150);  // the lantern hangs on the other side
}

// ---- season

void MasterRankingUI::ShowSeason() {
    const net::CSNotifySeasonAwardCfg& season = DivisionDataMgr::Instance().SeasonAwardCfg();
    // Taken anew from the server's clock at each refresh; between refreshes TickSeason only
    // subtracts. The 64-bit subtraction lets a past end come out negative, which the next check
    // treats as over.
    m_leftTime = std::int64_t{season.EndTime} - TimeUtil::GetServerSeconds();
    // An EndTime of 0 means that no season is known and is shown like one that has ended.
    if (season.EndTime == 0 || m_leftTime <= 0) {
        EndSeason();
    } else {
        m_textSeasonTime->SetText(Text(ID_LABEL_MATCH_SEASON_REMAIN_TIME, TimeText(m_leftTime)));
        m_textNoSeasonTip->Owner().SetActive(false);
        GameTimerMgr::Instance().CreateLoopTimer(m_gameTimer, "MasterRankingUI", 1, {this, &MasterRankingUI::TickSeason});
    }
    const auto activity = ActivityDataMgr::Instance().GetActivityEntry(ResDef::ACTIVITY_TYPE_MASTER_RANKING);
    auto clock = [](std::uint32_t seconds) { return TimeUtil::GetFormatTime(seconds, FormatTimeType::HourMinType); };
    constexpr std::uint32_t kDay = 86400;
    const std::uint32_t begin = season.BeginDayTime, end = season.EndDayTime;
    // An activity without an end wins over the season's hours. Otherwise 0 to 86400 counts as the
    // whole day, equal bounds leave the label empty, and 36000 to 79200 is shown as the span from
    // hour 10 to hour 22.
    m_textOpenTime->SetText((activity && activity->EndTime == 0) || (begin == 0 && end >= kDay) ? Text(ID_LABEL_MATCH_ALL_DAY_OPEN)
                            : begin == end                                                      ? ""  // nobody said
                                           : Text(ID_LABEL_MATCH_OPEN_TIME, clock(begin) + "-" + clock(end)));
}

// Reached from a refresh as well as from the season timer's own tick, so it can destroy the timer
// that is just calling it.
void MasterRankingUI::EndSeason() {
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
    m_textSeasonTime->SetText(Text(ID_LABEL_MATCH_SEASON_END));
    m_textNoSeasonTip->Owner().SetActive(true);
}

void MasterRankingUI::TickSeason() {
    // Counts down before it shows: with 1 second left this tick reaches 0 and switches to the end
    // text instead of showing a zero.
    if (--m_leftTime <= 0) return EndSeason();
    m_textSeasonTime->SetText(Text(ID_LABEL_MATCH_SEASON_REMAIN_TIME, TimeText(m_leftTime)));
}

// ---- the advert that may stand before a match

void MasterRankingUI::ShowAdvert() {
    AdDataMgr& adverts = AdDataMgr::Instance();
    // This flag decides which of the two buttons is visible, so exactly one of them can be
    // pressed. It also gates the award, the free time and the click on the advert button.
    m_needWatchAd = adverts.CanShowAd(net::AD_TYPE_RANK_MATCH);
    if (m_needWatchAd) adverts.LoadAdReadyEvent(net::AD_TYPE_RANK_MATCH);
    m_btnMatch->Owner().SetActive(!m_needWatchAd);
    m_btnWatchAd->Owner().SetActive(m_needWatchAd);
    m_textWatchAd->SetText(Text(ID_LABEL_MAIN_CONTINUE_GAME));

    const auto advert = adverts.GetAdConfigDataEntry(net::AD_TYPE_RANK_MATCH);
    // The count on BootyList guards the read of entry 0 below, and a true result also implies that
    // advert is not null. Players with an active VIP see no award.
    const bool hasAward = m_needWatchAd && advert && advert->BootyList.AwardItemCnt > 0 && !VipDataMgr::Instance().HaveActiveVip();
    m_tfAdAward->SetActive(hasAward);
    if (hasAward) {
        const net::CSBootyAwardItem& award = advert->BootyList.AwardItem[0];
        const auto goods = ItemConfigMgr::Instance().GetGoodsConfig(award.AwardItemID);
        // This AwardItemCnt belongs to the entry and is the amount shown. With 50 and a name the
        // label ends in the number followed directly by the name; an unknown item leaves just the
        // number.
        m_textAdAward->SetText(Text(ID_LABEL_AD_CAN_GET) + std::to_string(award.AwardItemCnt) + (goods ? goods->Name : ""));
    }

    // Zero when no advert is needed, which hides the label and stops the timer further down.
    m_leftFreeAdTime = m_needWatchAd ? adverts.GetFreeAdTime(net::AD_TYPE_RANK_MATCH) : 0;
    m_textFreeAd->Owner().SetActive(m_leftFreeAdTime > 0);
    m_textFreeAd->SetText(Text(ID_LABEL_AD_FREE_AD, TimeText(m_leftFreeAdTime)));
    if (m_leftFreeAdTime > 0)
        GameTimerMgr::Instance().CreateLoopTimer(m_gameFreeAdTimer, "MasterRankingUIFreeAdTimer", 1, {this, &MasterRankingUI::TickFreeAd});
    else GameTimerMgr::Instance().DestroyTimer(m_gameFreeAdTimer);
    UICommonCfg::SetVipAdFreeState(m_tfVipFreeAd, m_needWatchAd);
}

void MasterRankingUI::TickFreeAd() {
    // The decrement happens inside the text call, so the label and the check after it use the same
    // value. At 0 only the label and the timer go; the advert button stays until the next Refresh.
    m_textFreeAd->SetText(Text(ID_LABEL_AD_FREE_AD, TimeText(--m_leftFreeAdTime)));
    if (m_leftFreeAdTime > 0) return;
    m_textFreeAd->Owner().SetActive(false);
    GameTimerMgr::Instance().DestroyTimer(m_gameFreeAdTimer);
}

void MasterRankingUI::OnAdWatched(std::int32_t adType) {
    // The event reports adverts of other kinds too. Refresh asks CanShowAd again, and that decides
    // whether the match button comes back.
    if (adType == net::AD_TYPE_RANK_MATCH) Refresh();
}
void MasterRankingUI::OnClickWatchAd() {
    if (m_needWatchAd) AdDataMgr::Instance().ShowAd(net::AD_TYPE_RANK_MATCH);
}

// ---- the search

void MasterRankingUI::ShowMatching() {
    // Draws from the stored m_isMatching, which only RefreshRoomDirtyData changes. The seconds
    // written here stand until OnUpdate replaces them.
    m_imgCha->SetActive(m_isMatching);
    if (!m_isMatching) return SetMatchText(Text(ID_LABEL_MATCH_START_MATCH));
    SetMatchText(Text(ID_LABEL_MAIN_MATCHING, TimeUtil::GetFormatTimeAuto(static_cast<float>(m_matchTime))), true);
}

// isCount selects the small font. Besides the running clock, the confirm texts of a guest use it
// as well.
void MasterRankingUI::SetMatchText(const std::string& text, bool isCount) {
    constexpr float kWord = 52, kCount = 28;
    m_textMatch->SetFontSize(isCount ? kCount : kWord);
    m_textMatch->SetText(text);
}

void MasterRankingUI::RefreshRoomDirtyData() {
    const MatchSys& match = MatchSys::Instance();
    // A room of another kind is ignored, unless a search is still being shown: then the method
    // must go on, or the button would keep its search text after the search has ended.
    if (!match.IsMasterRankingRoom() && !m_isMatching) return;
    // Stores the new state and yields the old one, so the start of a search can be told from a
    // change during it. Only at the start is the time taken from MatchSys; later this would
    // overwrite the seconds counted in OnUpdate.
    const bool wasMatching = std::exchange(m_isMatching, IsSearching());
    if (m_isMatching && !wasMatching) m_matchTime = match.MasterRankingTime();
    ShowMatching();
    // Comes after ShowMatching because it replaces the start text written there. A guest cannot
    // start a search, so the button offers to confirm, or to take the confirmation back.
    if (!m_isMatching && match.IsInRoom() && !match.IsHost()) SetMatchText(Text(match.IsConfirm() ? ID_LABEL_MAIN_NOT_COMFIRM : ID_LABEL_MAIN_CONFIRM), true);
}

void MasterRankingUI::OnUpdate() {
    // Asks MatchSys rather than m_isMatching, so the clock stands still as soon as the search is
    // over there, even before a room event arrives.
    if (!IsSearching()) return;
    m_matchTimer += GameTime::deltaTime;
    if (m_matchTimer <= 1) return;
    m_matchTimer = 0;
    ++m_matchTime;
    SetMatchText(Text(ID_LABEL_MAIN_MATCHING, TimeUtil::GetFormatTime(m_matchTime, FormatTimeType::MinSecType)), true);
}

void MasterRankingUI::OnClickMatchBtn() {
    if (!Me()) return;
    // Stands before all three requests below: a score under the limit opens the credit window and
    // sends nothing, while a score equal to the limit passes.
    if (Me()->CreditVal < CreditConfigMgr::Instance().RankMatchNeedScore()) {
        UISys::Mgr().ShowWindow("CreditInfoUI");
        return;
    }
    const MatchSys& match = MatchSys::Instance();
    // The order matters: a running search is cancelled by whoever presses, guest or host. Without
    // a search, a player who is in no room or hosts one starts it, and a guest flips his own
    // readiness, matching the texts set in RefreshRoomDirtyData.
    if (match.IsMatching()) MatchNetMgr::Instance().ReqCancelMatch();
    else if (!match.IsInRoom() || match.IsHost()) MatchNetMgr::Instance().ReqStartMatch(net::MatchTypeRank);
    else MatchNetMgr::Instance().ReqPlayerReady(!match.IsConfirm());
}

// ---- other windows

void MasterRankingUI::OnClickTip() {
    GameEvent::Get<ICommUI>()->ShowExplainUI(std::make_shared<CommonExplainParam>(ID_LABEL_MATCH_RULE, ID_LABEL_MATCH_MASTER_RANKING_RULE));
}
void MasterRankingUI::OnClickRank() {
    PlayerRankDataMgr::Instance().ClearALLRank();
    GameEvent::Get<IPlayerRankUI>()->ShowPlayerRankUI();
}
void MasterRankingUI::OnClickSeason() { GameEvent::Get<ICommUI>()->ShowDivisionMainUI(); }

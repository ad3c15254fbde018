/*
 * Keeps the vote side of the meeting up to date: the title and clock of the phase, the cards of
 * the players, and the badges of those who abstained. Battle events drive InitPlayerList for the
 * people and RefreshStatu for the phase, while a timer moves the clock each second in between. The
 * phase itself is not stored here but read from the battle's meeting each time. m_leftTIme is
 * shared: SetTImeText writes it, and TimerUpdate compares its values to decide on the ticking
 * sound.
 */
#include "MeetingVotePage.h"

#include <algorithm>

#include "MeetingVoteItem.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/BattleMeetingSys.h"
#include "core/GameTime.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "engine/LayoutGroup.h"
#include "events/IBattleUI.h"
#include "progression/PlayerSortItem.h"
#include "resources/ParamConfigMgr.h"
#include "ui/AudioSys.h"
#include "ui/UISpriteHelper.h"

void MeetingVotePage::ScriptGenerator() {
    Bind(m_textTitle, "m_textTitle");
    Bind(m_goTime, "m_goTime");
    Bind(m_textStatus, "m_goTime/m_textStatus");
    Bind(m_textTime, "m_goTime/m_textTime");
    Bind(m_tfContent, "m_tfContent");
    Bind(m_itemVote, "m_tfContent/m_itemVote");
    Bind(m_goGiveUp, "m_goGiveUp");
    Bind(m_tfGiveUp, "m_goGiveUp/m_tfGiveUp");
    Bind(m_goBtn, "m_goBtn");
    BindClick(m_btnNoVote, "m_goBtn/m_btnNoVote", &MeetingVotePage::OnClickNoVoteBtn);
}
void MeetingVotePage::BindMemberProperty() {
    // The cast drops the fraction, so a setting of 10.9 counts as 10 seconds.
    m_voteCountDownLimit = static_cast<std::int32_t>(ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::VoteSoundLimitTime));
    m_horizontalLayout = m_tfGiveUp->Get<engine::HorizontalGroup>();
}

void MeetingVotePage::RegisterEvent() {
    AddUIEvent(IBattleUI_Event::MeetingVoteDataChg, {this, &MeetingVotePage::InitPlayerList});
    AddUIEvent(IBattleUI_Event::OnBattlePlayerDataChg, {this, &MeetingVotePage::InitPlayerList});
    AddUIEvent(IBattleUI_Event::MeetingVoteDataChg, {this, &MeetingVotePage::RefreshStatu});
    AddUIEvent(IBattleUI_Event::StartVote, {this, &MeetingVotePage::RefreshStatu});
    AddUIEvent(IBattleUI_Event::EndVote, {this, &MeetingVotePage::RefreshStatu});
    // The end of the vote changes both the phase and what the cards may show, so it has two
    // handlers.
    AddUIEvent(IBattleUI_Event::EndVote, {this, &MeetingVotePage::InitPlayerList});
}

void MeetingVotePage::OnCreate() {
    m_goBtn->SetActive(false);
    m_goGiveUp->SetActive(false);
    // Runs on unscaled time, so a change of the game's time scale does not slow the clock.
    m_gameTimer = GameTimerMgr::Instance().CreateUnscaleLoopTimer("MeetingVotePage", 1, {this, &MeetingVotePage::TimerUpdate});
    // Events tell only of changes, so the first state has to be drawn by hand.
    InitPlayerList();
    RefreshStatu();
}
void MeetingVotePage::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_gameTimer); }

// ---- the players

void MeetingVotePage::InitPlayerList() {
    if (const auto battle = BattleContext::CurBattle()) {
        auto players = battle->GetAllRoomPlayerInfo();  // by seat
        // The living come first, and each group keeps its order by seat. Seats 1, 2, 3, 4 with 2
        // and 4 dead become 1, 3, 2, 4.
        std::ranges::stable_partition(players, [](const auto& player) { return !player->m_isDead; });
        // One card per player, made after the pattern of m_itemVote. From here on index i fits
        // both lists.
        AdjustIconNum(m_meetingVoteItems, static_cast<int>(players.size()), m_tfContent, m_itemVote);
        for (std::size_t i = 0; i < players.size(); ++i) {
            m_meetingVoteItems[i]->Init(players[i]);
            m_meetingVoteItems[i]->Refresh();
        }
    }
    RefreshItem();
}

void MeetingVotePage::RefreshItem() {
    constexpr std::size_t kRoomy = 6;
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    auto silent = battle->MeetingSys().GetGiveUpList();
    // By seat, like the voters on the cards.
    std::ranges::stable_sort(silent, {}, [&](std::uint32_t uin) { return battle->GetPlayerSortIdx(uin); });
    AdjustIconNum(m_giveUpVoteItems, static_cast<int>(silent.size()), m_tfGiveUp);
    const bool isRoomy = silent.size() <= kRoomy;
    // Up to 6 badges have scale 0.7 and spacing 6; from 7 on they have 0.56 and overlap slightly.
    const float scale = isRoomy ? 0.7f : 0.56f;
    for (std::size_t i = 0; i < silent.size(); ++i) {
        const auto player = battle->GetRoomPlayerInfoByUin(silent[i]);
        if (!player) continue;
        m_giveUpVoteItems[i]->Init(battle->GetPlayerSortIdx(silent[i]) + 1, player->m_color);
        m_giveUpVoteItems[i]->ActiveNum(true);
        m_giveUpVoteItems[i]->node()->SetLocalScale({scale, scale, scale});
        m_horizontalLayout->SetSpacing(isRoomy ? 6 : -1);
    }
}

// ---- the phase

void MeetingVotePage::ShowTitle(std::int32_t titleId, std::int32_t statusId) {
    m_textTitle->SetText(TextConfigMgr::Instance().GetText(titleId));
    // An id of 0 leaves the old status text in place. Only eEnd does so, and it hides the node
    // that holds this text.
    if (statusId) m_textStatus->SetText(TextConfigMgr::Instance().GetText(statusId));
}

// Sets title, button, list of abstainers and clock for the current phase. It may run many times
// within one phase, so each case must bear being repeated.
void MeetingVotePage::RefreshStatu() {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    const BattleMeetingSys& meeting = battle->MeetingSys();
    const auto self = battle->GetCurPlayerInfo();
    const bool isDead = self && self->m_isDead, hasVoted = meeting.CurPlayerIsVotedDone() || meeting.CurPlayerIsGiveUpVote();
    // Done first, so that a new phase does not appear with the seconds left from the one before.
    SetTImeText();
    switch (meeting.CurMeetingStatu()) {
        case MeetingStatu::eNone:
        case MeetingStatu::eMeeting:
            ShowTitle(20530001, 20530005);
            m_goBtn->SetActive(false);
            m_goGiveUp->SetActive(false);
            m_goTime->SetActive(true);
            break;
        case MeetingStatu::eVote:
            // Death is asked first: a player who voted and is dead reads the text for the dead.
            ShowTitle(isDead ? 20530029 : hasVoted ? 20530002 : 20530014, 20530006);
            // The deaf time starts when the button comes up. Events during the vote call this
            // again and must not restart it.
            if (!m_goBtn->Active()) m_offeredAt = GameTime::unscaledTime;
            m_goBtn->SetActive(!isDead);
            // After the vote the button stays in view but grey; OnClickNoVoteBtn makes its own
            // check.
            UISpriteHelper::SetGray(Ref<Node>(&m_btnNoVote->Owner()), hasVoted);
            m_goTime->SetActive(true);
            break;
        case MeetingStatu::eVoteResult:
            ShowTitle(20530003, 20530007);
            m_goBtn->SetActive(false);
            m_goGiveUp->SetActive(true);
            m_goTime->SetActive(true);
            break;
        case MeetingStatu::eEnd:
            ShowTitle(20530004);
            m_goBtn->SetActive(false);
            m_goGiveUp->SetActive(true);
            m_goTime->SetActive(false);
            // The clock is hidden from here on, so nothing is left to count.
            GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
            break;
    }
}

void MeetingVotePage::SetTImeText() {
    bool isLate = false;
    if (const auto battle = BattleContext::CurBattle()) {
        const BattleMeetingSys& meeting = battle->MeetingSys();
        // Start plus duration minus the server's time: a phase begun at 1000 that lasts 30 has 18
        // seconds left at 1012. Adding in 64 bits keeps the sum from overflowing before the cast.
        m_leftTIme = static_cast<std::int32_t>(std::int64_t{meeting.StatuStartTime()} + meeting.StstuDuringTime() - TimeUtil::GetServerSeconds());
        isLate = m_leftTIme <= m_voteCountDownLimit && meeting.CurMeetingStatu() == MeetingStatu::eVote;
    }
    // The server may end a phase a little late; the clock then waits at 0 instead of going
    // negative.
    m_leftTIme = std::max(m_leftTIme, 0);
    m_textTime->SetText(
        engine::Format(isLate ? "<color=#D70000>{0} {1}</color>" : "{0} {1}", m_leftTIme, TextConfigMgr::Instance().GetText(ID_LABEL_COMM_SECOND)));
}

void MeetingVotePage::TimerUpdate() {
    // Kept to tell the step to 0 from standing at 0. With a limit of 5, the steps 6 to 5 through 1
    // to 0 each sound, and further calls at 0 are silent.
    const std::int32_t before = m_leftTIme;
    SetTImeText();
    const auto battle = BattleContext::CurBattle();
    if (before > 0 && battle && battle->MeetingSys().CurMeetingStatu() == MeetingStatu::eVote && m_leftTIme <= m_voteCountDownLimit)
        AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::VoteCountSownSoundID);
}

void MeetingVotePage::OnClickNoVoteBtn() {
    const auto battle = BattleContext::CurBattle();
    if (!battle || GameTime::unscaledTime - m_offeredAt < MeetingVoteItem::kDeafSeconds) return;
    BattleMeetingSys& meeting = battle->MeetingSys();
    // Abstaining is sent as a vote with the flag set and no target, hence the uin 0. It counts
    // only if the player has neither voted nor abstained before.
    if (!meeting.CurPlayerIsVotedDone() && !meeting.CurPlayerIsGiveUpVote()) meeting.BattleVoteReq(true, 0);
}

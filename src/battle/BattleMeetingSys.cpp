/*
 * Follows a meeting through its phases as the server announces them, and sends the player's calls
 * and votes. Each announcement goes through UpdataMeetingProgress, which stores it, moves
 * m_curMeetingStatu on and merges the votes into the lists. The phase methods return at once if
 * their phase is already set, so a repeated announcement does not start it twice. Chat and windows
 * are told from here. The lists grow from one announcement to the next until Reset empties them.
 */
#include "BattleMeetingSys.h"

#include <algorithm>
#include <span>

#include "ActorManager.h"
#include "Battle.h"
#include "BattleChatMgr.h"
#include "BattleClient.h"
#include "BattleContext.h"
#include "GamePlayer.h"
#include "core/TimeUtil.h"
#include "core/VyxUtil.h"
#include "events/IBattleUI.h"
#include "ui/ServerAnswer.h"
#include "ui/UISys.h"

// Only the names of these windows are needed, to look up whether one is open.
class BattleResultUI;
class MeetingUI;

namespace {

bool Has(const BattleMeetingSys::UinList& list, std::uint32_t uin) { return std::ranges::find(list, uin) != list.end(); }

// False: it was there already.
bool AddOnce(BattleMeetingSys::UinList& list, std::uint32_t uin) {
    // The result lets callers tell new entries from ones that an earlier announcement already
    // brought.
    if (Has(list, uin)) return false;
    list.push_back(uin);
    return true;
}

}  // namespace

void BattleMeetingSys::RegCmdHandle() {
    BattleClient& client = BattleClient::Instance();
    client.RegCmdHandle({this, &BattleMeetingSys::BattleMeetingNotify});
    client.RegCmdHandle({this, &BattleMeetingSys::CheckBattleMeetingRes});
    client.RegCmdHandle({this, &BattleMeetingSys::BattleVoteRes});
    client.RegCmdHandle({this, &BattleMeetingSys::BattleMeetingRes});
}

void BattleMeetingSys::OnDestory() {
    // Reset leaves this answer in place, so it has to be dropped separately here.
    m_checkUrgentMeetingRes = nullptr;
    Reset();
}

// Runs when the server announces the initial state, when the match is over and on destruction.
// m_calledAt and m_isMeetingEve are left as they are: StartMeeting still has to recognise a
// meeting it has seen, and the splash reports its own state.
void BattleMeetingSys::Reset() {
    m_battleMeeting = {};
    m_curMeetingStatu = MeetingStatu::eNone;
    m_statuStartTime = m_ststuDuringTime = 0;
    m_voteListOfPlayer.clear();
    m_giveUpList.clear();
    m_votedList.clear();
    m_curSelectTargetVote = 0;
    // Requests still waiting for an answer are given up, so that the next meeting can send its
    // own.
    m_call.End();
    m_vote.End();
    // There may be no battle, for example when this is called from OnDestory.
    if (auto battle = BattleContext::CurBattle()) battle->ChatMgr().ClearChatByType(net::CS_BATTLE_CHAT_TYPE_MEETING);
}

// ---- what the player does

void BattleMeetingSys::BattleMeetingReq(std::uint32_t type, std::uint32_t diedActorId) {
    // Nothing is sent while Begin() refuses. BattleMeetingRes or Reset ends the wait.
    if (m_call.Begin()) BattleClient::Instance().SendCSMsg(net::CSBattleMeetingReq{.Type = static_cast<std::uint8_t>(type), .DiedActorID = diedActorId});
}
void BattleMeetingSys::CheckBattleMeetingReq() { BattleClient::Instance().SendCSMsg(net::CSCheckUrgentMeetingReq{}); }
void BattleMeetingSys::BattleVoteReq(bool isAbstain, std::uint32_t uin) {
    if (!m_vote.Begin()) return;
    // Must come before the message is built, which reads the ballot from m_curSelectTargetVote. An
    // abstention is sent with 0 as its target.
    SetCurSelectTargetVote(isAbstain ? 0 : uin);
    BattleClient::Instance().SendCSMsg(net::CSBattleVoteReq{.IsAbstain = isAbstain, .BallotUin = m_curSelectTargetVote});
}

void BattleMeetingSys::BattleMeetingRes(CSMsgResult result, Msg<net::CSBattleMeetingRes> msg) {
    // Ends the wait before looking at the result, so that a refused call can be tried again.
    m_call.End();
    IsRefused(result, msg);
}
void BattleMeetingSys::CheckBattleMeetingRes(CSMsgResult result, Msg<net::CSCheckUrgentMeetingRes> msg) {
    if (IsRefused(result, msg)) return;
    m_checkUrgentMeetingRes = msg;
    GameEvent::Get<IBattleUI>()->RefreshUrgencyMeetingUI();
}
void BattleMeetingSys::BattleVoteRes(CSMsgResult result, Msg<net::CSBattleVoteRes> msg) {
    // Comes before the checks, or a failed vote would block BattleVoteReq until the next Reset.
    m_vote.End();
    if (VyxUtil::CheckHaveError(result, msg)) return;
    if (msg->Result.Ret != 0) UISys::Mgr().ShowTipMsg(msg->Result);
    else GameEvent::Get<IBattleUI>()->VoteSuc();
}

// ---- the ballot

void BattleMeetingSys::SetCurSelectTargetVote(std::uint32_t uin) {
    m_curSelectTargetVote = uin;
    GameEvent::Get<IBattleUI>()->MeetingVoteDataChg();
}
bool BattleMeetingSys::IsGiveUpVote(std::uint32_t uin) const { return Has(m_giveUpList, uin); }
bool BattleMeetingSys::IsVotedDone(std::uint32_t uin) const { return Has(m_votedList, uin); }
bool BattleMeetingSys::CurPlayerIsGiveUpVote() const { return IsGiveUpVote(BattleContext::CtrlUin.Uin); }
bool BattleMeetingSys::CurPlayerIsVotedDone() const { return IsVotedDone(BattleContext::CtrlUin.Uin); }
BattleMeetingSys::UinList BattleMeetingSys::GetPlayerVoteList(std::uint32_t uin) const {
    const auto found = m_voteListOfPlayer.find(uin);
    // Looked up with find, as operator[] would add an entry. A player without votes gets an empty
    // list.
    return found == m_voteListOfPlayer.end() ? UinList() : found->second;
}
bool BattleMeetingSys::CurPlayerIsWolfSign() const {
    const auto battle = BattleContext::CurBattle();
    const auto self = battle ? battle->GetCurPlayerInfo() : nullptr;
    return self && self->m_side == net::CS_PLAYER_SIDE_WOLF;
}

std::int32_t BattleMeetingSys::GetDieOrOutLineCount() const {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return 0;
    return static_cast<std::int32_t>(std::ranges::count_if(battle->GetAllRoomPlayerInfo(), [this](const auto& player) {
        // Leaves out those already in one of the lists, since LeftToVote subtracts the lists as
        // well. m_isOutLine plays no part: such a player still counts as one who may vote.
        return (player->m_isDead || player->m_isLeaveRoom) && !IsVotedDone(player->m_uin.Uin) && !IsGiveUpVote(player->m_uin.Uin);
    }));
}
// With 10 players, 4 votes, 1 abstention and 2 dead, one of whom had voted, this gives 10 - 5 - 1
// = 4. Needs a current battle, which UpdataMeetingProgress has checked for its callers.
std::int32_t BattleMeetingSys::LeftToVote() const {
    const std::size_t players = BattleContext::CurBattle()->GetAllRoomPlayerInfo().size();
    return static_cast<std::int32_t>(players) - static_cast<std::int32_t>(m_votedList.size() + m_giveUpList.size()) - GetDieOrOutLineCount();
}

// ---- the phases, as the server announces them. Announced again, one only brings new votes.

void BattleMeetingSys::BattleMeetingNotify(CSMsgResult result, Msg<net::CSNotifyBattleMeeting> msg) {
    if (!VyxUtil::CheckHaveError(result, msg)) UpdataMeetingProgress(msg);
}

void BattleMeetingSys::UpdataMeetingProgress(const Msg<net::CSNotifyBattleMeeting>& message) {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    const bool hasEnded = battle->GetSvrRoomStatus() == net::CS_ROOM_STATUS_FINISH || UISys::Mgr().GetUIWindowByType(engine::ClassName<BattleResultUI>());
    // A late announcement must not reopen a meeting over a finished match or its result window.
    if (hasEnded) return Reset();
    m_battleMeeting = *message;
    m_statuStartTime = message->StatusTime;
    m_ststuDuringTime = message->StatusDurTime;
    switch (message->MeetingStatus) {
        case net::NORMAL_TYPE_STATE_INIT: Reset(); break;
        case net::NORMAL_TYPE_STATE_MEETING: StartMeeting(*message); break;
        case net::NORMAL_TYPE_STATE_VOTE:
            // The vote is opened first, so that the chat hears of its start before any progress.
            StatVote();
            HandVoteInfo(*message);
            break;
        case net::NORMAL_TYPE_STATE_VOTE_END:
            // The last votes must be merged before EndVote, which enters everybody alive and not
            // in the lists as abstaining.
            HandVoteInfo(*message);
            EndVote();
            break;
        case net::NORMAL_TYPE_STATE_MEETING_END: ResultVote(message); break;
        default: break;
    }
    CheckMeeting(message->MeetingStatus);
}

// Who comes back into a running meeting finds its window.
void BattleMeetingSys::CheckMeeting(std::int32_t status) {
    // Relies on the states from MEETING to VOTE_END having ascending values. While the splash is
    // up no window is opened.
    const bool hasWindow = status >= net::NORMAL_TYPE_STATE_MEETING && status <= net::NORMAL_TYPE_STATE_VOTE_END;
    if (hasWindow && !m_isMeetingEve && !UISys::Mgr().GetUIWindowByType(engine::ClassName<MeetingUI>())) GameEvent::Get<IBattleUI>()->ShowMeetingMainUI();
}

void BattleMeetingSys::StartMeeting(const net::CSNotifyBattleMeeting& message) {
    if (m_curMeetingStatu == MeetingStatu::eMeeting) return;
    m_curMeetingStatu = MeetingStatu::eMeeting;
    const auto battle = BattleContext::CurBattle();
    // Stores the new start time and compares the old one in one step. m_statuStartTime could not
    // serve here, as it changes with each phase and Reset clears it.
    if (std::exchange(m_calledAt, message.StatusTime) != message.StatusTime)  // else he was away, and may go on writing
        battle->ChatMgr().drafts.erase(net::CS_BATTLE_CHAT_TYPE_MEETING);
    battle->ChatMgr().StartMeetingMessage(message);
    battle->ReflashMeetingState();
    constexpr std::uint32_t kNews = 5;  // seconds; who comes later finds the talk at once
    // For a meeting that began at 1000 the splash still appears at 1005 but not at 1006. Then
    // CheckMeeting opens the window instead.
    if (static_cast<std::uint32_t>(TimeUtil::GetServerSeconds()) <= message.StatusTime + kNews)
        GameEvent::Get<IBattleUI>()->ShowMeetingEveUI(message.MeetingType, message.DiedUin);
}

void BattleMeetingSys::StatVote() {
    if (m_curMeetingStatu == MeetingStatu::eVote) return;
    m_curMeetingStatu = MeetingStatu::eVote;
    BattleContext::CurBattle()->ChatMgr().StartVote();
    GameEvent::Get<IBattleUI>()->StartVote();
}

void BattleMeetingSys::HandVoteInfo(const net::CSNotifyBattleMeeting& message) {
    // Collects just the players new to the lists, so the chat does not report a vote again when
    // the server repeats it. If 3 are announced and 1 is known, the chat gets 2.
    UinList counted;
    for (const net::CSVotePlayerInfo& player : message.UsedPlayerList()) {
        const auto uin = static_cast<std::uint32_t>(player.Uin);
        if (player.VoteUin != 0) {
            // Set directly rather than through the setter, because the event at the end of this
            // method covers it.
            if (uin == BattleContext::CtrlUin.Uin) m_curSelectTargetVote = static_cast<std::uint32_t>(player.VoteUin);  // which one counts
            AddOnce(m_voteListOfPlayer[static_cast<std::uint32_t>(player.VoteUin)], uin);
            if (AddOnce(m_votedList, uin)) counted.push_back(uin);
        }
        if (player.IsAbstain == 1 && AddOnce(m_giveUpList, uin)) counted.push_back(uin);
    }
    if (!counted.empty()) BattleContext::CurBattle()->ChatMgr().VoteProgress(counted, LeftToVote());
    GameEvent::Get<IBattleUI>()->MeetingVoteDataChg();
}

void BattleMeetingSys::EndVote() {
    if (m_curMeetingStatu == MeetingStatu::eVoteResult) return;
    m_curMeetingStatu = MeetingStatu::eVoteResult;
    // Before the chat closes the vote, so that the silent players are still reported as part of
    // it.
    EndCheckIsGiveUpList();
    BattleContext::CurBattle()->ChatMgr().EndVote();
    GameEvent::Get<IBattleUI>()->EndVote();
}

// Who was silent abstained, also while offline.
void BattleMeetingSys::EndCheckIsGiveUpList() {
    UinList silent;
    const auto battle = BattleContext::CurBattle();
    // AddOnce changes the list and therefore has to stay last: moved forward, it would also enter
    // the dead and those who voted. Players who had already abstained yield false and are not
    // reported again.
    for (const auto& player : battle->GetAllRoomPlayerInfo())
        if (!player->m_isDead && !player->m_isLeaveRoom && !IsVotedDone(player->m_uin.Uin) && AddOnce(m_giveUpList, player->m_uin.Uin))
            silent.push_back(player->m_uin.Uin);
    if (!silent.empty()) battle->ChatMgr().VoteProgress(silent, LeftToVote());
    GameEvent::Get<IBattleUI>()->MeetingVoteDataChg();
}

void BattleMeetingSys::ResultVote(const Msg<net::CSNotifyBattleMeeting>& message) {
    // Keeps a repeated announcement from showing the result twice.
    if (m_curMeetingStatu == MeetingStatu::eEnd) return;
    m_curMeetingStatu = MeetingStatu::eEnd;
    if (message->OutPlayer != 0)
        if (auto out = ActorManager::Instance().GetGamePlayerByUin(message->OutPlayer); out && !out->IsDead()) out->StartDie();
    GameEvent::Get<IBattleUI>()->CloseMeetingMainUI();
    GameEvent::Get<IBattleUI>()->ShowMeetingResultUI(message);
}

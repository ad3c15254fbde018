// The meeting: who called it, who voted for whom, and how long its phase lasts.
#pragma once
#include <map>
#include <vector>

#include "AwaitedDeed.h"
#include "engine/Life.h"
#include "net/CSMsgDelegate.h"
#include "protocol/Battle.h"

enum class MeetingStatu : std::int32_t { eNone, eMeeting, eVote, eVoteResult, eEnd };

class BattleMeetingSys : public engine::Ending {
public:
    using UinList = std::vector<std::uint32_t>;

    void RegCmdHandle();
    void OnDestory();
    void Reset();

    // ---- what the player does
    void BattleMeetingReq(std::uint32_t type, std::uint32_t diedActorId);  // a CS_BATTLE_MEETING_TYPE; 0: no body
    void CheckBattleMeetingReq();                                          // whether the emergency button may be used
    void BattleVoteReq(bool isAbstain, std::uint32_t uin);

    // ---- the phase, in seconds of the server's clock
    MeetingStatu CurMeetingStatu() const { return m_curMeetingStatu; }
    void SetCurMeetingStatu(MeetingStatu statu) { m_curMeetingStatu = statu; }
    std::uint32_t StatuStartTime() const { return m_statuStartTime; }
    void SetStatuStartTime(std::uint32_t time) { m_statuStartTime = time; }
    std::uint32_t StstuDuringTime() const { return m_ststuDuringTime; }
    void SetStstuDuringTime(std::uint32_t time) { m_ststuDuringTime = time; }
    // Nobody moves.
    bool IsMeetingBusy() const { return m_curMeetingStatu == MeetingStatu::eMeeting || m_curMeetingStatu == MeetingStatu::eVote; }
    // The splash that announces the meeting is on the screen. It says so itself.
    bool IsMeetingEve() const { return m_isMeetingEve; }
    void SetIsMeetingEve(bool isEve) { m_isMeetingEve = isEve; }

    // ---- the ballot
    std::uint32_t CurSelectTargetVote() const { return m_curSelectTargetVote; }  // 0: nobody
    void SetCurSelectTargetVote(std::uint32_t uin);
    bool IsVoteOnItsWay() const { return m_vote.IsAwaited(); }
    const UinList& GetGiveUpList() const { return m_giveUpList; }
    bool IsGiveUpVote(std::uint32_t uin) const;
    bool IsVotedDone(std::uint32_t uin) const;
    bool CurPlayerIsGiveUpVote() const;
    bool CurPlayerIsVotedDone() const;
    UinList GetPlayerVoteList(std::uint32_t uin) const;  // who voted for the player
    bool IsSender(std::uint32_t uin) const { return m_battleMeeting.SponsorsUin == uin; }
    bool CurPlayerIsWolfSign() const;
    const net::CSNotifyBattleMeeting& BattleMeeting() const { return m_battleMeeting; }
    // None before the server answered.
    std::shared_ptr<const net::CSCheckUrgentMeetingRes> GetUrgentMeetingRes() const { return m_checkUrgentMeetingRes; }

private:
    template <class T> using Msg = std::shared_ptr<const T>;
    void BattleMeetingNotify(CSMsgResult result, Msg<net::CSNotifyBattleMeeting> msg);
    void CheckBattleMeetingRes(CSMsgResult result, Msg<net::CSCheckUrgentMeetingRes> msg);
    void BattleVoteRes(CSMsgResult result, Msg<net::CSBattleVoteRes> msg);
    void BattleMeetingRes(CSMsgResult result, Msg<net::CSBattleMeetingRes> msg);

    void UpdataMeetingProgress(const Msg<net::CSNotifyBattleMeeting>& message);
    void StartMeeting(const net::CSNotifyBattleMeeting& message);
    void StatVote();
    void HandVoteInfo(const net::CSNotifyBattleMeeting& message);
    void EndVote();
    void EndCheckIsGiveUpList();
    void ResultVote(const Msg<net::CSNotifyBattleMeeting>& message);
    void CheckMeeting(std::int32_t status);
    std::int32_t GetDieOrOutLineCount() const;
    std::int32_t LeftToVote() const;

    net::CSNotifyBattleMeeting m_battleMeeting;
    MeetingStatu m_curMeetingStatu = MeetingStatu::eNone;
    std::uint32_t m_statuStartTime = 0, m_ststuDuringTime = 0;
    std::map<std::uint32_t, UinList> m_voteListOfPlayer;
    UinList m_votedList, m_giveUpList;
    std::uint32_t m_curSelectTargetVote = 0;
    Msg<net::CSCheckUrgentMeetingRes> m_checkUrgentMeetingRes;
    bool m_isMeetingEve = false;
    std::uint32_t m_calledAt = 0;  // when the last meeting began
    AwaitedDeed m_call, m_vote;
};

// The meeting: talk, vote, result. Whom most voted for is out; nobody, when it is a tie or most stayed silent.
#pragma once
#include <map>

#include "server/Words.h"
#include "server/match/Avatar.h"

namespace server {

class Match;

class Meeting {
public:
    explicit Meeting(Match& match) : m_match(match) {}
    void Begin();  // with the match: the bell waits a while

    bool IsOn() const { return m_state.MeetingStatus != net::NORMAL_TYPE_STATE_INIT; }
    const net::CSNotifyBattleMeeting& State() const { return m_state; }
    bool IsVoting() const { return m_state.MeetingStatus == net::NORMAL_TYPE_STATE_VOTE; }
    // The dead one, or none for the emergency bell.
    void Call(Avatar& sponsor, const Avatar* died);
    int Held() const { return m_held; }  // so far, this one included
    // Where the dead one lay: a RoomID of the map; 0 when the bell rang.
    std::int32_t House() const { return m_house; }
    float TalkTime() const;  // in seconds
    // 0: nobody.
    void Vote(const Avatar& voter, std::uint32_t target);
    bool HasVoted(const Avatar& voter) const { return m_votes.contains(voter.Uin()); }
    void CheckVotes();  // once nobody is left who may vote, it ends
    // How often and how soon the player may ring the bell.
    net::CSCheckUrgentMeetingRes Bell(const Avatar& avatar) const;
    // Who comes into it hears how it stands, and all that was said.
    void Show(const Avatar& avatar) const;
    void Remember(const Avatar& speaker, const Said& words);
    struct Line {
        const Avatar* speaker;
        Said words;
        bool isGhost;
        std::int32_t status;  // of the meeting, when it was said
    };
    const std::vector<Line>& Talk() const { return m_talk; }
    bool SetTimeLeft(std::int32_t seconds);  // false: there is no meeting
    void Tick();

private:
    void Go(std::int32_t status, double seconds);
    void Count();
    void Finish();

    Match& m_match;
    net::CSNotifyBattleMeeting m_state;
    std::vector<Line> m_talk;
    std::uint32_t m_calledAt = 0;
    int m_held = 0;
    std::int32_t m_house = 0;
    double m_until = 0;
    double m_bellAt = 0;
    std::map<std::uint32_t, std::uint32_t> m_votes;  // by voter
};

}  // namespace server

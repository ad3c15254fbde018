// A running match: who plays, what stands on the map, and the three phases from the first login to the way home. What
// happens in between stands in a file each: Kills, Meeting, Tasks, Sabotage, and Minds for the villagers.
//
//     Match* match = Matches::Of(player);   // none: the player is in none
//     match->kills.Kill(wolf, victim);
#pragma once
#include <map>
#include <memory>

#include "server/Rooms.h"
#include "server/Words.h"
#include "server/match/Avatar.h"
#include "server/match/Kills.h"
#include "server/match/MapPlan.h"
#include "server/match/Meeting.h"
#include "server/match/Minds.h"
#include "server/match/Sabotage.h"
#include "server/match/Tasks.h"

namespace server {

// How matches go from now on: world.Of<MatchRules>(). Tests choose what chance would.
struct MatchRules {
    std::vector<std::uint32_t> wolves;  // by uin; none: drawn
    std::vector<std::uint32_t> tasks;   // that may be dealt, at most five each; none: all
    std::int32_t startSeconds = -1;     // until a match begins; the map's own when below 0
    bool villagersAct = true;           // they walk, work, kill, report and vote, and wait for nobody who does nothing
};

class Match {
public:
    Match(World& world, std::uint32_t id, const Room& room);

    World& world;
    const std::uint32_t id;
    const MatchRules rules;
    const MapPlan plan;
    const net::CustomRoomUserParam settings;
    const std::int32_t matchType;

    std::vector<std::unique_ptr<Avatar>> avatars;  // by seat
    Avatar* Find(std::uint32_t uin) const;
    Avatar* FindActor(std::uint32_t gid) const;
    int Living(std::int32_t side) const;

    std::int32_t phase = net::CS_ROOM_STATUS_WAIT_PLAYER;
    bool IsRunning() const { return phase == net::CS_ROOM_STATUS_START_BATTLE; }
    double SecondsToBegin() const;

    void Enter(Avatar& avatar);  // its client has loaded the map
    void Lose(Avatar& avatar);   // its client is gone, and may come back
    void Hear(Avatar& avatar);   // its player does something
    void Leave(Avatar& avatar);
    void Begin();
    // Before the match begins. False: as many have done so already as there will be wolves.
    bool ChooseWolf(Avatar& avatar);
    void TellCards() const;
    // Of the wait for the match, or of what a meeting is at. False: nothing ends by the clock now.
    bool SetTimeLeft(std::int32_t seconds);
    void End(std::int32_t winner, std::int32_t reason);  // a CSPlayerSide, a BattleFinishReason
    void CheckEnd(double seconds = 0);                   // from now
    std::int32_t Winner() const { return m_winner; }
    bool IsDecided() const { return Outcome().first != 0; }
    void Tick();
    bool IsOver() const;  // everybody may be forgotten

    // ---- what all clients on the map hear
    template <class Message> void Tell(const Message& message, const Avatar* butNot = nullptr) const {
        for (const auto& avatar : avatars)
            if (avatar.get() != butNot) Tell(*avatar, message);
    }
    template <class Message> static void Tell(const Avatar& avatar, const Message& message) {
        if (avatar.player && avatar.isOnMap) avatar.player->SendToMatch(message);
    }
    void TellStatus() const;
    void TellPlayers() const;
    void TellMove(const Avatar& avatar) const;
    // Ghosts are heard by ghosts only.
    void Say(const Avatar& avatar, const Said& words, std::int32_t chatType);
    static void SayTo(const Avatar& listener, const Avatar& speaker, const Said& words, std::int32_t chatType);
    // To another place, at once.
    void Place(Avatar& avatar, engine::Vec2 at, engine::Vec2 forward);
    // Where its player says that it is. Who is further than legs go in that time is fetched back.
    bool Follow(Avatar& avatar, engine::Vec2 at);
    // Near enough to use the thing, or to have done so a moment ago.
    static bool IsNear(const Avatar& avatar, engine::Vec2 place);
    bool IsNear(const Avatar& avatar, std::int32_t npcId) const;
    std::int32_t NpcMode(const MapPlan::Thing& thing) const;
    void SetNpcMode(std::int32_t npcId, std::int32_t mode);
    void Gather();  // everybody to the middle

    static double Time();  // real time, in seconds
    static net::CSMapMoveData MoveData(const Avatar& avatar);
    net::CSMapActorData ActorOf(const Avatar& avatar) const;

    Kills kills{*this};
    Meeting meeting{*this};
    Tasks tasks{*this};
    Sabotage sabotage{*this};
    Minds minds{*this};

private:
    std::pair<std::int32_t, std::int32_t> Outcome() const;  // who has won and why; 0: nobody yet
    float Score(const Avatar& avatar) const;
    net::CSBattleNotifyPlayerData PlayersAsSeenBy(const Avatar& viewer) const;
    net::CSBattlePlayerData PlayerData(const Avatar& avatar, std::int32_t side) const;
    net::CSBattleNotifyRoomStatus Status(bool justBegun) const;
    std::int32_t WolfCount() const;
    static net::CSMapNotifyActorDataChange ModeOf(std::int32_t npcId, std::int32_t mode);
    void ShowThings(const Avatar& avatar) const;
    void ShowRole(Avatar& avatar);  // the picture with it
    void Await(Avatar& avatar);     // who does nothing for long must go

    net::CSBattleEndNotify m_result;

    double m_phaseSince = Time(), m_checksAt = 0;
    std::int32_t m_winner = 0;
    std::map<std::int32_t, std::int32_t> m_npcModes;  // those that differ from the table
};

// All running matches: world.Of<Matches>()
class Matches {
public:
    // Begins with the first login. None when the lobby knows no such match.
    Match* Open(World& world, std::uint32_t id);
    Match* Find(std::uint32_t id) const;
    static Match* Of(const Player& player);
    // A player is in one match at a time: who comes into another has left for everybody.
    static void LeaveAll(const Player& player, std::uint32_t butNot = 0);
    // For answers to requests: false when the player is in no running match.
    template <class F> static void With(const Player& player, F action) {
        if (Match* match = Of(player))
            if (Avatar* avatar = match->Find(player.uin)) {
                match->Hear(*avatar);
                action(*match, *avatar);
            }
    }

private:
    void Tick(World& world, std::uint32_t id);
    std::map<std::uint32_t, std::unique_ptr<Match>> m_matches;
};

}  // namespace server

// The rooms of the lobby: parties, searches for a match and custom rooms; and the matches that came of them.
#pragma once
#include <map>
#include <span>

#include "protocol/Match.h"
#include "server/World.h"

namespace server {

// Everything as its members see it.
struct Room : net::CSNotifyRoomDirtyData {
    std::span<net::CSRoomPlayerEntry> Members() { return {PlayerList.data(), static_cast<std::size_t>(PlayerCount)}; }
    std::span<const net::CSRoomPlayerEntry> Members() const { return {PlayerList.data(), static_cast<std::size_t>(PlayerCount)}; }
    net::CSRoomPlayerEntry* Member(std::uint32_t uin);
    bool Has(std::uint32_t uin) const { return const_cast<Room*>(this)->Member(uin); }
    std::int32_t Seats() const { return MatchType == net::MatchTypeCustom ? 10 : 5; }
    bool IsFull() const { return PlayerCount >= Seats(); }
    std::uint32_t matchId = 0;                  // the last one that it began
    std::vector<std::uint32_t> kicked;          // who stay away until they are invited
    unsigned searches = 0;                      // started so far: a later one is not ended by the clock of an earlier one
    std::map<std::uint32_t, double> awaySince;  // members whose connection is gone
    bool awaitsHost = false;

    bool IsAway(std::uint32_t uin, double seconds = 0) const;  // for so long
    // Nobody waits for a member who has closed the game. One whose line has a moment's trouble comes along.
    bool IsGone(const net::CSRoomPlayerEntry& member) const;
    bool IsReady() const;  // everybody who is there
};

// world.Of<Rooms>()
class Rooms {
public:
    Room* Of(std::uint32_t uin);
    Room* Find(std::uint64_t roomId);
    Room* FindByNo(std::uint32_t roomNo);

    Room& Open(const net::CSRoleBaseShowData& host, std::int32_t matchType, const net::CustomRoomUserParam& settings = {});
    // False: it is full of real players, for whom villagers make room, or it does not wait, or the player is in a match.
    // Who was in another room leaves there.
    bool Join(World& world, Room& room, const net::CSRoleBaseShowData& card);
    // The next real player is host then; a room without any is closed. One player alone is no party.
    void Leave(World& world, std::uint32_t uin);
    // A host who stays away is no host for long. A villager who is host starts when everybody is ready.
    static void Tell(World& world, Room& room);
    // As many are there and ready as its number of wolves asks for.
    static bool MayStart(const Room& room);

    void Search(World& world, Room& room);
    void CancelSearch(World& world, Room& room);

    // For a developer who is on his way into it already, among strangers. The answer is its number.
    std::uint32_t StartTestMatch(World& world, const net::CSRoleBaseShowData& card);
    // Hands the room's members over to the match server; strangers fill a normal and a ranked match.
    void StartMatch(World& world, Room& room);
    // The players and settings of a running match, as of one room; none when there is no such match.
    const Room* Match(std::uint32_t matchId) const;
    std::uint32_t MatchOf(std::uint32_t uin) const;  // 0: in none
    // As it began; none when the player was in none yet.
    const Room* LastMatchOf(std::uint32_t uin) const;
    void RestoreLastMatch(std::uint32_t uin, std::span<const std::uint32_t> players);  // of which only the numbers are known
    bool WasInLastMatch(std::uint32_t uin) const;                                      // of any real player
    // Brings its players back into their rooms.
    void EndMatch(World& world, std::uint32_t matchId);
    // The player stays in his party or custom room.
    void LeaveMatch(World& world, std::uint32_t uin);
    static net::BattleRoomInfo EntranceOf(const World& world, std::uint32_t matchId, const Room& match);

private:
    Room& BeginMatch(World& world, Room& room);
    bool MakeSeat(World& world, Room& room);
    static void AwaitHost(World& world, std::uint64_t roomId);
    static void LetVillagerStart(World& world, const Room& room);
    void ComeHome(World& world, Room& room);
    void Forget(World& world, std::uint32_t uin);  // takes a player out of the match that he was in
    std::map<std::uint64_t, Room> m_rooms;
    std::map<std::uint32_t, Room> m_matches;
    std::map<std::uint32_t, Room> m_lastMatches;  // by real player
    std::uint32_t m_lastId = 1000;
};

}  // namespace server

/*
 * Keeps the rooms of the lobby and the matches that grow out of them. A room waits, searches or is
 * in battle; BeginMatch copies it into a match of its own, so that strangers can be added and
 * players taken out there while the party stays whole. Changes end in Tell, which notes who is
 * offline, sends the room to its real players and may set off a timer. The timers look their room
 * up again by number, since Leave may have closed it meanwhile.
 */
#include "server/Rooms.h"

#include <algorithm>

#include "engine/Clock.h"
#include "match/RoomConfigMgr.h"
#include "server/AccountFile.h"
#include "server/Villagers.h"

namespace server {
namespace {

using namespace net;

constexpr std::int32_t kVillage = 1, kMatchPlayers = 10;

bool HasUin(const CSRoomPlayerEntry& member, std::uint32_t uin) { return member.PlayerBaseData.Uin == uin; }

void Add(Room& room, const CSRoleBaseShowData& card) {
    // The lowest free seat: with 0 and 2 taken, the newcomer gets 1. Whether there is room in
    // PlayerList is for the caller to check.
    std::int32_t seat = 0;
    while (std::ranges::any_of(room.Members(), [=](const auto& member) { return member.Pos == seat; })) ++seat;
    room.PlayerList[static_cast<std::size_t>(room.PlayerCount++)] = {
        .PlayerBaseData = card, .Pos = seat, .CanInvite = 1, .PlayerStatus = MATCH_PLAYER_STATUS_ROOM};
}

void Remove(Room& room, std::uint32_t uin) {
    // The others move up in their order, so the list stays sorted by arrival, which MakeSeat
    // relies on. The size of the leftover tail is the number removed, 0 if he was not there.
    // Pointers to members may mean somebody else afterwards.
    auto members = room.Members();
    room.awaySince.erase(uin);
    room.PlayerCount -= static_cast<std::int32_t>(std::ranges::remove_if(members, [=](const auto& member) { return HasUin(member, uin); }).size());
}

void SetStatus(Room& room, std::int32_t roomStatus, std::int32_t playerStatus) {
    room.RoomStatus = roomStatus;
    for (CSRoomPlayerEntry& member : room.Members()) member.PlayerStatus = playerStatus;
}

// For the host's part: a real player, who is there if possible.
CSRoomPlayerEntry* NextHost(World& world, Room& room) {
    // The first one connected wins; failing that, the first real player whose line is down. Null
    // means that no real player is left.
    CSRoomPlayerEntry* next = nullptr;
    for (CSRoomPlayerEntry& member : room.Members()) {
        const Player* player = world.Find(member.PlayerBaseData.Uin);
        if (player && !player->lobby.expired()) return &member;
        if (player && !next) next = &member;
    }
    return next;
}

void MakeHost(Room& room, CSRoomPlayerEntry& member) {
    room.HostUin = member.PlayerBaseData.Uin;
    member.Ready = 1;
}

}  // namespace

CSRoomPlayerEntry* Room::Member(std::uint32_t uin) {
    auto found = std::ranges::find_if(Members(), [=](const auto& member) { return HasUin(member, uin); });
    return found == Members().end() ? nullptr : &*found;
}

// Counts from the moment at which Tell first saw the connection gone. With 0 seconds an entry is
// enough.
bool Room::IsAway(std::uint32_t uin, double seconds) const {
    const auto since = awaySince.find(uin);
    return since != awaySince.end() && engine::Clock::RealtimeSinceStartup() >= since->second + seconds;
}
// A ready member has 15 seconds to come back, one who is not ready none at all.
bool Room::IsGone(const CSRoomPlayerEntry& member) const {
    constexpr double kMoment = 15;
    return IsAway(member.PlayerBaseData.Uin, member.Ready ? kMoment : 0);
}
bool Room::IsReady() const {
    return std::ranges::all_of(Members(), [this](const auto& member) { return member.Ready || IsGone(member); });
}

Room* Rooms::Of(std::uint32_t uin) {
    auto found = std::ranges::find_if(m_rooms, [=](auto& room) { return room.second.Has(uin); });
    return found == m_rooms.end() ? nullptr : &found->second;
}
Room* Rooms::Find(std::uint64_t roomId) {
    auto found = m_rooms.find(roomId);
    return found == m_rooms.end() ? nullptr : &found->second;
}
Room* Rooms::FindByNo(std::uint32_t roomNo) { return Find(roomNo); }

// Rooms and matches draw from the same counter, so their numbers never coincide; the first is
// 1001. The host is not taken out of an older room here, and nobody is told: both are left to the
// caller.
Room& Rooms::Open(const CSRoleBaseShowData& host, std::int32_t matchType, const CustomRoomUserParam& settings) {
    const std::uint32_t id = ++m_lastId;
    Room& room = m_rooms[id];
    room.RoomID = room.RoomNo = id;
    room.HostUin = host.Uin;
    room.MatchType = matchType;
    room.UserParam = settings;
    room.MapID = settings.MapID ? settings.MapID : kVillage;
    Add(room, host);
    room.PlayerList[0].Ready = 1;
    return room;
}

// Everything that can refuse comes before Leave, so a player who is turned away keeps his old
// room. In a full room only a real player can have a villager sent off; a villager is refused.
bool Rooms::Join(World& world, Room& room, const CSRoleBaseShowData& card) {
    if (room.Has(card.Uin)) return true;
    if (room.RoomStatus != MATCH_ROOM_STATUS_INIT || (world.Find(card.Uin) && MatchOf(card.Uin))) return false;
    if (room.IsFull() && (!world.Find(card.Uin) || !MakeSeat(world, room))) return false;
    Leave(world, card.Uin);
    // With company it is a real party again, which has to outlive its search or match.
    room.IsAutoCreateRoom = 0;
    std::erase(room.kicked, card.Uin);
    Add(room, card);
    Tell(world, room);
    return true;
}

// The villager who came last leaves for a real player.
bool Rooms::MakeSeat(World& world, Room& room) {
    std::uint32_t last = 0;
    // Each hit overwrites the one before, so the latest villager remains. A villager who is host
    // keeps his seat.
    for (const CSRoomPlayerEntry& member : room.Members())
        if (const std::uint32_t uin = member.PlayerBaseData.Uin; FindVillager(uin) && uin != room.HostUin) last = uin;
    if (last) Leave(world, last);
    return last;
}

// After this the room may be gone, so references to it must not be used any further. It closes
// when no real player is left, or when one is left alone in a waiting room that is not custom. If
// two are in a party and one goes, the other is sent an empty room too; if that happens during a
// match, the room stays and EndMatch closes it.
void Rooms::Leave(World& world, std::uint32_t uin) {
    Room* room = Of(uin);
    if (!room) return;
    Remove(*room, uin);
    // A room of the same type without members tells the client that it is in none. It is built
    // before the room can be erased.
    const CSNotifyRoomDirtyData none{.MatchType = room->MatchType};
    if (const Player* player = world.Find(uin)) player->Send(none);
    CSRoomPlayerEntry* next = NextHost(world, *room);
    const bool isAlone = next && room->MatchType != MatchTypeCustom && room->PlayerCount == 1;
    if (!next || (isAlone && room->RoomStatus == MATCH_ROOM_STATUS_INIT)) {
        if (next) world.Find(next->PlayerBaseData.Uin)->Send(none);
        m_rooms.erase(room->RoomID);
        return;
    }
    if (isAlone) room->IsAutoCreateRoom = 1;  // until the search or the match is over
    if (room->HostUin == uin) MakeHost(*room, *next);
    Tell(world, *room);
}

// The offline marks come first, because the choice of host, the message and the check for
// readiness all depend on them.
void Rooms::Tell(World& world, Room& room) {
    for (CSRoomPlayerEntry& member : room.Members()) {
        const std::uint32_t uin = member.PlayerBaseData.Uin;
        const Player* player = world.Find(uin);
        member.Offline = player && player->lobby.expired();
        // emplace keeps the first time, so that further calls during the same absence do not start
        // the clock anew.
        if (member.Offline) room.awaySince.emplace(uin, engine::Clock::RealtimeSinceStartup());
        else room.awaySince.erase(uin);
    }
    // The flag lets only one chain of timers run for a room, however often Tell is called.
    if (room.IsAway(room.HostUin) && !std::exchange(room.awaitsHost, true)) AwaitHost(world, room.RoomID);
    for (const CSRoomPlayerEntry& member : room.Members())
        if (Player* player = world.Find(member.PlayerBaseData.Uin)) player->Send(static_cast<const CSNotifyRoomDirtyData&>(room));
    const CSRoomPlayerEntry* guest = NextHost(world, room);
    if (FindVillager(room.HostUin) && guest && !guest->Offline && room.RoomStatus == MATCH_ROOM_STATUS_INIT && room.IsReady()) LetVillagerStart(world, room);
}

void Rooms::AwaitHost(World& world, std::uint64_t roomId) {
    constexpr double kOften = 1, kPatience = 30;
    world.After(kOften, [&world, roomId] {
        Room* room = world.Of<Rooms>().Find(roomId);
        // The chain ends here when the host is back or the room is closed; the cleared flag lets
        // Tell begin a new one.
        if (!room || !(room->awaitsHost = room->IsAway(room->HostUin))) return;
        CSRoomPlayerEntry* next = room->IsAway(room->HostUin, kPatience) ? NextHost(world, *room) : nullptr;
        // After 30 seconds the part passes to somebody who is connected. If nobody is, the check
        // goes on every second. The flag is still set during Tell, so no second chain begins.
        if (next && !next->Offline) {
            MakeHost(*room, *next);
            Tell(world, *room);
        }
        AwaitHost(world, roomId);
    });
}

void Rooms::LetVillagerStart(World& world, const Room& room) {
    constexpr double kHostWaits = 2;
    // Several of these may be under way after several calls of Tell. The first to start changes
    // the status, and the others then find the room no longer waiting. A new host or a member who
    // is not ready calls it off as well.
    world.After(kHostWaits, [&world, id = room.RoomID, host = room.HostUin] {
        Rooms& rooms = world.Of<Rooms>();
        Room* party = rooms.Find(id);
        if (!party || party->RoomStatus != MATCH_ROOM_STATUS_INIT || party->HostUin != host || !party->IsReady()) return;
        if (party->MatchType != MatchTypeCustom) rooms.Search(world, *party);
        else if (MayStart(*party)) rooms.StartMatch(world, *party);
    });
}

bool Rooms::MayStart(const Room& room) {
    // Without a row for this number of wolves there is no minimum. Members who are gone do not
    // count, even if they were ready.
    const auto row = RoomConfigMgr::Instance().GetMinPlayerCfg(room.UserParam.WolfCnt);
    return !row || std::ranges::count_if(room.Members(), [&](const auto& member) { return member.Ready == 1 && !room.IsGone(member); }) >= row->PlayerMinCount;
}

void Rooms::Search(World& world, Room& room) {
    constexpr double kSearchSeconds = 6;
    SetStatus(room, MATCH_ROOM_STATUS_MATCH, MATCH_PLAYER_STATUS_ROOM);
    Tell(world, room);
    // The number of the search tells the clocks apart: if the first is cancelled after 3 seconds
    // and a second begun, the clock of the first finds 2 instead of 1 and leaves the second alone.
    world.After(kSearchSeconds, [this, &world, id = room.RoomID, search = ++room.searches] {
        Room* found = Find(id);
        if (found && found->RoomStatus == MATCH_ROOM_STATUS_MATCH && found->searches == search) StartMatch(world, *found);
    });
}

void Rooms::CancelSearch(World& world, Room& room) {
    if (room.RoomStatus != MATCH_ROOM_STATUS_MATCH) return;
    // The one real player in it leaves, and that closes the room.
    if (room.IsAutoCreateRoom) return Leave(world, room.HostUin);
    if (FindVillager(room.HostUin)) return ComeHome(world, room);  // while all are ready, he would search again
    SetStatus(room, MATCH_ROOM_STATUS_INIT, MATCH_PLAYER_STATUS_ROOM);
    Tell(world, room);
}

Room& Rooms::BeginMatch(World& world, Room& room) {
    const std::uint32_t matchId = ++m_lastId;
    // Takes the members out of a match that may still be running, so that MatchOf finds the new
    // one for them.
    for (const CSRoomPlayerEntry& member : room.Members()) Forget(world, member.PlayerBaseData.Uin);
    room.matchId = matchId;
    SetStatus(room, MATCH_ROOM_STATUS_BATTLE, MATCH_PLAYER_STATUS_BATTLE);
    // A copy: what is removed or added below does not touch the party.
    Room& match = m_matches[matchId] = room;
    for (CSRoomPlayerEntry& member : room.Members()) {
        // Asks the room and not the match, since Remove also erases the time of absence in the
        // copy. Who is gone stays in the party but not in the match.
        if (!room.IsGone(member)) continue;
        member.PlayerStatus = MATCH_PLAYER_STATUS_ROOM;
        Remove(match, member.PlayerBaseData.Uin);
    }
    // A party of 3 gets up to 7 villagers, as far as there are enough who are not in it already.
    if (room.MatchType != MatchTypeCustom)
        for (const CSRoleBaseShowData& stranger : Villagers())
            if (match.PlayerCount < kMatchPlayers && !match.Has(stranger.Uin)) Add(match, stranger);
    // Each real player gets a copy of his own, which stays as it is when Forget later empties the
    // match.
    for (const CSRoomPlayerEntry& member : match.Members())
        if (world.Find(member.PlayerBaseData.Uin)) m_lastMatches[member.PlayerBaseData.Uin] = match;
    return match;
}

void Rooms::StartMatch(World& world, Room& room) {
    // The entrance goes only to those in the match; Tell then shows the new status to the whole
    // room, also to those who were left out.
    const Room& match = BeginMatch(world, room);
    for (const CSRoomPlayerEntry& member : match.Members())
        if (Player* player = world.Find(member.PlayerBaseData.Uin)) player->Send(CSNotifyEnterBattleRoom{.RoomInfo = EntranceOf(world, room.matchId, match)});
    Tell(world, room);
}

std::uint32_t Rooms::StartTestMatch(World& world, const CSRoleBaseShowData& card) {
    Leave(world, card.Uin);
    Room& room = Open(card, MatchTypeMatch);
    // With this mark the room closes when the match is over. No entrance is sent: the caller gets
    // the number instead.
    room.IsAutoCreateRoom = 1;
    BeginMatch(world, room);
    return room.matchId;
}

const Room* Rooms::Match(std::uint32_t matchId) const {
    auto found = m_matches.find(matchId);
    return found == m_matches.end() ? nullptr : &found->second;
}

std::uint32_t Rooms::MatchOf(std::uint32_t uin) const {
    for (const auto& [id, match] : m_matches)
        if (match.Has(uin)) return id;
    return 0;
}

const Room* Rooms::LastMatchOf(std::uint32_t uin) const {
    auto found = m_lastMatches.find(uin);
    return found == m_lastMatches.end() ? nullptr : &found->second;
}

// Whom one met yesterday can be asked for friendship today.
const Lasting met(
    "met",
    [](Player& player) {
        std::vector<std::uint32_t> uins;
        if (const Room* match = player.world.Of<Rooms>().LastMatchOf(player.uin))
            for (const CSRoomPlayerEntry& member : match->Members()) uins.push_back(member.PlayerBaseData.Uin);
        return SaveList(uins);
    },
    [](Player& player, const engine::Json& saved) {
        std::vector<std::uint32_t> uins;
        LoadList(saved, uins);
        player.world.Of<Rooms>().RestoreLastMatch(player.uin, uins);
    });
void Rooms::RestoreLastMatch(std::uint32_t uin, std::span<const std::uint32_t> players) {
    // No entry is made for an empty list, so LastMatchOf still answers that there was none.
    if (players.empty()) return;
    Room& match = m_lastMatches[uin];
    for (const std::uint32_t player : players)
        if (match.PlayerCount < std::ssize(match.PlayerList)) Add(match, {.Uin = player});
}

bool Rooms::WasInLastMatch(std::uint32_t uin) const {
    return std::ranges::any_of(m_lastMatches, [=](const auto& entry) { return entry.second.Has(uin); });
}

void Rooms::EndMatch(World& world, std::uint32_t matchId) {
    // Taken out first, so a second call with the same number does nothing.
    auto match = m_matches.extract(matchId);
    if (match.empty()) return;
    Room* room = Find(match.mapped().RoomID);
    // The room may be closed, home already or in a later match, and must then be left as it is.
    if (!room || room->matchId != matchId || room->RoomStatus != MATCH_ROOM_STATUS_BATTLE) return;  // it has gone on
    if (room->IsAutoCreateRoom) return Leave(world, room->HostUin);
    ComeHome(world, *room);
}

// Who was ready for the last match may still look at its result.
void Rooms::ComeHome(World& world, Room& room) {
    SetStatus(room, MATCH_ROOM_STATUS_INIT, MATCH_PLAYER_STATUS_ROOM);
    // Villagers keep their mark, and so does the host, who counts as ready throughout.
    for (CSRoomPlayerEntry& member : room.Members())
        if (world.Find(member.PlayerBaseData.Uin) && !HasUin(member, room.HostUin)) member.Ready = 0;
    Tell(world, room);
}

void Rooms::LeaveMatch(World& world, std::uint32_t uin) {
    // Must come first: if he was the last real player, this erases the match, and the check below
    // then brings the whole room home.
    Forget(world, uin);
    Room* room = Of(uin);
    if (!room || room->RoomStatus != MATCH_ROOM_STATUS_BATTLE) return;
    if (room->IsAutoCreateRoom) return Leave(world, uin);
    if (!Match(room->matchId)) return ComeHome(world, *room);
    room->Member(uin)->PlayerStatus = MATCH_PLAYER_STATUS_INIT;  // the others play on
    Tell(world, *room);
}

void Rooms::Forget(World& world, std::uint32_t uin) {
    const std::uint32_t matchId = MatchOf(uin);
    // Villagers stay in until the match itself goes, which happens here with its last real player.
    if (!matchId || !world.Find(uin)) return;
    Room& match = m_matches[matchId];
    Remove(match, uin);
    if (std::ranges::none_of(match.Members(), [&](const auto& member) { return world.Find(member.PlayerBaseData.Uin); })) m_matches.erase(matchId);
}

BattleRoomInfo Rooms::EntranceOf(const World& world, std::uint32_t matchId, const Room& match) {
    // The RoomID sent is the number of the match, not of the lobby's room.
    return {.SvrAddr = {.SvrID = 1, .SvrIP = "127.0.0.1", .SvrPort = world.matchPort}, .RoomID = matchId, .MapID = match.MapID};
}

}  // namespace server

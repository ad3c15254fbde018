// Parties, the search for a match, and custom rooms. Villagers join, get ready, say a word and leave again.
#include "protocol/Match.h"

#include <algorithm>
#include <set>

#include "engine/Clock.h"
#include "match/MatchConfigMgr.h"
#include "server/AccountFile.h"
#include "server/Answer.h"
#include "server/Blocked.h"
#include "server/EverySecond.h"
#include "server/PublicCard.h"
#include "server/Speech.h"
#include "server/Villagers.h"
#include "server/Visitors.h"
#include "server/match/Match.h"

namespace server {
namespace {

using namespace net;

// These go into Result.Ret, where 0 stands for success, as in Enter. Handlers that succeed mostly
// leave Ret untouched.
constexpr std::int32_t kTextNotNow = 20090015, kTextExpired = 20190018, kTextTaken = 20510031, kTextNoSuchRoom = 20900820, kTextNotReady = 20900819,
                       kTextLeaveFirst = 20580017, kTextMatchOn = 20900821, kTextRemoved = 20900822;

Rooms& RoomsOf(World& world) { return world.Of<Rooms>(); }

// The room of somebody whom others join; opened when there is none.
Room& PartyOf(World& world, std::uint32_t uin) {
    // Any room counts, a custom one too: whoever accepts an invitation from somebody who sits in a
    // custom room lands there and not in a new party.
    Room* room = RoomsOf(world).Of(uin);
    return room ? *room : RoomsOf(world).Open(CardOf(world, uin), MatchTypeMatch);
}

// 0, or why not.
std::int32_t Enter(World& world, Room& room, const CSRoleBaseShowData& card) {
    // Noted before Join is tried, so the reason tells of the room as it was found. Every other
    // failure is reported as a taken place.
    const bool isMatchOn = room.RoomStatus == MATCH_ROOM_STATUS_BATTLE;
    return RoomsOf(world).Join(world, room, card) ? 0 : isMatchOn ? kTextMatchOn : kTextTaken;
}

// Whom a player invited, and who asked to join him: nobody else gets in, or is fetched.
struct Asked {
    // Both sets belong to the one who must remember: invited to the player who sent the
    // invitation, toJoin to the player who was asked. An answer erases the entry, so each is good
    // for one answer, and asking twice leaves only one entry.
    std::set<std::uint32_t> invited, toJoin;
};

// Within what the settings window offers.
CustomRoomUserParam Allowed(const CustomRoomUserParam& wanted) {
    constexpr std::int32_t kVillage = 1;
    constexpr std::int64_t kPart = 100;  // the table counts wolves in hundredths
    MatchConfigMgr& tables = MatchConfigMgr::Instance();
    // Multiplies, clamps in the table's unit and divides again. If the row allows 100 to 300, a
    // wish for 5 wolves becomes 500, then 300, then 3. The work is done in 64 bits, so the product
    // cannot overflow. A setting without a row becomes 0.
    const auto within = [&](std::int32_t value, ResDef::RoomSettingParamType type, std::int64_t part = 1) {
        const auto row = tables.GetParamCfg(type);
        return row ? static_cast<std::int32_t>(std::clamp<std::int64_t>(value * part, row->ParamMin, row->ParamMax) / part) : 0;
    };
    // An unknown map is replaced by the village. Everything comes from the client, so both
    // createRoom and setSettings pass their wishes through here.
    return {.MapID = tables.GetMapCfg(wanted.MapID) ? wanted.MapID : kVillage,
            .WolfCnt = within(wanted.WolfCnt, ResDef::WolfNum, kPart),
            .OutPlayerShowSide = wanted.OutPlayerShowSide != 0,
            .MeetingTalkTime = within(wanted.MeetingTalkTime, ResDef::MeetingTalkTime),
            .MeetingVoteTime = within(wanted.MeetingVoteTime, ResDef::MeetingVoteTime),
            .MeetingSummaryTime = within(wanted.MeetingSummaryTime, ResDef::MeetingSummaryTime),
            .TaskProgressRefreshType = static_cast<std::uint8_t>(within(wanted.TaskProgressRefreshType, ResDef::TaskProgressRefreshTime)),
            .UrgentMeetingCDTime = within(wanted.UrgentMeetingCDTime, ResDef::UrgentMeetingCDTime),
            .WolfKillCD = within(wanted.WolfKillCD, ResDef::WolfKillCD)};
}

// ---- what villagers do in a room

// Runs later, if the villager is still in the room and no search has begun.
template <class F> void Later(World& world, double seconds, std::uint64_t roomId, std::uint32_t uin, F action) {
    // Keeps the room's ID and not a reference, since the room may be gone when the time comes. An
    // action that finds the conditions unmet is dropped, not put off.
    world.After(seconds, [=, &world] {
        Room* room = RoomsOf(world).Find(roomId);
        if (room && room->RoomStatus == MATCH_ROOM_STATUS_INIT && room->Has(uin)) action(*room);
    });
}

// The timer for the greeting keeps a reference to the card, so callers must pass one that outlives
// it. They pass entries of the villagers' own list, not copies.
void Visit(World& world, Room& room, const CSRoleBaseShowData& villager) {
    static constexpr const char* kWords[] = {"Hello everybody!", "Ready when you are.", "Shall we start?", "Good evening, village."};
    constexpr double kReady = 1.5, kWord = 3, kLeave = 240;
    // A villager who was not let in gets no timers, or he would act in a room he never joined.
    if (!RoomsOf(world).Join(world, room, villager)) return;
    const std::uint32_t uin = villager.Uin;
    Later(world, kReady, room.RoomID, uin, [&world, uin](Room& joined) {
        joined.Member(uin)->Ready = 1;
        Rooms::Tell(world, joined);
    });
    // Only villagers with an odd uin speak. Halving first is what makes all four sentences
    // reachable, as odd numbers modulo 4 give just 1 and 3. Uin 7 gives 3, the last sentence.
    if (uin % 2) Later(world, kWord, room.RoomID, uin, [&](Room& joined) { SayToRoom(world, joined, villager, Words{kWords[villager.Uin / 2 % 4]}); });
    // If a search or match is on after these 240 seconds, the villager stays, and no second timer
    // is set.
    Later(world, kLeave, room.RoomID, uin, [&world, uin](Room&) { RoomsOf(world).Leave(world, uin); });
}

// None when all are somewhere, or unwelcome.
const CSRoleBaseShowData* FreeVillager(World& world, const Room& room) {
    // Takes the first match in list order, so the same villagers tend to come first. One member
    // who has blocked a villager keeps him out for the whole room; members without a Player, such
    // as villagers, have no say.
    const auto free = std::ranges::find_if(Villagers(), [&](const auto& villager) {
        return !RoomsOf(world).Of(villager.Uin) && std::ranges::find(room.kicked, villager.Uin) == room.kicked.end() &&
               std::ranges::none_of(room.Members(), [&](const auto& member) {
                   Player* player = world.Find(member.PlayerBaseData.Uin);
                   return player && HasBlocked(*player, villager.Uin);
               });
    });
    return free == Villagers().end() ? nullptr : &*free;
}

// One villager after the other, as long as the room is open. A friend finds a free seat.
void Attract(World& world, std::uint64_t roomId) {
    constexpr double kBetween = 1.2;
    // With 10 seats, a villager is sent while there are 8 members or fewer. At 9 they stop, and
    // the last seat stays free.
    constexpr std::int32_t kFreeSeats = 1;
    world.After(kBetween, [&world, roomId] {
        Room* room = RoomsOf(world).Find(roomId);
        // The chain ends only here, when the room no longer exists. While the room is full or in a
        // match it keeps ticking without sending anyone, so seats that become free later are
        // filled again. It must be started once per room, or villagers come at twice the pace.
        if (!room) return;
        const bool isOpen = room->RoomStatus == MATCH_ROOM_STATUS_INIT && room->PlayerCount < room->Seats() - kFreeSeats;
        if (const auto* villager = isOpen ? FreeVillager(world, *room) : nullptr) Visit(world, *room, *villager);
        Attract(world, roomId);
    });
}

// ---- the search for a match

Answer startMatch([](Player& player, const CSStartMatchReq& request, CSStartMatchRes& reply) {
    Room* room = RoomsOf(player.world).Of(player.uin);
    // Without a room, only a normal or ranked search can begin, as the room for it is opened
    // below. A custom room has to be created first.
    if (!room && request.MatchType != MatchTypeMatch && request.MatchType != MatchTypeRank) {
        reply.Result.Ret = kTextNotNow;
        return;
    }
    if (!room) {
        room = &RoomsOf(player.world).Open(PublicCard(player), request.MatchType);
        // Tells a room that exists just for this search from one the player chose. StillWants lets
        // a player be fetched out of the former, but not out of the latter.
        room->IsAutoCreateRoom = 1;
    }
    // The order decides which reason is given. A wrong type or a running match comes first, then a
    // player who is not the host or a search already begun, then members who are not ready. The
    // search starts only when none of these holds.
    if (room->MatchType != request.MatchType || room->RoomStatus == MATCH_ROOM_STATUS_BATTLE) reply.Result.Ret = kTextLeaveFirst;
    else if (room->HostUin != player.uin || room->RoomStatus != MATCH_ROOM_STATUS_INIT) reply.Result.Ret = kTextNotNow;
    else if (!room->IsReady()) reply.Result.Ret = kTextNotReady;
    else RoomsOf(player.world).Search(player.world, *room);
});

Answer cancelMatch([](Player& player, const CSCancelMatchReq&, CSCancelMatchRes& reply) {
    Room* room = RoomsOf(player.world).Of(player.uin);
    // The host is not asked for here: each member can stop the search for the whole room.
    if (room && room->RoomStatus == MATCH_ROOM_STATUS_MATCH) RoomsOf(player.world).CancelSearch(player.world, *room);
    else reply.Result.Ret = kTextNotNow;
});

Answer ready([](Player& player, const CSRoomPlayerReadyReq& request, CSRoomPlayerReadyRes& reply) {
    World& world = player.world;
    Room* room = RoomsOf(world).Of(player.uin);
    if (!room || room->RoomStatus != MATCH_ROOM_STATUS_INIT) {
        const bool isMatchOn = room && room->RoomStatus == MATCH_ROOM_STATUS_BATTLE;
        // During a match the text depends on the room: a custom room reports that the match is on,
        // any other asks the player to leave first. No room, or a running search, gives the plain
        // "not now".
        reply.Result.Ret = !isMatchOn ? kTextNotNow : room->MatchType == MatchTypeCustom ? kTextMatchOn : kTextLeaveFirst;
        return;
    }
    // Only 1 means ready; any other value takes it back.
    room->Member(player.uin)->Ready = request.Ready == 1;
    Rooms::Tell(world, *room);
});

// ---- rooms

Answer createRoom([](Player& player, const CSCreateRoomReq& request, CSCreateRoomRes& reply) {
    Rooms& rooms = RoomsOf(player.world);
    // Relies on the types being numbered in a row from MatchTypeMatch to MatchTypeCustom.
    if (request.MatchType < MatchTypeMatch || request.MatchType > MatchTypeCustom) {
        reply.Result.Ret = kTextNotNow;
        return;
    }
    // Comes after the check, so a refused request does not cost the player his present room, and
    // before Open, so that he is not in two rooms.
    rooms.Leave(player.world, player.uin);
    Room& room = rooms.Open(PublicCard(player), request.MatchType, request.MatchType == MatchTypeCustom ? Allowed(request.UserParam) : CustomRoomUserParam());
    reply.MapID = room.MapID;
    Rooms::Tell(player.world, room);
    // Villagers come by themselves only to custom rooms. To a party they come when invited.
    if (room.MatchType == MatchTypeCustom) Attract(player.world, room.RoomID);
});

Answer joinRoom([](Player& player, const CSJoinRoomByRoomNoReq& request, CSJoinRoomByRoomNoRes& reply) {
    Room* room = RoomsOf(player.world).FindByNo(request.RoomNo);
    // A number that fits no room and a player who was removed each get their own text, and only
    // the rest is left to Enter.
    if (!room) reply.Result.Ret = kTextNoSuchRoom;
    else if (std::ranges::find(room->kicked, player.uin) != room->kicked.end()) reply.Result.Ret = kTextRemoved;
    else reply.Result.Ret = Enter(player.world, *room, PublicCard(player));
});

Answer quitRoom([](Player& player, const CSQuitRoomReq&, CSQuitRoomRes&) { RoomsOf(player.world).Leave(player.world, player.uin); });

Answer moveToSeat([](Player& player, const CSExchangeRoomPosReq& request, CSExchangeRoomPosRes& reply) {
    Room* room = RoomsOf(player.world).Of(player.uin);
    const auto seat = static_cast<std::int32_t>(request.TargetPos);
    // Seats count from 0 to Seats() - 1. The player is among the members compared, so asking for
    // the seat he already has is refused as taken.
    if (!room || seat < 0 || seat >= room->Seats() || std::ranges::any_of(room->Members(), [=](const auto& member) { return member.Pos == seat; })) {
        reply.Result.Ret = kTextTaken;
        return;
    }
    room->Member(player.uin)->Pos = seat;
    Rooms::Tell(player.world, *room);
});

// Still reads how the last match ended. That takes a minute at most.
bool IsAtResult(const Player& player) { return !player.match.expired() && Matches::Of(player); }

// What only the host may do, while the room waits. None: refused.
Room* RoomOfHost(Player& player, ProtoResult& result) {
    // Fills in the reason itself, so callers just return on null. A running search is refused with
    // "not now", a match with its own text.
    Room* room = RoomsOf(player.world).Of(player.uin);
    if (room && room->HostUin == player.uin && room->RoomStatus == MATCH_ROOM_STATUS_INIT) return room;
    result.Ret = room && room->RoomStatus == MATCH_ROOM_STATUS_BATTLE ? kTextMatchOn : kTextNotNow;
    return nullptr;
}

Answer setSettings([](Player& player, const CSSetRoomUserParamReq& request, CSSetRoomUserParamRes& reply) {
    Room* room = RoomOfHost(player, reply.Result);
    if (!room) return;
    if (room->MatchType != MatchTypeCustom) {  // a party has no settings
        reply.Result.Ret = kTextLeaveFirst;
        return;
    }
    // The room holds the map twice, and invitations read room->MapID, so both must change
    // together.
    room->UserParam = Allowed(request.UserParam);
    room->MapID = room->UserParam.MapID;
    Rooms::Tell(player.world, *room);
});

Answer kick([](Player& player, const CSKickRoomPlayerReq& request, CSKickRoomPlayerRes& reply) {
    Room* room = RoomOfHost(player, reply.Result);
    // A target who is not in the room, or the host himself, is passed over without an error.
    if (!room || !room->Has(request.TargetUin) || request.TargetUin == player.uin) return;
    const Words why{room->MatchType == MatchTypeCustom ? "{0} has removed you from the room" : "{0} has removed you from the party", {player.role}};
    // This list is what joinRoom checks and what stops FreeVillager from sending the same villager
    // back a moment later.
    room->kicked.push_back(request.TargetUin);
    RoomsOf(player.world).Leave(player.world, request.TargetUin);
    // Villagers have no Player, so the message goes to people only, each in his own language.
    if (const Player* removed = player.world.Find(request.TargetUin)) removed->Send(CSBroadcastNotifyRes{.Msg = why.In(removed->language)});
});

Answer transferHost([](Player& player, const CSTransferRoomHostReq& request, CSTransferRoomHostRes& reply) {
    Room* room = RoomOfHost(player, reply.Result);
    if (!room || !room->Has(request.TargetUin)) return;
    room->HostUin = request.TargetUin;
    // The new host is set ready in the same step, so one Tell carries both changes.
    room->Member(request.TargetUin)->Ready = 1;
    Rooms::Tell(player.world, *room);
});

Answer startCustomRoom([](Player& player, const CSStartCustomRoomReq&, CSStartCustomRoomRes& reply) {
    Room* room = RoomOfHost(player, reply.Result);
    if (!room) return;
    // Start waits for the other players who still look at their results. The host is left out of
    // the test, since his request shows that he is back, and villagers have no Player to ask.
    const bool someoneReads = std::ranges::any_of(room->Members(), [&](const auto& member) {
        const Player* other = player.world.Find(member.PlayerBaseData.Uin);
        return other && other != &player && IsAtResult(*other);
    });
    if (someoneReads) reply.Result.Ret = kTextNotReady;
    else if (Rooms::MayStart(*room)) RoomsOf(player.world).StartMatch(player.world, *room);
    else reply.Result.Ret = kTextNotReady;
});

// ---- villagers who speak first

// Now and then one of the last match invites a player who comes home alone, or writes, if they are friends: he is in the
// lobby then, and in no window where it would disturb. A "no" is good for the day.
struct Company {
    // The state at the last tick, which homecoming compares with the present one to notice the end
    // of a match.
    bool wasInMatch = false;
    // In seconds of the real-time clock since startup; 0 means that no greeting has set it yet.
    double nextAt = 0;
    // Counts the attempts: even ones try to write, odd ones invite.
    int times = 0;
    std::uint32_t refusedOn = 0;  // a day
};

// Only the day of the refusal outlives the session. It is wrapped in a list of one because
// SaveList takes lists.
const Lasting savedCompany(
    "company", [](Player& player) { return SaveList(std::vector{player.Of<Company>().refusedOn}); },
    [](Player& player, const engine::Json& saved) { player.Of<Company>().refusedOn = static_cast<std::uint32_t>(saved[0].AsInteger()); });

void SpeakFirst(Player& player) {
    constexpr double kBetween = 600;
    Company& company = player.Of<Company>();
    Rooms& rooms = RoomsOf(player.world);
    const Room* match = rooms.LastMatchOf(player.uin);
    const double now = engine::Clock::RealtimeSinceStartup();
    // He must have a last match to talk about, be in no room and no match, be past the waiting
    // time, and not have refused today.
    if (!match || rooms.Of(player.uin) || rooms.MatchOf(player.uin) || now < company.nextAt || company.refusedOn == World::Today()) return;
    // Set before anyone is looked for, so an attempt that finds nobody also uses up the ten
    // minutes.
    company.nextAt = now + kBetween;
    const bool writes = company.times++ % 2 == 0;
    const CSRoleBaseShowData* guest = nullptr;
    for (const CSRoomPlayerEntry& member : match->Members()) {
        const CSRoleBaseShowData* villager = FindVillager(member.PlayerBaseData.Uin);
        if (!villager || rooms.Of(villager->Uin) || HasBlocked(player, villager->Uin)) continue;
        // A friend who is free writes, and that ends the attempt. If there is none, even a writing
        // turn falls through to the invitation below, from the first free villager.
        if (writes && HasFriend(player, villager->Uin))
            return SayTo(player.world, *villager, player.uin, {.Text = Words{"That was fun! Shall we play again? [happy]"}.In(player.language)});
        // The loop goes on after this, as a friend may still follow among the later members.
        if (!guest) guest = villager;
    }
    if (!guest) return;
    // No RoomID is given, because the party does not exist yet: handleInvite opens it through
    // PartyOf on acceptance. The count of 1 is the villager alone.
    player.Send(CSNotifyRoomInvite{
        .MatchType = MatchTypeMatch, .MapID = match->MapID, .InviteType = InviteTypeRecentGame, .InvitePlayerData = *guest, .RoomPlayerCnt = 1});
}

const EverySecond homecoming([](Player& player) {
    constexpr double kArrives = 3;
    const bool isInMatch = !player.match.expired();
    // std::exchange stores the present state and returns the former one, so this holds just in the
    // one tick after a match ends. It has to stand first: behind a false condition it would be
    // skipped and the state would go stale.
    if (std::exchange(player.Of<Company>().wasInMatch, isInMatch) && !isInMatch) player.world.After(kArrives, [&player] { SpeakFirst(player); });
});

const Greeting company([](Player& player) {
    constexpr double kFirst = 300, kHello = 10;
    World& world = player.world;
    Company& company = player.Of<Company>();
    // A time already set is kept, so greeting the player again does not put off the next word.
    if (company.nextAt == 0) company.nextAt = engine::Clock::RealtimeSinceStartup() + kFirst;
    world.After(kHello, [&world] {
        // Asked when the ten seconds are over, so that somebody who spoke in the meantime makes
        // the hello needless.
        if (IsWorldSilent(world)) SayToWorld(world, Villagers().back(), Words{"Hello everybody!"});
    });
});

// ---- invitations and requests to join

Answer invite([](Player& player, const CSInviteReq& request, CSInviteRes& reply) {
    constexpr double kThinks = 1.5;
    World& world = player.world;
    if (const CSRoleBaseShowData* villager = FindVillager(request.TargetUin)) {
        // A villager always agrees. The party is looked up only after he has thought, so he comes
        // to the room the player is in by then, and Visit does nothing if he cannot join it.
        world.After(kThinks, [&world, villager, uin = player.uin] { Visit(world, PartyOf(world, uin), *villager); });
    } else if (Player* target = world.Find(request.TargetUin); target && target != &player && !target->lobby.expired() && !HasBlocked(*target, player.uin)) {
        // An inviter without a room sends zeros and a count of 1. His party is opened when
        // somebody accepts, so unanswered invitations leave no empty rooms behind.
        const Room* room = RoomsOf(world).Of(player.uin);
        // Without this entry, handleInvite would treat the answer as expired.
        player.Of<Asked>().invited.insert(target->uin);
        target->Send(CSNotifyRoomInvite{.RoomID = room ? room->RoomID : 0,
                                        .MatchType = room ? room->MatchType : MatchTypeMatch,
                                        .MapID = room ? room->MapID : 0,
                                        .InviteType = request.InviteType,
                                        .InvitePlayerData = PublicCard(player),
                                        .RoomPlayerCnt = room ? room->PlayerCount : 1});
    } else {
        reply.Result.Ret = kTextNotNow;
    }
});

Answer handleInvite([](Player& player, const CSHandleInviteReq& request, CSHandleInviteRes& reply) {
    World& world = player.world;
    const bool accepts = request.Result == 1;
    Player* host = world.Find(request.InviteUin);
    // A villager's invitation is noted nowhere, so being a villager is enough. For a player, erase
    // returns 1 only if the invitation stood, and uses it up even when the answer is no.
    const bool isInvited = FindVillager(request.InviteUin) || (host && host->Of<Asked>().invited.erase(player.uin));
    // Accepting needs a host who is still in the lobby; refusing does not. A refusal with no host
    // to tell was meant for a villager, and silences SpeakFirst for the rest of the day.
    if (!isInvited || (accepts && host && host->lobby.expired())) reply.Result.Ret = kTextExpired;
    else if (accepts) reply.Result.Ret = Enter(world, PartyOf(world, request.InviteUin), PublicCard(player));
    else if (host)
        host->Send(
            CSNotifyRefuseInvite{.RefuseUin = player.uin, .RefuseRoleName = player.role, .RefuseReason = InOtherWords(request.RefuseReason, host->language)});
    else player.Of<Company>().refusedOn = World::Today();
});

Answer applyJoinRoom([](Player& player, const CSApplyJoinRoomReq& request, CSApplyJoinRoomRes& reply) {
    World& world = player.world;
    if (FindVillager(request.TargetUin)) {
        // Villagers let everyone in at once, without the detour over admitApplyJoinRoom.
        reply.Result.Ret = Enter(world, PartyOf(world, request.TargetUin), PublicCard(player));
    } else if (Player* target = world.Find(request.TargetUin); target && target != &player && !HasBlocked(*target, player.uin)) {
        // Noted before the message goes out; admitApplyJoinRoom accepts no answer about somebody
        // who is not in this set.
        target->Of<Asked>().toJoin.insert(player.uin);
        target->Send(CSNotifyApplyJoinRoom{.ApplyPlayerData = PublicCard(player)});
    } else {
        reply.Result.Ret = kTextNotNow;
    }
});

// Who did not wait for the answer is not taken out of a match, or away from other friends.
bool StillWants(const Player& applicant) {
    Rooms& rooms = RoomsOf(applicant.world);
    const Room* room = rooms.Of(applicant.uin);
    return !applicant.lobby.expired() && !rooms.MatchOf(applicant.uin) && (!room || room->IsAutoCreateRoom);
}

Answer admitApplyJoinRoom([](Player& player, const CSAdmitApplyJoinRoomReq& request, CSAdmitApplyJoinRoomRes& reply) {
    World& world = player.world;
    Player* applicant = world.Find(request.ApplyUin);
    // The erase uses the request up whatever the answer is, so a second answer counts as expired.
    if (!applicant || !player.Of<Asked>().toJoin.erase(applicant->uin)) reply.Result.Ret = kTextExpired;
    else if (request.IsAdmit && !StillWants(*applicant)) reply.Result.Ret = kTextExpired;
    else if (!request.IsAdmit)
        applicant->Send(CSNotifyRefuseApply{
            .RefuseUin = player.uin, .RefuseRoleName = player.role, .RefuseReason = InOtherWords(request.RefuseReason, applicant->language)});
    else reply.Result.Ret = Enter(world, PartyOf(world, player.uin), PublicCard(*applicant));
});

// ---- matches

Answer giveUp([](Player& player, const CSGiveupBattleRoomReq&, CSGiveupBattleRoomRes&) {
    // While MatchOf still names a match, the greeting below offers the way back to it, so giving
    // up has to reach Rooms as well as Matches.
    Matches::LeaveAll(player);
    RoomsOf(player.world).LeaveMatch(player.world, player.uin);
});

Greeting room([](Player& player) {
    Rooms& rooms = RoomsOf(player.world);
    if (Room* room = rooms.Of(player.uin)) Rooms::Tell(player.world, *room);
    // An id of 0 means no match. The way back is offered only if the player is not connected to
    // the match already. The dereference relies on MatchOf naming only matches that Rooms still
    // holds.
    if (const std::uint32_t id = rooms.MatchOf(player.uin); id && player.match.expired())
        player.Send(CSNotifyReconnectBattleRoom{.RoomInfo = Rooms::EntranceOf(player.world, id, *rooms.Match(id))});
});

}  // namespace

void CallVisitors(World& world, std::uint64_t roomId) {
    // Two tries, 4 and 9 seconds from now, each bringing one villager at most. The room is looked
    // up anew each time, as it may have closed or filled up. Unlike Attract, this may take the
    // last seat.
    for (const double later : {4.0, 9.0})
        world.After(later, [&world, roomId] {
            Room* room = RoomsOf(world).Find(roomId);
            if (const auto* villager = room && !room->IsFull() ? FreeVillager(world, *room) : nullptr) Visit(world, *room, *villager);
        });
}

}  // namespace server

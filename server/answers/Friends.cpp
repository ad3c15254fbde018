// Friends, requests, the blocked, and coin gifts between friends. Villagers accept every request a little later, return
// every coin gift, and some of them ask for themselves.
#include "protocol/Friends.h"

#include <algorithm>
#include <set>

#include "engine/Text.h"
#include "server/AccountFile.h"
#include "server/Answer.h"
#include "server/Blocked.h"
#include "server/Career.h"
#include "server/EverySecond.h"
#include "server/PublicCard.h"
#include "server/Rooms.h"
#include "server/Speech.h"
#include "server/Villagers.h"

namespace server {
namespace {

using namespace net;

// Keeps a player's friends, requests, blocked people and coin gifts, saves them, and tells the
// clients involved when they change. The state lies in one Friends for each player, mostly reached
// through FriendsOf, which first starts a new day if one has come. Between two players a
// friendship is entered on both sides, while villagers have no such state and act through delayed
// calls. The lists for the client are built afresh from the state, and the text in told shows
// whether the friend list has changed since it was last sent.
constexpr std::int32_t kTextRefused = 20901436, kTextNoSuchPlayer = 20901250, kTextBlocked = 20070016, kTextNoRequests = 20901254;
constexpr std::uint32_t kCoins = 10;  // in a gift

// What one player knows of others, by their Uin. A blocked person or a friend may be a villager,
// for whom there is no Friends on the other side.
struct Friends {
    // The keys are the friend list itself: an entry with an empty alias is still a friend.
    std::map<std::uint32_t, std::string> aliases;                    // of all friends
    std::map<std::uint32_t, std::uint16_t> applications;             // and their FriendApplyType
    // Nothing here takes anybody out of made, so parting and becoming friends again does not count
    // twice.
    std::set<std::uint32_t> blocked, made;                           // who was ever a friend counts once for the medal
    // Both count gifts and not coins: a 3 in waitingCoins is worth 3 * 10 = 30 gold. Waiting gifts
    // stay over midnight, sent ones are forgotten.
    std::map<std::uint32_t, std::uint16_t> waitingCoins, sentCoins;  // gifts, by player
    std::uint16_t collected = 0;
    std::uint32_t day = 0;                      // of the coins sent and collected
    // Grows without being set back, and is brought into range by the remainder when it is used.
    std::size_t recommended = 0;                // where the next look begins
    CSFriendSettingData setting{.IsBlock = 1};  // despite its name 1 lets others ask
    std::string told;                           // how the friends were when the player last heard of them
};
// Each day begins without coins sent or collected.
Friends& FriendsOf(Player& player) {
    Friends& friends = player.Of<Friends>();
    // Stores today and compares the day before it in one step, so the counts are cleared at the
    // first call of a day and left alone after that. A clock that has been moved back also counts
    // as another day.
    if (const std::uint32_t today = World::Today(); std::exchange(friends.day, today) != today) {
        friends.sentCoins.clear();
        friends.collected = 0;
    }
    return friends;
}

const Lasting friends(
    "friends",
    [](Player& player) {
        engine::Json saved;
        for (const auto& [uin, alias] : FriendsOf(player).aliases) {
            engine::Json entry;
            entry.Set("uin", uin);
            entry.Set("alias", alias);
            saved.Add(entry);
        }
        return saved;
    },
    [](Player& player, const engine::Json& saved) {
        for (std::size_t i = 0; i < saved.Size(); ++i) FriendsOf(player).aliases[static_cast<std::uint32_t>(saved[i].Integer("uin"))] = saved[i].Text("alias");
    });
const Lasting blocked(
    "blocked", [](Player& player) { return SaveList(FriendsOf(player).blocked); },
    [](Player& player, const engine::Json& saved) { LoadList(saved, FriendsOf(player).blocked); });

using Counts = std::map<std::uint32_t, std::uint16_t>;
// Writes {7: 2} as a list with one entry, uin 7 and count 2. ReadCounts is its counterpart and
// must use the same names.
engine::Json Written(const Counts& counts) {
    engine::Json saved;
    for (const auto& [uin, count] : counts) {
        engine::Json entry;
        entry.Set("uin", uin);
        entry.Set("count", count);
        saved.Add(entry);
    }
    return saved;
}
Counts ReadCounts(const engine::Json& saved) {
    Counts counts;
    // If a Uin stands twice in the saved list, the later entry wins.
    for (std::size_t i = 0; i < saved.Size(); ++i)
        counts[static_cast<std::uint32_t>(saved[i].Integer("uin"))] = static_cast<std::uint16_t>(saved[i].Integer("count"));
    return counts;
}
const Lasting dealings(
    "dealings",
    [](Player& player) {
        // Going through FriendsOf matters here: it clears yesterday's counts before they would be
        // saved.
        const Friends& friends = FriendsOf(player);
        engine::Json saved;
        saved.Set("made", SaveList(friends.made));
        saved.Set("day", friends.day);
        saved.Set("sent", Written(friends.sentCoins));
        saved.Set("collected", friends.collected);
        saved.Set("waiting", Written(friends.waitingCoins));
        saved.Set("requests", Written(friends.applications));
        // Saved the other way round: an IsBlock of 0, which lets nobody ask, becomes 1. Loading
        // turns it back.
        saved.Set("refusesRequests", int{friends.setting.IsBlock == 0});
        return saved;
    },
    [](Player& player, const engine::Json& saved) {
        // Goes round FriendsOf so that the saved day can be put back together with its counts. The
        // next call of FriendsOf compares that day with today and drops the counts if they are
        // old.
        Friends& friends = player.Of<Friends>();
        LoadList(saved["made"], friends.made);
        friends.day = static_cast<std::uint32_t>(saved.Integer("day"));
        friends.sentCoins = ReadCounts(saved["sent"]);
        friends.collected = static_cast<std::uint16_t>(saved.Integer("collected"));
        friends.waitingCoins = ReadCounts(saved["waiting"]);
        friends.applications = ReadCounts(saved["requests"]);
        friends.setting.IsBlock = saved.Integer("refusesRequests") == 0;
    });

// ---- what a player hears of others

// Every fifth villager sleeps, unless somebody has called him, or has just talked or played with him.
bool IsAwake(World& world, std::uint32_t uin) {
    // For a player the lobby connection alone decides. The rule of five below is for the others:
    // 1005 sleeps unless one of the exceptions holds, 1006 is awake.
    if (const Player* player = world.Find(uin)) return !player->lobby.expired();
    Rooms& rooms = world.Of<Rooms>();
    return uin % 5 != 0 || rooms.Of(uin) || rooms.MatchOf(uin) || rooms.WasInLastMatch(uin) || HasJustTalked(world, uin);
}

// Describes one person as the viewer sees him. The alias is the viewer's own, the rest is the same
// for everybody.
CSOneFriendData About(Player& viewer, std::uint32_t uin) {
    constexpr std::uint32_t kHour = 3600;
    World& world = viewer.world;
    CSOneFriendData data{.RoleBaseData = CardOf(world, uin), .IsOnline = IsAwake(world, uin)};
    // Makes up a time for sleepers who have none: the last full hour, less uin % 100 hours. For
    // 1005 at 18:20 UTC that is 13:00. Full hours also keep the value still, because a time that
    // moved with the clock would make the friend list look new each second.
    if (!data.IsOnline && data.RoleBaseData.LastLogoutTime == 0) data.RoleBaseData.LastLogoutTime = (World::Now() / kHour - uin % 100) * kHour;
    if (const auto known = FriendsOf(viewer).aliases.find(uin); known != FriendsOf(viewer).aliases.end()) data.Alias = known->second;
    Rooms& rooms = world.Of<Rooms>();
    // The match comes first, so somebody who is in a match and still has a room is shown as
    // playing.
    if (rooms.MatchOf(uin)) {
        data.Status = MATCH_PLAYER_STATUS_BATTLE;
    } else if (const Room* room = rooms.Of(uin)) {
        data.Status = MATCH_PLAYER_STATUS_ROOM;
        data.MatchRoomStatus = room->RoomStatus;
        data.RoomPlayerCnt = room->PlayerCount;
    }
    return data;
}

CSFriendDataRes FriendData(Player& player) {
    const Friends& mine = FriendsOf(player);
    CSFriendDataRes data{.IsAll = 1, .GetMoneyCnt = mine.collected};
    // The client gets one total: two gifts to one friend and one to another make 3.
    for (const auto& [uin, count] : mine.sentCoins) data.SendMoneyCnt = static_cast<std::uint16_t>(data.SendMoneyCnt + count);
    // Friends beyond the size of the array are left out of the message but stay in the state.
    for (const auto& [uin, alias] : mine.aliases)
        if (data.FriendCnt < data.FriendData.size()) data.FriendData[data.FriendCnt++] = About(player, uin);
    return data;
}

CSFriendApplyListRes Applications(Player& player) {
    CSFriendApplyListRes list{.IsAll = 1};
    for (const auto& [uin, type] : FriendsOf(player).applications) {
        // Stops when the message is full. The remaining requests are kept and appear once others
        // have been answered.
        if (list.ApplyCnt == list.ApplyList.size()) break;
        CSOneFriendData& data = list.ApplyList[list.ApplyCnt++] = About(player, uin);
        data.ApplyType = type;
    }
    return list;
}

CSFriendMoneyListRes WaitingCoins(Player& player) {
    CSFriendMoneyListRes list{.IsAll = 1};
    for (const auto& [uin, count] : FriendsOf(player).waitingCoins)
        if (list.PlayerCnt < list.FriendList.size())
            list.FriendList[list.PlayerCnt++] = {.RoleBaseData = CardOf(player.world, uin), .IsOnline = IsAwake(player.world, uin), .RecvCnt = count};
    return list;
}

CSFriendSendMoneyRecordRes SentCoins(Player& player) {
    CSFriendSendMoneyRecordRes list;
    for (const auto& [uin, count] : FriendsOf(player).sentCoins)
        if (list.PlayerCnt < list.RecordList.size()) list.RecordList[list.PlayerCnt++] = {.Uin = uin, .Count = count};
    return list;
}

// Turns the whole list into a text, so that two states of it can be compared as strings and one
// can be kept.
std::string Written(const CSFriendDataRes& data) { return PackText(CSFriendDataRes::kRecord, &data); }
void TellFriends(Player& player) {
    // One list serves both for told and for sending. If told were not renewed here, the check in
    // news would send the same list again.
    const CSFriendDataRes data = FriendData(player);
    FriendsOf(player).told = Written(data);
    player.Send(data);
}

// Friends come and go, change their names and faces, join rooms and end matches while the player does nothing: he hears of
// it within a second.
const EverySecond news([](Player& player) {
    // Covers the friends' states and also the day's totals of gifts, so the turn of the day is
    // noticed here too, when those fall back to 0.
    if (Written(FriendData(player)) == FriendsOf(player).told) return;
    TellFriends(player);
    player.Send(SentCoins(player));
    player.Send(WaitingCoins(player));
});
// Without this the first check after the greeting would compare with an outdated or empty text and
// send the lists unasked.
const Greeting known([](Player& player) { FriendsOf(player).told = Written(FriendData(player)); });  // the client asks for the lists itself

Answer friendData([](Player& player, const CSFriendDataReq&, CSFriendDataRes& reply) { reply = FriendData(player); });
Answer applications([](Player& player, const CSFriendApplyListReq&, CSFriendApplyListRes& reply) { reply = Applications(player); });
Answer waitingCoins([](Player& player, const CSFriendMoneyListReq&, CSFriendMoneyListRes& reply) { reply = WaitingCoins(player); });
Answer sentCoins([](Player& player, const CSFriendSendMoneyRecordReq&, CSFriendSendMoneyRecordRes& reply) { reply = SentCoins(player); });
Answer blackList([](Player& player, const CSQueryBlackListDataReq&, CSQueryBlackListDataRes& reply) {
    for (const std::uint32_t uin : FriendsOf(player).blocked)
        if (reply.BlackListCnt < reply.BlackList.size()) reply.BlackList[reply.BlackListCnt++] = About(player, uin);
});

// Offers up to four villagers who are not friends, not blocked and have not asked. The place is
// remembered between calls: with ten villagers, none of them known, the first call gives numbers 0
// to 3, the next 4 to 7, the third 8, 9, 0 and 1. Counting the looks ends the search after one
// full round when fewer than four are left.
Answer recommendations([](Player& player, const CSFriendRecommendReq&, CSFriendRecommendRes& reply) {
    constexpr std::size_t kAtOnce = 4;
    Friends& mine = FriendsOf(player);
    for (std::size_t looks = 0; looks < Villagers().size() && reply.PlayerCnt < kAtOnce; ++looks) {
        const std::uint32_t uin = Villagers()[mine.recommended++ % Villagers().size()].Uin;
        if (!mine.aliases.contains(uin) && !mine.blocked.contains(uin) && !mine.applications.contains(uin))
            reply.RecommendFriendList[reply.PlayerCnt++] = About(player, uin);
    }
});

// Also tells how the friends are now: the client asks when it shows whom to invite.
Answer lastGame([](Player& player, const CSFriendLastGameReq&, CSFriendLastGameRes& reply) {
    // Without a last match the list stays empty. The player himself is left out.
    if (const Room* match = player.world.Of<Rooms>().LastMatchOf(player.uin))
        for (const CSRoomPlayerEntry& member : match->Members())
            if (const std::uint32_t uin = member.PlayerBaseData.Uin; uin != player.uin) reply.RecordList[reply.PlayerCnt++].PlayerData = About(player, uin);
    TellFriends(player);
});

// A number or a name in any case. The beginning of a name will do when only one other player has it.
std::uint32_t Search(Player& player, const std::string& text, std::uint32_t number) {
    std::vector<std::pair<std::string, std::uint32_t>> everybody;
    // Players without a name are skipped, so an empty search text does not match them.
    for (const auto& other : player.world.Players())
        if (!other->role.empty()) everybody.emplace_back(engine::FoldCase(other->role), other->uin);
    for (const CSRoleBaseShowData& villager : Villagers()) everybody.emplace_back(engine::FoldCase(villager.RoleName), villager.Uin);
    const std::string wanted = engine::FoldCase(text);
    std::vector<std::uint32_t> begun;
    for (const auto& [name, uin] : everybody) {
        // A full match returns at once and so beats beginnings found earlier: "Anna" finds Anna
        // even when Annabel comes first. A number of 0 means that none was given.
        if (name == wanted || (number && uin == number)) return uin;
        if (!wanted.empty() && name.starts_with(wanted) && uin != player.uin) begun.push_back(uin);
    }
    // Two names with the same beginning give 0, which is nobody: "An" finds neither Anna nor
    // Anton.
    return begun.size() == 1 ? begun.front() : 0;
}

Answer search([](Player& player, const CSFriendSearchReq& request, CSFriendSearchRes& reply) {
    if (const std::uint32_t found = Search(player, request.Name, request.Uin)) reply.SearchRoleData = About(player, found);
    else reply.Result.Ret = kTextNoSuchPlayer;
});

// ---- becoming friends, and the end of it

void Befriend(Player& player, std::uint32_t uin) {
    // A friendship settles a pending request from the same person. Whether there was one is
    // remembered, so the list of requests is sent again only if it has changed.
    const bool hadAsked = FriendsOf(player).applications.erase(uin) > 0;
    // try_emplace leaves the alias of an existing friend alone and reports whether he is new. made
    // is then asked whether he ever was a friend, and the medal counts if both are new.
    if (FriendsOf(player).aliases.try_emplace(uin).second && FriendsOf(player).made.insert(uin).second) CountDeeds(player, {{Medal::Friend, 1}});
    TellFriends(player);
    if (hadAsked) player.Send(Applications(player));
}

void Part(Player& player, std::uint32_t uin, bool isPassive) {
    // isPassive tells the client that the other side ended it. Somebody who was no friend causes
    // no message.
    if (FriendsOf(player).aliases.erase(uin)) player.Send(CSFriendDelRes{.IsPassive = isPassive, .DelUin = uin});
}

// The player here is the one who is asked, and uin the one who asks. A second request from the
// same person replaces the type and adds no entry.
void Apply(Player& player, std::uint32_t uin, std::uint16_t type) {
    if (FriendsOf(player).aliases.contains(uin)) return;
    FriendsOf(player).applications[uin] = type;
    player.Send(Applications(player));
}

Greeting visitors([](Player& player) {
    constexpr double kLater = 20;
    player.world.After(kLater, [&player] {
        // Checked when the time has come and not at the greeting, so friends made or requests
        // refused in the meantime count.
        if (!FriendsOf(player).aliases.empty() || !FriendsOf(player).setting.IsBlock) return;
        const std::vector<CSRoleBaseShowData>& villagers = Villagers();
        // The Uin picks two neighbours in the list: with ten villagers, a player 1009 hears from
        // numbers 9 and 0.
        Apply(player, villagers[player.uin % villagers.size()].Uin, FRIEND_APPLY_TYPE_SEARCH);
        Apply(player, villagers[(player.uin + 1) % villagers.size()].Uin, FRIEND_APPLY_TYPE_RECOMMEND);
    });
});

Answer apply([](Player& player, const CSFriendApplyReq& request, CSFriendApplyRes& reply) {
    constexpr double kThought = 2;
    const auto uin = static_cast<std::uint32_t>(request.ApplyUin);
    Player* other = player.world.Find(uin);
    // Villagers welcome everybody. A player does so if his IsBlock is set, which means that others
    // may ask, and he has not blocked the one who asks.
    const bool isWelcome = !other || (FriendsOf(*other).setting.IsBlock && !FriendsOf(*other).blocked.contains(player.uin));
    // The first branch that fits decides. Past this one the person exists, is somebody else and is
    // not yet a friend. A player then gets a request to answer, while a villager agrees by himself
    // after two seconds.
    if ((!other && !FindVillager(uin)) || uin == player.uin || FriendsOf(player).aliases.contains(uin)) reply.Result.Ret = kTextRefused;
    else if (FriendsOf(player).blocked.contains(uin)) reply.Result.Ret = kTextBlocked;
    else if (!isWelcome) reply.Result.Ret = kTextNoRequests;
    else if (other) Apply(*other, player.uin, request.ApplyType);
    else
        player.world.After(kThought, [&player, uin] {
            // The player may have blocked the villager during the delay, and then no friendship
            // must come of it.
            if (FriendsOf(player).blocked.contains(uin)) return;
            // FindVillager is used unchecked because the request was accepted only after it had
            // found this Uin.
            player.Send(CSNotifyAgreeFriend{.RoleName = FindVillager(uin)->RoleName});
            Befriend(player, uin);
        });
});

Answer applyAnswer([](Player& player, const CSFriendApplyProcReq& request, CSFriendApplyProcRes& reply) {
    // A copy, because both the loop and Befriend take entries out of the real list.
    const auto asked = FriendsOf(player).applications;
    const bool isAll = request.Proc == APPLY_PROC_ALLPASS || request.Proc == APPLY_PROC_ALLREFUSE;
    const bool isYes = request.Proc == APPLY_PROC_ALLPASS || request.Proc == APPLY_PROC_PASS;
    // No return is needed: a Uin that is not among the requests matches nothing in the loop.
    if (!isAll && !asked.contains(static_cast<std::uint32_t>(request.Uin))) reply.Result.Ret = kTextRefused;
    for (const auto& [uin, type] : asked) {
        if (!isAll && uin != request.Uin) continue;
        // Since the request is gone before Befriend runs, Befriend does not send the list of
        // requests for each person. After an answer to all of them it is sent once at the end.
        FriendsOf(player).applications.erase(uin);
        if (isYes) Befriend(player, uin);
        Player* other = player.world.Find(uin);
        // A villager who asked has no client to tell and no list of his own to change.
        if (!other) continue;
        if (isYes) {
            other->Send(CSNotifyAgreeFriend{.RoleName = player.role});
            Befriend(*other, player.uin);
        } else {
            other->Send(CSNotifyRefuseFriend{.RoleName = player.role});
        }
    }
    if (isAll) player.Send(Applications(player));
});

Answer deletion([](Player& player, const CSFriendDelReq& request) {
    // Each side loses the other. The one who ended it gets the passive mark false, the other gets
    // it true, if he is a player.
    Part(player, request.DelUin, false);
    if (Player* other = player.world.Find(request.DelUin)) Part(*other, player.uin, true);
});

Answer block([](Player& player, const CSAddBlackListReq& request, CSAddBlackListRes& reply) {
    const auto uin = static_cast<std::uint32_t>(request.Uin);
    // Nobody can block himself, and a card with Uin 0 means that there is no such person.
    if (uin == player.uin || CardOf(player.world, uin).Uin == 0) {
        reply.Result.Ret = kTextRefused;
        return;
    }
    FriendsOf(player).blocked.insert(uin);
    // Takes the friend away without the message that Part would send. The shorter friend list
    // reaches the player through news.
    FriendsOf(player).aliases.erase(uin);
    if (FriendsOf(player).applications.erase(uin)) player.Send(Applications(player));
    Player* other = player.world.Find(uin);
    if (!other) return;
    // The blocked player loses the friend as well and is told as if the friendship had been ended
    // from the other side.
    Part(*other, player.uin, true);
    if (FriendsOf(*other).applications.erase(player.uin)) other->Send(Applications(*other));  // would make them friends
});
Answer unblock([](Player& player, const CSDelBlackListReq& request, CSDelBlackListRes&) {
    // Lifts the block and no more: a friendship that the block ended has to be asked for again.
    FriendsOf(player).blocked.erase(static_cast<std::uint32_t>(request.Uin));
});

Answer alias([](Player& player, const CSFriendSetAliasReq& request, CSFriendSetAliasRes& reply) {
    const auto known = FriendsOf(player).aliases.find(static_cast<std::uint32_t>(request.TargetUin));
    if (known == FriendsOf(player).aliases.end()) {
        reply.Result.Ret = kTextRefused;
        return;
    }
    // Writes through the iterator into the player's list, and the message below then repeats the
    // stored values.
    known->second = request.Alias;
    player.Send(CSNotifyAliasData{.TargetUin = known->first, .Alias = known->second});
});

// ---- coins

void ReceiveCoins(Player& player, std::uint32_t from) {
    // The first gift from somebody creates his entry at 0 and makes it 1. Further ones add up
    // until they are collected.
    ++FriendsOf(player).waitingCoins[from];
    player.Send(CSFriendMoneyNotify{.HaveMoney = 1});
    player.Send(WaitingCoins(player));
}

Answer sendCoins([](Player& player, const CSFriendSendMoneyReq& request, CSFriendSendMoneyRes& reply) {
    constexpr double kThanks = 3;
    const auto uin = static_cast<std::uint32_t>(request.Uin);
    if (!FriendsOf(player).aliases.contains(uin)) {
        reply.Result.Ret = kTextRefused;
        return;
    }
    // Has to come before TellFriends and the test below, since both read the new count.
    ++FriendsOf(player).sentCoins[uin];
    TellFriends(player);
    player.Send(SentCoins(player));
    // A player gets the gift itself. A villager sends one back after three seconds, and only for
    // the first gift of the day: the second finds the count at 2.
    if (Player* other = player.world.Find(uin)) ReceiveCoins(*other, player.uin);
    else if (FriendsOf(player).sentCoins[uin] == 1) player.world.After(kThanks, [&player, uin] { ReceiveCoins(player, uin); });
});

Answer collectCoins([](Player& player, const CSFriendGetMoneyReq& request, CSFriendGetMoneyRes& reply) {
    auto& waiting = FriendsOf(player).waitingCoins;
    // A copy to loop over while entries are taken out. Its size also tells afterwards whether
    // anything was collected.
    const auto before = waiting;
    for (const auto& [uin, count] : before) {
        // One click collects from everybody, otherwise from the one person named.
        if (!request.IsOneClick && uin != request.Uin) continue;
        waiting.erase(uin);
        FriendsOf(player).collected = static_cast<std::uint16_t>(FriendsOf(player).collected + count);
        // Two gifts from one friend and one from another bring 10 * 2 + 10 * 1 = 30 gold, and
        // collected grows by 3.
        RoleOf(player).Gold += kCoins * count;
    }
    // Equal sizes mean that nothing was waiting from the person asked for, or nothing at all.
    if (waiting.size() == before.size()) {
        reply.Result.Ret = kTextRefused;
        return;
    }
    reply.GetedUin = request.Uin;
    // Three messages for three changes: the gold, the day's total in the friend list, and the
    // gifts still waiting.
    TellRole(player);
    TellFriends(player);
    player.Send(WaitingCoins(player));
});

// ---- who may ask

Greeting setting([](Player& player) { player.Send(CSNotifyFriendSetting{.SettingData = FriendsOf(player).setting}); });
Answer blockRequests([](Player& player, const CSSetBlockFriendReq& request, CSSetBlockFriendRes&) {
    FriendsOf(player).setting.IsBlock = request.IsBlock;
    player.Send(CSNotifyFriendSetting{.SettingData = FriendsOf(player).setting});
});

}  // namespace

// Asks whether this player has blocked uin. The other direction needs a call with the other
// player.
bool HasBlocked(Player& player, std::uint32_t uin) { return FriendsOf(player).blocked.contains(uin); }
bool HasFriend(Player& player, std::uint32_t uin) { return FriendsOf(player).aliases.contains(uin); }

}  // namespace server

// Account, role, heartbeat and server time.
#include "protocol/Account.h"

#include <algorithm>

#include "engine/Json.h"
#include "engine/Md5.h"
#include "engine/Random.h"
#include "protocol/Likes.h"
#include "protocol/RoomLogin.h"
#include "resources/Items.h"
#include "server/AccountFile.h"
#include "server/Answer.h"
#include "server/ClientVersion.h"
#include "server/Directory.h"
#include "server/EverySecond.h"
#include "server/Greeting.h"
#include "server/Names.h"
#include "server/PublicCard.h"
#include "server/Rooms.h"
#include "server/Villagers.h"
#include "server/WebAnswer.h"
#include "server/Words.h"

namespace server {
namespace {

using namespace net;

// Kept on the player's shelf. RoleOf and RoleDataOf hand out references into its role, so what
// others change there is what gets saved and sent. The key is empty until the first visit to
// "/auth".
struct Login {
    std::string key;  // the sum of what the web service gave and the lobby is shown
    std::uint32_t time = 0, lastLogout = 0;
    bool isWatched = false;
    CSRoleData role;
    Login() { role.HaveBaseData = role.HaveBagData = role.HaveFashionData = role.BagData.IsAll = 1; }
};

// The first function saves, the second loads. As the key is saved too, a client can enter the
// lobby after a restart of the server with the key it already has.
const Lasting role(
    "role",
    [](Player& player) {
        const Login& login = player.Of<Login>();
        engine::Json saved;
        saved.Set("key", login.key);
        saved.Set("lastLogout", login.lastLogout);
        // An empty text stands for an account without a role, and loading then leaves the default
        // one in place.
        saved.Set("data", player.role.empty() ? "" : PackText(CSRoleData::kRecord, &login.role));
        return saved;
    },
    [](Player& player, const engine::Json& saved) {
        Login& login = player.Of<Login>();
        login.key = saved.Text("key");
        login.lastLogout = static_cast<std::uint32_t>(saved.Integer("lastLogout"));
        if (const std::string text = saved.Text("data"); !text.empty()) {
            CSRoleData role;
            UnpackText(CSRoleData::kRecord, &role, text);
            login.role = role;
        }
        // The name is held twice, here and in the role's data, and after a restart the data
        // decides. A change of name must therefore reach both.
        player.role = login.role.BaseData.RoleName;
    });

// A missing name or password is answered like a wrong one. On success the client gets a fresh key
// and the server keeps only its MD5 sum, which accountLogin compares. Each new login here replaces
// the sum, so the key before it no longer opens the lobby.
WebAnswer authentication("/auth", [](World& world, const HttpQuestion& question) {
    constexpr int kWrongPassword = 1;
    engine::Json answer;
    const std::string account = question.Param("uuid"), password = question.Param("passwd");
    Player* player = account.empty() || password.empty() ? nullptr : world.SignIn(account, password);
    answer.Set("ret", player ? 0 : kWrongPassword);
    answer.Set("info", player ? "" : "wrong password");
    if (player) {
        Login& login = player->Of<Login>();
        const std::string key = engine::NewGuid().substr(0, 32);
        login.key = engine::Md5(key);
        login.time = World::Now();
        answer.Set("uin", player->uin);
        answer.Set("authtime", login.time);
        answer.Set("loginkey", key);
        answer.Set("channelname", "practice");
        answer.Set("channeltype", 0);
    }
    return HttpAnswer{answer.Write()};
});

WebAnswer directory("/servers", [](World& world, const HttpQuestion& question) {
    engine::Json answer;
    engine::Json::Items servers;
    for (const Directory::Entry& entry : world.Of<Directory>().servers) {
        engine::Json& server = servers.emplace_back();
        server.Set("world_id", entry.id);
        server.Set("world_name", entry.name);
        server.Set("state", entry.state);
        server.Set("conn_ip", "127.0.0.1");
        server.Set("conn_port", world.lobbyPort);
        // The entry is already complete for players here; only developers are told the match
        // server's port as well.
        if (!world.developer) continue;
        engine::Json match;  // for test matches, which no lobby arranges
        match.Set("conn_ip", "127.0.0.1");
        match.Set("conn_port", world.matchPort);
        server.Set("debugbattle", std::move(match));
    }
    answer.Set("world_list", std::move(servers));
    world.Of<ClientVersion>().TellStage(world, question.Param("ver"), answer);
    return HttpAnswer{answer.Write()};
});

WebAnswer notice("/notice", [](World& world, const HttpQuestion& question) {
    engine::Json answer, entry;
    entry.Set("title", Words{"Welcome to the village"}.In(question));
    entry.Set("url", "http://127.0.0.1:" + std::to_string(world.webPort) + "/news");
    answer.Set("list", engine::Json::Items{entry});
    return HttpAnswer{answer.Write()};
});
WebAnswer agreement("/privacy", [](World& world, const HttpQuestion& question) {
    engine::Json answer;
    answer.Set("title", Words{"Player agreement"}.In(question));
    answer.Set("content_url", "http://127.0.0.1:" + std::to_string(world.webPort) + "/agreement");
    return HttpAnswer{answer.Write()};
});
WebAnswer agreementPage("/agreement", [](World&, const HttpQuestion& question) {
    // The type names the character set because the translated text may be in any of the languages
    // of the table.
    return HttpAnswer{Words{"This server is for practice. It keeps what you type on this machine only."}.In(question), 200, "text/plain; charset=utf-8"};
});

WebAnswer stopReason("/stop-reason", [](World&, const HttpQuestion& question) {
    engine::Json answer;
    answer.Set("stop_reason", Words{"The practice server is closed."}.In(question));
    return HttpAnswer{answer.Write()};
});

// The password was asked by the web service; here the key that it gave proves the account.
Answer accountLogin([](Connection& from, const CSActLoginReq& request, CSActLoginRes& reply) {
    constexpr std::int32_t kTextLoginRefused = 20020016;
    Player* player = from.world.Find(request.Uin);
    // An account that never got a key holds an empty text, which no MD5 sum equals, so it is
    // refused as well.
    if (!player || engine::Md5(request.LoginKey) != player->Of<Login>().key) {
        reply.Result.Ret = kTextLoginRefused;
        return;
    }
    // A second login over the same connection must not throw itself out, hence the comparison with
    // the current one.
    if (auto earlier = player->lobby.lock(); earlier && earlier.get() != &from) {
        constexpr std::int32_t kOnAnotherPhone = 1;
        earlier->Send(CSActLogoutRes{.GameReason = kOnAnotherPhone});
        // Weak pointers, so that the wait does not keep a connection alive that has ended by
        // itself meanwhile.
        std::vector<std::weak_ptr<Connection>> old{earlier};
        // Without Reconnect the match connection is closed together with the old lobby one. It is
        // taken from the player at once, so nothing more is sent to it during the wait.
        if (!request.Reconnect) old.push_back(std::exchange(player->match, {}));  // his match goes on on this phone
        // The old phone has just been sent the reason; the second in between leaves time for it to
        // arrive before the connection closes.
        from.world.After(1, [old] {
            for (const auto& connection : old)
                if (const auto left = connection.lock()) left->Close();
        });
    }
    from.player = player;
    // Must come before TellTime below, which sends through player->lobby and would otherwise reach
    // the earlier phone or nobody.
    player->lobby = from.weak_from_this();
    player->address = from.Address();
    reply.Reconnect = 0;  // nothing is resumed: the role logs in anew
    reply.UinInfo.Uin = player->uin;
    reply.SvrTime = reply.SvrOpenTime = World::Now();
    reply.SimpleEncKey = static_cast<std::uint32_t>(engine::RandomInt(1, 0x7FFFFFFF));
    reply.IsHaveRole = !player->role.empty();
    from.SetSimpleEncKey(reply.SimpleEncKey);
    TellTime(*player);
});

Answer randomName([](Player& player, const CSQueryRandNameReq&, CSQueryRandNameRes& reply) {
    static constexpr const char* kFirst[] = {"Amber", "Bramble", "Cinder", "Dew", "Ember", "Fern", "Hazel", "Moss"};
    static constexpr const char* kLast[] = {"Baker", "Cooper", "Fisher", "Miller", "Potter", "Tanner", "Turner", "Weaver"};
    // The start differs by chance and by player. From there 64 numbers in a row pass through all 8
    // times 8 pairs once: 10011 gives 10011 % 8 = 3 and 10011 / 8 % 8 = 3, "DewMiller".
    const auto first = static_cast<std::uint32_t>(engine::RandomInt(0, 64)) + player.uin;
    for (std::uint32_t number = first; number < first + 64; ++number) {
        reply.Name = std::string(kFirst[number % 8]) + kLast[number / 8 % 8];
        if (!IsTaken(player, reply.Name)) return;
    }
    // With every pair taken, the uin makes the name differ from what other players get here:
    // "Dew10001".
    reply.Name = kFirst[first % 8] + std::to_string(player.uin);
});

Answer roleCreation([](Player& player, const CSRoleCreateReq& request, CSRoleCreateRes& reply) {
    // Somebody who already has a role is not checked. GiveRole then changes nothing, and the reply
    // describes the existing role, so a repeated request does no harm.
    if (player.role.empty() && RefuseName(player, request.RoleName, reply.Result)) return;
    const CSRoleBaseData& role = GiveRole(player, request.RoleName, request.BodyType);
    reply.RoleID = player.uin;
    reply.RoleName = role.RoleName;
    reply.CreateTime = role.CreateTime;
});

Answer roleLogin([](Player& player, const CSRoleLoginReq& request, CSRoleLoginRes& reply) {
    constexpr std::int32_t kTraditional = 1, kChineseMatches = 1, kEnglishMatches = 2;
    Login& login = player.Of<Login>();
    CSRoleBaseData& role = login.role.BaseData;
    player.language = request.Lang;
    // 0 means not chosen yet. Clients in language 0 or 1 start with Chinese matches, all others
    // with English ones.
    if (!role.Lang) role.Lang = request.Lang <= kTraditional ? kChineseMatches : kEnglishMatches;  // until the player chooses
    // Has to look at LastLoginTime before the next line overwrites it. Only the first login of a
    // day sets the count of renames back.
    if (World::DayOf(static_cast<std::uint32_t>(role.LastLoginTime)) != World::Today()) role.DailyRoleRenameCount = 0;
    role.LastLoginTime = static_cast<std::int32_t>(World::Now());
    reply.UinInfo.Uin = player.uin;
    // The reply gets the previous logout, while the moment of this login takes its place until
    // logout or Watch writes a later one.
    reply.LastLogoutTime = std::exchange(login.lastLogout, World::Now());
    // Copied after the changes above and before the greetings, so what a greeting alters in the
    // role is not in this reply.
    reply.RoleData = login.role;
    for (Greeting::Tell tell : Greeting::All()) tell(player);
});

// Players meet those who speak the same language.
Answer matchLanguage([](Player& player, const CSSetLangReq& request, CSSetLangRes&) {
    RoleOf(player).Lang = request.Lang;
    TellRole(player);
});

// Leaves the connection and the place in the room alone and only ends the room's search for a
// match. Once the connection is gone, Watch writes the time of logout again.
Answer logout([](Player& player, const CSActLogoutReq&, CSActLogoutRes& reply) {
    constexpr std::int32_t kByThePlayer = 6;  // others make the client quit
    player.Of<Login>().lastLogout = World::Now();
    Rooms& rooms = player.world.Of<Rooms>();
    if (Room* room = rooms.Of(player.uin)) rooms.CancelSearch(player.world, *room);
    reply.GameReason = kByThePlayer;
});

// Who has gone keeps his place in a party, and the others see within a second that he is away.
void Watch(Player& player) {
    constexpr double kSecond = 1;
    // Each run orders the next one, as long as the lobby connection exists. Holding the player by
    // reference works because World keeps each one in his own allocation and offers no way to
    // remove him.
    player.world.After(kSecond, [&player] {
        if (!player.lobby.expired()) {
            // Ordered before the other looks run, so the chain does not depend on how they end.
            Watch(player);
            for (const Greeting::Tell look : EverySecond::All()) look(player);
            return;
        }
        // Allows the next login to start a new chain. Whoever is back within the second is not
        // noticed as gone, and the old chain simply goes on.
        player.Of<Login>().isWatched = false;
        player.Of<Login>().lastLogout = World::Now();
        TellParty(player);
    });
}
const Greeting watch([](Player& player) {
    // Greetings run at every role login, but a second chain would do all the looks twice a second,
    // so one starts only when none is running.
    if (!std::exchange(player.Of<Login>().isWatched, true)) Watch(player);
});

}  // namespace

// Does something only for a player without a role; otherwise the existing one comes back and both
// arguments are ignored. The name is not checked here, so callers do that first, as roleCreation
// does with RefuseName.
const CSRoleBaseData& GiveRole(Player& player, const std::string& name, std::uint8_t bodyType) {
    CSRoleBaseData& role = RoleOf(player);
    if (!player.role.empty()) return role;
    constexpr std::uint32_t kFirstMoney = 1000;
    constexpr std::int32_t kFullCredit = 100, kFirstHead = 1001, kFirstOutfit = 101;
    player.role = name;
    // Replaces the whole record: fields not named here return to their defaults. The first head
    // exists for both sexes, so HeadSex follows the body type, as it does for villagers.
    role = {.Uin = player.uin,
            .RoleNO = player.uin,
            .RoleName = name,
            .Head = kFirstHead,
            .Sex = bodyType,
            .Level = 1,
            .Diamond = kFirstMoney,
            .Gold = kFirstMoney,
            .CreateTime = World::Now(),
            .HeadSex = bodyType,
            .DivisionID = 1,
            .BestDivisionID = 1,
            .Credit = kFullCredit};
    CSFashionData& wardrobe = RoleDataOf(player).FashionData;
    wardrobe.FashionList[0] = {.FashionID = kFirstOutfit, .IsWear = 1, .FashionType = ResDef::RoleFashionType};
    // The list has a fixed size, and the count tells how many of its entries are in use.
    wardrobe.FashionCount = 1;
    return role;
}

CSRoleData& RoleDataOf(Player& player) { return player.Of<Login>().role; }
CSRoleBaseData& RoleOf(Player& player) { return RoleDataOf(player).BaseData; }

// Sends the offset in seconds as World::Zone gives it, 7200 at two hours ahead of UTC. Nothing
// happens when the player has no lobby connection.
void TellTime(const Player& player) { player.Send(CSNotifySvrTime{.SvrTime = World::Now(), .tz_minuteswest = World::Zone()}); }

// To be called after a change through RoleOf, which by itself tells the client nothing. Only the
// base data is filled in and marked as present.
void TellRole(Player& player) {
    CSNotifyRoleDataDirty change;
    change.RoleData.HaveBaseData = 1;
    change.RoleData.BaseData = RoleOf(player);
    player.Send(change);
}

CSRoleBaseShowData PublicCard(Player& player) {
    CSRoleBaseShowData card;
    // Copies the fields that the two records share. The time of the last logout is set afterwards,
    // since Login holds it and not the base data.
    CopyEqualFields(CSRoleBaseData::kRecord, &RoleOf(player), CSRoleBaseShowData::kRecord, &card);
    card.LastLogoutTime = player.Of<Login>().lastLogout;
    return card;
}

// A villager is looked for first, then a player. An unknown uin gives an empty card, not an error,
// so callers that care must check for it.
CSRoleBaseShowData CardOf(World& world, std::uint32_t uin) {
    const CSRoleBaseShowData* villager = FindVillager(uin);
    Player* player = world.Find(uin);
    return villager ? *villager : player ? PublicCard(*player) : CSRoleBaseShowData{};
}

}  // namespace server

// Whoever comes back after a lost connection finds what he left.
#include "journeys/InTheLobby.h"
#include "protocol/Map.h"
#include "protocol/RoomLogin.h"
#include "server/Caller.h"
#include "server/Rooms.h"
#include "server/Villagers.h"
#include "server/match/Match.h"

namespace {

// A match with two people in it: the client plays Ann, and Ben is a bare caller who records what
// the server tells him. Match and Ann look their object up anew at each call and need a match that
// exists.
struct LostConnection : test::InTheLobby {
    static constexpr const char *kArrows = "BattleMainUI/m_itemPipelineArrowPage", *kRewards = "BattleResultUI/m_tfNormal/m_hlayReward";
    static constexpr std::int32_t kBurrow = 1203;
    server::Player& ann = Known("ann", "Annabel", 100, 1);
    test::Caller ben{server->world, "ben"};  // a friend in the same match
    server::Match& Match() const { return *server::Matches::Of(ann); }
    server::Avatar& Ann() const { return *Match().Find(ann.uin); }

    // What happens before she is back, she does not hear. Ben sees her go and come.
    void Lose(const std::function<void()>& meanwhile) {
        // Throws away what Ben heard before, so that the lines read below belong to this loss
        // alone.
        ben.Heard();
        // Closes the connection of the match and leaves that of the lobby open. Whoever wants both
        // gone closes the lobby in meanwhile.
        ann.match.lock()->Close();
        meanwhile();
        Wait(3);
        std::vector<std::string> players = ben.Heard();
        std::erase_if(players, [](const std::string& line) { return !line.starts_with("CSBattleNotifyPlayerData"); });
        const auto isOffline = testing::HasSubstr("IsOffline=1");
        EXPECT_THAT(players, testing::Contains(isOffline));
        EXPECT_THAT(players.back(), testing::Not(isOffline));
    }
};

TEST_F(LostConnection, LeavesRoleBurrowResultAndFriendsAsTheyWere) {
    // Ann is a wolf because she is to use a burrow. The 100 seconds outlast the 60 that the test
    // allows for the map, so the match does not begin before Begin is called.
    server->world.Of<server::MatchRules>() = {.wolves = {ann.uin, server::Villagers()[0].Uin}, .startSeconds = 100, .villagersAct = false};
    Start();
    LogIn("ann");
    server::Rooms& rooms = server->world.Of<server::Rooms>();
    server::Room& party = rooms.Open(server::PublicCard(ann), net::MatchTypeMatch);
    ASSERT_TRUE(rooms.Join(server->world, party, server::PublicCard(ben.player)));
    rooms.StartMatch(server->world, party);
    See("BattleMainUI", 60);
    // Ben has no client that would do this for him: he enters the room of the match and then
    // reports his map as loaded.
    ben.Ask(net::CSLoginRoomReq{.UinInfo = {ben.player.uin}, .RoomID = static_cast<std::int32_t>(Match().id)});
    ben.Ask(net::CSMapSceneLoadedReq{});

    // The match begins while she is away, so the page with her role can come only from what she is
    // told on her return.
    Lose([&] { Match().Begin(); });
    See("RoleDistributionUI");
    Miss("RoleDistributionUI");

    Match().Place(Ann(), Match().plan.Find(kBurrow)->at, {1, 0});
    Press("BattleMainUI/m_btnUse");
    See(kArrows);
    Lose([] {});
    EXPECT_TRUE(test::Shown(kArrows));
    EXPECT_FALSE(test::Shown("RoleDistributionUI")) << "she knows it";
    Lose([&] { Match().kills.LeaveBurrows(); });  // a meeting did
    EXPECT_FALSE(test::Shown(kArrows));

    {  // the network breaks, and the server does not notice
        ann.lobby.lock()->Close();
        // Lives until the end of the block, so for these five seconds another connection stands
        // under her name while the client finds its way back.
        const test::Caller stillThere(server->world, "ann");
        Wait(5);
    }
    EXPECT_FALSE(ann.match.expired() || ann.lobby.expired());
    EXPECT_FALSE(test::Shown("ConfirmUI")) << "nobody asks whether she wants to come back: she is there";
    EXPECT_TRUE(test::Shown("BattleMainUI"));

    // Now both connections are gone and the match ends meanwhile, so the result has to reach her
    // after the return.
    Lose([&] {
        ann.lobby.lock()->Close();
        Match().End(net::CS_PLAYER_SIDE_WOLF, net::BATTLE_FIN_WOLF_EXCEED_CIVIL);
    });
    See("BattleResultUI");
    // Another loss with the result already open: its pages must still lead on to the rewards.
    Lose([] {});
    Press("BattleResultUI/m_tfTransferPage/BattleResultTransferPage/m_btnContinue");
    See(kRewards);
    EXPECT_TRUE(test::Shown(std::string(kRewards) + "/m_itemReward"));
    Press("BattleResultUI/m_tfNormal/m_btnQuit");
    See("GameMainUI/m_btnPlayRank");
}

}  // namespace

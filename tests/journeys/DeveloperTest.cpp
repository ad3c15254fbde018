/*
 * Gives developer commands to the client's panel and judges them twice, by the answer on the
 * screen and by the state of the server. Client and server share one process, so a test can read
 * or change the server's world between two commands. Run opens the panel anew for a command and
 * closes it again. The first test begins with the commands switched off, switches them on midway
 * and ends in a match; the second reaches a match by a command alone.
 */
#include "battle/BattleSys.h"
#include "devtools/GMPanel.h"
#include "journeys/InTheLobby.h"
#include "server/Belongings.h"
#include "server/match/Match.h"

namespace {

struct Developing : test::InTheLobby {
    // The shift of the clock belongs to the class World and not to one server, so it would outlive
    // this test. Moving by its opposite takes it back to zero.
    ~Developing() override { server::World::MoveTime(-server::World::TimeMoved()); }
    void Run(const std::string& command, std::string_view answer) {
        const engine::Ref<GMPanel> panel = UISys::Mgr().ShowWindow<GMPanel>();
        panel->ExcuteGM(command);
        Read(answer);
        UISys::Mgr().CloseWindow<GMPanel>();
        Wait(0.2);
    }
};

TEST_F(Developing, HasMoneyAnotherDayAndTheWolfsPart) {
    server::Player& ann = Known("ann", "Annabel", 5, 1);
    server::GiveGoods(ann, 1101, 3);
    // With 600 here, RoleDistributionUI would not come within the 20 seconds that See waits, so
    // seeing it below shows that #setlefttime worked.
    server->world.Of<server::MatchRules>() = {.startSeconds = 600, .villagersAct = false};
    Start();
    LogIn("ann");
    Run("addg 100", "Commands for developers are off");
    EXPECT_EQ(server::RoleOf(ann).Gold, 5u);

    server->world.developer = true;
    Run("addg 100", "Done");
    EXPECT_EQ(server::RoleOf(ann).Gold, 105u);
    Run("addexploit 1", "The server does not know this command");
    Run("clearbag", "Done");
    EXPECT_EQ(server::RoleDataOf(ann).BagData.ItemCnt, 0);
    // The last digit is left out because the clock goes on: 04:05:06 to 04:05:09 all fit.
    Run("settime 2031-02-03 04:05:06", "2031-02-03 04:05:0");
    Run("settime 2031-02", "A time looks like this");
    // Without an argument the shift is taken back, which the next check confirms.
    Run("settime", "20");
    EXPECT_EQ(server::World::TimeMoved(), 0);
    Run("#setwolf 1", "You are not in a match");

    Press(kPlay);
    See("BattleMainUI", 60);
    Miss("LoadingUI");
    Run("#setwolf 1", "Done");
    Run("#setlefttime 1", "Done");
    See("RoleDistributionUI");
    EXPECT_TRUE(server::Matches::Of(ann)->Find(ann.uin)->IsWolf());
}

TEST_F(Developing, EntersATestMatchWithoutALobby) {
    server::Player& ann = Known("ann", "Annabel", 5, 1);
    server->world.Of<server::MatchRules>() = {.startSeconds = 1, .villagersAct = false};
    server->world.developer = true;
    Start();
    LogIn("ann");
    // The last number comes back below as the FashionID on her card.
    UISys::Mgr().ShowWindow<GMPanel>()->ExcuteGM("$start 0 1001 201");
    See("BattleMainUI", 60);
    See("RoleDistributionUI", 60);
    const server::Match* match = server::Matches::Of(ann);
    ASSERT_TRUE(match);
    EXPECT_EQ(match->avatars.size(), 10u);
    EXPECT_EQ(match->Find(ann.uin)->card.FashionID, 201);
    EXPECT_EQ(BattleSys::Instance().CurrBattleRoom()->m_roomId, static_cast<std::int32_t>(match->id));
}

}  // namespace

// However a match ended for the player, the next one opens.
#include "journeys/InTheLobby.h"
#include "server/Villagers.h"
#include "server/match/Match.h"

namespace {

// Play and SeeTheResult take turns: Play starts in the lobby and ends on the map, and SeeTheResult
// leads back to the lobby. Between them, last keeps the id of the match that was opened latest.
struct NextMatch : test::InTheLobby {
    server::Player& ann = Known("ann", "Annabel", 100, 1);
    server::Match& Match() const { return *server::Matches::Of(ann); }
    std::uint32_t last = 0;

    void Play() {
        See("GameMainUI/m_btnPlayRank");
        Miss("LoadingUI");
        Press(kPlay);
        See("RoleDistributionUI", 60);
        Miss("RoleDistributionUI");
        // Match dereferences what Of returns, so a missing match has to stop Play here.
        ASSERT_TRUE(server::Matches::Of(ann));
        EXPECT_NE(Match().id, last);
        last = Match().id;
    }
    void SeeTheResult() {
        Match().End(net::CS_PLAYER_SIDE_WOLF, net::BATTLE_FIN_WOLF_EXCEED_CIVIL);
        Press("BattleResultUI/m_tfTransferPage/BattleResultTransferPage/m_btnContinue");
        Press("BattleResultUI/m_tfNormal/m_btnQuit");
    }
};

TEST_F(NextMatch, OpensAfterAResultAGhostsFarewellAndALostConnection) {
    server->world.Of<server::MatchRules>() = {.wolves = {server::Villagers()[0].Uin, server::Villagers()[1].Uin}, .startSeconds = 0, .villagersAct = false};
    Start();
    LogIn("ann");
    Play();
    SeeTheResult();

    Play();
    // The first villager is a wolf by the rules above, and Ann is his victim.
    Match().kills.Kill(*Match().Find(server::Villagers()[0].Uin), *Match().Find(ann.uin));
    See("KillUI");
    Miss("KillUI");
    Press("BattleMainUI/m_btnQuit");
    Press("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
    Miss("BattleMainUI");
    EXPECT_FALSE(server::Matches::Of(ann));

    Play();
    ann.match.lock()->Close();
    Wait(3);
    See("BattleMainUI", 60);
    // Only the connection was closed, not the match, so she must be back in the same one. Play, in
    // contrast, demands a new id.
    EXPECT_EQ(Match().id, last);
    SeeTheResult();

    Play();
}

}  // namespace

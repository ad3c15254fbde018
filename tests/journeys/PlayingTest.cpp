// A whole match by the player's fingers.
#include "Game.h"
#include "engine/Input.h"
#include "journeys/Journey.h"
#include "protocol/Account.h"
#include "server/Esteem.h"
#include "server/PublicCard.h"
#include "server/Villagers.h"
#include "server/match/Match.h"

namespace {

// Moves the player by touch alone and reads the place from the label on the screen, so a walk is
// judged by what the player sees.
struct Playing : test::Journey {
    static std::string Area() { return test::TextOf("BattleMainUI/m_textArea"); }
    // The stick stands where the finger comes down.
    void Walk(engine::Vec2 direction, double seconds) {
        constexpr engine::Vec2 kThumb{200, 150};
        test::Press(kThumb);
        // The distance from the first touch gives the direction: {0, -1} moves the finger from
        // (200, 150) to (200, 90).
        test::Move(kThumb + direction * 60);
        Wait(seconds);
        test::Release();
        // Gives the label and the buttons time to follow before a test reads or presses them.
        Wait(0.7);
    }
};

TEST_F(Playing, WalksUsesSeesTheMapAndComesHome) {
    server::Player& ann = *server->world.SignIn("ann", "hush");
    server::GiveRole(ann, "Annabel", 2);
    server::RoleOf(ann).Level = 23;  // no beginner
    // With no wait before the start, the page with the role is up soon after the map. The
    // villagers stay idle, so nothing they do disturbs the walk.
    server->world.Of<server::MatchRules>() = {.wolves = {server::Villagers()[0].Uin, server::Villagers()[1].Uin}, .startSeconds = 0, .villagersAct = false};
    Open();
    Type("MainLoginUI/SwitchActFrame/m_inputUser", "ann");
    Type("MainLoginUI/SwitchActFrame/m_inputPwd", "hush");
    Press("MainLoginUI/SwitchActFrame/m_btnLogin");
    See("GameMainUI");
    Miss("LoadingUI");
    Press("GameMainUI/m_btnPlayRank");
    See("BattleMainUI/m_btnUse", 60);
    Miss("LoadingUI");
    See("RoleDistributionUI");
    // The key is held for 0.2 seconds so that the game has time to notice it. The page must
    // outlast that and then go by itself, as the Miss below demands.
    engine::Input::Instance().PressKey(engine::Key::Escape);
    Wait(0.2);
    engine::Input::Instance().ReleaseKey(engine::Key::Escape);
    EXPECT_TRUE(test::Shown("RoleDistributionUI")) << "the back key would hide the player's side for good";
    Miss("RoleDistributionUI");
    Wait(1);
    EXPECT_EQ(Area(), "Village Square");

    // News of two who play along pass here, too.
    server::SendGift(server->world, server::Villagers()[2], ann.uin, 1, 99);
    Read("Annabel: Daisy × 99!");
    See("GameWorldTip/m_tfTipPanel");

    Walk({0, -1}, 0.8);  // to the bell in its middle
    Press("BattleMainUI/m_btnUse");
    Press("UrgencyMeetingUI/m_btnClose");
    Miss("UrgencyMeetingUI");

    Press("BattleMainUI/m_btnMiniMap");
    See("MiniMapUI");
    Read("Standing Stones");
    Press("MiniMapUI/m_btnClose");
    Miss("MiniMapUI");
    // Four seconds to the side are meant to lead out of the square. The check asks only for
    // another name, not for a certain one.
    Walk({-1, 0}, 4);
    EXPECT_NE(Area(), "Village Square");

    server::Matches::Of(ann)->End(net::CS_PLAYER_SIDE_CIVILIAN, net::BATTLE_FIN_ALL_WOLF_DIED);
    Press("BattleResultUI/m_tfTransferPage/BattleResultTransferPage/m_btnContinue");
    Read("Annabel");
    Press("BattleResultUI/m_tfNormal/m_btnQuit");
    See("GameMainUI/m_btnPlayRank");
    Miss("LoadingUI");
    // Neither page of the match may remain over the lobby.
    EXPECT_FALSE(test::Shown("BattleMainUI") || test::Shown("BattleResultUI"));
}

}  // namespace

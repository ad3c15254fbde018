/*
 * Sends broadcast news through the ICommUI event and watches the window that shows them. Texts
 * wait in a queue, and each passes twice before the next begins, so the tests work out their
 * waiting times from the width of the shown text. Other windows may take the place of the tip,
 * which then has to keep its queue and go on later. News can also carry an effect for one player,
 * and the window closes by itself when neither text nor effect is left.
 */
#include "login/GameWorldTip.h"

#include "Game.h"
#include "events/ICommUI.h"
#include "login/DataCenterSys.h"
#include "protocol/Chat.h"

namespace {

struct WorldNews : testing::Test {
    WorldNews() {
        test::StartGame();
        auto player = engine::Make<PlayerData>();
        // The last test compares this role id with the one in the news to decide whether an effect
        // is shown.
        player->roleid = 7;
        DataCenterSys::Instance().SetCurPlayerData(std::move(player));
    }
    // The news are taken by value and moved into an object of their own, so a caller can change
    // its copy and send it again while the earlier one still waits.
    static void Tell(net::CSBroadcastNotifyRes news) {
        GameEvent::Get<ICommUI>()->ShowGameWorldTip(std::make_shared<net::CSBroadcastNotifyRes>(std::move(news)));
        test::Frames(1);
    }
    static bool IsOpen() { return static_cast<bool>(UISys::Mgr().GetWindow<GameWorldTip>()); }
    static std::string Passing() { return test::TextOf("GameWorldTip/m_tfTipPanel/tipNode/m_textTip"); }
};

TEST_F(WorldNews, EachTextPassesTwiceThenTheNext) {
    // Without parameters the braces are plain text and stay as they are.
    Tell({.Msg = "{0} and {1}"});
    EXPECT_EQ(Passing(), "{0} and {1}");
    net::CSBroadcastNotifyRes filled{.Msg = "{0} and {1}"};
    filled.FormatMsg.ParamCnt = 2;
    filled.FormatMsg.Params[0] = "Anna", filled.FormatMsg.Params[1] = "Tom";
    Tell(filled);
    filled.FormatMsg.ParamCnt = 1;  // too few: shown as it is
    Tell(filled);
    const float width = test::Shown("GameWorldTip/m_tfTipPanel/tipNode/m_textTip")->Width();
    // Seconds for one pass at 150 units a second. A text 130 wide would take (260 + 490) / 150 = 5
    // seconds, so 10 for both passes.
    const double pass = (2 * width + 490) / 150;
    test::StepSeconds(2 * pass - 0.5);
    EXPECT_EQ(Passing(), "{0} and {1}");
    test::StepSeconds(1);
    EXPECT_EQ(Passing(), "Anna and Tom");
    // The time was measured on the first text. The 2 seconds more make up for the different width
    // of this one.
    test::StepSeconds(2 * pass + 2);
    EXPECT_EQ(Passing(), "{0} and {1}");
    test::StepSeconds(2 * pass + 2);
    EXPECT_FALSE(IsOpen());
}

TEST_F(WorldNews, WaitWhileTheirPlaceIsTaken) {
    Tell({.Msg = "Mira reached the moonstone division"});
    test::StepSeconds(1);
    UISys::Mgr().ShowWindow("SettingUI");
    test::Frames(2);
    EXPECT_FALSE(test::Shown("GameWorldTip/m_tfTipPanel"));
    Tell({.Msg = "Tom found a hen"});
    EXPECT_FALSE(test::Shown("GameWorldTip/m_tfTipPanel"));
    UISys::Mgr().ShowWindow("WaitingUI");  // as at each button that asks the server
    test::Frames(2);
    EXPECT_FALSE(test::Shown("GameWorldTip/m_tfTipPanel"));
    // Closing a window that came later does not free the place, because the settings are still
    // open below it.
    UISys::Mgr().CloseWindow("WaitingUI");
    // Time does not use up hidden news: after 20 seconds the interrupted text is still the one to
    // be shown.
    test::StepSeconds(20);
    EXPECT_TRUE(IsOpen());
    UISys::Mgr().ShowWindow("GameMainUI");  // over the other one
    test::Frames(2);
    EXPECT_TRUE(test::Shown("GameWorldTip/m_tfTipPanel"));
    EXPECT_EQ(Passing(), "Mira reached the moonstone division");

    // Once is enough when the second time is cut short.
    test::StepSeconds((2 * test::Shown("GameWorldTip/m_tfTipPanel/tipNode/m_textTip")->Width() + 490) / 150 + 0.5);
    // One whole pass and half a second are over, so the text is now in its second pass. The
    // interruption that follows therefore ends it, while the earlier one, after a second of the
    // first pass, made it start again.
    EXPECT_EQ(Passing(), "Mira reached the moonstone division");
    UISys::Mgr().ShowWindow("SettingUI");
    test::Frames(2);
    UISys::Mgr().ShowWindow("GameMainUI");
    test::Frames(2);
    EXPECT_EQ(Passing(), "Tom found a hen");
}

TEST_F(WorldNews, AnEffectOfMyOwnClosesByItselfButCutsNoText) {
    constexpr std::int32_t kEffect = 51, kForOne = 1;
    // The third parameter is the role id, 7 like the current player. There is no text, so the
    // panel for texts stays hidden.
    const net::CSBroadcastNotifyRes mine{.Type = 1, .SpecParamCnt = 4, .SpecParam = {kEffect, kForOne, 7, 0}};
    Tell(mine);
    EXPECT_EQ(test::Shown("GameWorldTip/m_tfEff")->ChildCount(), 1);
    EXPECT_FALSE(test::Shown("GameWorldTip/m_tfTipPanel"));
    test::StepSeconds(5.1);
    EXPECT_FALSE(IsOpen());

    Tell(mine);
    Tell({.Msg = "Mira reached the moonstone division"});
    // The effect alone would have closed the window after about 5 seconds. The text is still
    // passing, so it has to stay open.
    test::StepSeconds(6);
    EXPECT_TRUE(IsOpen());

    net::CSBroadcastNotifyRes others = mine;
    others.SpecParam = {kEffect, kForOne, 8, 0};
    // A fresh window is needed, or the count of children below could include what the earlier news
    // left there.
    UISys::Mgr().CloseAllWindow(true);
    Tell(others);
    EXPECT_EQ(test::Shown("GameWorldTip/m_tfEff")->ChildCount(), 0);
}

}  // namespace

#include "Game.h"
#include "devtools/ClientGm.h"
#include "devtools/DebugSys.h"
#include "devtools/GMPanel.h"
#include "engine/InputField.h"

TEST(ClientGm, SplitsWordsAndKeepsTheFirstHandler) {
    ClientGm commands;
    ClientGm::Params got{"untouched"};
    commands.RegGmCmd("start", [&](const ClientGm::Params& params) { got = params; });
    commands.RegGmCmd("start", [&](const ClientGm::Params&) { got = {"second"}; });
    commands.HandleClientGM("  ");
    commands.HandleClientGM("Start 1");
    EXPECT_EQ(got, ClientGm::Params{"untouched"});
    commands.HandleClientGM(" start  7   1002 ");
    EXPECT_EQ(got, (ClientGm::Params{"7", "1002"}));
}

TEST(ClientGm, TheHistoryBeginsAnewPastItsEnd) {
    ClientGm commands;
    std::string text;
    EXPECT_FALSE(commands.GetCommendByIndex(0, text));
    EXPECT_EQ(text, "");
    commands.AddCommend("old");
    commands.AddCommend("new");
    EXPECT_TRUE(commands.GetCommendByIndex(1, text));
    EXPECT_EQ(text, "old");
    EXPECT_FALSE(commands.GetCommendByIndex(2, text));
    EXPECT_EQ(text, "new");
    EXPECT_FALSE(commands.GetCommendByIndex(-1, text));
    EXPECT_EQ(text, "");
}

TEST(GMPanel, RunsEachLineAndPutsTheNumbersOnTheScreen) {
    test::StartGame();
    engine::Ref<GMPanel> panel = UISys::Mgr().ShowWindow<GMPanel>();
    panel->FindChildComponent<engine::InputField>("center/InputText")->OnEndEdit().Send("$DebugNScreen\n  $TestAutoLogin");
    EXPECT_TRUE(ClientGm::debugNotchScreen);
    EXPECT_EQ(test::TextOf("GMPanel/center/Panel/TextDisplay"), "\n已开启测试自动登录，重启后生效");
    panel->ExcuteGM("#setwolf 1");
    test::Frames(2);
    EXPECT_EQ(test::TextOf("TipUI/BgImg/Text"), "You are not in a match");

    DebugSys::Instance().OpenFpsPannel();
    DebugSys::Instance().SetHeadText("1234");
    test::StepSeconds(12);
    ASSERT_EQ(engine::DebugDrawing::Shown().size(), 1u);
    EXPECT_THAT(engine::DebugDrawing::Shown()[0].text, testing::AllOf(testing::StartsWith("1234|60.0Q("), testing::ContainsRegex("T:[0-9]+/[0-9]+$")));
}

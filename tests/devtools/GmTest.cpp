/*
 * Tests the developer tools: the command parser and its history, the panel that runs typed lines,
 * and the debug drawing. ClientGm maps a command word to a handler and hands it the remaining
 * words. GMPanel takes the text of an input field, runs it line by line and shows the answers in
 * its display. The panel and DebugSys need a started game, so those tests begin with StartGame,
 * and some also log in a role.
 */
#include "Game.h"
#include "devtools/ClientGm.h"
#include "devtools/DebugSys.h"
#include "devtools/GMPanel.h"
#include "devtools/PerformBenchSys.h"
#include "devtools/VyxProfiler.h"
#include "engine/InputField.h"
#include "engine/Mesh.h"
#include "engine/Quality.h"

TEST(ClientGm, SplitsWordsAndKeepsTheFirstHandler) {
    ClientGm commands;
    // The starting value shows whether a handler ran at all. A blank line and "Start" with a
    // capital both leave it as it is.
    ClientGm::Params got{"untouched"};
    commands.RegGmCmd("start", [&](const ClientGm::Params& params) { got = params; });
    // The second registration is ignored; otherwise the last call would leave "second" here.
    commands.RegGmCmd("start", [&](const ClientGm::Params&) { got = {"second"}; });
    commands.HandleClientGM("  ");
    commands.HandleClientGM("Start 1");
    EXPECT_EQ(got, ClientGm::Params{"untouched"});
    // Runs of spaces count as one separator, and the command word itself is not among the
    // parameters.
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
    // The index counts back from the newest entry, so 1 is the older of the two. Past the end, the
    // result is false but the text is the newest again, which lets a caller start over. A negative
    // index clears the text.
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
    // One input holds two commands, and the spaces before the second do not matter. Each answer is
    // put on a new line of the display, which is why the expected text begins with a line break.
    panel->FindChildComponent<engine::InputField>("center/InputText")->OnEndEdit().Send("$DebugNScreen\n  $TestAutoLogin");
    EXPECT_TRUE(ClientGm::debugNotchScreen);
    EXPECT_EQ(test::TextOf("GMPanel/center/Panel/TextDisplay"), "\n已开启测试自动登录，重启后生效");
    // This answer arrives in a tip window and not in the panel's display, so frames must pass
    // before it can be read.
    panel->ExcuteGM("#setwolf 1");
    test::Frames(2);
    EXPECT_EQ(test::TextOf("TipUI/BgImg/Text"), "You are not in a match");

    DebugSys::Instance().OpenFpsPannel();
    DebugSys::Instance().SetHeadText("1234");
    test::StepSeconds(12);
    ASSERT_EQ(engine::DebugDrawing::Shown().size(), 1u);
    // The head text comes first, then the frame rate of the steps. The pattern leaves the first
    // two figures after "T:" open and fixes the last one at 2.
    EXPECT_THAT(engine::DebugDrawing::Shown()[0].text, testing::AllOf(testing::StartsWith("1234|60.0Q("), testing::ContainsRegex("T:[0-9]+/[0-9]+/2$")));
}

TEST(GMPanel, CommandsOfTheClientDoWhatTheySay) {
    // One typed command with the display text it must leave, the log line it must cause or null
    // for none, and a check of its effect. isDone is a plain function pointer, so the lambdas
    // cannot capture and reach their state through statics and singletons.
    struct Case {
        const char *command, *answer;
        const char* log;
        bool (*isDone)();
    };
    // The order matters, as each case starts from the state the last one left. "tp three" is no
    // number and must keep the 3 set before it, while a bare "tp" goes back to -1. The bt count is
    // capped at 1000000.
    const Case cases[] = {
        {"tp 3", "", nullptr, [] { return VyxProfiler::m_profileLevel == 3; }},
        {"tp three", "", nullptr, [] { return VyxProfiler::m_profileLevel == 3; }},
        {"tp", "", nullptr, [] { return VyxProfiler::m_profileLevel == -1; }},
        {"bt 50", "\ncurr: 50", nullptr, [] { return PerformBenchSys::Instance().m_testCount == 50; }},
        {"bt 2000000000", "\ncurr: 1000000", nullptr, [] { return true; }},
        {"bt -1", "\ncurr: -1", nullptr, [] { return true; }},
        {"bt", "", nullptr, [] { return PerformBenchSys::Instance().m_testCount == -1; }},
        {"testcort", "", "test null", [] { return true; }},
        {"snap", "", "not support snap", [] { return true; }},
        {"bloom", "", nullptr, [] { return true; }},
        {"start", "\nstart room_id map_id heroid is_wolf", nullptr, [] { return true; }},
    };
    test::StartGame();
    test::LogInRole();
    const engine::Ref<GMPanel> panel = UISys::Mgr().ShowWindow<GMPanel>();
    const engine::Ref<engine::InputField> input = panel->FindChildComponent<engine::InputField>("center/InputText");
    for (const Case& test : cases) {
        if (test.log) test::ExpectLog(test.log);
        input->OnEndEdit().Send(std::string("$") + test.command);
        EXPECT_EQ(test::TextOf("GMPanel/center/Panel/TextDisplay"), test.answer) << test.command;
        // No frames are stepped while the count stands at a million; the next case sets it to -1
        // first.
        if (std::string_view(test.command) != "bt 2000000000") test::StepSeconds(0.6);
        EXPECT_TRUE(test.isDone()) << test.command;
    }
    test::Click("GMPanel/center/m_btnMoreQuality");
    EXPECT_EQ(engine::Quality::Level(), 3);
    EXPECT_THAT(test::TextOf("GMPanel/center/Panel/TextDisplay"), testing::HasSubstr("shadowCascades:"));
}

TEST(DebugSys, OneNodeHoldsWhatDevelopersAskFor) {
    test::StartGame();
    DebugSys& debug = DebugSys::Instance();
    const std::shared_ptr<engine::Mesh> cube = debug.GetDebugCubeMesh();
    ASSERT_TRUE(cube);
    // Six faces of two triangles with three corners each make 36. The mesh is made once and the
    // same pointer is returned afterwards.
    EXPECT_EQ(cube->indices.size(), 36u);
    EXPECT_EQ(debug.GetDebugCubeMesh(), cube);

    ActorDebugerBehaviour& texts = *debug.GetGlobalDebug();
    texts.SetDebugInfo("Mover", "speed", "1");
    // Writing a known key again replaces its value, and AddDebugCmpt returns the existing entry
    // for a known name. One item with the value "2" is left.
    texts.SetDebugInfo("Mover", "speed", "2");
    EXPECT_EQ(debug.GetGlobalDebug()->AddDebugCmpt("Mover").m_info.size(), 1u);
    EXPECT_EQ(texts.AddDebugCmpt("Mover").m_info.front().val, "2");
    texts.RmvDebugCmpt("Mover");
    EXPECT_TRUE(texts.m_cmptInfo.empty());

    debug.GetOnGuiBehaviour()->m_onGui = {&debug, [] { DebugOnGuiBehaviour::DrawLabel({0, 0, 100, 20}, "a door"); }};
    test::Frames(2);
    // Two frames have called the handler, yet one label is shown, so drawings do not pile up from
    // frame to frame.
    ASSERT_EQ(engine::DebugDrawing::Shown().size(), 1u);
    EXPECT_EQ(engine::DebugDrawing::Shown()[0].text, "a door");
}

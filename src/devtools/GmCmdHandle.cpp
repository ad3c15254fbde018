/*
 * Gives ClientGm the handlers for the developers' commands and carries them out. Init ties each
 * name to a handler; a handler gets its arguments as Params, reads numbers through Read, which
 * leaves the caller's default in place when an argument is absent, and then drives a singleton
 * such as PerformBenchSys, BattleSys or UISys. Answers go back through ShowText, which drops them
 * while no GMPanel exists. In an SDK version Init returns at once, so none of these commands is
 * registered.
 */
#include "GmCmdHandle.h"

#include "GMPanel.h"
#include "PerformBenchSys.h"
#include "ShowModelUI.h"
#include "VyxProfiler.h"
#include "battle/BattleSys.h"
#include "core/DLogger.h"
#include "core/GameTimerMgr.h"
#include "core/RoutineMgr.h"
#include "core/VyxPlatform.h"
#include "engine/Log.h"
#include "engine/Number.h"
#include "events/ICommUI.h"
#include "login/DataCenterSys.h"
#include "login/LoginSys.h"
#include "meeting/KillUI.h"
#include "resources/DResources.h"
#include "ui/LocalizationManager.h"

namespace {

// False when it is there and no number.
bool Read(const ClientGm::Params& params, std::size_t index, std::int32_t& value) { return index >= params.size() || engine::ReadNumber(params[index], value); }

// Both belong to scripts, of which there are none.
void DumpMemory(const ClientGm::Params& params) {
    if (!VyxPlatform::IsEditorPlatform()) DLogger::Warning("not support snap");
    else if (params.empty()) GmCmdHandle::ShowText("$DumpMemory fileName");
}
void CompareMemory(const ClientGm::Params& params) {
    if (!VyxPlatform::IsEditorPlatform()) DLogger::Warning("not support snapcmp");
    else if (params.size() < 2) GmCmdHandle::ShowText("$snapcmp prev next");
}

// Writes one error through each of the two loggers, the first a frame after the start and the
// second half a second later, so both can be watched from inside a coroutine.
engine::Routine TestRoutine() {
    co_await engine::NextFrame();
    engine::LogError("test null");
    co_await engine::Seconds(0.5f);
    DLogger::Error("test coroutine log");
}

void SetProfileLevel(const ClientGm::Params& params) {
    // The same value that VyxProfiler starts with, so a bare "tp" goes back to it. "tp 2" sets 2,
    // and "tp x" changes nothing.
    std::int32_t level = -1;
    if (Read(params, 0, level)) VyxProfiler::SetProfileLevel(level);
}

void RunBenchmark(const ClientGm::Params& params) {
    constexpr std::int32_t kMost = 1'000'000;  // all of them stand in memory at once
    // Static, so that the handle lives on after the command has returned and a second "bt" passes
    // the same handle again instead of a new one.
    static GameTimerMgr::Timer everyFrame;
    std::int32_t count = 0;
    if (params.empty() || !Read(params, 0, count)) return;
    PerformBenchSys& bench = PerformBenchSys::Instance();
    // Only the upper end is limited: "bt 5000000" gives 1000000. Zero or a negative count goes
    // through, and the loops then make no rounds. The count is set before the timer is created, so
    // the first frame already uses it.
    bench.m_testCount = std::min(count, kMost);
    GameTimerMgr::Instance().CreateLoopFrameTimer(everyFrame, "PerformBenchSys", {&bench, &PerformBenchSys::OnUpdate});
    GmCmdHandle::ShowText(engine::Format("curr: {0}", bench.m_testCount));
}

}  // namespace

void GmCmdHandle::Init(ClientGm& commands) {
    using Params = ClientGm::Params;
    if (VyxPlatform::IsSDKVersion()) return;
    commands.RegGmCmd("gc", [](const Params&) { DResources::FreeCacheAndPool(); });
    commands.RegGmCmd("snap", &DumpMemory);
    commands.RegGmCmd("snapcmp", &CompareMemory);
    for (const char* withoutEffect : {"testlua", "bloom", "bias", "soft", "skipGuild"}) commands.RegGmCmd(withoutEffect, [](const Params&) {});
    commands.RegGmCmd("testcort", [](const Params&) {
        DLogger::Error("start test corutine");
        RoutineMgr::Instance().StartGlobalRoutine("test", &TestRoutine);
    });
    commands.RegGmCmd("tp", &SetProfileLevel);
    commands.RegGmCmd("bt", &RunBenchmark);
    commands.RegGmCmd("DebugNScreen", [](const Params&) {
        // Flipped before the reset, so that the reset already finds the new value.
        ClientGm::debugNotchScreen = !ClientGm::debugNotchScreen;
        UISys::Mgr().ResetNotchScrrenShow();
    });
    commands.RegGmCmd("start", &GmCmdHandle::StartLevel);
    commands.RegGmCmd("minigame", [](const Params& params) {
        std::int32_t id = 0;
        // Read is content with an absent argument, so the test for empty is what keeps a bare
        // "minigame" from opening id 0.
        if (!params.empty() && Read(params, 0, id)) GameEvent::Get<ICommUI>()->ShowMiniGameUI(id);
    });
    commands.RegGmCmd("kill", [](const Params& params) {
        std::int32_t model = 0;
        // "kill 3" opens KillUI with model 3 and closes the panel, a bare "kill" only closes the
        // panel, and "kill x" ends here and leaves it open.
        if (!Read(params, 0, model)) return;
        if (!params.empty()) UISys::Mgr().ShowWindow<KillUI>()->UpdateTest(static_cast<std::uint32_t>(model));
        UISys::Mgr().CloseWindow<GMPanel>();
    });
    commands.RegGmCmd("show", [](const Params&) {
        UISys::Mgr().ShowWindow<ShowModelUI>();
        UISys::Mgr().CloseWindow<GMPanel>();
    });
    commands.RegGmCmd("TestMulitLanguage", [](const Params&) { SwitchLanguages(); });
    commands.RegGmCmd("TestAutoLogin", [](const Params&) { SwitchAutoLogin(); });
}

void GmCmdHandle::ShowText(const std::string& text) {
    if (const engine::Ref<GMPanel> panel = UISys::Mgr().GetWindow<GMPanel>()) panel->ShowText(text);
}

void GmCmdHandle::StartLevel(const ClientGm::Params& params) {
    const engine::Ref<PlayerData> player = DataCenterSys::Instance().CurPlayerData();
    // Checked before the usage text, so even a bare "start" gives this error while there is no
    // current player.
    if (!player) return DLogger::Error("invalid current player");
    if (params.empty()) return ShowText("start room_id map_id heroid is_wolf");
    // These stand for whatever is left out: "start 7" means room 7, map 1001 and hero 101. An
    // argument that is there but is no number cancels the whole command.
    std::int32_t room = 0, map = 1001, hero = 101;
    if (!Read(params, 0, room) || !Read(params, 1, map) || !Read(params, 2, hero)) return;
    auto param = std::make_shared<net::CSLoginDebugParam>();
    param->DebugMap = static_cast<std::uint32_t>(map);
    param->DebugHeroId = hero;
    param->Name = player->roleName;
    param->Sex = static_cast<std::uint8_t>(player->Sex);
    BattleSys::Instance().StartTestBattle(static_cast<std::uint32_t>(room), param);
}

void GmCmdHandle::SwitchLanguages() {
    LocalizationManager& languages = LocalizationManager::Instance();
    // The new state is the opposite of the stored one, so a second call undoes the first. The text
    // tells the developer that a restart is needed before it shows.
    const bool on = !languages.IsTestMode();
    languages.SetTestMode(on);
    ShowText(on ? "已开启多语言模式，重启后生效" : "已关闭多语言模式，重启后生效");
}

void GmCmdHandle::SwitchAutoLogin() {
    // A toggle like SwitchLanguages, with its state kept in LoginSys and not here.
    const bool on = !LoginSys::IsTestAutoLogin();
    LoginSys::SetTestAutoLogin(on);
    ShowText(on ? "已开启测试自动登录，重启后生效" : "已关闭测试自动登录，重启后生效");
}

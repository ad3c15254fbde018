/*
 * Drives the whole application loop and compares the order of calls with an expected text. The
 * logic systems and behaviour singletons defined here append a name and a letter to the shared
 * string calls, and Take returns and empties it between steps. The first test follows systems from
 * registration through frames, pause, logout and quit, with one of them throwing now and then. The
 * second steps BehaviourSingleSystem by hand, so that it shows when singletons wake, start and
 * update.
 */
#include "Support.h"
#include "Tables.h"
#include "core/BehaviourSingleton.h"
#include "core/DLogger.h"
#include "core/GameTime.h"
#include "events/ILoginUI.h"
#include "game/AppDriver.h"
#include "game/GameApp.h"
#include "platform/BaseLibMgr.h"
#include "resources/ParamConfigMgr.h"
#include "ui/MadeInCode.h"

namespace {

std::string calls;

// Each combination of arguments is a type of its own and so has its own Instance(). An entry is
// the name, the first letter of the call and a space, as in "au " for an update.
template <char Name, bool Accepts = true> struct System : BaseLogicSys<System<Name, Accepts>> {
    static void Note(const char* call) { calls += Name, calls += call; }
    // The note is written before the answer is given, so a refused system still leaves "bi "
    // behind.
    bool OnInit() override { return Note("i "), Accepts; }
    void OnStart() override { Note("s "); }
    void OnUpdate() override { Note("u "); }
    void OnLateUpdate() override { Note("l "); }
    void OnRoleLogout() override { Note("o "); }
    void OnApplicationPause(bool pause) override { Note(pause ? "p " : "r "); }
    void OnDestroy() override { Note("d "); }
};
using A = System<'a'>;
using Refused = System<'b', false>;
// Fatal throws on frames 100, 200 and 300, before "Fu " is appended, so the missing entry marks
// the failing frame.
struct Failing : BaseLogicSys<Failing> {
    int frames = 0;
    void OnUpdate() override {
        if (++frames % 100 == 0) DLogger::Fatal("frame {0}", frames);
        calls += "Fu ";
    }
};
using C = System<'c'>;

struct LoginWindow : engine::Ending {
    int shown = 0;
    void Show() { ++shown; }
};

std::string Take() { return std::exchange(calls, ""); }

TEST(GameApp, StepsItsSystemsInOrderWhateverOneThrows) {
    engine::Own<LoginWindow> window = engine::Make<LoginWindow>();
    GameEvent::AddListener(ILoginUI_Event::ShowMainLogin, {window.get(), &LoginWindow::Show});

    BaseLibMgr::InitLib();
    // The table has to be served before the first Instance() call, which loads it.
    test::ServeTable("FuncParamConfig", {"FuncID", "FuncVal"}, {{"608", "5"}});
    ParamConfigMgr::Instance();  // reads its table now
    DResources::RegistImp(std::make_shared<MadeInCode>());
    IUiController::AllClasses().clear();  // no real windows
    ASSERT_TRUE(AppDriver::Instance());
    engine::Node::Create("CameraRoot");  // without it there are no scenes
    test::ExpectLog("LanguageConfig");   // there are no tables here
    test::ExpectLog("ChatExpressionConfig");
    EXPECT_TRUE(GameLogicMain::Init());
    EXPECT_EQ(window->shown, 1);
    GameApp& app = GameApp::Instance();
    EXPECT_TRUE(app.AddLogicSys(A::Instance()));
    test::ExpectLog("System<'b', false> Init failed");
    EXPECT_FALSE(app.AddLogicSys(Refused::Instance()));
    EXPECT_TRUE(app.AddLogicSys(Failing::Instance()));
    EXPECT_TRUE(app.AddLogicSys(C::Instance()));
    test::ExpectLog("Repeat add logic system: Failing");
    // Adding a registered system again is fatal, unlike a failed OnInit, which just returns false.
    EXPECT_THROW(app.AddLogicSys(Failing::Instance()), FatalError);
    EXPECT_EQ(Take(), "ai bi ci ");

    test::Frames(1);
    // Starts wait for the first frame and all run before any update, and all updates come before
    // the first late update. Failing notes nothing but its update.
    EXPECT_EQ(Take(), "as cs au Fu cu al cl ");
    test::ExpectLog("frame 100");
    test::ExpectLog("frame 200");
    test::ExpectLog("frame 300");
    for (int frame = 2; frame <= 300; ++frame) {
        test::Frames(1);
        // On a failing frame the systems after it are still updated and the late updates still
        // run. Failing itself is stepped again on the next frame.
        ASSERT_EQ(Take(), frame % 100 ? "au Fu cu al cl " : "au cu al cl ") << frame;
        ASSERT_EQ(GameTime::frameCount, engine::Clock::FrameCount());
    }

    engine::Loop::Instance().SetPaused(true);
    engine::Loop::Instance().SetPaused(false);
    app.RoleLogout();
    EXPECT_EQ(Take(), "ap cp ar cr ao co ");

    GameLogicMain::Init();  // registers nothing again, shows the window again
    EXPECT_EQ(window->shown, 2);
    EXPECT_EQ(Take(), "");

    engine::Loop::Instance().Quit();
    // The frame after Quit still runs its updates and then destroys the systems; the second frame
    // asked for adds nothing.
    test::Frames(2);
    EXPECT_EQ(Take(), "au Fu cu al cl ad cd ");
    EXPECT_FALSE(AppDriver::Instance()) << "made a second time";
}

// ---- behaviour singletons

template <class T> struct Ticked : BehaviourSingleton<T> {
    void Awake() override { calls += T::kName, calls += "a "; }
    void Start() override { calls += T::kName, calls += "s "; }
    void Update() override { calls += T::kName, calls += "u "; }
    void OnDestroy() override { calls += T::kName, calls += "d "; }
};
struct Third : Ticked<Third> {
    static constexpr char kName = '3';
};
struct Second : Ticked<Second> {
    static constexpr char kName = '2';
    // Late updates are opt-in: "2l " is the one late entry, since First and Third do not override
    // this.
    bool IsHaveLateUpdate() override { return true; }
    void LateUpdate() override { calls += "2l "; }
    // Asks for Third on every update, but it is created just the first time, so "3a " appears
    // once.
    void Update() override { Ticked::Update(), Third::Instance(); }
};
struct First : Ticked<First> {
    static constexpr char kName = '1';
    void Start() override {
        // Second must be created before the throw, so that the test can see it start although
        // First's start failed.
        Ticked::Start(), Second::Instance();
        throw std::runtime_error("start");
    }
};

TEST(BehaviourSingleton, StartsOnceAndIsSteppedWhateverItsStartThrows) {
    BehaviourSingleSystem& system = BehaviourSingleSystem::Instance();
    test::ExpectLog("First: start");
    First::Instance();
    system.OnUpdate();
    // First wakes on Instance() and starts in the update. Second, made during that start, wakes
    // and starts in the same pass, before any update. Third is made during Second's update, so its
    // start waits for the next pass.
    EXPECT_EQ(Take(), "1a 1s 2a 2s 1u 2u 3a ");
    system.OnLateUpdate();
    system.OnUpdate();
    EXPECT_EQ(Take(), "2l 3s 1u 2u 3u ");
    system.OnDestroy();
    EXPECT_EQ(Take(), "2d ");
}

}  // namespace

/*
 * Tests the small tools that the rest is built on: loggers, the object pool, routines, rounding,
 * node helpers and the state machine. Many of them are shared by the whole process, so log
 * handlers and levels set in one test stay for the next, and a test that reads log lines installs
 * its own handler first. Helper classes write down what is called on them, which lets a whole
 * order of calls be compared as one text.
 */
#include "Support.h"
#include "battle/XStateMachine.h"
#include "core/BAsyncOper.h"
#include "core/BLogger.h"
#include "core/DBaseWaitForEnd.h"
#include "core/DEngineUtil.h"
#include "core/DLogger.h"
#include "core/DTransform.h"
#include "core/GameMemPool.h"
#include "core/GameRuntime.h"
#include "core/LogHandlers.h"
#include "core/RoutineMgr.h"
#include "core/VyxMath.h"
#include "core/VyxVector2.h"
#include "core/VyxVector3.h"
#include "engine/Canvas.h"
#include "engine/Image.h"
#include "engine/Picture.h"
#include "engine/Screen.h"

namespace {

struct Lines : IDLogHandler {
    std::vector<std::string> lines;
    void Log(const DLogEvent& event) override { lines.push_back(event.Message); }
    // Gives the last line and forgets all of them, so an empty answer means that nothing was
    // logged since the last call.
    std::string Take() { return lines.empty() ? "" : std::exchange(lines, {}).back(); }
};

TEST(Logger, WritesWhatItsLevelAllows) {
    // Log lines show local time, so the zone is fixed to get the same text on every machine.
    setenv("TZ", "UTC", 1);
    engine::Clock::SetWallMilliseconds(1709647629000);  // 5 March 2024, 14:07:09
    engine::Clock::Advance(0.5);
    auto game = std::make_shared<Lines>(), framework = std::make_shared<Lines>();
    EXPECT_THROW(DLogger::SetLogHandler(nullptr), std::invalid_argument);
    DLogger::SetLogHandler(game);
    BLogger::SetLogHandler(framework);
    EXPECT_TRUE(DLogger::IsSetLevel(4));
    // A level counts as set from the start, yet nothing is written before SetLevel is called. This
    // can be seen only if no earlier test in the process has set the level.
    DLogger::Warning("before the first level");
    EXPECT_EQ(game->Take(), "");

    // The level is a set of bits. 20 is 16 + 4: warnings are written and Fatal throws, but errors
    // stay unseen. With 4 alone, further down, Fatal and Assert do nothing.
    DLogger::SetLevel(20);
    EXPECT_EQ(game->Take(), "NONE|0.5|24-03-05 02:07:09|set log level to 20");
    BLogger::SetLevel(31);
    // This logger has a 24-hour clock and no running time; the other shows 14:07:09 as 02:07:09,
    // after the 0.5 seconds.
    EXPECT_EQ(framework->Take(), "NONE|24-03-05 14:07:09|set log level to 31");

    DLogger::Warning("{1} of {0}", 3, "two");
    // The numbers in braces choose the argument, whatever their order in the text.
    EXPECT_EQ(game->Take(), "WARNING|0.5|24-03-05 02:07:09|two of 3");
    DLogger::Error("unseen");
    EXPECT_EQ(game->Take(), "");
    EXPECT_THROW(DLogger::Fatal("end {0}", 1), FatalError);
    EXPECT_THROW(DLogger::Assert(false, "{0} left", 2), FatalError);
    EXPECT_THAT(game->Take(), testing::HasSubstr("|assert failed: 2 left\n"));
    DLogger::EditorFatal("a warning outside the editor");
    DLogger::SetLevel(4);
    EXPECT_NO_THROW(DLogger::Fatal("off"));
    EXPECT_NO_THROW(DLogger::Assert(false));

    // The list of logged lines keeps growing, so only what comes after this size is compared. The
    // game's handler passes a warning on twice, as 2 and as 0, the engine's handler once.
    auto before = test::Logged().size();
    test::ExpectLog("both");
    GameLogHandler().Log({DLogLevel::WARNING, "both", 0});
    GameLogHandler().Log({DLogLevel::DEBUG, "plain", 0});
    EngineLogHandler().Log({DLogLevel::WARNING, "once", 0});
    EXPECT_THAT(std::vector(test::Logged().begin() + static_cast<long>(before), test::Logged().end()),
                testing::ElementsAre("2 both", "0 both", "3 plain", "2 once"));
}

namespace one {
struct Card : IMemPoolObject {
    // Not set back when the card is freed, so 2 proves that the same object was handed out again.
    int uses = 0;
    void InitFromPool() override { ++uses; }
    void Destroy() override {}
};
}  // namespace one
namespace two {
// Has the same short name as the card above. The pool must not hand out one for the other.
struct Card : IMemPoolObject {
    double other = 7;
    void InitFromPool() override {}
    void Destroy() override {}
};
}  // namespace two

TEST(GameMemPool, GivesObjectsOfTheSameClassAgain) {
    GameMemPool& pool = GameMemPool::Instance();
    engine::Own<one::Card> card = pool.Alloc<one::Card>();
    one::Card* address = card.get();
    engine::Ref<one::Card> held = address;
    pool.Free(std::move(card));
    // The object lives on in the pool, but references to it must be empty as if it were gone.
    EXPECT_FALSE(held);
    EXPECT_EQ(pool.Alloc<two::Card>()->other, 7);  // shares the list, not the objects
    card = pool.Alloc<one::Card>();
    EXPECT_EQ(card.get(), address);
    EXPECT_EQ(card->uses, 2);
    // The card has its old address again, yet a reference from its earlier use must not come back
    // to life.
    EXPECT_FALSE(held);

    auto lines = std::make_shared<Lines>();
    DLogger::SetLogHandler(lines);
    DLogger::SetLevel(8);
    for (int i = 0; i < 202; ++i) {
        // Emptied before each Free, so the line read after the loop comes from the 202nd card,
        // which finds the list full at 201.
        lines->Take();
        pool.Free(engine::Make<one::Card>());
    }
    EXPECT_THAT(lines->Take(), testing::EndsWith("MemPool is full for type: Card, count:201"));
}

TEST(Routines, EndWithTheirNodeOrSurviveTheScene) {
    int steps = 0, ends = 0;
    auto count = [&steps]() -> engine::Routine {
        for (;;) ++steps, co_await engine::NextFrame();
    };
    RoutineMgr& manager = RoutineMgr::Instance();
    engine::Ref<engine::Node> node = engine::Node::Create("host");
    GameRoutine bound = manager.StartRoutine("bound", node, count);
    test::Frames(1);
    // The routine runs up to its first wait when it is started, which is one step, and the frame
    // adds the second.
    EXPECT_EQ(steps, 2);
    node->Destroy();
    test::Frames(1);
    EXPECT_EQ(steps, 2);
    // The routine has already ended with its node. Stopping it now, even twice, must do no harm.
    manager.StopRoutine(bound);
    manager.StopRoutine(bound);
    EXPECT_FALSE(manager.StartRoutine("none", node, count));

    GameRoutine global = manager.StartGlobalRoutine("global", count);
    engine::World::Instance().ChangeScene("other", {});
    test::Frames(1);
    // Two steps from before, one at the start of the global routine and one for the frame after
    // the change of scene.
    EXPECT_EQ(steps, 4);

    DBaseWaitForEnd::RegCallBack({&manager, [&] { ++ends; }});
    DBaseWaitForEnd::RequestWaitForEnd();
    // The request only notes the wish; the callback comes with the frames, and once, not on each
    // of them.
    EXPECT_EQ(ends, 0);
    test::Frames(2);
    EXPECT_EQ(ends, 1);

    BAsyncOper oper;
    oper.Begin();
    // Whoever waits for an answer keeps this id. After Cancel it is no longer valid, so a late
    // answer can be told apart and dropped.
    std::uint32_t asked = oper.CurrOperId();
    EXPECT_TRUE(oper.IsCurrOperValid(asked));
    oper.Cancel();
    EXPECT_FALSE(oper.IsCurrOperValid(asked));
}

TEST(MapMath, KeepsItsRounding) {
    // Halves go to the even neighbour, 2.5 to 2 but 3.5 to 4, and a value too large for an int
    // becomes the largest int.
    for (auto [value, rounded] : {std::pair{2.5f, 2}, {3.5f, 4}, {-2.5f, -2}, {0.5f, 0}, {1e20f, 2147483647}}) EXPECT_EQ(VyxMath::RoundToInt(value), rounded);
    // A share above 1 is taken as 1, so the result never passes the end.
    EXPECT_EQ(VyxMath::Lerp(0, 10, 2), 10);
    VyxVector3 position(1, 2, 3);
    // The constructor and Set drop the third number and leave z at 0, while Add does change it.
    EXPECT_EQ(position.ToString(), "(1, 2, 0)");
    position.Add(0, 0, 3);
    EXPECT_EQ(position.z, 3);
    position.Set(1, 2, 3);
    EXPECT_EQ(position.z, 0);
    VyxVector2 direction;
    direction.Set(3, 4);
    direction.Normalize();
    EXPECT_EQ(direction.ToString(), "(0.6, 0.8)");
    // Too short to have a direction, the vector stays as it is instead of being divided by almost
    // nothing.
    direction.Set(1e-7f, 0);
    direction.Normalize();
    EXPECT_EQ(direction.x, 1e-7f);
}

TEST(EngineUtil, KeepsItsConventions) {
    EXPECT_EQ(DEngineUtil::FormatInt(7, 2), "07");
    EXPECT_EQ(DEngineUtil::FormatInt(123, 2), "123");
    EXPECT_EQ(DEngineUtil::FormatInt(7, 0), "7");
    // The width counts digits only; the sign comes on top.
    EXPECT_EQ(DEngineUtil::FormatInt(-5, 2), "-05");
    EXPECT_THAT(DEngineUtil::GetRegexMatchGroups("a(.)c", "xabcabc"), testing::ElementsAre("abc", "b"));
    // No match gives one empty text, not an empty list, so the first entry can be read either way.
    EXPECT_THAT(DEngineUtil::GetRegexMatchGroups("a(.)c", "none"), testing::ElementsAre(""));

    engine::Ref<engine::Node> root = engine::Node::Create("root"), child = engine::Node::Create("child", root),
                              grandchild = engine::Node::Create("grandchild", child), anchor = engine::Node::Create("anchor");
    child->SetLayer(3);
    // Nodes on layer 3 are left alone, but the walk goes on below them: the grandchild changes
    // though its parent does not.
    DEngineUtil::SetLayer(*root, 5, 3);
    EXPECT_EQ(root->Layer(), 5);
    EXPECT_EQ(child->Layer(), 3);
    EXPECT_EQ(grandchild->Layer(), 5);

    child->SetLocalPosition({1, 0, 0});
    anchor->SetPosition({10, 20, 0});
    DTransform::BindDummyTransform(child, anchor);
    // The child's own offset of 1 is gone; it sits exactly on the anchor.
    EXPECT_EQ(child->Position(), (engine::Vec3{10, 20, 0}));
    DTransform::BindDummyTransform(root, anchor);  // without a parent
    DEngineUtil::AdjustModelZWhitY(*anchor);
    EXPECT_EQ(anchor->Position().z, 50);
}

TEST(EngineUtil, CapturesTheMiddleOfTheScreen) {
    engine::Screen::SetSize(200, 100);
    engine::Ref<engine::Node> root = engine::Node::Create("root"), patch = engine::Node::Create("patch", root);
    root->Add<engine::Canvas>();
    patch->SetAnchors({.anchorMin = {0, 0}, .anchorMax = {0.5f, 1}});  // the left half
    patch->Add<engine::Image>()->SetColor({1, 0, 0});
    test::Frames(2);
    // The texture is a tenth of the screen each way, so the red half ends at column 10. Columns 8
    // and 11 are read because colours may mix right at the edge.
    engine::Texture texture({20, 10, std::vector<std::uint8_t>(20 * 10 * 4)});
    auto picture = engine::DecodePicture(DEngineUtil::GetCaptureScreenBytes(texture, 20, 5000));
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->width, 20);
    // Four bytes for each pixel with red first, in rows of 20: pixel (8, 9) starts at (9 * 20 + 8)
    // * 4 = 752.
    auto red = [&](int x, int y) { return picture->bytes[static_cast<std::size_t>((y * 20 + x) * 4)]; };
    EXPECT_EQ(red(8, 0), 255);
    EXPECT_EQ(red(11, 0), 0);
    EXPECT_EQ(red(8, 9), 255);
}

// Writes each call into the machine's log: + for entering, - for leaving, with ! if the machine is
// being destroyed, and ~ for cleaning up, followed by < and the state before.
struct State : SMBaseState {
    State(int id, std::string& log) : log(log) { SetID(id); }
    void OnEnter(const std::any&) override { log += "+" + std::to_string(ID()); }
    void OnLeave() override { log += "-" + std::to_string(ID()) + (m_isDestroy ? "!" : ""); }
    void OnClean() override { log += "~" + std::to_string(ID()) + "<" + std::to_string(m_lastStateID); }
    std::string& log;
};
struct Machine : XStateMachine {
    std::string log;
    void initializeStateMachine() override {
        // The second 2 is a duplicate that must not be kept; the log at the end shows 2 cleaned up
        // once.
        for (int id : {1, 2, 2}) AddState(engine::Make<State>(id, log));
        states[0]->AddTransition(10, 2);
        states[0]->AddTransition(11, 9);
    }
    void OnStateChange() override { log += "*"; }
    int Old() const { return _oldStateID; }
};

TEST(StateMachine, GoesWhereItsTransitionsLead) {
    engine::Own<Machine> machine = engine::Make<Machine>();
    machine->OnAttach();
    machine->PerformTransition(0);
    machine->PerformTransition(12);  // not known to the state
    machine->PerformTransition(11);  // to a state that does not exist
    EXPECT_EQ(machine->log, "+1");
    machine->PerformTransition(10);
    // The old state leaves before the new one enters, and the machine hears of the change last.
    EXPECT_EQ(machine->log, "+1-1+2*");
    EXPECT_EQ(machine->Old(), 1);
    machine->log.clear();
    machine->OnDestroy();
    // The current state leaves first, marked as destroyed. Then all states are cleaned in the
    // order they were added: 1 had none before it, hence 0, and 2 came from 1.
    EXPECT_EQ(machine->log, "-2!~1<0~2<1");
}

}  // namespace

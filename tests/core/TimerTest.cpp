/*
 * Runs GameTimerMgr frame by frame with chosen frame lengths and compares the letters that the
 * timers write into ran. Frame advances the clock, lets GameTime take the new time over, and then
 * calls Update and LateUpdate. The tests cover timers by time and by frame, timers that create or
 * destroy others while running, and ones that throw. BTimerTick, stepped by its owner and not by
 * the manager, is checked at the end.
 */
#include "Support.h"
#include "core/BTimerTick.h"
#include "core/GameTime.h"
#include "core/GameTimerMgr.h"

namespace {

// Steps the timers as the logic systems do.
struct TimerTest : testing::Test, engine::Ending {
    using Timer = GameTimerMgr::Timer;
    GameTimerMgr& timers = GameTimerMgr::Instance();
    std::string ran;
    Timer one, other;

    // The fixture is the handler's owner by way of its Ending base; the letter is appended when
    // the timer runs.
    engine::Handler<> Note(char name) {
        return {static_cast<engine::Ending*>(this), [this, name] { ran += name; }};
    }
    template <class F> engine::Handler<> Do(F call) { return {static_cast<engine::Ending*>(this), call}; }
    // The clock must move before GameTime::StartFrame, and both before Update, or the timers would
    // be judged by the previous frame's time. The result holds this frame's letters alone.
    std::string Frame(double seconds) {
        engine::Clock::BeginFrame(seconds);
        GameTime::StartFrame();
        ran.clear();
        timers.Update();
        timers.LateUpdate();
        engine::Retire::EndOfFrame();
        return ran;
    }
};

TEST_F(TimerTest, RunInTheOrderOfTheirTimes) {
    timers.CreateOnceTimer("a", 0.2f, Note('a'));
    timers.CreateOnceTimer("b", 0.1f, Note('b'));
    timers.CreateOnceTimer("c", 0.1f, Note('c'));  // before its equal
    // A negative delay is due at once, but it still waits for the next Update and does not run
    // inside the call that creates it.
    timers.CreateOnceTimer("d", -1, Note('d'));
    timers.CreateUnscaleOnceTimer("e", 0.1f, Note('e'));
    EXPECT_EQ(ran, "");
    EXPECT_EQ(Frame(0.01), "d");
    // Scaled timers run first in the order of their times, then the unscaled one, even though its
    // 0.1 s is shorter than a's 0.2 s.
    EXPECT_EQ(Frame(0.3), "cbae");
    EXPECT_EQ(Frame(0.3), "");
}

TEST_F(TimerTest, LoopsNeverCatchUp) {
    EXPECT_TRUE(timers.CreateLoopTimer(one, "loop", 0.1f, Note('l')));
    // The handle already holds a living timer, so the second request is refused and 'x' is never
    // heard.
    EXPECT_FALSE(timers.CreateLoopTimer(one, "loop", 0.1f, Note('x')));
    // 0.32 s covers three periods but gives one run, and the missed ones are dropped. 0.37 s is
    // then too early for the next and 0.43 s is late enough.
    EXPECT_EQ(Frame(0.32), "l");
    EXPECT_EQ(Frame(0.05), "");
    EXPECT_EQ(Frame(0.06), "l");
    timers.DestroyTimer(one);
    EXPECT_TRUE(GameTimer::IsNull(one));
    // Destroying resets the handle, so doing it again has no effect.
    timers.DestroyTimer(one);
    EXPECT_EQ(Frame(0.2), "");
    EXPECT_TRUE(timers.CreateLoopTimer(one, "every frame at most", 0, Note('0')));
    EXPECT_EQ(Frame(0.2), "0");
}

TEST_F(TimerTest, MayEndEachOtherAndThemselves) {
    other = timers.CreateOnceTimer("ended by the first", 0.2f, Note('x'));
    timers.CreateLoopTimer(one, "ends itself", 0.1f, Do([this] {
                               ran += '1';
                               timers.DestroyTimer(other);
                               timers.DestroyTimer(one);
                               timers.CreateOnceTimer("next frame", 0, Note('n'));
                           }));
    // Both timers are due in this frame, but the earlier one destroys the other before its turn.
    // The timer created with delay 0 does not join the running pass; it runs in the next frame,
    // even one of zero length.
    EXPECT_EQ(Frame(0.3), "1");
    EXPECT_EQ(Frame(0), "n");
    EXPECT_EQ(Frame(0.3), "");
}

TEST_F(TimerTest, FrameTimers) {
    Timer late, added;
    timers.CreateLoopFrameLateTimer(late, "late", Note('L'));
    timers.CreateLoopFrameTimer(one, "adds", Do([&] {
                                    ran += 'f';
                                    // The creation succeeds in the first frame and is refused
                                    // while added is alive, so the once timer inside is made a
                                    // single time.
                                    if (timers.CreateLoopFrameTimer(added, "added", Note('a')))
                                        timers.CreateOnceFrameTimer("once", Do([&] { ran += 'o', timers.CreateOnceFrameTimer("again", Note('p')); }));
                                }));
    other = timers.CreateOnceFrameTimer("ended", Note('x'));
    timers.CreateOnceFrameTimer("lives", Note('y'));
    timers.DestroyTimer(other);
    EXPECT_EQ(Frame(0.01), "fayoL");  // what joins the every-frame list runs at once
    // "again" was created by a timer that runs once and waited a frame for its 'p'. The late timer
    // comes last although it was created first.
    EXPECT_EQ(Frame(0.01), "fapL");
    timers.DestroyTimer(one);
    EXPECT_EQ(Frame(0.01), "aL");
}

TEST_F(TimerTest, AFailureTakesNoOtherTimerWithIt) {
    timers.CreateLoopTimer(one, "breaks", 0.1f, Do([] { throw std::runtime_error("broken"); }));
    timers.CreateLoopTimer(other, "goes on", 0.15f, Note('g'));
    test::ExpectLog("breaks: broken");
    // The loop that throws is logged with its name and message, and the next timer still runs in
    // the same frame.
    EXPECT_EQ(Frame(0.2), "g");
    EXPECT_TRUE(one);
    EXPECT_EQ(Frame(0.2), "g");
    // The failing loop stays registered and fails again in the second frame, hence two lines.
    EXPECT_EQ(std::count_if(test::Logged().begin(), test::Logged().end(), [](auto& line) { return line.ends_with("broken"); }), 2);
}

TEST_F(TimerTest, TicksOfAnOwner) {
    BTimerTick tick(0, {});
    tick.Init(1, true, false, Note('t'));
    std::string at;
    float now = 0;
    for (float time : {0.3f, 0.6f, 0.9f, 1.2f, 1.5f, 1.8f, 2.1f, 2.4f, 2.7f, 3.0f, 3.1f}) {
        ran.clear();
        // BeginFrame takes a length, so the difference to the previous time is passed and now
        // moves on.
        engine::Clock::BeginFrame(time - std::exchange(now, time));
        tick.OnUpdate();
        at += ran.empty() ? '.' : '!';
    }
    // The first tick comes at 1.2, the first step past 1 s, and the next is counted from there.
    // 2.1 is therefore still too early.
    EXPECT_EQ(at, "...!...!...");  // at 2.4 for 2.2, the next one after 3.2
}

}  // namespace

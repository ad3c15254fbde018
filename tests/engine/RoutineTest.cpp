/*
 * Tests coroutines that the frame loop carries on and that belong to a node. Each one adds letters
 * to a trace, or throws, and the tests step the frames and compare. Destroying the host stops what
 * still waits.
 */
#include "Support.h"

using namespace engine;

TEST(Routine, WaitsAndEndsWithItsHost) {
    std::string trace;
    Ref<Node> host = Node::Create("host");
    RoutineHandle first = StartRoutine(host, "first", [&]() -> Routine {
        trace += "a";
        co_await Seconds(0.5f);
        trace += "b";
        co_await EndOfFrame();
        trace += "c";
    });
    RoutineHandle second = StartRoutine(host, "second", [&]() -> Routine {
        co_await Done(first);
        trace += "d";
        co_await NextFrame();
        trace += "never";
    });
    // A routine runs up to its first wait as soon as it is started.
    EXPECT_EQ(trace, "a");
    test::StepSeconds(0.4);
    EXPECT_EQ(trace, "a");
    // 0.4 + 0.2 passes the half second, and the end of that same frame adds "c". The routine
    // waiting for the first goes on a frame later.
    Loop::Instance().Frame(0.2);
    EXPECT_EQ(trace, "abc");
    EXPECT_EQ(first->Now(), RoutineRun::State::Done);
    test::Frames(1);
    EXPECT_EQ(trace, "abcd");
    host->Destroy();
    test::Frames(2);
    EXPECT_EQ(trace, "abcd");
    EXPECT_EQ(second->Now(), RoutineRun::State::Stopped);
}

TEST(Routine, AFailureIsReportedWithItsName) {
    test::ExpectLog("breaks: inner");
    RoutineHandle run = StartRoutine(Node::Create("host"), "breaks", []() -> Routine {
        auto inner = []() -> Routine {
            co_await NextFrame();
            throw std::runtime_error("inner");
        };
        // The inner routine's exception comes out of this co_await, so the report bears the outer
        // name.
        co_await inner();
    });
    test::Frames(2);
    EXPECT_EQ(run->Now(), RoutineRun::State::Failed);
}

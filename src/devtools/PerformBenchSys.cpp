/*
 * Runs three groups of loops, each m_testCount rounds long, whenever OnUpdate is called: objects
 * on the heap, four ways to call a function, and a linked list of timers. Keep makes the objects
 * count as used, so the optimiser cannot drop the work. The containers are local to their test, so
 * every update pays again for building and freeing them.
 */
#include "PerformBenchSys.h"

#include <functional>
#include <memory>
#include <vector>

#include "core/GameTimer.h"

namespace {

// The optimiser must believe that somebody looks at it.
void Keep(const void* thing) { asm volatile("" : : "g"(thing) : "memory"); }

struct TestActor {};

class ExternClssCall {
public:
    virtual ~ExternClssCall() = default;
    // Without noinline the body could be merged into the loop, and no call would be left to look
    // at.
    [[gnu::noinline]] void Test() const { Keep(this); }
    virtual void TestVir() const { Keep(this); }
};
class ChildExternClssCall : public ExternClssCall {
public:
    void TestVir() const override { Keep(this); }
};
struct StateClassCall {
    [[gnu::noinline]] static void Test(const ExternClssCall& call) { Keep(&call); }
};
using TestFunDef = std::function<void(const ExternClssCall&)>;

}  // namespace

void PerformBenchSys::OnUpdate() {
    TestListLoop(m_testCount);
    TestExternCall(m_testCount);
    TestArrayAndLink(m_testCount);
}

void PerformBenchSys::TestListLoop(std::int32_t count) {
    std::vector<std::unique_ptr<TestActor>> actors;
    for (std::int32_t i = 0; i < count; ++i) actors.push_back(std::make_unique<TestActor>());
    for (std::size_t i = 0; i < actors.size(); ++i) Keep(actors[i].get());
}

void PerformBenchSys::TestExternCall(std::int32_t count) {
    const ExternClssCall plain;
    for (std::int32_t i = 0; i < count; ++i) plain.Test();
    const auto child = std::make_unique<ChildExternClssCall>();
    const ExternClssCall* volatile call = child.get();  // of whatever class, for all the compiler knows
    for (std::int32_t i = 0; i < count; ++i) call->TestVir();
    for (std::int32_t i = 0; i < count; ++i) StateClassCall::Test(*child);
    // Wraps the very function that the loop before calls directly, so the difference between the
    // two loops is the price of std::function.
    const TestFunDef function = &StateClassCall::Test;
    for (std::int32_t i = 0; i < count; ++i) function(*child);
}

void PerformBenchSys::TestArrayAndLink(std::int32_t count) {
    GameTimerList list;
    std::vector<std::unique_ptr<GameTimer>> timers;
    // The vector owns the timers and the list links the same objects by raw pointer. When the
    // vector grows it moves the unique_ptrs, not the timers, so the links stay valid.
    for (std::int32_t i = 0; i < count; ++i) list.AddTail(timers.emplace_back(std::make_unique<GameTimer>()).get());
    for (const GameTimer* timer = list.Head(); timer; timer = timer->Next()) Keep(timer);
}

// Small loops in every frame, so that a profiler shows what lists, calls and timers cost. It measures nothing itself.
// Nobody runs it before the command "bt".
#pragma once
#include "core/ILogicSys.h"

class PerformBenchSys : public BaseLogicSys<PerformBenchSys> {
public:
    std::int32_t m_testCount = 1000;

    void OnUpdate() override;

private:
    static void TestListLoop(std::int32_t count);
    static void TestExternCall(std::int32_t count);
    static void TestArrayAndLink(std::int32_t count);
};

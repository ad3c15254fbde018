#include "DBaseWaitForEnd.h"

#include "RoutineMgr.h"

void DBaseWaitForEnd::RequestWaitForEnd() {
    DBaseWaitForEnd& self = Instance();
    if (self.m_waiting && self.m_waiting->IsRunning()) return;
    self.m_waiting = RoutineMgr::Instance().StartGlobalRoutine("WaitForEnd", []() -> engine::Routine {
        co_await engine::EndOfFrame();
        Instance().m_waiting = nullptr;  // the callback may ask for the next frame's end
        Instance().m_onEndFrame();
    });
}

// One callback after the drawing of a frame, however often it was asked for in it.
#pragma once
#include "Singleton.h"
#include "engine/Loop.h"

class DBaseWaitForEnd : public Singleton<DBaseWaitForEnd> {
public:
    static void RegCallBack(engine::Handler<> onEndFrame) {
        Instance().m_onEndFrame = std::move(onEndFrame);
        RequestWaitForEnd();
    }
    static void RequestWaitForEnd();

private:
    engine::Handler<> m_onEndFrame;
    engine::RoutineHandle m_waiting;
};

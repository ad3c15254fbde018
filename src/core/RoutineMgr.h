// Starts named routines on a node, with which they end, or on a host that survives every scene.
//
//     RoutineMgr::Instance().StartRoutine("Blink", node, [](int times) -> engine::Routine { … }, 3);
#pragma once
#include "DLogger.h"
#include "Singleton.h"
#include "engine/Loop.h"
#include "engine/Node.h"

using GameRoutine = engine::RoutineHandle;

class RoutineMgr : public Singleton<RoutineMgr> {
public:
    // None without a node.
    template <class F, class... Args> GameRoutine StartRoutine(std::string name, engine::Ref<engine::Node> bindGo, F routine, Args... args) {
        if (bindGo) return engine::StartRoutine(bindGo, std::move(name), std::move(routine), std::move(args)...);
        DLogger::EditorFatal("StartRoutine {0} failed, BindGo is null", name);
        return nullptr;
    }
    template <class F, class... Args> GameRoutine StartGlobalRoutine(std::string name, F routine, Args... args) {
        return engine::StartRoutine(GlobalHost(), std::move(name), std::move(routine), std::move(args)...);
    }
    void StopRoutine(GameRoutine& routine) {
        if (GameRoutine stopping = std::exchange(routine, nullptr)) stopping->Stop();
    }

private:
    engine::Ref<engine::Node> GlobalHost();
    engine::Ref<engine::Node> m_host;
};

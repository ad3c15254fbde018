// Hears from the loading scene and tells the rest.
#pragma once
#include "core/Singleton.h"
#include "engine/Event.h"
#include "resources/DScene.h"

class SceneLoadingEventMgr : public IScene, public BSingleton<SceneLoadingEventMgr> {
public:
    void RegOnSceneLoadingStart(engine::Handler<> onStart) override { m_onStart.push_back(std::move(onStart)); }
    void RegOnSceneLoadingDestory(engine::Handler<> onDestroy) override { m_onDestory.push_back(std::move(onDestroy)); }

    void OnSceneLoadingStart() { Call(m_onStart); }
    void OnSceneLoadingDestroy() { Call(m_onDestory); }

private:
    using Callbacks = std::vector<engine::Handler<>>;  // one that registers twice is called twice
    static void Call(const Callbacks& callbacks) {
        for (const engine::Handler<>& callback : Callbacks(callbacks)) callback();
    }
    Callbacks m_onStart, m_onDestory;
};

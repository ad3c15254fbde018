// Tells who wants to know that a scene is about to load, or to go.
#pragma once
#include "core/BaseClsTemplate.h"
#include "engine/Handler.h"

class IScene {
public:
    virtual ~IScene() = default;
    virtual void RegOnSceneLoadingStart(engine::Handler<> onStart) = 0;
    virtual void RegOnSceneLoadingDestory(engine::Handler<> onDestroy) = 0;
};

class DScene : public BaseClsTemplate<IScene> {
public:
    static void RegOnSceneLoadingStart(engine::Handler<> onStart) { Call(&IScene::RegOnSceneLoadingStart, std::move(onStart)); }
    static void RegOnSceneLoadingDestory(engine::Handler<> onDestroy) { Call(&IScene::RegOnSceneLoadingDestory, std::move(onDestroy)); }
};

// One of the models that an actor is drawn with. It loads and drops its figure as the actor changes.
#pragma once
#include <string>

#include "ActorDisplayInfo.h"
#include "core/BAsyncOper.h"
#include "engine/Node.h"

class GameActor;

class ActorModelInterface : public engine::Ending {
public:
    ActorModelInterface(GameActor& ownActor, ActorDisplayCmpt3D& display) : m_ownActor(ownActor), m_display(display) {}

    virtual ModelType GetModelType() const = 0;
    // Empty: none is to be seen.
    virtual std::string GetModelResPath() const = 0;
    virtual void OnModelCreate(ModelType /*modelType*/, engine::Ref<engine::Node> /*go*/) {}  // of any model of the actor
    virtual void OnModelDestroy(ModelType /*modelType*/) {}

    void MarkDirty() { m_isDirty = true; }
    void CheckDirty();
    void DestroyModel();
    engine::Ref<engine::Node> GetNode() const { return m_go; }
    bool IsLoading() const { return m_isLoading; }

protected:
    GameActor& m_ownActor;
    ActorDisplayCmpt3D& m_display;
    std::string m_curResPath;  // loaded, being loaded, or missing

private:
    void DoCreateModel(const std::string& resPath);
    void OnModelGoLoaded(engine::Ref<engine::Node> go);

    BAsyncOper m_loadModelOper;
    engine::Ref<engine::Node> m_go;
    bool m_isDirty = false, m_isLoading = false;
};

class ActorMainModel : public ActorModelInterface {
public:
    using ActorModelInterface::ActorModelInterface;
    ModelType GetModelType() const override { return ModelType::MainModelType; }
    std::string GetModelResPath() const override;
    // A model may bring clips of its own in place of the common ones.
    void OnModelCreate(ModelType modelType, engine::Ref<engine::Node> go) override;
};

class ActorShadowModel : public ActorModelInterface {
public:
    using ActorModelInterface::ActorModelInterface;
    ModelType GetModelType() const override { return ModelType::ShadowModelType; }
    std::string GetModelResPath() const override;  // the dead have none
};

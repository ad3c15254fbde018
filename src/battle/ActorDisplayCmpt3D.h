// The models of an actor. Changes mark them; they are looked at once, with the next updates.
#pragma once
#include <array>
#include <vector>

#include "ActorCmpt.h"
#include "ActorDisplayInfo.h"
#include "ActorModelInterface.h"

class ActorDisplayCmpt3D : public ActorCmpt {
public:
    void OnAttach() override;
    void OnUpdate() override;
    void OnDestroy() override;
    bool IsInvisibleNeedUpdate() override { return false; }

    // A main model or a shadow; once each.
    void AddModel(ModelType modelType, bool showInUi);
    void SetModelDirty(ModelType modelType);
    void MarkModelDirty();

    ActorDisplayInfo& DisplayInfo() { return m_displayInfo; }
    engine::Ref<engine::Node> GetModelGo(ModelType modelType) const;
    bool Is2DDisplay() const { return m_displayInfo.ModelConfig() && m_displayInfo.ModelConfig()->Is2D; }
    bool DontNeedResetOrder() const { return !m_displayInfo.ModelConfig() || m_displayInfo.ModelConfig()->DontNeedOrder == 1; }

private:
    friend class ActorModelInterface;
    void OnVisibleChg();
    void ModelCreate(ModelType modelType, engine::Ref<engine::Node> go);
    void ModelDestroy(ModelType modelType);

    ActorDisplayInfo m_displayInfo{*this};
    std::array<engine::Own<ActorModelInterface>, static_cast<int>(ModelType::MaxModelType)> m_actorModels;
    std::vector<engine::Ref<ActorModelInterface>> m_allModel;  // in the order added
    bool m_modelDirty = false;
};

// A player's figure in a window, with the pet. The figure stands at the child "UIModelRoot". Without one the node itself
// is its place: it stands on the lower edge and fills the height. The pet needs a child "UIPetRoot".
#pragma once
#include "UIActorModel.h"
#include "ui/UIEffectWidget.h"

class UIActorWidget : public UIEffectWidget {
public:
    bool NeedPlayUIIdle = false;  // it stands as figures do on screens

    // As `UIActorModel` takes them.
    void UpdatePlayerModel(std::int32_t heroID, std::int32_t sexType, std::int32_t color) { m_uiActor->UpdateDisplayInfo(heroID, sexType, color); }
    void UpdatePlayerModel(std::uint32_t modelId, std::int32_t color) { m_uiActor->UpdateDisplayInfo(modelId, color); }
    void UpdatePetModel(std::int32_t petID, std::int32_t color);  // 0: none is seen
    void CreateNewModel();                                        // a figure that has not moved yet: the next update shows it
    // The player as in the running match, otherwise as dressed.
    void UpdateMainPlayerModel();

    void ChangeScale(float scale);
    void ChangeLocalPos(float x, float y, float z) { m_modelRootTrans->SetLocalPosition({x, y, z}); }
    void ChangeLocalPetPos(float x, float y, float z) {
        if (m_petModelRootTrans) m_petModelRootTrans->SetLocalPosition({x, y, z});
    }
    void ChangeLocalEulerAngles(float x, float y, float z) { m_modelRootTrans->SetLocalEuler({x, y, z}); }

    void Turn(float degrees);  // the figure, about its height

    Ref<UIActorModel> CurActorModel() const { return m_uiActor.get(); }
    Ref<Node> GoModel() const { return m_uiActor->GoModel(); }
    Ref<Node> GoModelTrans() const { return GoModel(); }
    Ref<Node> GoModelRootTrans() const { return m_modelRootTrans; }

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnUpdate() override;
    void OnVisible() override { RefreshAnim(); }
    void OnVisibleByParent() override { RefreshAnim(); }

private:
    engine::Own<UIActorModel> MakeActor(const Ref<Node>& root, float depth);
    Ref<Node> MakeRoot();
    void OnModelCreate(ModelType modelType);
    void RefreshAnim();

    engine::Own<UIActorModel> m_uiActor, m_uiPetActor;
    Ref<Node> m_modelRootTrans, m_petModelRootTrans;
    float m_curScale = 500;  // canvas units a unit of the map
};

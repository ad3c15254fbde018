// A player's figure in a window, with the pet. The node is its place: the figure stands on the lower edge and fills the
// height, unless a child "UIModelRoot" says where and how large.
#pragma once
#include "UIEffectWidget.h"

class UIActorWidget : public UIEffectWidget {
public:
    // `color`: a seat's; 0: as the hero comes.
    void UpdatePlayerModel(std::int32_t heroID, std::int32_t sexType, std::int32_t color);
    void UpdatePetModel(std::int32_t petID, std::int32_t color);
    void UpdateMainPlayerModel();
    void ChangeScale(float scale);
    void ChangeLocalPos(float x, float y, float z);
    void ChangeLocalPetPos(float x, float y, float z);
    void ChangeLocalEulerAngles(float x, float y, float z);
    // Turning it makes the figure look the other way.
    Ref<Node> GoModelTrans() const { return m_model.go; }

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    struct Model {
        Ref<Node> root, go, figure;
        std::uint32_t id = 0;
    };
    static Model Stand(Ref<Node> root, float unit);
    void Show(Model& model, std::int32_t heroID, std::int32_t sexType, std::int32_t color);
    Model m_model, m_pet;
};

// A player's figure in a window, with the pet.
#pragma once
#include "ui/UIWindowWidget.h"

class UIActorWidget : public UIWindowWidget {
public:
    void UpdatePlayerModel(std::int32_t /*heroID*/, std::int32_t /*sexType*/, std::int32_t /*color*/) {}
    void UpdatePetModel(std::int32_t /*petID*/, std::int32_t /*color*/) {}
    void UpdateMainPlayerModel() {}
    void ChangeScale(float /*scale*/) {}
    void ChangeLocalPos(float /*x*/, float /*y*/, float /*z*/) {}
    void ChangeLocalPetPos(float /*x*/, float /*y*/, float /*z*/) {}
    void ChangeLocalEulerAngles(float /*x*/, float /*y*/, float /*z*/) {}
    Ref<Node> GoModelTrans() const { return nullptr; }
};

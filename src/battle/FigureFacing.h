// A flat figure is drawn looking right. It is mirrored while its actor looks left; between the two it stays as it was.
#pragma once
#include "engine/Node.h"

class FigureFacing : public engine::Component {
protected:
    void OnEnable() override { LateUpdate(); }
    void LateUpdate() override {
        engine::Ref<engine::Node> actor = Owner().Parent();
        float side = actor ? actor->Forward().x : 0;
        if (std::abs(side) < 0.01f) return;
        engine::Vec3 scale = Owner().LocalScale();
        Owner().SetLocalScale({std::copysign(scale.x, side), scale.y, scale.z});
    }
};

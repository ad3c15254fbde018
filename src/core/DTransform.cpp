/*
 * Places nodes through their own setters: binding moves the child's parent and gives it the
 * anchor's rotation, while the resets write only the node's local values.
 */
#include "DTransform.h"

void DTransform::BindDummyTransform(engine::Ref<engine::Node> tranToBind, engine::Ref<engine::Node> tranAnchor) {
    engine::Ref<engine::Node> parent = tranToBind ? tranToBind->Parent() : nullptr;
    if (!parent || !tranAnchor) return;
    parent->SetPosition(tranAnchor->Position() - tranToBind->LocalPosition());
    parent->SetRotation(tranAnchor->Rotation());
}

void DTransform::ResetLocalPosScale(engine::Node& trans) {
    trans.SetLocalPosition({});
    trans.SetLocalScale({1, 1, 1});
}

void DTransform::ResetLocalPosScaleRot(engine::Node& trans) {
    ResetLocalPosScale(trans);
    trans.SetLocalRotation({});
}

void DTransform::GetTransformEularRotation(const engine::Node& trans, float& sin, float& cos) {
    // Scaled to the radians that std::sin and std::cos take.
    float angle = trans.Euler().y * engine::kDegrees;
    sin = std::sin(angle);
    cos = std::cos(angle);
}

/*
 * Each answer puts the node out of its rest state at once and lets a tween lead it back.
 */
#include "tasks/Feedback.h"

#include "engine/Tween.h"

using engine::Ease;
using engine::Tween;

void Feedback::Pop(engine::Ref<engine::Node> node) {
    node->SetLocalScale({1.2f, 1.2f, 1});
    Tween::Scale(node, {1, 1, 1}, 0.25f).SetEase(Ease::OutQuad);
}

void Feedback::Shake(engine::Ref<engine::Node> node) {
    node->SetLocalEuler({0, 0, 12});
    Tween::RotateZ(node, 0, 0.4f).SetEase(Ease::OutBounce);
}

void Feedback::ComeHome(engine::Ref<engine::Node> node, engine::Vec2 from) {
    if (Tween::IsTweening(node)) return;  // still on its way, its place would be lost
    // Home must be read before the jump to the start, because afterwards the node no longer holds
    // it.
    const engine::Vec2 home = node->AnchoredPosition();
    node->SetAnchoredPosition(from);
    Tween::Move(node, home, 0.15f).SetEase(Ease::OutQuad);
}

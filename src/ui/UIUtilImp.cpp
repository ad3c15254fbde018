/*
 * Switches a colour gradient on a node on or off, plays a skeletal animation on it, and hands
 * click handlers on to UIButtonSound. Null nodes are passed over, and no state is kept here
 * between calls.
 */
#include "UIUtilImp.h"

#include "GradientColor.h"
#include "UIButtonSound.h"
#include "engine/Animation.h"

void UIUtilImp::SetGradientColor(engine::Ref<engine::Node> rectTran, engine::Color colorTop, engine::Color colorBottom, engine::Color colorLeft,
                                 engine::Color colorRight, bool splitTextGradient, float gradientOffsetVertical, float gradientOffsetHorizontal) {
    if (!rectTran) return;
    engine::Ref<GradientColor> gradient = rectTran->GetOrAdd<GradientColor>();
    // DisableGradientColor leaves the component on the node, switched off, and GetOrAdd may have
    // returned that one.
    gradient->SetEnabled(true);
    gradient->SetColorTop(colorTop);
    gradient->SetColorBottom(colorBottom);
    gradient->SetColorLeft(colorLeft);
    gradient->SetColorRight(colorRight);
    gradient->SetSplitTextGradient(splitTextGradient);
    gradient->SetGradientOffsetVertical(gradientOffsetVertical);
    gradient->SetGradientOffsetHorizontal(gradientOffsetHorizontal);
}

void UIUtilImp::DisableGradientColor(engine::Ref<engine::Node> rectTran) {
    if (engine::Ref<GradientColor> gradient = rectTran ? rectTran->Get<GradientColor>() : nullptr) gradient->SetEnabled(false);
}

void UIUtilImp::RegUIClickSound(engine::Handler<std::int32_t> onClick) { UIButtonSound::AddPlaySoundAction(std::move(onClick)); }

void UIUtilImp::PlayAnimation(engine::Ref<engine::Node> go, const std::string& animName, bool isLoop) {
    engine::Ref<engine::SkeletalAnimation> animation = go ? go->Get<engine::SkeletalAnimation>() : nullptr;
    if (!animation) return;
    // The old pose and tracks go first, so that nothing of the previous animation carries over
    // into the new one.
    animation->SetToSetupPose();
    animation->ClearTracks();
    animation->SetAnimation(animName, isLoop);
}

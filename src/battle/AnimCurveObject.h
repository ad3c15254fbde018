// Carries a curve on a node. No scene has one yet, so nothing reads it.
#pragma once
#include "engine/AnimCurveAsset.h"
#include "engine/Node.h"

class AnimCurveObject : public engine::Component {
public:
    engine::AnimationCurve m_animCurve;
};

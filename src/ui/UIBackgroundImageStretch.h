// Backgrounds that cover the screen whatever its shape: they grow in both directions, and what is too much lies
// outside.
#pragma once
#include "engine/Component.h"

class UIBackgroundImageStretch : public engine::Component {
public:
    static constexpr float kStandardAspect = 16 / 9.0f;
    // For a picture of this width by its height.
    void DoImageStretch(float standardAspect);

protected:
    void Start() override { DoImageStretch(kStandardAspect); }
};

class UIBackgroundImageStretchEx : public UIBackgroundImageStretch {
public:
    static void Fields(auto field) { field("m_defaultAspect", &UIBackgroundImageStretchEx::m_defaultAspect); }

protected:
    void Start() override { DoImageStretch(m_defaultAspect == 0 ? kStandardAspect : m_defaultAspect); }

private:
    float m_defaultAspect = 0;  // 0: the standard one
};

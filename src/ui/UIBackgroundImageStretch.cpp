/*
 * Scales a node evenly by the ratio of picture and screen aspect, larger over smaller, so that the
 * picture never shrinks.
 */
#include "UIBackgroundImageStretch.h"

#include "engine/Node.h"
#include "engine/Screen.h"

static const engine::RegisterComponent<UIBackgroundImageStretch> registered;
static const engine::RegisterComponent<UIBackgroundImageStretchEx> registeredEx;

void UIBackgroundImageStretch::DoImageStretch(float standardAspect) {
    const float aspect = engine::Screen::Aspect();
    if (standardAspect == aspect || standardAspect <= 0) return;
    // A 16:9 picture on a 2:1 screen grows by 2 / 1.778 = 1.125.
    const float scale = standardAspect > aspect ? standardAspect / aspect : aspect / standardAspect;
    Owner().SetLocalScale({scale, scale, 1});
}

// A text that fades in and out for ever.
#pragma once
#include "engine/Label.h"
#include "engine/Tween.h"

class UIBreathingLight : public engine::Component {
public:
    // Does nothing without a label or while the tween runs, so calling it after Start is harmless.
    void ShowBreathingLightEffect();
    void OnUpdateValue(float alpha);
    void Destroy();

    static void Fields(auto field) {
        field("m_vyxText", &UIBreathingLight::m_vyxText);
        field("m_startAlpha", &UIBreathingLight::m_startAlpha);
        field("m_endAlpha", &UIBreathingLight::m_endAlpha);
        field("m_animTime", &UIBreathingLight::m_animTime);
    }

protected:
    void Start() override { ShowBreathingLightEffect(); }

private:
    engine::Ref<engine::Label> m_vyxText;  // none: that of its node
    // With these values alpha goes from 0.5 to 1 and back.
    float m_startAlpha = 0.5f, m_endAlpha = 1, m_animTime = 1.5f;
    // kNone means that no tween runs.
    std::int32_t m_loopTweenId = engine::Tween::kNone;
    // Taken at the start: a colour given to the label later is overwritten by the next update.
    engine::Color m_oldColor;
};

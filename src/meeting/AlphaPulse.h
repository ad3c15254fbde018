// Lets a text pale and shine again, each in a second. It can be read all the time.
#pragma once
#include <algorithm>
#include <utility>

#include "core/GameTime.h"
#include "engine/Label.h"

class AlphaPulse {
public:
    // Once a frame, while the text is to be seen.
    void Apply(engine::Label& text) {
        if (m_startTime <= 0) return;
        m_startTime -= GameTime::deltaTime;
        text.SetAlpha(std::lerp(m_startVal, m_endVal, std::clamp(m_startTime / m_alphaChangeTime, 0.0f, 1.0f)));
        if (m_startTime > 0) return;
        std::swap(m_startVal, m_endVal);
        m_startTime = m_alphaChangeTime;
    }

private:
    float m_alphaChangeTime = 1, m_startTime = 1;
    float m_startVal = 0.7f, m_endVal = 1;
};

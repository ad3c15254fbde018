// Frames a second and other numbers in a corner of the screen. A finger moves it.
#pragma once
#include "engine/DebugDrawing.h"
#include "engine/Routine.h"

class FPSBehaviour : public engine::DebugDrawing {
public:
    std::string m_headText, m_customText;

protected:
    void Start() override;
    void Update() override;
    void OnGui() override;

private:
    engine::Routine Refresh();
    std::string Numbers(double fps) const;

    engine::Rect m_area{10, 10, 560, 28};
    std::string m_text;
    engine::Color m_color;
    double m_accum = 0;
    std::int32_t m_frames = 0;
};

// Frames a second and other numbers in a corner of the screen. A finger moves it.
#pragma once
#include "engine/Label.h"
#include "engine/PointerEvents.h"
#include "engine/Routine.h"

class FPSBehaviour : public engine::Component, public engine::DragHandler {
public:
    std::string m_headText, m_customText;
    void OnDrag(engine::PointerData& data) override;

protected:
    void Wake() override;
    void Start() override;
    void Update() override;

private:
    engine::Routine Refresh();
    std::string Numbers(double fps) const;

    engine::Ref<engine::Label> m_label;
    double m_accum = 0;
    std::int32_t m_frames = 0;
};

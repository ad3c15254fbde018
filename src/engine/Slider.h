// A value between two others, shown by a fill that grows and a handle that moves.
#pragma once
#include "PointerEvents.h"

namespace engine {

class Slider : public Component, public PointerDownHandler, public DragHandler {
public:
    float Value() const { return m_value; }
    // Clamped; what is no number is ignored. Tells the listeners when it is a change.
    void SetValue(float value);
    float MinValue() const { return m_min; }
    void SetMinValue(float min) { SetRange(min, m_max); }
    void SetMaxValue(float max) { SetRange(m_min, max); }
    Event<float>& OnChanged() { return m_onChanged; }

    // Whether fingers move it. They never move one without a handle.
    bool Interactable() const { return m_interactable; }
    void SetInteractable(bool interactable) { m_interactable = interactable; }
    Ref<Node> Fill() const { return m_fill; }
    Ref<Node> Handle() const { return m_handle; }

    void OnPointerDown(PointerData& data) override { OnDrag(data); }
    void OnDrag(PointerData& data) override;

    static void Fields(auto field) {
        field("min", &Slider::m_min);
        field("max", &Slider::m_max);
        field("value", &Slider::m_value);
        field("interactable", &Slider::m_interactable);
        field("fill", &Slider::m_fill);
        field("handle", &Slider::m_handle);
    }

protected:
    void Wake() override;

private:
    void SetRange(float min, float max);
    void Show();
    float Part() const { return m_max > m_min ? (m_value - m_min) / (m_max - m_min) : 0; }
    float m_min = 0, m_max = 1, m_value = 0;
    bool m_interactable = true;
    // Without references: the nodes named "Fill" and "Handle", else the first and the second child.
    Ref<Node> m_fill, m_handle;
    Event<float> m_onChanged;
};

}  // namespace engine

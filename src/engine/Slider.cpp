/*
 * Holds a number within a range and shows it through the anchors of a fill and a handle. A touch
 * goes from OnDrag to SetValue, which clamps, calls Show and then tells the listeners; an
 * unchanged value stops there.
 */
#include "Slider.h"

#include <algorithm>

#include "Canvas.h"
#include "ContentSize.h"

namespace engine {
namespace {

const RegisterComponent<Slider> registered;

}  // namespace

void Slider::Wake() {
    if (!m_fill) m_fill = Owner().FindDeep("Fill");
    if (!m_handle) m_handle = Owner().FindDeep("Handle");
    if (!m_fill) m_fill = Owner().Child(0);
    // A second child that already serves as the fill is not taken for the handle too.
    if (!m_handle && Owner().Child(1) != m_fill) m_handle = Owner().Child(1);
    if (Ref<SizeToContent> fit = m_fill ? m_fill->Get<SizeToContent>() : nullptr) fit->SetHorizontal(false);  // the value says how wide
    Show();
}

void Slider::SetValue(float value) {
    if (std::isnan(value)) return;
    // The inner max keeps the bounds in order for clamp when the maximum lies below the minimum;
    // the value is then the minimum.
    value = std::clamp(value, m_min, std::max(m_min, m_max));
    if (value == m_value) return;
    m_value = value;
    Show();
    m_onChanged.Send(value);
}

void Slider::SetRange(float min, float max) {
    if (std::isnan(min) || std::isnan(max)) return;
    m_min = min;
    m_max = max;
    SetValue(m_value);
    // The part shown depends on the range, and SetValue returns early when the value itself stays
    // the same.
    Show();
}

// Both hang in their parents by parts, so they follow when the slider is laid out anew.
void Slider::Show() {
    if (m_fill) {
        RectAnchors anchors = m_fill->Anchors();
        anchors.anchorMin.x = 0;
        anchors.anchorMax.x = Part();
        anchors.position.x = anchors.sizeDelta.x = 0;
        m_fill->SetAnchors(anchors);
    }
    if (m_handle) {
        RectAnchors anchors = m_handle->Anchors();
        anchors.anchorMin.x = anchors.anchorMax.x = Part();
        // A handle 20 wide is shifted by 10 at part 0, by 0 in the middle and by -10 at part 1.
        anchors.position.x = anchors.sizeDelta.x * (0.5f - Part());  // stays inside
        m_handle->SetAnchors(anchors);
    }
}

void Slider::OnDrag(PointerData& data) {
    Ref<Canvas> canvas = Canvas::Of(Owner());
    if (!m_interactable || !m_handle || !canvas) return;
    float room = m_handle->Width(), length = Owner().Width() - room;
    if (length <= 0) return;
    // Measured from where the handle's centre stands at the minimum: on a slider 220 wide with a
    // handle of 20, a touch 50 from the left edge gives (50 - 10) / 200 = 0.2 of the range.
    float x = Owner().ToLocal(canvas->ScreenToWorld(data.position)).x - Owner().LocalRect().x - room / 2;
    SetValue(m_min + std::clamp(x / length, 0.f, 1.f) * (m_max - m_min));
}

}  // namespace engine

/*
 * Cuts drawing down to a node's inset rectangle and moves one content node behind it by finger,
 * wheel, momentum or a requested position. HiddenAlong measures how far the content sticks out at
 * either end; the resting place, the normalized position and the limits of the wheel are worked
 * out from that, and Scroll applies the resulting distance. OnDrag moves the content at once and
 * adds up the distance, which LateUpdate turns into a speed. After the finger has gone, LateUpdate
 * lets that speed fade and pulls content that overshot back to its end.
 */
#include "ScrollView.h"

#include <algorithm>

#include "Canvas.h"
#include "Clock.h"
#include "Layout.h"
#include "LayoutGroup.h"

namespace engine {
namespace {

const RegisterComponent<Clip> registeredClip;
const RegisterComponent<ScrollView> registeredScroll;

constexpr float kSlowdown = 0.135f;  // what remains of the speed after a second
constexpr float kStill = 1;          // units a second

}  // namespace

void Clip::Change(LookState& state) const {
    // Opposite corners can change sides in world space, as under a negative scale, so the lower
    // one is picked per axis and the size taken as an absolute value.
    Rect area = m_inset.Inside(Owner().LocalRect());
    Vec3 low = Owner().ToWorld({area.x, area.y}), high = Owner().ToWorld({area.Right(), area.Top()});
    state.Clip({std::min(low.x, high.x), std::min(low.y, high.y), std::abs(high.x - low.x), std::abs(high.y - low.y)});
}

Ref<Node> ScrollView::Content() {
    // The set-up below runs once, and not before there is a child; until then later calls try
    // again.
    if (m_found || Owner().ChildCount() == 0) return m_content;
    m_found = true;
    if (!m_content) {
        Ref<LayoutGroup> group;
        for (const Ref<Node>& child : Owner().Children())
            if (!group) group = child->GetInChildren<LayoutGroup>();
        m_content = group ? Ref<Node>(&group->Owner()) : Owner().Child(Owner().ChildCount() - 1);
    }
    // It hangs at the end where reading starts, and grows from there with what is in it.
    Rect now = m_content->LocalRect();
    // Place and size are read before the anchors change and written back after, so that pinning
    // the content to the upper or left edge does not shift or resize it. With both anchors on one
    // edge, sizeDelta is the whole size.
    Vec3 place = m_content->LocalPosition();
    RectAnchors anchors = m_content->Anchors();
    if (m_vertical) anchors.anchorMin.y = anchors.anchorMax.y = 1, anchors.sizeDelta.y = now.height;
    if (m_horizontal) anchors.anchorMin.x = anchors.anchorMax.x = 0, anchors.sizeDelta.x = now.width;
    m_content->SetAnchors(anchors);
    m_content->SetLocalPosition(place);
    if (m_content->Get<LayoutGroup>()) {
        Ref<SizeToContent> fit = m_content->GetOrAdd<SizeToContent>();
        // Must come before the fit is switched on below: an axis not fitted so far keeps its
        // present size as the least, one that was fitted already gets no least.
        fit->SetLeast({fit->Horizontal() ? 0 : now.width, fit->Vertical() ? 0 : now.height});
        if (m_vertical) fit->SetVertical(true);
        if (m_horizontal) fit->SetHorizontal(true);
    }
    return m_content;
}

// ---- where it stands

ScrollView::Hidden ScrollView::HiddenAlong(bool vertical) {
    Ref<Node> content = Content();
    if (!content) return {0, 0};
    Rect view = Owner().LocalRect(), inside = content->LocalRect();
    Vec2 at = Owner().ToLocal(content->Position()).Flat();
    // A view from -50 to 50 with content 300 high whose top stands at 110 gives before = 60 and
    // after = -50 + 190 = 140.
    if (vertical) return {at.y + inside.Top() - view.Top(), view.y - at.y - inside.y};
    return {view.x - at.x - inside.x, at.x + inside.Right() - view.Right()};
}

void ScrollView::Scroll(Vec2 way) {
    if (way != Vec2{} && Content()) m_content->SetAnchoredPosition(m_content->AnchoredPosition() + way);
}

Vec2 ScrollView::NormalizedPosition() {
    auto part = [&](bool vertical) {
        Hidden hidden = HiddenAlong(vertical);
        float way = hidden.before + hidden.after;
        // Content that fits counts as not passed at all, which reads as 0 across and 1 upright,
        // and the division never meets zero.
        float passed = way > 0.01f ? hidden.before / way : 0;
        return vertical ? 1 - passed : passed;
    };
    return {part(false), part(true)};
}

void ScrollView::MoveToPart(bool vertical, float part) {
    Hidden hidden = HiddenAlong(vertical);
    // With 60 hidden before and 140 after, a vertical part of 0.25 means 200 * 0.75 - 60 = 90
    // further up. Content shorter than the view goes back to its start whatever the part.
    float way = std::max(0.f, hidden.before + hidden.after) * (vertical ? 1 - part : part) - hidden.before;
    Scroll(vertical ? Vec2{0, way} : Vec2{-way, 0});
}

void ScrollView::SetHorizontalNormalizedPosition(float part) {
    if (std::isnan(part)) return;
    StopMovement();
    // Kept even when the move is made below: the next LateUpdate makes it once more and clears it.
    // While the component is inactive this is all that happens.
    m_wanted[0] = part;
    if (!IsActiveAndEnabled()) return;
    Layout::Settle();
    MoveToPart(false, part);
}

void ScrollView::SetVerticalNormalizedPosition(float part) {
    if (std::isnan(part)) return;
    StopMovement();
    m_wanted[1] = part;
    if (!IsActiveAndEnabled()) return;
    Layout::Settle();
    MoveToPart(true, part);
}

// ---- how it moves

float ScrollView::Back(bool vertical) {
    Hidden hidden = HiddenAlong(vertical);
    // The result is what `before` has to grow by: -30 before gives 30, -20 after gives -20, and 0
    // means the content rests within its ends.
    if (hidden.before < 0 || hidden.before + hidden.after < 0) return -hidden.before;  // short contents stand at the start
    return std::min(0.f, hidden.after);
}

bool ScrollView::Catch() {
    constexpr float kSeen = 100;  // units a second
    return Length(std::exchange(m_velocity, {})) > kSeen;
}

bool ScrollView::Turn(float notches) {
    constexpr float kNotch = 100;
    if (m_turner) return m_turner(notches), true;
    StopMovement();
    const Hidden hidden = HiddenAlong(m_vertical);
    // One notch towards the beginning with 60 hidden before asks for -100 and gets -60. The min
    // and max with 0 keep the bounds in the order clamp needs, also while the content overshoots.
    const float way = std::clamp(-notches * kNotch, std::min(-hidden.before, 0.f), std::max(hidden.after, 0.f));
    Scroll(m_vertical ? Vec2{0, way} : Vec2{-way, 0});
    return std::abs(way) > 0.5f;
}

void ScrollView::OnDrag(PointerData& data) {
    Ref<Canvas> canvas = Canvas::Of(Owner());
    // The first finger to drag takes hold; others are ignored until it ends its drag or the
    // component is disabled.
    if (!canvas || m_finger.value_or(data.id) != data.id) return;
    m_finger = data.id;
    Vec2 way = data.delta * (1 / canvas->ScaleFactor());
    if (!m_horizontal) way.x = 0;
    if (!m_vertical) way.y = 0;
    // Beyond its end the content follows the finger at half the distance.
    if (std::abs(Back(false)) > 0.01f) way.x *= 0.5f;
    if (std::abs(Back(true)) > 0.01f) way.y *= 0.5f;
    m_draggedBy = m_draggedBy + way;
    Scroll(way);
}

void ScrollView::LateUpdate() {
    for (bool vertical : {false, true})
        if (float part = std::exchange(m_wanted[vertical], -1.f); part >= 0) MoveToPart(vertical, part);
    float delta = Clock::UnscaledDeltaTime();
    if (m_finger) {
        // Half the old speed plus half of this frame's: 20 units in 0.02 s are 1000 a second, so
        // from rest the speed becomes 500. With no time passed the distance stays in m_draggedBy
        // for a later frame.
        if (delta > 0) m_velocity = m_velocity * 0.5f + std::exchange(m_draggedBy, {}) * (0.5f / delta);
    } else {
        // The power makes the decay independent of the frame rate: half a second leaves about 0.37
        // of the speed, in one frame or in thirty.
        m_velocity = m_velocity * std::pow(kSlowdown, delta);
        if (Length(m_velocity) < kStill) m_velocity = {};
        Vec2 way = m_velocity * delta;
        for (bool vertical : {false, true}) {
            if (!(vertical ? m_vertical : m_horizontal)) continue;
            float back = Back(vertical);
            if (std::abs(back) < 0.01f) continue;
            (vertical ? m_velocity.y : m_velocity.x) = 0;
            // A frame of 0.02 s covers 24 % of the way back; the min stops a long frame from
            // overshooting, and the last half unit is taken in one step. Horizontally the sign
            // turns, because `before` grows as the content goes left.
            float step = std::abs(back) < 0.5f ? back : back * std::min(1.f, 12 * delta);
            (vertical ? way.y : way.x) = vertical ? step : -step;
        }
        Scroll(way);
    }
}

}  // namespace engine

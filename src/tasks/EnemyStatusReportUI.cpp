/*
 * A large picture lies behind a sign, and dragging shifts it until the target inside it meets the
 * sign's point. Setup puts the picture at a random place, each drag moves it within FreeRange, and
 * the win is checked only when a drag ends.
 */
#include "tasks/EnemyStatusReportUI.h"

#include <algorithm>

#include "engine/Random.h"
#include "tasks/Feedback.h"
#include "tasks/Finger.h"
#include "ui/AudioSys.h"

static const RegisterWindow<EnemyStatusReportUI> registered;

using engine::PointerData;
using engine::PointerEvent;
using engine::Vec2;

void EnemyStatusReportUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_rectBg, "BG/View/m_rectBg");
    Bind(m_rectTarget, "BG/View/m_rectBg/m_rectTarget");
    Bind(m_rectSign, "BG/m_rectSign");
    Bind(m_rectPoint, "BG/m_rectSign/m_rectPoint");
    const auto fingers = node()->GetOrAdd<engine::EventTrigger>();
    fingers->Add(PointerEvent::Drag, {this, &EnemyStatusReportUI::OnDrag});
    fingers->Add(PointerEvent::EndDrag, {this, &EnemyStatusReportUI::OnEndDrag});
}

void EnemyStatusReportUI::OnInitDataAction() {
    // This distance, and the second in m_waitClose, hold when the game has no row.
    float distance = 150;
    if (const auto config = Config()) {
        distance = config->Param[0];
        m_waitClose = config->Param[1];
    }
    // The target moves along with the picture, so a picture at minus the target's place has the
    // target in the middle.
    const Vec2 range = FreeRange(), target = m_rectTarget->LocalPosition().Flat();
    // At least so far, on a random side, from where the target would lie in the middle.
    const auto place = [distance](float middle, float end) {
        const float side = engine::RandomInt(0, 2) == 0 ? -1.f : 1.f;
        // On the negative side the end is the lower bound, so the two must be sorted: middle 100,
        // distance 150 and end 300 give -300 to -50 on that side, and 250 to 300 on the other.
        const auto [low, high] = std::minmax({middle + side * distance, side * end});
        return engine::RandomFloat(low, high);
    };
    m_rectBg->SetLocalPosition({place(-target.x, range.x), place(-target.y, range.y), 0});
}

// The picture moves against the fingers, as when the spyglass turns.
void EnemyStatusReportUI::OnDrag(PointerData& data) {
    constexpr float kPart = -0.9f;
    // Both points are turned into the window's space before subtracting, so the way is in the
    // units of the picture's position and not in screen pixels.
    const Vec2 way = Finger::PlaceIn(*node(), data.position) - Finger::PlaceIn(*node(), data.position - data.delta), range = FreeRange();
    const engine::Vec3 old = m_rectBg->LocalPosition();
    const Vec2 moved = old.Flat() + way * kPart;
    // The clamp needs a picture at least as large as the sign; otherwise its lower bound would
    // exceed the upper one.
    m_rectBg->SetLocalPosition({std::clamp(moved.x, -range.x, range.x), std::clamp(moved.y, -range.y, range.y), old.z});
}

namespace {

// The point and the target have different parents, so they can only be compared in world space.
// Corners 0 and 2 are opposite ones.
engine::Rect WorldRect(const engine::Node& node) {
    engine::Vec3 corners[4];
    node.WorldCorners(corners);
    return {corners[0].x, corners[0].y, std::abs(corners[2].x - corners[0].x), std::abs(corners[2].y - corners[0].y)};
}

}  // namespace

void EnemyStatusReportUI::OnEndDrag(PointerData&) {
    if (m_isDone || !WorldRect(*m_rectPoint).Overlaps(WorldRect(*m_rectTarget))) return;
    // Set before the window goes, so that another drag ending during the wait does not win again.
    m_isDone = true;
    Feedback::Pop(m_rectTarget);
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameLookEnemy);
    TaskComplete(true, m_waitClose, true);
}

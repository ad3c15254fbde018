/*
 * Flies one bat between two edges and takes it through being shot. OnUpdate moves it while
 * m_canShoot is set; StartBeShoot clears that flag, plays the fall and starts a timer of one
 * second, after which ReliveBat hides the bat or resets it. Every turn and every reset draws a new
 * height and speed.
 */
#include "tasks/ArrowShotGameUIBatItem.h"

#include "core/GameTime.h"
#include "core/GameTimerMgr.h"
#include "engine/Animator.h"
#include "engine/Random.h"

namespace {

constexpr float kEdge = 240, kHighest = 180;

}  // namespace

void ArrowShotGameUIBatItem::ScriptGenerator() { Bind(m_itemAnimator, "m_tfAnimNode"); }

void ArrowShotGameUIBatItem::ResetBatState(bool bRandomPosX) {
    m_itemAnimator->SetBool("die", false);
    m_canShoot = true;
    m_bRightFly = engine::RandomInt(0, 2) == 1;
    // Without a random x the bat starts at the edge behind it, so one that flies right enters at
    // -240.
    const float x = bRandomPosX ? engine::RandomFloat(-kEdge, kEdge) : m_bRightFly ? -kEdge : kEdge;
    node()->SetLocalPosition({x, engine::RandomFloat(0, kHighest), 0});
    UpdateBatState();
}

void ArrowShotGameUIBatItem::UpdateBatState() {
    node()->SetLocalScale({m_bRightFly ? 1.f : -1.f, 1, 1});
    m_speedVal = engine::RandomFloat(m_minSpeedVal, m_maxSpeedVal);
}

engine::Vec3 ArrowShotGameUIBatItem::GetShootPos(float seconds) const {
    const engine::Vec3 now = node()->LocalPosition();
    return {now.x + (m_bRightFly ? m_speedVal : -m_speedVal) * seconds, now.y, 0};
}

void ArrowShotGameUIBatItem::OnUpdate() {
    if (!m_canShoot) return;
    engine::Vec3 position = GetShootPos(GameTime::deltaTime);
    // It turns just at the edge it flies towards. At 243 flying right it turns; if it is still at
    // 242 in the next frame, now flying left, the second test fails and it does not flip back.
    if (std::abs(position.x) > kEdge && position.x > 0 == m_bRightFly) {
        m_bRightFly = !m_bRightFly;
        position.y = engine::RandomFloat(0, kHighest);
        UpdateBatState();
    }
    node()->SetLocalPosition(position);
}

void ArrowShotGameUIBatItem::StartBeShoot(bool isHide) {
    m_canShoot = false;
    m_bDie = isHide;
    m_itemAnimator->SetBool("die", true);
    GameTimerMgr::Instance().CreateOnceTimer("ArrowShotGameUIBatItem relive", 1, {this, &ArrowShotGameUIBatItem::ReliveBat});
}

void ArrowShotGameUIBatItem::ReliveBat() {
    if (m_bDie) Show(false);
    else ResetBatState(false);
}

/*
 * Draws the area that the steered actor sees as a mesh, and answers whether a place lies in it.
 * Requests mark the mesh dirty, and a late timer rebuilds it at most once a frame, however many
 * came in. Between OnLeaveBattle and the next entry there is no mesh and nothing is in sight.
 */
#include "BattleLight.h"

#include "BattleConfig.h"
#include "BattleLightUtil.h"
#include "GameLayer.h"
#include "InPutSys.h"
#include "core/GameTimerMgr.h"
#include "core/VyxUtil.h"
#include "events/IBattleLogicEvent.h"
#include "resources/DResources.h"

void BattleLight::OnEnterBattle() {
    if (!m_goMesh) {
        m_goMesh = DResources::AllocNode("LightMesh", nullptr);
        m_mesh = std::make_shared<engine::Mesh>();
        m_goMesh->Get<engine::MeshFilter>()->SetSharedMesh(m_mesh);
        const auto renderer = m_goMesh->Get<engine::MeshRenderer>();
        renderer->SetSortingLayer("MapBackground");
        m_mat = renderer->Material();
    }
    // Makes the first late update build the mesh without waiting for an event.
    m_dirty = true;
    GameTimerMgr::Instance().CreateLoopFrameLateTimer(m_timer, "battle light", {this, &BattleLight::OnLateUpdate});
    GameEvent::AddListener(IBattleLogicEvent_Event::RefreshLightShadow, {this, &BattleLight::MarkDirty});
}

void BattleLight::OnLeaveBattle() {
    VyxUtil::SafeDestroy(std::exchange(m_goMesh, nullptr));
    GameTimerMgr::Instance().DestroyTimer(m_timer);
    GameEvent::RemoveListener(IBattleLogicEvent_Event::RefreshLightShadow, {this, &BattleLight::MarkDirty});
}

void BattleLight::OnLateUpdate() {
    if (std::exchange(m_dirty, false)) RebuildMesh();
}

// The mesh is relative to its node, which stands at the eye. With the eye at (3, 4), the place (5,
// 4) is tested as (2, 0).
bool BattleLight::IsInSight(engine::Vec2 place) const { return m_goMesh && BattleLightUtil::Covers(*m_mesh, place - m_goMesh->Position().Flat()); }

// The dead see through walls.
void BattleLight::RebuildMesh() {
    constexpr float kBesideCorner = 0.02f;
    const engine::Ref<GameActor> viewer = InPutSys::Instance().ControllActor();
    if (!viewer) return;
    const VyxVector3& at = viewer->VyxPosition();
    // The eye sits half the configured height above the actor's position: y 2 and height 1 give
    // 2.5.
    const engine::Vec2 eye{at.x, at.y + viewer->ConfigData().m_capusHeight / 2};
    const float radius = BattleConfig::GetActorVision(viewer);
    // A mask of 0 matches no layer, so no wall cuts the light.
    BattleLightUtil::RebuildLightMesh(eye, radius, kBesideCorner, viewer->IsDead() ? 0 : GameLayer::LightColliderLayerMask, *m_mesh);
    // Has to move along with each rebuild, or IsInSight would measure from the old eye.
    m_goMesh->SetPosition(engine::Vec3(eye));
    m_mat->SetFloat("_LightRadius", radius);
}

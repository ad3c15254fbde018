/*
 * Keeps the camera of the match near the viewed actor. In each late frame CameraFirstLateUpdate
 * looks up the current battle and calls UpdateCamera, which hands the actor's position to
 * CameraSmooth. Until Init has supplied the rig and an actor is set, nothing moves.
 */
#include "CameraMgr.h"

#include <algorithm>

#include "BattleSys.h"
#include "core/GameTime.h"

void CameraSmooth::SmootFollowCamera(engine::Ref<engine::Node> rig, float followX, float followY) {
    if (!rig) return;
    const auto follow = [this](float from, float to, float& velocity) {
        if (std::isnan(velocity)) velocity = 0;
        // The distance to the target is damped toward 0 and then clamped, so after an actor jumps
        // 5 units the rig is at most 0.1 behind on that axis in the same frame.
        const float lag = engine::SmoothDamp(from - to, 0, velocity, m_smoothTime, GameTime::deltaTime);
        return to + std::clamp(lag, -m_maxDeltaDistance, m_maxDeltaDistance);
    };
    const engine::Vec3 at = rig->Position();
    const float y = follow(at.y, followY, m_currVelY);
    rig->SetPosition({follow(at.x, followX, m_currVelX), y, 0});
}

void CameraMgr::Init(engine::Ref<engine::Node> go, engine::Ref<engine::Node> goBornPos) {
    m_go = go;
    m_cam = go->GetInChildren<engine::Camera>();
    UISys::MapCamera = m_cam;
    if (goBornPos) go->SetPosition(goBornPos->Position());
}

void CameraMgr::UpdateCamera() {
    if (m_controllActor) m_smooth.SmootFollowCamera(m_go, m_controllActor->VyxPosition().x, m_controllActor->VyxPosition().y);
}

void CameraFirstLateUpdate::OnLateUpdate() {
    const engine::Ref<Battle> battle = BattleSys::Instance().CurrBattle();
    if (battle && battle->CameraMgr()) battle->CameraMgr()->UpdateCamera();
}

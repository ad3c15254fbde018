// The camera of the match. It follows the viewed actor closely, but smoothly.
#pragma once
#include "GameActor.h"
#include "core/ILogicSys.h"
#include "engine/Camera.h"

class CameraSmooth {
public:
    void SmootFollowCamera(engine::Ref<engine::Node> rig, float followX, float followY);

private:
    float m_smoothTime = 0.1f, m_maxDeltaDistance = 0.1f;
    float m_currVelY = 0, m_currVelX = 0;
};

class CameraMgr : public engine::Ending {
public:
    void Init(engine::Ref<engine::Node> go, engine::Ref<engine::Node> goBornPos);
    void SetControllActor(engine::Ref<GameActor> actor) { m_controllActor = actor; }
    void UpdateCamera();
    engine::Ref<engine::Camera> Camera() const { return m_cam; }
    void OnEnterBattle() {}
    void OnLeaveBattle() {}

private:
    engine::Ref<engine::Node> m_go;
    engine::Ref<engine::Camera> m_cam;
    engine::Ref<GameActor> m_controllActor;
    CameraSmooth m_smooth;
};

// Moves the camera before everything else that a late frame does.
class CameraFirstLateUpdate : public BaseLogicSys<CameraFirstLateUpdate> {
public:
    void OnLateUpdate() override;
};

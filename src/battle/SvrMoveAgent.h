// Lets an actor follow what the server says of it. A shadow, which nobody sees, takes each place that comes and runs on
// for a moment; the actor chases it, and does not turn round for small corrections.
#pragma once
#include "MoveAgent.h"
#include "engine/Handler.h"
#include "protocol/Map.h"

class BattleBaseLogic;

struct SvrMoveAgentParam {
    float ViewDegree = 0, MoveSpeed = 0;
    float MoveShadowFollowMinDist = 0.01f;
    float MoveShadowFollowBackMinDist = 0.3f;       // shorter ways back are not walked while the shadow runs
    float MoveShadowStandFollowBackMinDist = 0.3f;  // and while it stands
    float MoveSameDirDelayTime = 0.1f;              // the shadow runs on for twice as long
};

class SvrMoveAgent : public engine::Ending {
public:
    std::uint32_t ActorId = 0;
    SvrMoveAgentParam Param;

    void Init(std::uint32_t actorId, engine::Ref<engine::Node> transActor, engine::Ref<BattleBaseLogic> ownLogic, engine::Handler<> onMoveChanged);
    void Destroy();

    void OnResetPos();  // placed by the server: nothing is chased
    void UpdateMoveData(const net::CSMapMoveData& moveData);
    void UpdateFromBase(float deltaTime);
    bool IsBusy() const { return m_needDirSim || m_needShadowFollow; }

    engine::Vec3 GetSafePos() const { return m_shadowTrans->LocalPosition(); }
    engine::Vec3 GetLastPos() const { return m_actorTrans->LocalPosition(); }
    engine::Vec2 GetLastDir() const;  // where it looks
    MoveAgent& ShadowAgent() { return m_shadowAgent; }
    void SetTransformDir(float viewDegree, float dirX, float dirY);

private:
    bool Update(float deltaTime);
    bool UpdateShadowFollow(float deltaTime);  // false: the chase is over

    MoveAgent m_shadowAgent;
    engine::Ref<engine::Node> m_shadowTrans, m_actorTrans;
    float m_dirMoveStartTime = 0;
    engine::Vec2 m_simMoveDir, m_lastMoveDir;
    bool m_needDirSim = false, m_needShadowFollow = false, m_actorMove = false;
    engine::Ref<BattleBaseLogic> m_ownLogic;
    engine::Handler<> m_onMoveChanged;
};

// What a flying thing may hit and whom it follows, kept beside it for developers. Nothing uses it yet.
#pragma once
#include "engine/Node.h"

struct FlyBulletDebugInfo {
    bool m_colliderGround = false, m_colliderWall = false, m_colliderItem = false, m_colliderActor = false;
    std::int32_t m_colliderSceneLayer = 0, m_colliderActorLayer = 0;
    engine::Ref<engine::Node> m_lockTarget;
};

class FlyBulletDebugBehaviour : public engine::Component {
public:
    FlyBulletDebugInfo m_flyDebugInfo;
};

// Where an effect stands: at an actor, moved by an offset in the actor's own space.
#pragma once
#include "GameActor.h"

class EffectPos {
public:
    explicit EffectPos(engine::Ref<GameActor> target, engine::Vec3 offset = {}) : m_target(std::move(target)), m_offset(offset) {}

    // False while the actor is gone or not to be seen.
    bool GetWorldPos(engine::Vec3& worldPos) const {
        engine::Quat rotation;
        return GetWorldPosRot(worldPos, rotation);
    }
    bool GetWorldPosRot(engine::Vec3& worldPos, engine::Quat& rotation) const {
        const engine::Ref<engine::Node> node = m_target && m_target->Visible() ? m_target->ModelTrans() : nullptr;
        worldPos = node ? node->ToWorld(m_offset) : engine::Vec3{};
        rotation = node ? node->Rotation() : engine::Quat{};
        return static_cast<bool>(node);
    }

private:
    engine::Ref<GameActor> m_target;
    engine::Vec3 m_offset;
};

// What the player sees of the map. Rebuilt at the end of a frame in which something about it changed.
#pragma once
#include "core/GameTimer.h"
#include "engine/Material.h"
#include "engine/MeshRenderer.h"

class BattleLight : public engine::Ending {
public:
    void OnEnterBattle();
    void OnLeaveBattle();
    bool IsInSight(engine::Vec2 place) const;
    void MarkDirty(bool /*forceRebuild*/) { m_dirty = true; }

private:
    void OnLateUpdate();
    void RebuildMesh();

    engine::Ref<engine::Node> m_goMesh;
    std::shared_ptr<engine::Mesh> m_mesh;
    engine::MaterialRef m_mat;
    bool m_dirty = false;
    engine::Ref<GameTimer> m_timer;
};

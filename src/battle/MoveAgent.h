// Moves one node over the map, frame by frame. At a wall it slides along.
#pragma once
#include <optional>

#include "engine/Node.h"

struct MoveAgentParam {
    float colliderSpeedRatio = 1.3f;  // of the speed that is left along a wall
    float checkWallHeight = 0, checkWallWidth = 0;
    std::uint32_t colliderMask = 0;
    float checkWallDist = 0.02f;  // looked ahead
};

class MoveAgent {
public:
    MoveAgentParam Param;

    void Init(engine::Ref<engine::Node> transActor) { m_trans = std::move(transActor); }
    float LastSpeed() const { return m_lastSpeed; }

    // The new place; none when something stands in the way.
    std::optional<engine::Vec3> StartMoveDir(float speed, float deltaTime, engine::Vec2 dir);
    bool CheckMoveCollider(engine::Vec2 pos, engine::Vec2 dir, float moveDist) const;

    void SetTransformDir(float viewDegree, float dirX, float dirY) {
        if (m_trans) DoSetTransformDir(*m_trans, viewDegree, dirX, dirY);
    }
    // Turns it on a map that is seen at this angle, and puts it into the order of the map.
    static void DoSetTransformDir(engine::Node& trans, float viewDegree, float dirX, float dirY);

private:
    // Turns `dir` along the wall ahead and slows down; false: straight into it.
    bool SlideAlongWall(engine::Vec2 centre, engine::Vec2& dir, float distance, float& speedScale) const;
    engine::Ref<engine::Node> m_trans;
    float m_lastSpeed = 0;
};

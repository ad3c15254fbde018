/*
 * Moves a node by one frame's step, with box casts against the map's colliders. StartMoveDir first
 * lets SlideAlongWall bend the direction and the speed at a wall ahead, then tests the bent step
 * with CheckMoveCollider and only then moves the node. A failed test leaves the node where it was.
 * Init must have given a node, or nothing moves.
 */
#include "MoveAgent.h"

#include <algorithm>

#include "core/DEngineUtil.h"
#include "engine/Physics2D.h"

using engine::Physics2D;
using engine::Vec2;

bool MoveAgent::SlideAlongWall(Vec2 centre, Vec2& dir, float distance, float& speedScale) const {
    constexpr float kStraight = 1e-5f;
    const engine::RaycastHit2D wall =
        Physics2D::Instance().BoxCast2D(centre, {Param.checkWallWidth, Param.checkWallHeight}, 0, dir, distance, Param.colliderMask);
    if (!wall) return true;
    // The normal turned by a quarter. For a normal of (-1, 0) and a wish of (0.8, 0.6) it is (0,
    // 1) and the part along it 0.6; at the usual ratio of 1.3 the speed becomes 0.78 of the full
    // one. A part of 0.9 would give 1.17 and is cut to 1.
    const Vec2 along{wall.normal.y, -wall.normal.x};
    const float part = Dot(along, dir);
    if (std::abs(part) <= kStraight) return false;
    // Picks the way along the wall that is nearer to the wish.
    dir = part > 0 ? along : -along;
    speedScale = std::min(1.0f, std::abs(part) * Param.colliderSpeedRatio);
    return true;
}

std::optional<engine::Vec3> MoveAgent::StartMoveDir(float speed, float deltaTime, Vec2 wish) {
    if (!m_trans) return std::nullopt;
    Vec2 dir = Normalized(engine::Vec3(wish)).Flat();
    const engine::Vec3 from = m_trans->LocalPosition();
    // The node's position is the lower edge of the box, so the centre lies half a height above it.
    const Vec2 centre{from.x, from.y + Param.checkWallHeight / 2};
    float speedScale = 1;
    if (!SlideAlongWall(centre, dir, speed * deltaTime + Param.checkWallDist, speedScale)) return std::nullopt;
    m_lastSpeed = speed * speedScale;
    const float distance = m_lastSpeed * deltaTime;
    // The first cast looked along the old direction; in a corner the slide itself may run into a
    // second wall. LastSpeed is already set by then, even if the step fails.
    if (CheckMoveCollider(from.Flat(), dir, distance)) return std::nullopt;
    m_trans->SetLocalPosition(from + engine::Vec3(dir * distance));
    return m_trans->LocalPosition();
}

bool MoveAgent::CheckMoveCollider(Vec2 pos, Vec2 dir, float moveDist) const {
    return static_cast<bool>(Physics2D::Instance().BoxCast2D({pos.x, pos.y + Param.checkWallHeight / 2}, {Param.checkWallWidth, Param.checkWallHeight}, 0, dir,
                                                             moveDist, Param.colliderMask));
}

void MoveAgent::DoSetTransformDir(engine::Node& trans, float viewDegree, float dirX, float dirY) {
    const engine::Quat view = engine::Quat::About({1, 0, 0}, viewDegree);
    const engine::Vec3 seen = view * engine::Vec3{dirX, dirY, 0};
    // The depth is dropped before looking, so the model turns in the screen's plane and is tilted
    // by the view afterwards.
    trans.SetLocalRotation(view * engine::Quat::Look({seen.x, seen.y, 0}, {0, 0, -1}));
    DEngineUtil::AdjustModelZWhitY(trans);
}

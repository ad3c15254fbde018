/*
 * Builds a trail out of the line renderer's own points, the oldest at index 0. Each `LateUpdate`
 * adds a point once the followed node has gone far enough, then shortens the line from its tail.
 * With an anchor the points are local to this node, which is moved to the anchor first.
 */
#include "LocalTrailRender.h"

#include "engine/Clock.h"

using engine::Vec3;

namespace {
const engine::RegisterComponent<LocalTrailRender> registered;
}

void LocalTrailRender::SetAnchorTransform(engine::Ref<engine::Node> node) {
    m_anchorTrans = node;
    if (node) m_anchorRotate = node->Rotation();
    RefreshSpace();
    // Old points belong to the former space, so they are cleared after the switch.
    Reset();
}

void LocalTrailRender::Start() {
    myLine = Owner().Get<engine::LineRenderer>();
    RefreshSpace();
    Reset();
}

void LocalTrailRender::RefreshSpace() {
    if (myLine) myLine->SetUseWorldSpace(!m_anchorTrans);
}

void LocalTrailRender::MoveToAnchor() {
    if (!m_anchorTrans) return;
    Owner().SetPosition(m_anchorTrans->Position());
    // The trail takes the anchor's place but does not turn with it.
    Owner().SetRotation(m_anchorRotate);
}

Vec3 LocalTrailRender::FollowedPlace() const { return m_anchorTrans ? Owner().ToLocal(objToFollow->Position()) : objToFollow->Position(); }

void LocalTrailRender::Reset() {
    if (!myLine) return;
    myLine->SetPositionCount(0);
    MoveToAnchor();
    if (objToFollow) m_lastPosition = FollowedPlace();
}

void LocalTrailRender::KeepNewest(int count) {
    std::vector<Vec3> points = myLine->Positions();
    points.erase(points.begin(), points.end() - std::min<std::ptrdiff_t>(std::max(count, 0), std::ssize(points)));
    myLine->SetPositions(std::move(points));
    // Ten points 0.1 apart and a time of 0.3 give about 3.3 units a second; fewer points fade more
    // slowly.
    m_fadeSpeed = m_time > 0.00001f ? distIncrement * static_cast<float>(myLine->PositionCount()) / m_time : 0;
}

void LocalTrailRender::LateUpdate() {
    MoveToAnchor();
    if (!objToFollow || !myLine) return;
    const Vec3 place = FollowedPlace();
    if (Length(place - m_lastPosition) > distIncrement) {
        m_lastPosition = place;
        std::vector<Vec3> points = myLine->Positions();
        points.push_back(place);
        myLine->SetPositions(std::move(points));
        KeepNewest(limitTrailLength ? maxPositions : myLine->PositionCount());
    }
    if (myLine->PositionCount() < 2) return;
    const Vec3 tail = myLine->GetPosition(0), way = myLine->GetPosition(1) - tail;
    const float step = m_fadeSpeed * engine::Clock::DeltaTime();
    // A stretch no longer than the step is dropped whole. This also catches a length of zero
    // before the division below.
    if (Length(way) <= step) KeepNewest(myLine->PositionCount() - 1);
    else myLine->SetPosition(0, tail + way * (step / Length(way)));
}

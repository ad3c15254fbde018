// A trail that follows a node and fades from its tail. With an anchor it hangs there and moves along with it.
#pragma once
#include "ILocalTrailRender.h"
#include "engine/LineRenderer.h"

class LocalTrailRender : public ILocalTrailRender {
public:
    engine::Ref<engine::Node> objToFollow;
    float m_time = 0.3f;         // seconds until all of it has faded
    float distIncrement = 0.1f;  // between its points, at least
    bool limitTrailLength = true;
    std::int32_t maxPositions = 10;

    void SetAnchorTransform(engine::Ref<engine::Node> node) override;

    static void Fields(auto field) {
        field("objToFollow", &LocalTrailRender::objToFollow);
        field("m_time", &LocalTrailRender::m_time);
        field("distIncrement", &LocalTrailRender::distIncrement);
        field("limitTrailLength", &LocalTrailRender::limitTrailLength);
        field("maxPositions", &LocalTrailRender::maxPositions);
    }

protected:
    void Start() override;
    void LateUpdate() override;
    void OnDisable() override { Reset(); }

private:
    void Reset();
    void RefreshSpace();
    void MoveToAnchor();
    engine::Vec3 FollowedPlace() const;
    void KeepNewest(int count);

    engine::Ref<engine::Node> m_anchorTrans;
    engine::Quat m_anchorRotate;  // as it was when it became the anchor
    engine::Ref<engine::LineRenderer> myLine;
    engine::Vec3 m_lastPosition;
    float m_fadeSpeed = 0;
};

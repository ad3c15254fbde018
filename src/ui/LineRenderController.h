// Draws an effect's line through its points.
#pragma once
#include "ILineRenderController.h"
#include "engine/LineRenderer.h"

// Keeps the points itself and hands the renderer the whole list each time, so a line may be set
// before `Start`, which then draws it.
class LineRenderController : public ILineRenderController {
public:
    void SetPosition(engine::Vec3 head, engine::Vec3 tail) override {
        m_listPoint = {head, tail};
        ApplyRender();
    }
    // The renderer keeps the old line until `EndSetPoint` passes on the new list.
    void BeginSetPoint() override { m_listPoint.clear(); }
    void AddPoint(engine::Vec3 point) override { m_listPoint.push_back(point); }
    void EndSetPoint() override { ApplyRender(); }

protected:
    void Start() override {
        m_lineRender = Owner().Get<engine::LineRenderer>();
        ApplyRender();
    }

private:
    void ApplyRender() {
        if (m_lineRender) m_lineRender->SetPositions(m_listPoint);
    }
    engine::Ref<engine::LineRenderer> m_lineRender;  // none before the start
    std::vector<engine::Vec3> m_listPoint;
};

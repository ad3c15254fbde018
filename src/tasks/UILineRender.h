// A line that a finger draws through points. It vanishes when the finger lets go of a wrong one.
#pragma once
#include "engine/LineRenderer.h"

class UILineRender {
public:
    // `path` holds places in the list of points. The line lies in their space.
    void OnInit(engine::Ref<engine::LineRenderer> line, std::vector<engine::Ref<engine::Node>> points, std::vector<std::int32_t> path);
    // Every frame. True once the path was drawn, from either end; then the line stays.
    bool OnUpdate();

private:
    void SelectPoints(engine::Vec2 finger);
    void DrawLinesMove(engine::Vec2 finger);
    bool IsFinish() const;

    engine::Ref<engine::LineRenderer> m_line;
    std::vector<engine::Ref<engine::Node>> m_listPoints;
    std::vector<std::int32_t> m_path, m_listPointNumber;  // to draw, and drawn through
    engine::Vec2 m_pressPos;                              // in pixels of the screen
    static constexpr std::int32_t kNone = -1;
    std::int32_t m_finger = kNone;  // that draws
    bool m_isComplete = false;
};

/*
 * Lets one finger draw a line through points and tells when it followed the path. OnUpdate chooses
 * the finger, SelectPoints collects the points it passes in m_listPointNumber, and DrawLinesMove
 * rebuilds the line from that list. When the finger leaves, IsFinish decides whether the list
 * stays or is emptied for another try.
 */
#include "tasks/UILineRender.h"

#include <algorithm>

#include "engine/Input.h"
#include "tasks/Feedback.h"
#include "tasks/Finger.h"

using engine::Vec2;
using engine::Vec3;

void UILineRender::OnInit(engine::Ref<engine::LineRenderer> line, std::vector<engine::Ref<engine::Node>> points, std::vector<std::int32_t> path) {
    m_line = std::move(line);
    m_listPoints = std::move(points);
    m_path = std::move(path);
}

bool UILineRender::OnUpdate() {
    if (m_isComplete || !m_line) return m_isComplete;
    const engine::Input& input = engine::Input::Instance();
    for (const engine::Touch& touch : input.Touches()) {
        // Once a point is collected, a further finger cannot take the line over.
        if (touch.phase != engine::TouchPhase::Began || !m_listPointNumber.empty()) continue;
        m_finger = touch.id;  // the last one that came down: those before it only rest on the screen
        // SelectPoints sweeps from here. With the place of an earlier finger it would collect
        // points that this one never passed.
        m_pressPos = touch.position;
    }
    const engine::Touch* finger = input.FindTouch(m_finger);
    if (finger && !finger->IsOver()) {
        SelectPoints(finger->position);
        DrawLinesMove(finger->position);
    } else if (std::exchange(m_finger, kNone) != kNone) {
        // m_finger is already kNone here, so this runs once for each release, and DrawLinesMove
        // adds no end at the finger. After a wrong path the list is empty and so is the line.
        m_isComplete = IsFinish();
        if (!m_isComplete) m_listPointNumber.clear();
        DrawLinesMove(m_pressPos);
    }
    return m_isComplete;
}

// Also those that a fast finger passed since the last frame.
void UILineRender::SelectPoints(Vec2 finger) {
    constexpr float kStep = 16;
    const Vec2 from = m_pressPos, way = finger - from;
    // Looks about every 16 pixels: a move of 80 gives 5 steps. At least one step keeps the
    // division below valid and tests a finger that rests.
    const int steps = std::max(1, engine::ToInteger<int>(Length(way) / kStep));
    for (int step = 1; step <= steps; ++step) {
        const Vec2 at = from + way * (static_cast<float>(step) / static_cast<float>(steps));
        for (std::int32_t i = 0; i < std::ssize(m_listPoints); ++i) {
            const auto& point = m_listPoints[static_cast<std::size_t>(i)];
            // A point counts at the first pass only, so crossing it again does not spoil the
            // order.
            if (!Finger::IsIn(*point, at) || std::ranges::find(m_listPointNumber, i) != m_listPointNumber.end()) continue;
            m_listPointNumber.push_back(i);
            Feedback::Pop(point);
        }
    }
    m_pressPos = finger;
}

// Through the points, and on to the finger while it lies on the screen.
void UILineRender::DrawLinesMove(Vec2 finger) {
    std::vector<Vec3> line;
    for (std::int32_t point : m_listPointNumber) line.emplace_back(m_listPoints[static_cast<std::size_t>(point)]->LocalPosition());
    if (m_finger != kNone && !line.empty()) line.emplace_back(Finger::PlaceIn(m_line->Owner(), finger));
    m_line->SetPositions(std::move(line));
}

bool UILineRender::IsFinish() const {
    // For the path 0, 1, 2 both 0, 1, 2 and 2, 1, 0 are right, but 0, 2, 1 is not. Both
    // comparisons include the length, so a missing or an extra point fails too.
    return m_listPointNumber == m_path || std::equal(m_path.rbegin(), m_path.rend(), m_listPointNumber.begin(), m_listPointNumber.end());
}

/*
 * Shows a closed path of runes one line at a time and has the player trace each line before the
 * next is shown. OnUpdate runs the example while m_isExample is set, and otherwise counts idle
 * time until it shows the example again. The pointer handlers draw the player's line, and
 * OnPointerUp decides whether it joins the right two runes. Both sides work on the line from
 * Current() to Next(), which m_currentLineIndex moves along m_pointList.
 */
#include "tasks/DrawRuneUI.h"

#include <algorithm>

#include "core/GameTime.h"
#include "engine/Image.h"
#include "engine/Random.h"
#include "tasks/Feedback.h"
#include "ui/AudioSys.h"

static const RegisterWindow<DrawRuneUI> registered;

using engine::PointerData;
using engine::PointerEvent;

void DrawRuneUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_lineRenderExample, "BG/m_lineRenderExample");
    Bind(m_lineRenderMove, "BG/m_lineRenderMove");
    m_points = FindChild("BG/m_tfMovePoints")->Children();
    for (std::int32_t i = 0; i < std::ssize(m_points); ++i) {
        const Ref<Node>& point = m_points[static_cast<std::size_t>(i)];
        const auto fingers = point->GetOrAdd<engine::EventTrigger>();
        fingers->Add(PointerEvent::Down, {this, [this, i](PointerData& data) { OnPointerDown(data, i); }});
        fingers->Add(PointerEvent::Drag, {this, &DrawRuneUI::OnDrag});
        fingers->Add(PointerEvent::Up, {this, &DrawRuneUI::OnPointerUp});
        Light(i, false);
    }
}

void DrawRuneUI::OnInitDataAction() {
    const auto config = Config();
    if (!config) return;
    const auto& given = config->Param;
    if (given[1] != 0) m_statusTime = given[1];
    m_exampleStayTime = given[2];
    if (given[3] != 0) m_delayCloseTime = given[3];
    const auto length = engine::ToInteger<std::int32_t>(given[0]);
    MakePath(length == 0 ? 4 : length);
}

// To and fro between the groups, each rune once.
void DrawRuneUI::MakePath(std::int32_t length) {
    // Runes 0 to 4 form one group and 5 to 9 the other. A length of 4 may give 2, 7, 0, 9 and then
    // 2 again to close the path: five entries, four lines. A repeated rune is drawn again from the
    // same group. That ends, because nine runes use at most five of one group, so a free one is
    // left at each draw.
    constexpr std::int32_t kGroup = 5, kLongest = 9;
    std::int32_t group = engine::RandomInt(0, 2);
    m_pointList.clear();
    while (std::ssize(m_pointList) < std::clamp(length, 1, kLongest)) {
        const std::int32_t rune = engine::RandomInt(kGroup * group, kGroup * (group + 1));
        if (std::ranges::find(m_pointList, rune) != m_pointList.end()) continue;
        m_pointList.push_back(rune);
        group = 1 - group;
    }
    m_pointList.push_back(m_pointList.front());
}

engine::Vec3 DrawRuneUI::GetRuneInnerPosition(std::int32_t index) const {
    constexpr float kNearer = 30;
    const engine::Vec3 position = m_points[static_cast<std::size_t>(index)]->LocalPosition();
    // Shortens the way from the parent's origin by 30, so a rune at (0, 200) gives (0, 170).
    return position - Normalized(position) * kNearer;
}

void DrawRuneUI::Light(std::int32_t index, bool lit) const {
    const Ref<Image> rune = m_points[static_cast<std::size_t>(index)]->Get<Image>();
    rune->SetGray(!lit);
    rune->SetAlpha(lit ? 1 : 0.5f);
}

// Again for whoever does not go on.
void DrawRuneUI::OnUpdate() {
    constexpr float kPatience = 4;
    // The list is empty until a path is made, and Current() and Next() must not be called before
    // that.
    if (m_completed || m_pointList.empty()) return;
    if (m_isExample) return ShowExample();
    m_idle = m_grip.IsHeld() ? 0 : m_idle + GameTime::deltaTime;
    if (m_idle < kPatience) return;
    m_isExample = m_isRepeated = true;
}

void DrawRuneUI::ShowExample() {
    Light(Current(), true);
    Light(Next(), true);
    m_currentStatusTime += GameTime::deltaTime;
    const engine::Vec3 from = GetRuneInnerPosition(Current()), way = GetRuneInnerPosition(Next()) - from;
    // The fraction is capped at 1, so the line stands complete for the rest of the time. With 1 to
    // grow and 0.5 to stay, it is half drawn at 0.5, whole at 1 and gone at 1.5.
    m_lineRenderExample->SetPositions({from, from + way * std::min(m_currentStatusTime / m_statusTime, 1.f)});
    if (m_currentStatusTime >= m_statusTime + m_exampleStayTime) EndExample();
}

void DrawRuneUI::EndExample() {
    m_currentStatusTime = m_idle = 0;
    m_lineRenderExample->SetPositions({});
    m_isExample = false;
    if (m_currentLineIndex == 0) Light(Current(), false);
    if (m_currentLineIndex + 2 < m_pointList.size()) Light(Next(), false);
}

// ---- the player's turn

void DrawRuneUI::OnPointerDown(PointerData& data, std::int32_t index) {
    if (!m_grip.Take(data)) return;
    // A repeated example gives way to the finger, whereas a new one runs on. The start then
    // becomes -1, which matches neither end, so that finger cannot trace a line even if the
    // example ends before it is lifted.
    if (m_isExample && m_isRepeated) EndExample();
    m_startPoint = IsPlayersTurn() ? index : -1;
    if (IsPlayersTurn() && m_lineRenderMove->PositionCount() == 0) m_lineRenderMove->SetPositions({GetRuneInnerPosition(index)});
}

void DrawRuneUI::OnDrag(PointerData& data) {
    if (!IsPlayersTurn() || !m_grip.Is(data)) return;
    // The first drag event adds one vertex, and the later ones only move it. Otherwise the line
    // would grow with each event.
    if (!std::exchange(m_isAddDragPoint, true)) m_lineRenderMove->SetPositionCount(m_lineRenderMove->PositionCount() + 1);
    m_lineRenderMove->SetPosition(m_lineRenderMove->PositionCount() - 1, engine::Vec3(Finger::PlaceIn(m_lineRenderMove->Owner(), data.position)));
}

void DrawRuneUI::OnPointerUp(PointerData& data) {
    // The grip is released before the turn is checked, so a finger lifted during an example does
    // not keep it.
    if (!m_grip.Release(data) || !IsPlayersTurn()) return;
    m_isAddDragPoint = false;
    const std::int32_t end = RuneAt(data.position);
    const bool isForward = m_startPoint == Current() && end == Next(), isBackward = m_startPoint == Next() && end == Current();
    if (!isForward && !isBackward) return DrawTraced();
    // Called on both sides of the increment, so that first the start and then the end of the
    // traced line is lit.
    Light(Current(), true);
    ++m_currentLineIndex;
    Light(Current(), true);
    Feedback::Pop(m_points[static_cast<std::size_t>(Current())]);
    DrawTraced();
    // With five entries the fourth line brings the index to 4, and 4 + 1 equals the size. From
    // then on Next() would read past the end, and m_completed keeps OnUpdate and the handlers from
    // calling it.
    m_completed = m_currentLineIndex + 1 == m_pointList.size();
    m_isExample = !m_completed;
    m_isRepeated = false;
    if (!m_completed) return;
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameCleanPoisonGas);
    TaskComplete(true, m_delayCloseTime, true);
}

void DrawRuneUI::DrawTraced() {
    std::vector<engine::Vec3> traced;
    // Two traced lines give three points. Without any the list is empty, so a failed first try
    // clears the line and the next press sets its first point anew.
    for (std::size_t i = 0; m_currentLineIndex > 0 && i <= m_currentLineIndex; ++i) traced.push_back(GetRuneInnerPosition(m_pointList[i]));
    m_lineRenderMove->SetPositions(std::move(traced));
}

std::int32_t DrawRuneUI::RuneAt(engine::Vec2 screen) const {
    // The first child of a point is the area that counts, not the point's own rectangle.
    const auto rune = std::ranges::find_if(m_points, [&](const Ref<Node>& point) { return Finger::IsIn(*point->Child(0), screen); });
    return rune == m_points.end() ? -1 : static_cast<std::int32_t>(rune - m_points.begin());
}

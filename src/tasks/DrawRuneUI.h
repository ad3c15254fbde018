// A rune shown line by line, to be drawn after it.
#pragma once
#include "engine/LineRenderer.h"
#include "tasks/Finger.h"
#include "tasks/MiniGameBaseUI.h"

class DrawRuneUI : public MiniGameBaseUI {
public:
    ModalType GetModalType() const override { return ModalType::NormalType; }

protected:
    void ScriptGenerator() override;
    void OnInitDataAction() override;
    void OnUpdate() override;

private:
    void MakePath(std::int32_t length);
    void OnPointerDown(engine::PointerData& data, std::int32_t index);
    void OnDrag(engine::PointerData& data);
    void OnPointerUp(engine::PointerData& data);
    void ShowExample();
    void EndExample();
    // Only what is traced, without the end that follows the finger.
    void DrawTraced();
    void Light(std::int32_t index, bool lit) const;
    std::int32_t RuneAt(engine::Vec2 screen) const;  // -1: none
    // A little nearer to the middle than the rune stands.
    engine::Vec3 GetRuneInnerPosition(std::int32_t index) const;
    bool IsPlayersTurn() const { return !m_isExample && !m_completed; }
    std::int32_t Current() const { return m_pointList[m_currentLineIndex]; }
    std::int32_t Next() const { return m_pointList[m_currentLineIndex + 1]; }

    std::vector<Ref<Node>> m_points;  // five suns, then five moons
    Ref<engine::LineRenderer> m_lineRenderExample, m_lineRenderMove;
    std::vector<std::int32_t> m_pointList;  // the path, back to its first rune
    std::size_t m_currentLineIndex = 0;     // lines traced
    Grip m_grip;                            // on the line
    bool m_isExample = true, m_completed = false;
    bool m_isRepeated = false;                                               // the player has seen this example before: his finger ends it
    float m_idle = 0;                                                        // since the example or the last line
    bool m_isAddDragPoint = false;                                           // the player's line has an end that follows the finger
    std::int32_t m_startPoint = -1;                                          // where the finger came down; either end will do
    float m_statusTime = 1, m_exampleStayTime = 0, m_currentStatusTime = 0;  // of the example: to grow, to stay, passed
    float m_delayCloseTime = 1;
};

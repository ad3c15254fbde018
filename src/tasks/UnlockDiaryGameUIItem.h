// A wheel with the digits 0 to 9. Let go it runs on for a second and stops at a digit.
#pragma once
#include "tasks/Finger.h"
#include "ui/UIWindowWidget.h"

class UnlockDiaryGameUIItem : public UIWindowWidget {
public:
    std::int32_t CurShowIndex() const { return m_curShowIndex; }
    void SetDragState(bool canDrag) { m_canDrag = canDrag; }  // else it also stops
    // Fingers are measured in the space of this rectangle.
    void InitRectTrans(const Ref<Node>& parentRect) { m_rectTransform = parentRect; }

protected:
    void ScriptGenerator() override;
    void OnUpdate() override;

private:
    void OnPointerDown(engine::PointerData& data);
    void OnDrag(engine::PointerData& data);
    void OnPointerUp(engine::PointerData& data);
    float StripY() const { return m_tfNumberNode->LocalPosition().y; }
    void MoveStrip(float y);
    // The digits follow each other without end.
    void PlaceDigits(std::int32_t step);

    Ref<Node> m_tfNumberNode, m_rectTransform;
    std::vector<Ref<Node>> m_textList;  // by digit
    float m_textHightVal = 0;
    std::int32_t m_curShowIndex = 0;
    Grip m_grip;
    bool m_canDrag = true, m_isAutoMove = false;
    float m_clickDownPos = 0, m_clickDownTransPos = 0;  // heights of the finger and the strip at the press
    float m_oldPos = 0, m_curPos = 0;                   // of the finger, when it last moved
    float m_vSpeed = 0, m_aSpeed = 0;
    std::int32_t m_stopPosIndex = 0;
};

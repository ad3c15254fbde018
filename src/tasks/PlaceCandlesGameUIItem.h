// A candle that lies beside its dish until a finger sets it up.
#pragma once
#include "tasks/Finger.h"
#include "ui/UIWindowWidget.h"

class PlaceCandlesGameUIItem : public UIWindowWidget {
public:
    bool CanOperate = true;
    bool BFail() const { return m_bFail; }
    // Fingers are measured in the space of this rectangle.
    void InitCandleData(const Ref<Node>& parentRect) { m_rectTransform = parentRect; }

protected:
    void ScriptGenerator() override;
    void OnCreate() override { ResetFailState(); }

private:
    void ResetFailState();
    // Where the finger is.
    engine::Vec2 FromFoot(const engine::PointerData& data) const;
    void OnPointerDown(engine::PointerData& data);
    void OnDrag(engine::PointerData& data);
    void OnPointerUp(engine::PointerData& data);

    Ref<Node> m_goNormal, m_goFail, m_goFailShadow, m_goFailCandle, m_rectTransform;
    bool m_bFail = true;
    Grip m_grip;
};

// The joystick: it stands where the finger came down, and its knob follows the finger.
#pragma once
#include "InPutSys.h"
#include "engine/PointerEvents.h"
#include "ui/UIWindowWidget.h"

class TouchMove : public UIWindowWidget, public IUICtrlMove {
public:
    std::optional<VyxVector2> TryGetMoveDir() override;
    void BreakMove();

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnVisible() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void OnPointDown(engine::PointerData& event);
    void OnPointUp(engine::PointerData& event);
    void DoMovePointUp();
    void UpdateTouchMovePos();
    void UpdateKeyMove();
    engine::Vec2 FingerPos() const;  // in the touch area
    bool IsFingerThere() const;

    Ref<Node> m_arrow, m_touchRect, m_touchMoveBackground, m_touchMoveButton;
    std::int32_t m_moveTouchFingerId = -1;
    bool m_moveTouchPress = false;
    engine::Vec2 m_moveTouchCenterPos;
    std::optional<engine::Vec2> m_moveTouchInitPos;  // of the stick at rest
    VyxVector2 m_moveScreenDir, m_keyMoveScreenDir;
    bool m_keyControl = false;
};

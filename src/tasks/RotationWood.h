// A plank before the window. Turned to its right angle it is nailed there, otherwise it swings back.
#pragma once
#include "tasks/Finger.h"
#include "ui/UIWindowWidget.h"

class RotationWood : public UIWindowWidget {
public:
    // Fingers are measured in the space of `rectBG`. It creaks whenever it has turned by `creakAngle`.
    void InitParam(float targetAngle, const Ref<Node>& rectBG, float creakAngle);

protected:
    void ScriptGenerator() override;

private:
    void OnPointerDown(engine::PointerData& data);
    void OnDrag(engine::PointerData& data);
    void OnPointerUp(engine::PointerData& data);
    void FinishRotation();
    float Angle() const { return engine::WrapDegrees(node()->LocalEuler().z); }
    bool IsRight() const { return std::abs(Angle() - m_targetAngle) <= 1; }

    Grip m_grip;
    Ref<Image> m_imgWood;
    Ref<Node> m_imgNail, m_rectBg;
    float m_targetAngle = 0, m_initAngle = 0;
    float m_rotAngle = 10, m_deltaAngle = 0;  // between two creaks, and since the last one
};

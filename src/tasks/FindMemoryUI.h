// A wheel to be stopped by a hand, until it turns backward.
#pragma once
#include "tasks/Finger.h"
#include "tasks/MiniGameBaseUI.h"

class FindMemoryUI : public MiniGameBaseUI {
protected:
    void ScriptGenerator() override;
    void OnInitDataAction() override;
    void OnUpdate() override;
    void OnDestroy() override {}  // the server is not told

private:
    void PointerDown(engine::PointerData& data);
    void PointerUp(engine::PointerData& data);
    void ChangeSpeed();
    void SpeedUpBackward();
    void CreateBallEffect();

    Ref<Node> m_imgRotation, m_ballEffect;
    Ref<Image> m_imgBall;
    // In degrees a frame.
    float m_selfRotationRate = 2.5f, m_addrate = 0.1f, m_targetSpeed = 4, m_curSpeed = 0;
    float m_delayCloseTime = 2;
    std::int32_t m_value = 1;  // -1: the wheel turns backward
    Hold m_hold;
    bool m_slowdown = false;     // held
    bool m_turnOffDone = false;  // it stood still and gains speed backward
    bool m_isDone = false;
};

// A sad cat that wants to be stroked.
#pragma once
#include "engine/PointerEvents.h"
#include "tasks/MiniGameBaseUI.h"

class CatEventUI : public MiniGameBaseUI {
protected:
    void ScriptGenerator() override;
    void OnCreate() override;
    void OnInitDataAction() override;
    void OnUpdate() override;
    void OnDestroy() override {}  // the server is not told

private:
    void OnPointerDown(engine::PointerData& data);
    void Stroke(engine::Vec2 finger);
    void HeadJump();

    Ref<Image> m_imgClick, m_imgHeart;
    Ref<Node> m_tfHeart, m_hand, m_goEffect;
    float m_intervalTime = 2;                   // of stroking until the cat looks happier
    float m_holdTime = 0, m_fisrtInterval = 0;  // stroked in all, and since its last look
    std::int32_t m_curIndex = 0;                // how often it looked happier
    bool m_isTouched = false;                   // ever
    bool m_isDone = false;
    std::int32_t m_finger = -1;  // that strokes, while others may rest on the screen
    engine::Vec2 m_lastPos;      // where the finger came down
    float m_effTime = -1;        // until when hearts fly
};

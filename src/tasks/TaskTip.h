// Rises, stays for a moment and fades away: a task is done.
#pragma once
#include "core/GameTimer.h"
#include "ui/UIWindow.h"

class TaskTip : public UIWindow {
public:
    // Only once: a tip that already shows keeps its text.
    void Init(std::string_view text);

    ModalType GetModalType() const override { return ModalType::NoneType; }
    void PlayCloseAudio() override {}

protected:
    void ScriptGenerator() override;
    void OnDestroy() override;

private:
    void StartAni();
    void LeaveAni();
    float m_posY = 10, m_moveTime = 0.6f, m_stopTime = 0.8f;
    Ref<GameTimer> m_timer;
    bool m_isStart = false;
    Ref<Label> m_textStr;
    Ref<Node> m_rectText;
};

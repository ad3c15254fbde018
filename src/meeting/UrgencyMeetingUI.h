// The emergency bell: whether the player may ring it now, and how often still.
#pragma once
#include "core/GameTimer.h"
#include "ui/UISys.h"

class UrgencyMeetingUI : public UIWindowTpl<UrgencyMeetingUI> {
public:
    // From the server's last answer.
    void Init();
    bool IsFullScreen() const override { return true; }

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnDestroy() override;

private:
    void ShowWait(const std::string& tip);
    void TimeUpdate();
    void RefreshMeetingBtn();
    void OnClickMeetingBtn();

    Ref<GameTimer> m_gameTimer;
    std::int32_t m_leftTIme = 0, m_leftMeetingCount = 0;
    Ref<Label> m_textTip;
    Ref<Button> m_btnStart;
    Ref<Node> m_imgMask;
};

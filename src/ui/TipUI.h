// Short texts over everything, one after the other.
#pragma once
#include <deque>

#include "UIWindow.h"

class TipUI : public UIWindow {
public:
    // One that waits already is not added again.
    void ShowNewTip(std::string_view tip);

    UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
    bool IsOnlySeen() const override { return true; }
    ModalType GetModalType() const override { return ModalType::NoneType; }
    bool IsCanClear() const override { return false; }
    void PlayCloseAudio() override {}

protected:
    void ScriptGenerator() override;
    void OnUpdate() override { RefreshTip(); }

private:
    enum class Status { Idle, Showing, Pause };
    void SetStatus(Status status);
    void RefreshTip();
    Ref<Label> m_textTip;
    std::deque<std::string> m_waitTip;
    Status m_status = Status::Idle;
    float m_statusTime = 0;
};

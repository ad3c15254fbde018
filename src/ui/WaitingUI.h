// Keeps fingers off everything while a request is under way, and says so when it takes longer.
#pragma once
#include "UIWindow.h"

class WaitingUI : public UIWindow {
public:
    // For the wait `waitId`: the echo number of a request, or a fixed number from one million on. An empty tip shows the
    // window's own.
    void ShowWaitUI(std::uint32_t waitId, std::string_view tip);
    // Whether that was the wait it stands for; 0 means any.
    bool FinWaitUI(std::uint32_t waitId);

    UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
    ModalType GetModalType() const override { return ModalType::TransparentType; }
    bool IsFixedUI() const override { return true; }
    bool OnBackKey() override { return true; }  // it goes by itself
    void PlayCloseAudio() override {}

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void OnVisible() override;
    void OnUpdate() override;

private:
    void StepDots();

    Ref<Node> m_goContain;
    Ref<Image> m_imgAni;
    Ref<Label> m_textTip;
    std::uint32_t m_funcID = 0;
    std::string m_defaultTip;
    bool m_hasTip = false;  // of its own: it stays
    float m_uiLastShowTime = 0;
    int m_imgsIndex = 0;            // of the lantern's pictures
    int m_stringIndex = 0;          // dots behind the text
    float m_stringInternal = 0.3f;  // seconds until the next step of the dots
};

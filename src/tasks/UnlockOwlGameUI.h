// Three taps open the lock of the owl's cage.
#pragma once
#include "tasks/MiniGameBaseUI.h"

class UnlockOwlGameUI : public MiniGameBaseUI {
public:
    ModalType GetModalType() const override { return ModalType::NormalType; }

protected:
    void ScriptGenerator() override;
    void OnInitDataAction() override;
    void OnUpdate() override;

private:
    void OnClickLockBtn();

    Ref<Node> m_imgOwl;
    Ref<Button> m_btnLock;
    Ref<Image> m_imgLock;
    std::int32_t m_currentImgIndex = 0;
    bool m_canClick = true;
    float m_clickBtnTime = 0;  // since the last tap that counted
    float m_lockImgChangeTime = 0, m_delayCloseTime = 0;
};

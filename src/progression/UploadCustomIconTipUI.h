// Reminds a player without photo that there could be one.
#pragma once
#include "core/GameTimer.h"
#include "ui/UISys.h"

class UploadCustomIconTipUI : public UIWindowTpl<UploadCustomIconTipUI> {
protected:
    void ScriptGenerator() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    void OnToggleDontShowChange(bool isOn);
    void OnClickOkBtn();
    void ShowButtons();

    Ref<Node> m_tfBgAnimNode, m_tfBtnNode;
    Ref<Toggle> m_toggleDontShow;
    Ref<Image> m_imgIcon;
    Ref<GameTimer> m_gameTimer;
};

// Gives the player another name, and says what that costs.
#pragma once
#include "ui/UISys.h"

class ChangeNameUI : public UIWindowTpl<ChangeNameUI> {
protected:
    void ScriptGenerator() override;
    void OnCreate() override;

private:
    void ShowCost();
    void OnClickOkBtn();

    Ref<InputField> m_inputName;
    Ref<Node> m_goCost;
    Ref<Image> m_imgCost;
    Ref<Label> m_textOk, m_textCost, m_textDisplay;
};

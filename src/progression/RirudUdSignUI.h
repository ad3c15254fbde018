// The player's motto.
#pragma once
#include "ui/UISys.h"

class RirudUdSignUI : public UIWindowTpl<RirudUdSignUI> {
protected:
    void ScriptGenerator() override;
    void OnCreate() override;

private:
    void OnClickOkBtn();

    Ref<Button> m_btnClose, m_btnOk;
    Ref<InputField> m_inputSign;
};

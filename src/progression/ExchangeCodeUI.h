// Where a code becomes a gift.
#pragma once
#include "progression/SettingSubUI.h"

class ExchangeCodeUI : public SettingSubUI {
protected:
    void ScriptGenerator() override;
    void OnCreate() override;

private:
    void OnClickConfirmBtn();

    Ref<InputField> m_inputCode;
};

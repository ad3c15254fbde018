// The player's motto.
#pragma once
#include "ui/UISys.h"

// A text that is too long gives a tip and leaves the window open for changes.
class RirudUdSignUI : public UIWindowTpl<RirudUdSignUI> {
protected:
    void ScriptGenerator() override;
    void OnCreate() override;

private:
    void OnClickOkBtn();

    Ref<InputField> m_inputSign;
};

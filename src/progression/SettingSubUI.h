// A window that the settings lead to: with the way back to them, and to the lobby.
#pragma once
#include "ui/UISys.h"

class SettingSubUI : public UIWindow {
protected:
    void ScriptGenerator() override;

private:
    void OnClickReturnBtn();
    void OnClickHomeBtn();
};

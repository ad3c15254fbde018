/*
 * Leads out of the window in two ways: the return button goes back to the settings, the home
 * button also closes the settings and the menu page before the main UI is shown.
 */
#include "SettingSubUI.h"

#include "engine/Button.h"
#include "events/ICommUI.h"

void SettingSubUI::ScriptGenerator() {
    BindClick("m_btnReturn", &SettingSubUI::OnClickReturnBtn);
    BindClick("m_btnHome", &SettingSubUI::OnClickHomeBtn);
}

void SettingSubUI::OnClickReturnBtn() {
    Close();
    GameEvent::Get<ICommUI>()->ShowSettingUI();
}
void SettingSubUI::OnClickHomeBtn() {
    Close();
    UISys::Mgr().CloseWindow("SettingUI");
    GameEvent::Get<ICommUI>()->CloseGameMenuPage();
    GameEvent::Get<ICommUI>()->ShowGameMainUI();
}

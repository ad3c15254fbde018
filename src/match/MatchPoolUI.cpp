/*
 * Sends the picked language, 1 or 2, to the settings and closes at once, without waiting for an
 * answer.
 */
#include "match/MatchPoolUI.h"

#include "engine/Button.h"
#include "events/ICommUI.h"
#include "progression/SettingNetMgr.h"

static const RegisterWindow<MatchPoolUI> registered;

void MatchPoolUI::ScriptGenerator() {
    BindClick("m_btnMatchLangOne", &MatchPoolUI::OnClickMatchLangOne);
    BindClick("m_btnMatchLangTwo", &MatchPoolUI::OnClickMatchLangTwo);
}

void MatchPoolUI::Choose(std::int32_t language) {
    SettingNetMgr::Instance().ReqChangeLanguage(language);
    Close();
}

// Told on destruction and not in Choose, so that closing without a choice is reported too.
void MatchPoolUI::OnDestroy() { GameEvent::Get<ICommUI>()->OnMatchPoolUIClose(); }

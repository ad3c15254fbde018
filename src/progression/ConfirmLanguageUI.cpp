/*
 * Asks a question and sends the language request only when the player agrees. Init fills the
 * labels and stores the id that OnClickSure sends, so it must run after ScriptGenerator has bound
 * the labels and before the click.
 */
#include "ConfirmLanguageUI.h"

#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "progression/SettingNetMgr.h"

static const RegisterWindow<ConfirmLanguageUI> registered;

void ConfirmLanguageUI::ScriptGenerator() {
    Bind(m_textTitle, "m_textTitle");
    Bind(m_textDesc, "m_textDesc");
    BindClick("m_btnCancel", &ConfirmLanguageUI::Close);
    Bind(m_textCancel, "m_btnCancel/m_textCancel");
    BindClick("m_btnSure", &ConfirmLanguageUI::OnClickSure);
    Bind(m_textSure, "m_btnSure/m_textSure");
}

void ConfirmLanguageUI::Init(std::int32_t languageId) {
    constexpr std::int32_t kTextTitle = 20200023, kTextQuestion = 20200024;
    // Kept until the click; cancelling just closes the window.
    m_languageId = languageId;
    m_textTitle->SetText(TextConfigMgr::Instance().GetText(kTextTitle));
    m_textDesc->SetText(TextConfigMgr::Instance().GetText(kTextQuestion));
}

void ConfirmLanguageUI::OnClickSure() {
    SettingNetMgr::Instance().ReqChangeLanguage(m_languageId);
    Close();
}

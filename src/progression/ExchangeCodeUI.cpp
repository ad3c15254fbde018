/*
 * Reads a code from the input field, checks it and sends it to the server through SettingNetMgr.
 */
#include "ExchangeCodeUI.h"

#include "SettingNetMgr.h"
#include "core/DStringUtil.h"
#include "engine/Button.h"
#include "engine/InputField.h"

static const RegisterWindow<ExchangeCodeUI> registered;

void ExchangeCodeUI::ScriptGenerator() {
    SettingSubUI::ScriptGenerator();
    Bind(m_inputCode, "m_rectBg/m_inputCode");
    BindClick("m_rectBg/m_btnConfirm", &ExchangeCodeUI::OnClickConfirmBtn);
}

void ExchangeCodeUI::OnCreate() { m_inputCode->Activate(); }

void ExchangeCodeUI::OnClickConfirmBtn() {
    constexpr std::int32_t kTextEmpty = 20200017, kTextTooLong = 20200021;
    constexpr std::int32_t kTooLong = 30;
    const std::string code(engine::Trim(m_inputCode->Text()));  // copied ones bring blanks along
    if (code.empty()) return UISys::Mgr().ShowTipMsg(kTextEmpty);
    // kTooLong is the first length refused: 29 characters pass, 30 do not, and the message
    // therefore names 29 as the limit.
    if (DStringUtil::GetUtf8Len(code) >= kTooLong) return UISys::Mgr().ShowTipMsg(kTextTooLong, kTooLong - 1);
    SettingNetMgr::Instance().ExchangeGiftReq(code);
}

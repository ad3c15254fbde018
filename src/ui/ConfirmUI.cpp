/*
 * Shows a question with one confirm button, all of it taken from a shared parameter object. Init
 * has to run before the confirm button is used, since it stores the parameters and callbacks that
 * the click handlers need. The cross and the back key share one path to the cancel callback, while
 * the confirm button has its own.
 */
#include "ConfirmUI.h"

#include "UICommonCfg.h"
#include "core/DLogger.h"
#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/Layout.h"

static const RegisterWindow<ConfirmUI> registered;

void ConfirmUI::ScriptGenerator() {
    Bind(m_btnMask, "m_btnMask");
    Bind(m_rectBg, "m_rectBg");
    Bind(m_textContent, "m_rectBg/m_contentBg/m_textContent");
    Bind(m_tfExtra, "m_rectBg/m_contentBg/m_tfExtra");
    BindClick(m_btnClose, "m_rectBg/m_btnClose", &ConfirmUI::OnClickClose);
    Bind(m_textTitle, "m_rectBg/m_textTitle");
    BindClick(m_btnComfirm, "m_rectBg/m_btnComfirm", &ConfirmUI::OnClickConfirm);
    Bind(m_textCost, "m_rectBg/m_btnComfirm/m_textCost");
    Bind(m_imgCost, "m_rectBg/m_btnComfirm/m_imgCost");
    Bind(m_textConfirm, "m_rectBg/m_btnComfirm/m_textConfirm");
}

void ConfirmUI::Init(std::shared_ptr<const ConfirmParam> param) {
    m_param = std::move(param);
    // An id of 0 counts as not given, and the plain text is used instead.
    m_param->m_MedalID ? SetTitle(m_param->m_MedalID) : SetTitle(m_param->m_title);
    m_param->m_contenId ? SetContent(m_param->m_contenId) : SetContent(m_param->m_content);
    if (m_param->m_bgSize != engine::Vec2{}) m_rectBg->SetSizeDelta(m_param->m_bgSize);
    ShowButton();
    m_btnClose->Owner().SetActive(m_param->ShowCloseBtn);
    m_btnComfirm->Owner().SetActive(!m_param->HideConfirmBtn);
    m_cancelCallback = m_param->m_cancelCallback;
    m_confirmCallback = m_param->m_confirmCallback;
    // Comes last, so that what the caller changes on the dialog is not overwritten by the steps
    // above.
    m_param->CreateExtraAction(this, m_tfExtra);
}

// With its label, else with what it costs.
void ConfirmUI::ShowButton() {
    // The label and the price exclude each other: without a label a cost of 5 is shown as "×5"
    // beside the currency's icon, with one both price parts are hidden.
    const bool showCost = m_param->BtnText.empty();
    m_imgCost->Owner().SetActive(showCost);
    m_textCost->Owner().SetActive(showCost);
    m_textConfirm->Owner().SetActive(!showCost);
    m_textConfirm->SetText(m_param->BtnText);
    m_textCost->SetText(showCost ? engine::Format("×{0}", m_param->m_cost) : "");
    if (!showCost) return;
    UICommonCfg::SetSprite(m_imgCost, UICommonCfg::GetCurrencyIconName(m_param->m_currencyType, false));
    // Follows the new text and icon, so that the button is laid out with them and not with the
    // former ones.
    engine::Layout::Rebuild(&m_btnComfirm->Owner());
}

// 0 gives an empty title without asking the text table.
void ConfirmUI::SetTitle(std::int32_t textId) { SetTitle(textId ? TextConfigMgr::Instance().GetText(textId) : std::string()); }
void ConfirmUI::SetTitle(std::string_view text) { m_textTitle->SetText(text); }
void ConfirmUI::SetContent(std::int32_t textId) { m_textContent->SetText(textId ? TextConfigMgr::Instance().GetText(textId) : std::string()); }
void ConfirmUI::SetContent(std::string_view text) {
    // Reached from Init when neither a content id nor a content text is given. The overload for
    // ids makes no such check.
    if (text.empty()) DLogger::EditorFatal("empty content");
    m_textContent->SetText(text);
}

void ConfirmUI::OnClickClose() {
    // Closes before the callback, so whatever the callback opens comes after this dialog was told
    // to close.
    Close();
    m_cancelCallback();
}

// Works as a cancel even when the cross is hidden by `ShowCloseBtn`.
bool ConfirmUI::OnBackKey() {
    OnClickClose();
    return true;
}

void ConfirmUI::OnClickConfirm() {
    // When the parameters keep the dialog open, the callback runs again at each further click, and
    // closing is left to the caller or the cross.
    if (m_param->CloseWhenClickConfirm) Close();
    m_confirmCallback();
}

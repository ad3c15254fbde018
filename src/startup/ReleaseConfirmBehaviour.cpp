/*
 * Fills two dialogs and passes their clicks to whoever asked the question. Wake looks up the
 * labels and buttons once and binds the clicks; each ShowConfirm then switches the dialog on and
 * replaces the text and the stored handlers. A dialog therefore holds one question at a time, the
 * latest. The plain one closes on a click, while the one with the help button stays open.
 */
#include "ReleaseConfirmBehaviour.h"

#include "StartupTextConfigMgr.h"
#include "engine/Text.h"

namespace {

constexpr std::int32_t kTextConfirm = 1044, kTextCancel = 1045, kTextTitle = 1046, kTextHelp = 1047;

const engine::RegisterComponent<ReleaseConfirmBehaviour> confirm;
const engine::RegisterComponent<ReleaseConfirmBehaviourIos> help;

}  // namespace

void ReleaseDialog::Wake() { SetLabel(m_titleText, kTextTitle); }

void ReleaseDialog::SetLabel(const engine::Ref<engine::Label>& label, std::int32_t textId) {
    const std::string text = StartupTextConfigMgr::Instance().GetText(textId);
    if (label && !text.empty()) label->SetText(text);
}

void ReleaseDialog::Bind(const std::string& button, engine::Handler<> onClick) {
    Owner().Get<engine::Button>("GoButton/" + button)->SetClick(std::move(onClick));
}

void ReleaseDialog::Show(const std::string& content) {
    Owner().SetActive(true);
    constexpr std::size_t kMost = 300;  // letters that a server may fill the dialog with
    m_contentText->SetText(engine::First16(content, kMost));
}

void ReleaseConfirmBehaviour::Wake() {
    ReleaseDialog::Wake();
    // Refers to the whole button and not just its label, so that ShowConfirm can hide it for
    // questions with a single answer.
    m_goCancelBtn = Owner().Find("GoButton/ButtonCancel");
    m_confirmText = ButtonLabel("ButtonConfirm");
    SetLabel(m_confirmText, kTextConfirm);
    SetLabel(ButtonLabel("ButtonCancel"), kTextCancel);
    Bind("ButtonConfirm", {this, &ReleaseConfirmBehaviour::ConfirmOnClick});
    Bind("ButtonCancel", {this, &ReleaseConfirmBehaviour::CancelOnClick});
}

void ReleaseConfirmBehaviour::ShowConfirm(const std::string& content, const std::string& confirmText, bool showCancel, engine::Handler<> confirmAction,
                                          engine::Handler<> cancelAction) {
    Show(content);
    m_goCancelBtn->SetActive(showCancel);
    // The dialog is reused, so the usual word must be set again; otherwise a word from an earlier
    // question, such as the one for trying again, would remain.
    if (confirmText.empty()) SetLabel(m_confirmText, kTextConfirm);
    else m_confirmText->SetText(confirmText);
    m_confirmAction = std::move(confirmAction);
    m_cancelAction = std::move(cancelAction);
}

void ReleaseConfirmBehaviour::ConfirmOnClick() {
    // Closed before the handler runs, because the handler may ask the next question in this same
    // dialog. Closing afterwards would hide that new question.
    Owner().SetActive(false);
    m_confirmAction();
}

void ReleaseConfirmBehaviour::CancelOnClick() {
    Owner().SetActive(false);
    m_cancelAction();
}

void ReleaseConfirmBehaviourIos::Wake() {
    ReleaseDialog::Wake();
    SetLabel(ButtonLabel("ButtonConfirm"), kTextConfirm);
    SetLabel(ButtonLabel("ButtonHelp"), kTextHelp);
    // The lambda reads the member at the time of the click, so one binding serves every later
    // ShowConfirm.
    Bind("ButtonConfirm", {this, [this] { m_confirmAction(); }});
    Bind("ButtonHelp", {this, [this] { m_helpAction(); }});
}

void ReleaseConfirmBehaviourIos::ShowConfirm(const std::string& content, engine::Handler<> confirmAction, engine::Handler<> helpAction) {
    Show(content);
    m_confirmAction = std::move(confirmAction);
    m_helpAction = std::move(helpAction);
}

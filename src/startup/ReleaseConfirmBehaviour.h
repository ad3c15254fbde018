// The dialogs of the start. They are off until they have something to say.
#pragma once
#include "engine/Button.h"
#include "engine/Label.h"

// What both have: a title, a text, and a confirm button among others in "GoButton".
class ReleaseDialog : public engine::Component {
public:
    static void Fields(auto field) {
        field("m_titleText", &ReleaseDialog::m_titleText);
        field("m_contentText", &ReleaseDialog::m_contentText);
    }

protected:
    void Wake() override;
    engine::Ref<engine::Label> ButtonLabel(const std::string& button) const { return Owner().Get<engine::Label>("GoButton/" + button + "/Title"); }
    // The scene's own word stays when there is no such text.
    static void SetLabel(const engine::Ref<engine::Label>& label, std::int32_t textId);
    void Bind(const std::string& button, engine::Handler<> onClick);
    void Show(const std::string& content);

private:
    engine::Ref<engine::Label> m_titleText, m_contentText;
};

class ReleaseConfirmBehaviour : public ReleaseDialog {
public:
    // Without a text the confirm button says "OK" in the player's language.
    void ShowConfirm(const std::string& content, const std::string& confirmText, bool showCancel, engine::Handler<> confirmAction,
                     engine::Handler<> cancelAction);
    void ConfirmOnClick();
    void CancelOnClick();

protected:
    void Wake() override;

private:
    engine::Ref<engine::Node> m_goCancelBtn;
    engine::Ref<engine::Label> m_confirmText;
    engine::Handler<> m_confirmAction, m_cancelAction;
};

// Leads to a help page besides. It stays open.
class ReleaseConfirmBehaviourIos : public ReleaseDialog {
public:
    void ShowConfirm(const std::string& content, engine::Handler<> confirmAction, engine::Handler<> helpAction);

protected:
    void Wake() override;

private:
    engine::Handler<> m_confirmAction, m_helpAction;
};

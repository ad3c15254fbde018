// The terms as a web page, with the player's answer below it.
#pragma once
#include "ui/UIWindow.h"

class UserPrivacyUI : public UIWindow {
public:
    void Init(const std::string& title, const std::string& contentUrl);

protected:
    void ScriptGenerator() override;

private:
    void OnClickAgree();
    void OnClickNoAgree();
    void OnClickCloseBtn();

    Ref<Label> m_textTitle;
    Ref<Node> m_textContent;
};

// Name and password, in builds without the publisher's account.
#pragma once
#include "ui/UIWindowWidget.h"

class AccountLoginWidget : public UIWindowWidget {
public:
    void AskAgain();  // after a refusal: the next password takes the place of the last one

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnVisible() override;

private:
    void OnNameChanged(std::string name);
    void OnClickLogin();
    void Hide() { Show(false); }

    Ref<InputField> m_user, m_pwd;
};

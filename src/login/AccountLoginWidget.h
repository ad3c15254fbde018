// Name and password, in builds without the publisher's account.
#pragma once
#include "ui/UIWindowWidget.h"

class AccountLoginWidget : public UIWindowWidget {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnVisible() override;

private:
    void OnClickLogin();
    void Hide() { Show(false); }

    Ref<InputField> m_user, m_pwd;
};

// Opens and closes the windows on the way from the start into the lobby.
#pragma once
#include <string>

#include "ui/IUiController.h"

class LoginUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void ShowMainLogin();
    void CloseMainLogin();
    void ShowAuthUI();
    void ShowCreateRoleUI();
    void CloseCreateRoleUI();
    void ShowNotifyUI(std::string title, std::string contentUrl, bool isLogin);
    void CloseNotifyUI();
};

class UserPrivacyUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void ShowUserPrivacyUI(std::string title, std::string contentUrl);
};

// Opens the windows of invitations when somebody asks to play together, or the player wants to ask.
#pragma once
#include "ui/IUiController.h"

class MatchUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void ShowTeamInviteUI();
    void ShowInviteUI();
    void CloseInviteUI();
};

// Opens the friends window.
#pragma once
#include "social/FriendUITabType.h"
#include "ui/IUiController.h"

class FriendUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    // ShowWindow must come first, since Init runs on the window it returns.
    void ShowFriendUI(FriendUITabType tabType);
};

// Opens and closes the lobby.
#pragma once
#include "ui/IUiController.h"

class GameMainUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void ShowGameMainUI();
    void CloseGameMainUI();
};

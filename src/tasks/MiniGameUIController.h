// Opens the window of a mini-game.
#pragma once
#include "ui/IUiController.h"

class MiniGameUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void ShowMiniGameUI(std::int32_t miniGameID);
};

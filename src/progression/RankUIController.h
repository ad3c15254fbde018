// Opens the rankings when an event asks for them.
#pragma once
#include "ui/IUiController.h"

class RankUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void ShowPlayerRankUI();
};

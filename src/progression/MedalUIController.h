// Presents new medals when the lobby asks for it.
#pragma once
#include "ui/IUiController.h"

class MedalUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void ShowGetMedalUI();
};

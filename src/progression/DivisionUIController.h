// Opens the windows about divisions when events ask for them.
#pragma once
#include <memory>

#include "ui/IUiController.h"

struct DivisionChangeParam;

class DivisionUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void ShowMasterRankingUI();
    void ShowDivisionChangeUI(std::shared_ptr<DivisionChangeParam> param);
};

// Opens the bag's windows for whoever asks.
#pragma once
#include <memory>

#include "ui/IUiController.h"

struct UseGoodsParam;

class BagUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void ShowBagMainUI();
    void ShowUseGoodsUI(std::shared_ptr<UseGoodsParam> param);
};

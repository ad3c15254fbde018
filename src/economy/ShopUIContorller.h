// Opens the shop's windows for whoever asks.
#pragma once
#include <memory>

#include "ui/IUiController.h"

namespace net {
struct CSOneShopItemData;
}

class ShopUIContorller : public IUiController {
public:
    void RegUIMessage() override;

private:
    void ShowShopUI(std::int32_t type);
    void ShowShopBuyGoodsUI(std::shared_ptr<const net::CSOneShopItemData> data);
};

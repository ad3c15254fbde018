/*
 * Turns two `IShopUI` events into windows, so callers need not know the window classes.
 */
#include "economy/ShopUIContorller.h"

#include "economy/ShopBuyGoodsUI.h"
#include "economy/ShopUI.h"
#include "events/IShopUI.h"

static const RegisterController<ShopUIContorller> registered;

void ShopUIContorller::RegUIMessage() {
    GameEvent::AddListener(IShopUI_Event::ShowShopUI, {this, &ShopUIContorller::ShowShopUI});
    GameEvent::AddListener(IShopUI_Event::ShowShopBuyGoodsUI, {this, &ShopUIContorller::ShowShopBuyGoodsUI});
}
// The window is shown first and the shop chosen afterwards, because the tabs exist only once the
// window has been built.
void ShopUIContorller::ShowShopUI(std::int32_t type) {
    if (const auto shops = UISys::Mgr().ShowWindow<ShopUI>()) shops->ShowShop(type);
}
void ShopUIContorller::ShowShopBuyGoodsUI(std::shared_ptr<const net::CSOneShopItemData> data) {
    if (const auto window = UISys::Mgr().ShowWindow<ShopBuyGoodsUI>()) window->InitUI(data);
}

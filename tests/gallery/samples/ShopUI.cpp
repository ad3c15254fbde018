/*
 * Walks through the shop by clicking its tabs: first a shop, then, where asked, a kind of goods
 * inside it. FillShop supplies the offers.
 */
#include "economy/ShopUI.h"
#include "Support.h"
#include "engine/Button.h"
#include "gallery/Sample.h"
#include "gallery/samples/Shop.h"

namespace {

// Tabs stand behind their template.
void Open(ShopUI& window, int shop, int goods = 0) {
    window.FindChild("Content/OtherPanel/TabNode/m_tftabroot")->Child(shop)->Get<engine::Button>()->OnClick().Send();
    // Gives the chosen shop two frames to build its page before the goods tabs are looked up.
    test::Frames(2);
    // Zero leaves the goods tabs alone. The blank at the end of the path belongs to the node's
    // name and must stay.
    if (goods) window.FindChild("Content/m_rectPageNode/ShopPage/m_tfTabRoot ")->Child(goods)->Get<engine::Button>()->OnClick().Send();
    test::Frames(2);
}

const gallery::Sample<ShopUI> shop({
    {"", [](ShopUI& window) { Open(window, 1); }, sample::FillShop},
    {"pets", [](ShopUI& window) { Open(window, 1, 2); }, sample::FillShop},
    {"frames", [](ShopUI& window) { Open(window, 2, 4); }, sample::FillShop},
    {"items", [](ShopUI& window) { Open(window, 3, 6); }, sample::FillShop},
    {"empty", [](ShopUI& window) { Open(window, 3, 5); }, sample::FillShop},
    {"hot", [](ShopUI& window) { Open(window, 4); }, sample::FillShop},
});

}  // namespace

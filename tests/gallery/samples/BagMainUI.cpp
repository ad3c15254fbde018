/*
 * Walks the filled bag through its tabs by sending the clicks a player would make. Open presses a
 * main tab, then, if asked, a tab within the page that came up.
 */
#include "economy/BagMainUI.h"
#include "Support.h"
#include "engine/Button.h"
#include "gallery/Sample.h"
#include "gallery/samples/Goods.h"

namespace {

// Tabs stand behind their template.
void Open(BagMainUI& window, int tab, std::string_view page = "", int subTab = 0) {
    // Child 0 is the template, so the first tab is 1.
    window.FindChild("TabNode/m_tftabroot")->Child(tab)->Get<engine::Button>()->OnClick().Send();
    test::Frames(2);
    // With subTab 0 the page stays as it opened and its name is not used. The space after
    // m_tfTabRoot belongs to the path; without it the node would not be found.
    if (subTab) window.FindChild("m_rectPageNode/" + std::string(page) + "/m_tfTabRoot ")->Child(subTab)->Get<engine::Button>()->OnClick().Send();
    test::Frames(2);
}

// The keys of mayBeEmpty are patterns, so one line can cover the same place on two pages.
const gallery::Sample<BagMainUI> bag(
    {
        {"", [](BagMainUI&) {}, sample::FillBag},
        {"pets", [](BagMainUI& window) { Open(window, 1, "BagMainUIFashionPage", 2); }, sample::FillBag},
        {"frames", [](BagMainUI& window) { Open(window, 2); }, sample::FillBag},
        {"bubbles", [](BagMainUI& window) { Open(window, 2, "BagDecoratePage", 2); }, sample::FillBag},
        {"items", [](BagMainUI& window) { Open(window, 3); }, sample::FillBag},
        {"materials", [](BagMainUI& window) { Open(window, 3, "BagItemPage", 2); }, sample::FillBag},
    },
    {.mayBeEmpty = {{"(Fashion|Decorate)Page/.*/m_textNum", "one has an outfit or a frame once"},
                    {"BagDecoratePage/m_tfItemDetail/m_imgIcon", "a larger picture lies over it"}}});

}  // namespace

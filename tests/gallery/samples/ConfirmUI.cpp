/*
 * Puts three questions through Ask, which moves a parameter into the shared pointer that Init
 * takes. Fields a state does not name keep their defaults.
 */
#include "ui/ConfirmUI.h"
#include "gallery/Sample.h"

static void Ask(ConfirmUI& window, ConfirmParam param) { window.Init(std::make_shared<ConfirmParam>(std::move(param))); }

static const gallery::Sample<ConfirmUI> sample({
    {"", [](ConfirmUI& window) { Ask(window, {.m_MedalID = 20010029, .m_contenId = 20510008, .BtnText = "Continue"}); }},
    {"cost",
     [](ConfirmUI& window) {
         // The price stands in the text and in m_cost; the two are independent and have to be kept
         // equal by hand.
         Ask(window, {.m_title = "Notice", .m_content = "Spend 1200 diamonds to unlock Autumn cloak", .m_cost = 1200, .m_currencyType = 3});
     }},
    {"closed",
     [](ConfirmUI& window) {
         // Close and confirm buttons are both hidden: the text asks for the game itself to be
         // closed.
         Ask(window, {.m_title = "Notice",
                      .m_content = "The language is changed. Please close the game and open it again.",
                      .BtnText = "OK",
                      .ShowCloseBtn = false,
                      .HideConfirmBtn = true});
     }},
});

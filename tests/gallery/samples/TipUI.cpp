/*
 * Shows the tip with a short sentence and with one long enough to test how it fits.
 */
#include "ui/TipUI.h"
#include "gallery/Sample.h"

static const gallery::Sample<TipUI> sample({
    {"", [](TipUI& tip) { tip.ShowNewTip("You already sent this friend coins today"); }},
    {"long", [](TipUI& tip) { tip.ShowNewTip("Please accept the user agreement and privacy policy before you choose a server"); }},
});

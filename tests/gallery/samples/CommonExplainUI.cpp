/*
 * Opens the window and fills it through InitUI with one pair of numbers.
 */
#include "ui/CommonExplainUI.h"
#include "gallery/Sample.h"

static const gallery::Sample<CommonExplainUI> sample({
    {"",
     [](CommonExplainUI& window) {
         window.InitUI({20580022, 20510037});
     }},
});

/*
 * Displays the loading window a tenth of a second after a default Init.
 */
#include "ui/LoadingUI.h"
#include "Support.h"
#include "gallery/Sample.h"

static const gallery::Sample<LoadingUI> sample({
    {"",
     [](LoadingUI& window) {
         window.Init({});
         test::StepSeconds(0.1);
     }},
});

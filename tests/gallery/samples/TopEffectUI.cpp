/*
 * Plays one effect on the top layer and stops half a second in.
 */
#include "ui/TopEffectUI.h"
#include "Support.h"
#include "gallery/Sample.h"

static const gallery::Sample<TopEffectUI> sample({
    {"",
     [](TopEffectUI& window) {
         window.PlayUIEffect(51, {}, "gold");
         test::StepSeconds(0.5);
     }},
});

#include "ui/WaitingUI.h"
#include "Support.h"
#include "gallery/Sample.h"

static const gallery::Sample<WaitingUI> sample({
    {"",
     [](WaitingUI& window) {
         window.ShowWaitUI(7, "");
         test::StepSeconds(1.8);
     }},
});

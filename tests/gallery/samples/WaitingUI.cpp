#include "Support.h"
#include "gallery/Sample.h"
#include "ui/WaitingUI.h"

static const gallery::Sample<WaitingUI> sample({
    {"", [](WaitingUI& window) {
        window.ShowWaitUI(7, "");
        test::StepSeconds(1.8);
    }},
});

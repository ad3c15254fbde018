/*
 * Shows the waiting window without words and with a text about reconnecting, 1.8 seconds after the
 * call.
 */
#include "ui/WaitingUI.h"
#include "Support.h"
#include "core/TextConfigMgr.h"
#include "gallery/Sample.h"

// Builds the sample's step for one text, where 0 means no text. The number is captured by value
// because the lambda outlives this call.
static auto showWith(std::int32_t tip) {
    return [tip](WaitingUI& window) {
        window.ShowWaitUI(7, tip ? TextConfigMgr::Instance().GetText(tip) : "");
        test::StepSeconds(1.8);
    };
}

static const gallery::Sample<WaitingUI> sample({{"", showWith(0)}, {"reconnecting", showWith(20020052)}});

// Opens and closes the wait screen.
#pragma once
#include <string>

#include "IUiController.h"

class WaittingUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    // The empty tip makes the window fall back on its own text, so both events share one path.
    void ShowWaitUI(std::uint32_t waitId) { ShowWaitUITip(waitId, ""); }
    void ShowWaitUITip(std::uint32_t waitId, std::string tip);
    void FinWaitUI(std::uint32_t waitId);
};

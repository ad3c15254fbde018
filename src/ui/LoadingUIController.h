// Opens and closes the loading screen.
#pragma once
#include "IUiController.h"
#include "engine/Handler.h"

// The handlers are private, as they are reached only through the events that `RegUIMessage`
// listens to.
class LoadingUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void ShowLoadingUI(engine::Handler<> action);
    void CloseLoadingUI();
    void OnLoadFinish();
    void OnLevelLoaded() {}
};

// Opens and closes the two confirm dialogs.
#pragma once
#include <memory>

#include "IUiController.h"

// Declarations are enough here, because the handlers take the parameters only through shared
// pointers.
struct ButtonTipTitleConfirmUIParam;
struct ConfirmParam;

class ConfirmUIContrller : public IUiController {
public:
    // Has to run before the events are raised; an earlier one does not reach these handlers.
    void RegUIMessage() override;

private:
    void ShowTipTitleConfirmUI(std::shared_ptr<ButtonTipTitleConfirmUIParam> param);
    void CloseTipTitleConfirmUI();
    void ShowConfirmUI(std::shared_ptr<ConfirmParam> param);
    void CloseConfirmUI();
};

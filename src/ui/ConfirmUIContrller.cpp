/*
 * Connects four global UI events to the two confirm dialogs, so callers raise an event and need
 * not know the windows. RegUIMessage adds the listeners; from then on a show event opens its
 * window and passes the parameters on to Init, and a close event closes the window by its type.
 */
#include "ConfirmUIContrller.h"

#include "ButtonConfirmUIMgr.h"
#include "ButtonTipTitleConfirmUI.h"
#include "ConfirmUI.h"
#include "UISys.h"
#include "events/ICommUI.h"

static const RegisterController<ConfirmUIContrller> registered;

void ConfirmUIContrller::RegUIMessage() {
    GameEvent::AddListener(ICommUI_Event::ShowTipTitleConfirmUI, {this, &ConfirmUIContrller::ShowTipTitleConfirmUI});
    GameEvent::AddListener(ICommUI_Event::CloseTipTitleConfirmUI, {this, &ConfirmUIContrller::CloseTipTitleConfirmUI});
    GameEvent::AddListener(ICommUI_Event::ShowConfirmUI, {this, &ConfirmUIContrller::ShowConfirmUI});
    GameEvent::AddListener(ICommUI_Event::CloseConfirmUI, {this, &ConfirmUIContrller::CloseConfirmUI});
}

void ConfirmUIContrller::ShowTipTitleConfirmUI(std::shared_ptr<ButtonTipTitleConfirmUIParam> param) {
    // The skip check comes before the window is opened, so a skipped question does not appear even
    // briefly. The parameters are dereferenced here and must not be null.
    if (!ButtonConfirmUIMgr::Instance().CheckSkip(*param)) UISys::Mgr().ShowWindow<ButtonTipTitleConfirmUI>()->Init(param);
}
void ConfirmUIContrller::CloseTipTitleConfirmUI() { UISys::Mgr().CloseWindow<ButtonTipTitleConfirmUI>(); }
// The plain dialog has no skip check and opens at each event.
void ConfirmUIContrller::ShowConfirmUI(std::shared_ptr<ConfirmParam> param) { UISys::Mgr().ShowWindow<ConfirmUI>()->Init(param); }
void ConfirmUIContrller::CloseConfirmUI() { UISys::Mgr().CloseWindow<ConfirmUI>(); }

/*
 * Listens for events that ask for a window and shows a tip while no window class of that name is
 * registered, testing this anew at each event.
 */
#include "login/MissingWindows.h"

#include "core/TextConfigMgr.h"
#include "events/ICommUI.h"
#include "ui/UISys.h"

namespace {

struct Missing : engine::Ending {
    template <class... Args>
    void Watch(const EventId<Args...>& event, std::string_view window) {
        // The name is kept as a view, so it has to outlive the listener, as a literal does.
        GameEvent::AddListener(event, {this, [window](Args...) {
            if (!UIWindowClass::All().contains(window)) UISys::Mgr().ShowTipMsg(ID_TIPS_NOT_OPEN);
        }});
    }
};

}  // namespace

void SayWhatIsMissing() {
    static const engine::Own<Missing> missing = engine::Make<Missing>();
    missing->Watch(ICommUI_Event::ShowGmPannel, "GMPanel");
}

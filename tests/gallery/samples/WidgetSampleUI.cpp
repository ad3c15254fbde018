/*
 * Shows the standard widgets in a window made for the purpose, with one input field focused or one
 * button held. The long list asks Row for an entry when it needs one, so ten thousand rows need no
 * list of data behind them.
 */
#include "engine/Canvas.h"
#include "engine/Input.h"
#include "engine/InputField.h"
#include "engine/RecyclingList.h"
#include "gallery/Sample.h"

using namespace engine;

namespace {

// Every widget in every state, a line in each language, and a list of ten thousand rows.
struct WidgetSampleUI : UIWindow {
    bool IsFullScreen() const override { return true; }
    ModalType GetModalType() const override { return ModalType::NoneType; }
    void OnCreate() override { m_go->GetInChildren<RecyclingList>()->Init(10000, this, &WidgetSampleUI::Row); }
    Ref<ListEntry> Row(RecyclingList& list, std::int32_t index) {
        // Number and height are set on each call, because an entry taken from the list may have
        // served another row before.
        Ref<ListEntry> entry = list.Take("m_item");
        entry->Owner().Get<Label>("index")->SetText(std::to_string(index));
        // Rows 1, 4, 7 and so on are 92 high and the rest 72, so the list has to cope with mixed
        // heights.
        entry->Owner().SetHeight(index % 3 == 1 ? 92 : 72);
        return entry;
    }
    Ref<Node> Find(std::string_view path) const { return m_go->Find(path); }
};
const RegisterWindow<WidgetSampleUI> registered;

const gallery::Sample<WidgetSampleUI> sample({
    {"", [](WidgetSampleUI& window) { window.Find("Texts/focused")->Get<InputField>()->Activate(); }},
    {"pressed",
     [](WidgetSampleUI& window) {
         Ref<Node> button = window.Find("Buttons/pressed");
         // Finger 5 goes down and isn't lifted here, which keeps the button in its pressed state.
         Input::Instance().Press(5, Canvas::Of(*button)->WorldToScreen(button->Position()));
     }},
});

}  // namespace

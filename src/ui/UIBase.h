// What windows and their widgets share: a node, and event listeners that leave with them.
#pragma once
#include <functional>
#include <vector>

#include "core/GameEvent.h"
#include "engine/Node.h"

namespace engine {
class Button;
class Canvas;
class Image;
class InputField;
class Label;
class RecyclingList;
class ScrollView;
class Slider;
class Toggle;
}  // namespace engine

// Keeps one removal function for each listener it adds, so that ClearAllRegistEvent can take them
// out without knowing their event types.
class UIBase : public engine::Ending {
public:
    // The engine's names, short for all windows.
    template <class T> using Ref = engine::Ref<T>;
    template <class... Args> using Handler = engine::Handler<Args...>;
    using Node = engine::Node;
    using Button = engine::Button;
    using Canvas = engine::Canvas;
    using Image = engine::Image;
    using InputField = engine::InputField;
    using Label = engine::Label;
    using RawImage = engine::Image;
    using RecyclingList = engine::RecyclingList;
    using ScrollView = engine::ScrollView;
    using Slider = engine::Slider;
    using Toggle = engine::Toggle;

    // Turns false once the object has ended, although m_created stays true.
    bool IsCreated() const { return m_created && !HasEnded(); }
    bool IsDestroyed() const { return !IsCreated(); }  // or not made yet
    const Ref<Node>& node() const { return m_go; }

    // AddUIEvent(IMailUI_Event::UpdateMail, {this, &MailUI::Refresh});
    template <class... Args> void AddUIEvent(const EventId<Args...>& eventId, std::type_identity_t<Handler<Args...>> handler) {
        // Remembered only if the listener was accepted. The handler is copied, but the event id is
        // held by reference, so it must outlive the registration.
        if (GameEvent::AddListener(eventId, handler)) m_uiRegistMsgList.push_back([&eventId, handler] { GameEvent::RemoveListener(eventId, handler); });
    }
    void ClearAllRegistEvent() {
        // The list is emptied before the removals run, so a second call finds nothing, and a
        // listener added meanwhile does not disturb the loop.
        for (const auto& remove : std::exchange(m_uiRegistMsgList, {})) remove();
    }

protected:
    Ref<Node> m_go;
    bool m_created = false;

private:
    std::vector<std::function<void()>> m_uiRegistMsgList;
};

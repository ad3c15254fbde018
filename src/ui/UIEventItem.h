// A widget that can be touched. Its handlers get the widget, which carries up to three values of its owner.
//
//     item->BindClickEvent({this, &MailUI::OnClickItem}, mailId);
//     void MailUI::OnClickItem(MailItem& item) { Open(item.EventParam1<std::uint64_t>()); }
#pragma once
#include <any>

#include "UIButtonSound.h"
#include "UIWindowWidget.h"
#include "engine/Button.h"

// Binds touch handlers to the node of a widget and hands them the widget as its own class T, so T
// must derive from UIEventItem<T>. A Bind call stores the handler in a member and hooks a small
// forwarder to the node's button or event trigger; the forwarder reads that member at the moment
// of the touch. The values lie in one set shared by all handlers, and each Bind call overwrites
// it.
template <class T> class UIEventItem : public UIWindowWidget {
public:
    using PointerData = engine::PointerData;

    // A later binding replaces the former of its kind, and all bindings share the values.
    void BindClickEvent(Handler<T&> handler, std::any p1 = {}, std::any p2 = {}, std::any p3 = {}) {
        m_clickAction = std::move(handler);
        SetEventParam(std::move(p1), std::move(p2), std::move(p3));
        m_go->GetOrAdd<UIButtonSound>();
        m_go->GetOrAdd<engine::Button>()->OnClick().Add({this, &UIEventItem::Click});
    }
    void BindPressEvent(Handler<T&, bool> handler, std::any p1 = {}, std::any p2 = {}, std::any p3 = {}) {
        // The two forwarders are hooked only while m_pressAction was still empty. They look the
        // handler up when they run, so a later one takes effect without a second pair.
        bool first = !std::exchange(m_pressAction, std::move(handler));
        SetEventParam(std::move(p1), std::move(p2), std::move(p3));
        if (!first) return;
        Listen(engine::PointerEvent::Down, [this](PointerData&) { m_pressAction(Self(), true); });
        Listen(engine::PointerEvent::Up, [this](PointerData&) { m_pressAction(Self(), false); });
    }
    void BindBeginDragEvent(Handler<T&, PointerData&> handler, std::any p1 = {}, std::any p2 = {}, std::any p3 = {}) {
        BindDrag(engine::PointerEvent::BeginDrag, m_beginDragAction, std::move(handler));
        SetEventParam(std::move(p1), std::move(p2), std::move(p3));
    }
    void BindDragEvent(Handler<T&, PointerData&> handler, std::any p1 = {}, std::any p2 = {}, std::any p3 = {}) {
        BindDrag(engine::PointerEvent::Drag, m_dragAction, std::move(handler));
        SetEventParam(std::move(p1), std::move(p2), std::move(p3));
    }
    void BindEndDragEvent(Handler<T&, PointerData&> handler, std::any p1 = {}, std::any p2 = {}, std::any p3 = {}) {
        BindDrag(engine::PointerEvent::EndDrag, m_endDragAction, std::move(handler));
        SetEventParam(std::move(p1), std::move(p2), std::move(p3));
    }

    // Values left out become empty: BindClickEvent(h, id) followed by BindDragEvent(g) leaves
    // EventParam1 empty for both handlers.
    void SetEventParam(std::any p1, std::any p2 = {}, std::any p3 = {}) {
        m_eventParam1 = std::move(p1), m_eventParam2 = std::move(p2), m_eventParam3 = std::move(p3);
    }
    // Of exactly the type that was given.
    template <class V> V EventParam1() const { return std::any_cast<V>(m_eventParam1); }
    // std::any_cast throws std::bad_any_cast for another type or an empty value: a plain 5 is kept
    // as int and cannot be read as std::uint32_t.
    template <class V> V EventParam2() const { return std::any_cast<V>(m_eventParam2); }
    template <class V> V EventParam3() const { return std::any_cast<V>(m_eventParam3); }

private:
    T& Self() { return static_cast<T&>(*this); }
    void Click() { m_clickAction(Self()); }
    template <class F> void Listen(engine::PointerEvent kind, F call) { m_go->GetOrAdd<engine::EventTrigger>()->Add(kind, {this, std::move(call)}); }
    void BindDrag(engine::PointerEvent kind, Handler<T&, PointerData&>& action, Handler<T&, PointerData&> handler) {
        // `action` refers to the member, not to the handler passed in, so the forwarder calls
        // whatever was bound last.
        if (!std::exchange(action, std::move(handler))) Listen(kind, [this, &action](PointerData& data) { action(Self(), data); });
    }

    std::any m_eventParam1, m_eventParam2, m_eventParam3;
    Handler<T&> m_clickAction;
    Handler<T&, bool> m_pressAction;
    Handler<T&, PointerData&> m_beginDragAction, m_dragAction, m_endDragAction;
};

// What fingers do to nodes. A component takes a kind of event by implementing its interface; a node without one passes
// the event to the nearest node above that has.
#pragma once
#include "Event.h"
#include "Node.h"

namespace engine {

struct PointerData {
    std::int32_t id = 0;  // of the touch
    Vec2 position;        // pixels from the lower left corner of the screen
    Vec2 pressPosition;
    Vec2 delta;             // since the last event of this pointer
    Ref<Node> pressed;      // took the press
    Ref<Node> dragged;      // took the drag
    Ref<Node> entered;      // the topmost below the pointer
    bool mayClick = false;  // until the press became somebody else's drag
};

enum class PointerEvent { Down, Up, Enter, Exit, Click, BeginDrag, Drag, EndDrag };

struct PointerDownHandler {
    virtual void OnPointerDown(PointerData& data) = 0;
};
struct PointerUpHandler {
    virtual void OnPointerUp(PointerData& data) = 0;
};
struct PointerEnterHandler {
    virtual void OnPointerEnter(PointerData& data) = 0;
};
struct PointerExitHandler {
    virtual void OnPointerExit(PointerData& data) = 0;
};
struct PointerClickHandler {
    virtual void OnPointerClick(PointerData& data) = 0;
};
struct BeginDragHandler {
    virtual void OnBeginDrag(PointerData& data) = 0;
};
struct DragHandler {
    virtual void OnDrag(PointerData& data) = 0;
};
struct EndDragHandler {
    virtual void OnEndDrag(PointerData& data) = 0;
};

// Handlers added by code, several a kind.
class EventTrigger : public Component {
public:
    void Add(PointerEvent kind, Handler<PointerData&> handler) { m_entries.push_back({kind, std::move(handler)}); }
    void Clear() { m_entries.clear(); }
    void Clear(PointerEvent kind) {
        std::erase_if(m_entries, [&](const Entry& entry) { return entry.kind == kind; });
    }
    bool Takes(PointerEvent kind) const;
    void Send(PointerEvent kind, PointerData& data);

private:
    struct Entry {
        PointerEvent kind;
        Handler<PointerData&> handler;
    };
    std::vector<Entry> m_entries;
};

}  // namespace engine

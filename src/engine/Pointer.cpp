/*
 * Follows each finger from press to release and turns it into events on nodes. Once a frame, after
 * Input has done its step, Frame passes the touches to Begin, Move and End, which share one Finger
 * per touch id. Hit finds the topmost node at a point, and Taker climbs from there to the nearest
 * node that wants an event. The takers are chosen at the press and kept, so a drag stays with its
 * node wherever the finger goes. Handlers may change nodes and fingers while events are sent, so
 * the code works on copies and tests its references again.
 */
#include "Pointer.h"

#include <algorithm>
#include <tuple>

#include "Canvas.h"
#include "Graphic.h"
#include "Log.h"
#include "Loop.h"
#include "ScrollView.h"

namespace engine {
namespace {

const RegisterComponent<EventTrigger> registered;

// Returns whether the component implements the interface, called or not.
template <class Interface> bool Send(Component& component, void (Interface::*method)(PointerData&), PointerData* data) {
    auto* handler = dynamic_cast<Interface*>(&component);
    if (handler && data) (handler->*method)(*data);
    return handler;
}

// Without data it only answers whether the component takes the event.
bool Send(Component& component, PointerEvent kind, PointerData* data) {
    // A trigger is judged by its entries alone; the interfaces below are not tried for it.
    if (auto* trigger = dynamic_cast<EventTrigger*>(&component)) {
        if (!trigger->Takes(kind)) return false;
        if (data) trigger->Send(kind, *data);
        return true;
    }
    switch (kind) {
        case PointerEvent::Down: return Send(component, &PointerDownHandler::OnPointerDown, data);
        case PointerEvent::Up: return Send(component, &PointerUpHandler::OnPointerUp, data);
        case PointerEvent::Enter: return Send(component, &PointerEnterHandler::OnPointerEnter, data);
        case PointerEvent::Exit: return Send(component, &PointerExitHandler::OnPointerExit, data);
        case PointerEvent::Click: return Send(component, &PointerClickHandler::OnPointerClick, data);
        case PointerEvent::BeginDrag: return Send(component, &BeginDragHandler::OnBeginDrag, data);
        case PointerEvent::Drag: return Send(component, &DragHandler::OnDrag, data);
        case PointerEvent::EndDrag: return Send(component, &EndDragHandler::OnEndDrag, data);
    }
    return false;
}

void Send(const Ref<Node>& node, PointerEvent kind, PointerData& data) {
    if (!node || !node->ActiveInHierarchy()) return;
    // A handler may add or remove components, so the loop runs over its own list and tests each
    // reference just before its turn.
    std::vector<Ref<Component>> components;
    for (const auto& component : node->Components()) components.emplace_back(component.get());
    for (const Ref<Component>& component : components)
        if (component && component->IsActiveAndEnabled()) Guard(component->Type().name, [&] { Send(*component, kind, &data); });
}

// The nearest at or above that takes one of these.
Ref<Node> Taker(Ref<Node> node, std::initializer_list<PointerEvent> kinds) {
    // Captures `node` by reference, so the test follows the climb. When nobody takes the event,
    // the climb ends in null.
    auto takes = [&](PointerEvent kind) { return Pointer::Takes(*node, kind); };
    while (node && std::none_of(kinds.begin(), kinds.end(), takes)) node = node->Parent();
    return node;
}

// From the inner ones to the outer ones.
std::vector<Ref<ScrollView>> ListsAround(Ref<Node> node) {
    std::vector<Ref<ScrollView>> lists;
    for (; node; node = node->Parent())
        if (const Ref<ScrollView> list = node->Get<ScrollView>()) lists.push_back(list);
    return lists;
}

}  // namespace

bool EventTrigger::Takes(PointerEvent kind) const {
    return std::any_of(m_entries.begin(), m_entries.end(), [&](const Entry& entry) { return entry.kind == kind && entry.handler; });
}

void EventTrigger::Send(PointerEvent kind, PointerData& data) {
    std::vector<Entry> entries = m_entries;  // its own calls may change the list
    for (const Entry& entry : entries)
        if (entry.kind == kind) Guard("EventTrigger", [&] { entry.handler(data); });
}

// The object is never deleted, so the `this` that the loop holds stays valid.
Pointer& Pointer::Instance() {
    static auto* pointer = new Pointer;
    return *pointer;
}

Pointer::Pointer() {
    Input::Instance();  // its step comes first
    Loop::Instance().Add(Phase::Input, "pointer events", {this, &Pointer::Frame});
}

// ---- who is hit

bool Pointer::Takes(const Node& node, PointerEvent kind) {
    // Passing no data makes Send answer without calling a handler.
    return std::any_of(node.Components().begin(), node.Components().end(),
                       [&](const auto& component) { return component->IsActiveAndEnabled() && Send(*component, kind, nullptr); });
}

bool Pointer::TakesHits(const Node& node) {
    return std::any_of(node.Components().begin(), node.Components().end(), [](const auto& component) {
        auto* graphic = dynamic_cast<const Graphic*>(component.get());
        return graphic && component->IsActiveAndEnabled() && graphic->TakesHits();
    });
}

Ref<Node> Pointer::Hit(Vec2 screen) {
    struct {
        int layer = 0;
        std::int32_t order = 0;
        float z = 0;
        Node* node = nullptr;
    } top;
    Canvas::VisitAll([&](Node& node, const LookState& state) {
        if (!node.HasRect()) return;
        // Smaller z lies in front: at equal layer and order, z 2 loses to z -1 because -2 < 1. On
        // a full tie the node visited later wins.
        if (top.node && std::tuple(state.sortingLayer, state.order, -state.z) < std::tuple(top.layer, top.order, -top.z)) return;
        Vec3 world = state.canvas->ScreenToWorld(screen);
        if (state.clip && !state.clip->Contains(world.Flat())) return;
        // The point is moved to the node's own depth before it is taken into local space.
        world.z = node.Position().z;
        if (!node.LocalRect().Contains(node.ToLocal(world).Flat())) return;
        // What handles events is met on its whole rectangle, drawn or not; a graphic may refuse the point.
        bool refused = false, met = false;
        for (const auto& component : node.Components()) {
            if (!component->IsActiveAndEnabled()) continue;
            if (auto* graphic = dynamic_cast<const Graphic*>(component.get())) {
                // One refusing graphic rules out the whole node, whatever its other components
                // take. A graphic that takes hits counts even if the node handles no event: it
                // covers what lies behind, and Taker climbs from it.
                if (!graphic->IsHit(world)) refused = true;
                else met |= graphic->TakesHits();
            }
        }
        if (refused) return;
        // Walks through the kinds by number, so EndDrag must stay the last in the enum.
        for (int kind = 0; !met && kind <= static_cast<int>(PointerEvent::EndDrag); ++kind) met = Takes(node, static_cast<PointerEvent>(kind));
        if (met) top = {state.sortingLayer, state.order, state.z, &node};
    });
    return top.node;
}

void Pointer::Click(Node& node) {
    PointerData data;
    data.mayClick = true;
    data.pressed = &node;
    engine::Send(&node, PointerEvent::Click, data);
}

// A finger that slides off may still click, but `entered` no longer lies below the node, so it
// looks released until the finger comes back.
bool Pointer::IsHeld(const Node& node) const {
    return std::any_of(m_fingers.begin(), m_fingers.end(), [&](const auto& finger) {
        const PointerData& data = finger->data;
        return data.mayClick && finger->clicks.Get() == &node && data.entered && data.entered->IsBelow(node);
    });
}

// ---- the way of a finger

void Pointer::Frame() {
    // The innermost list that accepts the turn ends the search, so an outer one gets the wheel
    // when the inner ones decline.
    if (const float notches = Input::Instance().TakeWheel())
        for (const Ref<ScrollView>& list : ListsAround(Hit(Input::Instance().MousePosition())))
            if (list->Turn(notches)) break;
    std::vector<Touch> touches = Input::Instance().Touches();
    for (const Touch& touch : touches) {
        auto known = std::find_if(m_fingers.begin(), m_fingers.end(), [&](const auto& f) { return f->data.id == touch.id; });
        if (touch.phase == TouchPhase::Began) {
            // A known id that begins anew replaces its old finger, which gets no further events.
            if (known != m_fingers.end()) m_fingers.erase(known);
            m_fingers.push_back(std::make_shared<Finger>());
            Begin(m_fingers.back(), touch);
        } else if (known != m_fingers.end()) {
            std::shared_ptr<Finger> finger = *known;  // callbacks may end it
            // Moving comes before ending, so End works with the last position.
            Move(*finger, touch.position);
            if (touch.IsOver()) End(finger, touch.phase == TouchPhase::Cancelled);
        }
    }
}

// Holds the finger by value, because handlers called from here may change m_fingers.
void Pointer::Begin(std::shared_ptr<Finger> finger, const Touch& touch) {
    PointerData& data = finger->data;
    data.id = touch.id;
    data.position = data.pressPosition = touch.position;
    data.mayClick = true;
    Ref<Node> hit = Hit(touch.position);
    finger->clicks = Taker(hit, {PointerEvent::Click});
    finger->releases = Taker(hit, {PointerEvent::Up});
    finger->drags = Taker(hit, {PointerEvent::BeginDrag, PointerEvent::Drag, PointerEvent::EndDrag});
    Ref<Node> downs = Taker(hit, {PointerEvent::Down});
    // A taker was found, so `hit` is not null. At a scale factor of 2 the threshold is 32 pixels.
    if (finger->drags) finger->dragsAfter = kDragThreshold * Canvas::Of(*hit)->ScaleFactor();
    data.pressed = downs ? downs : finger->clicks;
    Enter(data, hit);
    // All the lists are asked, with no early stop; one that catches something turns the press into
    // no click.
    for (const Ref<ScrollView>& list : ListsAround(hit))
        if (list->Catch()) data.mayClick = false;
    Send(downs, PointerEvent::Down, data);
}

void Pointer::Move(Finger& finger, Vec2 position) {
    PointerData& data = finger.data;
    data.delta = position - data.position;
    data.position = position;
    for (Ref<Node>* node : {&finger.clicks, &finger.releases, &finger.drags})  // hidden once, it is out
        if (*node && !(*node)->ActiveInHierarchy()) *node = nullptr;
    // A resting finger sends nothing. The check for hidden nodes stands above this, so that it
    // reaches resting fingers too.
    if (data.delta == Vec2{}) return;
    Enter(data, Hit(position));
    // Measured straight from the press, not along the way: with a threshold of 32, moving 20
    // across and 25 up gives about 32.02 and starts the drag.
    if (!data.dragged && finger.drags && Length(position - data.pressPosition) >= finger.dragsAfter) {
        data.dragged = finger.drags;
        // A node that takes both the drag and the click can still be clicked after dragging.
        if (finger.drags != finger.clicks) data.mayClick = false;
        Send(data.dragged, PointerEvent::BeginDrag, data);
    }
    if (data.dragged && finger.drags) Send(data.dragged, PointerEvent::Drag, data);
}

void Pointer::End(const std::shared_ptr<Finger>& finger, bool cancelled) {
    // Removed first, so IsHeld is already false for this finger while the handlers run. `finger`
    // must refer to a copy outside m_fingers, or it would die here.
    std::erase(m_fingers, finger);
    PointerData& data = finger->data;
    // Found before Up is sent, since that handler may move or hide nodes.
    Ref<Node> hit = Hit(data.position);
    Send(finger->releases, PointerEvent::Up, data);
    // The nearest click taker under the release must be the one from the press, so pressing a
    // button's label and releasing on its icon still clicks.
    if (!cancelled && data.mayClick && finger->clicks && Taker(hit, {PointerEvent::Click}) == finger->clicks) Send(finger->clicks, PointerEvent::Click, data);
    if (data.dragged && finger->drags) Send(finger->drags, PointerEvent::EndDrag, data);
    Enter(data, nullptr);
}

// Told to every node from the topmost one up to where the old and the new way meet.
void Pointer::Enter(PointerData& data, Ref<Node> node) {
    Ref<Node> left = data.entered;
    if (left == node) return;
    // Set before the events go out, so handlers already see the new node.
    data.entered = node;
    // Going from C in B in A to D in A sends Exit to C and B, then Enter to D; A hears nothing.
    for (Ref<Node> up = left; up && !(node && node->IsBelow(*up)); up = up->Parent()) Send(up, PointerEvent::Exit, data);
    for (Ref<Node> up = node; up && !(left && left->IsBelow(*up)); up = up->Parent()) Send(up, PointerEvent::Enter, data);
}

}  // namespace engine

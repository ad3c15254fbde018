// Shows a part of something larger, and cuts off the rest.
#pragma once
#include <optional>

#include "Handler.h"
#include "Insets.h"
#include "Look.h"
#include "PointerEvents.h"

namespace engine {

// Cuts off what its subtree draws outside its rectangle. Fingers do not meet it there either.
class Clip : public Component, public Look {
public:
    void Change(LookState& state) const override;
    static void Fields(auto field) { field("inset", &Clip::m_inset); }

private:
    Insets m_inset;
};

class ScrollView : public Clip, public DragHandler, public EndDragHandler {
public:
    // What moves. Named by the template, else the first group inside, else the last child.
    Ref<Node> Content();
    float ViewportHeight() const { return Owner().Height(); }

    // Parts of the way: 0 left and lower end, 1 right and upper end.
    Vec2 NormalizedPosition();
    float HorizontalNormalizedPosition() { return NormalizedPosition().x; }
    float VerticalNormalizedPosition() { return NormalizedPosition().y; }
    void SetHorizontalNormalizedPosition(float part);
    void SetVerticalNormalizedPosition(float part);
    void StopMovement() { m_velocity = {}; }

    // A finger on it or on anything inside stops it. True: one saw it move, and the finger presses nothing.
    bool Catch();
    // One finger moves it at a time.
    void OnDrag(PointerData& data) override;
    void OnEndDrag(PointerData& data) override {
        if (m_finger == data.id) m_finger.reset();
    }
    // By so many notches of a mouse's wheel, towards the beginning. False: it is at that end already.
    bool Turn(float notches);
    // Where only whole pages may stand, somebody else moves them by those notches.
    void SetTurner(Handler<float> turner) { m_turner = std::move(turner); }

    static void Fields(auto field) {
        Clip::Fields(field);
        field("content", &ScrollView::m_content);
        field("horizontal", &ScrollView::m_horizontal);
        field("vertical", &ScrollView::m_vertical);
    }

protected:
    // How much of the content lies outside before and behind what shows; negative where it ends inside.
    struct Hidden {
        float before, after;
    };
    virtual Hidden HiddenAlong(bool vertical);
    // Moves the content along, up or to the left.
    virtual void Scroll(Vec2 way);
    virtual void MoveToPart(bool vertical, float part);

    void Wake() override { Content(); }
    void OnDisable() override { m_finger.reset(), m_velocity = {}; }
    void LateUpdate() override;

    // The way back to where the content should rest.
    float Back(bool vertical);

    Ref<Node> m_content;
    bool m_horizontal = false, m_vertical = true;

private:
    bool m_found = false;
    Handler<float> m_turner;
    std::optional<std::int32_t> m_finger;  // that drags it
    Vec2 m_velocity, m_draggedBy;
    float m_wanted[2] = {-1, -1};  // set while nothing was laid out yet
};

}  // namespace engine

// Turns touches into events on the nodes below them.
#pragma once
#include "Input.h"
#include "PointerEvents.h"

namespace engine {

class Pointer {
public:
    static Pointer& Instance();

    // The topmost node that takes hits at a point of the screen, in drawing order.
    static Ref<Node> Hit(Vec2 screen);
    // Whether the node has something that fingers meet.
    static bool TakesHits(const Node& node);
    // Whether one of the node's components takes this kind of event.
    static bool Takes(const Node& node, PointerEvent kind);

    // As if a finger had clicked this node.
    static void Click(Node& node);

    // Whether a finger lies on the node that it pressed and a click may follow: then the node looks pressed.
    bool IsHeld(const Node& node) const;

private:
    // Who gets what from this finger is settled when it goes down.
    struct Finger {
        PointerData data;
        Ref<Node> clicks, releases, drags;
        float dragsAfter = 0;  // pixels
    };
    Pointer();
    void Frame();
    void Begin(std::shared_ptr<Finger> finger, const Touch& touch);
    void Move(Finger& finger, Vec2 position);
    void End(const std::shared_ptr<Finger>& finger, bool cancelled);
    void Enter(PointerData& data, Ref<Node> node);
    std::vector<std::shared_ptr<Finger>> m_fingers;
    // Canvas units, 1.6 mm on a phone: fingers roll by one when they tap.
    static constexpr float kDragThreshold = 16;
};

}  // namespace engine

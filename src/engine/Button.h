// Clicks for a node. While a finger lies on it the node looks pressed; one that does not react looks so.
#pragma once
#include "Look.h"
#include "PointerEvents.h"

namespace engine {

class Button : public Component, public PointerClickHandler, public Look {
public:
    // Told of every click, in the order added.
    Event<>& OnClick() { return m_onClick; }
    // In place of all others.
    void SetClick(Handler<> listener);

    bool Interactable() const { return m_interactable; }
    void SetInteractable(bool interactable) { m_interactable = interactable; }
    // As if it did not react: a click on it says why nothing happens.
    void SetLooksUnable(bool looksUnable) { m_looksUnable = looksUnable; }

    void OnPointerClick(PointerData& data) override;
    void Change(LookState& state) const override;

    static void Fields(auto field) {
        field("interactable", &Button::m_interactable);
        field("target", &Button::m_target);
        field("method", &Button::m_method);
    }

private:
    bool m_interactable = true, m_looksUnable = false;
    Event<> m_onClick;
    // Named by a template: the first component of the node that knows the method gets it as a message.
    Ref<Node> m_target;
    std::string m_method;
};

// Fades a whole subtree.
class Opacity : public Component, public Look {
public:
    float Alpha() const { return m_alpha; }
    void SetAlpha(float alpha) { m_alpha = alpha; }
    void Change(LookState& state) const override { state.color.a *= m_alpha; }
    static void Fields(auto field) { field("alpha", &Opacity::m_alpha); }

private:
    float m_alpha = 1;
};

// How things look that do not react, and a node on which a finger lies. One that fills its parent, such as the ground
// behind a dialog, stays as it is.
void LookUnable(LookState& state);
void LookPressed(const Node& node, LookState& state);

}  // namespace engine

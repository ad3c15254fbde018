/*
 * Turns clicks into a message to the target and an event for listeners, and changes how nodes look
 * while pressed or unable to react.
 */
#include "Button.h"

#include "Pointer.h"

namespace engine {
namespace {

const RegisterComponent<Button> registeredButton;
const RegisterComponent<Opacity> registeredOpacity;

}  // namespace

void Button::SetClick(Handler<> listener) {
    m_onClick.Clear();
    m_onClick.Add(std::move(listener));
}

void Button::OnPointerClick(PointerData&) {
    if (!m_interactable) return;
    // The target is tested again on each round, because a method may also destroy it.
    if (m_target && !m_method.empty())
        for (std::size_t i = 0; m_target && i < m_target->Components().size(); ++i)  // the method may change the list
            if (m_target->Components()[i]->OnMessage(m_method, "")) break;
    m_onClick.Send();
}

void Button::Change(LookState& state) const {
    // Looking unable wins over looking pressed. With `m_looksUnable` alone, clicks still get
    // through.
    if (!m_interactable || m_looksUnable) LookUnable(state);
    else if (Pointer::Instance().IsHeld(Owner())) LookPressed(Owner(), state);
}

void LookUnable(LookState& state) {
    state.gray = true;
    state.color.a *= 0.5f;
}

void LookPressed(const Node& node, LookState& state) {
    // By its size delta of zero, a node that fills its parent is recognized and left unchanged.
    if (node.SizeDelta() == Vec2{}) return;
    constexpr float kSize = 0.96f, kLight = 0.88f;
    Vec3 middle = node.ToWorld(Vec3(node.LocalRect().Middle()));
    // Shrinks about the middle instead of the origin: with the middle at x = 100 the offset is 4,
    // so 100 stays 100 and 200 becomes 196.
    Affine smaller{{kSize, 0, 0}, {0, kSize, 0}, {0, 0, 1}, middle * (1 - kSize)};
    state.change = state.change ? *state.change * smaller : smaller;
    state.color = state.color * Color{kLight, kLight, kLight, 1};
}

}  // namespace engine

/*
 * Keeps a switch, its picture and its group in step. A click goes through SetIsOn, which switches
 * the rest of the group off and then tells the listeners. SetIsOnSilently changes just this toggle
 * and its picture.
 */
#include "Toggle.h"

#include "Button.h"
#include "Pointer.h"

namespace engine {
namespace {

const RegisterComponent<Toggle> registeredToggle;
const RegisterComponent<ToggleGroup> registeredGroup;

}  // namespace

void Toggle::Wake() {
    // The group may come from the fields, without this toggle in its list yet. SetGroup takes it
    // out before adding it, so it is not listed twice.
    SetGroup(m_group);
    Show();
}

void Toggle::SetGroup(Ref<ToggleGroup> group) {
    if (m_group) std::erase(m_group->m_toggles, Ref<Toggle>(this));
    m_group = group;
    if (!group) return;
    std::erase_if(group->m_toggles, [](const Ref<Toggle>& toggle) { return !toggle; });
    group->m_toggles.emplace_back(this);
}

void Toggle::SetStates(Ref<Image> image, SpriteRef off, SpriteRef on) {
    m_image = image;
    m_offSprite = std::move(off);
    m_onSprite = std::move(on);
    Show();
}

void Toggle::Show() {
    if (m_image) m_image->SetSprite(m_on ? m_onSprite : m_offSprite);
}

void Toggle::SetIsOnSilently(bool on) {
    m_on = on;
    Show();
}

void Toggle::SetIsOn(bool on) {
    if (m_on == on) return;
    SetIsOnSilently(on);
    Ref<Toggle> self = this;  // listeners may end it
    // Goes through a copy of the list, because listeners of the others may change the group. They
    // hear of their change before this toggle's listeners do.
    if (on && m_group)
        for (const Ref<Toggle>& other : std::vector(m_group->m_toggles))
            if (other && other != self) other->SetIsOn(false);
    if (self) m_onChanged.Send(on);
}

void Toggle::OnPointerClick(PointerData&) {
    // In a group the toggle that is on ignores clicks unless switching off is allowed.
    if (!m_interactable || (m_on && m_group && !m_group->AllowSwitchOff())) return;
    SetIsOn(!m_on);
}

void Toggle::Change(LookState& state) const {
    if (!m_interactable) LookUnable(state);
    else if (Pointer::Instance().IsHeld(Owner())) LookPressed(Owner(), state);
}

}  // namespace engine

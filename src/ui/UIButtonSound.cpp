/*
 * Passes the node's sound type to each registered action, in order of registration.
 */
#include "UIButtonSound.h"

static const engine::RegisterComponent<UIButtonSound> registered;

void UIButtonSound::OnPointerClick(engine::PointerData&) {
    for (std::size_t i = 0; i < s_playSoundAction.size(); ++i) s_playSoundAction[i](m_clickSound);
}

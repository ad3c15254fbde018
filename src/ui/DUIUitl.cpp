/*
 * Adds, colours and switches off the outline component of a node directly, without going through
 * IUIUtil.
 */
#include "DUIUitl.h"

#include "engine/TextEffects.h"

void DUIUitl::SetOutlineColor(Go rectTran, engine::Color effectColor) {
    if (!rectTran) return;
    engine::Ref<engine::Outline> outline = rectTran->GetOrAdd<engine::Outline>();
    // An outline that DisableOutlineColor switched off is reused, so it has to be enabled again.
    outline->SetEnabled(true);
    outline->SetColor(effectColor);
}

void DUIUitl::DisableOutlineColor(Go rectTran) {
    // Uses Get, so no outline is added just to be disabled.
    if (engine::Ref<engine::Outline> outline = rectTran ? rectTran->Get<engine::Outline>() : nullptr) outline->SetEnabled(false);
}

/*
 * Requests the screen's picture once for each camera whose culling mask includes the node's layer.
 */
#include "VyxDistortEffect.h"

#include "VyxPostGrapScreenMgr.h"
#include "engine/Camera.h"

static const engine::RegisterComponent<VyxDistortEffect> registered;

void VyxDistortEffect::Draw(engine::DrawList&) {
    // The shift comes before the &, so a node on layer 5 tests bit 5 of the mask.
    for (const engine::Ref<engine::Camera>& camera : engine::Camera::All())
        if (camera->CullingMask() >> Owner().Layer() & 1) VyxPostGrapScreenMgr::Instance().RequestGrapScreen();
}

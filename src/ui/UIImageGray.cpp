/*
 * Switches an image between the grey material and none, fetching both the image and the material
 * on first use.
 */
#include "UIImageGray.h"

#include "resources/DResources.h"

static const engine::RegisterComponent<UIImageGray> registered;

engine::Ref<engine::Image> UIImageGray::Image() {
    if (!m_cacheImg) m_cacheImg = Owner().Get<engine::Image>();
    return m_cacheImg;
}

engine::MaterialRef UIImageGray::GetMat(bool gray) {
    static engine::MaterialRef _GrayMat;
    // One material serves all grey images. A failed load leaves it empty, so the next grey request
    // tries again.
    if (gray && !_GrayMat) {
        _GrayMat = DResources::LoadResourceAsset<engine::Material>("Mat/UIMat");
        if (_GrayMat) _GrayMat->EnableKeyword("GRAY_ON");
    }
    return gray ? _GrayMat : nullptr;
}

void UIImageGray::ApplyChange() {
    m_dirty = false;
    if (Image() && Image()->MainTexture()) Image()->SetMaterial(GetMat(m_gray));
}

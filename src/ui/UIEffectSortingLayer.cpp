/*
 * Gives all renderers below a node an order relative to its canvas, and moves their materials to
 * the transparent queue.
 */
#include "UIEffectSortingLayer.h"

#include "engine/Renderer.h"

static const engine::RegisterComponent<UIEffectSortingLayer> registered;

void UIEffectSortingLayer::ResetLayer() {
    constexpr std::int32_t kTransparent = 3000;
    if (!m_cacheCanvas) m_cacheCanvas = engine::Canvas::Of(Owner());
    if (!m_cacheCanvas) return;
    for (const engine::Ref<engine::Renderer>& renderer : Owner().GetAllInChildren<engine::Renderer>()) {
        // A canvas order of 100 and an m_sortOrder of 5 give 105.
        renderer->SetSortingOrder(m_cacheCanvas->SortingOrder() + m_sortOrder);
        for (std::size_t slot = 0; slot < renderer->SharedMaterials().size(); ++slot) {
            const engine::MaterialRef& shared = renderer->SharedMaterials()[slot];
            // The shared material is only read; the renderer's own is asked for when the queue
            // must change.
            if (shared && shared->renderQueue < kTransparent) renderer->Material(slot)->renderQueue = kTransparent;
        }
    }
}

/*
 * Keeps materials shared until someone asks for one of the renderer's own: Material copies a slot
 * on first use and marks it in m_owned, while Item only reads the first slot.
 */
#include "Renderer.h"

namespace engine {

void Renderer::SetSharedMaterials(std::vector<MaterialRef> materials) {
    m_materials = std::move(materials);
    // Item and the clamp in Material rely on at least one slot.
    if (m_materials.empty()) m_materials.emplace_back();
    // The new materials are shared again, so the next Material call must copy.
    m_owned.clear();
}

const MaterialRef& Renderer::Material(std::size_t slot) {
    slot = std::min(slot, m_materials.size() - 1);
    m_owned.resize(m_materials.size());
    if (!m_owned[slot]) {
        MaterialRef& material = m_materials[slot];
        material = material ? std::make_shared<engine::Material>(*material) : std::make_shared<engine::Material>();
        m_owned[slot] = true;
    }
    return m_materials[slot];
}

std::vector<MaterialRef> Renderer::Materials() {
    for (std::size_t i = 0; i < m_materials.size(); ++i) Material(i);
    return m_materials;
}

DrawItem Renderer::Item() const {
    DrawItem item;
    item.material = m_materials[0].get();
    item.world = Owner().World();
    item.sortingLayer = SortingLayer();
    item.order = m_sortingOrder;
    item.nodeLayer = Owner().Layer();
    return item;
}

}  // namespace engine

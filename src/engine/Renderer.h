// Base of what draws a node that is no part of a window: its place in the order, and its materials.
#pragma once
#include "DrawList.h"
#include "Node.h"

namespace engine {

class Renderer : public Component {
public:
    int SortingLayer() const { return engine::SortingLayer(m_sortingLayer); }
    void SetSortingLayer(std::string name) { m_sortingLayer = std::move(name); }
    std::int32_t SortingOrder() const { return m_sortingOrder; }
    void SetSortingOrder(std::int32_t order) { m_sortingOrder = order; }

    // One a slot, at least one slot. Shared with every copy of the same template; a slot may hold none.
    const std::vector<MaterialRef>& SharedMaterials() const { return m_materials; }
    const MaterialRef& SharedMaterial() const { return m_materials[0]; }
    void SetSharedMaterial(MaterialRef material) { SetSharedMaterials({std::move(material)}); }
    void SetSharedMaterials(std::vector<MaterialRef> materials);
    // The renderer's own, made from the shared one by the first call.
    const MaterialRef& Material(std::size_t slot = 0);
    std::vector<MaterialRef> Materials();

    static void Fields(auto field) {
        field("sortingLayer", &Renderer::m_sortingLayer);
        field("sortingOrder", &Renderer::m_sortingOrder);
        field("materials", &Renderer::m_materials);
    }

protected:
    // With the node's place, order and first material.
    DrawItem Item() const;

private:
    std::string m_sortingLayer;
    std::int32_t m_sortingOrder = 0;
    std::vector<MaterialRef> m_materials{nullptr};
    std::vector<bool> m_owned;
};

}  // namespace engine

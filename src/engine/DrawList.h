// What is on the screen in one frame, in the order in which it is drawn.
#pragma once
#include <optional>
#include <string_view>
#include <vector>

#include "Material.h"
#include "Mesh.h"
#include "Texture.h"

namespace engine {

// The number of a sorting layer; smaller ones are drawn first. "MapBackground" lies below all others.
inline int SortingLayer(std::string_view name) { return name == "MapBackground" ? -1 : 0; }

// Whoever adds an item keeps what it points to until the frame is over.
struct DrawItem {
    const Mesh* mesh = nullptr;
    const Texture* texture = nullptr;    // none: the vertices' colours alone
    const Material* material = nullptr;  // none: drawn plainly
    Affine world;                        // of the mesh's positions
    Color color;                         // multiplies the vertices' colours
    bool gray = false;
    std::optional<Rect> clip;  // in world units, x and y; nothing shows outside
    int sortingLayer = 0;
    std::int32_t order = 0;      // the 32-bit order inside the sorting layer
    std::int32_t nodeLayer = 0;  // cameras choose by it
};

// Order: sorting layer, order, z (farther ones first), then as added, which is the order of the tree.
class DrawList {
public:
    void Clear() { m_items.clear(); }
    void Add(const DrawItem& item) { m_items.push_back(item); }
    void Sort();
    const std::vector<DrawItem>& Items() const { return m_items; }

private:
    std::vector<DrawItem> m_items;
};

}  // namespace engine

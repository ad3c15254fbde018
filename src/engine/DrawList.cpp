/*
 * Sorts a frame's items by layer, order and depth, with ties left as added.
 */
#include "DrawList.h"

#include <algorithm>
#include <tuple>

namespace engine {

void DrawList::Sort() {
    // z is negated to put farther items first: z 10 becomes -10 and comes before z 2.
    auto key = [](const DrawItem& item) { return std::tuple(item.sortingLayer, item.order, -item.world.origin.z); };
    auto before = [&](const DrawItem& a, const DrawItem& b) { return key(a) < key(b); };
    if (!std::is_sorted(m_items.begin(), m_items.end(), before)) std::stable_sort(m_items.begin(), m_items.end(), before);
}

}  // namespace engine

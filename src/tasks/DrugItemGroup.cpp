/*
 * Fills a shelf with three bottles of one kind, hides a random one as the gap to be filled, and
 * brings it back when the missing bottle arrives.
 */
#include "DrugItemGroup.h"

#include <algorithm>

#include "Feedback.h"
#include "engine/Random.h"

void DrugItemGroup::InitGroup(std::int32_t groupIndex) {
    constexpr std::int32_t kPlaces = 3;
    AdjustIconNum(m_drugItems, kPlaces, m_go, m_itemDrug);
    for (const auto& item : m_drugItems) item->InitDrug(groupIndex);
    m_drugItems[static_cast<std::size_t>(engine::RandomInt(0, kPlaces))]->Active(false);
}

engine::Ref<engine::Node> DrugItemGroup::GetTargetDrugRect() const {
    const auto empty = std::ranges::find_if(m_drugItems, [](const auto& item) { return !item->IsActive(); });
    return empty == m_drugItems.end() ? nullptr : (*empty)->node();
}

// Afterwards no place is inactive, so GetTargetDrugRect returns null and a second call changes
// nothing.
void DrugItemGroup::MoveFinish() {
    for (const auto& item : m_drugItems) {
        if (item->IsActive()) continue;
        item->Active(true);
        Feedback::Pop(item->node());
    }
}

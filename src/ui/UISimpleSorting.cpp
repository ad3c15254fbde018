/*
 * Lays children out one after the other along one axis and fits the node's own length to their
 * sum. ForceSorting() records the order and lengths that UpdateSorting() compares later; a child
 * that is renamed, added, shown or hidden is not noticed there and needs ForceSorting().
 */
#include "UISimpleSorting.h"

#include <algorithm>

#include "engine/Text.h"

static const engine::RegisterComponent<UISimpleSorting> registered;

void UISimpleSorting::ResetTransState(engine::Node& rect) {
    engine::Vec3 corners[4];
    // The corner must be read before the anchors and pivot change, so that the rectangle can be
    // put back on it.
    rect.WorldCorners(corners);
    const engine::Vec2 size = rect.Size();
    rect.SetAnchors({.anchorMin = {0, 1}, .anchorMax = {0, 1}, .pivot = {0, 1}, .sizeDelta = size});
    rect.SetPosition(corners[1]);
}

bool UISimpleSorting::SortByName(const engine::Ref<engine::Node>& a, const engine::Ref<engine::Node>& b) {
    return engine::CompareNames(a->Name(), b->Name()) < 0;
}

void UISimpleSorting::ForceSorting() {
    if (!Owner().HasRect()) return;
    ResetTransState(Owner());
    m_rectTransforms.clear();
    m_rectTransLengthList.clear();
    for (const engine::Ref<engine::Node>& child : Owner().Children())
        if (child->Active() && child->HasRect()) m_rectTransforms.push_back(child);
    std::stable_sort(m_rectTransforms.begin(), m_rectTransforms.end(), SortByName);

    float length = 0;
    for (const engine::Ref<engine::Node>& child : m_rectTransforms) {
        ResetTransState(*child);
        // Down is negative: heights 30 and 50 give places 0 and -30, and the node becomes 80 high.
        child->SetAnchoredPosition(m_Horizontal ? engine::Vec2{length, 0} : engine::Vec2{0, -length});
        m_rectTransLengthList.push_back(LengthOf(*child));
        length += m_rectTransLengthList.back();
    }
    if (m_Horizontal) Owner().SetWidth(length);
    else Owner().SetHeight(length);
}

void UISimpleSorting::UpdateSorting() {
    for (std::size_t i = 0; i < m_rectTransforms.size(); ++i)
        if (m_rectTransforms[i] && LengthOf(*m_rectTransforms[i]) != m_rectTransLengthList[i]) return ForceSorting();
}

// Stacks the shown children of its node by their names, from its upper left corner.
#pragma once
#include "engine/Node.h"

class UISimpleSorting : public engine::Component {
public:
    void ForceSorting();
    // Only when a child's length has changed.
    void UpdateSorting();
    static bool SortByName(const engine::Ref<engine::Node>& a, const engine::Ref<engine::Node>& b);

    static void Fields(auto field) { field("m_Horizontal", &UISimpleSorting::m_Horizontal); }

private:
    // Hangs it by its upper left corner; size and place stay.
    static void ResetTransState(engine::Node& rect);
    float LengthOf(const engine::Node& rect) const { return m_Horizontal ? rect.Width() : rect.Height(); }
    bool m_Horizontal = false;
    std::vector<engine::Ref<engine::Node>> m_rectTransforms;
    std::vector<float> m_rectTransLengthList;
};

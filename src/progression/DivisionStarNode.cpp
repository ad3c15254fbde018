/*
 * Lays the held stars over a row of places by filling two separate lists.
 */
#include "progression/DivisionStarNode.h"

#include <algorithm>

void DivisionStarNode::ScriptGenerator() {
    Bind(m_rectHlayDefaultStar, "m_rectHlayDefaultStar");
    Bind(m_imgDefault, "m_rectHlayDefaultStar/m_imgDefault");
    Bind(m_rectHlayCurStar, "m_rectHlayCurStar");
    Bind(m_imgCur, "m_rectHlayCurStar/m_imgCur");
    m_imgDefault->SetActive(false);
    m_imgCur->SetActive(false);
}

void DivisionStarNode::SetStar(std::int32_t curNum, std::int32_t maxNum) {
    // Each count is limited on its own: 3 of 5 makes three held stars over five places.
    AdjustIconNum(m_curItems, std::clamp(curNum, 0, kMostStars), m_rectHlayCurStar, m_imgCur);
    AdjustIconNum(m_defaultItems, std::clamp(maxNum, 0, kMostStars), m_rectHlayDefaultStar, m_imgDefault);
}

void DivisionStarNode::HideCurStarEffect() {
    // back() on an empty vector is undefined.
    if (!m_curItems.empty()) m_curItems.back()->HideCurStarEffect();
}

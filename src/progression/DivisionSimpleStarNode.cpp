/*
 * Draws a star count either as single stars or as one star with a number.
 */
#include "progression/DivisionSimpleStarNode.h"

#include <algorithm>

#include "core/DEngineUtil.h"
#include "engine/Label.h"
#include "progression/DivisionStarNode.h"

void DivisionSimpleStarNode::ScriptGenerator() {
    Bind(m_itemStar, "m_itemStar");
    Bind(m_textStar, "m_textStar");
    m_itemStar->SetActive(false);
}

void DivisionSimpleStarNode::SetStar(std::int32_t curStarCnt, bool isMax) {
    // Without isMax, 45 gives 30 stars and -2 gives none.
    AdjustIconNum(m_starItemList, isMax ? 1 : std::clamp(curStarCnt, 0, DivisionStarNode::kMostStars), m_go, m_itemStar);
    m_textStar->SetText("×" + DEngineUtil::FormatInt(curStarCnt, 0));
    m_textStar->Owner().SetActive(isMax);
    // Keeps the number behind stars that were added later.
    m_textStar->Owner().SetAsLastSibling();
}

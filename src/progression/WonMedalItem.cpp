/*
 * Fills a medal item from a network entry: the table row decides whether it is shown at all, the
 * star number what its text and stars say.
 */
#include "progression/WonMedalItem.h"

#include "engine/Label.h"
#include "progression/DivisionStarItem.h"
#include "progression/MedalConfigMgr.h"

void WonMedalItem::ScriptGenerator() {
    RewardMedalItem::ScriptGenerator();
    Bind(m_textDesc, "m_textDesc");
    Bind(m_tfStarNode, "m_tfStarNode");
    Bind(m_itemStar, "m_tfStarNode/m_itemStar");
    // The bound star is only the pattern handed to AdjustIconNum, so it stays hidden itself.
    m_itemStar->SetActive(false);
}

void WonMedalItem::SetWon(const net::CSMedalEntry& medal) {
    constexpr int kMostStars = 3;
    const auto config = MedalConfigMgr::Instance().GetMedalBaseCfgByID(medal.MedalID);
    Show(static_cast<bool>(config));
    if (!config) return;
    SetMedalDisplay(config);
    // The text tells what the first star asks for.
    m_textDesc->SetText(medal.Star < 2 ? config->MedalDesc : "×" + std::to_string(medal.ActiveNum));
    AdjustIconNum(m_stars, kMostStars, m_tfStarNode, m_itemStar);
    // With Star 2, items 0 and 1 get true and item 2 false.
    for (std::size_t i = 0; i < m_stars.size(); ++i) m_stars[i]->SetStarImage(i < medal.Star);
}

/*
 * Draws the card from a division id and a number of stars. Show sets the name and step itself and
 * leaves the rest to ShowBadge and ShowStars. The effect in m_goEffect belongs to the card, which
 * destroys it before making the next one and when the card itself goes.
 */
#include "progression/DivisionCard.h"

#include <algorithm>

#include "engine/Image.h"
#include "engine/Label.h"
#include "progression/DivisionDataMgr.h"
#include "progression/DivisionStarItem.h"
#include "progression/DivisionStarNode.h"
#include "ui/DSpriteHelper.h"
#include "ui/UIEffectHelper.h"
#include "ui/UIEffectSortingLayer.h"

void DivisionCard::ScriptGenerator() {
    Bind(m_imgDivision, "m_imgDivision");
    Bind(m_tfIconEffect, "m_tfIconEffect");
    Bind(m_textDivisionName, "Name/m_textDivisionName");
    Bind(m_textDivisionNum, "Name/m_textDivisionNum");
    Bind(m_tfDvisionStarNode, "m_tfDvisionStarNode");
    Bind(m_itemStar, "m_tfDvisionStarNode/m_itemStar");
    Bind(m_textStarNum, "m_tfDvisionStarNode/m_textStarNum");
    m_itemStar->SetActive(false);
}

void DivisionCard::OnDestroy() { UIEffectHelper::DestroyGoUiEffect(m_goEffect); }
void DivisionCard::OnSortingOrderChg() {
    // ShowBadge calls this as well, since a newly made effect needs its layer set just as after a
    // change of order.
    if (m_goEffect) m_goEffect->GetOrAdd<UIEffectSortingLayer>()->ResetLayer();
}

void DivisionCard::Show(std::int32_t division, std::int32_t stars) {
    const DivisionDataMgr& divisions = DivisionDataMgr::Instance();
    const std::string stage = divisions.GetDivisonSubStageByID(division);
    ShowBadge(division);
    m_textDivisionName->SetText(divisions.GetDivisionName(division));
    m_textDivisionNum->SetText(stage);
    // A division without steps has an empty text here, so its label is hidden.
    m_textDivisionNum->Owner().SetActive(!stage.empty());
    // Without any division in the season's configuration the stars are left as they were.
    if (divisions.SeasonAwardCfg().DivisionCfgCnt > 0) ShowStars(division, stars);
}

void DivisionCard::ShowBadge(std::int32_t division) {
    const auto effect = static_cast<std::uint32_t>(DivisionDataMgr::Instance().GetDivisionEffectId(division));
    // Must come before m_goEffect gets its new value, or nothing here could destroy the old effect
    // any more.
    UIEffectHelper::DestroyGoUiEffect(m_goEffect);
    m_goEffect = effect ? UIEffectHelper::CreateUIEffectGoById(effect, m_tfIconEffect) : nullptr;
    OnSortingOrderChg();
    m_tfIconEffect->SetActive(effect != 0);
    // An effect id of 0 means there is none, and the plain image takes its place. The sprite is
    // set in both cases.
    m_imgDivision->Owner().SetActive(effect == 0);
    DSpriteHelper::SetSprite(m_imgDivision, DivisionDataMgr::Instance().GetDivisionIconByID(division));
}

void DivisionCard::ShowStars(std::int32_t division, std::int32_t stars) {
    const bool isBest = DivisionDataMgr::Instance().CheckDivisionIsBest(division);
    // The best division shows a single lit star and the number beside it: 25 stars appear as one
    // star and ×25. In another division with 5 stars in all, holding 2 lights the first two.
    const std::int32_t held = isBest ? 1 : stars, all = isBest ? 1 : DivisionDataMgr::Instance().GetDivisionTotalStar(division);
    // The clamp keeps a total outside the range from asking for a negative or too large number of
    // stars.
    AdjustIconNum(m_divStarItems, std::clamp(all, 0, DivisionStarNode::kMostStars), m_tfDvisionStarNode, m_itemStar);
    for (std::size_t i = 0; i < m_divStarItems.size(); ++i) m_divStarItems[i]->SetStarImage(static_cast<std::int32_t>(i) < held);
    m_textStarNum->SetText("×" + std::to_string(stars));
    m_textStarNum->Owner().SetActive(isBest);
    // New stars may be added to the same parent behind the label, so it is moved to the end again.
    m_textStarNum->Owner().SetAsLastSibling();
}

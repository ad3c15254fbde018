/*
 * Shows one rune with its icon and base. When the arrow has stopped, every rune is given the
 * winning id, and the one that matches changes its icon, lights its base, glows and pops.
 */
#include "SelectFuWenUIItem.h"

#include "Feedback.h"
#include "engine/Image.h"
#include "ui/UICommonCfg.h"
#include "ui/UIEffectHelper.h"
#include "ui/UIEffectSortingLayer.h"

void SelectFuWenUIItem::ScriptGenerator() {
    Bind(m_imgBG, "m_imgBG");
    Bind(m_imgIcon, "m_imgIcon");
    Bind(m_tfEffectNode, "m_tfEffectNode");
}

void SelectFuWenUIItem::InitItemID(std::int32_t id) {
    m_fuwenID = id;
    UICommonCfg::SetSprite(m_imgIcon, UICommonCfg::GetBaoHuZhaoFuWenIcon(id, true));
}

void SelectFuWenUIItem::UpdateFuWenImg(std::int32_t targetId) {
    constexpr std::uint32_t kGlow = 15;
    const bool isTarget = m_fuwenID == targetId;
    // The flag is true here for every rune but the target, just as InitItemID sets it at first, so
    // the others keep their icon.
    UICommonCfg::SetSprite(m_imgIcon, UICommonCfg::GetBaoHuZhaoFuWenIcon(m_fuwenID, !isTarget));
    UpdateState(isTarget);
    if (!isTarget) return;
    UIEffectHelper::CreateUIEffectGoById(kGlow, m_tfEffectNode);
    m_tfEffectNode->Get<UIEffectSortingLayer>()->ResetLayer();
    Feedback::Pop(&m_imgIcon->Owner());
}

void SelectFuWenUIItem::UpdateState(bool selected) { UICommonCfg::SetSprite(m_imgBG, UICommonCfg::GetFuWenDiZuoImg(selected)); }

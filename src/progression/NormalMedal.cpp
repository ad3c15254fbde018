/*
 * Draws one medal and reports clicks on it. RefreshMedal stores the medal and redraws the icon,
 * name, count and stars from it. SelectActive compares a chosen id with the stored medal, and a
 * click raises OnClickMedal with its id. RefreshMedal has to come first, because the other two
 * dereference the stored medal.
 */
#include "NormalMedal.h"

#include <algorithm>

#include "DivisionStarItem.h"
#include "DivisionStarNode.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IMedalUI.h"
#include "ui/DUIUitl.h"
#include "ui/UICommonCfg.h"
#include "ui/UISpriteHelper.h"

void NormalMedal::ScriptGenerator() {
    Bind(m_tfClickNode, "m_tfClickNode");
    Bind(m_imgClick, "m_tfClickNode/m_imgClick");
    Bind(m_imgMedal, "m_imgMedal");
    Bind(m_textMedal, "m_imgMedal/m_textMedal");
    Bind(m_tfStarNode, "m_tfStarNode");
    Bind(m_itemStar, "m_tfStarNode/m_itemStar");
    Bind(m_textNoActive, "m_textNoActive");
    Bind(m_textNum, "m_textNum");
    Bind(m_text, "m_text");
    BindClick("m_btnClick", &NormalMedal::OnClickClickBtn);
    // This star is the template that AdjustIconNum works from, so it stays hidden itself.
    m_itemStar->SetActive(false);
}

void NormalMedal::RefreshMedal(std::shared_ptr<const DisplayMedal> medal) {
    m_medal = medal;
    UISpriteHelper::SetSprite(m_imgMedal, medal->MedalIcon);
    m_textMedal->SetText(medal->MedalName);
    const bool isCounted = medal->ActiveCount != 0, isObtained = medal->IsObtained();
    m_tfStarNode->SetActive(isCounted);
    m_textNum->Owner().SetActive(isCounted);
    m_text->Owner().SetActive(isCounted);
    m_textNoActive->Owner().SetActive(!medal->IsActive);
    m_textNum->SetText(std::to_string(medal->ActiveCount));
    // The clamp keeps a negative or too large StarNum from asking for an impossible number of
    // stars.
    AdjustIconNum(m_medalStar, std::clamp(medal->StarNum, 0, DivisionStarNode::kMostStars), m_tfStarNode, m_itemStar);
    for (const auto& star : m_medalStar) star->SetStarImage(true);
    // A refresh clears the highlight, so SelectActive has to follow it if the medal is still
    // chosen.
    m_tfClickNode->SetActive(false);

    const float alpha = isObtained ? 1 : 0.6f;
    UISpriteHelper::SetGray(m_imgMedal, !isCounted);
    UISpriteHelper::SetAlpha(m_imgMedal, alpha);
    m_textMedal->SetColor({1, 1, 1, alpha});
    const Ref<Node> name = &m_textMedal->Owner();
    // The widget is reused for other medals, so the else branch must undo the effects of an
    // obtained one.
    if (isObtained) {
        DUIUitl::SetGradientColor(name, UICommonCfg::ParseColor(medal->TitleColorUp), UICommonCfg::ParseColor(medal->TitleColorDown));
        DUIUitl::SetOutlineColor(name, {0, 0, 0, 1});
    } else {
        DUIUitl::DisableGradientColor(name);
        DUIUitl::DisableOutlineColor(name);
    }
}

void NormalMedal::SelectActive(std::uint32_t medalId) {
    m_tfClickNode->SetActive(medalId == m_medal->MedalId);
    m_imgClick->SetActive(m_medal->IsObtained());
}

void NormalMedal::OnClickClickBtn() { GameEvent::Get<IMedalUI>()->OnClickMedal(m_medal->MedalId); }

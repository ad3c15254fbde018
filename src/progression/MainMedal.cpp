/*
 * Fills the large view of a medal from a DisplayMedal. ScriptGenerator finds the nodes and hides
 * the star that serves as template. RefreshMainMedal can be called again for another medal, as the
 * row of stars is fitted each time.
 */
#include "MainMedal.h"

#include "DisplayMedal.h"
#include "DivisionStarItem.h"
#include "engine/Label.h"
#include "ui/DSpriteHelper.h"
#include "ui/DUIUitl.h"
#include "ui/UICommonCfg.h"

void MainMedal::ScriptGenerator() {
    Bind(m_imgMedal, "m_imgMedal");
    Bind(m_textMedalName, "m_textMedalName");
    Bind(m_textNum, "m_rectTimsLayout/m_textNum");
    Bind(m_tfStarNode, "m_rectTimsLayout/m_tfStarNode");
    Bind(m_itemStar, "m_rectTimsLayout/m_tfStarNode/m_itemStar");
    Bind(m_textDesc, "m_textDesc");
    m_itemStar->SetActive(false);
}

void MainMedal::RefreshMainMedal(const DisplayMedal& medal) {
    constexpr int kMostStars = 3;
    DSpriteHelper::SetSprite(m_imgMedal, medal.MedalIcon);
    m_textMedalName->SetText(medal.MedalName);
    DUIUitl::SetGradientColor(&m_textMedalName->Owner(), UICommonCfg::ParseColor(medal.TitleColorUp), UICommonCfg::ParseColor(medal.TitleColorDown));
    m_textNum->SetText(std::to_string(medal.ActiveCount));
    m_textDesc->SetText(medal.MedalDesc);
    // Progress medals have three places, others one. With a StarNum of 2 the places 0 and 1 get
    // true and place 2 gets false.
    AdjustIconNum(m_stars, medal.ActiveType == DisplayMedal::kProgress ? kMostStars : 1, m_tfStarNode, m_itemStar);
    for (std::size_t i = 0; i < m_stars.size(); ++i) m_stars[i]->SetStarImage(static_cast<std::int32_t>(i) < medal.StarNum);
}

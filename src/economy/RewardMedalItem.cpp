/*
 * Shows a medal's icon and name from its table row. The name gets a colour gradient, whose upper
 * and lower colours are parsed from the row's values.
 */
#include "economy/RewardMedalItem.h"

#include "engine/Image.h"
#include "engine/Label.h"
#include "ui/DUIUitl.h"
#include "ui/UICommonCfg.h"

void RewardMedalItem::ScriptGenerator() {
    Bind(m_imgMedal, "m_imgMedal");
    Bind(m_textMedal, "m_imgMedal/m_textMedal");
}

void RewardMedalItem::SetMedalDisplay(Ref<const ResDef::MedalBaseConfig> cfg) {
    if (!cfg) return;
    UICommonCfg::SetSprite(m_imgMedal, cfg->MedalIcon);
    m_textMedal->SetText(cfg->MedalName);
    DUIUitl::SetGradientColor(&m_textMedal->Owner(), UICommonCfg::ParseColor(cfg->MedalUpColor), UICommonCfg::ParseColor(cfg->MedalDownColor));
}

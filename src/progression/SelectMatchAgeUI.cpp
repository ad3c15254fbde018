/*
 * Offers two languages and highlights the one in the player's data. A click changes nothing by
 * itself: it opens a confirmation, and the highlight moves when `OnMainPlayerLanguageChange`
 * arrives. `ShowLanguage` serves both that event and the opening of the window.
 */
#include "SelectMatchAgeUI.h"

#include "engine/Button.h"
#include "events/IActorLogicEvent.h"
#include "events/ICommUI.h"
#include "login/DataCenterSys.h"
#include "ui/DSpriteHelper.h"

static const RegisterWindow<SelectMatchAgeUI> registered;

namespace {
constexpr std::int32_t kChinese = 1, kEnglish = 2;
}

void SelectMatchAgeUI::ScriptGenerator() {
    // This override replaces the base's method, so whatever the base binds depends on this call.
    SettingSubUI::ScriptGenerator();
    BindClick("m_rectBg/Languages/m_btnChinese", &SelectMatchAgeUI::OnClickChineseBtn);
    Bind(m_imgChinese, "m_rectBg/Languages/m_btnChinese/m_imgChinese");
    BindClick("m_rectBg/Languages/m_btnEnglish", &SelectMatchAgeUI::OnClickEnglishBtn);
    Bind(m_imgEnglish, "m_rectBg/Languages/m_btnEnglish/m_imgEnglish");
}

void SelectMatchAgeUI::RegisterEvent() { AddUIEvent(IActorLogicEvent_Event::OnMainPlayerLanguageChange, {this, &SelectMatchAgeUI::ShowLanguage}); }

void SelectMatchAgeUI::ShowLanguage() {
    // Any value other than `kChinese` counts as English, so exactly one button is orange. The
    // player's data has to be there.
    const bool isChinese = DataCenterSys::Instance().CurPlayerData()->CurrentLanguage == kChinese;
    DSpriteHelper::SetSprite(m_imgChinese, isChinese ? "sy_button_orange" : "sy_button_small_grey");
    DSpriteHelper::SetSprite(m_imgEnglish, isChinese ? "sy_button_small_grey" : "sy_button_orange");
}

void SelectMatchAgeUI::OnClickChineseBtn() { GameEvent::Get<ICommUI>()->ShowConfirmLanguageUI(kChinese); }
void SelectMatchAgeUI::OnClickEnglishBtn() { GameEvent::Get<ICommUI>()->ShowConfirmLanguageUI(kEnglish); }

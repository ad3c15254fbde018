/*
 * Lists the supported languages as tabs and marks the current one. A tap on another asks for
 * confirmation first; only the second button of that dialog leads to `ChangeLanguage`, which
 * stores the choice and then restarts the game or tells the player to do it, depending on the
 * platform.
 */
#include "LanguageUI.h"

#include "ButtonTipTitleConfirmUIParam.h"
#include "ConfirmParam.h"
#include "LocalizationManager.h"
#include "RTIParam.h"
#include "UISys.h"
#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "events/ICommUI.h"
#include "platform/DVyxLib.h"

static const RegisterWindow<LanguageUI> registered;

namespace {

constexpr std::int32_t kTextTitle = 20200025, kTextTip = 20200026, kTextChange = 20200027;

std::string Text(std::int32_t id) { return TextConfigMgr::Instance().GetText(id); }

}  // namespace

void LanguageUI::ScriptGenerator() {
    Bind(m_rectContent, "m_rectContent");
    Bind(m_textTitle, "m_rectContent/m_textTitle");
    Bind(m_textTip, "m_rectContent/m_textTip");
    Bind(m_rectLayout, "m_rectContent/m_rectLayout");
    Bind(m_itemLanguage, "m_rectContent/m_rectLayout/m_itemLanguage");
    BindClick("m_rectContent/m_btnReturn", &LanguageUI::Close);
    BindClick("m_rectContent/m_btnZhuYe", &LanguageUI::OnClickHome);
}

void LanguageUI::OnCreate() {
    const LocalizationManager& manager = LocalizationManager::Instance();
    m_textTitle->SetText(Text(kTextTitle));
    m_textTip->SetText(Text(kTextTip));
    const std::vector<ResDef::ResLanguageType> languages = manager.GetSupportLanguageList();
    // The loop below indexes `m_languageItems` by language, so the list has to reach the same
    // length first.
    AdjustIconNum(m_languageItems, static_cast<int>(languages.size()), m_rectLayout, m_itemLanguage);
    for (std::size_t i = 0; i < languages.size(); ++i) {
        SwitchTabItem& item = *m_languageItems[i];
        item.SetState(languages[i] == manager.CurrentLanguageType());
        item.UpdateTabName(manager.GetLanguageDisplayName(languages[i]), true);
        // The language travels with the click as a 32-bit integer; `OnClickLanguage` must read it
        // back as the same type.
        item.BindClickEvent({this, &LanguageUI::OnClickLanguage}, static_cast<std::int32_t>(languages[i]));
    }
    // Comes after the loop, when the number of tabs and their names are final.
    engine::Layout::Rebuild(m_rectLayout);
}

void LanguageUI::OnClickLanguage(SwitchTabItem& item) {
    // The current language needs no change, so no dialog opens.
    if (item.IsSelect()) return;
    const bool isIos = VyxPlatform::IsIosPlatform();  // there a program cannot start itself anew
    const auto language = item.EventParam1<std::int32_t>();
    auto param = std::make_shared<ButtonTipTitleConfirmUIParam>();
    param->m_title = Text(kTextChange);
    param->m_content = Text(isIos ? 20200039 : 20200028);
    param->m_pivotType = static_cast<std::int32_t>(TextPivotType::Center);
    // The three arrays run in parallel: slot 0 cancels, slot 1 goes on, and slot 2 stays empty.
    param->m_arrBtnIcon = {"sy_button_red", "sy_button_blue", ""};
    param->m_arrBtnName = {Text(ID_LABEL_COMM_CANCEL), Text(isIos ? 20200040 : 20200029), ""};
    // The language is captured by value, because the button is pressed after this method has
    // returned. Cancel gets no action here, so nothing has been changed by then.
    param->m_arrBtnAction[1] = {this, [this, language] { ChangeLanguage(language); }};
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(param);
}

void LanguageUI::ChangeLanguage(std::int32_t language) {
    constexpr std::int32_t kTextRestartByHand = 20200041;
    // Has to come before any restart: the manager writes the choice to the file that the next run
    // reads.
    LocalizationManager::Instance().SetCurrentLanguageType(static_cast<ResDef::ResLanguageType>(language));
    if (VyxPlatform::IsPcOrEditorPlatform()) return UISys::Mgr().ShowTipMsg("非手机版请手动重启");
    if (VyxPlatform::IsAndroidPlatform()) return DVyxLib::RestartApp();
    auto param = std::make_shared<ConfirmParam>();
    param->m_title = Text(kTextChange);
    param->m_contenId = kTextRestartByHand;
    // With neither a close nor a confirm button the message stays up, and the player has to
    // restart the game by hand.
    param->ShowCloseBtn = false;
    param->HideConfirmBtn = true;
    GameEvent::Get<ICommUI>()->ShowConfirmUI(param);
}

void LanguageUI::OnClickHome() {
    Close();
    UISys::Mgr().CloseWindow("SettingUI");
    GameEvent::Get<ICommUI>()->CloseGameMenuPage();
    GameEvent::Get<ICommUI>()->ShowGameMainUI();
}

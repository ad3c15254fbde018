// Where the player picks a language. The game starts anew in it.
#pragma once
#include "SwitchTabItem.h"
#include "UIWindow.h"

class LanguageUI : public UIWindow {
protected:
    void ScriptGenerator() override;
    void OnCreate() override;

private:
    void OnClickLanguage(SwitchTabItem& item);
    void ChangeLanguage(std::int32_t language);
    void OnClickHome();

    std::vector<Ref<SwitchTabItem>> m_languageItems;
    Ref<Node> m_rectContent, m_rectLayout, m_itemLanguage;
    Ref<Label> m_textTitle, m_textTip;
};

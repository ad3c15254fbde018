// Asks before the player's language for matches is changed: it decides whom the player meets.
#pragma once
#include "ui/UIWindow.h"

class ConfirmLanguageUI : public UIWindow {
public:
    void Init(std::int32_t languageId);

protected:
    void ScriptGenerator() override;

private:
    void OnClickSure();
    Ref<Label> m_textTitle, m_textDesc, m_textCancel, m_textSure;
    std::int32_t m_languageId = 0;
};

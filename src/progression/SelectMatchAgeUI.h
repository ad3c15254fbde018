// In which language the player wants to be matched.
#pragma once
#include "progression/SettingSubUI.h"

class SelectMatchAgeUI : public SettingSubUI {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override { ShowLanguage(); }

private:
    void ShowLanguage();
    void OnClickChineseBtn();
    void OnClickEnglishBtn();

    Ref<Image> m_imgChinese, m_imgEnglish;
};

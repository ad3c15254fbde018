// Decides in which language the game runs: the player's choice, else the phone's, else English. Tables that are loaded
// later come in it; those that are loaded keep theirs until the program starts anew.
#pragma once
#include <map>
#include <string>
#include <vector>

#include "core/BaseConfigInfo.h"
#include "core/ILogicSys.h"
#include "engine/Routine.h"
#include "platform/VoiceInitCfg.h"
#include "resources/Texts.h"

class LocalizationManager : public BaseLogicSys<LocalizationManager> {
public:
    using ResLanguageType = ResDef::ResLanguageType;

    bool OnInit() override;

    // One build for many countries; any other has the language of its country alone.
    bool IsMulitLanguage() const { return m_testMode || BaseConfigInfo::LocalAreaType == LocalAreaType::Mulit; }

    ResLanguageType CurrentLanguageType() const { return m_currentLanguageType; }
    // Or, for a language that is not offered, the one that stands in for it. Saved at once.
    void SetCurrentLanguageType(ResLanguageType languageType);
    const std::string& CurrentLanguageName() const { return m_currentLanguageName; }
    void SetCurrentLanguageName(std::string signName) { m_currentLanguageName = std::move(signName); }
    // Whether there are translated copies to look for.
    bool NeedTranslate() const { return m_needTranslate; }
    void SetNeedTranslate(bool needTranslate);

    ResLanguageType GetSupportLanguageName(ResLanguageType languageType) const;
    std::vector<ResLanguageType> GetSupportLanguageList() const { return m_supportLanguageList; }
    // In the language itself.
    std::string GetLanguageDisplayName(ResLanguageType languageType) const;
    // Where the current language has a resource of its own in place of this one.
    std::string GetResTransPath(const std::string& path) const;

    void SaveLanguageToDir(ResLanguageType languageType);
    std::int32_t LoadLanguageFromDir() const;  // -1: none was saved
    ResLanguageType GetSystemLanguage() const;
    ResLanguageType GetLocalAreaBaseLanguage() const;

    // Lets developers try many languages in a build for one country, from the next start on.
    bool IsTestMode() const;
    void SetTestMode(bool isTestMode);

    // Without a key there is no voice service.
    VoiceInitCfg GetVoiceInitCfg() const;
    void GetMoneyShowText(std::string& showText, const std::string& showPrice1, const std::string& showPrice2) const;

    // Calls back with the text in the phone's language, or never. For `RoutineMgr`.
    static engine::Routine Translate(std::string text, engine::Handler<std::string> callback);
    std::string GetTranslateKey() const;

private:
    void UpdateCurrentLanguage();

    ResLanguageType m_baseLanguage = ResDef::RES_LANGUAGE_TYPE_CH;  // of the untranslated tables
    std::map<std::string, std::string> m_localeResourceDict;
    bool m_needTranslate = false;
    ResLanguageType m_currentLanguageType = ResDef::RES_LANGUAGE_TYPE_MAX;
    std::string m_currentLanguageName;
    bool m_testMode = false;  // as it was at the start
    std::vector<ResLanguageType> m_supportLanguageList;
};

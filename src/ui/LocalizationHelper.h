// The languages that tables exist in, and the folders in which their readers look for the current one.
#pragma once
#include <cstdint>
#include <string>

#include "resources/Texts.h"

class LocalizationHelper {
public:
    // Set by the localisation manager. While it is true, tables are looked for in the current language's folder first.
    static inline bool NeedTranslate = false;
    static inline std::string CurLangResPath;   // "ResBin_" and the language's sign name
    static inline std::string CurLanguageName;  // the sign name alone
    static inline std::string DefaultResPath = "ResBin";

    static constexpr const char* SAVE_LANGUAGE_PATH = "LanguageSetting";
    static constexpr const char* SAVE_LANGUAGE_FILE_NAME = "LanguageInfo.bytes";
    static std::string SaveLanguageFile();  // in the phone's own folder

    static bool IsMulitLanguage();
    // The folder name of the start-up texts; "en" for an unknown language.
    static std::string GetLanguageName(std::int32_t resLanguageType);
    // The language of this run as it was at the start: the saved choice, else the phone's.
    static ResDef::ResLanguageType GetCurLanguageType();
    static std::int32_t LoadLanguageFromDir();  // -1: none was saved
    static ResDef::ResLanguageType GetSystemLanguage();

private:
    static inline std::int32_t m_isTestMode = -1, m_curlanguageType = -1;  // -1: not read yet
};

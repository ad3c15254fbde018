/*
 * Finds the language of this run from the saved file or, failing that, from the phone, and keeps
 * the answer. `LocalizationManager` uses the same file path, loader and phone lookup, so both
 * sides agree on where a choice is stored.
 */
#include "ui/LocalizationHelper.h"

#include <array>
#include <charconv>

#include "core/BLogger.h"
#include "core/BaseConfigInfo.h"
#include "core/DFileUtil.h"
#include "engine/Paths.h"
#include "engine/Phone.h"
#include "engine/Preferences.h"
#include "platform/DVyxLib.h"

std::string LocalizationHelper::SaveLanguageFile() { return engine::Paths::Persistent() + "/" + SAVE_LANGUAGE_PATH + "/" + SAVE_LANGUAGE_FILE_NAME; }

bool LocalizationHelper::IsMulitLanguage() {
    if (BaseConfigInfo::LocalAreaType == LocalAreaType::Mulit) return true;
    if (DVyxLib::IsSDKVersion()) return false;
    // Read once and kept, so a switch changed during the run counts only after the next start.
    if (m_isTestMode < 0) m_isTestMode = engine::Preferences::Integer("testMulitLanguage");
    return m_isTestMode == 1;
}

std::string LocalizationHelper::GetLanguageName(std::int32_t resLanguageType) {
    // The index is the value of `ResLanguageType`, so the order must follow that enum. Index 2
    // gives "en", and so does any value outside the list, such as -1 or 9.
    static constexpr std::array names = {"cn", "cht", "en", "kr", "jp", "Indo", "Thai", "Rus", "vn"};
    return resLanguageType >= 0 && resLanguageType < static_cast<std::int32_t>(names.size()) ? names[resLanguageType] : "en";
}

ResDef::ResLanguageType LocalizationHelper::GetCurLanguageType() {
    if (m_curlanguageType < 0) m_curlanguageType = LoadLanguageFromDir();
    // Asks the phone only if the file gave no usable number. The result is not saved here.
    if (m_curlanguageType < 0) m_curlanguageType = GetSystemLanguage();
    return static_cast<ResDef::ResLanguageType>(m_curlanguageType);
}

std::int32_t LocalizationHelper::LoadLanguageFromDir() {
    const std::string file = SaveLanguageFile();
    std::string text = DFileUtil::Exists(file) ? DFileUtil::ReadFile(file).value_or("") : "";  // none before the first choice
    std::int32_t language = -1;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), language);
    // The whole text has to be a number: "3" gives 3, while "3x", "3" with a line break and an
    // empty file give -1.
    return error == std::errc() && end == text.data() + text.size() ? language : -1;
}

ResDef::ResLanguageType LocalizationHelper::GetSystemLanguage() {
    using enum engine::Language;
    const engine::Language language = engine::Phone::Instance().language;
    BLogger::Info("GameBase. load systemLanguage:{0}", language);
    switch (language) {
        // Chinese without a named script counts as simplified.
        case Chinese:
        case ChineseSimplified: return ResDef::RES_LANGUAGE_TYPE_CH;
        case ChineseTraditional: return ResDef::RES_LANGUAGE_TYPE_TW;
        case Korean: return ResDef::RES_LANGUAGE_TYPE_KR;
        case Japanese: return ResDef::RES_LANGUAGE_TYPE_JP;
        case Indonesian: return ResDef::RES_LANGUAGE_TYPE_INA;
        case Thai: return ResDef::RES_LANGUAGE_TYPE_THAI;
        case Russian: return ResDef::RES_LANGUAGE_TYPE_RUS;
        case Vietnamese: return ResDef::RES_LANGUAGE_TYPE_VN;
        // Phones set to any other language start in English.
        default: return ResDef::RES_LANGUAGE_TYPE_EN;
    }
}

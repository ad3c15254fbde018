/*
 * Checks how the game finds its language before its other systems run: from a saved file if that
 * holds a number, else from the phone. Some answers are kept for the whole run, so the order of
 * the steps inside each test matters.
 */
#include "ui/LocalizationHelper.h"

#include <unistd.h>

#include "Support.h"
#include "core/BaseConfigInfo.h"
#include "engine/Files.h"
#include "engine/Paths.h"
#include "engine/Phone.h"
#include "engine/Preferences.h"
#include "platform/BaseLibMgr.h"

namespace {

struct LocalizationHelperTest : testing::Test {
    LocalizationHelperTest() {
        BaseLibMgr::InitLib();
        // The home folder carries the process id, so test processes running side by side do not
        // read each other's saved language.
        engine::Paths::SetHome(m_home);
    }
    ~LocalizationHelperTest() override { engine::DeleteFolder(m_home); }
    void Save(const std::string& text) { engine::WriteFile(LocalizationHelper::SaveLanguageFile(), text); }
    const std::string m_home = testing::TempDir() + "LocalizationHelperTest" + std::to_string(getpid());
};

TEST_F(LocalizationHelperTest, TheSavedLanguageGoesBeforeThePhones) {
    for (auto [language, type] : {std::pair{engine::Language::ChineseSimplified, ResDef::RES_LANGUAGE_TYPE_CH},
                                  {engine::Language::ChineseTraditional, ResDef::RES_LANGUAGE_TYPE_TW},
                                  {engine::Language::Russian, ResDef::RES_LANGUAGE_TYPE_RUS}}) {
        engine::Phone::Instance().language = language;
        EXPECT_EQ(LocalizationHelper::GetSystemLanguage(), type);
    }
    // The whole text must be a number. A parser that stops at the first wrong character would read
    // "6 " and "6x" as 6. The answer for all three is -1.
    for (const char* text : {"six", "6 ", "6x"}) {
        Save(text);
        EXPECT_EQ(LocalizationHelper::LoadLanguageFromDir(), -1) << text;
    }
    // This has to be saved before the first call of GetCurLanguageType, which keeps its answer.
    // The file with 7 then changes nothing.
    Save("6");
    EXPECT_EQ(LocalizationHelper::GetCurLanguageType(), ResDef::RES_LANGUAGE_TYPE_THAI);
    Save("7");
    EXPECT_EQ(LocalizationHelper::GetCurLanguageType(), ResDef::RES_LANGUAGE_TYPE_THAI) << "a new choice counts from the next start";
    EXPECT_EQ(LocalizationHelper::GetLanguageName(6), "Thai");
    // Numbers outside the known languages, among them the -1 of a failed load, fall back to "en"
    // and must not be used as an index.
    for (std::int32_t unknown : {-1, 9, 100}) EXPECT_EQ(LocalizationHelper::GetLanguageName(unknown), "en");
}

TEST_F(LocalizationHelperTest, ManyLanguagesAreABuildsChoice) {
    BaseConfigInfo::LocalAreaType = LocalAreaType::Mulit;
    EXPECT_TRUE(LocalizationHelper::IsMulitLanguage());
    BaseConfigInfo::LocalAreaType = LocalAreaType::CN;
    // The area no longer asks for many languages here, so the preference is set to do it. Setting
    // it back to 0 has no effect within the same process.
    engine::Preferences::SetInteger("testMulitLanguage", 1);
    EXPECT_TRUE(LocalizationHelper::IsMulitLanguage());
    engine::Preferences::SetInteger("testMulitLanguage", 0);
    EXPECT_TRUE(LocalizationHelper::IsMulitLanguage()) << "read once in a run";
}

}  // namespace

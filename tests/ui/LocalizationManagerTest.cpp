/*
 * Tests the manager that chooses the game's language and offers the others. The first tests set
 * area and phone and call OnInit on a small table of their own, while the later ones start the
 * whole game and read its packaged texts. The last part sends a chat line to a practice server and
 * waits for the translation. The manager is one shared instance, so each test sets the state it
 * depends on.
 */
#include "ui/LocalizationManager.h"

#include "Game.h"
#include "Tables.h"
#include "core/BLogger.h"
#include "core/BaseConfigInfo.h"
#include "core/RoutineMgr.h"
#include "core/TextConfigMgr.h"
#include "platform/BaseLibMgr.h"
#include "platform/ServiceKeys.h"
#include "server/PracticeServer.h"
#include "ui/LocalizationHelper.h"

using namespace ResDef;

namespace {

struct LocalizationManagerTest : testing::Test {
    LocalizationManager& manager = LocalizationManager::Instance();
    LocalizationManagerTest() {
        BaseLibMgr::InitLib();
        BLogger::SetLevel(0);  // a first start has no saved language, which is an error in the log
        // The language numbered 7 is listed but not supported, so it must not be offered. The list
        // of offered languages follows the order of the rows: 0, 6, 2.
        test::ServeTable("LanguageConfig", {"ID", "SignName", "IsSupport"}, {{"0", "cn", "1"}, {"6", "Thai", "1"}, {"2", "en", "1"}, {"7", "Rus", "0"}});
    }
    // Area and phone have to be set before OnInit, which decides on the language from them.
    void Start(LocalAreaType area, engine::Language phone) {
        BaseConfigInfo::LocalAreaType = area;
        engine::Phone::Instance().language = phone;
        manager.OnInit();
    }
};

TEST_F(LocalizationManagerTest, TakesThePhonesLanguageAndKeepsIt) {
    Start(LocalAreaType::Mulit, engine::Language::Thai);
    EXPECT_EQ(manager.CurrentLanguageType(), RES_LANGUAGE_TYPE_THAI);
    // The language found on the phone is saved as well, so the next start will read 6 from the
    // file.
    EXPECT_EQ(manager.LoadLanguageFromDir(), 6);
    EXPECT_TRUE(LocalizationHelper::NeedTranslate);
    EXPECT_EQ(LocalizationHelper::CurLangResPath, "ResBin_Thai");
    EXPECT_EQ(manager.GetSupportLanguageList(), (std::vector{RES_LANGUAGE_TYPE_CH, RES_LANGUAGE_TYPE_THAI, RES_LANGUAGE_TYPE_EN}));

    // A language that is not offered ends in English, and not in the one that was set before.
    manager.SetCurrentLanguageType(RES_LANGUAGE_TYPE_RUS);
    EXPECT_EQ(manager.CurrentLanguageType(), RES_LANGUAGE_TYPE_EN) << "not offered";
    manager.SetCurrentLanguageType(RES_LANGUAGE_TYPE_CH);
    EXPECT_FALSE(LocalizationHelper::NeedTranslate) << "the tables are written in it";
    // Chinese has the number 0, which is a valid saved value. A missing or unreadable one gives
    // -1.
    EXPECT_EQ(manager.LoadLanguageFromDir(), 0);
}

TEST_F(LocalizationManagerTest, ABuildForOneCountryHasItsLanguageWhateverWasSaved) {
    manager.SaveLanguageToDir(RES_LANGUAGE_TYPE_THAI);
    // Neither the saved Thai nor the phone's Indonesian counts: the area alone decides, and it
    // gives English without translation.
    Start(LocalAreaType::INDO, engine::Language::Indonesian);
    EXPECT_EQ(manager.CurrentLanguageType(), RES_LANGUAGE_TYPE_EN);
    EXPECT_FALSE(manager.NeedTranslate());
    // The text goes in by reference, and in this build it keeps what the caller had put there.
    std::string price = "$2";
    manager.GetMoneyShowText(price, "1.99", "");
    EXPECT_EQ(price, "$2");
}

TEST(Languages, APhonesOwnLanguageIsSpokenFromTheFirstStart) {
    test::StartGame(engine::Language::Russian);
    EXPECT_EQ(TextConfigMgr::Instance().GetText(ID_LABEL_COMM_CANCEL), "Отмена");
    EXPECT_EQ(LocalizationManager::Instance().GetSupportLanguageList().size(), 9u);
    EXPECT_EQ(LocalizationManager::Instance().GetLanguageDisplayName(RES_LANGUAGE_TYPE_EN), "English");
}
TEST(Languages, APhoneOfAnyOtherReadsEnglish) {
    test::StartGame(engine::Language::Other);
    EXPECT_EQ(TextConfigMgr::Instance().GetText(ID_LABEL_COMM_CANCEL), "Cancel");
}
TEST(Languages, ThePackageIsChineseOnAChinesePhone) {
    test::StartGame(engine::Language::ChineseSimplified);
    EXPECT_EQ(TextConfigMgr::Instance().GetText(ID_LABEL_COMM_CANCEL), "取消");
}

// Receives the translation. An empty text means that no answer has come yet.
struct Translated : engine::Ending {
    std::string text;
    void Take(std::string translated) { text = std::move(translated); }
};

std::string TranslatedChat(engine::Language language) {
    test::StartGame(language);
    // The locale is English in both tests, so the Russian result has to come from the language of
    // the game.
    engine::Phone::Instance().locale = "en-GB";
    server::PracticeServer server;
    auto answer = engine::Make<Translated>();
    // The address must be set before the routine starts, so that the request goes to the practice
    // server.
    ServiceKeys::Instance().Set("TranslateUrl", server.WebUrl() + "/translate?api-version=3.0");
    RoutineMgr::Instance().StartGlobalRoutine("Translate", LocalizationManager::Translate, std::string("晚上好！[happy]"),
                                              engine::Handler<std::string>(answer.get(), &Translated::Take));
    // Server and game share this thread and take turns. After 300 rounds without an answer the
    // text is still empty, and the comparison fails instead of the test hanging.
    for (int i = 0; i < 300 && answer->text.empty(); ++i) {
        server.Poll();
        test::Frames(1);
    }
    return answer->text;
}
// The part in brackets stands for a picture in the chat and has to come through untouched.
TEST(Languages, ChatIsTranslatedForThePhone) { EXPECT_EQ(TranslatedChat(engine::Language::English), "Good evening! [happy]"); }
TEST(Languages, ChatIsTranslatedIntoTheLanguageOfTheGame) { EXPECT_EQ(TranslatedChat(engine::Language::Russian), "Добрый вечер! [happy]"); }

}  // namespace

/*
 * Picks a language in the window for it and follows the choice through the confirmation to the
 * restart. The new language is saved as soon as it is confirmed, and the restart is asked for
 * about a second later.
 */
#include "ui/LanguageUI.h"

#include "Game.h"
#include "core/VyxPlatform.h"
#include "engine/Loop.h"
#include "events/ICommUI.h"
#include "ui/ButtonTipTitleConfirmUI.h"
#include "ui/LocalizationManager.h"

TEST(LanguageUI, ANewLanguageTakesARestart) {
    test::StartGame();
    GameEvent::Get<ICommUI>()->ShowChangeLanguageUI();
    test::Frames(1);
    // The children stand in the order of the language numbers. The result tells whether the tap
    // opened the confirmation.
    auto tap = [](int language) {
        test::Click(test::ScreenPoint(*test::Shown("LanguageUI/m_rectContent/m_rectLayout")->Child(language)));
        return static_cast<bool>(UISys::Mgr().GetWindow<ButtonTipTitleConfirmUI>());
    };
    EXPECT_FALSE(tap(3)) << "English is spoken already";
    ASSERT_TRUE(tap(1));
    test::Click("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
    EXPECT_EQ(LocalizationManager::Instance().LoadLanguageFromDir(), ResDef::RES_LANGUAGE_TYPE_CH);
    test::StepSeconds(1.1);
    EXPECT_TRUE(engine::Loop::Instance().RestartWanted());
}

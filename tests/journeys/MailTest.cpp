/*
 * Reads mails in the lobby as a player does, from the menu to the purse. The first test takes the
 * goods of a mail and clears it away, checking the two buttons of the list on the way; the second
 * sets the phone to Chinese and looks for Chinese mails. Both prepare the player before Start.
 */
#include "engine/Button.h"
#include "engine/Phone.h"
#include "journeys/InTheLobby.h"

namespace {

using test::InTheLobby;

TEST_F(InTheLobby, ReadsAMailTakesItsGoodsAndClearsItAway) {
    Known("ann", "Annabel", 100, 1);
    Start();
    LogIn("ann");
    Press("GameMainUI/m_btnMenu");
    PressWords("Mail");
    See("MailUI");
    // Both buttons are kept, so that the same objects can be asked again once the goods are taken.
    const engine::Ref<engine::Button> takesAll = test::Shown("MailUI/m_btnGetAward")->Get<engine::Button>();
    const engine::Ref<engine::Button> clears = test::Shown("MailUI/m_btnDel")->Get<engine::Button>();
    EXPECT_TRUE(takesAll->Interactable());
    EXPECT_FALSE(clears->Interactable());  // nothing is read yet
    PressWords("Welcome to the village");
    Read("We are glad that you are here.");
    Press("MailContentUI/Mail/m_btnReceive");
    Miss("MailContentUI");
    See("GetRewardUI");
    Read("×500");
    Wait(2);
    test::Click({20, 20});  // beside it
    Miss("GetRewardUI");
    EXPECT_FALSE(takesAll->Interactable());

    Press("MailUI/m_btnDel");
    Press("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
    Wait(0.5);
    // Clearing takes away the mail that was read and leaves the unread one, which the click below
    // then opens.
    EXPECT_FALSE(IsRead("Welcome to the village"));
    EXPECT_TRUE(IsRead("How to be a good neighbour"));
    test::Click(test::ScreenPoint(*test::Shown("MailUI/Panel/m_rectScrollView/Content/m_itemTemp/m_imgIcon")));
    See("MailContentUI");
    Press("MailContentUI/m_btnBack");
    Miss("MailContentUI");
    Press("MailUI/m_btnClose");
    // The 100 coins that she came with and the 500 from the mail.
    Read("600");
}

TEST_F(InTheLobby, ReadsMailsInTheLanguageOfThePhoneAndKeepsThatOfTheMatches) {
    constexpr std::int32_t kEnglish = 2;
    server::Player& ann = Known("ann", "Annabel", 100, 1);
    server::RoleOf(ann).Lang = kEnglish;
    engine::Phone::Instance().language = engine::Language::ChineseSimplified;
    Start();
    LogIn("ann");
    Press("GameMainUI/m_btnMenu");
    PressWords("邮件");
    See("MailUI");
    PressWords("欢迎来到村庄");
    Read("很高兴你来到这里。");
    Read("查看新闻");
    // The language of the phone must not overwrite the one stored with the role.
    EXPECT_EQ(server::RoleOf(ann).Lang, kEnglish);
}

}  // namespace

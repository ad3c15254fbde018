/*
 * Plays the list of friends through the screen: finding and adding one, gifts and coins, a
 * nickname, blocking, and a request from someone else. The fixture holds the paths and steps that
 * the tests share. PressInRow needs a friend in the list, so FindTansy comes first. Where a test
 * needs something said by another player, it lets the server say it directly.
 */
#include "journeys/InTheLobby.h"
#include "platform/SDKCallback.h"
#include "server/Speech.h"
#include "social/FriendMgr.h"

namespace {

struct WithFriends : test::InTheLobby {
    const std::string pages = "FriendUI/m_rectPageNode/", friends = pages + "MyFriendPage/", search = pages + "AddFriendPage/m_rectPage/SearchFriendPage/";

    // The first friend; the template stands before her.
    void PressInRow(std::string_view part) {
        // Shown does not wait, and the click goes to a point on the screen, so the list gets time
        // to settle before that point is computed.
        Wait(0.3);
        const auto row = test::Shown(friends + "m_rectScrollView/Viewport/Content")->Child(1);
        test::Click(test::ScreenPoint(*row->Find(part)));
    }
    void Agree() {
        Press("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
        // A click lands on whatever lies on top, so the next press has to wait until this window
        // is gone.
        Miss("ButtonTipTitleConfirmUI");
    }
    void FindTansy() {
        PressWords("Add friend");
        Type(search + "m_inputName", "Tansy");
        Press(search + "m_btnFind");
        Read("Tansy");
        Press(search + "m_rectScrollView/m_tfRoot/FriendAddItem/m_btnAdd");
        Read("Friend request sent");
        // Back to the first page, where the counter of friends can be read.
        test::Click(test::ScreenPoint(*test::Shown("FriendUI/m_tftabroot")->Child(1)));
        Read("1/100");  // she has said yes
        // The tip about the request goes first. Later steps read tips of their own and click on
        // points that it might cover.
        Miss("TipUI");
    }
};

TEST_F(WithFriends, FindsOneGivesHerSomethingAndParts) {
    Known("ann", "Annabel", 100, 1);
    Start();
    LogIn("ann");
    PressWords("Friends");
    Read("No friends yet");
    FindTansy();

    PressInRow("m_btnGift");
    SeeText("SendGiftUI/m_rectBg/m_textSendName", "Tansy");
    Press("SendGiftUI/m_rectBg/m_btnSend");
    Agree();
    Read("Gift sent");
    Press("SendGiftUI/m_btnClose");
    Miss("TipUI");

    PressInRow("m_btnCoin");
    Read("Coins sent");
    Wait(4);  // until she returns them
    Press(friends + "m_btnGetCoin");
    Press("GetCoinPageUI/m_rectBg/m_btnAllGet");
    Read("No coins waiting");
    Press("GetCoinPageUI/m_btnClose");
    Miss("TipUI");

    PressInRow("m_btnDelect");
    Agree();
    // The same words as before Tansy was added, so parting has emptied the list again.
    Read("No friends yet");
    Press("FriendUI/m_btnHome");
    See("GameMainUI");
}

TEST_F(WithFriends, NamesOneAmongThoseToInvite) {
    Known("ann", "Annabel", 100, 1);
    Start();
    LogIn("ann");
    PressWords("Friends");
    FindTansy();
    Press("FriendUI/m_btnHome");
    PressWords("Team up");
    Read("Tansy");
    Wait(0.3);
    const auto row = test::Shown("MatchTeamPage/m_rectScrollView/Viewport/Content")->Child(1);
    // The click goes to the part with her details and not to the middle of the row, which might
    // belong to another button.
    test::Click(test::ScreenPoint(*row->Find("m_tfBaseInfo")));
    PressWords("Nickname");
    Type("FriendAliasNameUI/m_inputField", "Sis");
    Press("FriendAliasNameUI/m_btnOK");
    Miss("FriendAliasNameUI");
    // Read looks for a part of a label, so the nickname may stand next to her name.
    Read("(Sis)");
}

TEST_F(WithFriends, BlocksWhoAnswersInTheChat) {
    Known("ann", "Annabel", 100, 1);
    Start();
    LogIn("ann");
    Press("GameMainUI/m_itemHomeChatMsg/m_btnOpenChat");
    Press("m_ChatPanelLayoutGroup/m_tfBottom/m_itemInput/m_btnLink");
    See("m_itemChatLinkUI");
    SDKCallback::OnBackBtnClick();  // the emoji first, the chat stays
    Miss("m_itemChatLinkUI");
    Type("m_ChatPanelLayoutGroup/m_tfBottom/m_itemInput/m_inputChat", "Who is awake?");
    Press("m_ChatPanelLayoutGroup/m_tfBottom/m_itemInput/m_btnSend");
    Read("Good evening!");
    Wait(0.3);
    Press("m_itemPlayerOther/m_tfHead");
    PressWords("Block");
    Agree();
    Wait(0.5);
    // The speaker is taken from the client's own list of blocked players. If blocking had not
    // filled it, at(0) would throw and fail the test.
    server::SayToWorld(server->world, FriendMgr::Instance().GetFriendData(FriendUITabType::BlankFriend).at(0)->baseData, {.Text = "Still here"});
    // Without this pause the next check would hold merely because the message had not arrived yet.
    Wait(0.5);
    // Blocking hides what comes later and also takes away what she had said before.
    EXPECT_FALSE(IsRead("Still here") || IsRead("Good evening!"));
    Press("ChatUI/m_rectContainer/Tabs/m_btnClose");
    PressWords("Friends");
    Press(friends + "m_btnBlack");
    PressWords("Unblock");
    Read("Nobody is blocked");
    Press("BlackFriendPage/m_btnClose");

    // Others look for friends, too.
    const auto tab = [](int number) { test::Click(test::ScreenPoint(*test::Shown("FriendUI/m_tftabroot")->Child(number))); };
    // The request is accepted on the third tab. The half second lets the answer come through
    // before the first tab must show the new friend.
    tab(3);
    Press("FriendApplyItem/m_btnYes");
    Wait(0.5);
    tab(1);
    Read("1/100");
}

}  // namespace

#include "journeys/InTheLobby.h"

namespace {

struct WithFriends : test::InTheLobby {
    const std::string pages = "FriendUI/m_rectPageNode/", friends = pages + "MyFriendPage/",
                      search = pages + "AddFriendPage/m_rectPage/SearchFriendPage/";

    // The first friend; the template stands before her.
    engine::Ref<engine::Node> Row() const { return test::Shown(friends + "m_rectScrollView/Viewport/Content")->Child(1); }
    void PressInRow(std::string_view button) {
        Wait(0.3);
        test::Click(test::ScreenPoint(*Row()->Find(button)));
    }
    void Agree() {
        Press("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
        Miss("ButtonTipTitleConfirmUI");
    }
};

TEST_F(WithFriends, FindsOneGivesHerSomethingAndParts) {
    Known("ann", "Annabel", 100, 1);
    Start();
    LogIn("ann");
    PressWords("Friends");
    Read("No friends yet");
    PressWords("Add friend");
    Type(search + "m_inputName", "Tansy");
    Press(search + "m_btnFind");
    Read("Tansy");
    Press(search + "m_rectScrollView/m_tfRoot/FriendAddItem/m_btnAdd");
    Read("Friend request sent");
    test::Click(test::ScreenPoint(*test::Shown("FriendUI/m_tftabroot")->Child(1)));
    Read("1/100");  // she has said yes
    Read("Tansy");
    Miss("TipUI");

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
    Read("No friends yet");
    Press("FriendUI/m_btnHome");
    See("GameMainUI");
}

}  // namespace

/*
 * Opens the advert and rating windows in a lobby, clicks their buttons and compares gold, labels
 * and tips with what the server should have granted. The player's gold is noted once a window is
 * up, and later checks are sums on top of that amount. The two advert tests make the player a
 * member first, so that a press leads straight to the reward. Game time has to run after a click
 * before its result can be read.
 */
#include "economy/SuggestNetMgr.h"
#include "events/ICommUI.h"
#include "match/InLobby.h"
#include "protocol/Adverts.h"
#include "protocol/Binding.h"
#include "server/Membership.h"

namespace {

struct AdvertWindows : test::InLobby {
    void Show(const char* window) {
        ASSERT_TRUE(UISys::Mgr().ShowWindow(window));
        Run(0.5);
    }
    // Closes GetRewardUI after the click, so that the next press starts without the reward window
    // of the one before.
    void Press(std::string_view path) {
        test::Click(path);
        Run(0.5);
        UISys::Mgr().CloseWindow("GetRewardUI");
        Run(0.1);
    }
    // Reads the player's data anew on every call, so an amount noted earlier stays as it was. The
    // cast to a signed number lets it be compared with sums of int.
    std::int32_t Gold() const { return static_cast<std::int32_t>(DataCenterSys::Instance().CurPlayerData()->Gold); }
};

// Members get the reward without the video.
TEST_F(AdvertWindows, GiveGoldAsOftenAsTheDayAllows) {
    server::MakeMember(*me, 1);
    Show("AdAddGoldUI");
    const std::int32_t gold = Gold();
    EXPECT_EQ(test::TextOf("AdAddGoldUI/Node/Image/m_textRemain/m_textRemainNum"), "5");
    // The label starts at 5 and a press pays 80, so the gold rises by 80, 160 and so on up to 400.
    // The sixth press must leave it at 400 and show a tip instead.
    for (int i = 0; i < 5; ++i) {
        Press("AdAddGoldUI/Node/m_btnWatchAd");
        EXPECT_EQ(Gold(), gold + 80 * (i + 1));
    }
    EXPECT_EQ(test::TextOf("AdAddGoldUI/Node/Image/m_textRemain/m_textRemainNum"), "0");
    Press("AdAddGoldUI/Node/m_btnWatchAd");
    EXPECT_EQ(Gold(), gold + 400);
    EXPECT_EQ(Tip(), Text(20320011));
}

TEST_F(AdvertWindows, OpenABoxAfterItsNumberOfAdverts) {
    server::MakeMember(*me, 1);
    Show("AdFreeBoxUI");
    // Looks the box up again on each call, so a check after an answer reads the list as it is
    // then.
    const auto epic = [] { return test::Shown("m_hlayBox")->Child(2); };  // behind the template and the rare one
    const auto read = [&](const char* label) { return std::string(epic()->Get<engine::Label>(label)->Text()); };
    test::Click(test::ScreenPoint(*epic()->Find("m_btnTip")));
    Run(0.1);
    EXPECT_GT(test::Shown("m_itemBoxInfo/m_vlayBoxInfo/m_vlayMustGet")->ChildCount(), 1) << "what it holds, below the title";
    Press("m_itemBoxInfo/m_btnCloseInfo");
    const std::int32_t gold = Gold();
    // The third advert completes the box, so the count starts over at 0/3. The 300 gold is
    // compared with the amount from before the loop: it is paid once for three adverts, not for
    // each.
    for (const char* progress : {"Watched: 1/3", "Watched: 2/3", "Watched: 0/3"}) {
        test::Click(test::ScreenPoint(*epic()->Find("m_btnGet")));
        Run(0.5);
        EXPECT_EQ(read("m_textGet"), progress);
    }
    EXPECT_EQ(Gold(), gold + 300);
    EXPECT_FALSE(epic()->Find("m_textGet")->Active());
    EXPECT_NE(read("m_textName/m_textNum").find("/1"), std::string::npos);
}

TEST_F(AdvertWindows, RewardARatingOnce) {
    SuggestNetMgr& offer = SuggestNetMgr::Instance();
    EXPECT_EQ(offer.CheckPingLunActOpen(), DataCenterSys::Instance().CurPlayerData()->Level() >= 5);
    Show("SuggestUI");
    const std::int32_t gold = Gold();
    test::Click("SuggestUI/m_btnSuggest");
    // The reward must not have come after 4 seconds but must be there after 6, so the two runs
    // fence in the delay.
    Run(4);
    EXPECT_EQ(Gold(), gold);
    Run(2);
    EXPECT_EQ(Gold(), gold + 300);
    EXPECT_FALSE(test::Shown("SuggestUI"));
    EXPECT_FALSE(offer.CanGetAward());
    // Calls ShowWindow directly, because Show would insist on success, while here the window must
    // not stay up once the reward was taken.
    UISys::Mgr().ShowWindow("SuggestUI");
    Run(0.1);
    EXPECT_FALSE(test::Shown("SuggestUI"));
}

}  // namespace

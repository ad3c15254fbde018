/*
 * Opens the friend windows and checks pages, tabs, buttons and names as they are shown. Where only
 * the display matters, data is put straight into FriendMgr or raised as an event; where the answer
 * matters, as with aliases, a request goes to the test's server. Open and Press let a moment pass
 * afterwards, so that the window has caught up before the next look at it.
 */
#include "engine/Button.h"
#include "engine/Input.h"
#include "engine/InputField.h"
#include "engine/ScrollView.h"
#include "events/ICommUI.h"
#include "events/IFriendUI.h"
#include "login/DataCenterSys.h"
#include "match/InLobby.h"
#include "social/ContactsData.h"
#include "social/FriendMgr.h"
#include "social/FriendNetMsgMgr.h"
#include "social/SampleFriends.h"
#include "ui/UICommonCfg.h"

namespace {

struct FriendWindows : test::InLobby {
    FriendMgr& friends = FriendMgr::Instance();
    static constexpr const char* kPages = "FriendUI/m_rectPageNode/";

    void Open(FriendUITabType tab) {
        GameEvent::Get<IFriendUI>()->ShowFriendUI(tab);
        Run(0.1);
    }
    void Press(const std::string& path) {
        test::Click(path);
        Run(0.1);
    }
    // Only for nodes of the pages in FriendUI; dialogs such as FriendAliasNameUI are windows of
    // their own and have full paths.
    static std::string Path(const std::string& page, std::string_view rest) { return kPages + page + "/" + std::string(rest); }
    // The children include the hidden template, so there is one more than there are pages.
    static engine::Ref<engine::Node> Pages() { return test::Shown(Path("FriendApplyPage", "m_rectPages/ContactPages/m_scrollViewPage/m_tfRoot")); }
};

TEST_F(FriendWindows, RequestsStandOnPagesOfFour) {
    net::CSFriendApplyListRes applications{.IsAll = 1, .ApplyCnt = 9};
    for (std::uint32_t i = 0; i < 9; ++i) applications.ApplyList[i] = sample::Contact(i);
    friends.UpdateFriendApplyList(applications);
    Open(FriendUITabType::ApplyList);
    const std::string pages = Path("FriendApplyPage", "m_rectPages/ContactPages/");
    auto& scroll = *test::Shown(pages + "m_scrollViewPage")->Get<engine::ScrollView>();
    // Nine requests, four to a page, fill pages of 4, 4 and 1: three pages and the template.
    EXPECT_EQ(Pages()->Children().size(), 4u);  // the first is the template
    // Three pages stand at 0, 0.5 and 1. The third click has nowhere to go and stays at 1.
    for (float place : {0.5f, 1.0f, 1.0f}) {
        test::Click(pages + "m_btnRight");
        Run(0.5);
        EXPECT_FLOAT_EQ(scroll.HorizontalNormalizedPosition(), place);
    }
    const engine::Vec2 middle = test::ScreenPoint(scroll.Owner());
    // Begins on the last page. A positive notch turns back and a negative one forward, each by a
    // page of 0.5, and three notches from the middle stop at 0 instead of running past it.
    for (const auto& [notches, place] : {std::pair(1.f, 0.5f), {3.f, 0.f}, {1.f, 0.f}, {-1.f, 0.5f}, {-1.f, 1.f}}) {
        // The pointer is put over the pages first, so that the wheel turns them.
        engine::Input::Instance().Move(0, middle);
        engine::Input::Instance().Turn(notches);
        Run(0.5);
        EXPECT_FLOAT_EQ(scroll.HorizontalNormalizedPosition(), place) << "the wheel turns whole pages";
    }
    // A finger that goes to the right turns back, one that goes down and drifts does not.
    for (const engine::Vec2 way : {engine::Vec2{100, 0}, engine::Vec2{20, -100}}) {
        test::Press(middle);
        for (float part : {0.2f, 0.6f, 1.f}) test::Move(middle + way * part);
        test::Release();
        Run(0.5);
        EXPECT_FLOAT_EQ(scroll.HorizontalNormalizedPosition(), 0.5f);
    }

    // The other eight are still in the array, but only ApplyCnt entries are read. One page is left
    // and the view, which stood on the second, must come back to 0.
    applications.ApplyCnt = 1;
    friends.UpdateFriendApplyList(applications);
    Run(0.5);  // the second page is gone
    EXPECT_FALSE(test::Shown(pages + "m_btnLeft"));
    EXPECT_FLOAT_EQ(scroll.HorizontalNormalizedPosition(), 0);
    EXPECT_EQ(Pages()->Children().size(), 2u);

    // This only opens the question; the requests are refused when its button is pressed.
    Press(Path("FriendApplyPage", "m_btnNoAll"));
    EXPECT_FALSE(friends.GetFriendData(FriendUITabType::ApplyList).empty());  // not before the answer
    Run(0.3);
    Press("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
    EXPECT_TRUE(friends.GetFriendData(FriendUITabType::ApplyList).empty());
}

TEST_F(FriendWindows, UnknownTabsAndNearbyPlayersAreNotOpen) {
    UICommonCfg::ShowsComingSoon = true;
    Open(FriendUITabType::AddFriend);
    const std::string tabs = Path("AddFriendPage", "m_tftabroot");
    EXPECT_TRUE(test::Shown(Path("AddFriendPage", "m_rectPage/SearchFriendPage")));
    // The fourth tab is refused with a tip and the search page stays open.
    test::Click(test::ScreenPoint(*test::Shown(tabs)->Children()[3]));
    Run(0.1);
    EXPECT_EQ(Tip(), Text(ID_TIPS_NOT_OPEN));
    EXPECT_TRUE(test::Shown(Path("AddFriendPage", "m_rectPage/SearchFriendPage")));
    // Asking for a tab that has no page here leaves the present page standing.
    Open(FriendUITabType::GetCoin);
    EXPECT_TRUE(test::Shown(Path("AddFriendPage", "m_tftabroot")));
}

TEST_F(FriendWindows, WhoFindsHimselfCannotAskHimself) {
    Open(FriendUITabType::AddFriend);
    for (const std::uint32_t uin : {900003u, static_cast<std::uint32_t>(DataCenterSys::Instance().CurPlayerData()->roleid)}) {
        // The result is raised as an event, as if a search had just been answered, first for a
        // stranger and then for the player's own number. Only the stranger can be added.
        GameEvent::Get<IFriendUI>()->UpdateSearchData(std::make_shared<ContactsData>(net::CSRoleBaseShowData{.Uin = uin}));
        Run(0.1);
        const auto button = test::Shown(Path("AddFriendPage", "m_rectPage/SearchFriendPage/m_rectScrollView/m_tfRoot/FriendAddItem/m_btnAdd"));
        EXPECT_EQ(button->Get<engine::Button>()->Interactable(), uin == 900003);
    }
}

TEST_F(FriendWindows, AliasesFollowTheRulesOfNames) {
    FriendNetMsgMgr::Instance().FriendAddReq(900003, net::FRIEND_APPLY_TYPE_SEARCH);
    // An alias needs a friend, and the villager takes a while to accept.
    Run(2.5);
    GameEvent::Get<ICommUI>()->ShowChangeFriendAliasUI(900003);
    // The wide blank of East Asian writing, followed by an ordinary one.
    test::Shown("FriendAliasNameUI/m_inputField")->Get<engine::InputField>()->SetText("\u3000 ");  // blanks are no name
    Press("FriendAliasNameUI/m_btnOK");
    EXPECT_EQ(Tip(), Text(ID_TIPS_PLS_ENTER_NAME));
    test::Shown("FriendAliasNameUI/m_inputField")->Get<engine::InputField>()->SetText("Sis");
    Press("FriendAliasNameUI/m_btnOK");
    EXPECT_FALSE(test::Shown("FriendAliasNameUI"));
    Open(FriendUITabType::MyFriend);
    const auto row = test::Shown(Path("MyFriendPage", "m_rectScrollView/Viewport/Content"))->Child(1);  // behind the template
    EXPECT_EQ(row->Get<engine::Label>("m_tfBaseInfo/FriendItemBaseIno/Name/m_textAliasName")->Text(), "(Sis)");
    GameEvent::Get<ICommUI>()->ShowChangeFriendAliasUI(900003);
    // The field offers the alias as it was typed; the brackets belong to the list only.
    EXPECT_EQ(test::Shown("FriendAliasNameUI/m_inputField")->Get<engine::InputField>()->Text(), "Sis");
    // Unlike blanks, an empty text is accepted and takes the alias away.
    test::Shown("FriendAliasNameUI/m_inputField")->Get<engine::InputField>()->SetText("");
    Press("FriendAliasNameUI/m_btnOK");
    EXPECT_EQ(FriendMgr::Instance().GetFriendByRoleId(900003)->AliasName, "");
}

}  // namespace

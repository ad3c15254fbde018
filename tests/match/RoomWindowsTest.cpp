// The windows of rooms and matches, pressed as a player does.
#include "battle/BattleSys.h"
#include "engine/Button.h"
#include "engine/InputField.h"
#include "events/ICommUI.h"
#include "events/ICustomRoomUI.h"
#include "events/IMatchUI.h"
#include "match/InLobby.h"
#include "match/MasterRankingUI.h"
#include "match/MatchRecruitUI.h"
#include "match/SampleRoom.h"
#include "platform/SDKCallback.h"
#include "server/Rooms.h"
#include "server/Villagers.h"
#include "social/FriendMgr.h"
#include "ui/UICommonCfg.h"

namespace {

// Drives the real windows by the paths of their widgets and compares the screen with MatchSys.
// Rooms of other players are made or changed directly on the practice server.
struct RoomWindows : test::InLobby {
    MatchSys& match = MatchSys::Instance();
    // Runs half a second after the click, so that the request is answered and the next window
    // stands before the following step. This time counts in tests that measure a wait.
    void Press(std::string_view path) {
        test::Click(path);
        Run(0.5);
    }
    static bool CanPress(std::string_view path) { return test::Shown(path)->Get<engine::Button>()->Interactable(); }
};

TEST_F(RoomWindows, MakeACustomRoomFillItAndStart) {
    GameEvent::Get<ICustomRoomUI>()->ShowCustomRoomChooseUI();
    Run(0.5);
    Press("CustomRoomChooseUI/m_goSelect/m_btnCreateRoom");
    // Rows are addressed by their place among the children. A new row in front of this one would
    // shift the index, here and in the guest's test below.
    const auto wolves = test::Shown("CreateRoomSettingUI/m_tfParamSetting")->Children()[2];
    test::Click(test::ScreenPoint(*wolves));
    Run(0.1);
    // The child at index 3 is the choice "3". Picking it writes the value into the row and closes
    // the list.
    const auto three = test::Shown("CreateRoomSettingUI/m_tfSelectContent/List")->Children()[3];
    test::Click(test::ScreenPoint(*three));
    Run(0.1);
    EXPECT_EQ(wolves->Get<engine::Label>("m_textValue")->Text(), "3");
    EXPECT_FALSE(test::Shown("CreateRoomSettingUI/m_tfSelectContent"));
    // Looks the row up at each call, because the settings are closed and opened again further
    // down.
    const auto betweenMeetings = [] { return test::Shown("CreateRoomSettingUI/m_tfParamSettingRight")->Children()[4]; };
    // The value is read before the button is pressed, so the fifth press happens at "0 s". It must
    // stay there, as the second look at the settings confirms.
    for (const char* shown : {"20 s", "15 s", "10 s", "5 s", "0 s"}) {
        EXPECT_EQ(betweenMeetings()->Get<engine::Label>("m_textValue")->Text(), shown);
        test::Click(test::ScreenPoint(betweenMeetings()->Get<engine::Button>("m_btnReduct")->Owner()));
        Run(0.1);
    }
    Press("CreateRoomSettingUI/m_goCanOperate/m_btnCreate");

    // Comes from the server's message about the room, so it shows that the choices made in the
    // window have reached the server and come back.
    const net::CustomRoomUserParam& settings = match.RoomDirtyData().UserParam;
    EXPECT_EQ(settings.WolfCnt, 3);
    EXPECT_EQ(settings.MeetingTalkTime, 45);  // by default
    EXPECT_FALSE(test::Shown("CustomRoomChooseUI"));
    ASSERT_TRUE(test::Shown("CustomRoomWaitStartUI"));
    EXPECT_EQ(test::TextOf("CustomRoomWaitStartUI/Number/m_textRoomId"), std::to_string(match.RoomDirtyData().RoomNo));
    Press("CustomRoomWaitStartUI/m_btnSetting");
    EXPECT_EQ(betweenMeetings()->Get<engine::Label>("m_textValue")->Text(), "0 s") << "no pause is a choice, too";
    Press("CreateRoomSettingUI/m_btnClose");

    // Three wolves need nine players who are ready.
    Press("CustomRoomWaitStartUI/m_btnStart");
    EXPECT_EQ(test::TextOf("TipUI/BgImg/Text"), "Players who must be ready: 9");
    Run(14);
    // Nine players leave the last seat free. A click on it moves the player there, to position 9.
    const auto freeSeat = test::Shown("CustomRoomWaitStartUI/m_tfPlayer")->Children().back();
    test::Click(test::ScreenPoint(*freeSeat));
    Run(0.5);
    EXPECT_EQ(match.GetSelfEntry()->Pos, 9);

    Press("CustomRoomWaitStartUI/m_btnStart");
    EXPECT_TRUE(BattleSys::Instance().CurrBattleRoom());
    EXPECT_FALSE(test::Shown("CustomRoomWaitStartUI"));
}

TEST_F(RoomWindows, FindARoomByItsNumberAndLeaveIt) {
    // The room belongs to a villager, so the player can only get in by its number.
    const server::Room& room = server.world.Of<server::Rooms>().Open(server::Villagers()[0], net::MatchTypeCustom);
    GameEvent::Get<ICustomRoomUI>()->ShowSearchRoomUI();
    Run(0.5);
    const auto input = test::Shown("SearchRoomUI/InputField")->Get<engine::InputField>();
    // Nothing, a letter, a negative number and 2^32, which is one more than 32 bits hold. All of
    // them must be turned away with the same tip.
    for (const char* nonsense : {"", "12a", "-3", "4294967296"}) {
        input->SetText(nonsense);
        Press("SearchRoomUI/m_btnEnter");
        EXPECT_EQ(Tip(), Text(20580002)) << nonsense;
        // Lets the tip disappear, so that the next round cannot pass on the old one.
        Run(5);
    }
    // Spaces around the number are accepted.
    input->SetText(" " + std::to_string(room.RoomNo) + " ");
    Press("SearchRoomUI/m_btnEnter");
    EXPECT_FALSE(test::Shown("SearchRoomUI"));
    ASSERT_TRUE(test::Shown("CustomRoomWaitStartUI"));

    // Somebody else's room: the button says "ready".
    EXPECT_EQ(test::TextOf("CustomRoomWaitStartUI/m_btnStart/m_textStart"), Text(20580009));
    // Whoever is in a room is not offered the choice of another one.
    GameEvent::Get<ICustomRoomUI>()->ShowCustomRoomChooseUI();
    EXPECT_FALSE(test::Shown("CustomRoomChooseUI"));

    Press("CustomRoomWaitStartUI/m_btnClose");
    EXPECT_TRUE(match.IsInRoom()) << "asks first";
    // The first button of the question confirms, and only now the room is left.
    Press("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
    EXPECT_FALSE(match.IsInRoom());
    EXPECT_FALSE(test::Shown("CustomRoomWaitStartUI"));
}

// As after a login into the room: there is no lobby behind it.
TEST_F(RoomWindows, TheBackKeyAsksAndLeadsToTheLobby) {
    MatchNetMgr::Instance().ReqCreateRoom(net::MatchTypeCustom, {.WolfCnt = 1});
    Run(0.5);
    // Without the lobby window underneath, leaving the room has to bring it up by itself.
    UISys::Mgr().CloseWindow("GameMainUI");
    ASSERT_TRUE(test::Shown("CustomRoomWaitStartUI"));
    // Opens the list of phrases. The first back key closes that list alone, and the second one
    // brings the question whether to leave.
    Press("CustomRoomWaitStartUI/Buttons/m_btnChatQuick");
    SDKCallback::OnBackBtnClick();
    Run(0.5);
    EXPECT_FALSE(test::Shown("CustomRoomWaitStartUI/m_tfQuicklyChat") || test::Shown("ButtonTipTitleConfirmUI")) << "the phrases go first";
    SDKCallback::OnBackBtnClick();
    Run(0.5);
    // The question by itself changes nothing: room and window stay until it is answered.
    EXPECT_TRUE(match.IsInRoom() && test::Shown("CustomRoomWaitStartUI"));
    Press("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
    EXPECT_FALSE(match.IsInRoom() || test::Shown("CustomRoomWaitStartUI"));
    EXPECT_TRUE(test::Shown("GameMainUI"));
}

// As after a login into the room.
TEST_F(RoomWindows, WhoIsRemovedFindsTheLobby) {
    sample::Enter(sample::Room(net::MatchTypeCustom, 3, false));
    Run(0.5);
    UISys::Mgr().CloseWindow("GameMainUI");
    // A message without a RoomID says that the player is in no room any more. The window has to go
    // although he has pressed nothing.
    me->Send(net::CSNotifyRoomDirtyData{.MatchType = net::MatchTypeCustom});
    Run(0.5);
    EXPECT_FALSE(test::Shown("CustomRoomWaitStartUI"));
    EXPECT_TRUE(test::Shown("GameMainUI"));
}

TEST_F(RoomWindows, AnAcceptedInvitationLeadsThereFromAnyWindow) {
    GameEvent::Get<ICommUI>()->ShowGameMainUI();
    const auto &tansy = server::Villagers()[2], &corvin = server::Villagers()[3];
    // Covers the screen with the shop before the invitation comes, so that accepting it has to
    // clear the way to the room.
    const auto accept = [&](const net::CSRoleBaseShowData& host) {
        UISys::Mgr().ShowWindow("ShopUI");
        me->Send(net::CSNotifyRoomInvite{.InvitePlayerData = host});
        Run(0.5);
        Press("MatchInviteUI/m_rectPageNode/m_btnAgree");
    };
    accept(tansy);
    EXPECT_TRUE(match.IsInMyRoom(tansy.Uin));
    EXPECT_FALSE(UISys::Mgr().GetUIWindowByType("ShopUI"));
    // A party has no window of its own: its members stand in the lobby, the guest in a slot there.
    EXPECT_TRUE(test::Shown("GameMainUI/m_tfPlayer/m_tfPlayerNode/slot2/m_itemPlayer"));

    // A party that only comes back after a lost connection disturbs nobody.
    UISys::Mgr().ShowWindow("ShopUI");
    // Only the client forgets the room, while the server still has the player in it. Telling him
    // again looks like the return after a lost connection, and this time the shop must stay open.
    match.ClearData();
    server::Rooms& rooms = server.world.Of<server::Rooms>();
    server::Rooms::Tell(server.world, *rooms.Of(me->uin));
    Run(0.5);
    EXPECT_TRUE(match.IsInMyRoom(tansy.Uin) && test::Shown("ShopUI"));

    // The same way in with a custom room, which leads to its waiting window and not to the lobby.
    rooms.Open(corvin, net::MatchTypeCustom);
    accept(corvin);
    EXPECT_TRUE(test::Shown("CustomRoomWaitStartUI"));
    EXPECT_FALSE(UISys::Mgr().GetUIWindowByType("ShopUI"));
}

TEST_F(RoomWindows, AGuestSeesWhatTheHostChanges) {
    server::Rooms& rooms = server.world.Of<server::Rooms>();
    // A reference into the server's own rooms. A change made through it reaches the client only
    // with the Tell that follows.
    server::Room& room = rooms.Open(server::Villagers()[0], net::MatchTypeCustom, {.MapID = 1, .WolfCnt = 1});
    MatchNetMgr::Instance().JoinRoomByRoomNoReq(room.RoomNo);
    Run(0.5);
    Press("CustomRoomWaitStartUI/m_btnSetting");
    EXPECT_EQ(test::TextOf("CreateRoomSettingUI/m_textRoomName"), "Marigold's room");
    // Reads the label from the screen at each call, so the same check works before and after the
    // change.
    const auto wolves = [] { return test::Shown("CreateRoomSettingUI/m_tfParamSetting")->Children()[2]->Get<engine::Label>("m_textValue")->Text(); };
    EXPECT_EQ(wolves(), "1");
    room.UserParam.WolfCnt = 3;
    server::Rooms::Tell(server.world, room);
    Run(0.5);
    EXPECT_EQ(wolves(), "3");
    // A guest can look at the settings but gets no buttons to save them.
    EXPECT_FALSE(test::Shown("CreateRoomSettingUI/m_goCanOperate"));
    // Losing the room must also close the settings that lie above its window.
    rooms.Leave(server.world, me->uin);
    Run(0.5);
    EXPECT_FALSE(test::Shown("CreateRoomSettingUI"));
}

// After a login into a room, with a match still running somewhere that does not answer.
TEST_F(RoomWindows, ComeBackWhenAMatchIsNotReached) {
    test::ExpectLog("retry connect battle");
    UISys::Mgr().CloseWindow("GameMainUI");
    // Port 1 stands for a match that does not answer, unlike the server's real match port.
    me->Send(net::CSNotifyReconnectBattleRoom{.RoomInfo = {.SvrAddr = {1, "127.0.0.1", 1}, .RoomID = 77, .MapID = 1}});
    Run(0.5);
    Press("ConfirmUI/m_rectBg/m_btnComfirm");
    // The room arrives while the client is still trying to reach the match, so its window has to
    // appear after the attempt has failed.
    sample::Enter(sample::Room(net::MatchTypeCustom, 3));
    Run(3);
    // The notice of the lost connection may or may not be up by now. If it is, it has to be
    // answered before the room can be seen.
    if (test::Shown("Tip_NetDisconn")) Press("Tip_NetDisconn/m_goContanier/m_btnRelogin");
    EXPECT_TRUE(test::Shown("CustomRoomWaitStartUI"));
}

TEST_F(RoomWindows, SearchARankedMatchCountAndCancel) {
    DataCenterSys::Instance().CurPlayerData()->CreditVal = 100;
    UISys::Mgr().ShowWindow<MasterRankingUI>();
    Run(0.5);
    const std::string button = "MasterRankingUI/m_btnMatch", label = button + "/m_textMatch";
    Press(button);
    Run(2.2);
    EXPECT_EQ(test::TextOf(label), Text(ID_LABEL_MAIN_MATCHING, "00 : 02"));

    // The clock goes on while the window is closed.
    Press("MasterRankingUI/m_btnClose");
    Run(1);
    UISys::Mgr().ShowWindow<MasterRankingUI>();
    Run(0.2);
    // The count belongs to MatchSys and not to the window, so a window opened anew finds the same
    // search.
    EXPECT_EQ(match.MasterRankingTime(), 3);
    // The same button that began the search ends it, resets its label and sets the clock to 0.
    Press(button);
    EXPECT_EQ(test::TextOf(label), Text(ID_LABEL_MATCH_START_MATCH));
    EXPECT_FALSE(match.IsMatching());
    EXPECT_EQ(match.MasterRankingTime(), 0);
}

TEST_F(RoomWindows, AnswerWhoAsks) {
    const auto &oswin = server::Villagers()[1], &tansy = server::Villagers()[2], &corvin = server::Villagers()[3];
    // Three people ask at once. The window shows one at a time in the order of arrival: Oswin,
    // Tansy, Corvin.
    me->Send(net::CSNotifyRoomInvite{.InviteType = 1, .InvitePlayerData = oswin, .RoomPlayerCnt = 2});
    me->Send(net::CSNotifyApplyJoinRoom{.ApplyPlayerData = tansy});
    me->Send(net::CSNotifyRoomInvite{.InviteType = 1, .InvitePlayerData = corvin, .RoomPlayerCnt = 2});
    Run(0.5);
    EXPECT_EQ(test::TextOf("MatchInviteUI/m_textType"), Text(ID_LABEL_MATCH_TEAM_INVITE));

    // Declined for ten minutes, with a phrase.
    Press("MatchInviteUI/m_rectPageNode/m_toggleIgnore");
    Press("MatchInviteUI/m_rectPageNode/m_btnChangeRank");
    // The third child of the list is the phrase sent along with the refusal, and the button then
    // shows it.
    test::Click(test::ScreenPoint(*test::Shown("MatchInviteUI/m_goTabNode/m_tfTabNode")->Children()[2]));
    Run(0.1);
    EXPECT_EQ(test::TextOf("MatchInviteUI/m_rectPageNode/m_btnChangeRank/m_textChangeName"), Text(20510013));
    Press("MatchInviteUI/m_rectPageNode/m_btnDisagree");
    // Oswin asks again within his ten minutes, so nothing is added and the window goes on to
    // Tansy's request.
    me->Send(net::CSNotifyRoomInvite{.InvitePlayerData = oswin});
    Run(0.5);
    EXPECT_FALSE(match.IsAlreadyInvite(oswin.Uin));

    EXPECT_EQ(test::TextOf("MatchInviteUI/m_textType"), Text(ID_LABEL_MATCH_TEAM_JOIN_ROOM));
    // Tansy is declined without being ignored. That leaves Corvin, whose invitation is accepted
    // and empties the list.
    Press("MatchInviteUI/m_rectPageNode/m_btnDisagree");
    Press("MatchInviteUI/m_rectPageNode/m_btnAgree");
    EXPECT_TRUE(match.IsInMyRoom(corvin.Uin));
    EXPECT_FALSE(test::Shown("MatchInviteUI"));
}

// The finger was on its way to what the window covers.
TEST_F(RoomWindows, TheFirstMomentAnswersNobody) {
    const std::uint32_t oswin = server::Villagers()[1].Uin;
    me->Send(net::CSNotifyRoomInvite{.InviteType = 1, .InvitePlayerData = server::Villagers()[1], .RoomPlayerCnt = 2});
    // Looks every 0.02 seconds, for a second at most, to catch the window just as it appears. A
    // longer step could miss the short time in which presses do not count.
    for (int i = 0; i < 50 && !test::Shown("MatchInviteUI"); ++i) Run(0.02);
    Press("MatchInviteUI/m_rectPageNode/m_btnDisagree");
    EXPECT_TRUE(match.IsAlreadyInvite(oswin));
    // The half second within the first press has passed, so the same button works now.
    Press("MatchInviteUI/m_rectPageNode/m_btnDisagree");
    EXPECT_FALSE(match.IsAlreadyInvite(oswin));
}

TEST_F(RoomWindows, InviteFriendsWhoAreFreeFirst) {
    net::CSFriendDataRes friends{.IsAll = 1, .FriendCnt = 3};
    for (std::size_t i = 0; i < 3; ++i) friends.FriendData[i].RoleBaseData = server::Villagers()[i];
    // Marigold is offline, Oswin is online but in a battle and Tansy is free. The list has to turn
    // the order of the data round.
    friends.FriendData[0].IsOnline = 0;
    friends.FriendData[1].IsOnline = friends.FriendData[2].IsOnline = 1;
    friends.FriendData[1].Status = net::MATCH_PLAYER_STATUS_BATTLE;
    FriendMgr::Instance().UpdateFriendData(friends);
    GameEvent::Get<IMatchUI>()->ShowTeamInviteUI();
    Run(0.5);
    auto row = [](std::size_t index) { return test::Shown("MatchTeamPage/m_rectScrollView/Viewport/Content")->Children()[index + 1]; };  // behind the template
    std::string names;
    for (std::size_t i = 0; i < 3; ++i) names += row(i)->Get<engine::Label>("Name/m_textName")->Text() + " ";
    EXPECT_EQ(names, "Tansy Oswin Marigold ");

    const auto button = row(0)->Get<engine::Button>("m_btnInvite");
    test::Click(test::ScreenPoint(button->Owner()));
    // Time for Tansy to accept. The button stays locked for its ten seconds all the same, and the
    // 8 seconds further down go past them.
    Run(3);
    EXPECT_TRUE(match.IsInMyRoom(server::Villagers()[2].Uin));
    EXPECT_FALSE(button->Interactable()) << "for ten seconds";
    Run(8);
    EXPECT_TRUE(button->Interactable());

    EXPECT_EQ(test::Shown("MatchTeamUI/m_tftabroot")->Children().size(), 4u) << "nobody is known to be nearby";
}

TEST_F(RoomWindows, InviteWhomTheyPlayedWithOnce) {
    MatchNetMgr::Instance().ReqStartMatch(net::MatchTypeMatch);
    // Long enough for the search to end in a battle. Leaving it makes its players known as people
    // to invite.
    Run(8);
    MatchNetMgr::Instance().RequestGiveupBattleRoom();
    Run(1);
    GameEvent::Get<IMatchUI>()->ShowTeamInviteUI();
    Run(1);
    const auto row = [](std::size_t index) { return test::Shown("MatchTeamPage/m_rectScrollView/Viewport/Content")->Children()[index + 1]; };
    // The name is kept before the click, since rows may change places once somebody has joined.
    const std::string guest = row(0)->Get<engine::Label>("Name/m_textName")->Text();
    test::Click(test::ScreenPoint(*row(0)->Find("m_btnInvite")));
    Run(3);
    ASSERT_EQ(match.GetOtherPlayers().size(), 1u);
    EXPECT_EQ(match.GetOtherPlayers()[0].PlayerBaseData.RoleName, guest);
    // The guest alone may count as being in a room, so the news must not spread to other contacts.
    for (const auto& contact : FriendMgr::Instance().AllPlayerList()) EXPECT_EQ(contact->IsInRoom(), contact->roleName == guest) << contact->roleName;
}

TEST_F(RoomWindows, LookForPlayersInTheChatNowAndThen) {
    sample::Enter(sample::Room(net::MatchTypeCustom, 3));
    // Shows the window for a room of three and presses its button. Both half seconds count towards
    // the time between two messages.
    auto open = [&] {
        UISys::Mgr().ShowWindow<MatchRecruitUI>()->OnInit(net::MatchTypeCustom, 3, 1);
        Run(0.5);
        Press("MatchRecruitUI/m_btnSure");
    };
    open();
    EXPECT_EQ(Tip(), Text(ID_LABEL_MATCH_RECRUIT_SUCC));
    EXPECT_FALSE(test::Shown("MatchRecruitUI"));
    Run(9);
    open();
    // About ten seconds after the first message 19 are left, so the interval is about half a
    // minute. The refused window stays open.
    EXPECT_EQ(Tip(), Text(ID_LABEL_MATCH_RECRUIT_INTERVAL, 19));
    EXPECT_TRUE(test::Shown("MatchRecruitUI"));
    Run(20);
    // The window that was refused before works as soon as the time is over, without being opened
    // again.
    Press("MatchRecruitUI/m_btnSure");
    EXPECT_FALSE(test::Shown("MatchRecruitUI"));
}

}  // namespace

// The screen of a match in the hands of a player: what he sees on it, and what his fingers do.
#include "Game.h"
#include "battle/GameNpc.h"
#include "battle/InMatch.h"
#include "engine/Image.h"
#include "engine/WorldText.h"
#include "events/IBattleUI.h"
#include "meeting/MiniMapHelper.h"
#include "server/Belongings.h"
#include "server/Villagers.h"
#include "tasks/TaskSys.h"

using namespace net;

namespace {

// Plays a match through its main screen: a test changes the server's side of the match or touches
// the screen, lets time run, then checks what the windows show and what the server holds. Most
// tests begin with AsWolf or AsVillager, since Stand needs a running match. The two card tests
// wait for players instead and begin the match themselves, because the card is played before the
// roles are dealt. Touch, See, Read and Picture take paths inside BattleMainUI; other windows are
// reached by their full path.
struct BattleMainUITest : test::InMatch {
    static constexpr std::int32_t kBurrow = 1204, kOtherBurrow = 1205;

    void AsWolf() { Start({me->uin, server::Villagers()[0].Uin}); }
    void AsVillager() { Start({server::Villagers()[0].Uin, server::Villagers()[1].Uin}); }
    void Stand(engine::Vec2 at) { Stand(self(), at); }
    void Stand(server::Avatar& avatar, engine::Vec2 at) {
        match->Place(avatar, at, {1, 0});
        Run(0.7);  // targets are looked for a few times a second
    }
    void Touch(std::string_view button) {
        test::Click(engine::Format("BattleMainUI/{0}", button));
        Run(0.2);
    }
    static bool See(std::string_view path) { return static_cast<bool>(test::Shown(engine::Format("BattleMainUI/{0}", path))); }
    static std::string Read(std::string_view path) { return test::TextOf(engine::Format("BattleMainUI/{0}", path)); }
    // Collects the labels of the open question. It must be on the screen already, as the node is
    // used without a check.
    static std::vector<std::string> Question() {  // by rows
        std::vector<std::string> rows;
        for (const auto& row : test::Shown("ButtonTipTitleConfirmUI/bkg/Image/m_richTextContent")->GetAllInChildren<engine::Label>())
            rows.push_back(row->Text());
        return rows;
    }
    // Starts from the window's own node instead of test::Shown, so a picture that is switched off
    // can be examined too.
    static engine::Ref<engine::Image> Picture(std::string_view path) {
        return UISys::Mgr().GetUIWindowByType("BattleMainUI")->node()->Get<engine::Image>(path);
    }

private:
    // Both callers name two wolves, with or without the player. RoleDistributionUI is closed here,
    // so the tests start without it.
    void Start(std::vector<std::uint32_t> wolves) {
        StartMatch({.wolves = std::move(wolves), .startSeconds = 0, .villagersAct = false});
        for (const char* window : {"RoleDistributionUI"}) UISys::Mgr().CloseWindow(window);
        Run(0.1);
    }
};

TEST_F(BattleMainUITest, WhoStandsStillSeesWhenHeIsRemovedUntilHeWalks) {
    AsVillager();
    Stand({0, -3});
    server::Match::Tell(self(), CSNotifyPlayerLongNotMove{.KickTime = 3});
    Run(0.2);
    // The seconds left are rounded up: after 0.2 s, 2.8 are left and it reads 3; after 1.2 s, 1.8
    // are left and it reads 2.
    EXPECT_EQ(Read("m_textKickCountDown"), "Still there? Move! 3");
    Run(1);
    EXPECT_EQ(Read("m_textKickCountDown"), "Still there? Move! 2");
    Run(2);
    EXPECT_FALSE(See("m_textKickCountDown"));
    server::Match::Tell(self(), CSNotifyPlayerLongNotMove{.KickTime = 30});
    Run(0.2);
    EXPECT_TRUE(See("m_textKickCountDown"));
    test::Press(engine::Vec2{200, 130});
    // A drag of 60 to the right makes him walk, which must end the countdown long before its 30
    // seconds are over.
    test::Move(engine::Vec2{260, 130});
    Run(0.3);
    EXPECT_FALSE(See("m_textKickCountDown"));
    test::Release();
    Run(3);
    Touch("m_btnMiniMap");  // covers it
    server::Match::Tell(self(), CSNotifyPlayerLongNotMove{.KickTime = 30});
    Run(0.2);
    // With the map over the screen the warning comes as a tip, and it goes on counting there: 10 s
    // later it reads 20.
    EXPECT_EQ(Tip(), "Still there? Move! 30");
    Run(10);
    EXPECT_EQ(Tip(), "Still there? Move! 20");
}

TEST_F(BattleMainUITest, TheJoystickWalks) {
    AsVillager();
    Stand({0, -3});
    const engine::Vec2 before = self().at;
    test::Press(engine::Vec2{200, 130});
    test::Move(engine::Vec2{260, 130});
    Run(1);
    test::Release();
    // Gives the last steps time to reach the server, so that the position read next is where he
    // stopped.
    Run(0.3);
    const engine::Vec2 after = self().at;
    // One second of pushing to the right is worth about 3 units, and y must hardly change.
    EXPECT_NEAR(after.x - before.x, 3, 0.5f) << "the server knows";
    EXPECT_NEAR(after.y, before.y, 0.1f);
    Run(0.5);
    // Once the finger is lifted he must stay where he is; another half second may not move him.
    EXPECT_NEAR(self().at.x, after.x, 0.01f);
}

TEST_F(BattleMainUITest, AWolfStrikesWhenItHasWaited) {
    AsWolf();
    Stand({5, 0});
    // Clears the player's own earlier wait, so that the clock started on the next line is the one
    // that counts.
    self().mayKillAt = 0;
    match->kills.StartClock(1, 3);
    Stand(villager(3), {5.5f, 0});
    // The victim is half a unit away and the wait is still on: the background is off, while the
    // picture itself stays opaque.
    EXPECT_FALSE(Picture("m_btnKill/m_imgKillBkg")->Enabled());
    EXPECT_EQ(Picture("m_btnKill/m_imgKill")->Alpha(), 1);
    EXPECT_EQ(Read("m_btnKill/m_goKillCD/m_textKillCD"), "2");
    // Touched too early, the button must do nothing. Nobody moves before the second touch, so it
    // is the end of the wait that lets that one kill.
    Touch("m_btnKill");
    EXPECT_FALSE(villager(3).isDead);
    Run(3);
    EXPECT_FALSE(See("m_btnKill/m_goKillCD"));
    EXPECT_TRUE(Picture("m_btnKill/m_imgKillBkg")->Enabled());
    Touch("m_btnKill");
    EXPECT_TRUE(villager(3).isDead);
}

TEST_F(BattleMainUITest, AWolfWhoComesBackCanStrike) {
    AsWolf();
    const auto figure = BattleContext::CtrlActor();
    // Plays the order of events on a return: the roles are told while there is no figure yet. The
    // screen must bear that and keep the button hidden.
    BattleContext::SetCtrlActor(nullptr);
    GameEvent::Get<IBattleUI>()->OnBattlePlayerDataChg();  // who is a wolf is told before the figures come
    EXPECT_FALSE(See("m_btnKill"));
    BattleContext::SetCtrlActor(figure);
    // Setting the figure must be enough to bring the buttons back, as neither a second event nor
    // any time comes in between.
    EXPECT_TRUE(See("m_btnKill") && See("m_tfSabotage/BattleMainSabotageBtn"));
}

TEST_F(BattleMainUITest, AVillagerUsesReportsAndReadsTheMap) {
    AsVillager();
    EXPECT_FALSE(See("m_btnKill") || See("m_tfSabotage/BattleMainSabotageBtn"));
    Touch("m_btnQuit");
    // A living player is asked with two rows; the dead get the first one alone, as
    // TheDeadMayLeaveEvenFromTheMap checks.
    EXPECT_THAT(Question(), testing::ElementsAre(Text(20100009), Text(20901020)));
    UISys::Mgr().CloseWindow("ButtonTipTitleConfirmUI");
    EXPECT_EQ(Read("m_textArea"), "Village Square");

    Touch("m_btnMiniMap");
    ASSERT_TRUE(test::Shown("MiniMapUI/m_tfRoot/MiniMapUIWidget"));
    // Burrows are not drawn on a villager's map.
    EXPECT_FALSE(test::Shown("m_tfBurrowRoot/m_itemBurrow"));
    // The open map takes the action buttons away. Closing it must bring back those a villager has,
    // and not the kill button with them.
    EXPECT_FALSE(See("m_btnUse") || See("m_btnReport") || See("m_btnMiniMap") || See("m_btnKill"));
    test::Click("MiniMapUI/m_btnClose");
    EXPECT_TRUE(See("m_btnUse") && See("m_btnReport") && See("m_btnMiniMap"));
    EXPECT_FALSE(See("m_btnKill"));

    Touch("m_btnReport");
    EXPECT_FALSE(match->meeting.IsOn()) << "there is nobody";
    match->kills.Kill(villager(0), villager(3));
    // The body gives the place to stand, so the same button that did nothing before now calls the
    // meeting.
    Stand(match->kills.Bodies()[0].at);
    EXPECT_TRUE(Picture("m_btnReport/m_imgReportBkg")->Enabled());
    Touch("m_btnReport");
    EXPECT_TRUE(match->meeting.IsOn());
}

TEST_F(BattleMainUITest, TheMapTableShowsHowManyAreWhere) {
    AsVillager();
    // Looked up by what it does, not by its number. The plan must hold such a table, because the
    // result is used unchecked.
    const auto table = std::ranges::find(match->plan.Things(), ResDef::AdminMapFunc, [](const auto& thing) { return thing.row->NpcFuncType; });
    match->kills.Kill(villager(0), villager(3));
    Stand(table->at);
    EXPECT_EQ(Picture("m_btnUse/m_imgUse")->SpriteName(), "use_map");
    Touch("m_btnUse");
    ASSERT_TRUE(test::Shown("MiniMapUIAdmin"));
    std::map<std::string, int> dots;
    for (const auto& image : UISys::Mgr().GetUIWindowByType("MiniMapUIAdmin")->node()->GetAllInChildren<engine::Image>())
        if (image->Owner().Name() == "m_imgIcon" && image->Owner().ActiveInHierarchy())
            ++dots[image->Owner().Parent()->Parent()->Parent()->Get<engine::Label>("m_textName")->Text()];
    // Ten are in the match; without the dead one and the player, 8 remain.
    EXPECT_EQ(dots["Village Square"], 8) << "neither the ghost nor the player";
}

TEST_F(BattleMainUITest, TheDeadMayLeaveEvenFromTheMap) {
    AsVillager();
    Touch("m_btnMiniMap");
    // He dies while the map is open, so both the map and the kill window have to be closed before
    // the main screen can be read.
    match->kills.Kill(villager(0), self());
    Run(0.3);
    for (const char* window : {"KillUI", "MiniMapUI"}) UISys::Mgr().CloseWindow(window);
    Run(0.1);
    EXPECT_EQ(Read("m_textHint"), Text(20100014));
    Touch("m_btnQuit");
    EXPECT_THAT(Question(), testing::ElementsAre(Text(20100009))) << "it costs them nothing";
}

TEST_F(BattleMainUITest, SabotageCountsDownOnItsButtons) {
    AsWolf();
    Touch("m_tfSabotage/BattleMainSabotageBtn/m_btnOpen");
    const std::string list = "m_tfSabotage/BattleMainSabotageBtn/m_goEventList/m_goDetails/m_rectLayout";
    const auto buttons = test::Shown("BattleMainUI/" + list)->Children();
    ASSERT_EQ(buttons.size(), 1u + 4u) << "and their template";
    // The template is child 0, so index 3 is the third real button.
    const engine::Node& gas = *buttons[3];
    const auto veil = gas.Get<engine::Image>("m_btnEvent/m_imgCD");
    EXPECT_FALSE(veil->Enabled());
    test::Click(test::ScreenPoint(gas));
    Run(0.2);
    EXPECT_TRUE(match->sabotage.IsUrgent());
    // While the sabotage is urgent the veil covers the whole button; the wait starts to run down
    // when it is repaired.
    EXPECT_TRUE(veil->Enabled() && veil->FillAmount() == 1);
    match->sabotage.Repaired();
    Run(15);
    // The fill is the share of the wait that is left. Half of it with about 15 s on the label, 15
    // s after the repair, means a wait of 30 s.
    EXPECT_NEAR(veil->FillAmount(), 0.5f, 0.05f);
    EXPECT_NEAR(std::stoi(gas.Get<engine::Label>("m_btnEvent/m_textCountDown")->Text()), 15, 1);
}

TEST_F(BattleMainUITest, ArrowsLeadFromBurrowToBurrow) {
    AsWolf();
    Stand(match->plan.Find(kBurrow)->at);
    EXPECT_EQ(Picture("m_btnUse/m_imgUseBkg")->SpriteName(), "zjm_anniu_hongse");
    Touch("m_btnUse");
    Run(0.5);
    const auto arrows = test::Shown("BattleMainUI/m_itemPipelineArrowPage")->Children();
    // One arrow for each burrow that can be reached from here, which makes two.
    ASSERT_EQ(arrows.size(), 1u + 2u) << "and their template";
    const engine::Vec2 way = match->plan.Find(kOtherBurrow)->at - match->plan.Find(kBurrow)->at;
    // An arrow points along its up direction, so its x must equal that of the way between the
    // burrows, cut to length 1.
    EXPECT_NEAR(arrows[1]->Up().x, way.x / Length(way), 0.01f);
    test::Click(test::ScreenPoint(*arrows[1]->Find("m_btnTrans")));
    Run(0.2);
    // Checks the figure on the player's own screen, which must have jumped within 0.2 s.
    EXPECT_NEAR(BattleContext::CtrlActor()->VyxPosition().x, match->plan.Find(kOtherBurrow)->at.x, 0.01f);
    // Inside a burrow the same button leads out again, and the arrows go with it.
    Touch("m_btnUse");
    EXPECT_FALSE(See("m_itemPipelineArrowPage"));
}

TEST_F(BattleMainUITest, TellsOfEachWhoLeavesInTurn) {
    AsVillager();
    // Both leave at the same moment, so the second message has to wait for the first: Pele is read
    // after 1 s, Bo after 2.5 s, and by 4.5 s the line has faded.
    for (const char* name : {"Pele", "Bo"}) GameEvent::Get<IBattleUI>()->OnPlayerLeaveDataChange(name);
    const std::string line = "m_tfQuitTips/BattlePlayerQuitUI/m_itemPlayerQuit/m_textQuitTips";
    Run(1);
    EXPECT_EQ(Read(line), Text(20100018, "Pele"));
    Run(1.5);
    EXPECT_EQ(Read(line), Text(20100018, "Bo"));
    Run(2);
    // Faded means alpha 0, so the label is taken from the window and its alpha read.
    EXPECT_EQ(UISys::Mgr().GetUIWindowByType("BattleMainUI")->node()->Get<engine::Label>(line)->Alpha(), 0);
}

TEST_F(BattleMainUITest, AWolfCardFlipsAsksAndIsPlayed) {
    constexpr std::uint32_t kWolfCard = 1002;
    // The card must be owned before the wait for players begins, as it is offered during that
    // wait.
    server::GiveGoods(*me, kWolfCard, 1);
    Run(0.1);
    WaitForPlayers();
    const std::string card = "m_tfIdentityCard/UniversalIndentityCardUI/";
    EXPECT_EQ(Read(card + "m_tfInfoPanel/m_textWolfNum"), "0/2");
    test::Frames(2);
    // Flips to the question, back, and to the question again. The info panel shows before each
    // touch on the wolf side and not before the cancel, and the loop ends with the question open
    // for the confirm button.
    for (const char* button : {"m_btnWolfSide", "m_tfConfirmUse/m_btnCancelUse", "m_btnWolfSide"}) {
        EXPECT_EQ(See(card + "m_tfInfoPanel"), std::string_view(button) == "m_btnWolfSide");
        Touch(card + button);
        Run(0.3);
    }
    Touch(card + "m_tfConfirmUse/m_btnConfirmUse");
    EXPECT_FALSE(See(card));
    EXPECT_EQ(Tip(), Text(ID_LABEL_MATCH_USE_IDCARD_SUCCESS));
    // The roles are dealt here, and the card played earlier must make him a wolf.
    match->Begin();
    EXPECT_TRUE(self().IsWolf());
}

TEST_F(BattleMainUITest, AWolfCardIsPlayedWithOneTouch) {
    server::GiveGoods(*me, 1002, 1);
    Run(0.1);
    WaitForPlayers();
    // This button on the info panel plays the card at once, without the question of the other way.
    Touch("m_tfIdentityCard/UniversalIndentityCardUI/m_tfInfoPanel/m_btnUse");
    EXPECT_FALSE(See("m_tfIdentityCard/UniversalIndentityCardUI"));
    match->Begin();
    EXPECT_TRUE(self().IsWolf());
}

TEST_F(BattleMainUITest, NamesStandOverWhoIsInSight) {
    AsVillager();
    const engine::Vec2 atTheWall = match->plan.Find(1005)->at;
    // One unit to the side with nothing between: the one villager of the three whose name must
    // show.
    match->Place(villager(1), atTheWall + engine::Vec2{1, 0}, {1, 0});
    match->Place(villager(2), atTheWall + engine::Vec2{0, 2.5f}, {1, 0});   // near, but behind the wall
    match->Place(villager(3), atTheWall + engine::Vec2{0, -5.5f}, {1, 0});  // in the room, but in the dark
    Stand(atTheWall);
    std::set<std::string> shown;
    // Cards of those out of sight may stay as inactive children, so just the active ones are
    // gathered. His own name is among them.
    for (const auto& card : engine::Node::FindInScenes("PlayerNameCardRoot")->Children())
        if (card->ActiveInHierarchy()) shown.insert(card->Get<engine::WorldText>("m_text")->Text());
    EXPECT_EQ(shown, (std::set<std::string>{self().card.RoleName, villager(1).card.RoleName}));
}

TEST_F(BattleMainUITest, TheArrowShowsTheNearestTaskAndCoversNothing) {
    AsVillager();
    const auto tasks = battle()->TaskSys().GetNpcIdList(ResDef::TASK_TYPE_NORMAL);
    // With two tasks or more, front and back are different ones.
    ASSERT_GT(tasks.size(), 1u);
    // Gives an empty reference when no arrow is active, hence the check before its first use.
    const auto arrow = [] {
        engine::Ref<engine::Node> shown;
        for (const auto& node : test::Shown("BattleMainUI/m_itemForceTipArrowPage")->Children())
            if (node->ActiveInHierarchy()) shown = node;
        return shown;
    };
    for (const std::int32_t task : {tasks.front(), tasks.back()}) {
        const engine::Vec2 place = match->plan.Find(task)->at;
        Stand(place + engine::Vec2{0, -1});
        ASSERT_TRUE(arrow());
        // One unit below the task, the arrow must sit on the task itself: its place in the world
        // is turned into screen space and may differ by less than 1.
        const auto over = UISys::ConvertToUISpace(VyxVector3{place.x, place.y, 0});
        EXPECT_LT(Length(arrow()->Position() - over), 1) << task;
    }
    for (const engine::Vec2 place : {engine::Vec2{0, -3}, engine::Vec2{-14, 9}, engine::Vec2{14, -9}, engine::Vec2{14, 9}}) {
        Stand(place);
        engine::Vec3 picture[4], part[4];
        arrow()->Find("m_imgArrow")->WorldCorners(picture);
        // Corners 0 and 2 lie opposite each other, so half their sum is the middle. That point is
        // what must stay off the buttons and the task list, from the centre and from three far
        // places.
        const engine::Vec2 middle = ((picture[0] + picture[2]) * 0.5f).Flat();
        for (const char* path : {"m_btnMiniMap", "m_btnUse", "m_btnReport", "m_tfTask/BattleTaskUI/m_rectDetailsNode/m_rectNormalTasks"}) {
            test::Shown(engine::Format("BattleMainUI/{0}", path))->WorldCorners(part);
            EXPECT_FALSE((engine::Rect{part[0].x, part[0].y, part[2].x - part[0].x, part[2].y - part[0].y}.Contains(middle))) << path << " from " << place.x;
        }
    }
}

TEST_F(BattleMainUITest, GasReddensTheScreenButLetsTouchesThrough) {
    AsVillager();
    // Villager 0 is one of the two wolves here, so he can start it.
    ASSERT_TRUE(match->sabotage.Start(villager(0), 403));
    Run(0.5);
    ASSERT_TRUE(test::Shown("BattleRedMask"));
    EXPECT_GT(test::Shown("BattleRedMask/m_imgMask")->Get<engine::Image>()->Alpha(), 0.05f);
    // The mask lies over the screen, yet the touch must reach the button below and open the map.
    Touch("m_btnMiniMap");
    EXPECT_TRUE(test::Shown("MiniMapUI"));
    // Drops the connections; within 5 s the player must be back on the map, with the mask put up
    // again.
    server.CloseAll();
    Run(5);
    ASSERT_TRUE(IsOnMap());
    EXPECT_TRUE(test::Shown("BattleRedMask")) << "the gas is still there after a lost connection";
}

// A ghost can still do his own tasks, and repair nothing.
TEST_F(BattleMainUITest, TheArrowLeadsWhereSomethingIsToDo) {
    AsVillager();
    const auto arrows = [] {
        const auto page = test::Shown("BattleMainUI/m_itemForceTipArrowPage")->Children();
        return std::ranges::count_if(page, [](const auto& arrow) { return arrow->ActiveInHierarchy(); });
    };
    // Before the sabotage a single arrow leads to a task of his own.
    EXPECT_EQ(arrows(), 1);
    ASSERT_TRUE(match->sabotage.Start(villager(0), 404));
    Run(0.7);
    EXPECT_EQ(arrows(), 2) << "to both plates";
    EXPECT_TRUE(See("m_tfTask/BattleTaskUI/m_rectDetailsNode/m_rectUrgentTasks"));
    // Nobody has repaired anything, yet once he is dead the arrows to the plates go and the one to
    // his own task returns.
    match->kills.Kill(villager(0), self());
    Run(0.7);
    UISys::Mgr().CloseWindow("KillUI");
    Run(0.7);
    EXPECT_EQ(arrows(), 1);

    constexpr std::int32_t kCrystal = 1002, kLetterBox = 1024;
    const auto now = static_cast<std::uint32_t>(TimeUtil::GetServerSeconds());
    CSTaskNotify tasks{.TaskNum = 2};
    // Completed just now and still in progress, so its crystal has to rest before it can be used
    // again.
    tasks.TaskList[0] = {.TaskID = 101, .State = TASK_STATE_PROGRESS, .LastCompleteTime = now, .ActiveNpcCount = 1};
    tasks.TaskList[0].ActiveNpcID[0] = kCrystal;
    tasks.TaskList[1] = {.TaskID = 102, .State = TASK_STATE_ACCEPT, .ActiveNpcCount = 1};
    tasks.TaskList[1].ActiveNpcID[0] = kLetterBox;
    // He stands one unit below the crystal, and the way is measured from there. Though the crystal
    // is much nearer, the arrow must point to the letter box.
    const engine::Vec2 crystal = match->plan.Find(kCrystal)->at - engine::Vec2{0, 1}, way = match->plan.Find(kLetterBox)->at - crystal;
    Stand(crystal);
    server::Match::Tell(self(), tasks);
    Run(0.7);
    for (const auto& arrow : test::Shown("BattleMainUI/m_itemForceTipArrowPage")->Children())
        if (arrow->ActiveInHierarchy()) EXPECT_NEAR(arrow->Up().x, way.x / Length(way), 0.05f) << "the crystal still rests";
}

TEST_F(BattleMainUITest, KnowsARoomByTheBeginningOfItsName) {
    AsVillager();
    EXPECT_EQ(MiniMapHelper::CheckMapRoomInfo(1, {0, 0, 0})->RoomName, "Village Square");
    // A point in no room, like a map nobody knows, gives an empty result and not some nearest
    // room.
    EXPECT_FALSE(MiniMapHelper::CheckMapRoomInfo(1, {500, 0, 0}));
    EXPECT_FALSE(MiniMapHelper::CheckMapRoomInfo(77, {0, 0, 0})) << "an unknown map";
}

}  // namespace

// What a player sees of a match, in build/gallery.
#include "battle/BattleChatMgr.h"
#include "battle/CameraMgr.h"
#include "battle/InMatch.h"
#include "engine/Camera.h"
#include "engine/Cameras.h"
#include "engine/Files.h"
#include "engine/Picture.h"
#include "events/IBattleUI.h"
#include "gallery/Checks.h"
#include "server/Belongings.h"
#include "server/Villagers.h"

namespace {

// The tests set a scene on the server, let the client show it and hand it to Take, which saves the
// picture and also fails on cut, overlapping or missing contents.
struct MatchPictures : test::InMatch {
    static void Take(const std::string& name) {
        // A few frames let windows opened just before be laid out and drawn, ahead of the picture.
        test::Frames(3);
        EXPECT_TRUE(engine::WriteFile("build/gallery/Match-" + name + ".png", engine::EncodePng(engine::Cameras::Instance().ReadScreen())));
        EXPECT_THAT(gallery::FindCutTexts(), testing::IsEmpty()) << name;
        EXPECT_THAT(gallery::FindTextsOnTexts(), testing::IsEmpty()) << name;
        // These two texts are blank in ordinary play. Any other blank place that is found fails
        // the picture.
        const gallery::Reasons mayBeEmpty{{"m_textLeftTime", "only an emergency is counted"}, {"m_textCountDown", "it counts while the trick has to rest"}};
        EXPECT_THAT(gallery::FindEmptyPlaces(mayBeEmpty), testing::IsEmpty()) << name;
    }
    // The second wolf is the fourth villager in the server's list, so the first ones remain prey.
    void AsWolf() { StartMatch({.wolves = {me->uin, server::Villagers()[3].Uin}, .startSeconds = 0, .villagersAct = false}); }
};

TEST_F(MatchPictures, Village) {
    StartMatch({.wolves = {server::Villagers()[0].Uin, server::Villagers()[1].Uin}, .startSeconds = 0, .villagersAct = false});
    Run(6);
    Take("Start");
    // Five villagers in a row at y = 2, with x from 0 - 2 = -2 to 4 - 2 = 2. The first is a wolf
    // by the rules above and strikes the fourth.
    for (std::size_t i = 0; i < 5; ++i) match->Place(villager(i), engine::Vec2{static_cast<float>(i) - 2, 2}, {1, 0});
    match->kills.Kill(villager(0), villager(3));
    Run(2);
    Take("Kill");
    match->Place(self(), match->plan.Find(1005)->at, {1, 0});
    // The first notice is raised on the client directly, the second is sent by the server. Both
    // are on the screen when the picture is taken.
    GameEvent::Get<IBattleUI>()->OnPlayerLeaveDataChange("Pele");
    server::Match::Tell(self(), net::CSNotifyPlayerLongNotMove{.KickTime = 30});
    Run(1);
    Take("Bakery");
    test::Click("BattleMainUI/m_btnMiniMap");
    Run(0.5);
    Take("Map");
}

TEST_F(MatchPictures, Wolf) {
    AsWolf();
    Run(6);
    match->Place(self(), match->plan.Find(1005)->at, {1, 0});
    match->Place(villager(0), self().at + engine::Vec2{0.8f, 0}, {-1, 0});
    test::Click("BattleMainUI/m_tfSabotage/BattleMainSabotageBtn/m_btnOpen");
    Run(16);
    Take("Wolf");
    test::Click("BattleMainUI/m_btnMiniMap");
    Run(0.5);
    Take("WolfMap");
    // The map is closed before the next click, which is meant for the main window.
    UISys::Mgr().CloseWindow("MiniMapUI");
    match->Place(self(), match->plan.Find(1204)->at, {1, 0});
    Run(1);
    test::Click("BattleMainUI/m_btnUse");
    Run(1);
    Take("Burrow");
}

TEST_F(MatchPictures, Mirrors) {
    constexpr std::int32_t kMirror = 1301, kFirstPost = 1311;
    StartMatch();
    Run(7);
    StandAt(kMirror);
    Run(1);
    test::Click("BattleMainUI/m_btnUse");
    Run(1);
    // The mirrors without anybody before them, for comparison with the picture taken later from
    // the same spot.
    const engine::Pixels empty = engine::Cameras::Instance().ReadScreen();
    // The four posts have consecutive numbers from 1311 to 1314. Each villager stands one unit
    // below his post.
    for (std::size_t i = 0; i < 4; ++i) match->Place(villager(i), match->plan.Find(kFirstPost + static_cast<std::int32_t>(i))->at - engine::Vec2{0, 1}, {1, 0});
    Run(1);
    Take("Mirrors");
    const engine::Pixels now = engine::Cameras::Instance().ReadScreen();
    int changed = 0;
    // This counts bytes, and a pixel has four of them, so a count above 4000 needs more than 1000
    // changed pixels over the whole screen.
    for (std::size_t i = 0; i < now.bytes.size(); ++i) changed += now.bytes[i] != empty.bytes[i];
    EXPECT_GT(changed, 4000) << "somebody stands in each of them";
}

// Whoever is knocked out on the other side of a wall shows by nothing.
TEST_F(MatchPictures, TheDarkKeepsItsSecrets) {
    constexpr engine::Vec2 kInside{-16, 2.5f}, kBehindTheWall{-16, 6};
    StartMatch();
    Run(7);
    match->Place(self(), kInside, {1, 0});
    match->Place(villager(0), kBehindTheWall + engine::Vec2{1, 0}, {-1, 0});
    match->Place(villager(3), kBehindTheWall, {1, 0});
    const auto look = [&] {
        // The waiting lets camera and light come to rest; the comparison is exact, and a single
        // differing byte would fail it.
        Run(3);
        const engine::Pixels screen = engine::Cameras::Instance().ReadScreen();
        const engine::Vec3 at = BattleContext::CameraMgr()->Camera()->WorldToScreen({kBehindTheWall.x, kBehindTheWall.y, 0});
        std::vector<std::uint8_t> place;
        // Cuts out 240 by 80 pixels, from the victim's place upwards and to both sides.
        // WorldToScreen counts y from the bottom, hence height - y: with a height of 600 and at.y
        // = 200 the first row is 400, the next 399. One byte per pixel is enough to notice a
        // change.
        for (int y = 0; y < 80; ++y)
            for (int x = -120; x < 120; ++x)  // rows begin at the top
                place.push_back(
                    screen.bytes[static_cast<std::size_t>((screen.height - static_cast<int>(at.y) - y) * screen.width + static_cast<int>(at.x) + x) * 4]);
        return place;
    };
    const auto before = look();
    match->kills.Kill(villager(0), villager(3));
    EXPECT_TRUE(look() == before);
    // The counter-check: from the other side of the wall the same cut-out does differ. Without it,
    // a look that never changes would pass as a kept secret.
    match->Place(self(), kBehindTheWall + engine::Vec2{-1, 0}, {1, 0});
    EXPECT_FALSE(look() == before);
}

TEST_F(MatchPictures, Waiting) {
    server::GiveGoods(*me, 1002, 1);
    Run(0.1);
    // Stops before the match begins, since the window for waiting players is what the pictures
    // need.
    WaitForPlayers();
    battle()->ChatMgr().BattleChatReq(net::CS_BATTLE_CHAT_TYPE_PREPARE, "Hello everyone! New map?");
    Run(0.5);
    test::Click("BattleMainUI/m_tfWait/BattleWaitPlayerUI/m_tfChatNode/WaitRoomChatWidget/Buttons/m_btnChat");
    Take("Waiting");
    test::Click("BattleMainUI/m_tfWait/BattleWaitPlayerUI/m_tfChatNode/WaitRoomChatWidget/Buttons/m_btnBiaoqing");
    Take("Emoji");
    // The waiting window is hidden by hand, so that the identity card can be clicked and seen
    // without it.
    UISys::Mgr().GetUIWindowByType("BattleMainUI")->FindChild("m_tfWait")->SetActive(false);
    test::Click("BattleMainUI/m_tfIdentityCard/UniversalIndentityCardUI/m_btnWolfSide");
    Run(0.5);
    Take("Card");
}

TEST_F(MatchPictures, Meeting) {
    StartMatch();
    // The first pictures follow the opening by the clock: one second in, then four. At seven the
    // play is free for the kill.
    Run(1);
    Take("Begins");
    Run(3);
    Take("Role");
    Run(3);
    match->kills.Kill(villager(0), villager(1));
    // The body goes along with the call, which makes this a report.
    match->meeting.Call(self(), &villager(1));
    Run(1.5);
    Take("Report");
    Run(2, 0.1);
    Take("Talk");
    // Brings up the kick directly, without playing through a vote.
    GameEvent::Get<IBattleUI>()->ShowKickUI();
    Run(1.4);
    Take("Kick");
}

}  // namespace

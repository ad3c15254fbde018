// What neighbours are worth: charm, and the medal for friends.
#include "Game.h"
#include "protocol/Friends.h"
#include "protocol/Likes.h"
#include "protocol/Mail.h"
#include "protocol/Ranking.h"
#include "server/Belongings.h"
#include "server/Caller.h"
#include "server/Membership.h"
#include "server/PublicCard.h"
#include "server/Rooms.h"
#include "server/Villagers.h"

namespace {

using namespace net;
using testing::Contains, testing::HasSubstr, testing::Not;

// Plays two neighbours and the villagers against one server::World and checks what they think of
// each other: gifts and charm, places in a party, past matches, season rewards, membership,
// blocking and the friends medal. Each test speaks through test::Caller: Try gives a result code
// in which 0 means accepted, Ask gives the answer lines, and Heard gives what was sent to that
// player unasked. Time moves only by hand, so a test steps the clock and then calls world.Tick()
// before it looks at what should have happened meanwhile.
struct Neighbours : testing::Test {
    server::World world;
    Neighbours() { test::StartGame(); }
};

TEST_F(Neighbours, HearOfGreatGiftsAndSeeWhoIsCharming) {
    test::Caller ann(world, "ann"), bob(world, "bob");
    ann.LogIn();
    bob.LogIn();
    server::RoleOf(ann.player).Gold = 100'000;
    // With TopCnt = 1 there is room for the leader alone, so bob's name in the answer means that
    // he leads today. One jar does not bring him there, 1 + 99 = 100 do.
    const CSGetPlayerRankReq today{.RankTypeID = RANKID_PLAYER_CHARM, .RankSubType = RANK_SUBTYPE_TODAY, .TopCnt = 1};
    EXPECT_EQ(ann.Try(CSGiveGiftReq{.TargetUin = bob.player.uin, .GiftID = 4, .GiftCnt = 1}), 0);
    EXPECT_THAT(bob.Heard(), Not(Contains(HasSubstr("great gift"))));
    EXPECT_THAT(ann.Ask(today).front(), Not(HasSubstr(bob.player.role)));
    EXPECT_EQ(ann.Try(CSGiveGiftReq{.TargetUin = bob.player.uin, .GiftID = 4, .GiftCnt = 99}), 0);
    // With the heads of the two, and flowers for them.
    EXPECT_THAT(bob.Heard(), Contains(testing::AllOf(HasSubstr(R"(Params=["ann", "bob", "Honey jar", "99"])"), HasSubstr("SpecParam=[59, 2, 10001, 10002]"),
                                                     HasSubstr("RoleDataCnt=2"))));
    EXPECT_THAT(ann.Ask(today).front(), HasSubstr(bob.player.role));
}

TEST_F(Neighbours, SeeWhoLeftThePartyAlone) {
    test::Caller ann(world, "ann");
    // Held by pointer so that his connection can end in the middle of the test. His uin is copied
    // first, because it is needed after he is gone.
    auto bob = std::make_unique<test::Caller>(world, "bob");
    const std::uint32_t friendUin = bob->player.uin;
    ann.LogIn();
    bob->LogIn();
    EXPECT_EQ(bob->Try(CSApplyJoinRoomReq{.TargetUin = ann.player.uin}), 0);
    EXPECT_EQ(ann.Try(CSAdmitApplyJoinRoomReq{.ApplyUin = friendUin, .IsAdmit = 1}), 0);
    // Looks the room up afresh on each call. That bob is still found in it after his caller is
    // destroyed is part of the test: he keeps his place and is merely marked Offline.
    const auto isAway = [&] { return world.Of<server::Rooms>().Of(friendUin)->Member(friendUin)->Offline; };
    EXPECT_FALSE(isAway());
    bob.reset();
    // Empties what ann has heard so far, so that the notice below can only come from bob's
    // absence.
    ann.Heard();
    test::StepSeconds(2);
    world.Tick();
    EXPECT_THAT(ann.Heard(), Contains(HasSubstr("CSNotifyRoomDirtyData")));
    EXPECT_TRUE(isAway());
    // This caller lives for one statement. No Tick runs before the next check, so his second
    // departure is not noticed yet.
    test::Caller(world, "bob").LogIn();
    EXPECT_FALSE(isAway());
}

TEST_F(Neighbours, HaveAPastThatFitsTheirDivision) {
    test::Caller ann(world, "ann");
    ann.LogIn();
    const auto about = [&](const CSRoleBaseShowData& villager) { return ann.Ask(CSRoleDetailReq{.RoleID = villager.Uin}).front(); };
    const auto matches = [&](const CSRoleBaseShowData& villager) {
        // Cuts the text down to the part from "MatchType=2" on, so that the first BattleNum after
        // it is read and not one of another match type. "BattleNum=" has 10 characters, and stoi
        // stops at the first character that is no digit: "BattleNum=37 " gives 37.
        const std::string told = about(villager), ranked = told.substr(told.find("MatchType=2"));
        return std::stoi(ranked.substr(ranked.find("BattleNum=") + 10));
    };
    EXPECT_GT(matches(server::Villagers().front()), matches(server::Villagers().back()));
    EXPECT_THAT(about(server::Villagers().front()), HasSubstr("MedalCnt=6"));
}

// Who is there hears of it within the hour; others with their next login.
TEST_F(Neighbours, AreRewardedAtTheEndOfASeasonOnce) {
    test::Caller ann(world, "ann");
    ann.LogIn();
    CSRoleBaseData& role = server::RoleOf(ann.player);
    role.DivisionID = 8;
    role.Credit = 50;
    // The starting values differ from the expected ones: the count must fall from 3 to 0, and the
    // credit must climb from 50 to 100.
    role.DailyRoleRenameCount = 3;
    // 3601 seconds are one more than an hour. One such hour passes before the thirty days and one
    // after them, each followed by a Tick.
    engine::Loop::Instance().StepSeconds(3601, 1);
    world.Tick();
    server::World::MoveTime(30 * 86400);
    engine::Loop::Instance().StepSeconds(3601, 1);
    world.Tick();
    EXPECT_THAT(ann.Heard(), Contains(HasSubstr("NewMailNum=4")));
    EXPECT_EQ(role.Credit, 100);  // each day has brought its share
    EXPECT_EQ(role.DailyRoleRenameCount, 0);
    // Copied before the attachment is fetched, so that the 800 gold and 40 diamonds below are
    // measured for this mail alone.
    const std::uint32_t gold = role.Gold, diamonds = role.Diamond;
    EXPECT_EQ(ann.Try(CSMailGetAttachReq{.MailID = 4}), 0);
    EXPECT_EQ(role.Gold, gold + 800);
    EXPECT_EQ(role.Diamond, diamonds + 40);
    EXPECT_EQ(server::CountGoods(ann.player, 1001), 1u);
    EXPECT_THAT(ann.LogIn(), Not(Contains(HasSubstr("NewMailNum=5"))));
}

TEST_F(Neighbours, SeeMembersInGold) {
    test::Caller ann(world, "ann");
    ann.LogIn();
    server::MakeMember(ann.player, 30);
    EXPECT_EQ(server::PublicCard(ann.player).VIPLevel, 1);
    // One day more than the 30 days of membership.
    server::World::MoveTime(31 * 86400);
    ann.LogIn();
    EXPECT_EQ(server::PublicCard(ann.player).VIPLevel, 0);
}

TEST_F(Neighbours, AreNoFriendsOnceBlocked) {
    test::Caller ann(world, "ann"), bob(world, "bob");
    ann.LogIn();
    bob.LogIn();
    const std::uint32_t villager = server::Villagers()[0].Uin;
    for (const std::uint32_t uin : {villager, bob.player.uin}) {  // who have not answered yet
        EXPECT_EQ(ann.Try(CSFriendApplyReq{.ApplyUin = uin}), 0);
        EXPECT_EQ(ann.Try(CSAddBlackListReq{.Uin = uin}), 0);
    }
    test::StepSeconds(5);
    world.Tick();
    EXPECT_NE(bob.Try(CSFriendApplyProcReq{.Proc = APPLY_PROC_PASS, .Uin = ann.player.uin}), 0);
    // Without friends the field is expected to be missing from the answer, not to be there with a
    // 0.
    EXPECT_THAT(ann.Ask(CSFriendDataReq{}).front(), Not(HasSubstr("FriendCnt")));
}

TEST_F(Neighbours, AreEnoughForTheWholeMedalAndCountOnce) {
    test::Caller ann(world, "ann");
    ann.LogIn();
    // A villager answers only after a while, hence the five seconds and the Tick before the
    // friendship counts.
    const auto befriend = [&](std::uint32_t uin) {
        ann.Ask(CSFriendApplyReq{.ApplyUin = uin});
        test::StepSeconds(5);
        world.Tick();
    };
    const auto stars = [&] {
        const CSRoleBaseData& role = server::RoleOf(ann.player);
        // The list is read only if it has an entry; no medal yet counts as 0 stars.
        return role.MedalCnt ? static_cast<int>(role.MedalList[0].Star) : 0;
    };
    const auto& villagers = server::Villagers();
    // Twenty friendships with the same villager must not add up. He is deleted each time so that
    // the next request is a new one.
    for (int again = 0; again < 20; ++again) {
        befriend(villagers[0].Uin);
        ann.Ask(CSFriendDelReq{.DelUin = villagers[0].Uin});
    }
    EXPECT_EQ(stars(), 0);
    for (const auto& villager : villagers) befriend(villager.Uin);
    EXPECT_EQ(stars(), 3);
}

}  // namespace

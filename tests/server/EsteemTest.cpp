// What neighbours are worth: charm, and the medal for friends.
#include "Game.h"
#include "protocol/Friends.h"
#include "protocol/Likes.h"
#include "protocol/Ranking.h"
#include "server/Caller.h"
#include "server/PublicCard.h"
#include "server/Rooms.h"
#include "server/Villagers.h"

namespace {

using namespace net;
using testing::Contains, testing::HasSubstr, testing::Not;

struct Neighbours : testing::Test {
    server::World world;
    Neighbours() { test::StartGame(); }
};

TEST_F(Neighbours, HearOfGreatGiftsAndSeeWhoIsCharming) {
    test::Caller ann(world, "ann"), bob(world, "bob");
    ann.LogIn();
    bob.LogIn();
    server::RoleOf(ann.player).Gold = 100'000;
    const CSGetPlayerRankReq today{.RankTypeID = RANKID_PLAYER_CHARM, .RankSubType = RANK_SUBTYPE_TODAY, .TopCnt = 1};
    EXPECT_EQ(ann.Try(CSGiveGiftReq{.TargetUin = bob.player.uin, .GiftID = 4, .GiftCnt = 10}), 0);
    EXPECT_THAT(bob.Heard(), Not(Contains(HasSubstr("great gift"))));
    EXPECT_THAT(ann.Ask(today).front(), Not(HasSubstr(bob.player.role)));
    EXPECT_EQ(ann.Try(CSGiveGiftReq{.TargetUin = bob.player.uin, .GiftID = 4, .GiftCnt = 99}), 0);
    EXPECT_THAT(bob.Heard(), Contains(HasSubstr("great gift for " + bob.player.role)));
    EXPECT_THAT(ann.Ask(today).front(), HasSubstr(bob.player.role));
}

TEST_F(Neighbours, SeeWhoLeftThePartyAlone) {
    test::Caller ann(world, "ann");
    auto bob = std::make_unique<test::Caller>(world, "bob");
    const std::uint32_t friendUin = bob->player.uin;
    ann.LogIn();
    bob->LogIn();
    EXPECT_EQ(bob->Try(CSApplyJoinRoomReq{.TargetUin = ann.player.uin}), 0);
    EXPECT_EQ(ann.Try(CSAdmitApplyJoinRoomReq{.ApplyUin = friendUin, .IsAdmit = 1}), 0);
    const auto isAway = [&] { return world.Of<server::Rooms>().Of(friendUin)->Member(friendUin)->Offline; };
    EXPECT_FALSE(isAway());
    bob.reset();
    ann.Heard();
    test::StepSeconds(2);
    world.Tick();
    EXPECT_THAT(ann.Heard(), Contains(HasSubstr("CSNotifyRoomDirtyData")));
    EXPECT_TRUE(isAway());
    test::Caller(world, "bob").LogIn();
    EXPECT_FALSE(isAway());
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
    EXPECT_THAT(ann.Ask(CSFriendDataReq{}).front(), Not(HasSubstr("FriendCnt")));
}

TEST_F(Neighbours, AreEnoughForTheWholeMedalAndCountOnce) {
    test::Caller ann(world, "ann");
    ann.LogIn();
    const auto befriend = [&](std::uint32_t uin) {
        ann.Ask(CSFriendApplyReq{.ApplyUin = uin});
        test::StepSeconds(5);
        world.Tick();
    };
    const auto stars = [&] {
        const CSRoleBaseData& role = server::RoleOf(ann.player);
        return role.MedalCnt ? static_cast<int>(role.MedalList[0].Star) : 0;
    };
    const auto& villagers = server::Villagers();
    for (int again = 0; again < 20; ++again) {
        befriend(villagers[0].Uin);
        ann.Ask(CSFriendDelReq{.DelUin = villagers[0].Uin});
    }
    EXPECT_EQ(stars(), 0);
    for (const auto& villager : villagers) befriend(villager.Uin);
    EXPECT_EQ(stars(), 3);
}

}  // namespace

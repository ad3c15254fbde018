/*
 * Checks the client's stores of activities, membership and adverts, and the table lookup for
 * rewards, without going through their windows. Most data arrives as messages sent from the
 * server's side of the connection, after which a little time runs so that the client has handled
 * them. The answers also depend on functions the server opens for the player, so some tests open
 * one first. The stores are shared instances, which is why the tests initialise them or log the
 * role out at fixed points.
 */
#include "economy/ActivityDataMgr.h"
#include "economy/AdDataMgr.h"
#include "economy/BootyHelper.h"
#include "economy/VipDataMgr.h"
#include "engine/Phone.h"
#include "login/FuncOpenMgr.h"
#include "match/InLobby.h"
#include "protocol/Adverts.h"
#include "protocol/Bag.h"
#include "protocol/Charge.h"
#include "protocol/RoomLogin.h"
#include "resources/Progress.h"

using namespace net;

namespace {

struct EconomyDataTest : test::InLobby {
    // Sends from the server's end and runs briefly, so that the client has taken the message in
    // when this returns.
    template <class Message> void Receive(const Message& message) {
        me->Send(message);
        Run(0.05);
    }
    // Announces a list with a single opened function.
    void Open(std::uint32_t function) {
        CSGuideFuncOpenedRes open;
        open.FuncOpenedCnt = 1;
        open.FuncOpenedList[0] = function;
        Receive(open);
    }
};

}  // namespace

// The four entries cover one rule each. Share has an end long past but an opening time of 0, and
// counts as open regardless. Charge appears twice, ended ten seconds ago and still running:
// IsActivtyOpen goes by the first and says no, while GetActivityEntry returns the running one, ID
// 3. H5 starts in five seconds and isn't open yet.
TEST_F(EconomyDataTest, ActivitiesAreOpenBetweenTheirTimes) {
    const auto now = static_cast<std::uint32_t>(TimeUtil::GetServerSeconds());
    CSNotifyActivityOpenConfig config{.ActivityCount = 4};
    config.ActivityList[0] = {.ActivityID = 1, .ActivityType = ResDef::ACTIVITY_TYPE_SHARE, .OpenTime = 0, .EndTime = 1};
    config.ActivityList[1] = {.ActivityID = 2, .ActivityType = ResDef::ACTIVITY_TYPE_CHARGE, .OpenTime = 1, .EndTime = now - 10};
    config.ActivityList[2] = {.ActivityID = 3, .ActivityType = ResDef::ACTIVITY_TYPE_CHARGE, .OpenTime = 1, .EndTime = now + 10};
    config.ActivityList[3] = {.ActivityID = 4, .ActivityType = ResDef::ACTIVITY_TYPE_H5, .OpenTime = now + 5, .EndTime = now + 10};
    ActivityDataMgr& activities = ActivityDataMgr::Instance();
    // Hands the message to the handler directly instead of sending it, so no time needs to run.
    activities.OnActivityOpenConfig(CSMsgResult::NoError, std::make_shared<CSNotifyActivityOpenConfig>(config));
    EXPECT_TRUE(activities.IsActivtyOpen(ResDef::ACTIVITY_TYPE_SHARE));
    EXPECT_FALSE(activities.IsActivtyOpen(ResDef::ACTIVITY_TYPE_CHARGE));  // the first one decides
    ASSERT_TRUE(activities.GetActivityEntry(ResDef::ACTIVITY_TYPE_CHARGE));
    EXPECT_EQ(activities.GetActivityEntry(ResDef::ACTIVITY_TYPE_CHARGE)->ActivityID, 3);
    EXPECT_FALSE(activities.IsActivtyOpen(ResDef::ACTIVITY_TYPE_H5));
    activities.OnRoleLogout();
    EXPECT_FALSE(activities.IsActivtyOpen(ResDef::ACTIVITY_TYPE_SHARE));
}

// The configuration names type 5 first, so only the data for type 5 counts, though it comes second
// in the data list. That is why the later steps change DataList[1], and why zero days there end
// the membership while type 7 still has three.
TEST_F(EconomyDataTest, OnlyTheFirstProductMakesAMember) {
    VipDataMgr& vip = VipDataMgr::Instance();
    vip.Init();
    FuncOpenMgr::Instance().Init();
    CSNotifyVipActData data{.DataCnt = 2};
    data.DataList[0] = {.VipType = 7, .LeftDays = 3};
    data.DataList[1] = {.VipType = 5, .LeftDays = 2, .EndTime = 1, .IsAwardDaily = 0};
    Receive(data);
    // Days are left, but without the configuration nobody can say which product counts.
    EXPECT_FALSE(vip.HaveActiveVip());
    CSNotifyVipActCfg config{.CfgCnt = 2};
    config.CfgList[0].VipType = 5;
    config.CfgList[1].VipType = 7;
    Receive(config);
    // Closes the functions while the membership data stays, so the check below fails for want of
    // the function alone.
    FuncOpenMgr::Instance().OnRoleLogout();
    EXPECT_FALSE(vip.HaveActiveVip());  // the function is closed
    Open(ResDef::FUNC_TYPE_VIP_PRIVILEGE);
    EXPECT_TRUE(vip.HaveActiveVip() && vip.CheckVipRed());
    // Taking the daily award must put out the red point.
    data.DataList[1].IsAwardDaily = 1;
    Receive(data);
    EXPECT_TRUE(vip.HaveGetTodayAward());
    EXPECT_FALSE(vip.CheckVipRed());
    data.DataList[1].LeftDays = 0;
    Receive(data);
    EXPECT_FALSE(vip.HaveActiveVip());
}

TEST_F(EconomyDataTest, TheGoldAdvertHasARedPointWhileARewardIsLeft) {
    AdDataMgr& adverts = AdDataMgr::Instance();
    adverts.Init();
    FuncOpenMgr::Instance().Init();
    Open(ResDef::FUNC_TYPE_FREE_AD_BOX);
    engine::Phone::Instance().platform = engine::Platform::Editor;  // adverts without a network
    struct Case {
        // each is the number of adverts for one reward and max the limit per day; watched and
        // today are the counts the server reports.
        std::int32_t each, max, watched, today;
        bool red;
    };
    // With one advert per reward and 3 a day, 2 seen today leave one, and 3 leave none. With three
    // per reward, 2 seen leave one advert that completes the reward, so the point is on; after 3
    // the day is used up. The 9 in watched makes no difference in the first two cases.
    for (const Case& c : {Case{1, 3, 9, 2, true}, Case{1, 3, 9, 3, false}, Case{3, 3, 2, 2, true}, Case{3, 3, 3, 3, false}}) {
        CSNotifyAdData data{.AdTypeCount = 1};
        data.AdTypeDataList[0] = {.AdType = AD_TYPE_GOLD_HAND, .WatchNum = c.watched, .DailyWatchNum = c.today, .IsActive = 1};
        Receive(data);
        auto config = std::make_unique<CSNotifyAdConfigData>();
        config->AdTypeCount = 1;
        config->AdTypeConfigDataList[0].AdType = AD_TYPE_GOLD_HAND;
        config->AdTypeConfigDataList[0].DailyMaxWatchNum = c.max;
        config->AdTypeConfigDataList[0].ActiveParam = c.each;
        Receive(*config);
        EXPECT_EQ(adverts.CheckRedPoint(AD_TYPE_GOLD_HAND), c.red) << c.each << " " << c.today;
    }
    // Neither message spoke of this type, and an unknown type has no red point.
    EXPECT_FALSE(adverts.CheckRedPoint(AD_TYPE_RANK_MATCH));
    // No time runs between the two calls, so the second must be refused.
    adverts.ShowAd(AD_TYPE_GOLD_HAND);
    adverts.ShowAd(AD_TYPE_GOLD_HAND);
    EXPECT_EQ(Tip(), Text(20320004));  // too soon
}

TEST_F(EconomyDataTest, RewardsShowWhatTheirTablesSay) {
    const BootyBaseShowData gold = BootyHelper::GetBaseShowData({.AwardItemType = BOOTY_ITEM_TYPE_GOLD, .AwardItemID = 90002, .AwardItemCnt = 10});
    EXPECT_EQ(gold.ItemId, 90002);
    EXPECT_EQ(gold.Num, 10);
    EXPECT_NE(gold.Icon, "");
    BootyBaseShowData none;
    // An ID of 0 generates nothing: the amount stays 0 although 5 was asked for.
    none.GenData(0u, 5, BOOTY_ITEM_TYPE_GOLD);
    EXPECT_EQ(none.Num, 0);
}

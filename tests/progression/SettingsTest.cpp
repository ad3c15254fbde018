/*
 * Covers the settings window, gifts and likes, credit and the lookup of divisions, in a lobby with
 * a server behind it. A switch is either stored at once on the client or changed only when the
 * server has answered, and the tests check the value and the picture for both kinds. Gift records
 * come back as an event, which the fixture collects in a list. Windows left open are expected to
 * follow new messages.
 */
#include "NativeRecorder.h"
#include "core/BaseConfigInfo.h"
#include "core/ClientSaveData.h"
#include "core/SystemSaveData.h"
#include "events/IChatUI.h"
#include "match/InLobby.h"
#include "progression/CreditInfoUI.h"
#include "progression/PlayerMainDivideTab.h"
#include "progression/SampleSeason.h"
#include "progression/SettingNetMgr.h"
#include "progression/SettingUI.h"
#include "protocol/Likes.h"
#include "protocol/Ranking.h"
#include "server/Esteem.h"
#include "social/FriendMgr.h"

namespace {

using namespace net;

struct SettingsTest : test::InLobby {
    SettingNetMgr& requests = SettingNetMgr::Instance();
    engine::Ref<PlayerData> player = DataCenterSys::Instance().CurPlayerData();
    std::vector<std::shared_ptr<const CSGetReceiveGiftRecordRes>> records;
    void OnRecord(std::shared_ptr<const CSGetReceiveGiftRecordRes> record) { records.push_back(record); }
};

TEST_F(SettingsTest, SwitchesAreSavedOrAsked) {
    auto& saved = ClientSaveData::Instance().GetSaveData<SystemSaveData>().settingParams;
    // The odd value has to be in place before the window opens. It counts as on, and the first
    // click turns it into a proper 1.
    saved[1] = 7;  // neither on nor off
    UISys::Mgr().ShowWindow<SettingUI>();
    Run(0.1);
    const std::string rows = "SettingUI/m_rows/";
    EXPECT_TRUE(test::Shown(rows + "m_goSound/m_btnSound/m_imgSoundOn"));
    EXPECT_TRUE(test::Shown(rows + "m_goMusic/m_btnMusic/m_imgMusicOff"));
    test::Click(rows + "m_goSound/m_btnSound");
    test::Click(rows + "m_goMusic/m_btnMusic");
    // In the stored settings 1 means off and 0 means on: sound was on and is now 1, music was off
    // and is now 0.
    EXPECT_EQ(saved[1], 1);
    EXPECT_EQ(saved[2], 0);
    EXPECT_TRUE(test::Shown(rows + "m_goSound/m_btnSound/m_imgSoundOff"));

    const bool before = requests.IsBlockFriend();
    EXPECT_TRUE(test::Shown(rows + "m_goFriend/m_btnFriend/m_imgFriendOn"));  // villagers may ask
    test::Click(rows + "m_goFriend/m_btnFriend");
    // No Run has happened since the click, so the answer cannot have arrived and the old value
    // must still hold.
    EXPECT_EQ(requests.IsBlockFriend(), before);  // until the server agrees
    Run(0.1);
    EXPECT_EQ(requests.IsBlockFriend(), !before);
    EXPECT_TRUE(test::Shown(rows + "m_goFriend/m_btnFriend/m_imgFriendOff"));
    EXPECT_TRUE(test::Shown("SettingUI/m_tfBottom/m_btnExchange"));  // an activity offers codes
    test::Click("SettingUI/m_btnReturn");
    EXPECT_FALSE(test::Shown("SettingUI"));
}

TEST_F(SettingsTest, DevelopersReportATestPurchaseAtEveryThirdTouch) {
    const auto platform = test::InstallRecorder("com.bramix.platform.PlatformInterface");
    const std::string report = R"(DealMessage(int 18, text {"GoodID":"1000","Price":"100","OrderID":"1001","Name":"Test Charge"}))";
    const std::string button = "SettingUI/m_btnTestCharge";
    UISys::Mgr().ShowWindow<SettingUI>();
    EXPECT_FALSE(test::Shown(button));
    UISys::Mgr().CloseWindow<SettingUI>();

    engine::Phone::Instance().developer = true;
    BaseConfigInfo::LocalAreaType = LocalAreaType::CN;
    // Each call opens the window anew, so the touches of one call are counted apart from those of
    // the next.
    const auto touch = [&](int times) {
        UISys::Mgr().ShowWindow<SettingUI>();
        Run(0.1);
        for (int i = 0; i < times; ++i) test::Click(button);
        UISys::Mgr().CloseWindow<SettingUI>();
        Run(0.1);
    };
    // Four touches in all, but two per opening: the count starts again with the window, so the
    // third is never reached.
    touch(2);
    touch(2);
    EXPECT_THAT(platform->calls, testing::Not(testing::Contains(report)));
    // Seven touches in one opening report at the third and the sixth, and the seventh is left
    // over.
    touch(7);
    EXPECT_THAT(platform->calls, testing::Contains(report).Times(2));
}

TEST_F(SettingsTest, GiftsAndLikesAreHeardOfTheRightPlayer) {
    GameEvent::AddListener(IChatUI_Event::OnGiftRecordDataChanged, {this, &SettingsTest::OnRecord});
    constexpr std::uint32_t kVillager = 900001;
    // Read from the server's world before the gift, as the villager may already have charm. The
    // two items then add 20, which is 10 each.
    const std::uint32_t charming = server::CharmIn(server.world, kVillager, RANK_SUBTYPE_TOP);
    requests.GiveGiftReq(kVillager, 3, 2);
    Run(0.1);
    EXPECT_EQ(Tip(), Text(20570001));
    EXPECT_EQ(player->Gold, 800u);
    EXPECT_EQ(FriendMgr::Instance().GetGiftData(kVillager)->Charm, charming + 20);

    requests.GetReceiveGiftRecordReq(kVillager);
    // The second request overtakes the first, whose answer must not be passed on. 0 stands for the
    // player, so the records that arrive carry the player's own uin.
    requests.GetReceiveGiftRecordReq(0);  // only this one is waited for
    Run(0.1);
    ASSERT_FALSE(records.empty());
    for (const auto& record : records) EXPECT_EQ(record->TargetUin, me->uin);
    requests.GetReceiveGiftRecordReq(kVillager);
    Run(0.1);
    // The villager's record is asked for alone this time, and its first entry is the gift of 20
    // charm given above.
    EXPECT_EQ(records.back()->RecordList[0].AddCharm, 20u);

    me->Send(CSNotifyGiftReceiver{.SenderName = "Mira", .ItemID = 2001, .ItemCnt = 3});
    Run(2.5);
    EXPECT_EQ(Tip(), Text(20570004, "Mira", "Daisy", 3));
    requests.GiveLikeReq(me->uin);
    requests.GetLikeRecordReq();
    Run(0.1);
    EXPECT_TRUE(test::Shown("PersonRecordUI"));
}

TEST_F(SettingsTest, CreditDecidesWhatIsAllowed) {
    UISys::Mgr().ShowWindow<CreditInfoUI>();
    const auto allowed = [] { return test::TextOf("CreditInfoUI/m_rectBg/m_textCreditDesc"); };
    EXPECT_EQ(allowed(), Text(20620018));
    EXPECT_TRUE(test::Shown("CreditInfoUI/m_rectBg/m_goMaxTip"));
    // The window is still open and must change by itself. With no credit three lines appear, and
    // each of them ends in a line break, the last one too.
    me->Send(CSNotifyCreditData{.Credit = 0, .TodayRecoverCredit = 5});
    Run(0.2);
    EXPECT_EQ(allowed(), Text(20620008) + "\n" + Text(20620009) + "\n" + Text(20620010) + "\n");
    EXPECT_EQ(test::TextOf("CreditInfoUI/m_rectBg/m_goRightTop/m_textTodayValue"), "5/12");
}

TEST_F(SettingsTest, DivisionsAreFoundByTheirIds) {
    DivisionDataMgr& divisions = DivisionDataMgr::Instance();
    EXPECT_EQ(divisions.GetDivisionName(16), "Moonstone");  // as the server greets
    // A new season replaces the old one entirely: division 4 has i = 3 and so the second icon,
    // while 6 is known no longer and gives an empty name.
    sample::StartSeason(5);
    EXPECT_TRUE(divisions.CheckDivisionIsBest(5) && !divisions.CheckDivisionIsBest(4));
    EXPECT_EQ(divisions.GetDivisionIconByID(4), "division_2");
    EXPECT_EQ(divisions.GetDivisionIconByID(6), "");  // of the earlier season
    EXPECT_EQ(divisions.GetDivisionTotalStar(-1), 0);
    // Without divisions there is no best one, and id 0 must not pass for it.
    divisions.UpdateSeasonConfig({});
    EXPECT_FALSE(divisions.CheckDivisionIsBest(0));
    EXPECT_TRUE(divisions.GetAwardCfgList().empty());
}

}  // namespace

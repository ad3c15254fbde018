/*
 * Plays the server to the head data manager: a message is filled in by hand, sent through the
 * lobby's player, given a moment to arrive, and then the manager's lists are read back. The
 * manager is a singleton, so its state is reached through the same instance in each test. Tests
 * that serve their own table clear HeadConfigMgr afterwards, since the lobby has already loaded
 * the earlier one. The last test goes the other way and starts from client requests, judging them
 * by the tip that appears.
 */
#include "progression/HeadDataMgr.h"

#include "Tables.h"
#include "core/ClientSaveData.h"
#include "match/InLobby.h"
#include "progression/HeadConfigMgr.h"
#include "progression/HeadNetMgr.h"
#include "protocol/Heads.h"
#include "resources/ResBinUtil.h"

namespace {

using namespace net;

struct HeadDataMgrTest : test::InLobby {
    HeadDataMgr& heads = HeadDataMgr::Instance();

    // The message is handled only while the lobby runs, so checks made straight after Send would
    // still see the old lists.
    void Tell(const CSGetHeadInfoRes& info) {
        me->Send(info);
        Run(0.1);
    }
    // A space follows each id, the last one too, so expected strings must end with a space.
    static std::string Ids(const std::vector<HeadDataMgr::Decoration>& decorations) {
        std::string ids;
        for (const auto& decoration : decorations) ids += std::to_string(decoration->DecorationID) + " ";
        return ids;
    }
};

TEST_F(HeadDataMgrTest, KnowsWhichHeadIsOwnedAndWorn) {
    // Head 1 has one row for each sex, which is why a head is looked up by the pair of HeadID and
    // Sex and not by HeadID alone.
    test::ServeTable("HeadConfig", {"HeadID", "Sex", "ValidTime"}, {{"1", "1", "0"}, {"1", "2", "0"}, {"2", "0", "100"}, {"3", "2", "0"}});
    HeadConfigMgr::Instance().Clear();  // the lobby has read it
    EXPECT_FALSE(heads.GetCurUseHeadParam());
    // Head 2 was activated 50 seconds ago and lasts 100, so 50 are left: it is still valid at
    // first and has run out after Run(51).
    const auto now = static_cast<std::uint32_t>(TimeUtil::GetServerSeconds());
    CSGetHeadInfoRes info{.PhotoCnt = 1, .HeadCnt = 3, .HeadID = 2, .Sex = 0};
    info.PhotoList[0] = {.URL = "a.jpg", .GID = 77, .IsVerified = 1};
    info.HeadList[0] = {.HeadID = 1, .Sex = 2, .IsActive = 1};
    info.HeadList[1] = {.HeadID = 2, .IsActive = 1, .ActiveTime = now - 50};
    info.HeadList[2] = {.HeadID = 9, .IsActive = 1};  // not in the table
    Tell(info);

    // Heads 1, 2 and 3 of the table come first, then the photo. Head 3 is listed although the
    // message does not name it, only as not active, and head 9 is dropped.
    const auto& all = heads.GetPlayerIconList();  // of a woman
    ASSERT_EQ(all.size(), 4u);
    EXPECT_EQ(all[0]->m_id, ResBinUtil::Make64Key(1, 2));
    EXPECT_TRUE(all[0]->IsActive() && all[1]->IsActive() && !all[2]->IsActive());
    EXPECT_TRUE(all[3]->m_isCustom);
    EXPECT_EQ(heads.GetCurUseHeadParam(), all[1]);
    EXPECT_TRUE(heads.IsCurUseHeadIcon(*all[1]) && !heads.IsCurUseHeadIcon(*all[3]));
    EXPECT_FALSE(all[1]->OutTime());
    Run(51);
    EXPECT_TRUE(all[1]->OutTime());
    EXPECT_FALSE(all[0]->OutTime());  // for good

    // With HeadID at 0 the photo's GID decides what is worn, so the current head moves from head 2
    // to the custom one.
    info.HeadID = 0;
    info.CurrPhotoGID = 77;
    info.HeadCnt = 0;  // what is not listed stays as it was
    Tell(info);
    EXPECT_TRUE(all[0]->IsActive());
    EXPECT_TRUE(heads.GetCurUseHeadParam()->m_isCustom);

    heads.OnRoleLogout();
    EXPECT_TRUE(heads.GetPlayerIconList().empty() && heads.GetPlayerCustomIconList().empty());
}

TEST_F(HeadDataMgrTest, ShowsDecorationsInOrder) {
    test::ServeTable("DecorationConfig", {"DecorationID", "DecorationType", "Quality", "IsHide"},
                     {{"1", "1", "1", "0"},
                      {"2", "1", "3", "0"},
                      {"3", "1", "5", "0"},
                      {"4", "1", "6", "1"},
                      {"6", "1", "6", "0"},
                      {"8", "1", "3", "0"},
                      {"20", "2", "1", "0"}});
    HeadConfigMgr::Instance().Clear();
    CSNotifyDecorationData data{.DecorationTypeCnt = 2};
    CSDecorationTypeEntry& frames = data.DecorationTypeList[0];
    frames = {.DecorationType = 1, .DecorationID = 1, .DecorationCnt = 8};
    std::size_t i = 0;
    // 7 is sent before 5 so that the expected "5 7" proves sorting by id and not the order of
    // arrival.
    for (std::uint32_t id : {7u, 5u, 1u, 2u, 3u, 4u, 6u, 8u}) frames.DecorationList[i++] = {.DecorationID = id, .IsActive = id != 4 && id != 6};
    data.DecorationTypeList[1] = {.DecorationType = 2, .DecorationID = 20, .DecorationCnt = 1};
    data.DecorationTypeList[1].DecorationList[0] = {.DecorationID = 20, .IsActive = 1, .IsNew = 1};
    me->Send(data);
    Run(0.1);
    // 3 has quality 5, while 2 and 8 share quality 3 and fall back to their ids. 6 has the highest
    // visible quality but is not owned, so it ends up last.
    EXPECT_EQ(Ids(heads.GetDecorationData(1)),
              "1 3 2 8 5 7 6 ");  // worn, by quality, unknown ones, not owned; 4 is hidden
    EXPECT_TRUE(heads.CheckDecoratePageRed());

    data.DecorationTypeCnt = 1;  // the other kind keeps what it has
    // An entry with a count of 0 empties its kind: decoration 20 goes, and with it the red mark
    // that its IsNew had set.
    data.DecorationTypeList[0] = {.DecorationType = 2, .DecorationID = 0};
    me->Send(data);
    Run(0.1);
    EXPECT_FALSE(heads.CheckDecoratePageRed());
    EXPECT_FALSE(heads.GetDecorationDataById(20));
    EXPECT_EQ(heads.GetDecorationDataById(3)->DecorationID, 3u);
    EXPECT_TRUE(heads.IsCurUseDecoration(1, 1) && !heads.IsCurUseDecoration(1, 3) && !heads.IsCurUseDecoration(3, 1));
}

TEST_F(HeadDataMgrTest, TellsHowARequestEnded) {
    HeadNetMgr& requests = HeadNetMgr::Instance();
    requests.SendUploadPhotoReq("a.jpg", 1);
    Run(0.1);
    EXPECT_EQ(Tip(), Text(20080005));
    ASSERT_EQ(heads.GetPlayerCustomIconList().size(), 1u);
    const std::uint64_t photo = heads.GetPlayerCustomIconList()[0]->m_id;
    requests.SendSetHeadReq(0, 0, photo);
    Run(3);
    EXPECT_EQ(Tip(), Text(20080016));
    EXPECT_TRUE(DataCenterSys::Instance().CurPlayerData()->DecorationData().PlayerHead.IsCustom);
    // The photo was put on just above, so deleting it is refused and the list must still hold it.
    requests.SendDeletePhotoReq(photo);  // it is worn
    Run(3);
    EXPECT_EQ(Tip(), Text(20901436));
    EXPECT_EQ(heads.GetPlayerCustomIconList().size(), 1u);
}

}  // namespace

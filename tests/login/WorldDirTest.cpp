/*
 * Feeds server lists as JSON to WorldDirMgr and checks how it sorts, groups and describes the
 * worlds. ReadDir comes first in each test, and the lookups then work on the list it has stored.
 * No server is involved. The last test makes sure that unreadable answers leave the stored state
 * as it was.
 */
#include "Game.h"
#include "core/TextConfigMgr.h"
#include "events/ILoginUI.h"
#include "login/DataCenterSys.h"

namespace {

struct WorldDirTest : testing::Test, engine::Ending {
    // Members are initialised before the constructor's body, so this reference is taken before
    // test::StartGame runs and has to stay valid across it.
    WorldDirMgr& servers = DataCenterSys::Instance().DirMgr();
    int changes = 0;
    WorldDirTest() {
        test::StartGame();
        GameEvent::AddListener(ILoginUI_Event::OnCurrDirChanged, {this, &WorldDirTest::OnChange});
    }
    void OnChange() { ++changes; }
    // Joins the ids in list order with a space behind each, so one comparison covers both content
    // and order.
    static std::string Ids(const std::vector<WorldInfoPtr>& worlds) {
        std::string ids;
        for (const WorldInfoPtr& world : worlds) ids += std::to_string(world->world_id) + " ";
        return ids;
    }
};

TEST_F(WorldDirTest, SortsTheServersAndGroupsThemByFive) {
    // The 7 is no object and is skipped, and the unknown word "odd" is ignored. New worlds come
    // first, then hot, running, merely open and stateless ones, with equal ones by id: 6 8, 0, 9,
    // 2, 3.
    ASSERT_TRUE(servers.ReadDir(R"({"world_list":[
        {"world_id":9,"world_name":"Nine","state":"open|run","conn_ip":"10.0.0.9","conn_port":9}, {"world_id":2,"state":"open"}, 7,
        {"world_id":6,"state":"open|run|new|odd"}, {"world_id":0,"state":"open|run|hot"}, {"world_id":3}, {"world_id":8,"state":"open|run|new"}],
        "last_vist_worlds":["9"], "role_world_ids":[
        {"world_id":"9","level":"4","role_name":"Ann"}, {"world_id":"9","level":"4","role_name":"Late"}, {"world_id":"9","level":"2","role_name":"Low"},
        {"world_id":"8","level":"x","role_name":"Bea"}, {"world_id":"2","level":"1","role_name":""}, {"world_id":"77","level":"1","role_name":"Gone"}]})"));
    EXPECT_EQ(Ids(servers.worldList()), "6 8 0 9 2 3 ");
    EXPECT_EQ(Ids(servers.GetAllRecommendSvrInfo()), "8 6 ");
    // World 8 counts although its level is no number. World 2 has a role without a name and 77 is
    // not listed, so both are left out. Of the three entries for world 9 the first one stays.
    EXPECT_EQ(Ids(servers.GetAllHaveRoleDataSvrInfo()), "8 9 ");
    EXPECT_EQ(servers.GetAccoundSvrLoginInfo(9)->m_playerName, "Ann");
    EXPECT_FALSE(servers.GetAccoundSvrLoginInfo(2));
    EXPECT_EQ(servers.LastVisitWorldId, 9);
    EXPECT_EQ(servers.GetFirstNewWorldId(), 6);
    // Worlds are grouped by id and not by their place in the list. Five in a row by place would
    // put 6 and 8 next to 0, 2 and 3.
    ASSERT_EQ(servers.GetServerAreaList().size(), 2u);
    EXPECT_EQ(Ids(servers.GetSvrAreaData(1)->ListServer()), "0 2 3 ");
    EXPECT_TRUE(servers.GetSvrAreaData(2)->IsWorldInArea(9));
    EXPECT_FALSE(servers.GetSvrAreaData(3));

    servers.SetSelectWorldId(9);
    servers.SetSelectWorldId(9);
    servers.SetSelectWorldId(5);  // is not listed, and tells all the same
    EXPECT_EQ(servers.SelectWorldId(), 9);
    // One for the first choice of 9, none for its repetition and one for the unlisted 5, which
    // does not replace the choice.
    EXPECT_EQ(changes, 2);
}

TEST_F(WorldDirTest, SaysWhoMayEnter) {
    struct Case {
        const char* state;
        std::int32_t flags, text;
        const char* icon;
        std::int32_t tip;
    };
    // The flags add up: open is 2, run 4, new 8 and hot 16, so "open|run|hot" gives 22. A tip of 0
    // marks the states that let the player in, and then the text stays empty.
    for (const Case& c : {Case{"open|run|new", 14, ID_LABEL_SVR_STATE_NEW, "log_liuchang", 0},
                          Case{"open|run|hot", 22, ID_LABEL_SVR_STATE_HOT, "log_yongji", 0}, Case{"open|run", 6, ID_LABEL_SVR_STATE_NORMAL, "log_liuchang", 0},
                          Case{"open", 2, ID_LABEL_SVR_STATE_MAINTENANCE, "log_baoman", ID_TIPS_SVR_STATE_MAINTENANCE},
                          Case{"", 0, ID_LABEL_SVR_STATE_NOT_OPEN, "log_baoman", ID_TIPS_SVR_STATE_NOT_OPEN}}) {
        ASSERT_TRUE(servers.ReadDir(std::string(R"({"world_list":[{"world_id":1,"state":")") + c.state + R"("}]})"));
        const WorldInfoPtr world = servers.GetWorldInfo(1);
        std::string tip;
        EXPECT_EQ(world->CanEnter(tip), c.tip == 0) << c.state;
        EXPECT_EQ(tip, c.tip ? TextConfigMgr::Instance().GetText(c.tip) : "");
        EXPECT_EQ(std::tuple(world->state, world->StateText(), world->StateIconName()), std::tuple(c.flags, TextConfigMgr::Instance().GetText(c.text), c.icon));
    }
}

TEST_F(WorldDirTest, KeepsTheListWhenAnAnswerCannotBeRead) {
    ASSERT_TRUE(
        servers.ReadDir(R"({"world_list":[{"world_id":4}],"gray_world":[4],"gray_update":{"update":2,"prog_url":"u","prog_size":5},"ban_enter_other":1})"));
    test::ExpectLog("parese world list failed");
    // Nothing, a cut-off object, the wrong outer type, a missing list and a list of the wrong
    // type. The list, the update and the ban of the good answer must outlast all five.
    for (const char* broken : {"", "{", "[]", "{}", R"({"world_list":7})"}) EXPECT_FALSE(servers.ReadDir(broken)) << broken;
    EXPECT_EQ(Ids(servers.worldList()), "4 ");
    // The update applies to the worlds named in gray_world, so 4 has one and 5 has none.
    EXPECT_EQ(servers.CheckNeedGrayUpdate(4)->m_progSize, 5);
    EXPECT_FALSE(servers.CheckNeedGrayUpdate(5));
    EXPECT_TRUE(servers.IsForbidEnterOtherWorld());
}

}  // namespace

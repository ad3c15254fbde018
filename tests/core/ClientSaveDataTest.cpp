/*
 * Checks save records through the text that lands in the preferences. One kind of record belongs
 * to the phone, the other to the role that is logged in, and the fixture sets up the package,
 * device id and role lookup from which their keys are made. The tests then log roles in, save and
 * compare, or store a text and load it.
 */
#include "Support.h"
#include "core/BLogger.h"
#include "core/ClientSaveData.h"
#include "core/DJson.h"
#include "core/LogHandlers.h"
#include "core/SystemSaveData.h"
#include "engine/Paths.h"
#include "engine/Phone.h"
#include "engine/Preferences.h"
#include "login/DataCenterSys.h"
#include "net/JsonImp.h"

namespace {

struct ClientSaveDataTest : testing::Test {
    ClientSaveDataTest() {
        BLogger::SetLogHandler(std::make_shared<EngineLogHandler>());
        BLogger::SetLevel(31);
        DJson::RegistImp(std::make_shared<JsonImp>());
        engine::Paths::SetPackage("hello");  // 99162322
        engine::Phone::Instance().SetDeviceId("-id-");
        // The role is looked up on each call, so a later LogIn changes which record is meant
        // without registering anything again.
        ClientSaveData::RoleId = [] { return std::to_string(DataCenterSys::Instance().CurPlayerData()->roleid); };
    }
    static void LogIn(std::uint64_t role) {
        auto player = engine::Make<PlayerData>();
        player->roleid = role;
        DataCenterSys::Instance().SetCurPlayerData(std::move(player));
    }
    static std::string Stored(std::string key) { return engine::Preferences::Text(key); }
};

}  // namespace

TEST_F(ClientSaveDataTest, KeepsOneRecordForThePhoneAndOneForEachRole) {
    ClientSaveData& all = ClientSaveData::Instance();
    auto& system = all.GetSaveData<SystemSaveData>();
    EXPECT_EQ(system.settingParams, (std::vector{1, 1, 1, 50, 50}));
    EXPECT_THROW(all.GetSaveData<ActorSaveData>(), engine::NoneError) << "nobody is logged in";

    LogIn(7);
    auto& first = all.GetSaveData<ActorSaveData>();
    first.SkipTipTime = 5;
    // The largest unsigned 64-bit number must come out whole in the key, which a signed or
    // floating type on the way would spoil.
    LogIn(18446744073709551615u);
    EXPECT_NE(&all.GetSaveData<ActorSaveData>(), &first);
    // Both roles' records are written, although only the second role is logged in by now.
    all.SaveAllData();
    // The key is the package's number, the device id with its own dashes and the class name. A
    // role's record adds the role id.
    EXPECT_EQ(Stored("99162322-id-SystemSaveData"), R"({"settingParams":"1,1,1,50,50","imageCacheLastClearTime":0})");
    EXPECT_EQ(Stored("99162322-id-ActorSaveData7"), R"({"HavePassGuide":0,"PassGuideTime":0,"SkipTipTime":5,"CommonSkipType":0,"UploadCustomIconTime":0})");
    EXPECT_NE(Stored("99162322-id-ActorSaveData18446744073709551615"), "");

    const std::string key = ClientSaveData::GetDataKey<SystemSaveData>();
    engine::Paths::SetPackage("moved");
    EXPECT_EQ(ClientSaveData::GetDataKey<SystemSaveData>(), key) << "a moved program knows its player";
}

TEST_F(ClientSaveDataTest, LoadsShortLongAndDamagedRecords) {
    // A short list is filled up to five with zeros, not with the defaults, and a longer one is
    // kept whole. A bad number leaves the default list and also loses the time behind it: 9 is
    // stored, but 0 is read.
    struct {
        std::string stored;
        std::vector<std::int32_t> params;
        std::int64_t time;
    } cases[] = {
        {R"({"settingParams":"1,0,1","imageCacheLastClearTime":9})", {1, 0, 1, 0, 0}, 9},
        {R"({"settingParams":"1,2,3,4,5,6,7"})", {1, 2, 3, 4, 5, 6, 7}, 0},
        {R"({"imageCacheLastClearTime":9})", {1, 1, 1, 50, 50}, 9},
        {R"({"settingParams":"1,x","imageCacheLastClearTime":9})", {1, 1, 1, 50, 50}, 0},
        {"{\"settingPar", {1, 1, 1, 50, 50}, 0},
    };
    for (auto& one : cases) {
        engine::Preferences::SetText("key", one.stored);
        SystemSaveData data;
        data.Init("key");
        EXPECT_EQ(data.settingParams, one.params) << one.stored;
        EXPECT_EQ(data.m_imageCacheLastClearTime, one.time) << one.stored;
    }
}

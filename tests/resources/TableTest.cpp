/*
 * Checks how binary tables are read, from the raw bytes of a file up to the managers that answer
 * from them. A test first puts a table in place, as rows through test::ServeTable or as bytes
 * through test::ServeTableFile, and then reads it directly, through a container or through a
 * manager. Messages that a step must log are announced with test::ExpectLog before that step. The
 * last test needs no table: it checks the dictionary type by itself.
 */
#include <set>

#include "Support.h"
#include "Tables.h"
#include "core/LogHandlers.h"
#include "protocol/Bytes.h"
#include "resources/CommonEffectConfigMgr.h"
#include "resources/ItemConfigMgr.h"
#include "resources/ModelConfigMgr.h"
#include "resources/ParamConfigMgr.h"
#include "resources/ResDictionaryList.h"
#include "resources/ResList.h"
#include "resources/Social.h"
#include "resources/VyxGameResBinUtil.h"
#include "ui/LocalizationHelper.h"

namespace {

using ResDef::ReportConfig, ResDef::SelectColorConfig;

// The string is built from a range, so zero bytes inside a file do not end it.
std::string File(const std::string& hex) {
    auto bytes = test::Bytes(hex);
    return {bytes.begin(), bytes.end()};
}

struct Table : testing::Test {
    Table() {
        DLogger::SetLevel(31);
        DLogger::SetLogHandler(std::make_shared<GameLogHandler>());
    }
};

TEST_F(Table, TellsWhyAFileCannotBeRead) {
    // A whole head has 20 bytes: these twelve, four for the number of rows, and four more. The
    // second case differs in the fourth byte, ee for ef, and the third has only 19 bytes.
    const std::string head = "00 00 2d ef 00 00 00 00 00 00 00 00 ", crc = " 00 00 00 00 ";
    // The length 2 counts the closing zero behind the "x". A length of 0, as in the second row of
    // the fourth case, therefore cannot be right even for an empty text.
    const std::string row = "00 00 00 01 00 00 00 02 78 00 ";  // a colour with the id 1 and the text "x"
    const char* const broken = "解析资源容器失败: SelectColorConfig, 类型:SelectColorConfig, Ret:PB_ERR_STR_LEN_TOO_SMALL";
    struct {
        std::string file;
        const char* log;
        bool throws;
    } cases[] = {
        {"", "加载资源失败: SelectColorConfig", false},
        {"00 00 2d ee 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00", "读取文件头失败", false},
        {head + "00 00 00 00 00 00 00", "读取文件头失败", false},
        {head + "00 00 00 02" + crc + row + "00 00 00 02 00 00 00 00", broken, true},
        {head + "ff ff ff ff" + crc + row + "00 00", broken, true},  // cut
        {head + "00 00 00 01" + crc + row + row, "assert failed: config: ResDef.SelectColorConfig", true},
    };
    // Two messages belong to two cases each, so the set has each announced once.
    std::set<std::string> logs;
    for (auto& c : cases) logs.insert(c.log);
    for (const std::string& log : logs) test::ExpectLog(log);
    for (auto& c : cases) {
        SCOPED_TRACE(c.file);
        test::ServeTableFile("SelectColorConfig", File(c.file));
        if (c.throws) EXPECT_THROW(ResBinUtil::ReadResBin<SelectColorConfig>(), FatalError);
        else EXPECT_FALSE(ResBinUtil::ReadResBin<SelectColorConfig>());

        std::string error;  // the framework's reader never throws, and ignores what stands behind the last row
        auto rows = VyxGame::ResBinUtil::ReadResListFromData<SelectColorConfig>("path", File(c.file), error);
        // Only the last case, one row promised and two present, is accepted here, for its first
        // row is whole. ResBinUtil::ReadResBin throws on the same bytes.
        bool isLong = &c == std::end(cases) - 1;
        EXPECT_EQ(rows.has_value(), isLong);
        EXPECT_EQ(error.empty(), isLong);
    }
    test::ExpectLog("Ret:PB_ERR_READ_BUFF_INSUFFIX");  // numbers that are missing would read as 0
    // Two rows are promised, but the twelve bytes behind the head hold only three numbers, so the
    // second row is cut short.
    test::ServeTableFile("FuncParamConfig", File(head + "00 00 00 02" + crc + "00 00 00 01 00 00 00 02 00 00 00 03"));
    EXPECT_THROW(ResBinUtil::ReadResBin<ResDef::FuncParamConfig>(), FatalError);
    // A table without rows is read successfully and is empty, whereas the empty file above gives
    // no table.
    test::ServeTable("SelectColorConfig", {}, {});
    EXPECT_EQ(ResBinUtil::ReadResBin<SelectColorConfig>()->size(), 0u);
}

TEST_F(Table, IsReadFromTheCurrentLanguageFirst) {
    // Reads the table anew at each call, so that a changed file or setting shows in the next
    // answer.
    auto name = [] { return ResBinUtil::ReadResBin<ReportConfig>()->at(0)->Name; };
    test::ServeTable("ReportConfig", {"Name"}, {{"骂人"}});
    LocalizationHelper::CurLangResPath = "ResBin_en";
    LocalizationHelper::NeedTranslate = true;
    // Nothing is served under ResBin_en yet, so the reader falls back on the table in the usual
    // place.
    EXPECT_EQ(name(), "骂人");
    test::ServeTable("ReportConfig", {"Name"}, {{"Insults"}}, "ResBin_en");
    EXPECT_EQ(name(), "Insults");
    // CurLangResPath still names ResBin_en, but without NeedTranslate it has no effect.
    LocalizationHelper::NeedTranslate = false;
    EXPECT_EQ(name(), "骂人");
}

TEST_F(Table, ContainersReadWhenFirstUsed) {
    test::ServeTable("ReportConfig", {"ReportId", "Name"}, {{"5", "a"}, {"3", "b"}, {"5", "c"}});
    ResDictionaryList<std::int32_t, ReportConfig> groups;
    groups.Init([](const ReportConfig& row) { return row.ReportId; });
    // Three rows make two groups: 5 with "a" and "c" in the order of the file, and 3 with "b".
    ASSERT_EQ(groups.Data().Count(), 2);
    EXPECT_EQ(groups.Data()[5].at(1)->Name, "c");

    ResList<ReportConfig> sorted;
    sorted.Init([](const ReportConfig& a, const ReportConfig& b) { return a.ReportId < b.ReportId; });
    EXPECT_EQ(sorted.RawList().at(0)->Name, "b");
    // Both rows with the id 5 come after 3, and "a", which stands first in the file, comes first
    // here too.
    EXPECT_EQ(sorted.RawList().at(1)->Name, "a");

    test::ExpectLog("配置表: ReportConfig 第3行 有重复键值: 5 ");
    ResDictionary<std::int32_t, ReportConfig> rows;
    rows.Init([](const ReportConfig& row) { return row.ReportId; });
    EXPECT_EQ(rows.Data().Count(), 2) << "what stands before a repeated key stays";
    // The repeated 5 in the third row stops the reading: the keys 5 and 3 are kept, but the raw
    // list is left empty.
    EXPECT_TRUE(rows.RawList().empty());

    engine::Ref<const ReportConfig> kept = rows.Get(3);
    // After Clear the next Get reads the table again, so it finds the one served in between.
    rows.Clear();
    test::ServeTable("ReportConfig", {"ReportId", "Name"}, {{"3", "new"}});
    EXPECT_EQ(rows.Get(3)->Name, "new");
    EXPECT_EQ(kept->Name, "b") << "who holds a row may keep it";
    test::ExpectLog("get config ResDef.ReportConfig failed, key: 4!");
    EXPECT_FALSE(rows.Get(4));
    // The announced message names key 4. For key 5, asked for with true, none is announced.
    EXPECT_FALSE(rows.Get(5, true));
}

TEST_F(Table, ManagersAnswerFromTheirTables) {
    test::ServeTable("FuncParamConfig", {"FuncID", "FuncVal"}, {{"605", "5.5"}, {"33", "-2.9"}});
    EXPECT_EQ(ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::GameClientHeatBeatDurTime), 5.5f);
    // -2.9 becomes -2: the fraction is cut off towards zero, not rounded down to -3.
    EXPECT_EQ(ParamConfigMgr::Instance().GetIntParam(FuncIdDef::FeedBackCoolTime), -2);
    // No row has the id 7, and a missing parameter counts as 0.
    EXPECT_EQ(ParamConfigMgr::Instance().GetIntParam(7), 0);

    test::ServeTable("ModelColorConfig", {"ColorID", "ModelID", "BodyColor[0].R", "BodyColor[0].G", "BodyColor[2].B"}, {{"3", "101", "255", "127.5", "51"}});
    engine::Vec3 r, g, b;
    ASSERT_TRUE(ModelConfigMgr::Instance().GetModelColor(3, 101, r, g, b));
    // Colours are stored from 0 to 255 and handed out from 0 to 1: 127.5 / 255 = 0.5, and below 51
    // / 255 = 0.2. The index in BodyColor chooses the vector; R, G and B are its x, y and z.
    EXPECT_EQ(r.y, 0.5f);
    EXPECT_EQ(b.z, 0.2f);

    test::ServeTable("ModelConfig", {"ModelID"}, {{"1"}});
    test::ExpectLog("get model config failed, id 2");
    EXPECT_TRUE(ModelConfigMgr::Instance().GetModelConfig(1));
    // The id 0 finds nothing either, but the message announced above is for 2 alone.
    EXPECT_FALSE(ModelConfigMgr::Instance().GetModelConfig(0));
    EXPECT_FALSE(ModelConfigMgr::Instance().GetModelConfig(2));

    test::ServeTable("GoodsConfig", {"ItemID"}, {{"1"}});
    EXPECT_FALSE(ItemConfigMgr::Instance().GetGoodsConfig(2)) << "without a message";
    EXPECT_EQ(ItemConfigMgr::Instance().GetAllGoosdCfg().size(), 1u);
}

TEST(VyxDictionary, KeepsTheOrderOfItsKeys) {
    VyxDictionary<int, std::string> dictionary;
    for (int key : {7, 2, 9}) dictionary.Add(key, "");
    // Set on a key that is there changes its value and leaves its place, so 2 still stands second,
    // behind 7.
    dictionary.Set(2, "two");
    EXPECT_EQ(dictionary.GetValue(1), "two");
    EXPECT_TRUE(dictionary.Remove(7));
    EXPECT_FALSE(dictionary.Remove(7));
    // GetValue takes a position and the brackets take a key. With 7 gone, key 2 has moved from
    // position 1 to 0.
    EXPECT_EQ(dictionary.GetValue(0), "two");
    EXPECT_EQ(dictionary[2], "two");
    // Add refuses a key that is already there, where Set would replace its value.
    EXPECT_ANY_THROW(dictionary.Add(9, ""));
}

}  // namespace

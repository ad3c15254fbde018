/*
 * Checks the compiler that turns rows of text into binary tables: the exact bytes, the way columns
 * name fields, and the complaints. Compile runs it on sources given in the code, and Read takes
 * the result back through the client's own reader, so both sides must agree on the format. Only
 * the first test fixes the bytes themselves.
 */
#include "Support.h"
#include "protocol/Bytes.h"
#include "resources/Items.h"
#include "resources/Models.h"
#include "resources/Params.h"
#include "resources/TableCompiler.h"
#include "resources/VyxGameResBinUtil.h"

namespace {

std::string Compile(const char* table, std::vector<TableSource> sources, std::vector<TableError>* errors = nullptr) {
    std::vector<TableError> found;
    std::string bytes = CompileTable(*FindTable(table), sources, found);
    // Without a place for errors none may occur; with one, at least one must. A test can thus
    // neither overlook a complaint nor wait for one in vain.
    EXPECT_EQ(found.empty(), !errors);
    if (errors) *errors = found;
    return bytes;
}
std::span<const std::uint8_t> Raw(const std::string& bytes) { return {reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()}; }

template <class T> TableList<T> Read(const std::string& bytes) {
    std::string error;
    return VyxGame::ResBinUtil::ReadResListFromData<T>("path", bytes, error).value();
}

TEST(TableCompiler, WritesTheFormatOfTableFiles) {
    // The columns stand in another order than the fields in the output: in the second row -1 comes
    // first as ff ff ff ff, and the empty FuncVal follows as four zero bytes.
    EXPECT_EQ(test::Hex(Raw(Compile("FuncParamConfig", {{"a.csv", {"FuncVal", "FuncID"}, {{2, {"2.5", "GameClientHeatBeatDurTime"}}, {3, {"", "-1"}}}}}))),
              "00 00 2d ef 00 00 00 10 00 00 00 01 00 00 00 02 6f 51 c0 46 "
              "00 00 02 5d 40 20 00 00 ff ff ff ff 00 00 00 00");
}

TEST(TableCompiler, ColumnsArePathsOfFields) {
    // A dot leads into a nested field and brackets choose an element of an array. The two files
    // have different columns, yet their rows form one table in the order of the files; fields
    // without a column are not needed.
    auto goods =
        Read<ResDef::GoodsConfig>(Compile("GoodsConfig", {
                                                             {"a.csv", {"ItemID", "Name", "Func.ArrFuncParam[4]"}, {{2, {"1", "Lantern, red", "-7"}}}},
                                                             {"b.csv", {"Func.FuncValue", "ItemID"}, {{2, {"9", "2"}}}},  // a table is all files of its name
                                                         }));
    ASSERT_EQ(goods.size(), 2u);
    EXPECT_EQ(goods[0]->Name, "Lantern, red");
    EXPECT_EQ(goods[0]->Func.ArrFuncParam[4], -7);
    EXPECT_EQ(goods[1]->Func.FuncValue, 9);
    auto colors = Read<ResDef::ModelColorConfig>(Compile("ModelColorConfig", {{"c.csv", {"ColorID", "BodyColor[2].G"}, {{2, {"1", "128"}}}}}));
    EXPECT_EQ(colors.at(0)->BodyColor[2].G, 128);
}

TEST(TableCompiler, RefusesWhatTheClientCouldNotRead) {
    std::vector<TableError> errors;
    Compile("HeadConfig",
            {
                {"a.csv",
                 {"HeadID", "Sex", "Name", "Size", "ActiveCondition.ArrConditionParam[2]"},
                 {{2, {"1", "1", "fits", "", ""}},
                  {3, {"1", "2", std::string(64, 'x'), "", ""}},
                  {4, {"1", "256", "", "", ""}},
                  {5, {"x", "1"}},
                  {6, {"1.5", "3", "", "", ""}}}},
                {"b.csv", {"HeadID", "Sex"}, {{7, {"1", "1"}}}},
            },
            &errors);
    std::vector<std::string> lines;
    for (const TableError& error : errors) lines.push_back(error.file + ":" + std::to_string(error.line) + ": " + error.column + " " + error.text);
    EXPECT_THAT(lines,
                testing::ElementsAre("a.csv:1: Size is no field of HeadConfig", "a.csv:1: ActiveCondition.ArrConditionParam[2] is no field of HeadConfig",
                                     "a.csv:3: Name holds 64 bytes, at most 63 fit", "a.csv:4: Sex is too large: 256", "a.csv:5:  has 2 cells for 5 columns",
                                     "a.csv:6: HeadID is no such number: 1.5", "b.csv:7: HeadID+Sex is the same as in a.csv:2"));
}

}  // namespace

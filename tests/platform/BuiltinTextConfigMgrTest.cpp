/*
 * Builds small text and colour tables in a test package and checks how cid tags become color tags.
 */
#include "Tables.h"
#include "engine/TextAsset.h"
#include "platform/BuiltinTextConfigMgr.h"
#include "resources/TestPackage.h"
#include "ui/LocalizationHelper.h"

using BuiltinTextConfigMgrTest = TestPackage;

TEST_F(BuiltinTextConfigMgrTest, ColoursPartsOfTheCurrentLanguagesTexts) {
    auto add = [&](const std::string& folder, const std::string& name, const test::Cells& columns, const std::vector<test::Cells>& rows) {
        Add("Config/" + folder + "/" + name, engine::TextAsset("", test::TableFile(name, columns, rows)));
    };
    add("ResBin", "BuiltinTextConfig", {"ID", "Content"}, {{"1", "中文"}});
    add("ResBin_en", "BuiltinTextConfig", {"ID", "Content"},
        {{"1", "a <cid=3>b</cid> c"}, {"2", "<cid=4>b</cid><cid=>c</cid><cid=3>d</cid>"}, {"3", "<cid=3>open"}});
    add("ResBin", "BuiltinColorConfig", {"ID", "Color"}, {{"3", "ff0000"}});
    Start();

    EXPECT_EQ(BuiltinTextConfigMgr().GetText(1), "中文");
    LocalizationHelper::CurLangResPath = "ResBin_en";
    LocalizationHelper::NeedTranslate = true;
    // The colour table exists in ResBin alone. The lookup under ResBin_en logs its misses, yet
    // colour 3 is still found.
    test::ExpectLog("config_resbin_en_builtincolorconfig");  // not translated
    test::ExpectLog("Config/ResBin_en/BuiltinColorConfig");
    BuiltinTextConfigMgr texts;
    EXPECT_EQ(texts.GetText(1), "a <color=#ff0000>b</color> c");
    // Id 4 and the empty id have no colour, so their tags vanish and the text between them stays.
    EXPECT_EQ(texts.GetText(2), "bc<color=#ff0000>d</color>");
    // Without a closing tag the text is left as it stands.
    EXPECT_EQ(texts.GetText(3), "<cid=3>open");
    EXPECT_EQ(texts.GetText(9), "");
}

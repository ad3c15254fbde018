/*
 * Feeds JSON texts through DJson and checks what comes back as DJsonData, what is written out
 * again and what reaches the log. The fixture registers the log handler and the JsonImp before
 * each test body runs, since both are static state that DJson works through. The last test goes
 * one step further up, to BaseConfigInfo, whose Init turns such a text into static fields.
 */
#include "Support.h"
#include "core/BLogger.h"
#include "core/BaseConfigInfo.h"
#include "core/DJson.h"
#include "core/LogHandlers.h"
#include "net/JsonImp.h"
#include "startup/GameEnvInfo.h"

namespace {

struct DJsonTest : testing::Test {
    DJsonTest() {
        BLogger::SetLogHandler(std::make_shared<EngineLogHandler>());
        BLogger::SetLevel(31);
        DJson::RegistImp(std::make_shared<JsonImp>());
    }
};

}  // namespace

TEST_F(DJsonTest, ReadsTypedValuesWithDefaults) {
    DJsonData json = DJson::Deserialize(R"([1,"x",{"k":2,"big":4294967297,"none":null,"d":1.0,"l":[]}])");
    ASSERT_TRUE(json.IsArrayType());
    EXPECT_EQ(json.ArrayCount(), 3);
    EXPECT_EQ(json.GetIntDataByIndex(0), 1);
    // An index outside the array, above or below, yields the type's default, while an element of
    // the wrong kind throws, as the text at index 1 does.
    EXPECT_EQ(json.GetIntDataByIndex(5), 0);
    EXPECT_EQ(json.GetStringDataByIndex(-1), "");
    EXPECT_THROW(json.GetIntDataByIndex(1), engine::JsonKindError);
    // A missing child is an empty DJsonData that tests false. Asking it for anything throws
    // NoneError, so callers must test it first.
    EXPECT_FALSE(json.GetJsonDataByIndex(5));
    EXPECT_THROW(json.GetJsonDataByIndex(5).ContainsKey("x"), engine::NoneError);

    DJsonData child = json.GetJsonDataByIndex(2);
    EXPECT_EQ(child.GetIntDataByKey("k"), 2);
    // 4294967297 is 2^32 + 1, and the int getter keeps the low 32 bits, which leaves 1.
    EXPECT_EQ(child.GetIntDataByKey("big"), 1);
    EXPECT_EQ(child.GetStringDataByKey("none"), "");
    EXPECT_TRUE(child.GetJsonDataByKey("l").IsArrayType());
    test::ExpectLog("Key:d cant caster type: Double to type:Int64 stack:");
    EXPECT_THROW(child.GetIntDataByKey("d"), engine::JsonKindError);

    // A bare number or string is valid JSON, yet gives an empty result just as broken and empty
    // texts do.
    for (std::string text : {"5", "\"x\"", "{", ""}) EXPECT_FALSE(DJson::Deserialize(text)) << text;
}

TEST_F(DJsonTest, WritesInTheOrderAdded) {
    DJsonData json;
    EXPECT_EQ(DJson::Serialize(json), "");
    json.AddDictData("b", "x");
    json.AddDictData("a", std::uint32_t{4294967295});
    // Adding a known key again replaces its value but keeps its first place, so "b" is still
    // written before "a".
    json.AddDictData("b", std::int64_t{-1});
    EXPECT_EQ(DJson::Serialize(json), R"({"b":-1,"a":4294967295})");
    EXPECT_EQ(json.GetDictKeyList(), (std::vector<std::string>{"b", "a"}));
}

TEST_F(DJsonTest, FailedTextsStayOutOfTheLog) {
    // The comma missing between the two strings makes the parse fail after the token has been
    // read.
    EXPECT_FALSE(DJson::Deserialize(R"({"token":"secret-1" "x"})"));
    EXPECT_THAT(test::Logged(), testing::Contains(testing::HasSubstr("parse json failed")));
    EXPECT_THAT(test::Logged(), testing::Not(testing::Contains(testing::HasSubstr("secret"))));
}

TEST_F(DJsonTest, StartUpConfigurationFillsItsRecord) {
    std::string error;
    // The channel supplies PlatformName here, hide_fps is stored inverted as showFps, and cdn_crc
    // is the largest value 32 unsigned bits can hold.
    ASSERT_TRUE(
        BaseConfigInfo::Init("", R"({"channel":"c","version":"1.2.3","hide_fps":1,"local_area_name":"Mulit","cdn_crc":4294967295,"cdn_size":1})", error));
    EXPECT_EQ(BaseConfigInfo::PlatformName, "c");
    EXPECT_FALSE(BaseConfigInfo::showFps);
    EXPECT_EQ(BaseConfigInfo::LocalAreaType, LocalAreaType::Mulit);
    EXPECT_EQ(BaseConfigInfo::cdnCrc, 4294967295u);
    EXPECT_TRUE(BaseConfigInfo::enableCdnSplitMode());
    BaseConfigInfo::AbVersion = "45";
    GameEnvInfo::m_enableLogicDebug = true;
    EXPECT_EQ(BaseConfigInfo::DisplayVersion(), "D1.2.3.45");

    // A second Init puts back the defaults of keys that are absent, so nothing of the first text
    // survives. Without a channel the first argument becomes the platform name.
    ASSERT_TRUE(BaseConfigInfo::Init("p", "{}", error));
    EXPECT_EQ(BaseConfigInfo::PlatformName, "p");
    EXPECT_TRUE(BaseConfigInfo::showFps);
    EXPECT_EQ(BaseConfigInfo::LocalAreaType, LocalAreaType::CN);
    EXPECT_FALSE(BaseConfigInfo::Init("p", "[", error));
    EXPECT_EQ(error, "parse config json error");
    // A text that does not parse returns false and fills error, but a parsed text with an unknown
    // area name or a value of the wrong kind throws.
    EXPECT_THROW(BaseConfigInfo::Init("p", R"({"local_area_name":"XX"})", error), engine::JsonKindError);
    test::ExpectLog("Key:stage cant caster type: String to type:Int64");
    EXPECT_THROW(BaseConfigInfo::Init("p", R"({"stage":"1"})", error), engine::JsonKindError);
}

/*
 * Checks how platform settings are read from a JSON asset and how the version query address is put
 * together. The fixture swaps the global asset loader for one that serves its text member, so a
 * test sets text and PlatformName before it builds the manager. An empty text plays the missing
 * file.
 */
#include "Support.h"
#include "core/BaseConfigInfo.h"
#include "core/DLogger.h"
#include "core/LogHandlers.h"
#include "engine/TextAsset.h"
#include "platform/BaseLibMgr.h"
#include "platform/DPlatform.h"
#include "platform/PlatformConfigMgr.h"

namespace {

struct PlatformConfigMgrTest : testing::Test {
    PlatformConfigMgrTest() {
        BaseLibMgr::InitLib();
        BaseLibMgr::InitLibForEditorNotRun();
        DLogger::SetLogHandler(std::make_shared<GameLogHandler>());
        DLogger::SetLevel(31);
        engine::Assets() = [this](std::string_view path, const engine::AssetType&) -> engine::AssetRef {
            return path == "Config/PlatformInfo" && !text.empty() ? std::make_shared<engine::TextAsset>("PlatformInfo", text) : nullptr;
        };
    }
    ~PlatformConfigMgrTest() override {
        // The loader is global and captured the fixture, so it must be replaced before the fixture
        // is gone.
        engine::Assets() = [](auto, auto&) { return nullptr; };
    }
    std::string text;
};

}  // namespace

TEST_F(PlatformConfigMgrTest, TakesTheLastEntryOfItsPlatform) {
    text = R"({"EncKey":"k","Platform":[{"Name":"A","AuthPath":"old"},{"Name":"B","AuthPath":"b"},
        {"Name":"A","AuthPath":"a","UploadImageUrlPath":"http://x/up/load","CosUploadImageUrlPath":"http://c/put","EnCosDownloadImageUrlPath":"none"}]})";
    BaseConfigInfo::PlatformName = "A";
    PlatformConfigMgr config;
    EXPECT_EQ(config.AuthUrl(), "a");
    EXPECT_EQ(config.NoticeUrl(), "");
    EXPECT_EQ(config.EncryptKey(), "k");
    EXPECT_EQ(config.GetDownloadImagePath(PhotoUploadType::Own), "http://x/up/image");
    EXPECT_EQ(config.GetDownloadImagePath(PhotoUploadType::Cos), "http://c/image");
    // This area switches to the EnCos address, and "none" has no slash after which a name could be
    // replaced.
    BaseConfigInfo::LocalAreaType = LocalAreaType::Mulit;
    EXPECT_EQ(config.GetDownloadImagePath(PhotoUploadType::Cos), "") << "an address without a folder";

    // An empty platform name yields empty settings and does not throw, even though the file is
    // there.
    BaseConfigInfo::PlatformName = "";
    EXPECT_EQ(PlatformConfigMgr().AuthUrl(), "");
}

TEST_F(PlatformConfigMgrTest, EveryUseThrowsWhileTheFileIsMissing) {
    test::ExpectLog("load platform failed");
    EXPECT_THROW(PlatformConfigMgr::Instance(), FatalError);
    EXPECT_THROW(PlatformConfigMgr::Instance(), FatalError);
    // A throw leaves no instance behind, so the next call reads the text anew. An empty list fails
    // for want of the name, while a missing list is merely logged and the key is still read.
    text = R"({"EncKey":"k","Platform":[]})";
    BaseConfigInfo::PlatformName = "A";
    test::ExpectLog("find platform name[A] failed");
    EXPECT_THROW(PlatformConfigMgr::Instance(), FatalError);
    text = R"({"EncKey":"k"})";
    test::ExpectLog("parse platform json error!");
    EXPECT_EQ(PlatformConfigMgr::Instance().EncryptKey(), "k");
}

TEST(DPlatform, AsksForVersionsWithEscapedValues) {
    EXPECT_FALSE(DPlatform::IsAndroidPlatform());
    BaseLibMgr::InitLib();
    EXPECT_TRUE(DPlatform::IsAndroidPlatform());
    EXPECT_FALSE(DPlatform::IsPcOrEditorPlatform());
    BaseConfigInfo::VerCheckUrl = "http://v";
    // Unescaped, the ampersand would end the channel value and begin another parameter.
    BaseConfigInfo::PlatformName = "a&b";
    BaseConfigInfo::AppVer = "1.2";
    EXPECT_EQ(DPlatform::GetCheckVersionUrl(true), "http://v?channel=a%26b&real_channel=&ver=1.2&lua=0&stage=0&repairClient=1&pid=0");
}

// From a resource path to the file that holds it.
#include "TestPackage.h"
#include "engine/Files.h"
#include "engine/Paths.h"
#include "net/FastXXTEA.h"
#include "resources/AssetBundleDepend.h"
#include "resources/AssetBundleFileMgr.h"
#include "resources/AssetBundleUtil.h"
#include "resources/CommHelper.h"
#include "resources/DResources.h"
#include "resources/XMiniZipFile.h"
#include "startup/AssetBundleConfig.h"

using BundleFiles = TestPackage;

// Separators become underscores and letters become small, but a path without a separator comes
// back as it is, which is why KeepsCase keeps its capitals.
TEST_F(BundleFiles, NamesFollowFromPaths) {
    for (auto [path, name] :
         {std::pair("UI/Window/LoginUI", "ui_window_loginui"), {"UI\\login", "ui_login"}, {"pexa_shader", "pexa_shader"}, {"KeepsCase", "KeepsCase"}})
        EXPECT_EQ(AssetBundleUtil::GetPathHash(path), name);
    EXPECT_EQ(AssetBundleUtil::GetPathHash(AssetBundleUtil::NormalScenePath("SceneMain")), "assets_scenes_scenemain.scene");
    // The extension goes only together with the Assets/Resources/ prefix; a path without that
    // prefix just gets its backslashes turned.
    for (auto [path, normal] : {std::pair("Assets/Resources/UI\\Login.asset", "UI/Login"), {"UI\\Login.asset", "UI/Login.asset"}, {"", ""}})
        EXPECT_EQ(CommHelper::NormalFilePath(path), normal);
    // With this switch on, the name is an MD5 in 32 hex digits instead of readable text.
    AssetBundleUtil::m_abHashMd5 = true;
    EXPECT_EQ(AssetBundleUtil::GetPathHash("a/b"), "a7e86136543b019d72468ceebf71fb8e");
}

TEST_F(BundleFiles, TheDataFolderHidesThePackage) {
    m_files["assets/ab/both.bytes"] = "packaged";
    m_files["assets/ab/hidden.bytes"] = "packaged";
    m_files["assets/ab/packaged.bytes"] = std::string(2 << 20, 'x');  // ends with a full piece
    m_files["classes.dex"] = "code";
    Write();
    AssetBundleFileMgr& files = AssetBundleFileMgr::Instance();
    std::string error;
    // Reading before Init must fail with a message, even though the package is already written.
    EXPECT_FALSE(files.ReadNormalFile("both.bytes", error));
    EXPECT_EQ(error, "vfs init failed");
    const std::string& folder = AssetBundleUtil::GetExternAssetBundleDir();
    // Six bytes with a zero in the middle: reading as text stops at the zero, so "new" comes back
    // and not "packaged".
    engine::WriteFile(folder + "both.bytes", std::string("new\0er", 6));
    // An empty file in the folder still hides the packaged one, so reading it reports "empty" and
    // does not fall back.
    engine::WriteFile(folder + "hidden.bytes", "");
    // This file really exists one level above the folder, so the refusal below comes from the path
    // and not from a missing file.
    engine::WriteFile(folder + "../secret", "outside");
    ASSERT_TRUE(files.Init());

    EXPECT_EQ(files.ReadTextFile("both.bytes", error), "new");
    EXPECT_EQ(files.ReadNormalFile("packaged.bytes", error)->size(), 2u << 20);
    EXPECT_EQ(files.GetVfsSystem()->GetWWWPath("packaged.bytes"), "jar:file://" + engine::Paths::Package() + "!/assets/ab/packaged.bytes");
    EXPECT_TRUE(files.IsFileExist("classes.dex"));
    struct Case {
        const char *name, *error;
    };
    // Asking for late.bytes here also stores the answer that it does not exist, which the check
    // after the loop relies on.
    for (Case c : {Case{"hidden.bytes", "read file failed, empty: "}, {"late.bytes", "file not exist: "}, {"../secret", "file not exist: "}}) {
        EXPECT_FALSE(files.ReadNormalFile(c.name, error)) << c.name;
        EXPECT_TRUE(error.starts_with(c.error)) << error;
    }
    // The file now exists, but the stored "no" is given until ClearFileExistCache forgets it. Code
    // that adds files while running has to clear the cache to see them.
    engine::WriteFile(folder + "late.bytes", "here");
    EXPECT_FALSE(files.IsFileExist("late.bytes")) << "answers stay";
    files.ClearFileExistCache();
    EXPECT_TRUE(files.IsFileExist("late.bytes"));
}

// The empty downloads would hide good packaged files, as the test above shows for plain reads.
// Start has to get past them: the index and the bundle come from the package, and the time stamp
// file is removed.
TEST_F(BundleFiles, ThePackageStandsInForSpoiledDownloads) {
    AddText("Config/Greeting", "hello", "shared");
    m_files["assets/ab/resources.bytes"] = R"({"shared": ["config_greeting"]})";
    const std::string& folder = AssetBundleUtil::GetExternAssetBundleDir();
    for (const char* name : {"resources.bytes", "shared.ab", "asset_time.bytes"}) ASSERT_TRUE(engine::WriteFile(folder + name, ""));
    // Expected log lines are announced before the calls that produce them.
    test::ExpectLog("ReadEncFile resources.bytes failed");
    test::ExpectLog("shared.ab");
    Start();
    EXPECT_EQ(DResources::LoadTextResource("Config/Greeting"), "hello");
    EXPECT_FALSE(engine::FileExists(folder + "asset_time.bytes")) << "the next start prepares anew";
}

TEST_F(BundleFiles, DamagedEntriesAreNone) {
    m_files["assets/ab/text.bytes"] = std::string(3000, 'x');
    Write();
    std::string archive = *engine::ReadFile(engine::Paths::Package());
    // The run of x can be found because the entry is stored without compression. Changing one
    // letter 2500 bytes into the 3000 keeps the size right, so only the checksum can reveal the
    // damage.
    archive[archive.find("xxxx") + 2500] = 'y';
    engine::WriteFile(engine::Paths::Package(), archive);
    XMiniZipFile zip(engine::Paths::Package());
    EXPECT_FALSE(zip.FindFileEntry("text.bytes")->Read()) << "half of it would be taken for a whole bundle";
    EXPECT_FALSE(zip.FindFileEntry("other.bytes"));
    // An archive that cannot be opened logs its path and then behaves like one without entries.
    test::ExpectLog("/none.zip");
    EXPECT_FALSE(XMiniZipFile(m_folder + "/none.zip").IsFileExist("text.bytes"));
}

TEST_F(BundleFiles, MapsTellOwnersAndNeeds) {
    // ui_b is claimed twice: the first bundle in the file keeps it and the repetition is logged.
    // The number, the empty name and the value that is no list are passed over without spoiling
    // the rest.
    m_files["assets/ab/resources.bytes"] = R"({"shared": ["ui_a", "ui_b", 3, ""], "late": ["ui_b"], "odd": 1})";
    // The needs run in circles, a to b and back, and c to itself. Starting from a, the walk adds b
    // and c, then d, and must not enter a name twice or it would never end.
    m_files["assets/ab/deps.bytes"] = R"({"a": ["b", "c"], "b": ["a", "d"], "c": ["d", "c"]})";
    // Windows and Unix line ends are mixed. "three" follows an empty line and has no line end of
    // its own, and it does not count.
    m_files["assets/ab/never_expire.bytes"] = "one\r\ntwo\n\nthree";
    m_files["assets/ab/resources_dir.bytes"] = "[1]";
    // The closing brace is missing, so the whole map is dropped and a lookup gives an empty name.
    m_files["assets/ab/shader_path_info.bytes"] = R"({"PlainAsset": "Plain")";
    Write();
    AssetBundleFileMgr::Instance().Init();
    test::ExpectLog("invalid resource, repeated: ui_b");
    test::ExpectLog("parse resource_dir json error");
    test::ExpectLog("shader_path_info.bytes failed");
    AssetBundleDepend& maps = AssetBundleDepend::Instance();
    // UI/C is in no list, so its own path name serves as its bundle. Shaders go to one common
    // bundle whatever the case of their extension.
    for (auto [path, bundle] : {std::pair("UI/A", "shared"), {"UI/B", "shared"}, {"UI/C", "ui_c"}, {"Effects/Water.SHADER", "pexa_shader"}, {"", ""}})
        EXPECT_EQ(maps.GetOwnerAbHashPathFromResourcePath(path), bundle);
    EXPECT_EQ(maps.GetAssetAllDeps("a"), (AssetBundleDepend::Names{"a", "b", "c", "d"}));
    // A bundle without an entry needs just itself, so callers always find the asked name in the
    // result.
    EXPECT_EQ(maps.GetAssetAllDeps("alone"), AssetBundleDepend::Names{"alone"});
    EXPECT_TRUE(maps.IsNeverExpireAb("two"));
    EXPECT_FALSE(maps.IsNeverExpireAb("three"));
    EXPECT_EQ(maps.GetShaderFileName("Plain"), "");
}

TEST_F(BundleFiles, IndexFilesAreReadWholeOrNotAtAll) {
    std::string error;
    // The crc is the largest 32-bit value, which a signed read would spoil. The value 2 counts as
    // true for "com" but as false for "down", and the second entry shows that a path may be
    // missing while a size is given.
    auto files = AssetBundleUtil::ParseAssetMd5List("files", R"({"list": [
        {"path": "a.ab", "md5": "0f", "size": 7, "crc": 4294967295, "com": 2, "down": 2}, {"size": 0}]})",
                                                    error);
    ASSERT_TRUE(files) << error;
    const AssetMd5FileInfo& file = files->at(0);
    EXPECT_EQ(file.m_md5FilePath + file.m_md5Content, "a.ab0f");
    EXPECT_EQ(file.m_contentSize, 7);
    EXPECT_EQ(file.m_crc, 4294967295u);
    EXPECT_TRUE(file.m_compress);
    EXPECT_FALSE(file.m_downLoad);
    // An empty list is a valid result, different from the failure that a missing list gives below.
    EXPECT_TRUE(AssetBundleUtil::ParseAssetMd5List("files", R"({"list": []})", error)->empty());

    test::ExpectLog("parse md5 file failed !!!");
    test::ExpectLog("parse md5 root file failed[files]");
    struct Case {
        const char *text, *error;
    };
    // One bad entry rejects the whole list, even after good ones, and the message quotes that
    // entry. Paths that climb out with ".." or start at the root are refused as well, since they
    // would lead outside the bundle folder.
    for (Case c : {Case{"[]", "parse md5 file failed[files]"},
                   {"{}", "parse md5 file failed[files]"},
                   {"{", "parse md5 root file failed[files]"},
                   {R"({"list": [{"size": 1}, {"path": "b"}]})", "parse list error, url[files] content[{\"path\":\"b\"}]"},
                   {R"({"list": [{"size": "1"}]})", "parse list error"},
                   {R"({"list": [{"size": 1, "down": "1"}]})", "parse list error"},
                   {R"({"list": [3]})", "parse list error"},
                   {R"({"list": [{"size": 1, "path": "../a"}]})", "parse list error"},
                   {R"({"list": [{"size": 1, "path": "/etc/a"}]})", "parse list error"}}) {
        // Cleared so that no case can pass on the message of the one before.
        error.clear();
        EXPECT_FALSE(AssetBundleUtil::ParseAssetMd5List("files", c.text, error)) << c.text;
        EXPECT_TRUE(error.starts_with(c.error)) << error;
    }
    AssetRootMetaInfo root = AssetBundleUtil::ParseRootMeta(R"({"ver": "12", "plat": "android", "lua": 1})");
    EXPECT_EQ(root.m_version + root.m_platform, "12android");
    EXPECT_TRUE(root.m_isLua);
    // Missing keys leave their fields empty instead of failing.
    EXPECT_EQ(AssetBundleUtil::ParseRootMeta("{}").m_version, "");
}

TEST_F(BundleFiles, RulesForPackingAreReadByThePackerOnly) {
    // Priorities are out of order and two are equal: sorting puts the smaller first and keeps file
    // order among equals, giving a, b, late. A missing "deep" reads as 0, hence "a2 b0 late0".
    AddText("Config/AbEditorConfig/PackToDirRule", R"([{"asset":"late","priority":3},{"asset":"a","priority":1,"deep":2},{"asset":"b","priority":1}])");
    AddText("Config/AbEditorConfig/NeverExpireDir", "ui/fonts\nui/common\n\nnot this one");
    for (const char* list : {"ResourceDir", "SharedDependAsset", "PackToDirNumExt", "IgnorAsset"}) AddText(std::string("Config/AbEditorConfig/") + list, "one");
    Start();
    AssetBundleConfig::InitConfig(true);
    // Looked up anew on every call, so the checks see the rule that the latest InitConfig left in
    // place.
    const auto rule = [] { return std::dynamic_pointer_cast<AssetBunldeEffectCommRule>(AssetBundleRuleMgr::Instance().Rules().at(0)); };
    // With true the rule exists, but its lists stay empty although the texts are in the package.
    EXPECT_TRUE(rule()->m_listPack2Dir.empty() && rule()->m_listDirNeverExpire.empty());

    AssetBundleConfig::InitConfig(false);
    // The second InitConfig must not add another rule beside the first.
    ASSERT_EQ(AssetBundleRuleMgr::Instance().Rules().size(), 1u);
    std::string order;
    for (const EditorAbDirPackConfigItem& item : rule()->m_listPack2Dir) order += item.m_assetDir + std::to_string(item.m_deep) + " ";
    EXPECT_EQ(order, "a2 b0 late0 ");
    EXPECT_EQ(rule()->m_listDirNeverExpire, (std::vector<std::string>{"ui/fonts", "ui/common"}));
}

// One bundle is loaded at once and the other over several frames. They need separate bundles,
// because one already opened by the first load would not prove that the second road deciphers.
TEST_F(BundleFiles, EncipheredBundlesOpenOnBothRoads) {
    AddText("Config/Secret", "told");
    AddText("Config/Later", "told later");
    m_files["assets/ServiceKeys.json"] = R"({"BundleKey": "twenty letters long!"})";
    FastXXTEA::Key key = FastXXTEA::ToUInt32Array("twenty letters long!", false);
    for (const char* name : {"config_secret", "config_later"}) {
        std::string bytes = m_bundles[name].Finish();
        // Enciphers in place, so the same string can then be stored as the bundle's file.
        FastXXTEA::DoxxV2({reinterpret_cast<std::uint8_t*>(bytes.data()), bytes.size()}, key);
        m_files["assets/ab/" + std::string(name) + ".ab"] = bytes;
    }
    // This list names the enciphered files; the key itself comes from the packaged
    // ServiceKeys.json, whose text matches the one used above.
    m_files["assets/ab/enc_list.bytes"] = R"(["config_secret.ab", "config_later.ab"])";
    Start();
    EXPECT_EQ(DResources::LoadTextResource("Config/Secret"), "told");
    struct Reader : engine::Ending {
        std::string text;
        void Take(std::shared_ptr<engine::TextAsset> asset) { text = asset->Text(); }
    };
    auto reader = engine::Make<Reader>();
    DResources::LoadResourceAssetAsync<engine::TextAsset>("Config/Later", {reader.get(), &Reader::Take});
    // The callback arrives while frames run, so the text is still empty right after the request.
    test::Frames(8);
    EXPECT_EQ(reader->text, "told later");
}

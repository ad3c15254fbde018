/*
 * Starts the whole client against a practice server and follows it to the login, a restart, the
 * end of the program or a question to the player. Tests publish files and set the version answer
 * first, then call Open, or Prepare and Start where settings have to be changed in between. Read
 * and See wait for texts and windows, and Press answers the questions. Faults are brought in
 * through the server's switches, the phone's free storage and files placed in the way, then taken
 * back to show that the next try succeeds.
 */
#include "core/BaseConfigInfo.h"
#include "core/Crc32.h"
#include "engine/Bundle.h"
#include "engine/DebugDrawing.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Md5.h"
#include "engine/Native.h"
#include "engine/Paths.h"
#include "engine/Phone.h"
#include "engine/TextAsset.h"
#include "engine/Unpack.h"
#include "engine/Zip.h"
#include "journeys/Journey.h"
#include "platform/VyxLibNative.h"
#include "resources/AssetBundleUtil.h"
#include "resources/DResources.h"
#include "resources/XResource.h"
#include "server/ClientVersion.h"
#include "startup/AssetBundlePrepare.h"
#include "startup/PexaStartParamData.h"
#include "startup/StartupScreen.h"
#include "ui/UISys.h"

namespace {

using engine::Json;

constexpr const char* kConfirm = "StartupUI/ConfirmUI/GoButton/ButtonConfirm";

// Files are published, then the client starts.
struct StartTest : test::Journey {
    // A reference into the running server: what a test changes here is what the client's next
    // request gets.
    server::ClientVersion& version = server->world.Of<server::ClientVersion>();
    // Grows with each Publish, but the client sees it only after AnswerWithUpdate has written the
    // lists anew.
    Json::Items assets;
    // The process number keeps tests that run side by side from overwriting each other's archive.
    const std::string archive = testing::TempDir() + "update" + std::to_string(getpid()) + ".7z";
    ~StartTest() override { engine::DeleteFile(archive); }

    // Size and checksums describe the bytes as given. For published files these are the unpacked
    // ones, not the archive that is sent.
    static Json Entry(const std::string& path, const std::string& bytes) {
        Json entry;
        entry.Set("path", path);
        entry.Set("md5", engine::Md5(bytes));
        entry.Set("size", bytes.size());
        entry.Set("crc", Crc32().ComputeChecksum({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()}));
        return entry;
    }
    // The server hands out a 7z archive under the file's own name, while the entry speaks of the
    // content inside. The archive file is reused for the next call.
    void Publish(const std::string& path, const std::string& bytes) {
        ASSERT_TRUE(engine::WriteSevenZip(archive, {{path, bytes}}));
        version.files[path] = engine::ReadFile(archive).value();
        assets.push_back(Entry(path, bytes));
    }
    // The lists are chained: the answer leads to root.bytes, which holds the checksums of
    // news.bytes, which in turn lists the assets. After any change to the assets this has to run
    // again, or the checksums in the root no longer fit.
    void AnswerWithUpdate() {
        Json index, root;
        index.Set("list", assets);
        // One text is both served and hashed, so the two cannot differ.
        const std::string files = version.files["news.bytes"] = index.Write();
        root.Set("ver", "777");
        root.Set("list", Json::Items{Entry("news.bytes", files)});
        version.files["root.bytes"] = root.Write();
        version.answer = R"({"update":1,"version":"1.0.0.777","asseturl":")" + server->WebUrl() + R"(/update"})";
    }
    // The package is a small one, whose pack has to be fetched.
    void PrepareWithPack(engine::ZipWriter& zip) {
        ASSERT_TRUE(zip.Write(archive));
        const std::string pack = version.files["cdn_ab_7.data"] = engine::ReadFile(archive).value();
        // The settings follow Prepare and come before the test's Start, so preparing cannot
        // replace them and the start finds them.
        Prepare();
        BaseConfigInfo::cdnUrl = server->WebUrl() + "/update";
        BaseConfigInfo::cdnVer = "7";
        BaseConfigInfo::cdnSize = static_cast<std::int32_t>(pack.size());
        // Here the checksum is taken over the packed file itself, unlike in Entry.
        BaseConfigInfo::cdnCrc = Crc32().ComputeChecksum({reinterpret_cast<const std::uint8_t*>(pack.data()), pack.size()});
    }
    static std::string GreetingBundle() {
        engine::BundleWriter bundle;
        engine::TextAsset text("", "Good evening");
        text.name = "Greeting";
        bundle.Add(text);
        return bundle.Finish();
    }
    // A missing text becomes "none", so a test fails with a readable comparison. The cast relies
    // on the type that was asked for.
    static std::string Greeting() {
        LoadFromType source;
        const engine::AssetRef text = XResource::LoadAsset("Config/Greeting", engine::AssetType::Of<engine::TextAsset>(), source, true);
        return text ? std::string(static_cast<const engine::TextAsset&>(*text).Text()) : "none";
    }
};

TEST_F(StartTest, AnUpdateIsInstalledBeforeTheGameOpens) {
    Publish("config_greeting.ab", GreetingBundle());
    AnswerWithUpdate();
    Open();
    See("MainLoginUI");
    EXPECT_EQ(Greeting(), "Good evening");
    EXPECT_EQ(BaseConfigInfo::Version(), "1.0.0.777");
}

TEST_F(StartTest, WhatIsDamagedOrUnsignedIsRefusedUntilItIsMended) {
    Publish("config_greeting.ab", GreetingBundle());
    const std::string good = version.files["config_greeting.ab"];
    // The archive itself is sound, but its content no longer has the size and checksums that the
    // unchanged list names.
    ASSERT_TRUE(engine::WriteSevenZip(archive, {{"config_greeting.ab", "spoiled"}}));
    version.files["config_greeting.ab"] = engine::ReadFile(archive).value();
    AnswerWithUpdate();
    Open();
    Read("The file config_greeting.ab is damaged");

    version.files["config_greeting.ab"] = good;
    // This entry fits its file exactly, so the refusal below cannot come from a wrong checksum.
    Publish("rules.dll.bytes", "code of a stranger");
    AnswerWithUpdate();
    // The same start goes on after each press and fetches the lists again, so changes made in
    // between take effect.
    Press(kConfirm);
    Read("The file rules.dll.bytes is damaged");
    EXPECT_FALSE(engine::FileExists(AssetBundleUtil::GetExternAssetBundleDir() + "rules.dll.bytes"));

    // Takes the code file's entry, the last one added, off the list. The file stays on the server,
    // but nothing names it any more.
    assets.pop_back();
    AnswerWithUpdate();
    Press(kConfirm);
    See("MainLoginUI");
    EXPECT_EQ(Greeting(), "Good evening");
}

TEST_F(StartTest, ANewerPackageOfThePracticeServerIsInstalled) {
    const std::string greeting = GreetingBundle(), package = testing::TempDir() + "newer" + std::to_string(getpid()) + ".apk";
    Json index, root;
    // The entries are built from the same bytes that go into the package below, so its lists fit
    // its content.
    index.Set("list", Json::Items{Entry("config_greeting.ab", greeting)});
    root.Set("ver", "778");
    root.Set("list", Json::Items{Entry("news.bytes", index.Write())});
    engine::ZipWriter zip;
    for (const auto& [name, bytes] : std::map<std::string, std::string>{{"Config.bytes", R"({"version":"1.0.0"})"},
                                                                        {"ab/root.bytes", root.Write()},
                                                                        {"ab/news.bytes", index.Write()},
                                                                        {"ab/config_greeting.ab", greeting}})
        zip.Add("assets/" + name, bytes);
    ASSERT_TRUE(zip.Write(package));
    version.Offer(package);
    Open();
    See("MainLoginUI");
    EXPECT_EQ(Greeting(), "Good evening");
    // The first three numbers are those of Config.bytes in the package, the last is the "ver" of
    // its root.
    EXPECT_EQ(BaseConfigInfo::Version(), "1.0.0.778");
    engine::DeleteFile(package);
}

TEST_F(StartTest, EachPictureShowsTheStartOrTheLogin) {
    constexpr double kFrame = 1.0 / 60;
    Open();
    // 1200 frames of 1/60 s are at most 20 seconds. Until the login is up, each single frame has
    // to show the start's window, so even a gap of one frame fails.
    for (int i = 0; i < 1200 && !test::Shown("MainLoginUI"); ++i) {
        ASSERT_TRUE(test::Shown("StartupUI")) << "frame " << i;
        // A percentage in the text calls for the bar in the same frame.
        if (IsRead("Starting the game") && IsRead("%")) EXPECT_TRUE(test::Shown("StartupUI/Process")) << "frame " << i;
        Wait(kFrame);
    }
    See("MainLoginUI");
}

// Each leaves the old version, says what is wrong and offers another try.
TEST_F(StartTest, NonsenseFromTheServicesIsNamedAndTriedAgain) {
    // A hundred brackets that are opened and never closed: the reader has to give up with an error
    // instead of following them.
    const std::string update = R"({"update":1,"asseturl":")" + server->WebUrl() + R"(/update"})", deep(100, '[');
    const auto root = [](const std::string& entry) { return R"({"ver":"9","list":[)" + entry + "]}"; };
    // The entry has no "crc", and the start goes on to read news.bytes, as the two cases ending in
    // (3) show. A wrong "crc" stops it earlier with "This file is damaged".
    const std::string index = root(R"({"path":"news.bytes","md5":"x","size":1})");
    struct Case {
        std::string answer, root, index, words;
    };
    // The cases reach further and further into the start: the version answer, the root, the second
    // list and at last a single file. Paths that climb out of the folder are refused in either
    // list, and the huge size in the last case must not hide the 404.
    const Case cases[] = {
        {"", "", "", "The version information could not be read (1)"},
        {deep, "", "", "The version information could not be read (1)"},
        {R"({"update":7})", "", "", "This kind of update is unknown (7)"},
        {R"({"update":3,"err":"Closed until eight"})", "", "", "Closed until eight"},
        {R"({"update":3,"err":")" + std::string(100000, 'x') + "\"}", "", "", "xxxx"},
        {R"({"update":1})", "", "", "The file list could not be loaded (1)"},
        {update, "no list", "", "The file list could not be read (2)"},
        {update, root(R"({"path":"../../stranger","md5":"x","size":1})"), "", "The file list could not be read (2)"},
        {update, root(R"({"path":"news.bytes","md5":"x","size":-5})"), "", "The file list could not be read (2)"},
        {update, root(R"({"path":"news.bytes","md5":"x","size":1,"crc":5})"), "{}", "This file is damaged: news.bytes"},
        {update, index, deep, "The file list could not be read (3)"},
        {update, index, root(R"({"path":"a/../../../stranger.ab","md5":"x","size":1})"), "The file list could not be read (3)"},
        {update, index, root(R"({"path":"missing.ab","md5":"x","size":2000000000})"), "HTTP status 404 (missing.ab)"},
    };
    bool isFirst = true;
    for (const Case& wrong : cases) {
        // The trace is cut, since one answer is over 100000 characters long.
        SCOPED_TRACE(wrong.answer.substr(0, 80) + " " + wrong.root);
        version.answer = wrong.answer;
        // The whole set is replaced, so nothing from the case before can help this one.
        version.files = {{"root.bytes", wrong.root}, {"news.bytes", wrong.index}};
        // Only the first case starts the client. The others go on from the question that the last
        // one left, which proves that "Try again" works after each fault.
        if (isFirst) Prepare(), Start();
        else Press(kConfirm);
        isFirst = false;
        Read(wrong.words);
        Read("Try again");
    }
    // Back to the server's default, which offers no update, so the next try ends at the login.
    version = {};
    Press(kConfirm);
    See("MainLoginUI");
    // Neither of the climbing paths may have left a file above the data folder.
    EXPECT_FALSE(engine::FileExists(engine::FolderOf(engine::Paths::Data()) + "/stranger"));
}

TEST_F(StartTest, SilenceAndAFullDiskAreNamedAndTheUpdateGoesOn) {
    Publish("config_greeting.ab", GreetingBundle());
    AnswerWithUpdate();
    const std::string inTheWay = engine::Paths::Data() + "/download";
    Prepare();
    // A file stands where the download folder belongs, so writing the update fails.
    engine::WriteFile(inTheWay, "no folder can be made here");
    // 5 << 10 is 5120 bytes, and 5120 / 1048576 gives the 0.005M in the message.
    engine::Phone::Instance().freeStorage = 5 << 10;
    Start();
    Read("There is no room left on this device: 1.000M are needed and 0.005M are free");
    engine::DeleteFile(inTheWay);
    // -1 lifts the limit again.
    engine::Phone::Instance().freeStorage = -1;

    PexaStartParamData::fromGrayUpdate = true;  // without another check of the version
    PexaStartParamData::grayVerInfo = {.m_assetUrl = server->WebUrl() + "/update", .m_updateType = AssetUpdateType::UPDATE_ASSET};
    server->webSwitches.silent = true;
    // The press leads back into the download, where the silent server is met. The long wait below
    // covers the time until the client gives up.
    Press(kConfirm);
    Read("The server stopped answering", 90);
    server->webSwitches.silent = false;
    Press(kConfirm);
    // An update taken up this way ends in a restart rather than at the login.
    Read("The game restarts in");
    EXPECT_TRUE(engine::FileExists(AssetBundleUtil::GetExternAssetBundleDir() + "config_greeting.ab"));
}

TEST_F(StartTest, ADamagedFolderOfContentIsPreparedAnew) {
    Prepare();
    const std::string folder = AssetBundleUtil::GetExternAssetBundleDir();
    // The package's own marker makes the folder count as prepared. Without it the start would
    // prepare the content anew and never meet the bad root.
    engine::WriteFile(folder + "asset_time.bytes", engine::ReadPackaged("ab/asset_time.bytes").value());
    // This is valid JSON, but a number stands where the list belongs.
    engine::WriteFile(folder + "root.bytes", "{\"list\":7}");
    Start();
    Read("The game data could not be read");
    // Agreeing has to replace the damaged content, or the next try would stop at the same root.
    Press(kConfirm);
    See("MainLoginUI");
}

TEST_F(StartTest, WhatTheDiskSpoiledIsFetchedAnew) {
    // A first run of the client fills the content folder, so that the second run finds something
    // to be spoiled.
    Earlier([&] {
        Open();
        See("MainLoginUI");
    });
    const std::string folder = engine::Paths::Data() + "/StreamingAssets/ab/", window = folder + "ui_mainloginui.ab", marker = folder + "asset_time.bytes";
    ASSERT_TRUE(engine::FileExists(marker));
    // Eight characters take the place of the login window's bundle, while the marker still says
    // that the folder is complete.
    engine::WriteFile(window, "ASSETS01");
    test::ExpectLog("no bundle, or a damaged one");
    Open();
    See("MainLoginUI");  // as the package has it
    // The damaged file is removed as well, so it cannot be picked up again.
    EXPECT_FALSE(engine::FileExists(window));
    EXPECT_FALSE(engine::FileExists(marker)) << "the next start prepares anew";
}

TEST_F(StartTest, AnotherServersVersionEndsInARestart) {
    Open();
    See("MainLoginUI");
    Publish("config_greeting.ab", GreetingBundle());
    AnswerWithUpdate();
    // The version information is set before the start scene is loaded, since the start that begins
    // there uses it in place of its own check.
    PexaStartParamData::fromGrayUpdate = true;
    PexaStartParamData::grayVerInfo = {.m_assetUrl = server->WebUrl() + "/update", .m_updateType = AssetUpdateType::UPDATE_ASSET};
    DResources::LoadScene("SceneRelease", false);
    UISys::Mgr().CloseAllWindow(true);
    Read("The game restarts in 4 s");
    // Agreeing ends the countdown at once; the flag is read without a further wait.
    Press(kConfirm);
    EXPECT_TRUE(engine::Loop::Instance().RestartWanted());
}

TEST_F(StartTest, AServiceThatIsSilentOrRefusesLeavesAWayOn) {
    server->webSwitches.silent = true;
    Prepare();
    Start();
    // The limit of 50 leaves the client time to run into its own timeout.
    Read("The update server did not answer", 50);
    server->webSwitches.silent = false;
    // Valid JSON again, but a list instead of an object, so it is refused like unreadable text.
    version.answer = "[]";
    Press(kConfirm);
    Read("The version information could not be read (1)");
    // Kind 2 asks for a new program: agreeing opens its page and keeps the question, cancelling
    // quits the game.
    version.answer = R"({"update":2,"err":"Please install version 2","prog_url":"http://127.0.0.1/x"})";
    Press(kConfirm);
    Read("Please install version 2");
    Press(kConfirm);  // opens the page; the question waits for those who come back without the program
    Wait(0.1);
    Read("Please install version 2");
    Press("StartupUI/ConfirmUI/GoButton/ButtonCancel");
    Wait(0.1);
    EXPECT_TRUE(engine::Loop::Instance().HasQuit());
}

TEST_F(StartTest, TheMissingPackIsFetchedAndUnpacked) {
    engine::ZipWriter zip;
    zip.Add("assets/ab/config_greeting.ab", GreetingBundle(), true);
    // This name climbs two folders up. The rest of the pack must still be unpacked without this
    // entry landing there.
    zip.Add("../../stranger", "x", true);
    PrepareWithPack(zip);
    // The connection breaks off during the download until the switch is set back to -1.
    server->webSwitches.closeAfter = 10;
    Start();
    See("DownloadUI");
    Read("Network error: The connection broke off");
    server->webSwitches.closeAfter = -1;
    // The download window's own button takes the fetching up again; no new start is needed.
    Press("DownloadUI/Button");
    See("MainLoginUI");
    EXPECT_EQ(Greeting(), "Good evening");
    EXPECT_FALSE(engine::FileExists(engine::FolderOf(engine::Paths::Data()) + "/data/stranger"));
}

// The second time the pack has already gone, and is fetched again.
TEST_F(StartTest, APackThatCouldNotBeUnpackedIsTriedAgain) {
    engine::ZipWriter zip;
    zip.Add("assets/ab/config_greeting.ab", GreetingBundle(), true);
    zip.Add("assets/ab/rules.dll.bytes", "code of a stranger", true);
    // The picture alone has 3 << 20 bytes, more than the 2 << 20 that are free, so the first try
    // runs out of room.
    zip.Add("assets/ab/picture.ab", std::string(3 << 20, 'x'), true);
    PrepareWithPack(zip);
    const std::string folder = AssetBundleUtil::GetExternAssetBundleDir();
    engine::Phone::Instance().freeStorage = 2 << 20;
    Start();
    // One round for each obstacle: the first meets the full disk, the second a folder named like
    // root.bytes.
    for (const char* name : {"config_greeting.ab", "root.bytes"}) {
        SCOPED_TRACE(name);
        const bool isFirst = std::string_view(name) == "config_greeting.ab";
        ASSERT_TRUE(engine::MakeFolder(folder + name));  // where the file belongs
        // In the first round Start has already begun the unpacking. In the second the folder has
        // to be in place before the press sets off the next try.
        if (!isFirst) Press(kConfirm);
        See(kConfirm);
        Read(isFirst ? "There is no room left on this device: 4.00" : name);  // for all that is still packed
        // Both obstacles go at the end of the round, so the next try can only fail on what the
        // next round puts up.
        engine::Phone::Instance().freeStorage = -1;
        engine::DeleteFolder(folder + name);
    }
    Press(kConfirm);
    See("MainLoginUI");
    EXPECT_EQ(Greeting(), "Good evening");
    // The pack carries this code file too, and unpacking has to leave it out.
    EXPECT_FALSE(engine::FileExists(folder + "rules.dll.bytes"));
}

TEST_F(StartTest, ThePhonesDownloaderFetchesTheExpansionFile) {
    using engine::NativeArguments, engine::NativeTable;
    const std::string file = testing::TempDir() + "expansion" + std::to_string(getpid());
    std::int32_t state = 7;  // paused by the player
    // The methods share state and file with the test, some by reference, so the table may be used
    // only while this test runs. Continuing writes the file and sets the state to 5, with which
    // the start goes on.
    auto downloader = std::make_shared<NativeTable>(std::map<std::string, NativeTable::Method, std::less<>>{
        {"OnCreate", [](const NativeArguments&) { return engine::NativeValue(); }},
        {"GetMainObbFilePath", [=](const NativeArguments&) { return file; }},
        {"StartDownLoadObb", [](const NativeArguments&) { return 2; }},
        {"ContinueDownLoadObb", [&](const NativeArguments&) { state = 5; return engine::WriteFile(file, "whole"); }},
        {"GetState", [&](const NativeArguments&) { return state; }},
        {"GetStateString", [](const NativeArguments&) { return std::string("Paused: no network"); }},
        {"IsHaveProgress", [](const NativeArguments&) { return false; }}});
    // Registered before Prepare, so the client finds this downloader from the beginning.
    engine::SetNativeClass("com.bramix.obb.ObbMgr", std::make_shared<NativeTable>(std::map<std::string, NativeTable::Method, std::less<>>{
                                                        {"Instance", [=](const NativeArguments&) { return engine::NativeRef(downloader); }}}));
    Prepare();
    BaseConfigInfo::obbVer = 3;
    // Five bytes, the length of "whole", which the downloader writes.
    BaseConfigInfo::obbSize = 5;
    Start();
    Read("Paused: no network");
    Press("DownloadUI/Button");
    See("MainLoginUI");
    engine::DeleteFile(file);
}

TEST_F(StartTest, WithoutTheStoresDownloaderOneIsPlayed) {
    // No native class is registered here, so a download is acted out instead.
    Prepare();
    BaseConfigInfo::obbVer = 4;
    BaseConfigInfo::obbSize = 70000;
    Start();
    Read("STATE_CONNECTING");
    // 9.537M is about ten million bytes, so the figure shown is not the 70000 set above.
    Read("9.537M");  // of them
    See("MainLoginUI", 30);
    // The name carries the version 4, and the file has exactly the size that was asked for.
    EXPECT_EQ(engine::FileSize(engine::Paths::Data() + "/obb/main.4.obb"), 70000);
}

// What no start of its own does: the phone's layer offers it to builds that were installed without their content.
TEST_F(StartTest, TheExpansionFileIsUnpackedAndStays) {
    // An owner for the routine and a silent display in one: the unpacking reports its progress to
    // methods that do nothing.
    struct Screen : engine::Ending, StartupUI {
        void ShowText(const std::string&) override {}
        void SetProgress(std::uint32_t, std::uint32_t) override {}
        void ShowProgressBar(bool) override {}
        void ShowDownInfo(std::int64_t, std::int64_t, bool, std::int64_t, bool) override {}
        void BeginDownload() override {}
    };
    Open();
    See("MainLoginUI");
    BaseConfigInfo::obbVer = 6;
    engine::ZipWriter zip;
    // An entry for the folder itself, without content, which the unpacking has to get past.
    zip.Add("assets/ab/", "");
    zip.Add("assets/ab/config_greeting.ab", GreetingBundle(), true);
    // The 6 is the version set above, so the file lies where the unpacking looks for it.
    const std::string file = ObbMgr::Instance().GetObbInterface().GetMainObbFilePath(6);
    const engine::Own<Screen> screen = engine::Make<Screen>();
    VyxLibNative phone;
    // The routine refers to phone and screen, so both have to outlive it.
    const auto unpack = [&] { engine::StartRoutine(screen.get(), "unpack", [&phone, &screen] { return phone.DecompressAllObb(screen.get()); }); };
    unpack();  // nothing is there yet
    ASSERT_TRUE(engine::MakeFolder(engine::FolderOf(file)) && zip.Write(file));
    unpack();
    Wait(0.2);
    EXPECT_EQ(Greeting(), "Good evening");
    // Unlike a fetched pack, the file is still there after the unpacking.
    EXPECT_TRUE(engine::FileExists(file));
}

TEST_F(StartTest, ContentInManyPiecesIsWrittenAsItArrives) {
    version.files = {{"one", "1"}, {"two", "22"}};
    const std::string folder = testing::TempDir() + "pieces" + std::to_string(getpid()) + "/";
    std::vector<AssetBundlePrepare::PendingRead> reads;
    // The requests are sent at once. "three" was not published, so its request fails.
    for (const char* name : {"one", "two", "three"}) reads.push_back({name, engine::HttpRequest::Get(server->WebUrl() + "/update/" + name)});
    Prepare();
    AssetBundlePrepare& prepare = *AssetBundlePrepare::Instance();
    std::int32_t finished = 0;
    float progress = 0;
    // Each call deals with what has arrived and returns true while there is more to wait for. The
    // limit of 100 rounds of 0.02 s ends the test after two seconds at most.
    for (int i = 0; i < 100 && prepare.CheckReadList(folder, reads, finished, progress); ++i) Wait(0.02);
    // The failed read does not count as finished, nor does it keep the other two from being
    // written.
    EXPECT_EQ(finished, 2);
    EXPECT_EQ(engine::ReadFile(folder + "two"), "22");
    EXPECT_THAT(prepare.error(), testing::HasSubstr("read three failed"));
    // Opened by the first write and kept for the second, so the pieces follow each other. A fresh
    // stream begins the file anew, which is why the "1" is gone.
    std::optional<engine::FileAppender> stream;
    EXPECT_TRUE(AssetBundlePrepare::WriteFile(folder, "one", stream, "a") && AssetBundlePrepare::WriteFile(folder, "one", stream, "b"));
    // Closes the file, so that its whole content can be read back.
    stream.reset();
    EXPECT_EQ(engine::ReadFile(folder + "one"), "ab") << "in place of the old one";
    engine::DeleteFolder(folder);
}

TEST_F(StartTest, WhoAsksForTheDevelopersCommandsSeesItInTheCorner) {
    // Set before the client opens, so the start already finds it.
    engine::Phone::Instance().developer = true;
    Open();
    See("MainLoginUI");
    const auto& shown = engine::DebugDrawing::Shown();
    EXPECT_TRUE(std::ranges::any_of(shown, [](const auto& label) { return label.text == "C:Debug"; }));
}

// 3 << 19 is 1572864, or 1.5 × 1048576. The second function changes its unit only above the
// border: 1024 is still written in bytes, while 1025 / 1024 = 1.001 becomes 1.00KB.
TEST(StartupScreen, WritesSizesForPeople) {
    EXPECT_EQ(StartupScreen::GetDataSize(0), "0.000M");
    EXPECT_EQ(StartupScreen::GetDataSize(3 << 19), "1.500M");
    EXPECT_EQ(StartupScreen::GetDownDataSize(1024), "1024B");
    EXPECT_EQ(StartupScreen::GetDownDataSize(1025), "1.00KB");
    EXPECT_EQ(StartupScreen::GetDownDataSize((1 << 20) + 1), "1.00M");
}

}  // namespace

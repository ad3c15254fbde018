// The packer as the build runs it: what it refuses, and how the client meets what somebody changed.
#include <sys/wait.h>

#include <cstdlib>
#include <filesystem>

#include "Support.h"
#include "core/TextConfigMgr.h"
#include "engine/AudioClip.h"
#include "engine/Files.h"
#include "engine/Paths.h"
#include "engine/Text.h"
#include "resources/AssetBundleDepend.h"
#include "resources/AssetBundleLoader.h"
#include "resources/DResources.h"
#include "resources/ParamConfigMgr.h"
#include "resources/ResourceStart.h"
#include "ui/DSpriteHelper.h"
#include "ui/LocalizationHelper.h"

namespace fs = std::filesystem;

namespace {

// Gives each test a folder of its own, with the process id in its name so that parallel runs do
// not meet. Tests write sources under assets, call Pack, and then look at its complaints or open
// the package as the client does.
struct Packer : testing::Test {
    const std::string folder = testing::TempDir() + "Packer" + std::to_string(getpid());
    const std::string package = folder + "/package.apk";
    ~Packer() override { fs::remove_all(folder); }

    void Write(const std::string& file, const std::string& text) { ASSERT_TRUE(engine::WriteFile(folder + "/assets/" + file, text)); }
    // The text to be replaced must be there. Otherwise a later change of the real assets would
    // turn the edit into nothing and the test would fail far from the cause.
    void Replace(const std::string& file, const std::string& from, const std::string& to) {
        std::string text = engine::ReadFile(folder + "/assets/" + file).value();
        ASSERT_NE(text.find(from), text.npos) << file << " lacks " << from;
        Write(file, engine::ReplaceAll(text, from, to));
    }
    // What it complains about, "" when it wrote a package.
    std::string Pack(const std::string& cache) {
        // The link leads to the running test program, and the packer is expected in the same
        // folder.
        const std::string program = fs::read_symlink("/proc/self/exe").replace_filename("packer");
        // Running inside the folder makes the complaints name files as "assets/...", whatever the
        // temporary folder is called. A relative cache path therefore lies in that folder too.
        const std::string command = "cd " + folder + " && '" + program + "' assets '" + cache + "' " + package + " package.d 2> complaints";
        const int result = std::system(command.c_str());
        std::string complaints = engine::ReadFile(folder + "/complaints").value_or("");
        // Silence and success must go together: a complaint with exit code 0 is as wrong as a
        // failure without a word. A packer ended by a signal does not count as successful.
        EXPECT_EQ(complaints.empty(), WIFEXITED(result) && WEXITSTATUS(result) == 0) << complaints;
        return complaints;
    }
};

const std::string kDrawing = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><rect width="8" height="8" fill="#F00"/></svg>)";

TEST_F(Packer, NamesThePlaceOfEachFault) {
    struct Fault {
        std::string file, text, complaint;
    };
    const Fault faults[] = {
        {"ui/ui/LostUI.xml", "<Canvas name=\"LostUI\">\n  <Image name=\"m_img\" sprite=\"nobody\" width=\"9\" height=\"9\"/>\n</Canvas>",
         "assets/ui/ui/LostUI.xml:2: "},
        {"ui/ui/WordyUI.xml", "<Canvas name=\"WordyUI\">\n  <Label name=\"t\" width=\"9\" height=\"9\" UITextIDBinder.m_textID=\"77\"/>\n</Canvas>",
         "assets/ui/ui/WordyUI.xml:2: error: there is no text 77"},
        {"ui/sprites/empty.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"/>)", "assets/ui/sprites/empty.svg: error: the picture is empty"},
        {"ui/sprites/broken.svg", "<svg", "assets/ui/sprites/broken.svg: error: "},
        {"ui/sounds.csv", "id,clip,mode,volume,seconds,recipe\n1,mute,0,1,1,sine level 0: A4", "assets/ui/sounds.csv:2: error: nothing is heard"},
        {"ui/sounds.csv", "id,clip,mode,volume,seconds,recipe\n1,long,0,1,0.1,sine len 5: A4",
         "assets/ui/sounds.csv:2: error: the sound takes longer than its row says"},
        {"match/RoomMapConfig.csv", "MapID,Icon\n1,nowhere", "assets/match/RoomMapConfig.csv:2: error: there is no sprite nowhere"},
        {"match/SceneConfig.csv", "SceneId,SceneName\n1,SceneNowhere", "assets/match/SceneConfig.csv:2: error: there is no scene SceneNowhere"},
        {"match/MatchParamsConfig.csv", "MatchFuncID,FuncVal\n1,2", "assets/match/MatchParamsConfig.csv: error: there is no table of this name"},
        {"match/MatchParamConfig.csv", "MatchFuncID,FuncVal\n1,2\n1,3", "assets/match/MatchParamConfig.csv:3: error: MatchFuncID"},
        {"match/MatchParamConfig.csv", "MatchFuncID,FuncVal\n1", "assets/match/MatchParamConfig.csv:2: error: 1 cells, the table has 2 columns"},
        {"ui/texts.csv", "id,args,en,zh\n5,0,Hello {0},x", "assets/ui/texts.csv:2: error: the text in en has more places than arguments"},
        {"ui/config/A.json", "{", "assets/ui/config/A.json: error: "},
    };
    for (const Fault& fault : faults) {
        SCOPED_TRACE(fault.complaint);
        // Each case starts from an empty folder, so that neither the faulty file nor a package of
        // the case before is left over. The drawing and the materials are in order, which leaves
        // one fault.
        fs::remove_all(folder);
        Write("ui/sprites/dot.svg", kDrawing);
        Write("ui/materials.csv", "path,shader\nMat/Figure,Sprites/Figure\n");
        Write(fault.file, fault.text);
        EXPECT_THAT(Pack("cache"), testing::HasSubstr(fault.complaint));
        EXPECT_FALSE(engine::FileExists(package));
    }
}

TEST_F(Packer, BundlesFollowTheRules) {
    Write("ui/sprites/dot.svg", kDrawing);
    Write("ui/materials.csv", "path,shader\nMat/Figure,Sprites/Figure\n");
    Write("ui/templates/Thing.xml", "<SpriteRenderer name=\"Thing\" sprite=\"dot\" materials=\"Mat/Figure\"/>");
    const std::string rules = "ui/config/AbEditorConfig/";
    // deep 1 takes in one level of folders: "Config/a/in/y" still goes to config_a,
    // "Config/a/in/deep/z" is too far down and gets its own bundle. "Config/a/own" matches both
    // rules, and priority 1 goes before 2.
    Write(rules + "PackToDirRule.json", R"([{"asset":"Config/a","priority":2,"deep":1},{"asset":"Config/a/own","priority":1,"deep":0}])");
    Write(rules + "ResourceDir.txt", "Config/whole\n");
    // A number at the end of the name is left out: walk_1 and walk_12 share config_steps_walk, and
    // of "7" nothing remains, so it goes to the folder's bundle.
    Write(rules + "PackToDirNumExt.txt", "Config/steps\n");
    Write(rules + "NeverExpireDir.txt", "Config/whole\n");
    Write(rules + "SharedDependAsset.txt", "Mat\n");
    Write(rules + "IgnorAsset.txt", "Config/AbEditorConfig\nConfig/draft\n");
    const std::map<std::string, std::string> bundles{{"Config/a/x", "config_a"},
                                                     {"Config/a/in/y", "config_a"},
                                                     {"Config/a/in/deep/z", "config_a_in_deep_z"},
                                                     {"Config/a/own/x", "config_a_own"},
                                                     {"Config/whole/b", "config_whole"},
                                                     {"Config/whole/c", "config_whole"},
                                                     {"Config/steps/walk_1", "config_steps_walk"},
                                                     {"Config/steps/walk_12", "config_steps_walk"},
                                                     {"Config/steps/7", "config_steps"},
                                                     {"Config/plain", "config_plain"},
                                                     {"Config/draft", "config_draft"}};
    // The first 7 characters are "Config/", so "Config/a/x" is written to ui/config/a/x.txt.
    for (const auto& [path, bundle] : bundles) Write("ui/config/" + path.substr(7) + ".txt", "text of " + path);
    ASSERT_EQ(Pack("cache"), "");

    engine::Paths::SetPackage(package);
    ResourceStart::Register();
    ASSERT_TRUE(ResourceStart::OpenBundles());
    const AssetBundleDepend& maps = AssetBundleDepend::Instance();
    for (const auto& [path, bundle] : bundles) {
        EXPECT_EQ(maps.GetOwnerAbHashPathFromResourcePath(path), bundle);
        // The ignored draft still has a bundle name worked out from its path, but it was not
        // packed, so loading it gives an empty text.
        EXPECT_EQ(DResources::LoadTextResource(path), path == "Config/draft" ? "" : "text of " + path);
    }
    const std::vector<engine::AssetRef> whole = AssetBundleLoader::Instance()->LoadAllResource("Config/whole", engine::AssetType::Of<engine::TextAsset>());
    ASSERT_EQ(whole.size(), 2u);
    // The bundle gives its assets in the order of their names, b before c.
    EXPECT_EQ(whole[1]->name, "c");
    EXPECT_TRUE(maps.IsNeverExpireAb("config_whole"));
    // The rules lie among the configuration they sort, and their own folder is on the list of
    // ignored ones.
    EXPECT_FALSE(AssetBundleLoader::Instance()->IsResourceAbExist("Config/AbEditorConfig/IgnorAsset"));
    ASSERT_TRUE(AssetBundleLoader::Instance()->SyncLoadAllDependAsset("Thing", false));
    // Mat is named as shared, so the material has a bundle of its own instead of lying in that of
    // Thing.
    EXPECT_TRUE(AssetBundleLoader::Instance()->GetAssetBundle("mat_figure")) << "opened with what needs it";

    // With one level taken in, "Config/a/x" and "Config/a/in/x" both fall into config_a under the
    // name x, where they could not be told apart.
    Write("ui/config/a/in/x.txt", "another x");
    EXPECT_THAT(Pack("cache"), testing::HasSubstr("there is another TextAsset at Config/a/"));
}

// Changes one thing of each kind in a copy of the real assets, packs it, and reads every change
// back through the calls the client uses. This covers the whole way from source file to loaded
// value.
TEST_F(Packer, TheClientMeetsWhatSomebodyChanged) {
    fs::create_directories(folder);
    // The path is relative, so the test has to be started from the folder that holds the real
    // assets.
    fs::copy("assets", folder + "/assets", fs::copy_options::recursive);
    Replace("ui/sprites/kit_well.svg", "<svg ", "<svg width=\"77\" height=\"77\" ");
    Replace("ui/texts.csv", "20010001,0,OK,", "20010001,0,Fine,");
    Replace("net/FuncParamConfig.csv", "GameClientMsgTimeout,5", "GameClientMsgTimeout,9");
    Replace("ui/sounds.csv", "235,click,0,1,0.06,", "235,click,0,1,0.5,");
    Write("ui/ui/ChangedUI.xml", "<Canvas name=\"ChangedUI\"><Image name=\"m_img\" sprite=\"kit_well\" width=\"12\" height=\"34\"/></Canvas>");
    // Made absolute because Pack changes into its own folder before it starts the packer.
    ASSERT_EQ(Pack(fs::absolute("build/content")), "");

    engine::Paths::SetPackage(package);
    ResourceStart::Register();
    ASSERT_TRUE(ResourceStart::OpenBundles());
    EXPECT_EQ(DSpriteHelper::GetSprite("kit_well")->size.x, 77);
    EXPECT_EQ(ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::GameClientMsgTimeout), 9);
    EXPECT_NEAR(DResources::LoadResourceAsset<engine::AudioClip>("Media/Sound/click")->Length(), 0.5, 0.001);
    engine::Ref<engine::Node> window = DResources::AllocNode("UI/ChangedUI");
    EXPECT_EQ(window->Find("m_img")->Height(), 34);
    // Chooses the language the texts are read in, so it is set before the first text is asked for.
    // The changed cell stands in the English column.
    LocalizationHelper::DefaultResPath = "ResBin_en";
    EXPECT_EQ(TextConfigMgr::Instance().GetText(20010001), "Fine");
}

}  // namespace

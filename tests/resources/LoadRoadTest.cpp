// Loading assets, scenes and instances, and how long what was loaded stays.
#include "TestPackage.h"
#include "engine/NodeTemplate.h"
#include "engine/Picture.h"
#include "engine/World.h"
#include "resources/AssetBundleLoader.h"
#include "resources/DResources.h"
#include "resources/XResCacheMgr.h"
#include "ui/DSpriteHelper.h"

using LoadRoad = TestPackage;
using engine::Node;
using engine::Ref;

namespace {

// Notes down what callbacks deliver, in the order of arrival. A callback is bound to a plain
// pointer and a method, and a Catcher that ends before its load does is simply not called any
// more.
struct Catcher : engine::Ending {
    std::vector<std::string> names;  // of what came; empty for none
    std::vector<Ref<Node>> nodes;
    std::vector<float> progress;
    int done = 0;
    void TakeAsset(engine::AssetRef asset) { names.push_back(asset ? asset->name : ""); }
    void TakeNode(Ref<Node> node) { nodes.push_back(node); }
    void TakeProgress(float value) { progress.push_back(value); }
    void Done() { ++done; }
};

// Looks only among the bundles that are open already and opens none itself, so asking does not
// change the answer. Bundle names are the lower-case path with underscores: "T/user" lies in
// "t_user".
bool IsOpen(const std::string& bundle) { return AssetBundleLoader::Instance()->GetAssetBundle(bundle) != nullptr; }

const engine::AssetType& kText = engine::AssetType::Of<engine::TextAsset>();

}  // namespace

TEST_F(LoadRoad, EveryKindIsFoundByItsPath) {
    AddText("Config/Greeting", "hello");
    AddTemplate("UI/HeadItem");
    Start();
    EXPECT_EQ(DResources::LoadTextResource("Config/Greeting"), "hello");
    test::ExpectLog("load resource[Config/Greeting] failed");
    // The path exists but holds a TextAsset, so a request for another type gives null and logs,
    // just as a missing asset would.
    EXPECT_EQ(DResources::LoadResourceAsset<engine::NodeTemplate>("Config/Greeting"), nullptr) << "of another type";
    EXPECT_TRUE(DResources::FindShader("Plain"));
    EXPECT_FALSE(DResources::FindShader("Fancy"));

    Ref<Node> parent = Node::Create("parent"), item = DResources::AllocNode("UI/HeadItem", parent);
    EXPECT_EQ(item->Parent(), parent);
    EXPECT_EQ(item->LocalPosition(), engine::Vec3(1, 2, 3)) << "as its template stands";
    EXPECT_TRUE(item->Find("inner"));
    auto catcher = engine::Make<Catcher>();
    DResources::AllocNodeAsync("UI/HeadItem", {catcher.get(), &Catcher::TakeNode}, parent);
    // The asynchronous load is finished by the frames, not by the call, so the node is looked for
    // only after some of them.
    test::Frames(8);
    ASSERT_EQ(catcher->nodes.size(), 1u);
    EXPECT_EQ(catcher->nodes[0]->LocalPosition(), engine::Vec3()) << "at the parent's origin";
}

TEST_F(LoadRoad, SpritesAreKnownByNameAndTemplatesWearThem) {
    engine::SpriteSet set;
    // 4 x 2 pixels of 4 bytes make the 32 bytes, each with the value 200, which is looked for
    // again in the texture below.
    set.m_pictures.push_back({4, 2, engine::SharedBytes(engine::EncodePng({4, 2, std::vector<std::uint8_t>(32, 200)}, true))});
    // A sprite's size is given apart from its place in the picture: "right" covers 2 x 2 pixels
    // but is 30 wide.
    set.m_entries.push_back({"left", 0, {0, 0, 2, 2}, {20, 20}, {}, {}});
    set.m_entries.push_back({"right", 0, {2, 0, 2, 2}, {30, 20}, {}, {}});
    Add("Config/SpriteConfig/Pair", set);
    // "lost" is listed as part of Pair although Pair has no such entry, so the list alone does not
    // prove that a sprite exists.
    AddText("Config/SpriteConfig/SpriteCfg", R"({"left": "Pair", "right": "Pair", "lost": "Pair"})");
    // The set is used a second time, now with one entry, as the set that comes with the package
    // itself rather than from a bundle.
    set.m_entries = {{"boot", 0, {0, 0, 4, 2}, {4, 2}, {}, {}}};
    set.name = "Start";
    m_builtin.Add(set);
    engine::Own<Node> root = Node::CreateTemplate("Item");
    // The packer's sprites have their names only.
    root->Add<engine::Image>()->SetSprite(std::make_shared<engine::Sprite>(engine::Sprite{"right", nullptr, {}, {}, {}, {}}));
    Node::Create("boot", root.get())->Add<engine::Image>()->SetSprite(std::make_shared<engine::Sprite>(engine::Sprite{"boot", nullptr, {}, {}, {}, {}}));
    m_bundles["ui_item"].Add(engine::NodeTemplate("Item", std::move(root)));
    Start();

    Ref<Node> item = DResources::AllocNode("UI/Item");
    Ref<engine::Image> image = item->Get<engine::Image>();
    // The template was stored with a sprite that has a name and no texture. On creating the node
    // it was exchanged for the real one of that name.
    EXPECT_EQ(image->Sprite(), DSpriteHelper::GetSprite("right"));
    EXPECT_EQ(image->Sprite()->size.x, 30);
    EXPECT_EQ(image->Sprite()->texture->Read().bytes.at(0), 200);
    EXPECT_EQ(item->Get<engine::Image>("boot")->SpriteName(), "boot");
    DSpriteHelper::SetSprite(image, "left");
    EXPECT_EQ(image->SpriteName(), "left");
    test::ExpectLog("no sprite has the name unknown");
    // Three ways of finding nothing: a name in no list, a listed name its set lacks, and an empty
    // name. Each leaves the image with the sprite it had.
    for (const char* name : {"unknown", "lost", ""}) DSpriteHelper::SetSprite(image, name);
    EXPECT_EQ(image->SpriteName(), "left");
}

TEST_F(LoadRoad, LateResultsReachOnlyWhoStillWants) {
    for (const char* path : {"T/a", "T/b", "T/c"}) AddText(path, path);
    Start();
    auto catcher = engine::Make<Catcher>(), gone = engine::Make<Catcher>();
    BAsyncOper stays, cancelled;
    // On the heap, so that the handle can be destroyed while its load is still running.
    auto short_ = std::make_unique<BAsyncOper>();
    DResources::LoadResourceAssetAsync("T/a", &kText, {catcher.get(), &Catcher::TakeAsset}, &stays);
    DResources::LoadResourceAssetAsync("T/b", &kText, {catcher.get(), &Catcher::TakeAsset}, &cancelled);
    DResources::LoadResourceAssetAsync("T/c", &kText, {catcher.get(), &Catcher::TakeAsset}, short_.get());
    // The same asset as the first request, for a receiver that will be gone: dropping this one
    // must not take the result from the other.
    DResources::LoadResourceAssetAsync("T/a", &kText, {gone.get(), &Catcher::TakeAsset});
    DResources::LoadResourceAssetAsync("T/none", &kText, {catcher.get(), &Catcher::TakeAsset});
    cancelled.Cancel();
    short_.reset();
    gone.reset();
    EXPECT_TRUE(catcher->names.empty());
    // Announced after the calls but before the frames, because the failure is only met once the
    // frames run.
    test::ExpectLog("StartAsyncLoad failed: t_none");
    test::Frames(40);
    // "a" went to the receiver that stayed, and the missing asset arrives as null, hence "". The
    // cancelled load, the one whose handle ended and the one whose receiver ended bring nothing.
    // The order of arrival is left open.
    EXPECT_THAT(catcher->names, testing::UnorderedElementsAre("a", ""));
}

TEST_F(LoadRoad, AMissingDependencyStopsNobody) {
    AddText("T/user", "needs", "user");
    AddText("T/other", "needed", "needed");
    m_files["assets/ab/resources.bytes"] = R"({"user": ["t_user"], "needed": ["t_other"]})";
    // The two bundles need each other and one also needs a bundle that does not exist. Loading
    // must neither run round the circle for ever nor give up because of the missing one.
    m_files["assets/ab/deps.bytes"] = R"({"user": ["needed", "missing"], "needed": ["user"]})";
    Start();
    test::ExpectLog("CreateAssetBundle failed: missing");
    EXPECT_EQ(DResources::LoadTextResource("T/user"), "needs");
    EXPECT_TRUE(IsOpen("needed"));
}

TEST_F(LoadRoad, UnusedBundlesCloseAfterAWhile) {
    m_files["assets/ab/deps.bytes"] = R"({"t_user": ["t_needed"]})";
    m_files["assets/ab/never_expire.bytes"] = "t_never";
    for (const char* path : {"T/user", "T/needed", "T/never", "Keep/one", "T/0", "T/1", "T/2", "T/3", "T/4", "T/5", "T/6"}) AddText(path, path);
    Start();
    auto pool = AssetBundlePool::Instance();
    pool->RegPersistAssetBundlePath({"keep"});
    AssetBundlePoolConfig::AutoFreeMaxDurOnce = 1;
    test::StepSeconds(2);
    for (const char* path : {"T/user", "T/never", "Keep/one"}) DResources::LoadTextResource(path);
    auto text = DResources::LoadResourceAsset<engine::TextAsset>("T/user");
    DResources::StartAutoResourceExpire();
    test::StepSeconds(19);
    // The question itself renews the bundle's time. Without it t_user would have been idle for 38
    // seconds at the next check and be closed.
    EXPECT_TRUE(AssetBundleLoader::Instance()->IsAllDependAbLoaded("t_user"));  // which is a use
    test::StepSeconds(19);
    // The five are t_user, t_needed, t_never, keep_one and the shader bundle. 19 seconds without
    // use are not yet enough to close one, the 22 reached below are.
    EXPECT_EQ(pool->GetAllAssetBundleCount(), 5);
    test::StepSeconds(3);  // the one that needed the other goes first, in a pass of its own
    EXPECT_FALSE(IsOpen("t_user"));
    EXPECT_FALSE(IsOpen("t_needed"));
    EXPECT_TRUE(IsOpen("t_never"));
    EXPECT_TRUE(IsOpen("keep_one"));
    EXPECT_EQ(text->Text(), "T/user") << "what was loaded stays usable";

    for (int i = 0; i < 7; ++i) DResources::LoadTextResource("T/" + std::to_string(i));
    int before = pool->GetAllAssetBundleCount(), most = 0;
    // Seven more bundles run out at about the same time, so ten are open at first. The loop
    // compares the count frame by frame and keeps the largest drop, which shows whether they close
    // in portions.
    for (int frame = 0; frame < 25 * 60; ++frame) {
        test::Frames(1);
        int now = pool->GetAllAssetBundleCount();
        most = std::max(most, before - now);
        before = now;
    }
    EXPECT_EQ(most, 5) << "a few at a time";
    // What is left are t_never, keep_one and the shader bundle, the three that time does not
    // close.
    EXPECT_EQ(before, 3);

    DResources::LoadTextResource("T/user");
    // With true, even the bundle that never expires is closed; only the persistent ones stay.
    DResources::UnloadUnusedAb(true);
    EXPECT_EQ(pool->GetAllPersistAssetBundle(), (AssetBundlePool::Names{"keep_one", "pexa_shader"}));
    EXPECT_EQ(pool->GetAllAssetBundleCount(), 2);
    DResources::LoadTextResource("T/user");
    DResources::UnloadBinResource("T/user");
    // Unloading a single resource does not close its bundle within the call. That happens in the
    // frames of the following second.
    EXPECT_TRUE(IsOpen("t_user"));
    test::StepSeconds(1);
    EXPECT_FALSE(IsOpen("t_user"));
}

TEST_F(LoadRoad, ABundleThatWasClosedByForceCountsAnew) {
    m_files["assets/ab/deps.bytes"] = R"({"t_user": ["t_needed"]})";
    for (const char* path : {"T/user", "T/needed"}) AddText(path, path);
    Start();
    auto pool = AssetBundlePool::Instance();
    DResources::LoadTextResource("T/user");
    // t_user is still open and counted as a user of t_needed when that is closed under it.
    pool->ForceUnloadBinAssetBundle("t_needed");
    DResources::LoadTextResource("T/needed");
    DResources::UnloadUnusedAb(false);
    // Neither bundle of the test may be left. Had the reopened t_needed kept the count from
    // before, it would still look used and stay open.
    EXPECT_EQ(pool->GetAllAssetBundleCount(), 1);
}

TEST_F(LoadRoad, BundleLoadsWaitForEachOtherButNotForEver) {
    for (const char* path : {"T/a", "T/b", "T/c"}) AddText(path, path);
    Start();
    auto loader = AssetBundleLoader::Instance();
    auto catcher = engine::Make<Catcher>();
    loader->StartLoadAssetBundleAsync("t_a", {catcher.get(), &Catcher::TakeProgress}, {}, "", true);
    loader->StartLoadAssetBundleAsync("t_b", {}, {}, "", true);
    // Only one bundle loads at a time, so t_b waits until t_a is done.
    EXPECT_FALSE(IsOpen("t_b"));
    test::Frames(5);
    EXPECT_TRUE(IsOpen("t_a") && IsOpen("t_b"));
    // The receiver hears of the start and of the end, once each.
    EXPECT_EQ(catcher->progress, (std::vector<float>{0, 1}));

    AssetBundlePool::Instance()->ForceUnloadAll();
    loader->StartLoadAssetBundleAsync("t_a", {}, {}, "", true);
    loader->StartLoadAssetBundleAsync("t_b", {}, {}, "", true);
    loader->StartLoadAssetBundleAsync("t_c", {}, {}, "", true);
    // The clock jumps without a frame in between. t_a has begun and may finish, while t_b and t_c
    // have waited longer than allowed and are dropped.
    engine::Clock::Advance(21);
    test::Frames(5);
    EXPECT_TRUE(IsOpen("t_a")) << "it was loading already";
    EXPECT_FALSE(IsOpen("t_b") || IsOpen("t_c"));
    // The dropped loads must leave the list too, or the count would never return to zero.
    EXPECT_EQ(loader->GetAsyncLoadingTaskCount(), 0);
}

TEST_F(LoadRoad, TheCacheKeepsWhatItsListsName) {
    for (const char* path : {"Keep/short", "Keep/for/ever", "T/free"}) AddText(path, path);
    // "Keep/s" is the beginning of a path and so covers "Keep/short" for 60 seconds. The second
    // entry has a time that is no whole number, which is logged, and the third has no path.
    AddText("Config/CacheConfig/need_cache_list", R"([{"asset": "Keep/s", "time": 60, "poolcnt": 5}, {"asset": "Odd", "time": 1.5}, {"time": 7}])");
    // "/ever" keeps "Keep/for/ever" for good. The line "Keep" does not do the same for
    // "Keep/short", which still runs out after its 60 seconds, and the empty line covers nothing.
    AddText("Config/CacheConfig/need_persist_list", "/ever\n\nKeep");
    Start();
    test::ExpectLog("key: time convert type decimal to int failed");
    DResources::InitCacheConfig();
    // Gives back the bare address and lets go of the asset, so only the cache can keep it alive.
    // The same address later means the same object.
    auto load = [](const char* path) { return DResources::LoadResourceAsset<engine::TextAsset>(path).get(); };
    const void *brief = load("Keep/short"), *ever = load("Keep/for/ever");
    load("T/free");
    EXPECT_EQ(DResources::GetCacheResourceCount(), 2) << "an entry without a path fits nothing";
    test::StepSeconds(50);
    EXPECT_EQ(load("Keep/short"), brief);
    // 100 seconds after the first load but only 50 after the last one, so the 60 are not over. The
    // 12 further seconds make it 62.
    test::StepSeconds(50);
    EXPECT_EQ(DResources::GetCacheResourceCount(), 2) << "its last use counts";
    test::StepSeconds(12);
    EXPECT_EQ(DResources::GetCacheResourceCount(), 1);
    DResources::PauseAllCache();
    // While the cache is paused a load still works but is not kept, so the count stays at the one
    // persistent asset.
    load("Keep/short");
    EXPECT_EQ(DResources::GetCacheResourceCount(), 1);
    DResources::FreeCacheAndPool();
    // Freeing the cache spares what the persistent list names: the address is still the one from
    // the start.
    EXPECT_EQ(load("Keep/for/ever"), ever);
}

TEST_F(LoadRoad, DamagedCacheListsRegisterNothingMore) {
    // The 3 in the middle is no entry. Reading stops there, so what stands before it is registered
    // and what stands after it is not.
    AddText("Config/CacheConfig/need_cache_list", R"([{"asset": "A", "time": 0}, 3, {"asset": "B", "time": 0}])");
    Start();
    test::ExpectLog("LoadCacheAndTimeConfig failed");
    test::ExpectLog("CreateAssetBundle failed: config_cacheconfig_need_persist_list");
    test::ExpectLog("read need persist resource list config failed");
    DResources::InitCacheConfig();
    std::int32_t time;
    EXPECT_TRUE(XResCacheMgr::Instance().IsNeedCache("A/x", time));
    EXPECT_FALSE(XResCacheMgr::Instance().IsNeedCache("B/x", time));
}

TEST_F(LoadRoad, InstancesComeBackFromTheirPool) {
    AddTemplate("UI/Item");
    // Covers each path that begins with "UI/" and lets at most two idle instances of one wait in
    // the pool.
    AddText("Config/CacheConfig/need_cache_list", R"([{"asset": "UI/", "time": 60, "poolcnt": 2}])");
    AddText("Config/CacheConfig/need_persist_list", "none");
    Start();
    DResources::InitCacheConfig();
    DResources::SetGoPoolEnable(true);
    Ref<Node> parent = Node::Create("parent");
    auto alloc = [&] { return DResources::AllocNode("UI/Item", parent); };

    Ref<Node> a = alloc(), b = alloc(), c = alloc();
    // Changed here to show that an instance from the pool comes back with its template's scale,
    // not with the one it was left with.
    a->SetLocalScale({3, 3, 3});
    for (const Ref<Node>& node : {a, b, c}) DResources::DestroyObject(node);
    // a and b fill the two places, so c is really destroyed and its reference turns false.
    EXPECT_TRUE(a && b && !c) << "the pool is full";
    EXPECT_FALSE(a->Active());
    DResources::DestroyObject(a);
    EXPECT_EQ(DResources::GetGoPoolObjectCount(), 2) << "given back twice, it is there once";

    test::Frames(2);
    // Two frames are too short a rest, so a new instance is made although two lie in the pool.
    // After 0.3 seconds a, the first given back, is handed out again.
    EXPECT_NE(alloc(), a) << "what came back just now may still be seen";
    test::StepSeconds(0.3);
    Ref<Node> again = alloc();
    EXPECT_EQ(again, a);
    EXPECT_TRUE(again->Active());
    EXPECT_EQ(again->LocalScale(), engine::Vec3(1, 1, 1));

    DResources::DestroyObject(again, 2);
    EXPECT_EQ(DResources::GetDelayFreeObjectCount(), 1);
    // The node already waits with a delay of 2 seconds and is now given back without one. Its
    // delayed entry must be gone once that time has passed, which the last count checks.
    DResources::DestroyObject(again);  // wanted back at once after all
    test::StepSeconds(0.3);
    DResources::DestroyObject(alloc());
    EXPECT_TRUE(alloc());
    test::StepSeconds(2);
    EXPECT_EQ(DResources::GetDelayFreeObjectCount(), 0);

    DResources::PauseAllCache();
    Ref<Node> paused = alloc();
    DResources::DestroyObject(paused);
    // With the cache paused the pool takes nothing back, so the node ends at once.
    EXPECT_FALSE(paused);
    DResources::ResumeAllCache();
    DResources::FreeCacheAndPool();
    EXPECT_EQ(DResources::GetGoPoolObjectCount(), 0);
}

TEST_F(LoadRoad, ScenesComeFromTheirBundleOrFromThePackage) {
    auto scene = [](const std::string& name, const std::string& child) {
        engine::Own<Node> root = Node::CreateTemplate(name);
        Node::Create(child, root.get());
        return engine::SceneAsset(name, *root);
    };
    m_bundles["assets_scenes_scenemain.scene"].Add(scene("SceneMain", "Village"));
    // This scene lies in the package only. Its bundle is tried first, which gives the expected
    // log, and then the package's own scene is used.
    m_builtin.Add(scene("SceneRelease", "Boot"));
    Start();
    test::ExpectLog("CreateAssetBundle failed: assets_scenes_scenerelease.scene");
    DResources::LoadScene("SceneRelease", false);
    EXPECT_TRUE(Node::FindInScenes("Boot"));

    auto catcher = engine::Make<Catcher>();
    DResources::LoadSceneAsync("SceneMain", {catcher.get(), &Catcher::TakeProgress}, {catcher.get(), &Catcher::Done});
    test::Frames(10);
    EXPECT_EQ(catcher->done, 1);
    EXPECT_TRUE(Node::FindInScenes("Village"));
    // The new scene takes the place of the old one, whose nodes can no longer be found.
    EXPECT_FALSE(Node::FindInScenes("Boot"));
    EXPECT_EQ(engine::World::Instance().SceneName(), "SceneMain");
    // Progress may stand still but never goes back, and it ends at exactly 1.
    EXPECT_TRUE(std::is_sorted(catcher->progress.begin(), catcher->progress.end()));
    EXPECT_EQ(catcher->progress.back(), 1);

    test::ExpectLog("StartAsyncLoad failed: assets_scenes_nowhere.scene");
    test::ExpectLog("LoadLevelAsync failed: Nowhere");
    DResources::LoadSceneAsync("Nowhere", {}, {catcher.get(), &Catcher::Done});
    test::Frames(10);
    // A scene that is not found does not report that it is done, so the count is still the one
    // from SceneMain.
    EXPECT_EQ(catcher->done, 1);
}

// Uses no fixture, so nothing has been started. The callbacks come within the call, without a
// frame: an asset arrives as null and a preload reports its end, but a node callback is not called
// at all.
TEST(Resources, WithoutAServiceEverythingIsNone) {
    auto catcher = engine::Make<Catcher>();
    DResources::AllocNodeAsync("UI/Item", {catcher.get(), &Catcher::TakeNode});
    DResources::LoadResourceAssetAsync("T/a", &kText, {catcher.get(), &Catcher::TakeAsset});
    DResources::PreloadResourceAssetAsync("T/a", {catcher.get(), &Catcher::Done});
    EXPECT_TRUE(catcher->nodes.empty());
    EXPECT_EQ(catcher->names, std::vector<std::string>{""});
    EXPECT_EQ(catcher->done, 1);
    EXPECT_FALSE(DResources::AllocNode("UI/Item"));
    EXPECT_FALSE(DResources::IsUseAssetBundle());
}

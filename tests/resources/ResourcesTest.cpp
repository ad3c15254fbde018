/*
 * Follows assets from a test package through the resource calls, once directly and once
 * asynchronously. The fixture gathers content first and Start then makes it available, so
 * everything is added before it. The asynchronous results arrive in a Catcher while frames run.
 */
#include "TestPackage.h"
#include "engine/NodeTemplate.h"
#include "resources/DResources.h"

using engine::Node;
using engine::Ref;

// Takes what asynchronous loads bring.
struct Catcher : engine::Ending {
    std::vector<engine::AssetRef> assets;
    std::vector<Ref<Node>> nodes;
    // Counts each delivery, null assets included, so a failed load can be told from one that never
    // answered.
    int calls = 0;
    void TakeAsset(engine::AssetRef asset) { assets.push_back(asset); ++calls; }
    void TakeNode(Ref<Node> node) { nodes.push_back(node); ++calls; }
};

TEST_F(TestPackage, AssetsAreFoundThroughTheWholeRoad) {
    AddText("Config/Greeting", "hello");
    AddTemplate("UI/HeadItem");
    Start();
    EXPECT_EQ(DResources::LoadTextResource("Config/Greeting"), "hello");
    test::ExpectLog("load resource[Config/Greeting] failed");
    EXPECT_EQ(DResources::LoadResourceAsset<engine::NodeTemplate>("Config/Greeting"), nullptr) << "of another type";

    Ref<Node> parent = Node::Create("parent"), item = DResources::AllocNode("UI/HeadItem", parent);
    EXPECT_EQ(item->Parent(), parent);
    EXPECT_EQ(item->LocalPosition(), engine::Vec3(1, 2, 3)) << "as its template stands";
    EXPECT_TRUE(item->Find("inner"));

    auto catcher = engine::Make<Catcher>();
    DResources::AllocNodeAsync("UI/HeadItem", {catcher.get(), &Catcher::TakeNode}, parent);
    DResources::LoadResourceAssetAsync("Config/Greeting", &engine::AssetType::Of<engine::TextAsset>(), {catcher.get(), &Catcher::TakeAsset});
    DResources::LoadResourceAssetAsync("Config/Missing", &engine::AssetType::Any(), {catcher.get(), &Catcher::TakeAsset});
    // Nothing is delivered within the calls themselves, not even the failure. The logs expected
    // next therefore belong to the frames.
    EXPECT_EQ(catcher->calls, 0);
    test::ExpectLog("StartAsyncLoad failed: config_missing");
    test::ExpectLog("load resource[Config/Missing] failed");
    test::Frames(10);
    ASSERT_EQ(catcher->calls, 3);
    EXPECT_EQ(catcher->nodes[0]->LocalPosition(), engine::Vec3()) << "at the parent's origin";
    // One bundle for the text, one for the template and one more that is open besides; the missing
    // asset adds none.
    EXPECT_EQ(DResources::GetAllAssetBundleCount(), 3);
}

// What the game's code relies on in the packed figures and maps.
#include "Support.h"
#include "engine/Animator.h"
#include "engine/Layer.h"
#include "engine/Physics2D.h"
#include "engine/SpriteRenderer.h"
#include "resources/DResources.h"
#include "resources/ResourceStart.h"

using namespace engine;

namespace {

// Shared by all ears, since the tests keep no reference to the component. It is cleared before
// each figure, or the events of the last one would be counted too.
std::vector<int> heard;
struct Ear : AnimEventReceiver {
    void OnAnimEventHandle(std::int32_t value) override { heard.push_back(value); }
};

// Opens the packed bundles and places figures under an actor node of their own, as the tests need
// them.
struct Figures : testing::Test {
    Figures() {
        ResourceStart::Register();
        EXPECT_TRUE(ResourceStart::OpenBundles());
        heard.clear();
    }
    // The actor is positioned before the figure is created under it. The ear goes on the
    // animator's own node, where it receives the animation events; the actor stays in the scene
    // until a test destroys it.
    Ref<Animator> Place(const std::string& model, Vec2 at = {}) {
        Ref<Node> actor = Node::Create("actor");
        actor->SetLocalPosition(Vec3(at));
        Ref<Node> node = DResources::AllocNode("Actor/" + model, actor);
        Ref<Animator> animator = node->GetInChildren<Animator>();
        animator->Owner().Add<Ear>();
        return animator;
    }
};

TEST_F(Figures, VillagersStepAsTheyRunAndLieWhenTheyAreDead) {
    for (const char* model : {"villager_man", "villager_woman"}) {
        SCOPED_TRACE(model);
        heard.clear();
        Ref<Animator> animator = Place(model);
        EXPECT_TRUE(animator->Owner().FindDeep("DM_ACTOR_BREAST"));
        animator->SetFloat("MoveSpeed", 1);
        animator->SetBool("Run", true);
        // Long enough for two steps, each reported as event 3.
        test::StepSeconds(0.81);
        EXPECT_THAT(heard, testing::ElementsAre(3, 3));

        // Run stays true on purpose: dying has to win over running, so the lying body replaces the
        // standing one.
        animator->SetInteger("Die", 1);  // though it still runs
        test::StepSeconds(0.1);
        EXPECT_FALSE(animator->Owner().Find("all/stand")->Active());
        EXPECT_TRUE(animator->Owner().Find("all/lie")->Active());
        // Removes the figure together with its actor, so that its events do not mix with those of
        // the next model.
        animator->Owner().Parent()->Destroy();
    }
}

TEST_F(Figures, ComeAsOftenAsTheyAreAskedForWhenTheyAreCached) {
    DResources::InitCacheConfig();
    // None is given back in between, so a cache without a spare has to create another node instead
    // of returning nothing.
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(DResources::AllocNode("Actor/villager_man", nullptr));
}

TEST_F(Figures, ShowTheirFacesInTheirFirstPicture) {
    Ref<Node> preview = Node::Create("preview");
    // The parent faces backwards, yet the figure must face forward in the world as soon as it is
    // created, before any frame has run.
    preview->SetRotation(Quat::About({0, 1, 0}, 180));
    EXPECT_NEAR(DResources::AllocNode("Actor/villager_man", preview)->Forward().z, 1, 1e-4);
}

TEST_F(Figures, LookToTheSideTheirActorTurnsTo) {
    Ref<Node> figure = &Place("villager_man")->Owner();
    figure->Parent()->SetForward({-1, 0, 0});
    test::Frames(2);
    // Turning left mirrors the figure through a negative x scale. It must stay upright, which a
    // real rotation of a flat picture would not ensure.
    EXPECT_LT(figure->LocalScale().x, 0);
    EXPECT_NEAR(figure->Up().y, 1, 1e-4);
    figure->Parent()->SetForward({1, 0, 0});
    test::Frames(2);
    EXPECT_GT(figure->LocalScale().x, 0);
}

TEST_F(Figures, ADoorShutsItsWayAndSaysSo) {
    for (const char* model : {"door_front", "door_side"}) {
        SCOPED_TRACE(model);
        heard.clear();
        Ref<Animator> door = Place(model, {100, 100});
        const std::uint32_t gates = LayerMask(NameToLayer("Collider_Gate"));
        // Asks for a collider of the gate layer at the door's own place, so a door counts as shut
        // when something there blocks the way.
        auto isShut = [&] { return static_cast<bool>(Physics2D::Instance().OverlapBox({100, 100}, {3, 3}, 0, gates)); };
        door->SetBool("Init", true);
        test::StepSeconds(0.5);
        EXPECT_FALSE(isShut());
        EXPECT_TRUE(heard.empty());  // a match begins without the noise of all doors

        door->SetBool("Init", false);
        door->SetInteger("NpcMode", 2);
        test::StepSeconds(0.5);
        EXPECT_TRUE(isShut());
        door->SetInteger("NpcMode", 1);
        test::StepSeconds(0.5);
        EXPECT_FALSE(isShut());
        // Mode 2 shut the door and gave event 1, then mode 1 opened it and gave event 2; event
        // numbers are not mode numbers.
        EXPECT_EQ(heard, (std::vector<int>{1, 2}));
        EXPECT_EQ(door->Owner().FindDeep("trans")->ChildCount(), 2);
        door->Owner().Parent()->Destroy();
    }
}

TEST_F(Figures, StationsShowTheirModeOnBothBodies) {
    Ref<Animator> stove = Place("stove");
    stove->SetInteger("NpcMode", 2);
    test::Frames(2);
    for (const char* body : {"body", "body_o"}) {
        Ref<Node> node = stove->Owner().Find(body);
        // The children carry the name of their body in front, as in body_o/body_o_done, so both
        // bodies are checked by the same two lines.
        std::string suffix = std::string(body) == "body" ? "body" : "body_o";
        EXPECT_TRUE(node->Find(suffix + "_done")->Active());
        EXPECT_FALSE(node->Find(suffix + "_rest")->Active());
    }
}

TEST_F(Figures, TheVillageHasItsWallsRoomsAndCameras) {
    DResources::LoadScene("SceneVillage", false);
    // Lets the scene run one frame before its colliders are queried.
    test::Frames(1);
    const Vec2 chapel{0, 14}, square{0, 0};
    const std::uint32_t rooms = LayerMask(NameToLayer("Collider_RoomArea")), sight = LayerMask(NameToLayer("Collider_Vision"));
    // Rooms are found by the collider under a point, and the name of its node tells which room it
    // is.
    EXPECT_EQ(Physics2D::Instance().OverlapPoint(chapel, rooms)->Owner().Name(), "Area_Chapel");
    EXPECT_EQ(Physics2D::Instance().OverlapPoint(square, rooms)->Owner().Name(), "Area_Square");
    // Looking sideways from the chapel, a wall on the vision layer must stop the view within 50
    // units.
    EXPECT_TRUE(Physics2D::Instance().Raycast2D(chapel, {1, 0}, 50, sight));
    EXPECT_EQ(Node::FindInScenes("SecurityCam")->ChildCount(), 4);
    EXPECT_TRUE(Node::FindInScenes("BornCameraPos"));
    EXPECT_GT(Node::FindInScenes("Candle")->ChildCount(), 5);
}

}  // namespace

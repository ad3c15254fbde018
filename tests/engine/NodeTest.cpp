/*
 * Follows nodes and components through their life: callbacks and their order, copying, parents and
 * rectangles, and a change of scene. Caller components write each callback into one shared list,
 * which the tests empty with Take, so every comparison covers what happened since the last one.
 * Waking and enabling happen while a component is added; starting and updating wait for a frame.
 */
#include "Support.h"

using namespace engine;

namespace {

std::vector<std::string> calls;

struct Caller : Component {
    int number = 0;
    Ref<Node> friendNode;
    Ref<Caller> other;
    // Lists the members by name, which lets ComponentType::set reach them from text.
    static void Fields(auto field) {
        field("number", &Caller::number);
        field("friendNode", &Caller::friendNode);
        field("other", &Caller::other);
    }
    void Say(const char* what) { calls.push_back(Owner().Name() + " " + what); }
    void Wake() override { Say("wake"); }
    void OnEnable() override { Say("enable"); }
    void OnDisable() override { Say("disable"); }
    void Start() override { Say("start"); }
    void Update() override { Say("update"); }
    void LateUpdate() override { Say("late"); }
    void OnDestroy() override { Say("destroy"); }
};
const RegisterComponent<Caller> registered;

struct Early : Caller {
    // Lower numbers come first within a frame, which puts "b" before "a" although its node was
    // created later. Waking still follows the order of adding.
    static constexpr int kOrder = -10;
};
struct Thrower : Component {
    void Update() override { throw std::runtime_error("broken"); }
};
struct HidesItself : Component {
    void OnEnable() override { Owner().SetActive(false); }
};

// Returns what was recorded and leaves the list empty.
std::vector<std::string> Take() { return std::exchange(calls, {}); }

}  // namespace

TEST(Node, ComponentsGetTheirCallbacksInOrder) {
    Ref<Node> node = Node::Create("a");
    node->Add<Thrower>();  // ends only its own callback
    node->Add<Caller>();
    Node::Create("b")->Add<Early>();
    EXPECT_EQ(Take(), (std::vector<std::string>{"a wake", "a enable", "b wake", "b enable"}));
    test::ExpectLog("Thrower: broken");
    test::Frames(1);
    // Each phase runs through all components before the next one begins.
    EXPECT_EQ(Take(), (std::vector<std::string>{"b start", "a start", "b update", "a update", "b late", "a late"}));
    node->SetActive(false);
    node->SetActive(true);
    node->Destroy();
    EXPECT_FALSE(node);
    // Switching a node back on enables it without a second wake, and destroying it disables it
    // first.
    EXPECT_EQ(Take(), (std::vector<std::string>{"a disable", "a enable", "a disable", "a destroy"}));
    test::Frames(2);
    // A reference to a destroyed node turns false, and using it throws instead of reaching freed
    // memory.
    EXPECT_THROW(node->Name(), NoneError);
}

TEST(Node, AComponentMayHideItsNodeWhileItIsSwitchedOn) {
    Ref<Node> node = Node::Create("a");
    node->Add<HidesItself>();
    EXPECT_FALSE(node->ActiveInHierarchy());
    test::Frames(1);
}

TEST(Node, ACopyPointsIntoItself) {
    Own<Node> original = Node::CreateTemplate("window");
    Ref<Node> child = Node::Create("child ", original.get());
    Ref<Caller> caller = original->Add<Caller>();
    const ComponentType& type = *ComponentType::Find("Caller");
    EXPECT_TRUE(type.set(*caller, "number", "7", *original));
    EXPECT_TRUE(type.set(*caller, "friendNode", "child ", *original));
    EXPECT_FALSE(type.set(*caller, "friendNode", "child", *original));  // no blank: another name
    // Set once more, so that the copy below does not depend on what the failed attempt left
    // behind.
    EXPECT_TRUE(type.set(*caller, "friendNode", "child ", *original));
    caller->other = caller;
    EXPECT_TRUE(Take().empty());  // templates never wake

    Ref<Node> copy = original->Copy(nullptr, true);
    Ref<Caller> twin = copy->Get<Caller>();
    EXPECT_EQ(twin->number, 7);
    // References to nodes and components inside the original lead to their counterparts in the
    // copy.
    EXPECT_EQ(twin->friendNode, copy->Find("child "));
    EXPECT_EQ(twin->other, twin);
    EXPECT_NE(copy->Id(), original->Id());
}

TEST(Node, TransformsFollowTheirParents) {
    Ref<Node> parent = Node::Create("p"), child = Node::Create("c", parent);
    parent->SetLocalEuler({0, 0, 90});
    parent->SetLocalScale({2, 2, 2});
    child->SetLocalPosition({1, 0, 0});
    // Scaled by 2 and turned by 90 degrees, the local (1, 0, 0) lands on (0, 2, 0).
    EXPECT_NEAR(child->Position().y, 2, 1e-5);
    // Leaving the parent keeps the place in the world, so its scale and turn pass into the child's
    // own values.
    child->SetParent(nullptr, true);
    EXPECT_NEAR(child->Position().y, 2, 1e-5);
    EXPECT_NEAR(child->LocalScale().x, 2, 1e-5);
    EXPECT_NEAR(child->Euler().z, 90, 1e-3);
    child->SetEuler({0, 0, 300});
    EXPECT_EQ(child->Euler().z, 300);
    // The part along z is dropped: up becomes (0, -1, 0).
    child->SetUp({0, -1, 5});
    EXPECT_NEAR(child->Up().y, -1, 1e-6);
    EXPECT_NEAR(child->Up().z, 0, 1e-6);
    // Includes straight back, straight up and the zero vector, which gives the default direction
    // (0, 0, 1).
    for (Vec3 forward : {Vec3{0, 0, -1}, Vec3{1, 2, 3}, Vec3{0, 1, 0}, Vec3{-1, 0, 0}, Vec3{}}) {
        child->SetForward(forward);
        Vec3 expected = forward == Vec3{} ? Vec3{0, 0, 1} : Normalized(forward);
        EXPECT_NEAR(Length(child->Forward() - expected), 0, 1e-5);
    }
}

TEST(Node, RectanglesHangInTheirParents) {
    Ref<Node> root = Node::Create("root");
    root->SetSizeDelta({1000, 600});
    Ref<Node> panel = Node::Create("panel", root);
    panel->SetAnchors({{0, 0}, {1, 1}, {0.5f, 0.5f}, {}, {}});
    panel->SetOffsetMin({55, 10});
    panel->SetOffsetMax({-55, 0});
    // 1000 - 55 - 55 = 890 and 600 - 10 = 590.
    EXPECT_EQ(panel->Size(), (Vec2{890, 590}));
    panel->SetWidth(400);
    EXPECT_EQ(panel->Size(), (Vec2{400, 590}));
    root->SetWidth(1100);
    // The panel is anchored to both sides, so the width of 400 was kept as 600 less than its
    // parent: 1100 - 600 = 500.
    EXPECT_EQ(panel->Size(), (Vec2{500, 590}));
    Vec3 corners[4];
    root->WorldCorners(corners);
    EXPECT_EQ(corners[2], (Vec3{550, 300, 0}));
}

TEST(Node, SceneChangesKeepSurvivors) {
    Ref<Node> stays = Node::Create("stays"), goes = Node::Create("goes");
    stays->KeepAcrossScenes();
    std::vector<Own<Node>> roots;
    roots.push_back(Node::CreateTemplate("next"));
    World::Instance().ChangeScene("SceneMain", std::move(roots));
    EXPECT_TRUE(stays);
    EXPECT_FALSE(goes);
    EXPECT_TRUE(Node::FindInScenes("next"));
    // Quitting ends even the nodes that outlive a change of scene.
    Loop::Instance().Quit();
    test::Frames(1);
    EXPECT_FALSE(stays);
}

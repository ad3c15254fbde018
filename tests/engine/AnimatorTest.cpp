/*
 * Runs small node trees through clips described in an XML text and checks which clip plays and
 * where the nodes end up. The parameters of an Animator pick the state, while plain and skeletal
 * animations play a clip by name. Nothing moves until frames are stepped, so each test sets its
 * parameters, steps the clock and then reads positions, angles and events. The last test feeds
 * faulty sources to the reader and looks for the reason it gives.
 */
#include "Support.h"
#include "engine/Animation.h"
#include "engine/Animator.h"

using namespace engine;

namespace {

// Positions are written in tenths because of units, so y 20 moves a node by 2. States are tried
// from the top: hop on its trigger, run while Run is set and Die is 0, otherwise rest. An empty
// node name means the figure itself.
constexpr std::string_view kSource = R"(
<controller units="10">
  <clip name="rest" length="1" loop="true"><track node="hat" angle="0:0 0.5:4 1:0"/></clip>
  <clip name="run" length="0.4" loop="true">
    <track node="hat" linear="true" y="0:0 0.2:10 0.4:0" shown="0:0"/>
    <event time="0.1" value="3"/>
    <event time="0.3" value="3"/>
  </clip>
  <clip name="hop" length="0.5"><track node="" y="0:0 0.5:20"/></clip>
  <layer>
    <state clip="hop" when="Hop^"/>
    <state clip="run" when="Run Die=0" speed="MoveSpeed"/>
    <state clip="rest"/>
  </layer>
</controller>)";

// Shared by the whole file and never cleared, so another test that adds an Ear would find the old
// entries in it.
std::vector<int> events;
struct Ear : AnimEventReceiver {
    void OnAnimEventHandle(std::int32_t value) override { events.push_back(value); }
};

std::shared_ptr<AnimatorController> Controller() {
    std::string error;
    auto controller = AnimatorController::FromSource(kSource, error);
    EXPECT_EQ(error, "");
    return controller;
}

}  // namespace

TEST(Animator, ParametersChooseTheClips) {
    Ref<Node> figure = Node::Create("figure"), hat = Node::Create("hat", figure);
    // Clips move a node relative to the place the game gave it. With the hat at 5, the peak of run
    // must put it at 6.
    hat->SetLocalPosition({0, 5, 0});
    figure->Add<Ear>();
    Ref<Animator> animator = figure->Add<Animator>();
    animator->SetController(Controller());
    // The state is chosen during a frame, so one has to pass before a clip plays.
    test::Frames(1);
    EXPECT_EQ(animator->Playing(), "rest");

    animator->SetBool("Run", true);
    animator->SetFloat("MoveSpeed", 2);
    // A parameter the controller doesn't know is ignored.
    animator->SetInteger("unknown", 9);
    // Twice 0.1 seconds is 0.2 in the clip, where y is 10, or 1 after scaling: 5 + 1 = 6.
    test::StepSeconds(0.1);  // at double speed half the clip
    EXPECT_EQ(animator->Playing(), "run");
    EXPECT_NEAR(hat->LocalPosition().y, 6, 0.2);
    EXPECT_FALSE(hat->Active());
    // Now 0.42 seconds of the clip have passed. The events at 0.1 and 0.3 have come once each, and
    // those of the second round are still ahead.
    test::StepSeconds(0.11);
    EXPECT_EQ(events, (std::vector<int>{3, 3}));

    animator->SetTrigger("Hop");
    test::StepSeconds(0.3);
    EXPECT_EQ(animator->Playing(), "hop");  // to its end, though the trigger is used up
    hat->SetLocalPosition({0, 7, 0});       // the game may move what clips move
    // 0.7 seconds in all exceed hop's 0.5. Run is still set, so its clip takes over again.
    test::StepSeconds(0.4);
    EXPECT_EQ(animator->Playing(), "run");
    // Die breaks the condition of run and only rest is left. What run and hop changed must be
    // undone: the hat is shown again and stands at 7, its newer place, and the figure is back at
    // 0.
    animator->SetInteger("Die", 1);
    test::StepSeconds(0.5);
    EXPECT_EQ(animator->Playing(), "rest");
    EXPECT_TRUE(hat->Active());
    EXPECT_NEAR(hat->LocalPosition().y, 7, 0.001);
    EXPECT_NEAR(figure->LocalPosition().y, 0, 0.001);

    // With the clock standing still it can be moved on by hand.
    Clock::SetTimeScale(0);
    // The rest clip keeps turning the hat, so its angle shows whether time passes. Frames alone
    // must not change it now, but AdvanceBelow must.
    float before = hat->LocalEuler().z;
    test::Frames(3);
    EXPECT_EQ(hat->LocalEuler().z, before);
    Animated::AdvanceBelow(*figure, 0.2f);
    EXPECT_NE(hat->LocalEuler().z, before);
}

TEST(Animator, PlainAnimationsStartWhenTheirNodeIsShown) {
    Ref<Node> node = Node::Create("node");
    // Hidden before the component is added, so that nothing can start playing until the loop shows
    // the node.
    node->SetActive(false);
    Ref<Animation> animation = node->Add<Animation>();
    Ref<SkeletalAnimation> vessel = Node::Create("vessel")->Add<SkeletalAnimation>();
    // Replaces the asset loader, so whatever name the controller field is given yields the
    // controller above.
    Assets() = [](std::string_view, const AssetType&) { return Controller(); };
    for (Component* component : {static_cast<Component*>(animation.Get()), static_cast<Component*>(vessel.Get())})
        ASSERT_TRUE(component->Type().set(*component, "controller", "any", *node));
    ASSERT_TRUE(animation->Type().set(*animation, "clip", "hop", *node));
    // The second round shows that hop starts again from 0 each time the node is shown. After 0.6
    // seconds it has ended and stays at its last key, 20 / 10 = 2.
    for (int shown = 0; shown < 2; ++shown) {
        node->SetActive(true);
        EXPECT_NEAR(node->LocalPosition().y, 0, 0.001);
        test::StepSeconds(0.6);
        EXPECT_NEAR(node->LocalPosition().y, 2, 0.001);
        EXPECT_FALSE(animation->IsPlaying());
        node->SetActive(false);
    }
    EXPECT_EQ(vessel->AnimationNames(), (std::vector<std::string>{"rest", "run", "hop"}));
    // An unknown clip is refused by the return value, and the next call still works.
    EXPECT_FALSE(vessel->SetAnimation("swim", true));
    EXPECT_TRUE(vessel->SetAnimation("hop", false));
    test::StepSeconds(1);
    EXPECT_NEAR(vessel->Owner().LocalPosition().y, 2, 0.001);
    // Clearing the tracks comes first; the setup pose then takes back the 2 that hop left behind.
    vessel->ClearTracks();
    vessel->SetToSetupPose();
    EXPECT_NEAR(vessel->Owner().LocalPosition().y, 0, 0.001);
}

TEST(Animator, AFaultySourceSaysWhy) {
    // Each source breaks a different rule: the XML itself, a clip's length, a property, a key, and
    // a state that names a missing clip. Only part of the message is compared, so the reader may
    // add more around it.
    const std::pair<const char*, const char*> cases[] = {
        {"<controller", "Error"},
        {"<controller><clip name='a'/></controller>", "a clip needs a name and a length"},
        {"<controller><clip name='a' length='1'><track z='0:1'/></clip></controller>", "unknown property z"},
        {"<controller><clip name='a' length='1'><track y='0:1 x'/></clip></controller>", "a key is written time:value"},
        {"<controller><layer><state clip='b'/></layer></controller>", "no clip b"},
    };
    for (auto& [source, expected] : cases) {
        std::string error;
        EXPECT_FALSE(AnimatorController::FromSource(source, error));
        EXPECT_THAT(error, testing::HasSubstr(expected));
    }
}

// Effects of the world, and the small parts that time and draw them.
#include "Game.h"
#include "battle/EffectSys.h"
#include "battle/UIActorModel.h"
#include "engine/Layer.h"
#include "engine/ParticleSystem.h"
#include "ui/ComplexLineRenderController.h"
#include "ui/Delay.h"
#include "ui/EffectDestroyCtr.h"
#include "ui/EffectTimeDelay.h"
#include "ui/LineRenderController.h"
#include "ui/LocalTrailRender.h"

using engine::Node;
using engine::Ref;
using engine::Vec3;

namespace {

constexpr std::uint32_t kBubbles = 21;  // 2 seconds

// The actor stands at (3, 4, 0), the place from which the expected effect positions are worked
// out. The game has to be started before the model is made.
struct WorldEffects : testing::Test {
    engine::Own<UIActorModel> actor;
    WorldEffects() {
        test::StartGame();
        actor = engine::Make<UIActorModel>(Node::Create("map"));
        actor->GoModel()->SetPosition({3, 4, 0});
    }
    // The node is looked up anew at each call, so a null result tells that the effect has gone
    // from the scenes.
    static Ref<Node> Find() { return Node::FindInScenes("Effect/tub_bubbles"); }
};

TEST_F(WorldEffects, FollowTheirActorWhileItIsSeenAndEnd) {
    // The first effect gets handle 1, while 0 is the answer for a failed request, as at the end of
    // the next test. The vector given here does not move the effect: it is expected exactly at the
    // actor's place.
    EXPECT_EQ(EffectSys::Instance().CreateFollowingEffect(kBubbles, actor.get(), {0, 0, 1}), 1u);
    test::StepSeconds(0.3);
    const Ref<Node> effect = Find();
    ASSERT_TRUE(effect);
    EXPECT_EQ(effect->Position(), Vec3(3, 4, 0));
    EXPECT_EQ(effect->Child(0)->Layer(), engine::NameToLayer("Effect"));
    actor->GoModel()->SetPosition({5, 4, 0});
    test::Frames(1);
    EXPECT_EQ(effect->Position(), Vec3(5, 4, 0));
    // Hiding the actor is checked on the effect's child, which has to go off and come back while
    // the effect itself lives on.
    actor->SetIsInnerVisible(false);
    test::Frames(1);
    EXPECT_FALSE(effect->Child(0)->Active());
    actor->SetIsInnerVisible(true);
    test::Frames(1);
    EXPECT_TRUE(effect->Child(0)->Active());
    // With the 0.3 seconds and the few frames before, more than 2.1 seconds have passed, which is
    // beyond the 2 seconds of this effect.
    test::StepSeconds(1.8);
    EXPECT_FALSE(effect->Active());
}

TEST_F(WorldEffects, FadeForTheirDelayAndEndAtOnceWhenAllEnd) {
    const auto begin = [this](float duration, float delay) {
        return EffectSys::Instance().CreateFollowingEffect("Effect/tub_bubbles", std::make_shared<EffectPos>(actor.get(), Vec3{0, 1, 0}), Vec3{0, 0, 1}, 2,
                                                           duration, delay, false, false);
    };
    begin(0.5f, 1);
    // Duration and delay add up: 0.5 + 1 = 1.5 seconds. At 1.3 the effect is still there, at 1.3 +
    // 0.4 = 1.7 it is gone.
    test::StepSeconds(1.3);
    ASSERT_TRUE(Find());
    // The offset (0, 1, 0) in EffectPos is added to the actor's (3, 4, 0).
    EXPECT_EQ(Find()->Position(), Vec3(3, 5, 0));
    EXPECT_EQ(Find()->LocalScale().x, 2);
    test::StepSeconds(0.4);
    EXPECT_FALSE(Find());

    begin(0, 0);  // without end
    test::StepSeconds(20);
    EXPECT_TRUE(Find());
    // With a duration of 0 no time ends the effect, so it stays until this call. Its delay is 0
    // too, so one frame is enough to remove it.
    EffectSys::Instance().ClearDurEffect();
    test::Frames(1);
    EXPECT_FALSE(Find());
    EXPECT_EQ(EffectSys::Instance().CreateFollowingEffect("", nullptr, Vec3{0, 0, 1}, 1, 1, 0, false, false), 0u);
}

struct EffectParts : testing::Test {
    // The target is made as a child of node, so node must stay declared before it.
    Ref<Node> node = Node::Create("effect"), target = Node::Create("target", node);
};

TEST_F(EffectParts, ALineSwingsBetweenItsEnds) {
    const auto line = node->Add<ComplexLineRenderController>();
    test::Frames(1);
    // Points count between Begin and End. Of the three, the second ends the line: 12 positions
    // over a length of 11 lie one unit apart, so position 5 is at x = 5. Its height fits half a
    // sine wave, sin(π · 5 / 11) ≈ 0.99, which is back at 0 at the last position.
    line->BeginSetPoint();
    for (const float x : {0.0f, 11.0f, 99.0f}) line->AddPoint({x, 0, 0});
    line->EndSetPoint();
    const std::vector<Vec3> points = node->Get<engine::LineRenderer>()->Positions();
    ASSERT_EQ(points.size(), 12u);
    EXPECT_NEAR(points[5].x, 5, 1e-4);
    EXPECT_NEAR(points[5].y, 0.99, 0.01);
    EXPECT_NEAR(points[11].y, 0, 1e-4);
    // Both ends are equal here, and a division by the length between them would give heights that
    // are not finite.
    line->SetPosition({}, {});  // no length, and no trouble
    EXPECT_TRUE(std::isfinite(node->Get<engine::LineRenderer>()->Positions()[3].y));
}

TEST_F(EffectParts, ATrailFollowsAndFades) {
    const auto line = node->Add<engine::LineRenderer>();
    const auto trail = node->Add<LocalTrailRender>();
    trail->objToFollow = target;
    test::Frames(1);
    // The target covers 60 · 0.12 = 7.2 units. The limit of 10 positions is checked in each frame,
    // since old positions must go while new ones come.
    for (int i = 0; i < 60; ++i) {
        target->SetPosition({target->Position().x + 0.12f, 0, 0});
        test::Frames(1);
        EXPECT_LE(line->PositionCount(), 10);
    }
    EXPECT_GT(line->PositionCount(), 3);
    test::StepSeconds(2);
    EXPECT_LE(line->PositionCount(), 1);
}

TEST_F(EffectParts, ThingsHappenInTheirTime) {
    const auto later = node->Add<EffectTimeDelay>();
    later->ModeSet = EffectTimeDelayMode::NodeOff;
    later->timeDelay = 0.5f;
    later->trans = target;
    // The fields were set after the component was added, so it is switched off and on to start its
    // time with them.
    later->SetEnabled(false);
    later->SetEnabled(true);
    test::StepSeconds(0.4);
    EXPECT_TRUE(target->Active());
    test::StepSeconds(0.2);
    EXPECT_FALSE(target->Active());
    node->SetActive(false);
    // Active() is the target's own flag: it reads true although the parent has just been switched
    // off. Switching the component's node off undoes what the delay did.
    EXPECT_TRUE(target->Active());

    const Ref<Node> shy = Node::Create("shy");
    // Adding the component hides its node at once. Without any setting it comes back between 0.9
    // and 1.1 seconds later.
    shy->Add<Delay>();
    EXPECT_FALSE(shy->Active());
    test::StepSeconds(0.9);
    EXPECT_FALSE(shy->Active());
    test::StepSeconds(0.2);
    EXPECT_TRUE(shy->Active());
}

TEST_F(EffectParts, AnEndCanBeGentleAndTheEffectBeUsedAgain) {
    const auto particles = Node::Create("sparks", node)->Add<engine::ParticleSystem>();
    const auto end = node->Add<EffectDestroyCtr>();
    // The null entry has to be skipped. Nodes in this list go off at once, while the late
    // particles merely stop emitting, so those already in the air can finish.
    end->DestroyImmediatelyNodes = {target, nullptr};
    end->DestroyLateParticles = {particles};
    end->DelayDestroy();
    EXPECT_FALSE(target->Active());
    EXPECT_FALSE(particles->Emission());
    // Switching the node off and on brings both back, as needed when one effect node serves
    // several times.
    node->SetActive(false);
    node->SetActive(true);
    EXPECT_TRUE(target->Active());
    EXPECT_TRUE(particles->Emission());
}

}  // namespace

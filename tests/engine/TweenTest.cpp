/*
 * Starts tweens on a node, steps the clock by hand and compares where the node stands with what
 * the elapsed time must give. Callbacks append words to one string, so both their order and their
 * absence can be checked. Steps within a test add up, so changing one shifts the expectations
 * after it.
 */
#include "Support.h"
#include "engine/Tween.h"

using namespace engine;

namespace {

struct Tweens : testing::Test {
    Ref<Node> node = Node::Create("moves");
    std::string heard;
    Handler<> Say(const char* what) {
        return {node.Get(), [this, what] { heard += what; }};
    }
};

}  // namespace

TEST_F(Tweens, EndExactlyOnTheirTarget) {
    Tween::Scale(node, {3, 3, 3}, 0.3f).Delay(0.2f).OnStart(Say("start ")).OnComplete(Say("done "));
    Tween::MoveLocalX(node, 7.7f, 0.1f).SetEase(Ease::OutBack);
    Tween::MoveLocalY(node, -1, 0);  // no time at all
    node->SetLocalEuler({0, 0, 10});
    // From 10 down through 0 to 300 is 70 degrees, so halfway is near 335; the long way would be
    // near 155 and fail the bounds below.
    Tween::RotateZ(node, 300, 0.1f);  // the short way
    test::StepSeconds(0.05);
    EXPECT_LT(node->LocalEuler().z, 345);
    EXPECT_GT(node->LocalEuler().z, 300);
    test::StepSeconds(0.1);
    EXPECT_EQ(heard, "");
    EXPECT_EQ(node->LocalPosition(), (Vec3{7.7f, -1, 0}));
    EXPECT_EQ(node->Euler().z, 300);
    // Now 0.55 s in all, past the delay of 0.2 and the 0.3 of scaling.
    test::StepSeconds(0.4);
    EXPECT_EQ(node->LocalScale().x, 3);
    EXPECT_EQ(heard, "start done ");
    EXPECT_FALSE(Tween::IsTweening(node));
}

TEST_F(Tweens, AreCancelledWhereTheyAre) {
    Tween first = Tween::MoveLocalX(node, 100, 1).OnComplete(Say("never"));
    Tween::MoveLocalY(node, 100, 1).OnComplete(Say("never"));
    EXPECT_GT(first.Id(), 0);
    test::StepSeconds(0.5);
    // Stops x near 50, while y goes on to 60 in the next 0.1 s.
    Tween::Cancel(first.Id());
    test::StepSeconds(0.1);
    EXPECT_NEAR(node->LocalPosition().x, 50, 2);
    EXPECT_NEAR(node->LocalPosition().y, 60, 2);
    EXPECT_TRUE(Tween::IsTweening(node));
    Tween::CancelAll(node);
    EXPECT_FALSE(Tween::IsTweening(node));
    test::StepSeconds(1);
    EXPECT_EQ(heard, "");
}

TEST_F(Tweens, MayEndWhatTheyMove) {
    float value = 0, most = 0;
    Ref<Node> other = Node::Create("other");
    // Up and back take 0.5 s, so one second ends at the start value again.
    Tween::Value(other, 0.5f, 1, 0.25f, {other.Get(), [&](float v) { value = v, most = std::max(most, v); }}).PingPong();
    test::StepSeconds(1);
    EXPECT_NEAR(value, 0.5f, 0.01f);
    EXPECT_NEAR(most, 1, 0.05f);
    // Destroys the moved node and the handler's own owner, which also carries the value tween; if
    // that still ran, value would leave 0.
    Tween::MoveLocalX(node, 1, 0.1f).OnComplete({other.Get(), [&] { node->Destroy(), other->Destroy(); }});
    test::StepSeconds(0.2);
    EXPECT_FALSE(node || other);
    value = 0;
    test::StepSeconds(0.2);
    EXPECT_EQ(value, 0);
}

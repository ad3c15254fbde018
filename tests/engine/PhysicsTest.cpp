/*
 * Asks the 2D physics for overlaps, rays and casts against boxes set up by hand. Queries work on
 * colliders as they were enabled or as the last frame left them, so a moved box is found at its
 * old place until a frame has passed.
 */
#include "Support.h"
#include "engine/Physics2D.h"

using namespace engine;

namespace {

Physics2D& physics = Physics2D::Instance();

Ref<BoxCollider2D> Box(Vec2 position, Vec2 size, int layer = 0) {
    Ref<Node> node = Node::Create("box");
    node->SetLayer(layer);
    node->SetLocalPosition(Vec3(position));
    // The collider is added while the node is off, so that it is first enabled with its final size
    // and place.
    node->SetActive(false);
    Ref<BoxCollider2D> box = node->Add<BoxCollider2D>();
    box->size = size;
    node->SetActive(true);
    return box;
}

}  // namespace

TEST(Physics, OverlapsFindTheOldestOnTheLayers) {
    Ref<Collider2D> low = Box({0, 0}, {4, 4}, 3), high = Box({1, 0}, {4, 4}, 5);
    EXPECT_EQ(physics.OverlapPoint({1, 0}), low);
    EXPECT_EQ(physics.OverlapPoint({1, 0}, 1 << 5), high);
    EXPECT_FALSE(physics.OverlapPoint({9, 0}));
    // Turned by 45 degrees the box reaches 1.06 to the left, to x = 2.54. That is inside the box
    // ending at 3 but clear of the one ending at 2.
    EXPECT_EQ(physics.OverlapBox({3.6f, 0}, {1.5f, 1.5f}, 45), high);
    EXPECT_FALSE(physics.OverlapBox({3.9f, 2.9f}, {1, 1}, 45));  // its corner points past the wall's
    Ref<Collider2D> found[1];
    EXPECT_EQ(physics.OverlapCircleNonAlloc({0, 3}, 1.5f, found), 1);  // both are in reach, one fits
    EXPECT_EQ(found[0], low);
    low->Owner().SetActive(false);
    // Switching a node off takes effect at once, without a frame.
    EXPECT_EQ(physics.OverlapPoint({1, 0}), high);
}

TEST(Physics, MovedCollidersCountFromTheNextFrame) {
    Ref<Collider2D> door = Box({0, 0}, {2, 2});
    door->Owner().SetPosition({10, 0});
    EXPECT_EQ(physics.OverlapPoint({0, 0}), door);
    test::Frames(1);
    EXPECT_FALSE(physics.OverlapPoint({0, 0}));
    EXPECT_EQ(physics.OverlapPoint({10, 0}), door);
}

TEST(Physics, RaysStopAtTheNearestWall) {
    Box({0, 0}, {2, 2});  // holds the origin, so the ray does not see it
    // The farther one is created first, so age cannot decide the result.
    Ref<Collider2D> far = Box({8, 0}, {2, 2}), near = Box({5, 0}, {2, 2});
    RaycastHit2D hit = physics.Raycast2D({0, 0}, {7, 0}, 20);
    EXPECT_EQ(hit.collider, near);
    EXPECT_NEAR(hit.distance, 4, 1e-5);
    // The direction's length of 7 does not matter: the wall begins at x = 4, and 4 of 20 is 0.2.
    EXPECT_NEAR(hit.fraction, 0.2f, 1e-5);
    EXPECT_EQ(hit.normal, (Vec2{-1, 0}));
    EXPECT_FALSE(physics.Raycast2D({0, 0}, {7, 0}, 3));
    // Without a direction there is no hit.
    EXPECT_FALSE(physics.Raycast2D({0, 0}, {0, 0}, 20));
    EXPECT_TRUE(physics.CheckRaycast2D({12, 0}, {-1, 0}, 20));
    EXPECT_TRUE(far);
}

TEST(Physics, ABodySlidesAlongAWallAndWalksAway) {
    Box({0, -1}, {20, 2});  // its top is y = 0
    RaycastHit2D fall = physics.BoxCast2D({0, 2}, {1, 1}, 0, {0, -1}, 4);
    // The lower edge starts at 1.5 and the floor is at 0; the centre comes to rest at 0.5.
    EXPECT_NEAR(fall.distance, 1.5f, 1e-4);
    EXPECT_NEAR(fall.centroid.y, 0.5f, 1e-4);
    EXPECT_NEAR(fall.point.y, 0, 1e-4);
    Vec2 touching{0, 0.5f};
    // Touching alone is no hit: moving along the floor or away from it stays free, and only a move
    // into it is stopped, at fraction 0.
    EXPECT_FALSE(physics.BoxCast2D(touching, {1, 1}, 0, {1, 0}, 3));
    EXPECT_FALSE(physics.BoxCast2D(touching, {1, 1}, 0, {0, 1}, 3));
    RaycastHit2D deeper = physics.BoxCast2D(touching, {1, 1}, 0, {1, -1}, 3);
    EXPECT_NEAR(deeper.fraction, 0, 1e-4);
    EXPECT_NEAR(deeper.normal.y, 1, 1e-5);
    EXPECT_NEAR(physics.CircleCast2D({0, 2}, 0.5f, {0, -1}, 4).distance, 1.5f, 0.01f);
}

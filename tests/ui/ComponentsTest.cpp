// The small components that windows are put together from.
#include "engine/Canvas.h"
#include "engine/Screen.h"
#include "engine/Window.h"
#include "ui/CircleLayoutGroup.h"
#include "ui/UIBackgroundImageStretch.h"
#include "ui/UIEraseMask.h"
#include "ui/UISimpleSorting.h"
#include "ui/VyxButton.h"
#include "ui/VyxImage.h"

using namespace engine;

namespace {

// Counts both events separately, so a test can also show that one of them did not happen. It owns
// its handlers and must be kept alive for as long as the button is used.
struct Counter : Ending {
    int clicks = 0, longPresses = 0;
    void Click() { ++clicks; }
    void LongPress() { ++longPresses; }
    explicit Counter(VyxButton& button) {
        button.OnClick().Add({this, &Counter::Click});
        button.OnLongPress().Add({this, &Counter::LongPress});
    }
};

// The fields are pasted unchanged into the tag, so they must be complete, quoted attributes. The
// canvas and button names give the path "W/b" that the tests press.
Ref<VyxButton> ShowButton(const std::string& fields) {
    return test::ShowWindow(
               "<Canvas name=\"W\"><VyxButton name=\"b\" x=\"0\" y=\"0\" width=\"100\" height=\"100\" "
               "color=\"#FF0000\" " +
               fields + "/></Canvas>")
        ->Get<VyxButton>("b");
}

}  // namespace

TEST(VyxButton, AHeldOneRepeatsItsClick) {
    Ref<VyxButton> button = ShowButton("m_enableCombo=\"true\"");
    Own<Counter> counter = Make<Counter>(*button);
    test::Press("W/b");
    test::StepSeconds(0.45);
    EXPECT_EQ(counter->clicks, 0);
    test::StepSeconds(0.3);  // at 0.5, 0.6 and 0.7
    EXPECT_EQ(counter->clicks, 3);
    // Ends the repeating while the button is still held. At one click every 0.1 seconds the next
    // second would bring about ten more, yet the count goes only from 3 to 4, release included.
    button->BreakClick();
    test::StepSeconds(1);
    test::Release();
    EXPECT_EQ(counter->clicks, 4);

    test::Press("W/b");
    // Switching the button off has to forget the press. Otherwise it would go on repeating when
    // switched on again, though the finger has long gone.
    button->Owner().SetActive(false);  // nobody will tell it of the release
    test::Release();
    button->Owner().SetActive(true);
    test::StepSeconds(2);
    EXPECT_EQ(counter->clicks, 4);
}

TEST(VyxButton, ALongPressIsNoClick) {
    Ref<VyxButton> button = ShowButton("durationThreshold=\"0.5\"");
    Own<Counter> counter = Make<Counter>(*button);
    test::Click("W/b");
    EXPECT_EQ(counter->clicks, 1);
    test::Press("W/b");
    // Four times the threshold, and still just one long press; the release after it adds no click.
    test::StepSeconds(2);
    test::Release();
    EXPECT_EQ(counter->clicks, 1);
    EXPECT_EQ(counter->longPresses, 1);
}

TEST(VyxImage, IsMetInsideItsPolygon) {
    // The polygon is a diamond in which |x| + |y| is at most 50. So {20, 20} with 40 is inside,
    // while {40, 40} with 80 is outside, although the image's rectangle contains it.
    Ref<Node> window =
        test::ShowWindow(R"(<Canvas><VyxImage name="i" x="0" y="0" width="100" height="100" PolygonCollider2D.points="-50 0|0 50|50 0|0 -50"/></Canvas>)");
    Ref<VyxImage> image = window->Get<VyxImage>("i");
    test::Frames(1);
    EXPECT_TRUE(image->IsHit(image->Owner().ToWorld({20, 20})));
    EXPECT_FALSE(image->IsHit(image->Owner().ToWorld({40, 40})));
}

TEST(UIBackgroundImageStretch, CoversEveryScreen) {
    // The scale is the ratio between the screen's shape and 16:9, the larger over the smaller, so
    // it never falls below 1. For 1280x640 that is 2 / (16/9) = 1.125, for 800x600 it is (16/9) /
    // (4/3) = 4/3.
    struct {
        int width, height;
        float scale;
    } cases[] = {{1280, 640, 1.125f}, {800, 600, 4 / 3.f}, {1600, 900, 1}};
    for (const auto& [width, height, scale] : cases) {
        Screen::SetSize(width, height);
        Ref<Node> node = Node::Create("background");
        node->Add<UIBackgroundImageStretch>();
        test::Frames(1);
        EXPECT_NEAR(node->LocalScale().x, scale, 1e-4f) << width;
    }
}

TEST(Backdrop, GrowsOnlyWhereTheScreenIsLonger) {
    // On a canvas 640 high, 1600x720 is 1422.2 wide, which the picture's 1422 covers within the
    // tolerance. 1680x720 is 1493.3 wide, so the picture grows by 1493.3 / 1422 = 1.05.
    const struct {
        int width, height;
        float scale;
    } cases[] = {{1280, 960, 1}, {1280, 720, 1}, {1600, 720, 1}, {1680, 720, 1680 / 720.f * 640 / 1422}};
    for (const auto& [width, height, scale] : cases) {
        Screen::SetSize(width, height);
        Ref<Node> window = test::ShowWindow(R"(<Canvas><Image name="picture" x="0" y="0" width="1422" height="854" Backdrop.margin="0"/></Canvas>)");
        EXPECT_NEAR(window->Find("picture")->LocalScale().x, scale, 1e-3f) << width;
        window->Destroy();
    }
}

TEST(CircleLayoutGroup, BeginsAtTheTop) {
    Ref<Node> window = test::ShowWindow(
        R"(<Canvas><CircleLayoutGroup name="c" x="0" y="0" width="9" height="9" m_radius="100"><Image/><Image/><Image/><Image/></CircleLayoutGroup></Canvas>)");
    // Four children lie 90 degrees apart on the radius of 100 and go clockwise: top, right,
    // bottom, left.
    const Vec3 places[] = {{0, 100}, {100, 0}, {0, -100}, {-100, 0}};
    for (int i = 0; i < 4; ++i) EXPECT_LT(Length(window->Find("c")->Child(i)->LocalPosition() - places[i]), 0.01f) << i;
}

TEST(UISimpleSorting, StacksByName) {
    Ref<Node> window = test::ShowWindow(R"(<Canvas><UISimpleSorting name="s" x="0" y="0" width="40" height="90">
        <Image name="b" x="0" y="0" width="40" height="20"/><Image name="a" x="0" y="0" width="40" height="30"/></UISimpleSorting></Canvas>)");
    Ref<UISimpleSorting> sorting = window->Get<UISimpleSorting>("s");
    // Puts "a" before "b" although the markup has them the other way round. "b" begins below the
    // 30 of "a", and the parent shrinks from 90 to 30 + 20 = 50.
    sorting->ForceSorting();
    EXPECT_EQ(window->Find("s/a")->AnchoredPosition(), (Vec2{0, 0}));
    EXPECT_EQ(window->Find("s/b")->AnchoredPosition(), (Vec2{0, -30}));
    EXPECT_EQ(sorting->Owner().Size(), (Vec2{40, 50}));
    window->Find("s/a")->SetHeight(10);
    // A changed height takes effect with this call: "a" is now 10 high, so "b" moves up to -10.
    sorting->UpdateSorting();
    EXPECT_EQ(window->Find("s/b")->AnchoredPosition(), (Vec2{0, -10}));
}

// The window is declared before the mask because the mask's initialiser searches it. Places are
// given in the window's coordinates, where "left" reaches from -45 to -5 across and from -20 to 20
// upwards.
struct EraseMaskTest : testing::Test {
    Ref<Node> window = test::ShowWindow(R"(<Canvas name="W"><Image name="mask" x="0" y="0" width="100" height="80" color="#888888"/>
        <Node name="left" x="-25" y="0" width="40" height="40"/></Canvas>)");
    Ref<UIEraseMask> mask = window->Find("mask")->Add<UIEraseMask>();
    bool isOver = false;
    void Begin(std::int32_t brush, std::int32_t rate) {
        mask->InitMaskParam(window, 100, 80, {}, brush, rate, {&*mask, [this] { isOver = true; }});
    }
    void Touch(Vec2 place) { test::Press(Canvas::Of(*window)->WorldToScreen(window->ToWorld(Vec3(place)))), test::Release(); }
};

TEST_F(EraseMaskTest, IsOverWhenTheAreasAreClear) {
    Begin(12, 50);
    mask->SetCleanRect({window->Find("left")});
    Touch({49, 39});  // over the corner: only what is there is wiped
    Touch({-25, 5});
    // The dab around {-25, 5} has not cleared enough of the area, and the one at the corner lies
    // outside it, so the check must not report an end yet.
    mask->CheckEraseProgress();
    EXPECT_FALSE(isOver);
    // A stroke through the rest of the area.
    auto at = [&](float x, float y) { return Canvas::Of(*window)->WorldToScreen(window->ToWorld({x, y})); };
    test::Press(at(-42, -12));
    for (float x = -40; x <= 0; x += 10) test::Move(at(x, -10));
    test::Release();
    mask->CheckEraseProgress();
    EXPECT_TRUE(isOver);
    EXPECT_FALSE(mask->Owner().Active());
}

TEST_F(EraseMaskTest, HalfIsNotMoreThanHalf) {
    // The brush is larger than the whole mask, so one touch in the middle wipes everything. The
    // cleared share has to exceed the rate, and 100 percent does not exceed 100.
    Begin(200, 100);
    Touch({0, 0});
    EXPECT_FALSE(mask->CheckRectClean(*window->Find("left")));  // never more than all of it
    // The curve has one point more than the number passed: 3 for 2.
    EXPECT_EQ(UIEraseMask::Beizier({0, 0}, {10, 10}, {30, 0}, 2).size(), 3u);
}

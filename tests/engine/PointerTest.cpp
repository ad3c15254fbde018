/*
 * Plays fingers, mouse and wheel against small windows and checks who hears of it. Positions are
 * pixels from the lower left corner, while the markup counts from the top, so y = 540 lies 100
 * below the upper edge of a screen 640 high. Listener writes each event as node name and letter,
 * which makes the order of events a string to compare. Lists are shown with a higher sortingOrder,
 * so that they cover the window of the fixture.
 */
#include "Window.h"
#include "engine/Button.h"
#include "engine/Canvas.h"
#include "engine/Graphic.h"
#include "engine/Pointer.h"
#include "engine/Screen.h"
#include "engine/ScrollView.h"

using namespace engine;

namespace {

struct Listener : Component {
    std::string heard;
    // The event's number picks its letter: D down, U up, E enter, X exit, C click, B, G and Z for
    // the begin, course and end of a drag. The letters must therefore stay in the order of
    // PointerEvent.
    void Listen(const Ref<Node>& node, std::initializer_list<PointerEvent> kinds) {
        Ref<EventTrigger> trigger = node->GetOrAdd<EventTrigger>();
        for (PointerEvent kind : kinds)
            trigger->Add(kind, {this, [this, kind, name = node->Name()](PointerData&) { heard += name + "DUEXCBGZ"[static_cast<int>(kind)] + ' '; }});
    }
    // Returns what was heard and starts afresh, so each comparison covers only the steps since the
    // last one.
    std::string Take() { return std::exchange(heard, ""); }
};

constexpr std::initializer_list<PointerEvent> kAll{PointerEvent::Down,  PointerEvent::Up,        PointerEvent::Enter, PointerEvent::Exit,
                                                   PointerEvent::Click, PointerEvent::BeginDrag, PointerEvent::Drag,  PointerEvent::EndDrag};

struct Pointers : testing::Test {
    Ref<Node> window = test::ShowWindow(R"(<Canvas name="W">
        <Image name="a" left="0" top="0" width="200" height="200"><Image name="inner" left="0" top="0" width="50" height="50"/></Image>
        <Image name="b" left="300" top="0" width="200" height="200"/></Canvas>)");
    Ref<Listener> listener = window->Add<Listener>();
    Vec2 inA{100, 540}, inB{400, 540};
};

}  // namespace

TEST_F(Pointers, EventsGoToTheNearestNodeThatTakesThem) {
    listener->Listen(window->Find("a"), {PointerEvent::Down, PointerEvent::Click});
    listener->Listen(window->Find("a/inner"), {PointerEvent::Up});
    test::Click("W/a/inner");
    // Each kind of event looks for its own taker, from the hit node upwards: the inner image takes
    // the release, its parent the press and the click.
    EXPECT_EQ(listener->Take(), "aD innerU aC ");
}

TEST_F(Pointers, APressBelongsToItsNodeUntilTheEnd) {
    listener->Listen(window->Find("a"), kAll);
    listener->Listen(window->Find("b"), kAll);
    test::Press(inA);
    test::Move(inB);
    // Enter and exit follow the finger, while the drag stays with the node that was pressed.
    EXPECT_EQ(listener->Take(), "aE aD aX bE aB aG ");
    test::Release();
    EXPECT_EQ(listener->Take(), "aU aZ bX ");  // no click: released elsewhere
    test::Press(inA);
    test::Move(inB);
    test::Move(inA);
    listener->Take();
    test::Release();
    // A finger that comes back before it lifts still clicks, even after a drag.
    EXPECT_EQ(listener->Take(), "aU aC aZ aX ");
    test::Press(inA);
    window->Find("a")->SetActive(false);
    listener->Take();
    test::Move(inB);
    test::Release();
    // The hidden node hears no more, and the node under the finger does not inherit the press.
    EXPECT_EQ(listener->Take(), "bE bX ");
}

TEST_F(Pointers, AScrolledListTakesTheClick) {
    Ref<Node> list = test::ShowWindow(
        R"(<Canvas name="L" sortingOrder="5"><ScrollView name="list" left="0" top="0" width="200" height="200">
        <VerticalGroup left="0" top="0"><Button name="row" width="200" height="150"/><Node width="200" height="150"/></VerticalGroup></ScrollView></Canvas>)");
    Ref<Button> row = list->GetInChildren<Button>();
    int clicks = 0;
    row->OnClick().Add({row.Get(), [&] { ++clicks; }});
    test::Click({100, 600});
    EXPECT_EQ(clicks, 1);
    test::Press(Vec2{100, 600});
    EXPECT_TRUE(Pointer::Instance().IsHeld(row->Owner()));
    // 30 units are enough to make this a scroll, which takes the press away from the button.
    test::Move({100, 630});
    EXPECT_FALSE(Pointer::Instance().IsHeld(row->Owner()));
    test::Release();
    EXPECT_EQ(clicks, 1);
    test::StepSeconds(2);
    // The content is 300 high and hangs from the top, so its middle starts at -150; at least the
    // 30 units of the drag must remain.
    EXPECT_GE(list->GetInChildren<ScrollView>()->Content()->AnchoredPosition().y, 30 - 150);
    EXPECT_FALSE(Pointer::Hit({100, 300}) && Pointer::Hit({100, 300})->IsBelow(*list));  // cut off
}

TEST_F(Pointers, AMovingListIsStoppedByATouchAndFollowsOneFinger) {
    Ref<Node> list = test::ShowWindow(
        R"(<Canvas name="L" sortingOrder="5"><ScrollView name="list" left="0" top="0" width="200" height="400">
        <VerticalGroup left="0" top="0"><Button name="row" width="200" height="9000"/></VerticalGroup></ScrollView></Canvas>)");
    const Ref<ScrollView> view = list->GetInChildren<ScrollView>();
    // Keeps the position at this moment and gives the distance scrolled since then.
    const auto passed = [&, start = view->Content()->Position().y] { return view->Content()->Position().y - start; };
    int clicks = 0;
    list->GetInChildren<Button>()->OnClick().Add({list.Get(), [&] { ++clicks; }});
    test::Press(Vec2{100, 300});
    for (const float y : {340.f, 380.f, 420.f}) test::Move({100, y});
    test::Release();
    test::Frames(5);
    // The finger itself moved 420 - 300 = 120; the rest comes from the throw.
    EXPECT_GT(passed(), 130) << "thrown, it goes on";
    test::Click({100, 400});
    // The touch that stops a moving list does not press the button; the same touch on a resting
    // list does.
    EXPECT_EQ(clicks, 0);
    const float stopped = passed();
    test::Click({100, 400});
    EXPECT_EQ(clicks, 1);
    EXPECT_NEAR(passed(), stopped, 1);

    for (const int finger : {0, 2, 3}) test::Press({100, 300}, finger);
    for (const float y : {330.f, 360.f})
        for (const int finger : {0, 2, 3}) test::Move({100, y}, finger);
    // Each finger moved by 60, and adding them up would give 180.
    EXPECT_NEAR(passed(), stopped + 60, 1) << "three fingers are no faster than one";
    test::Release(0);
    for (const int finger : {2, 3}) test::Move({100, 390}, finger);
    // 60 so far and about 30 more from a finger that was already down when the leading one lifted.
    EXPECT_GT(passed(), stopped + 85) << "another one takes over";
    for (const int finger : {2, 3}) test::Release(finger);
}

TEST_F(Pointers, TheWheelTurnsTheListBelowTheMouse) {
    Ref<Node> window = test::ShowWindow(
        R"(<Canvas name="L" sortingOrder="5"><ScrollView name="outer" left="0" top="0" width="200" height="400">
        <VerticalGroup left="0" top="0"><Image width="200" height="50"/><ScrollView name="inner" width="200" height="100">
        <VerticalGroup left="0" top="0"><Image width="200" height="250"/></VerticalGroup></ScrollView><Image width="200" height="400"/></VerticalGroup></ScrollView></Canvas>)");
    const Ref<ScrollView> outer = window->Get<ScrollView>("outer"), inner = outer->Content()->Get<ScrollView>("inner");
    const auto turn = [](float notches) {
        Input::Instance().Move(0, {100, 540});  // a mouse without a button
        Input::Instance().Turn(notches);
        test::Frames(2);
    };
    turn(-1);
    // A notch scrolls 100 units. The inner content of 250 in a view of 100 leaves 150 to go, so a
    // third remains.
    EXPECT_NEAR(inner->VerticalNormalizedPosition(), 1 - 100 / 150.f, 0.01f);
    turn(-1);
    EXPECT_NEAR(inner->VerticalNormalizedPosition(), 0, 0.01f) << "not beyond its end";
    // What is left over of the second notch is not passed on to the outer list.
    EXPECT_NEAR(outer->VerticalNormalizedPosition(), 1, 0.01f);
    turn(-1);
    // The outer content is 50 + 100 + 400 = 550 high in a view of 400, which again leaves 150.
    EXPECT_NEAR(outer->VerticalNormalizedPosition(), 1 - 100 / 150.f, 0.01f) << "then the one around it";
    turn(5);
    EXPECT_NEAR(outer->VerticalNormalizedPosition(), 1, 0.01f);
}

// A finger rolls by a millimetre when it taps; a unit of the canvas is a tenth of one.
TEST_F(Pointers, ARollingFingerStillTapsOnEveryScreen) {
    for (const auto& [width, height] : {std::pair(1138, 640), std::pair(2340, 1080), std::pair(1280, 960)}) {
        SCOPED_TRACE(width);
        Screen::SetSize(width, height);
        Ref<Node> list = test::ShowWindow(R"(<Canvas name="L" sortingOrder="5"><ScrollView name="list" left="0" top="0" width="200" height="200">
            <VerticalGroup left="0" top="0"><Button name="row" width="200" height="900"/></VerticalGroup></ScrollView></Canvas>)");
        const Ref<Button> row = list->GetInChildren<Button>();
        int clicks = 0;
        row->OnClick().Add({row.Get(), [&] { ++clicks; }});
        const float unit = list->Get<Canvas>()->ScaleFactor();
        // 100 units from the left and from the top, which is (100, 540) on the first screen.
        const Vec2 from{100 * unit, static_cast<float>(height) - 100 * unit};
        for (const float millimetres : {1.5f, 1.7f}) {
            test::Press(from);
            test::Move(from + Vec2{0, millimetres * 10 * unit});
            test::Release();
            // 1.5 millimetres are 15 units and still count as a tap. 17 units scroll instead, so
            // the count stays at 1 in the second round.
            EXPECT_EQ(clicks, 1) << millimetres;
        }
        // Clears the way for the list of the next screen size.
        list->Destroy();
    }
}

TEST_F(Pointers, TheTopmostIsHitInDrawingOrder) {
    Ref<Node> above = test::ShowWindow(
        R"(<Canvas name="Above" sortingOrder="7"><Image name="glass" color="#FFFFFF00" left="0" top="0" width="100" height="100"/>
        <Label name="words" text="no obstacle" left="150" top="0" width="400" height="200"/></Canvas>)");
    // The image is fully transparent and is hit all the same.
    EXPECT_EQ(Pointer::Hit({50, 600}), above->Find("glass"));
    // The label lies above this point too, but it lets the touch through to the image below.
    EXPECT_EQ(Pointer::Hit({180, 600}), window->Find("a"));
    window->Get<Canvas>()->SetSortingOrder(8);
    // With order 8 the fixture's window now stands above the one with 7.
    EXPECT_EQ(Pointer::Hit({30, 620}), window->Find("a/inner"));
    above->Get<Graphic>("glass")->SetTakesHits(false);
    window->Destroy();
    EXPECT_FALSE(Pointer::Hit({50, 600}));
}

TEST(Input, ATapBetweenTwoFramesIsSeenWhole) {
    Input& input = Input::Instance();
    input.Press(0, {5, 5});
    // Nothing is handed out before a frame begins, so press and release wait in line together.
    input.Release(0, {6, 5});
    input.PressKey(Key::Escape);
    test::Frames(1);
    ASSERT_EQ(input.Touches().size(), 1u);
    // The release is held back for a frame; otherwise the press would never be seen.
    EXPECT_TRUE(input.MouseButtonDown() && input.MouseButton());
    test::Frames(1);
    EXPECT_TRUE(input.MouseButtonUp() && !input.MouseButton());
    EXPECT_EQ(input.Touches()[0].position, (Vec2{6, 5}));
    // The key was pressed after the release, so it waited behind it and arrives in the same frame.
    EXPECT_TRUE(input.KeyDown(Key::Escape));
    test::Frames(1);
    EXPECT_TRUE(input.Touches().empty());
    EXPECT_FALSE(input.KeyDown(Key::Escape));
}

/*
 * Checks where nodes end up once a window written as markup is laid out, and how little work a
 * later change sets off. The tests show a window, compare places and sizes with numbers that
 * follow from the markup, then change something and look again. The expected places rest on a
 * screen of 1138 by 640, where one canvas unit is one pixel. A counting label and a mesh effect
 * that adds a quad make rebuilding visible from outside.
 */
#include "Window.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "engine/LayoutGroup.h"
#include "engine/Screen.h"

using namespace engine;

namespace {

// Left, top, width, height from the upper left corner of the screen.
std::string Place(const Ref<Node>& node) {
    Vec3 corners[4];
    node->WorldCorners(corners);
    char text[80];
    // The world has its origin in the middle of the screen and y points up, so half the screen is
    // added to x and y is taken from half the height. corners[1] is the upper left corner.
    std::snprintf(text, sizeof text, "%g %g %g %g", corners[1].x + Screen::Size().x / 2, Screen::Size().y / 2 - corners[1].y, node->Width(), node->Height());
    return text;
}

}  // namespace

TEST(Layout, PlacesAreReadFromAllEdges) {
    Ref<Node> window = test::ShowWindow(R"(<Canvas name="Window" left="0" right="0" top="0" bottom="0">
        <Node name="corner" right="10" bottom="20" width="100" height="50"/>
        <Node name="middle" x="10" y="100" width="100" height="50"/>
        <Node name="stretched" left="10" right="20" top="30" bottom="40"/></Canvas>)");
    // 1138 - 10 - 100 = 1028 from the left, 640 - 20 - 50 = 570 from the top.
    EXPECT_EQ(Place(window->Find("corner")), "1028 570 100 50");
    // x and y move the centre, y upwards: 569 + 10 - 50 = 529 and 320 - 100 - 25 = 195.
    EXPECT_EQ(Place(window->Find("middle")), "529 195 100 50");
    EXPECT_EQ(Place(window->Find("stretched")), "10 30 1108 570");
    Screen::SetSize(2276, 1600);  // narrower than the reference: there is more above and below
    test::Frames(2);
    // The width sets the scale here: 2276 / 1138 = 2, so 1600 pixels are 800 units high.
    EXPECT_EQ(window->Size(), (Vec2{1138, 800}));
    EXPECT_EQ(window->Find("stretched")->Size(), (Vec2{1108, 730}));
}

TEST(Layout, GroupsFollowTheirContents) {
    Ref<Node> window = test::ShowWindow(R"(<Canvas name="Window">
        <VerticalGroup name="column" left="10" top="10" spacing="8" padding="4 6">
          <Node name="a" width="100" height="30"/>
          <Node name="hidden" active="false" width="500" height="500"/>
          <HorizontalGroup name="row" spacing="5"><Node name="b" width="20" height="40"/><Node name="c" width="30" height="10"/></HorizontalGroup>
          <Node name="over" left="0" right="0" top="0" bottom="0"/>
        </VerticalGroup>
        <GridGroup name="grid" left="300" top="0" width="100" spacing="2 10">
          <Node width="40" height="10"/><Node width="40" height="10"/><Node name="third" width="40" height="10"/>
        </GridGroup></Canvas>)");
    // Padding is vertical first: 100 + 2 * 6 = 112 wide, 30 + 8 + 40 + 2 * 4 = 86 high. The
    // inactive node and the stretched one add nothing.
    EXPECT_EQ(Place(window->Find("column")), "10 10 112 86");
    EXPECT_EQ(Place(window->Find("column/a")), "16 14 100 30");
    // Narrower children are centred: 16 + (100 - 55) / 2 = 38.5.
    EXPECT_EQ(Place(window->Find("column/row")), "38.5 52 55 40");
    EXPECT_EQ(Place(window->Find("column/row/c")), "63.5 67 30 10");
    EXPECT_EQ(window->Find("column/over")->Size(), window->Find("column")->Size());
    // A third cell would pass the width of 100, so it starts a second row at 10 + 2 = 12.
    EXPECT_EQ(Place(window->Find("grid/third")), "300 12 40 10");
    EXPECT_EQ(window->Find("grid")->Height(), 22);

    window->Find("column/hidden")->SetActive(true);
    window->Find("column/row/b")->SetWidth(60);
    Layout::Rebuild(window);
    // The shown node now counts: 500 + 12 = 512 wide, 30 + 500 + 40 + 2 * 8 + 8 = 594 high.
    EXPECT_EQ(window->Find("column")->Size(), (Vec2{512, 594}));
    EXPECT_EQ(window->Find("column/row")->Width(), 95);
}

TEST(Layout, TextsPushWhatStandsBesideThem) {
    Ref<Node> window = test::ShowWindow(R"(<Canvas name="Window"><HorizontalGroup name="row" left="0" top="0">
        <Label name="text" text="short"/><Node name="next" width="10" height="10"/></HorizontalGroup>
        <Label name="lines" left="0" top="100" width="120" wrap="true" text="one two three four five six"/></Canvas>)");
    Ref<Label> text = window->Get<Label>("row/text");
    float before = window->Find("row/next")->Position().x, width = text->PreferredWidth();
    text->SetText("not so short");
    EXPECT_GT(text->PreferredWidth(), width);  // at once
    test::Frames(1);
    // The row is fixed at its left edge, so the neighbour moves by just what the text has grown.
    EXPECT_NEAR(window->Find("row/next")->Position().x - before, text->PreferredWidth() - width, 0.01f);
    EXPECT_GT(window->Find("lines")->Height(), 2 * 22);
}

namespace {

struct Counting : Label {
    // Shared by all instances and not reset, so the first expectation of 2 needs this to be the
    // one test that creates such labels.
    static inline int built = 0, measured = 0;
    void Build(Mesh& mesh) override { ++built, Label::Build(mesh); }
    void Measure() override { ++measured; }
};
const RegisterComponent<Counting> registered;

struct Doubling : MeshEffect {
    void Modify(Mesh& mesh) override { mesh.AddQuad({}, {}, {}, {}); }
};

}  // namespace

TEST(Layout, OnlyWhatChangedIsBuilt) {
    Ref<Node> window = test::ShowWindow(R"(<Canvas name="Window"><VerticalGroup left="0" top="0">
        <Counting name="a" width="100" height="30" text="one"/><Counting name="b" width="100" height="30" text="two"/></VerticalGroup></Canvas>)");
    EXPECT_EQ(Counting::built, 2);
    int measured = Counting::measured;
    test::Frames(3);
    EXPECT_EQ(Counting::built, 2);
    Ref<Counting> label = window->GetInChildren<Counting>();
    label->SetText("three");
    test::Frames(3);
    EXPECT_EQ(Counting::built, 3);
    EXPECT_EQ(Counting::measured, measured);  // its rectangle keeps its size: nothing is laid out
    std::size_t corners = label->GetMesh().vertices.size();
    // Four corners for each of the five letters of "three".
    EXPECT_EQ(corners, 4 * 5u);
    Ref<Doubling> effect = label->Owner().Add<Doubling>();
    test::Frames(1);
    // Adding the effect is enough to have the mesh built again in the next frame; its one quad
    // brings four corners.
    EXPECT_EQ(label->GetMesh().vertices.size(), corners + 4);
    effect->Destroy();
    test::Frames(1);
    EXPECT_EQ(label->GetMesh().vertices.size(), corners);
}

TEST(Layout, AHiddenTextIsMeasuredTheSame) {
    Ref<Node> window = test::ShowWindow(R"(<Canvas name="Window"><Label name="a" width="100" height="60" wrap="true"/></Canvas>)");
    Ref<Label> label = window->Get<Label>("a");
    window->SetActive(false);
    label->SetText("words that need two lines");
    // No frame passes in this test: the layout has to be worked out on request, from the text and
    // width of the moment, although the window is inactive.
    EXPECT_GT(label->LastLayout().Lines().size(), 1u);
    label->Owner().SetWidth(500);
    EXPECT_EQ(label->LastLayout().Lines().size(), 1u);
    EXPECT_LT(label->PreferredHeight(), 40);
}

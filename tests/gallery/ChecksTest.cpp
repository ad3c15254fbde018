/*
 * Builds small scenes under one root canvas and compares the lines that the gallery checks return
 * with the faults put there. Most tests first show that a harmless scene gives nothing and then
 * add the fault to the same scene, so later expectations include what was placed before. Nodes are
 * created from the lowest to the topmost, and expected lines follow that order.
 */
#include "Checks.h"
#include "Support.h"
#include "engine/Button.h"
#include "engine/Canvas.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "engine/ScrollView.h"
#include "ui/UIButtonSound.h"

using namespace engine;

namespace {

struct GalleryChecks : testing::Test {
    Ref<Node> root = Node::Create("root"), window = Node::Create("window", root);
    GalleryChecks() {
        // Makes this the root canvas, so paths begin with "window" and not with "root".
        root->Add<Canvas>();
        window->SetAnchors({.anchorMin = {0, 0}, .anchorMax = {1, 1}});
        test::Frames(1);
    }
    // The rect names its lower left corner from the parent's middle, while a node is positioned by
    // its own middle. {100, 0, 100, 70} therefore lies at 150, 35.
    Ref<Node> Place(const char* name, Rect rect, Ref<Node> parent = nullptr) {  // from the middle of the parent
        Ref<Node> node = Node::Create(name, parent ? parent : window);
        node->SetAnchors({.position = rect.Middle(), .sizeDelta = {rect.width, rect.height}});
        return node;
    }
    // These nodes share one name, so tests tell them apart by what they say.
    Ref<Label> Text(Rect rect, const char* text) {
        Ref<Label> label = Place("text", rect)->Add<Label>();
        label->SetText(text);
        return label;
    }
};

TEST_F(GalleryChecks, FindTextsWithoutRoom) {
    Text({0, 0, 200, 40}, "fits");
    EXPECT_THAT(gallery::FindCutTexts(), testing::IsEmpty());
    Text({0, 0, 40, 40}, "far too long for its place");
    // Wrapping solves the width, so this one can only fail for its height.
    Text({0, 0, 100, 40}, "wrapped, but into more lines than there is room for")->SetWrap(true);
    Text({500, 0, 200, 40}, "outside");
    using testing::HasSubstr;
    EXPECT_THAT(gallery::FindCutTexts(), testing::ElementsAre(HasSubstr("far too long"), HasSubstr("wrapped"), HasSubstr("leaves the screen")));
}

TEST_F(GalleryChecks, FindTouchAreasThatShareRoom) {
    Place("mask", {-500, -300, 1000, 600})->Add<Button>();  // under all
    Place("left", {0, 0, 100, 70})->Add<Button>();
    // Begins where "left" ends: the shared width is 0, which is no overlap.
    Place("right", {100, 0, 100, 70})->Add<Button>();
    EXPECT_THAT(gallery::FindOverlappingTouchAreas(), testing::IsEmpty());
    // Spans 150 to 250 and 50 to 120, against 100 to 200 and 0 to 70 of "right": 50 x 20 are
    // shared.
    Place("between", {150, 50, 100, 70})->Add<Button>();
    EXPECT_THAT(gallery::FindOverlappingTouchAreas(), testing::ElementsAre("window/right and window/between share 50 x 20"));
    // Now the middle of each other button hits the dialog, so those buttons drop out before any
    // pair is compared.
    Place("dialog", {-500, -300, 1000, 600})->Add<Button>();  // over all
    EXPECT_THAT(gallery::FindOverlappingTouchAreas(), testing::IsEmpty());
}

TEST_F(GalleryChecks, FindButtonsWithoutSound) {
    Place("loud", {0, 0, 100, 70})->Add<Button>()->Owner().Add<UIButtonSound>();
    Place("quiet", {100, 0, 100, 70})->Add<Button>();
    EXPECT_THAT(gallery::FindSilentButtons(), testing::ElementsAre("window/quiet is silent"));
}

TEST_F(GalleryChecks, FindPlacesThatStayedEmpty) {
    Place("m_textName", {0, 0, 100, 70})->Add<Label>();
    Place("m_textTip", {0, 0, 100, 70})->Add<Label>();
    Place("m_imgHead", {0, 0, 100, 70})->Add<Image>();
    // Neither of the last two is reported: this name does not begin with "m_img", and the next
    // node is inactive.
    Place("m_btnGround", {0, 0, 100, 70})->Add<Image>();
    Place("m_imgHidden", {0, 0, 100, 70})->Add<Image>()->Owner().SetActive(false);
    EXPECT_THAT(gallery::FindEmptyPlaces({{"window/m_textTip", "nobody typed anything wrong"}}),
                testing::ElementsAre("window/m_textName says nothing", "window/m_imgHead shows nothing"));
}

TEST_F(GalleryChecks, FindWhatTakesTouchesForNothing) {
    const Ref<Node> button = Place("button", {0, 0, 100, 70});
    button->Add<Button>();
    // A touch on the icon is not lost, since its parent is the button.
    Place("icon", {-40, -30, 20, 20}, button)->Add<Image>();
    Place("decoration", {80, 50, 100, 70})->Add<Image>()->SetTakesHits(false);
    EXPECT_THAT(gallery::FindLostTouches(), testing::IsEmpty());
    // Covers the upper right of the button from 80, 50 on. Of the nine points tried there, only
    // the one at 90, 63 falls on it.
    Place("list", {80, 50, 100, 70})->Add<Image>();
    EXPECT_THAT(gallery::FindLostTouches(), testing::ElementsAre("window/list takes touches of window/button"));
}

TEST_F(GalleryChecks, FindTextsOnTexts) {
    Text({0, 0, 200, 40}, "below");
    Text({0, 100, 200, 40}, "elsewhere");
    EXPECT_THAT(gallery::FindTextsOnTexts(), testing::IsEmpty());
    Text({5, 5, 200, 40}, "above");
    EXPECT_THAT(gallery::FindTextsOnTexts(), testing::ElementsAre(testing::HasSubstr("\"above\" is written over")));
    // Drawn after "below" and "above", so it hides both from the next text. Those two still
    // overlap beneath it, which leaves the one line.
    Place("paper", {0, 0, 300, 60})->Add<Image>();
    Text({0, 0, 200, 40}, "on paper");
    EXPECT_EQ(gallery::FindTextsOnTexts().size(), 1u) << "the paper hides what is below";
}

}  // namespace

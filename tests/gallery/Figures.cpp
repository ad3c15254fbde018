// Pictures of what moves: every figure in each colour, moments of each animation, and the effects at work.
#include <filesystem>

#include "Game.h"
#include "battle/ActorAnimator.h"
#include "battle/ActorDisplayCmpt3D.h"
#include "battle/UIActorModel.h"
#include "engine/Camera.h"
#include "engine/Cameras.h"
#include "engine/Files.h"
#include "engine/Picture.h"
#include "engine/Screen.h"
#include "engine/WorldText.h"
#include "resources/CommonEffectConfigMgr.h"
#include "resources/DResources.h"
#include "resources/ModelConfigMgr.h"
#include "ui/UIEffectHelper.h"

using engine::Node;
using engine::Ref;

namespace {

// Lays figures out in a grid of labelled cells, one unit of the world per 90 pixels. Begin has to
// come first: it sets the columns that Place divides by, and the camera that sees the cells.
struct gallery_Figures : testing::Test {
    static constexpr float kPixels = 90, kWidth = 1.25f, kHeight = 1.5f;  // a unit of the map, and a cell in such units
    int columns = 0;
    Ref<engine::Camera> camera;

    void Begin(int width, int rows) {
        columns = width;
        const float high = static_cast<float>(rows) * kHeight, wide = static_cast<float>(width) * kWidth;
        engine::Screen::SetSize(static_cast<int>(wide * kPixels), static_cast<int>(high * kPixels));
        test::StartGame();
        // Leaves the picture to what the test places.
        UISys::Mgr().CloseAllWindow(true);
        camera = Node::Create("Camera")->Add<engine::Camera>();
        // Centres the view on the grid. 10 columns and 5 rows are 12.5 x 7.5 units, so the camera
        // stands at 5.625, -2.5 and sees from 1.25 down to -6.25: each cell has 1.25 above its
        // origin and 0.25 below for the label.
        camera->Owner().SetPosition({(wide - kWidth) / 2, kHeight - 0.25f - high / 2, -100});
        camera->SetSize(high / 2);
        camera->SetBackground({0.36f, 0.42f, 0.5f, 1});
    }
    // The next place, from the upper left; a text stands below it.
    Ref<Node> Place(int index, const std::string& text) const {
        const Ref<Node> place = Node::Create("place");
        // Fills rows from the left: with 10 columns, index 11 is column 1 of row 1, at 1.25, -1.5.
        place->SetPosition({kWidth * static_cast<float>(index % columns), -kHeight * static_cast<float>(index / columns), 0});
        const Ref<engine::WorldText> label = Node::Create("label", place)->Add<engine::WorldText>();
        // Lies between the camera at -100 and the figures at 0, so a figure does not cover its
        // label.
        label->Owner().SetLocalPosition({0, -0.14f, -50});
        label->Owner().SetLocalScale({0.4f, 0.4f, 1});
        label->SetText(text);
        return place;
    }
    static void Write(const std::string& name) {
        const std::string file = "build/gallery/" + name + ".png";
        // Reads what was last drawn, so callers run frames before this. The path is relative to
        // the working directory.
        EXPECT_TRUE(engine::WriteFile(file, engine::EncodePng(engine::Cameras::Instance().ReadScreen())));
    }
    static std::vector<std::string> Models() {
        std::vector<std::string> models;
        for (const auto& entry : std::filesystem::directory_iterator("assets/figures"))
            if (entry.is_directory()) models.push_back(entry.path().filename());
        // A directory is listed in no fixed order; sorted, a figure keeps its place from run to
        // run.
        std::ranges::sort(models);
        return models;
    }
};

TEST_F(gallery_Figures, InTheirColours) {
    constexpr std::uint32_t kModels[] = {10003, 10004, 10005, 10011, 10012};
    constexpr int kColours = 10;
    Begin(kColours, std::size(kModels));
    // Owns the actors until the picture is written; held only inside the loop, they would be gone
    // before the frames run.
    std::vector<engine::Own<UIActorModel>> actors;
    int index = 0;
    for (const std::uint32_t model : kModels) {
        for (int colour = 1; colour <= kColours; ++colour) {
            actors.push_back(engine::Make<UIActorModel>(Place(index++, std::to_string(colour))));
            actors.back()->UpdateDisplayInfo(model, colour);
        }
    }
    test::Frames(8);
    for (const auto& actor : actors) EXPECT_TRUE(actor->Animator()->MainAnimator());
    Write("Figures-colours");
}

// Each clip early, in its middle and at its end.
class gallery_Motion : public gallery_Figures, public testing::WithParamInterface<const char*> {};
INSTANTIATE_TEST_SUITE_P(gallery, gallery_Motion, testing::Values("characters", "objects"));

TEST_P(gallery_Motion, InThreeMoments) {
    // Compares the letters; comparing the two pointers would not be reliable.
    const bool characters = std::string_view(GetParam()) == "characters";
    // A clip takes three places, so a row holds five clips: 7 rows have room for 35 and 13 rows
    // for 65. More clips need more rows, or they fall below the picture.
    Begin(15, characters ? 7 : 13);
    int index = 0;
    for (const std::string& model : Models()) {
        // This first copy only lends its controller and is destroyed again; the ones in the
        // picture are made anew below.
        Ref<engine::Animator> animator = DResources::AllocNode("Actor/" + model)->GetInChildren<engine::Animator>();
        if (!animator) continue;
        const auto moves = animator->Controller();
        animator->Owner().Destroy();
        // What has a "Run" parameter counts as a character, everything else as an object, so a
        // figure appears in just one of the two pictures.
        if (moves->HasParameter("Run") != characters) continue;
        for (const engine::AnimationClip& clip : moves->m_clips) {
            // A controller with this clip alone, so no other clip can take over while it is
            // advanced.
            auto only = std::make_shared<engine::AnimatorController>();
            only->m_clips = {clip};
            only->m_layers = {{{{clip.name, "", {}}}}};
            for (const float part : {0.2f, 0.55f, 0.97f}) {
                animator = DResources::AllocNode("Actor/" + model, Place(index++, clip.name))->GetInChildren<engine::Animator>();
                animator->SetController(only);
                animator->Advance(0);
                // A clip of one second stops at 0.2, 0.55 and 0.97, just short of its end.
                animator->Advance(clip.length * part);
                // Holds the pose, which the frames before the picture would otherwise move on.
                animator->SetEnabled(false);
            }
        }
    }
    test::Frames(2);
    Write(std::string("Figures-") + GetParam());
}

TEST_F(gallery_Figures, Effects) {
    Begin(18, 9);
    int index = 0;
    for (std::uint32_t id = 1; id <= 73; ++id) {
        static const auto all = ResBinUtil::ReadResBin<ResDef::CommonEffectConfig>();
        // Skips gaps in the numbering before a place is taken, so the grid has no holes.
        if (std::ranges::none_of(*all, [=](const auto& row) { return row->ID == id; })) continue;
        for (const float seconds : {0.15f, 0.4f, 0.8f}) {
            const Ref<Node> place = Place(index++, std::to_string(id));
            const Ref<Node> holder = Node::Create("holder", place);
            holder->SetLocalPosition({0, 0.4f, 0});
            const bool ofTheMap = id == 9 || id == 21 || id == 49;
            // Shrinks effects measured in units of the interface: 300 of them become 0.9, which
            // fits a cell 1.25 wide. Those of the map already have its scale.
            if (!ofTheMap) holder->SetLocalScale({0.003f, 0.003f, 1});
            const Ref<Node> effect = UIEffectHelper::CreateUIEffectGoById(id, holder);
            // Ends the test here, as the effect is dereferenced below.
            ASSERT_TRUE(effect) << id;
            const bool drifts = id == 46 || id == 73;  // slowly, all over the screen
            // Moves the effect on at once, without running frames. The slow ones get 3, 8 and 16
            // seconds instead, or their three moments would look alike.
            engine::Animated::AdvanceBelow(*effect, drifts ? seconds * 20 : seconds);
        }
    }
    // Three places an effect make 54 effects at most; beyond that they would lie outside the
    // picture.
    EXPECT_LE(index, 18 * 9);
    test::Frames(1);
    Write("Effects");
}

}  // namespace

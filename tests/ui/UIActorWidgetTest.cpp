// Players' figures in windows.
#include "Game.h"
#include "battle/ActorAnimator.h"
#include "battle/ActorDisplayCmpt3D.h"
#include "battle/ActorEventHelper.h"
#include "battle/UIActorWidget.h"
#include "engine/Layer.h"
#include "engine/SpriteRenderer.h"
#include "resources/ModelConfigMgr.h"
#include "ui/LogUI.h"

using engine::Node;
using engine::Ref;

namespace {

struct FiguresInWindows : testing::Test {
    Ref<LogUI> window;
    Ref<Node> place;
    // The game has to run before a window can be shown. The place gets a fixed size of 300 by 400,
    // from which the heights below are worked out.
    FiguresInWindows() {
        test::StartGame();
        window = UISys::Mgr().ShowWindow<LogUI>();
        place = Node::Create("figure", window->node());
        place->SetSizeDelta({300, 400});
    }
    Ref<UIActorWidget> Show(bool withPet) {
        // The place for the pet has to stand before the widget is created, which then finds it and
        // hides it.
        if (withPet) Node::Create("UIPetRoot", place);
        return window->CreateWidget<UIActorWidget>(place);
    }
    static Ref<Node> Model(const Ref<UIActorModel>& actor) { return actor->Display()->GetModelGo(ModelType::MainModelType); }
    // Reads the colour from the material that the renderer really uses, so it shows what is drawn
    // and not what was asked for.
    static engine::Vec4 Cloak(const Ref<UIActorModel>& actor) {
        return Model(actor)->GetInChildren<engine::SpriteRenderer>()->SharedMaterial()->GetVector("_ColorR");
    }
};

TEST_F(FiguresInWindows, WearTheirColourAndMoveAsTheyWereToldBefore) {
    constexpr std::int32_t kVillager = 101, kWoman = 2, kMan = 1;
    Ref<UIActorWidget> widget = Show(false);
    widget->NeedPlayUIIdle = true;
    const Ref<UIActorModel> actor = widget->CurActorModel();
    // Told to the animator before there is any model. It has to be kept and handed to each model
    // that arrives, hence "cheer" here and again after the change to the man.
    actor->Animator()->SetInteger(AnimatorParamDefine::UIShow, static_cast<int>(ActorUIShow::Winner));
    widget->UpdatePlayerModel(kVillager, kWoman, 3);
    widget->UpdatePetModel(201, 0);  // there is no place for one
    // The model is not expected at once; it gets two frames to appear.
    test::Frames(2);

    const Ref<Node> woman = Model(actor);
    ASSERT_TRUE(woman);
    // It stands on the lower edge of its place, and is about as high.
    EXPECT_NEAR((place->ToLocal(woman->ToWorld({0, 0, 0})).y), -200, 1);
    // The place is 400 high around its middle, so its lower edge is at -200. The upper end at 148
    // makes the figure 348 high.
    EXPECT_NEAR((place->ToLocal(woman->ToWorld({0, 1, 0})).y), 148, 5);
    EXPECT_EQ(woman->Name(), "villager_woman");
    EXPECT_EQ(woman->Child(0)->Layer(), engine::NameToLayer("UI_Actor"));
    EXPECT_EQ(woman->GetInChildren<engine::SpriteRenderer>()->SharedMaterial()->GetFloat("_StencilComp"), 0);
    engine::Vec3 r, g, b;
    // The expected colour comes from the same table that the widget uses, so the test holds when
    // the table changes.
    ASSERT_TRUE(ModelConfigMgr::Instance().GetModelColor(3, 10004, r, g, b));
    EXPECT_FLOAT_EQ(Cloak(actor).x, r.x);
    EXPECT_EQ(actor->Animator()->MainAnimator()->Playing(), "cheer");
    EXPECT_EQ(actor->Animator()->MainAnimator()->Value("UIIdle"), 1);

    widget->UpdatePlayerModel(kVillager, kWoman, 4);  // the same figure in another colour
    // A change of colour alone keeps the node and takes effect without waiting for a frame.
    EXPECT_TRUE(Model(actor) == woman);
    ASSERT_TRUE(ModelConfigMgr::Instance().GetModelColor(4, 10004, r, g, b));
    EXPECT_FLOAT_EQ(Cloak(actor).x, r.x);

    widget->UpdatePlayerModel(kVillager, kMan, 4);
    test::Frames(1);
    EXPECT_TRUE(woman);  // until the man is there
    test::Frames(10);
    // The old figure may be destroyed or merely hidden. The reference is tested first, because a
    // destroyed one must not be asked whether it is active.
    EXPECT_FALSE(woman && woman->ActiveInHierarchy());
    EXPECT_EQ(Model(actor)->Name(), "villager_man");
    EXPECT_EQ(actor->Animator()->MainAnimator()->Playing(), "cheer");

    UISys::Mgr().CloseWindow(window);
    // The figure goes with its window. The frames that follow give leftover work a chance to run
    // without it.
    EXPECT_FALSE(actor);
    test::Frames(3);
}

TEST_F(FiguresInWindows, ManyMayLookAlike) {
    for (int i = 0; i < 3; ++i) {
        const Ref<UIActorWidget> widget = window->CreateWidget<UIActorWidget>(Node::Create("figure", window->node()));
        // The same figure each time in another colour, asked for while the earlier ones still
        // stand. Each has to be there after one frame.
        widget->UpdatePlayerModel(0, 1, i);
        test::Frames(1);
        EXPECT_TRUE(Model(widget->CurActorModel()));
    }
}

TEST_F(FiguresInWindows, APetIsSeenWhileThereIsOne) {
    Ref<UIActorWidget> widget = Show(true);
    const Ref<Node> root = place->Find("UIPetRoot");
    EXPECT_FALSE(root->Active());
    widget->UpdatePetModel(201, 0);
    test::Frames(2);
    EXPECT_TRUE(root->Active());
    EXPECT_TRUE(root->FindDeep("pet_hen"));
    widget->UpdatePetModel(0, 0);
    // Pet 0 means none and hides the place at once, with no frame in between.
    EXPECT_FALSE(root->Active());
    widget->ChangeScale(250);
    // The place of the pet has its own scale of 100 and does not take over the 250 given to the
    // figure.
    EXPECT_EQ(root->LocalScale().x, 100);  // beside its master
}

}  // namespace

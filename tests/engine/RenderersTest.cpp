// What draws nodes in the world, and the cameras that see them.
#include "Window.h"
#include "engine/Camera.h"
#include "engine/Cameras.h"
#include "engine/DebugDrawing.h"
#include "engine/Input.h"
#include "engine/LineRenderer.h"
#include "engine/MeshRenderer.h"
#include "engine/ParticleSystem.h"
#include "engine/Screen.h"
#include "engine/SpriteRenderer.h"
#include "engine/TrailRenderer.h"
#include "engine/WorldText.h"

using namespace engine;

namespace {

SpriteRef MakeSprite(Color32 color) {
    // Sixteen pixels of one colour. With its size of 128 the sprite shows one unit wide, half a
    // unit to each side of its node; the tests choose their points by that.
    Pixels pixels{4, 4, {}};
    for (int i = 0; i < 16; ++i) pixels.bytes.insert(pixels.bytes.end(), {color.r, color.g, color.b, color.a});
    auto sprite = std::make_shared<Sprite>();
    sprite->texture = std::make_shared<Texture>(std::move(pixels));
    sprite->area = {0, 0, 4, 4};
    sprite->size = {128, 128};
    return sprite;
}

struct Renderers : testing::Test {
    Ref<Camera> camera;
    void SetUp() override {
        World::Instance().ChangeScene("", {});
        Screen::SetSize(200, 100);
        camera = Node::Create("Camera")->Add<Camera>();
        // The size is half the height seen: 4 units on 100 pixels. At 200 pixels across, x runs
        // from -4 to 4.
        camera->SetSize(2);  // 25 pixels a unit, the origin in the middle
    }
    template <class T> Ref<T> Make(Vec3 place = {}) {
        Ref<Node> node = Node::Create("Thing");
        node->SetPosition(place);
        return node->Add<T>();
    }
    // At a world point.
    Color32 At(Vec3 world) {
        Pixels pixels = Cameras::Instance().ReadScreen();
        Vec3 screen = camera->WorldToScreen(world);
        // Screen y counts from the bottom, the picture's rows from the top. The world's origin is
        // at (100, 50), so it is read from row 49, column 100, at byte (49 * 200 + 100) * 4 =
        // 39600. The point must lie on the screen, since nothing here checks the index.
        const std::uint8_t* p = &pixels.bytes[static_cast<std::size_t>((99 - static_cast<int>(screen.y)) * 200 + static_cast<int>(screen.x)) * 4];
        return {p[0], p[1], p[2], p[3]};
    }
};

}  // namespace

TEST_F(Renderers, ACameraMapsTheWorldToTheScreen) {
    camera->Owner().SetPosition({10, 20, -5});
    EXPECT_EQ(Vec3(100, 50, 5), camera->WorldToScreen({10, 20, 0}));
    // Two units right and up are 50 pixels each from the middle. The third number is the distance
    // along z, 3 - (-5) = 8.
    EXPECT_EQ(Vec3(150, 100, 8), camera->WorldToScreen({12, 22, 3}));
    EXPECT_EQ(Vec3(12, 22, 3), camera->ScreenToWorld({150, 100, 8}));
    camera->SetTargetTexture(std::make_shared<RenderTexture>(50, 50));
    // With a target the camera measures in the texture's pixels, so the middle moves to (25, 25).
    EXPECT_EQ(Vec3(25, 25, 5), camera->WorldToScreen({10, 20, 0}));
}

TEST_F(Renderers, SpritesWearTheColoursOfTheirMaterial) {
    auto cloak = Make<SpriteRenderer>({-2, 0, 0}), outline = Make<SpriteRenderer>({2, 0, 0});
    for (auto [renderer, tint] : {std::pair(cloak, "cloak"), std::pair(outline, "outline")}) {
        renderer->SetSprite(MakeSprite({}));
        // Sets the field by its name and from text, and reports whether that worked. The tint
        // decides how the material's colours are used.
        ASSERT_TRUE(renderer->Type().set(*renderer, "tint", tint, renderer->Owner()));
        renderer->Material()->SetVector("_ColorR", {1, 0, 0, 0});
    }
    // The red is already set, yet the cloak stays white, which is what Color32() stands for, until
    // its keyword is on.
    EXPECT_EQ(Color32(), At({-2, 0, 0}));
    EXPECT_EQ(Color32(0, 0, 0), At({2, 0, 0})) << "shows only once it has a colour";
    cloak->Material()->EnableKeyword("_USE_MASK_COLOR");
    outline->Material()->SetVector("_OutlineColor", {0, 1, 0, 0});
    // The sprite reaches from -2.5 to -1.5, so -2.4 is just inside and -2.6 just outside.
    EXPECT_EQ(Color32(255, 0, 0), At({-2.4f, 0.4f, 0}));
    EXPECT_EQ(Color32(0, 0, 0), At({-2.6f, 0, 0}));
    // The height asked for is cut to the screen's 100. The 100 columns come from the middle, 50 to
    // 149; the cloak ends at pixel 62.5, so column 11 is still red and column 14 is not.
    Pixels middle = Cameras::Instance().ReadScreen(100, 9000);  // the cloak reaches 12 pixels into it
    EXPECT_EQ(std::pair(100, 100), std::pair(middle.width, middle.height));
    EXPECT_EQ(255, middle.bytes[(50 * 100 + 11) * 4]);
    EXPECT_EQ(0, middle.bytes[(50 * 100 + 14) * 4]);
    EXPECT_EQ(Color32(0, 255, 0), At({2, 0, 0}));
}

TEST_F(Renderers, WhatLiesBelowAFullScreenIsReadyWhenThatCloses) {
    int decoded = 0;
    // A copy of the sprite, so that its texture can be replaced by one that counts how often it is
    // decoded.
    auto sprite = std::make_shared<Sprite>(*MakeSprite({}));
    sprite->texture = std::make_shared<Texture>(4, 4, [&](std::vector<std::uint8_t>) {
        ++decoded;
        return Pixels{4, 4, std::vector<std::uint8_t>(64, 255)};
    });
    Ref<Node> cover = test::ShowWindow(R"(<Canvas name="Cover"><Image left="0" right="0" top="0" bottom="0" color="#FF0000"/></Canvas>)");
    Make<SpriteRenderer>()->SetSprite(sprite);
    EXPECT_EQ(Color32(255, 0, 0), At({}));
    // The sprite is wholly covered and its picture is decoded all the same, so closing the window
    // shows it at once and without a second decoding.
    EXPECT_EQ(1, decoded);
    cover->Destroy();
    EXPECT_EQ(Color32(), At({}));
    EXPECT_EQ(1, decoded);
}

TEST_F(Renderers, AMaterialIsSharedUntilSomebodyWantsHisOwn) {
    auto shared = std::make_shared<Material>();
    auto a = Make<SpriteRenderer>(), b = Make<SpriteRenderer>();
    a->SetSharedMaterial(shared);
    b->SetSharedMaterial(shared);
    // Material() gives the renderer a copy of its own at the first call, and SharedMaterial() then
    // returns that copy. Later calls must not copy afresh, or the values set before would be lost.
    // The other renderer keeps the common one.
    a->Material()->SetFloat("_StencilComp", 3);
    a->Material()->EnableKeyword("GRAY_ON");
    EXPECT_EQ(0, b->SharedMaterial()->GetFloat("_StencilComp"));
    EXPECT_EQ(3, a->SharedMaterial()->GetFloat("_StencilComp"));
    EXPECT_TRUE(a->Material()->IsKeywordEnabled("GRAY_ON"));
}

TEST_F(Renderers, CamerasChooseByLayerAndDrawIntoTextures) {
    auto sprite = Make<SpriteRenderer>();
    sprite->SetSprite(MakeSprite({255, 0, 0}));
    sprite->Owner().SetLayer(3);
    // Every layer but 3, the one the sprite is on.
    camera->SetCullingMask(~(1u << 3));
    EXPECT_EQ(Color32(0, 0, 0), At({}));
    // This camera has no mask set and still sees the sprite. Its depth of 1 puts it after the
    // first camera on the screen.
    auto second = Make<Camera>();
    second->SetDepth(1);
    second->SetSize(2);
    EXPECT_EQ(Color32(255, 0, 0), At({}));
    // From here on it draws into its texture, and the screen shows only what the first camera
    // sees.
    second->SetTargetTexture(std::make_shared<RenderTexture>(40, 20));
    EXPECT_EQ(Color32(0, 0, 0), At({}));
    second->SetEnabled(false);
    // A disabled camera leaves the list.
    EXPECT_EQ(1u, Camera::All().size());
}

TEST_F(Renderers, LinesMeshesAndTextsShow) {
    auto line = Make<LineRenderer>();
    // The doubled point makes a piece without length and so without direction. The pieces before
    // and after it must still be drawn.
    line->SetPositions({{-3, 1, 0}, {0, 1, 0}, {0, 1, 0}, {0, -1, 0}});
    line->SetWidth(0.2f, 0.2f);
    line->SetColors({1, 0, 0, 1}, {1, 0, 0, 1});
    EXPECT_EQ(Color32(255, 0, 0), At({-1.5f, 1, 0}));
    EXPECT_EQ(Color32(255, 0, 0), At({0, 0, 0}));
    EXPECT_EQ(Color32(0, 0, 0), At({-1.5f, 0, 0}));
    // Indices outside the line are tolerated: setting one does nothing harmful and reading one
    // gives a zero vector.
    line->SetPosition(9, {});
    EXPECT_EQ(Vec3(), line->GetPosition(-1));
    line->SetPositionCount(0);
    EXPECT_EQ(Color32(0, 0, 0), At({0, 0, 0}));

    auto mesh = std::make_shared<Mesh>();
    mesh->vertices = {{{1, -1, 0}, {0, 0, 255}, {}}, {{2, 1, 0}, {0, 0, 255}, {}}, {{3, -1, 0}, {0, 0, 255}, {}}};
    // The second triangle has its three corners in one vertex and covers nothing.
    mesh->indices = {2, 1, 0, 0, 0, 0};
    auto filter = Make<MeshFilter>();
    filter->Owner().Add<MeshRenderer>();
    filter->SetSharedMesh(mesh);
    EXPECT_EQ(Color32(0, 0, 255), At({2, 0, 0}));

    auto text = Make<WorldText>({-2, -1, 0});
    text->SetText("■■■");
    text->SetColor({0, 1, 0, 1});
    int green = 0;
    // Samples a stretch of the text in steps of 1.25 pixels and asks for a few green hits, so the
    // test doesn't depend on where exactly the letters lie.
    for (float x = -3; x < -1; x += 0.05f) green += At({x, -1, 0}).g > 200;
    EXPECT_GT(green, 3);
}

TEST_F(Renderers, ParticlesLiveOnAfterTheirSystemStops) {
    auto system = Make<ParticleSystem>();
    ASSERT_TRUE(system->Type().set(*system, "burst", "5", system->Owner()));
    test::Frames(1);
    EXPECT_TRUE(system->IsPlaying());
    test::StepSeconds(0.55);
    int living = system->ParticleCount();
    EXPECT_NEAR(5, living, 1);
    system->Stop();
    test::StepSeconds(0.1);
    // Stop ends the supply but leaves the living particles; they go when their own time is up,
    // within the second that follows.
    EXPECT_EQ(living, system->ParticleCount());
    test::StepSeconds(1);
    EXPECT_FALSE(system->IsAlive());
    system->Play();
    EXPECT_EQ(5, system->ParticleCount());
    // Simulate goes by the seconds it is given even while the clock stands still: half a second
    // adds another five to the burst.
    Clock::SetTimeScale(0);
    system->Simulate(0.5f);
    EXPECT_EQ(10, system->ParticleCount());
    // The scale belongs to the whole program, so later tests would stand still without this.
    Clock::SetTimeScale(1);
}

TEST_F(Renderers, ATrailFollowsAndFades) {
    auto trail = Make<TrailRenderer>();
    for (int i = 0; i < 10; ++i) {
        trail->Owner().SetPosition({static_cast<float>(i) * 0.1f, 0, 0});
        // The trail takes one position a frame, so each move needs a frame of its own.
        test::Frames(1);
    }
    EXPECT_EQ(10, trail->PositionCount());
    EXPECT_NE(Color32(0, 0, 0), At({0.7f, 0, 0}));
    trail->Clear();
    EXPECT_EQ(0, trail->PositionCount());
}

TEST_F(Renderers, WindowsLieOverTheWorldWithWhatStandsInThem) {
    Make<SpriteRenderer>()->SetSprite(MakeSprite({255, 0, 0}));
    Ref<Node> window = test::ShowWindow(R"(<Canvas name="W" left="0" right="0" top="0" bottom="0"><Node name="effects"/>
        <Image color="#0000FF" right="0" top="0" bottom="0" width="640"/></Canvas>)");
    auto effect = Node::Create("effect", window->Find("effects"))->Add<SpriteRenderer>();
    // A window's units are much smaller than the world's, so without this scale the sprite would
    // be about one of them wide.
    effect->Owner().SetLocalScale({100, 100, 1});
    effect->Owner().SetLocalPosition({200, 0, 0});
    effect->SetSprite(MakeSprite({0, 255, 0}));
    EXPECT_EQ(Color32(255, 0, 0), At({-0.4f, 0, 0}));
    EXPECT_EQ(Color32(0, 0, 255), At({0.2f, 0, 0})) << "the window's right half";
    // The window is 1280 units wide on 200 pixels. 200 units from the middle are 200 * 100 / 640 =
    // 31.25 pixels, and at 25 pixels a unit that is x = 1.25. The effect stands before the image
    // in the tree and is drawn above it nonetheless.
    EXPECT_EQ(Color32(0, 255, 0), At({200 * 100 / 640.0f / 25, 0, 0})) << "above the images of its order";
    window->SetActive(false);
    EXPECT_EQ(Color32(255, 0, 0), At({0.2f, 0, 0}));
}

TEST_F(Renderers, ADebugWindowIsDrawnAndDragged) {
    struct Panel : DebugDrawing {
        Rect area{10, 10, 100, 80};
        void OnGui() override {
            // DrawWindow returns where the window lies after dragging. Keeping that for the next
            // call is what makes it move.
            area = DrawWindow(0, area, "", [&] {
                DrawLabel({0, 0, area.width, area.height}, "60/2");
                DragWindow();
            });
        }
    };
    Make<SpriteRenderer>({-3.5f, 1.5f, 0})->SetSprite(MakeSprite({}));  // below the panel
    auto panel = Make<Panel>();
    test::Frames(1);
    ASSERT_EQ(1u, DebugDrawing::Shown().size());
    EXPECT_EQ("60/2", DebugDrawing::Shown()[0].text);
    // The sprite's white, seen through the panel, has to come out darker.
    EXPECT_GT(200, At({-3.8f, 1.6f, 0}).r);
    Input& input = Input::Instance();  // the screen is 200 x 100 pixels
    // Input counts y from the bottom, the panel from the top, and a pixel is 6.4 panel units. The
    // press is at (64, 64), inside the panel. Moving 100 pixels right and 50 down adds 640 and
    // 320, which takes it from (10, 10) to (650, 330).
    input.Press(0, {10, 90});
    test::Frames(1);
    input.Move(0, {110, 40});
    test::Frames(1);
    EXPECT_EQ(Rect(650, 330, 100, 80), panel->area);
    EXPECT_EQ(panel->area, DebugDrawing::Shown()[0].area);
    input.Release(0, {110, 40});
    // The release has to be handled before the panel is switched off.
    test::Frames(2);
    panel->Owner().SetActive(false);
    test::Frames(1);
    EXPECT_TRUE(DebugDrawing::Shown().empty());
    EXPECT_EQ(Color32(), At({-3.8f, 1.6f, 0}));
}

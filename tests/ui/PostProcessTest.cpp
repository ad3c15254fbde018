// Effects on finished pictures: who runs what, and how it looks.
#include "Game.h"
#include "engine/Cameras.h"
#include "engine/Painter.h"
#include "engine/Screen.h"
#include "engine/SpriteRenderer.h"
#include "ui/post/BlurEffectParam.h"
#include "ui/post/DPostEffectDriver.h"
#include "ui/post/VyxBloomEffect.h"
#include "ui/post/VyxDistortEffect.h"
#include "ui/post/VyxPostProcessStackDebug.h"

using engine::Camera;
using engine::Node;
using engine::Ref;
using engine::RenderTexture;
using enum PostEffectType;

namespace {

// With a camera size of 2 the picture is 4 units high, and 160 / 4 gives 40 pixels for each unit.
constexpr int kWidth = 320, kHeight = 160;
constexpr auto kOwn = PostEffectType::CustomBegin;

// Runs a stack on an empty scene and a small screen. The tests give it cameras, let cameras ask
// for effects and read the result from single pixels, or from the log that their own effect
// writes.
struct PostProcess : testing::Test {
    std::string log;  // of the test's own effect
    std::unique_ptr<VyxPostProcessStack> stack;

    PostProcess() {
        test::StartGame();
        engine::World::Instance().ChangeScene("", {});
        // The size is set before the stack is made, so that its textures begin with it. The
        // destructor puts the usual size back, since the screen is shared with other tests.
        engine::Screen::SetSize(kWidth, kHeight);
        stack = std::make_unique<VyxPostProcessStack>(false);
    }
    ~PostProcess() override { engine::Screen::SetSize(1138, 640); }

    static Ref<Camera> MakeCamera(const char* name, float depth) {
        const Ref<Camera> camera = Node::Create(name)->Add<Camera>();
        camera->SetDepth(depth);
        camera->SetSize(2);  // 40 pixels a unit, the origin in the middle
        return camera;
    }
    // A bright square of 40 pixels in the middle.
    static Ref<engine::SpriteRenderer> MakeSquare(engine::Color32 color = {}) {
        // Scaled by 32, the four pixels make one unit, which is 40 pixels on the screen. The edges
        // are 20 pixels from the middle, so 16 is inside and 24 is outside.
        engine::Pixels pixels{4, 4, {}};
        for (int i = 0; i < 16; ++i) pixels.bytes.insert(pixels.bytes.end(), {color.r, color.g, color.b, color.a});
        const auto square = Node::Create("Square")->Add<engine::SpriteRenderer>();
        square->SetSprite(engine::WholeSprite("square", std::make_shared<engine::Texture>(std::move(pixels))));
        square->Owner().SetLocalScale({32, 32, 1});
        return square;
    }
    // So many pixels to the right of the middle.
    static int Red(int right) {
        const engine::Pixels screen = engine::Cameras::Instance().ReadScreen();
        // Four bytes a pixel with red first, in the middle row. For right = 24 this is (80 · 320 +
        // 160 + 24) · 4 = 103136.
        return screen.bytes[static_cast<std::size_t>((kHeight / 2 * screen.width + screen.width / 2 + right) * 4)];
    }
    void AddOwnEffect() {
        LogicPostEffectData own;
        // The comma writes the log and then returns true, which tells the stack that the effect
        // was made.
        own.m_onCreate = [this] { return log += "create ", true; };
        own.m_onDestroy = [this] { log += "destroy "; };
        own.m_onBindCamera = [this](Ref<Camera> camera) { log += "+" + camera->Owner().Name() + " "; };
        own.m_onReleaseCamera = [this](Ref<Camera> camera) { log += "-" + camera->Owner().Name() + " "; };
        stack->AddLogicEffect(own);
    }
    // Reading empties the log, so each check sees just what happened since the one before.
    std::string Log() { return std::exchange(log, {}); }
};

TEST_F(PostProcess, TheHighestCameraThatAsksRunsAnEffect) {
    AddOwnEffect();
    const Ref<Camera> map = MakeCamera("map", 0), model = MakeCamera("model", 1), above = MakeCamera("above", 2);
    const auto own = std::make_shared<RenderTexture>(10, 10);
    model->SetTargetTexture(own);
    // The cameras come out of order and map comes twice. The list has to hold each once and sorted
    // by depth, so model is at index 1.
    for (const Ref<Camera>& camera : {above, map, model, map}) stack->AddCamera(camera);
    ASSERT_EQ(stack->CameraList().size(), 3u);
    EXPECT_EQ(stack->CameraList()[1]->Camera(), model);
    EXPECT_EQ(Log(), "") << "nobody asks";

    stack->AddCameraEffect(map, kOwn);
    // The effect is made when the first camera asks for it, and that camera gets a texture of the
    // stack to draw into. The target that model brought along is left alone.
    EXPECT_EQ(Log(), "create +map ");
    EXPECT_TRUE(map->TargetTexture());
    EXPECT_EQ(model->TargetTexture(), own);
    stack->AddCameraEffect(model, kOwn);
    // The higher camera takes the effect over, and it is bound to the new one before the old one
    // is released. Both now draw into one texture, while the camera above them draws straight to
    // the screen.
    EXPECT_EQ(Log(), "+model -map ");
    EXPECT_EQ(model->TargetTexture(), map->TargetTexture());
    EXPECT_FALSE(above->TargetTexture());

    // A weak pointer does not keep the texture alive, so it shows below that the stack lets go of
    // it when no active camera asks.
    const std::weak_ptr<RenderTexture> shared = map->TargetTexture();
    model->Owner().SetActive(false);
    EXPECT_EQ(Log(), "-model +map ");
    // A camera that drops out gets back the target it had before, not an empty one.
    EXPECT_EQ(model->TargetTexture(), own);
    map->Owner().SetActive(false);
    EXPECT_EQ(Log(), "-map ");
    EXPECT_FALSE(map->TargetTexture());
    EXPECT_TRUE(shared.expired());

    map->Owner().SetActive(true);
    EXPECT_EQ(Log(), "+map ") << "effects are made once";
    model->Owner().SetActive(true);
    model->Owner().Destroy();
    // The first half comes from switching the camera on, the second from its end. A destroyed
    // camera has to hand the effect down like one that is switched off.
    EXPECT_EQ(Log(), "+model -map -model +map ");
    stack->RmvCamera(map);
    EXPECT_FALSE(map->TargetTexture());
    EXPECT_EQ(Log(), "-map ");
    stack->AddCamera(map);
    stack->AddCameraEffect(map, kOwn);
    // The end of the stack releases the camera first and destroys the effect after that, and the
    // camera gets its old target back.
    stack = nullptr;
    EXPECT_EQ(Log(), "+map -map destroy ");
    EXPECT_FALSE(map->TargetTexture());
    // The camera outlives the stack, so a change of it must no longer reach the one that is gone.
    map->Owner().SetActive(false);  // nobody is left to hear it
}

TEST_F(PostProcess, WithoutAnEffectThatDrawsThePictureIsUnchanged) {
    // A shade below full brightness, so a picture that becomes lighter would show as well as a
    // darker one.
    MakeSquare({200, 0, 0});
    const Ref<Camera> camera = MakeCamera("map", 0);
    const engine::Pixels before = engine::Cameras::Instance().ReadScreen();
    EXPECT_EQ(Red(0), 200);
    stack->AddCamera(camera);
    EXPECT_EQ(engine::Cameras::Instance().ReadScreen().bytes, before.bytes);
    stack->AddCameraEffect(camera, Bloom);  // has no luminance texture
    ASSERT_TRUE(camera->TargetTexture());
    // The camera now draws into a texture on its way to the screen, and not one byte may differ.
    EXPECT_EQ(engine::Cameras::Instance().ReadScreen().bytes, before.bytes);
}

TEST_F(PostProcess, BlurSpreadsABrightSquare) {
    const Ref<engine::SpriteRenderer> square = MakeSquare();
    const Ref<Camera> camera = MakeCamera("map", 0);
    EXPECT_EQ(Red(16), 255);
    EXPECT_EQ(Red(24), 0);
    stack->AddCamera(camera);
    stack->AddCameraEffect(camera, Blur);
    EXPECT_LT(Red(16), 220);
    EXPECT_GT(Red(24), 40);
    // Pixel 24 covers 24 to 25 to the right of the middle and pixel -25 the same stretch to the
    // left, so these two are mirror images.
    EXPECT_NEAR(Red(24), Red(-25), 3);
    EXPECT_LT(Red(120), 3);

    const auto weak = std::make_shared<BlurEffectParam>();
    weak->kernelSize = BlurEffectParam::BlurKernelSize::Small;
    // At full size, with the small kernel and one round, the blur reaches less than 4 pixels. Both
    // points are about that far from the edge at 20 and keep their values.
    weak->downsample = 0;
    weak->iterations = 1;
    stack->SetParam(Blur, weak);
    EXPECT_EQ(Red(16), 255);
    EXPECT_EQ(Red(24), 0);
    square->Owner().SetActive(false);
    // The effect has to take a new picture each time, and not repeat the last one it blurred.
    EXPECT_EQ(Red(0), 0) << "the picture moves on";
}

TEST_F(PostProcess, BrightPlacesShineOverTheirSurroundings) {
    const Ref<engine::SpriteRenderer> square = MakeSquare();
    const Ref<Camera> camera = MakeCamera("map", 0);
    stack->AddCamera(camera);
    stack->AddCameraEffect(camera, SceneBloom);
    EXPECT_EQ(Red(16), 255);
    EXPECT_GT(Red(24), 20);
    EXPECT_LT(Red(120), 3);
    // The parameters are changed in place and count from the next picture on. At 1 even white is
    // not above the limit, so nothing shines.
    stack->GetSceneBloomParam()->threshhold = 1;
    EXPECT_EQ(Red(24), 0);
    // Put back for the second part, which needs the glow again.
    stack->GetSceneBloomParam()->threshhold = 0.25f;

    // A lower camera changes the shared picture, and the one above draws over it.
    const Ref<Camera> top = MakeCamera("model", 1);
    // This camera neither clears nor draws anything, so the picture below it should stay visible.
    ASSERT_TRUE(top->Type().set(*top, "clears", "false", top->Owner()));
    top->SetCullingMask(0);
    stack->AddCamera(top);
    stack->AddCameraEffect(top, Bloom);
    EXPECT_EQ(camera->TargetTexture(), top->TargetTexture());
    // The glow of the lower camera is already in the shared texture when the upper one comes, and
    // it must not be lost there.
    EXPECT_GT(Red(24), 20);
}

TEST_F(PostProcess, CanBeLookedInto) {
    MakeSquare();
    const Ref<Camera> map = MakeCamera("map", 0), model = MakeCamera("model", 1);
    for (const Ref<Camera>& camera : {map, model}) {
        stack->AddCamera(camera);
        stack->AddCameraEffect(camera, SceneBloom);
    }
    VyxPostProcessStackDebugUtil::StartDebug(stack.get());
    const Ref<VyxPostProcessStackDebug> inside = VyxPostProcessStackDebug::Instance();
    // The lists are filled during a frame, so one has to pass before they are read.
    test::Frames(1);
    ASSERT_EQ(inside->m_listCamera.size(), 2u);
    EXPECT_EQ(inside->m_listCamera[0].m_effectList, std::vector{SceneBloom});
    EXPECT_TRUE(inside->m_listCamera[0].m_runningList.empty()) << "the camera above runs it";
    EXPECT_EQ(inside->m_listCamera[1].m_runningList, std::vector{SceneBloom});
    EXPECT_GT(Red(24), 20);
    inside->SetBloomDebugMode(BloomDebugMode::DebugModeRaw);
    // This mode shows the picture without the glow, so the point outside the square is dark again.
    EXPECT_EQ(Red(24), 0);
    stack = nullptr;
    // After the stack is gone the debug view has one frame to notice it and to switch itself off.
    test::Frames(1);
    EXPECT_FALSE(inside->m_enable);
}

TEST_F(PostProcess, BloomFollowsTheLuminanceTexture) {
    // Made with true, unlike the stack of the fixture, so that there is a luminance texture for
    // effects to write and for Bloom to read.
    stack = std::make_unique<VyxPostProcessStack>(true);
    LogicPostEffectData fill;
    fill.m_onRender = [](const RenderTexture& source, const engine::RenderTextureRef& luminance, const RenderTexture&) {
        // The whole picture is copied into the luminance texture, so the white square becomes the
        // source of the glow.
        engine::Painter::Instance().Copy(source, *luminance);
    };
    stack->AddLogicEffect(fill);
    MakeSquare();
    const Ref<Camera> camera = MakeCamera("map", 0);
    stack->AddCamera(camera);
    stack->AddCameraEffect(camera, Bloom);
    // Bloom runs alone here. Nothing has written the luminance texture, so nothing glows.
    EXPECT_EQ(Red(24), 0);
    stack->ClearCameraEffect(camera);
    // The own effect now supplies what Bloom reads, and the glow appears.
    stack->AddCameraEffect(camera, kOwn);
    stack->AddCameraEffect(camera, Bloom);
    EXPECT_GT(Red(24), 20);
}

TEST_F(PostProcess, TheTexturesFollowTheWindow) {
    const Ref<Camera> map = MakeCamera("map", 0), model = MakeCamera("model", 1);
    for (const Ref<Camera>& camera : {map, model}) stack->AddCamera(camera);
    stack->AddCameraEffect(model, Blur);
    engine::Screen::SetSize(200, 100);
    // The platform is changed just for this update, which then follows the new size of the window.
    // It is a shared setting, so it is put back at once.
    engine::Phone::Instance().platform = engine::Platform::Pc;
    stack->Update();
    engine::Phone::Instance().platform = engine::Platform::Android;
    EXPECT_EQ(map->PixelWidth(), 200);
    // Only model asks for an effect, but map lies below it and has to share the new texture too.
    EXPECT_EQ(model->TargetTexture(), map->TargetTexture());
}

TEST_F(PostProcess, DistortionsAskForTheScreenOnceACamera) {
    struct Listener : engine::Ending {
        std::vector<std::int32_t> frames;
        void OnRequest(std::int32_t frame) { frames.push_back(frame); }
    } listener;
    DPostEffectDriver::AddGrapScreenReqHandle({&listener, &Listener::OnRequest});
    MakeCamera("map", 0);
    // Counted before the blind camera is made, so the number covers the cameras that were there
    // already and the one named map.
    const std::size_t seeing = Camera::All().size();
    MakeCamera("blind", 1)->SetCullingMask(0);
    Node::Create("heat")->Add<VyxDistortEffect>();
    engine::Cameras::Instance().Refresh();
    // One request for each of these cameras, with the number of the current frame: two cameras in
    // frame 30 would give {30, 30}. The camera with an empty mask sees no distortion and asks for
    // nothing.
    EXPECT_EQ(listener.frames, std::vector<std::int32_t>(seeing, engine::Clock::FrameCount()));
}

}  // namespace

// Opens every registered window with its sample data on phones of three shapes, looks for what a player would call a
// fault, and writes a picture of each state. The narrowest phone speaks Chinese.
#include <filesystem>

#include "Checks.h"
#include "Game.h"
#include "Sample.h"
#include "engine/Cameras.h"
#include "engine/Canvas.h"
#include "engine/Files.h"
#include "engine/Picture.h"
#include "engine/Screen.h"
#include "ui/DSpriteHelper.h"

namespace {

std::vector<std::string_view> WindowNames() {
    std::vector<std::string_view> names;
    for (const auto& [name, window] : UIWindowClass::All()) names.push_back(name);
    return names;
}

class Windows : public testing::TestWithParam<std::tuple<std::string_view, int>> {};

void Report(const std::string& spared, const std::vector<std::string>& faults) {
    if (!spared.empty()) return;
    for (const std::string& fault : faults) ADD_FAILURE() << fault;
}

// The lobby, as it lies below most windows.
void ShowBackdrop() {
    engine::Ref<engine::Node> picture = engine::Node::Create("Backdrop", &UISys::Mgr().RootCanvas()->Owner());
    picture->SetAsFirstSibling();
    picture->SetSizeDelta({1422, 854});
    auto image = picture->Add<engine::Image>();
    image->SetTakesHits(false);
    DSpriteHelper::SetSprite(image, "lobby_village");
}

}  // namespace

TEST_P(Windows, Open) {
    auto [name, width] = GetParam();
    engine::Screen::SetSize(width, 640);
    test::StartGame(width < 1138 ? engine::Language::Chinese : engine::Language::English);
    test::LogInRole();
    ShowBackdrop();

    gallery::WindowSample sample = gallery::WindowSample::All()[name];
    if (sample.states.empty()) sample.states.push_back({"", [](UIWindow&) {}, [] {}});
    for (const auto& state : sample.states) {
        SCOPED_TRACE(state.name);
        state.before();
        engine::Ref<UIWindow> window = UISys::Mgr().ShowWindow(name);
        ASSERT_TRUE(window);
        state.fill(*window);
        test::Frames(3);
        Report(sample.spared.cutTexts, gallery::FindCutTexts());
        Report(sample.spared.touchAreas, gallery::FindOverlappingTouchAreas());

        std::string file = "build/gallery/" + std::string(name) + (state.name.empty() ? "" : "-" + state.name) + "-" + std::to_string(width) + ".png";
        EXPECT_TRUE(engine::WriteFile(file, engine::EncodePng(engine::Cameras::Instance().ReadScreen())));
        UISys::Mgr().CloseWindow(window);
    }
}

INSTANTIATE_TEST_SUITE_P(gallery, Windows, testing::Combine(testing::ValuesIn(WindowNames()), testing::Values(1138, 1386, 960)),
                         [](const auto& info) { return std::string(std::get<0>(info.param)) + "_" + std::to_string(std::get<1>(info.param)); });

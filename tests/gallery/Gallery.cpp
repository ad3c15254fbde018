// Opens every registered window with its sample data on phones of three shapes, looks for what a player would call a
// fault, and writes a picture of each state. The narrowest phone speaks Chinese; the other languages are looked at by
// `tools/languages`, and some of their windows by every run of the tests.
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>

#include "Checks.h"
#include "Game.h"
#include "Sample.h"
#include "core/TimeUtil.h"
#include "engine/Cameras.h"
#include "engine/Canvas.h"
#include "engine/Files.h"
#include "engine/LostPaths.h"
#include "engine/Pattern.h"
#include "engine/Picture.h"
#include "engine/Screen.h"
#include "ui/DSpriteHelper.h"

namespace {

// Seconds since 1970. Every state sets the game's clock to it, so that ages and countdowns come
// out the same in each run.
constexpr std::uint64_t kEvening = 1729282500;  // of a day in October; without one every age would be none

// The names are views, not copies, so what they point at has to outlive the tests that take them
// as parameters.
std::vector<std::string_view> WindowNames() {
    std::vector<std::string_view> names;
    for (const auto& [name, window] : UIWindowClass::All()) names.push_back(name);
    return names;
}

class Windows : public testing::TestWithParam<std::tuple<std::string_view, int>> {};

// A reason for sparing drops every fault of that one check, whatever it found, and is not printed.
// ADD_FAILURE does not stop the test, so one run lists all faults.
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

// State "vip" of ChatUI at width 1138 becomes build/gallery/ChatUI-vip-1138.png; a state without a
// name leaves its part out: ChatUI-1138.png. The kind is a width or a language. It reads the
// screen as last drawn, so frames have to run before.
void SavePicture(std::string_view name, const std::string& state, const std::string& kind) {
    std::string file = "build/gallery/" + std::string(name) + (state.empty() ? "" : "-" + state) + "-" + kind + ".png";
    EXPECT_TRUE(engine::WriteFile(file, engine::EncodePng(engine::Cameras::Instance().ReadScreen())));
}

// Takes one window through its sample: set the clock, prepare data, show, fill, let three frames
// pass, check, look, close. It returns void because FAIL and ASSERT_TRUE leave by a plain return;
// after one of them the remaining states are not opened.
void OpenInAllStates(std::string_view name, const std::function<void(const std::string& state)>& look) {
    // A copy, as the reasons added below are for this run and not for the registry. Asking by []
    // gives a window without a sample an empty one. The insert below keeps a reason the sample
    // itself gave for the same key.
    gallery::WindowSample sample = gallery::WindowSample::All()[name];
    // So a window without a sample is still opened and checked once.
    if (sample.states.empty()) sample.states.push_back({"", [](UIWindow&) {}, [] {}});
    // Shared pieces.
    sample.spared.mayBeEmpty.insert({{"m_textAliasName", "few players have a second name"},
                                     {"m_textStatus", "who is there and ready needs no word"},
                                     {"m_imgSelect", "its rim is what shows"},
                                     {"m_imgWood", "a board lies in it"},
                                     {"m_itemFunc/m_imgIconBg", "the pictures of functions have their own ground"}});
    std::vector<std::string> missing;
    // From here on each failed search for a node lands in the list, across all states. Names are
    // reported at the end, or with the exception that such a search led to.
    engine::LostPaths::Heard = [&](const engine::Node& node, std::string_view path) {
        // Shared pieces use these where a template has them.
        constexpr std::string_view kOptional[] = {"Placeholder",
                                                  "_ResourceInst",
                                                  "UIModelRoot",
                                                  "UIPetRoot",
                                                  "Image",
                                                  "body_o",
                                                  "m_goRedNote",
                                                  "m_tfEffect",
                                                  "SelectNode/SelectText",
                                                  "SelectNode/SelectImage",
                                                  "NoSelectNode/NoSelectText",
                                                  "NoSelectNode/NoSelectImage",
                                                  "animeNode/m_textName",
                                                  "animeNode/m_goGot"};
        // Compares whole paths: "Image" excuses a search for just that, not one for "Body/Image".
        if (std::ranges::find(kOptional, path) != std::end(kOptional)) return;
        missing.push_back(node.Name() + " has no " + std::string(path));
    };
    for (const auto& state : sample.states) {
        SCOPED_TRACE(state.name);
        // Comes before the state's own preparation, so that data made there is stamped with this
        // time.
        TimeUtil::SetServerTime(kEvening, 0);
        state.before();
        engine::Ref<UIWindow> window;
        try {
            window = UISys::Mgr().ShowWindow(name);
            if (window) state.fill(*window);
        } catch (const std::exception& error) {  // most often a mistyped path
            // The listener refers to the local list, which is gone once FAIL returns, so it is
            // taken away first.
            engine::LostPaths::Heard = nullptr;
            FAIL() << error.what() << "; " << testing::PrintToString(missing);
        }
        ASSERT_TRUE(window);
        if (name != "TipUI") UISys::Mgr().CloseWindow("TipUI");  // "Not connected": there is no server to ask
        // What the state filled in gets three frames before anything is measured or drawn to a
        // file.
        test::Frames(3);
        Report(sample.spared.cutTexts, gallery::FindCutTexts());
        Report(sample.spared.touchAreas, gallery::FindOverlappingTouchAreas());
        // The picture is taken here, before the remaining checks run.
        look(state.name);
        Report(sample.spared.lostTouches, gallery::FindLostTouches());
        Report("", gallery::FindGroundThatDoesNotClose());
        Report(sample.spared.textsOnTexts, gallery::FindTextsOnTexts());
        Report("", gallery::FindSilentButtons());
        // The state "nonsense" is left out, since text made of broken bytes and tags may rightly
        // draw nothing.
        if (state.name != "nonsense") Report("", gallery::FindEmptyPlaces(sample.spared.mayBeEmpty));
        // The next state prepares its data before its window opens, so this one must be gone by
        // then.
        UISys::Mgr().CloseWindow(window);
    }
    engine::LostPaths::Heard = nullptr;
    // std::ranges::unique drops only equal neighbours, so sorting comes first. A node missed in
    // five states is then reported once.
    std::ranges::sort(missing);
    missing.erase(std::ranges::unique(missing).begin(), missing.end());
    Report(sample.spared.missingNodes, missing);
}

class Languages : public testing::TestWithParam<engine::Language> {};

// The language's value serves as the index into the list of names.
std::string NameOf(engine::Language language) { return std::string(EnumNames(language)[static_cast<std::size_t>(language)]); }

// Whether it went without a failure. What it did to the game is forgotten.
template <class F> bool Apart(F action) {
    // The child inherits whatever still waits in the output buffers and would print it a second
    // time.
    std::fflush(nullptr);
    const pid_t child = fork();
    if (child == 0) {
        action();
        std::fflush(nullptr);
        // _exit skips destructors and exit handlers, which belong to the parent, and flushes
        // nothing, hence the flush before it. The status is 1 after a failure, otherwise 0.
        _exit(testing::Test::HasFailure());
    }
    // If fork fails, child is -1, and waitpid may return -1 as well when there is nothing to wait
    // for. The -1 kept here still makes that a failure. A crash counts as one too, as its status
    // is not 0.
    int result = -1;
    return waitpid(child, &result, 0) == child && result == 0;
}

}  // namespace

TEST_P(Windows, Open) {
    auto [name, width] = GetParam();
    engine::Screen::SetSize(width, 640);
    // Of the widths 960, 1138 and 1386 only the first is below the limit.
    test::StartGame(width < 1138 ? engine::Language::Chinese : engine::Language::English);
    test::LogInRole();
    ShowBackdrop();
    OpenInAllStates(name, [name, width](const std::string& state) { SavePicture(name, state, std::to_string(width)); });
}

// The game starts once for a language, then each window opens in a forked copy of it. Every window
// so begins from the same game, and a crash costs only that window. The child prints the faults;
// the parent learns no more than whether there were some.
TEST_P(Languages, HaveRoom) {
    test::StartGame(GetParam());
    test::LogInRole();
    ShowBackdrop();
    const char* asked = std::getenv("WINDOWS");  // by `tools/languages`
    const engine::Pattern pattern(asked ? asked : "^(BagMainUI|FriendUI|GameMainUI|SettingUI)$");
    const auto names = WindowNames();
    // A mistyped pattern would otherwise open nothing and pass.
    EXPECT_TRUE(std::ranges::any_of(names, [&](std::string_view name) { return pattern.Matches(name); })) << "No window is called so";
    std::vector<std::string_view> failed;
    for (std::string_view name : names) {
        auto look = [name](const std::string& state) {
            for (const std::string& fault : gallery::FindSmallTexts())
                if (fault.find("Wilhelmina") == fault.npos) ADD_FAILURE() << fault;  // a player's long name may shrink
            Report("", gallery::FindTextsOnTexts());
            // Only whether the variable is set counts, not its value.
            if (std::getenv("PICTURES")) SavePicture(name, state, NameOf(GetParam()));
        };
        // The name is tested first, so a window that was not asked for costs no fork.
        if (pattern.Matches(name) && !Apart([&] { OpenInAllStates(name, look); })) failed.push_back(name);
    }
    EXPECT_THAT(failed, testing::IsEmpty());
}

// Divided by the height of 640 the widths give 1.78, 2.17 and 1.5. A test is named after window
// and width, as in ChatUI_1138.
INSTANTIATE_TEST_SUITE_P(gallery, Windows, testing::Combine(testing::ValuesIn(WindowNames()), testing::Values(1138, 1386, 960)),
                         [](const auto& info) { return std::string(std::get<0>(info.param)) + "_" + std::to_string(std::get<1>(info.param)); });
// English and Chinese are absent here because the tests of Windows already open everything in
// them.
INSTANTIATE_TEST_SUITE_P(gallery, Languages,
                         testing::Values(engine::Language::ChineseTraditional, engine::Language::Korean, engine::Language::Japanese,
                                         engine::Language::Indonesian, engine::Language::Thai, engine::Language::Russian, engine::Language::Vietnamese),
                         [](const auto& info) { return NameOf(info.param); });

// The small windows that every part of the game asks for by events.
#include "Game.h"
#include "engine/Image.h"
#include "events/ICommUI.h"
#include "ui/LoadingUI.h"
#include "ui/Tip_NetDisconn.h"
#include "ui/TopEffectUI.h"
#include "ui/WaitingUI.h"

namespace {

// Being an Ending lets the fixture itself own the handlers that Note makes. They append to calls
// in the order they run, so one comparison shows which ran, how often and in what order.
struct CommonWindows : testing::Test, engine::Ending {
    std::string calls;
    CommonWindows() { test::StartGame(); }
    static const ICommUI& Events() { return *GameEvent::Get<ICommUI>(); }
    template <class T> static bool IsOpen() { return static_cast<bool>(UISys::Mgr().GetWindow<T>()); }
    // Keeps only the pointer, so pass a literal or something else that outlives the handler.
    engine::Handler<> Note(const char* call) {
        return {this, [this, call] { calls += call; }};
    }
};

TEST_F(CommonWindows, AWaitEndsWithItsOwnRequestOrAfterTenSeconds) {
    Events().ShowWaitUI(7);
    // The window's content stays hidden at first: nothing is seen after 0.9 seconds, the text is
    // there after 1.2. Short waits therefore never flash up.
    test::StepSeconds(0.9);
    EXPECT_FALSE(test::Shown("WaitingUI/m_goContain"));
    test::StepSeconds(0.3);
    EXPECT_THAT(test::TextOf("WaitingUI/m_goContain/m_textTip"), testing::StartsWith("Please wait"));
    // A different number does not end the wait, whereas 0 ends it whoever asked.
    Events().FinWaitUI(8);
    EXPECT_TRUE(IsOpen<WaitingUI>());
    Events().FinWaitUI(0);
    EXPECT_FALSE(IsOpen<WaitingUI>());
    Events().ShowWaitUITip(7, "Reconnecting…");
    test::StepSeconds(1.2);
    EXPECT_EQ(test::TextOf("WaitingUI/m_goContain/m_textTip"), "Reconnecting…");
    Events().FinWaitUI(7);

    Events().ShowWaitUI(7);
    test::StepSeconds(9);
    Events().ShowWaitUITip(9, "Almost");  // does not count anew
    // 10.2 seconds after the first request, but only 1.2 after the second. The window is gone, so
    // the limit runs from the first.
    test::StepSeconds(1.2);
    EXPECT_FALSE(IsOpen<WaitingUI>());

    constexpr std::uint32_t kWithoutLimit = 1000007;
    Events().ShowWaitUI(kWithoutLimit);
    test::StepSeconds(12);
    EXPECT_TRUE(IsOpen<WaitingUI>());
}

TEST_F(CommonWindows, ALoadThatIsOverNeverShowsAnEmptyBar) {
    Events().OnLoadFinish();  // its window was closed with all others
    EXPECT_EQ(test::TextOf("LoadingUI/m_sliderProgress/m_textProgress"), "100%");
    test::StepSeconds(0.2);
    Events().ShowLoadingUI({});
    Events().OnLoadFinish();  // sooner than the bar
    // Too short for the bar to fill by itself, which is only half full after 0.12 seconds in the
    // next test; the 100% must come from the finish event.
    test::StepSeconds(0.09);
    EXPECT_EQ(test::TextOf("LoadingUI/m_sliderProgress/m_textProgress"), "100%") << "and no more";
}

TEST_F(CommonWindows, TheLoadingScreenFillsItsBarAndRunsTheAction) {
    Events().ShowLoadingUI(Note("load "));
    EXPECT_EQ(test::TextOf("LoadingUI/m_sliderProgress/m_textProgress"), "0%");
    test::StepSeconds(0.12);
    EXPECT_EQ(test::TextOf("LoadingUI/m_sliderProgress/m_textProgress"), "50%");
    // 0.32 seconds in all. With half the bar at 0.12, it is full at about 0.24, and the action has
    // run by then.
    test::StepSeconds(0.2);
    EXPECT_EQ(test::TextOf("LoadingUI/m_sliderProgress/m_textProgress"), "100%");
    EXPECT_EQ(calls, "load ");
    Events().OnLoadFinish();
    // The finished window lingers briefly before it closes. The new load starts within that time
    // and has to cancel the closing, so the window must still be open 0.3 seconds later.
    test::StepSeconds(0.05);
    Events().ShowLoadingUI(Note("load more "));  // the next load does not end with the last
    test::StepSeconds(0.3);
    EXPECT_TRUE(IsOpen<LoadingUI>());
    EXPECT_EQ(calls, "load load more ");
    Events().OnLoadFinish();
    test::StepSeconds(0.2);
    EXPECT_FALSE(IsOpen<LoadingUI>());
}

TEST_F(CommonWindows, TheNetworkDialogHidesBehindALoadingScreen) {
    auto dialog = UISys::Mgr().ShowWindow<Tip_NetDisconn>();
    dialog->InitDisconnInfo(0, 17, Note("again "), Note("login "));
    test::Frames(2);
    EXPECT_EQ(test::TextOf("Tip_NetDisconn/m_goContanier/m_text"), "The connection was lost. Reconnect?");
    // The dialog stays open but hides its content, and shows it again once the loading window has
    // closed; the click below depends on that.
    Events().ShowLoadingUI({});
    test::Frames(2);
    EXPECT_FALSE(test::Shown("Tip_NetDisconn/m_goContanier"));
    Events().CloseLoadingUI();
    test::Frames(2);
    test::Click("Tip_NetDisconn/m_goContanier/m_btnRelogin");
    EXPECT_EQ(calls, "login ");
    EXPECT_FALSE(IsOpen<Tip_NetDisconn>());
}

TEST_F(CommonWindows, ATopEffectPlaysOnceForASource) {
    constexpr std::uint32_t kManyCoins = 51;
    auto playing = [] { return test::Shown("TopEffectUI/m_rectTopAnchors")->ChildCount(); };
    // Four requests leave three effects: the second one for the shop is dropped, while the last
    // two both play.
    for (const char* source : {"shop", "shop", "", ""}) TopEffectUIMgr::Instance().PlayUIEffect(kManyCoins, {}, source);
    EXPECT_EQ(playing(), 3);
    // With game time standing still, the effects must still come to an end.
    engine::Clock::SetTimeScale(0);
    test::StepSeconds(10);
    EXPECT_EQ(playing(), 0);
}

}  // namespace

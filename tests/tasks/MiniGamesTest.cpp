// Mini-games played with fingers, as the match server lets a player begin them.
#include "Game.h"
#include "engine/Image.h"
#include "events/ICommUI.h"
#include "events/IMiniGameUI.h"
#include "tasks/MiniGameBaseUI.h"

namespace {

// Opens mini-games by number through the UI event and keeps what they report. The game is started
// and a role logged in before the listeners are added; completions and endings then go as text
// into one list, so that a test can check their order as well. Open lets two frames pass before
// anything is touched.
struct MiniGames : testing::Test, engine::Ending {
    std::vector<std::string> heard;

    MiniGames() {
        test::StartGame();
        test::LogInRole();
        GameEvent::AddListener(IMiniGameUI_Event::OnMiniGameComplete, {this, &MiniGames::Complete});
        GameEvent::AddListener(IMiniGameUI_Event::OnMiniGameEnd, {this, &MiniGames::EndOfGame});
    }
    void Complete(std::int32_t id, bool tip) { heard.push_back("done " + std::to_string(id) + (tip ? " with tip" : "")); }
    void EndOfGame(std::int32_t id) { heard.push_back("left " + std::to_string(id)); }

    static void Open(std::int32_t id) {
        GameEvent::Get<ICommUI>()->ShowMiniGameUI(id);
        test::Frames(2);
    }
};

using testing::ElementsAre;
using testing::IsEmpty;

TEST_F(MiniGames, OneWithoutWindowOrRowOpensNothing) {
    Open(24);
    Open(999);
    EXPECT_FALSE(UISys::Mgr().GetCurTopWindow());
}

TEST_F(MiniGames, WonItShrinksAwayAfterItsDelay) {
    Open(16);
    // Six taps, of which three count: the second of each pair follows with no time between, and
    // 1.1 seconds later the next one counts again.
    for (int i = 0; i < 3; ++i) {
        test::Click("UnlockOwlGameUI/BG/Lock/m_btnLock");
        test::Click("UnlockOwlGameUI/BG/Lock/m_btnLock");  // too soon: does not count
        test::StepSeconds(1.1);
    }
    EXPECT_THAT(heard, ElementsAre("done 16 with tip"));
    // Since the last tap that counted, 1.1 + 0.45 = 1.55 seconds have passed, just short of 1.6.
    // The next steps reach 1.67, while it shrinks, and 1.87, when it is gone.
    test::StepSeconds(0.45);  // a second of its own and 0.6 of all games, since the tap
    EXPECT_EQ(test::Shown("UnlockOwlGameUI")->LocalScale(), engine::Vec3(1, 1, 1));
    test::StepSeconds(0.12);
    EXPECT_LT(test::Shown("UnlockOwlGameUI")->LocalScale().x, 1);
    test::StepSeconds(0.2);
    EXPECT_FALSE(test::Shown("UnlockOwlGameUI"));
    EXPECT_THAT(heard, ElementsAre("done 16 with tip", "left 16"));
}

TEST_F(MiniGames, MayBeLeft) {
    Open(16);
    test::Click("UnlockOwlGameUI/m_btnClose");
    EXPECT_FALSE(test::Shown("UnlockOwlGameUI"));
    EXPECT_THAT(heard, ElementsAre("left 16"));
}

}  // namespace

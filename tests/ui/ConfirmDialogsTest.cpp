/*
 * Opens confirmation dialogs through ICommUI events, clicks their buttons and checks which
 * handlers ran. A test usually builds a question, passes it to Ask, which lets one frame go by and
 * tells whether the dialog came up, and then presses a button. The handlers write into one shared
 * log that Take reads and empties. Questions can be skipped later, by their tag or for the rest of
 * the server's day, so a dialog that stays away is checked together with what was done in its
 * place.
 */
#include "Game.h"
#include "core/TimeUtil.h"
#include "engine/Toggle.h"
#include "events/ICommUI.h"
#include "login/DataCenterSys.h"
#include "ui/ButtonTipTitleConfirmUI.h"
#include "ui/ConfirmUI.h"

namespace {

struct ConfirmDialogs : testing::Test, engine::Ending {
    std::string calls;
    ConfirmDialogs() { test::StartGame(); }
    // Empties the log as it reads it, so each check sees only what ran since the one before.
    std::string Take() { return std::exchange(calls, ""); }
    engine::Handler<> Note(const char* call) {
        return {this, [this, call] { calls += call; }};
    }

    // A new object every time, so that two questions have nothing in common but the tag. The
    // handlers stand in the order of the buttons: Press(0) cancels and Press(1) confirms.
    std::shared_ptr<ButtonTipTitleConfirmUIParam> Question(std::string tag) {
        auto param = std::make_shared<ButtonTipTitleConfirmUIParam>();
        param->m_content = "Spend 30 diamonds?";
        param->m_showOnceTag = std::move(tag);
        param->m_arrBtnAction = {Note("cancel "), Note("confirm "), Note("third ")};
        return param;
    }
    // Whether the dialog came up.
    bool Ask(std::shared_ptr<ButtonTipTitleConfirmUIParam> param) {
        GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(param);
        test::Frames(1);
        return IsOpen();
    }
    static bool IsOpen() { return static_cast<bool>(UISys::Mgr().GetWindow<ButtonTipTitleConfirmUI>()); }
    static void Press(int button) { test::Click("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button" + std::to_string(button)); }
};

TEST_F(ConfirmDialogs, WhoAskedNotToSeeItAgainHasPressedItsLastButton) {
    ASSERT_TRUE(Ask(Question("T")));
    Press(0);
    EXPECT_EQ(Take(), "cancel ");
    ASSERT_TRUE(Ask(Question("T"))) << "the tick was on, but nobody confirmed";
    Press(1);
    EXPECT_EQ(Take(), "confirm ");
    // The dialog stays away and the action of its last button runs at once, which is why the log
    // has "confirm " again without a press.
    EXPECT_FALSE(Ask(Question("T")));
    EXPECT_EQ(Take(), "confirm ");
    ASSERT_TRUE(Ask(Question("other")));
    test::Click("ButtonTipTitleConfirmUI/bkg/m_btnClose");
    EXPECT_EQ(Take(), "");

    auto single = Question("single");
    // With one button, the first is also the last. Pressing it is remembered even though its
    // action is the cancelling one, and the second request runs that action again.
    single->m_btnNum = 1;
    ASSERT_TRUE(Ask(single));
    EXPECT_FALSE(test::Shown("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1"));
    Press(0);
    EXPECT_FALSE(Ask(single));
    EXPECT_EQ(Take(), "cancel cancel ");
}

TEST_F(ConfirmDialogs, ATickSetByHandCountsAtOnce) {
    auto param = Question("T");
    param->m_defaultIsOn = false;
    const auto tick = [] { test::Click("ButtonTipTitleConfirmUI/bkg/Image/m_goSkipNode/Text_SkipTip/SelectSkip"); };
    ASSERT_TRUE(Ask(param));
    tick();
    // On and off again, so nothing is remembered.
    tick();
    Press(0);
    ASSERT_TRUE(Ask(param)) << "it was taken away again";
    tick();
    // Cancelling is enough here because the tick was set by hand; one that was on from the start
    // needs the confirming button.
    Press(0);
    EXPECT_FALSE(Ask(Question("T")));
}

TEST_F(ConfirmDialogs, ADayEndsAtMidnight) {
    // The whole-number division cuts off the started day: 19675 * 86400 = 1699920000 is midnight,
    // and 43200 seconds more make noon.
    constexpr std::uint64_t kNoon = 1'700'000'000 / 86400 * 86400 + 43200;
    DataCenterSys::Instance().SetCurPlayerData(engine::Make<PlayerData>());
    auto today = [this](CommonSkipType type) {
        auto param = Question("T");
        param->m_todayShowOnce = true;
        param->m_commonSkipType = type;
        return param;
    };
    TimeUtil::SetServerTime(kNoon, 0);
    ASSERT_TRUE(Ask(today(CommonSkipType::SkipUploadCustomIcon)));
    Press(1);
    Take();
    EXPECT_FALSE(Ask(today(CommonSkipType::SkipUploadCustomIcon)));
    EXPECT_EQ(Take(), "") << "nothing is done in its place";
    // Exactly midnight. Only twelve hours have passed, yet the dialog returns, so the change of
    // day counts and not a span of 24 hours.
    TimeUtil::SetServerTime(kNoon + 43200, 0);
    EXPECT_TRUE(Ask(today(CommonSkipType::SkipUploadCustomIcon)));
}

TEST_F(ConfirmDialogs, ThePlainOneShowsAPriceWhereItHasNoLabel) {
    auto param = std::make_shared<ConfirmParam>();
    param->m_contenId = 20020022;
    param->m_cost = 30;
    param->m_currencyType = 3;
    param->m_confirmCallback = Note("confirm ");
    param->m_cancelCallback = Note("cancel ");
    // Keeps the dialog open after the confirming click, so that the close button can still be
    // pressed. That one runs the cancel callback and closes the window.
    param->CloseWhenClickConfirm = false;
    GameEvent::Get<ICommUI>()->ShowConfirmUI(param);
    test::Frames(1);
    EXPECT_EQ(test::TextOf("ConfirmUI/m_rectBg/m_btnComfirm/m_textCost"), "×30");
    EXPECT_FALSE(test::Shown("ConfirmUI/m_rectBg/m_btnComfirm/m_textConfirm"));
    test::Click("ConfirmUI/m_rectBg/m_btnComfirm");
    test::Click("ConfirmUI/m_rectBg/m_btnClose");
    EXPECT_EQ(calls, "confirm cancel ");
    EXPECT_FALSE(UISys::Mgr().GetWindow<ConfirmUI>());
}

}  // namespace

/*
 * Checks the window manager from opening to closing: the order of callbacks, the stacking of
 * windows, failures while opening, masks, tips and the fit to the screen. Windows and widgets
 * built on Noted write their callbacks into one shared string, which the tests take and empty at
 * each check. Each test begins with a manager from MadeInCode. Time does not pass by itself here:
 * tests call Update and move the clock by hand. References turn false when a window closes, and
 * many checks rest on that.
 */
#include "MadeInCode.h"
#include "Support.h"
#include "core/GameTime.h"
#include "core/VyxPlatform.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Phone.h"
#include "engine/Screen.h"
#include "events/IMailUI.h"
#include "platform/VyxNativeMgr.h"
#include "ui/TipUI.h"
#include "ui/UIWindowWidget.h"

namespace {

std::string calls;
std::string Take() { return std::exchange(calls, ""); }

// Writes each call that a window or widget gets.
template <class Base, char Name> struct Noted : Base {
    // One letter for the object and one word for the call, so "pcreate " is the creation of the
    // window and "ecreate " that of a widget.
    void Note(const char* call) { calls += Name, calls += call, calls += ' '; }
    void ScriptGenerator() override { Note("bind"); }
    void BindMemberProperty() override { Note("member"); }
    void RegisterEvent() override { Note("event"); }
    void OnCreate() override { Note("create"); }
    void OnDestroy() override { Note("destroy"); }
    void OnFirstVisible() override { Note("first"); }
    void OnVisible() override { Note("visible"); }
    void OnVisibleByParent() override { Note("byparent"); }
    void OnHidden() override { Note("hidden"); }
    void OnSortingOrderChg() override { Note("order"); }
};
struct Entry : Noted<UIWindowWidget, 'e'> {};
// Its own BindMemberProperty and RegisterEvent replace the noting ones, so "pmember" and "pevent"
// do not turn up in the log.
struct PlainUI : Noted<UIWindow, 'p'> {
    Ref<Entry> entry, hidden;
    int mails = 0;
    void BindMemberProperty() override {
        entry = CreateWidget<Entry>("entry");
        // The last argument keeps this widget hidden from the start, so it is created without
        // becoming visible.
        hidden = CreateWidgetByTemplate<Entry>(FindChild("entry"), nullptr, false);
    }
    void RegisterEvent() override { AddUIEvent(IMailUI_Event::UpdateMail, {this, &PlainUI::Mail}); }
    void Mail() { ++mails; }
};
struct OtherUI : UIWindow {
    ModalType GetModalType() const override { return ModalType::TransparentHaveClose; }
};
// Covers the whole screen, which hides the windows below it, and stays open when windows are
// closed with false.
struct FullUI : UIWindow {
    bool IsFullScreen() const override { return true; }
    bool IsCanClear() const override { return false; }
};
// Fails as long as the flag is set, so one type can show a failed opening and then a good one.
struct BrokenUI : UIWindow {
    static inline bool broken = true;
    void OnCreate() override {
        if (broken) throw std::runtime_error("broken");
    }
};
struct BareUI : UIWindow {};
// Closes while it is still being created, so whoever shows it gets an empty reference.
struct ShyUI : UIWindow {
    void OnCreate() override { Close(); }
};
struct StepUI : UIWindow {
    int frames = 0;
    void OnUpdate() override {
        // The count goes up before the throw, so it tells how often the window was updated,
        // failures included.
        if (++frames == 2) throw std::runtime_error("step");
    }
};

class WindowTest : public testing::Test {
protected:
    using Node = engine::Node;
    UIManager& manager = MadeInCode::Begin();
    // Puts place and visibility into one number, so a whole stack can be compared at once.
    static std::vector<int> Orders(std::initializer_list<engine::Ref<UIWindow>> windows) {
        std::vector<int> orders;  // below 0: hidden
        for (const auto& window : windows) orders.push_back(window->Visible() ? window->SortingOrder() : -window->SortingOrder());
        return orders;
    }
};

TEST_F(WindowTest, LivesInOrder) {
    auto window = manager.ShowWindow<PlainUI>();
    // Widgets are made inside the window's member step, so they are complete before "pcreate". The
    // second one stops at "ecreate" because it is hidden. When the window becomes visible both are
    // told by "ebyparent", the hidden one too.
    EXPECT_EQ(Take(),
              "pbind ebind emember eevent ecreate efirst evisible ebind emember eevent ecreate pcreate "
              "pfirst pvisible ebyparent ebyparent ");
    EXPECT_FALSE(window->hidden->node()->Active());
    EXPECT_EQ(manager.ShowWindow<PlainUI>(), window);
    // Showing a window that is already open and on top returns the same one and calls nothing.
    EXPECT_EQ(Take(), "");
    // Canvases inside keep their distance.
    EXPECT_EQ(window->entry->node()->Get<engine::Canvas>()->SortingOrder(), 1037);

    window->Show(false);
    window->Show(true);
    // The second showing brings no "pfirst", and the widgets are not told of the hiding.
    EXPECT_EQ(Take(), "phidden pvisible ebyparent ebyparent ");
    DEventDispatcher::Send(IMailUI_Event::UpdateMail);
    EXPECT_EQ(window->mails, 1);

    // A plain pointer, because the reference turns false on closing. It may be read until the end
    // of this frame and no longer.
    PlainUI* memory = window.Get();
    engine::Ref<Node> node = window->node();
    window->Close();
    EXPECT_EQ(Take(), "pdestroy edestroy edestroy ");
    // A closed window must no longer listen, so the count stays at 1.
    DEventDispatcher::Send(IMailUI_Event::UpdateMail);
    EXPECT_EQ(memory->mails, 1);  // still there until the frame is over
    EXPECT_FALSE(window);
    EXPECT_FALSE(node);
    manager.CloseWindow<PlainUI>();
    EXPECT_NE(manager.ShowWindow<PlainUI>()->WindowId(), 1u);
}

TEST_F(WindowTest, StacksKeepTheirOrder) {
    auto a = manager.ShowWindow<PlainUI>();
    auto b = manager.ShowWindow<OtherUI>();
    // Windows of one layer stand 50 apart, starting at 1000.
    EXPECT_EQ(Orders({a, b}), (std::vector{1000, 1050}));
    // Showing an open window again brings it to the top, and the two change places.
    manager.ShowWindow<PlainUI>();
    EXPECT_EQ(Orders({a, b}), (std::vector{1050, 1000}));

    manager.ShowTipMsg("above all");
    auto tip = manager.GetWindow<TipUI>();
    auto full = manager.ShowWindow<FullUI>();
    // The full window comes third, at 1100. Those below it are hidden but keep their numbers, and
    // the tip has a layer of its own from 2000.
    EXPECT_EQ(Orders({a, b, full, tip}), (std::vector{-1050, -1000, 1100, 2000}));
    EXPECT_EQ(manager.GetCurTopWindow(), engine::Ref<UIWindow>(tip));
    manager.CloseWindow(full);
    EXPECT_EQ(Orders({a, b}), (std::vector{1050, 1000}));

    full = manager.ShowWindow<FullUI>();
    manager.CloseAllWindow(false);
    EXPECT_FALSE(a || b);
    // The full window refuses to be cleared and moves down from 1100 to 1000, into the gap left by
    // the others. The tip stays as well.
    EXPECT_EQ(Orders({full, tip}), (std::vector{1000, 2000}));
    manager.CloseAllWindow(true);
    EXPECT_FALSE(manager.GetCurTopWindow());
}

TEST_F(WindowTest, WhatFailsToOpenMayBeTriedAgain) {
    // The exception reaches the caller, and the half-made window must not stay in the list.
    EXPECT_THROW(manager.ShowWindow<BrokenUI>(), std::runtime_error);
    EXPECT_FALSE(manager.GetWindow<BrokenUI>());
    BrokenUI::broken = false;
    EXPECT_TRUE(manager.ShowWindow<BrokenUI>());

    EXPECT_FALSE(manager.ShowWindow<ShyUI>());
    // The expected message has to be named before the call that logs it.
    test::ExpectLog("window create failed, typeName:BareUI");  // no canvas
    EXPECT_FALSE(manager.ShowWindow<BareUI>());
    struct MissingUI : UIWindow {};
    test::ExpectLog("UI/MissingUI");
    EXPECT_THROW(manager.ShowWindow<MissingUI>(), FatalError);
    // Of all the attempts, the second BrokenUI is the one window left.
    EXPECT_EQ(manager.GetAllWindowList()->size(), 1u);
}

struct MailController : IUiController {
    void RegUIMessage() override { GameEvent::AddListener(IMailUI_Event::MailDataChg, {this, &MailController::Show}); }
    void Show() { UISys::Mgr().ShowWindow<OtherUI>(); }
};

TEST_F(WindowTest, ControllersOpenWindowsAndExistOnce) {
    UISys::Instance().AddController<MailController>();
    // Adding the controller has already registered its listener, so the event alone opens the
    // window.
    DEventDispatcher::Send(IMailUI_Event::MailDataChg);
    EXPECT_TRUE(manager.GetWindow<OtherUI>());
    test::ExpectLog("repeat controller type: MailController");
    EXPECT_THROW(UISys::Instance().AddController<MailController>(), FatalError);
}

TEST_F(WindowTest, AFailingStepStopsNoOtherWindow) {
    auto step = manager.ShowWindow<StepUI>();
    test::ExpectLog("StepUI: step");
    for (int i = 0; i < 3; ++i) manager.Update();
    // The second update throws and is logged under the name of the window; the third still reaches
    // it.
    EXPECT_EQ(step->frames, 3);
}

TEST_F(WindowTest, MasksMayClose) {
    auto window = manager.ShowWindow<OtherUI>();
    // The mask is the first child of the window's node, so it lies behind the rest of the content.
    engine::Ref<Node> mask = window->node()->Child(0);
    // With an alpha of 0.01 the mask can hardly be seen, yet it is there to take the tap.
    EXPECT_EQ(mask->Get<engine::Image>()->Color(), (engine::Color{0, 0, 0, 0.01f}));
    window->ChangeModalAlpha(0.7f, {1, 0, 0});
    EXPECT_EQ(mask->Get<engine::Image>()->Color(), (engine::Color{1, 0, 0, 0.7f}));
    mask->Get<engine::Button>()->OnClick().Send();
    EXPECT_FALSE(window);
}

TEST_F(WindowTest, TipsComeOneAfterTheOther) {
    // Moves the clock first and then updates once. An empty text means that the window is open
    // between two tips, "closed" that it is gone.
    auto step = [&](float seconds) {
        GameTime::unscaledTime += seconds;
        manager.Update();
        auto tip = manager.GetWindow<TipUI>();
        return tip ? tip->node()->Get<engine::Label>("BgImg/Text")->Text() : "closed";
    };
    // The second "two" is dropped because the same text is already waiting; otherwise it would
    // follow after the first.
    for (const char* text : {"one", "two", "two"}) manager.ShowTipMsg(text);
    EXPECT_EQ(step(0), "one");
    EXPECT_EQ(step(1.1f), "");
    EXPECT_EQ(step(0.3f), "");
    EXPECT_EQ(step(0), "two");
    EXPECT_EQ(step(0.9f), "two");
    manager.ShowTipMsg("two");  // stands there, and stays for its time
    // By now "two" has stood for 1.8 seconds, longer than the 1.1 that ended "one", because the
    // repeat started its time anew. After another 0.2 it is 1.1 since the repeat, and the tip
    // closes.
    EXPECT_EQ(step(0.9f), "two");
    EXPECT_EQ(step(0.2f), "closed");
}

TEST_F(WindowTest, FitsTheScreen) {
    // Scale times width by height gives about 1.778 on both screens: 1.3336 * 1.3333 and 0.8891 *
    // 2. The narrower screen is matched by its width, 0, and the wider one by its height, 1.
    for (auto [width, height, scale, match] : {std::tuple{1024, 768, 1.3336f, 0.f}, {1280, 640, 0.8891f, 1.f}}) {
        engine::Screen::SetSize(width, height);
        UISys::Instance().OnInit();
        EXPECT_NEAR(UISys::DesignSceneScale, scale, 1e-4);
        EXPECT_EQ(UISys::Mgr().RootCanvas()->Owner().Get<engine::CanvasScaler>()->Match(), match);
    }
    // The notch has to be set before the two calls of Init, and the window opened after them.
    engine::Phone::Instance().notch = true;
    VyxNativeMgr::Init();
    VyxPlatform::Init();
    auto window = UISys::Mgr().ShowWindow<OtherUI>();
    EXPECT_EQ(window->node()->OffsetMin(), (engine::Vec2{55, 0}));
    // Both sides move inwards by 55, which is a positive offset on the left and a negative one on
    // the right.
    EXPECT_EQ(window->node()->OffsetMax(), (engine::Vec2{-55, 0}));
}

}  // namespace

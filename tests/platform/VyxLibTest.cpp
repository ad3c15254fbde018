/*
 * Checks the facades between the game and the phone in three states: before registration, with the
 * phone's native layer, and with that layer removed. Recorders stand in for the account classes,
 * so the exact argument types that cross over can be compared. The last test covers web pages laid
 * over the canvas. Settings of the phone are global, so a test sets what it relies on first.
 */
#include "NativeRecorder.h"
#include "Support.h"
#include "core/BaseConfigInfo.h"
#include "engine/Canvas.h"
#include "engine/Label.h"
#include "engine/Paths.h"
#include "engine/Phone.h"
#include "engine/Screen.h"
#include "platform/BaseLibMgr.h"
#include "platform/DVyxAdLib.h"
#include "platform/DVyxLib.h"
#include "platform/DVyxShareLib.h"
#include "platform/DWebView.h"
#include "platform/VyxLib.h"
#include "platform/VyxNativeMgr.h"
#include "platform/WebViewObject.h"
#include "startup/VyxLibUtil.h"

using engine::Phone;
using testing::ElementsAre;

namespace {
constexpr const char* kSdk = "com.bramix.platform.PlatformInterface";
}

// Until VyxNativeMgr::Init registers an implementation, the facade answers with defaults: a full
// battery, and libraries that claim to be there. Calls without a result simply do nothing.
TEST(DVyxLib, AnswersNeutrallyBeforeAnybodyIsRegistered) {
    BaseLibMgr::InitLib();
    EXPECT_EQ(DVyxLib::GetBattaryLevel(), 100);
    EXPECT_EQ(DVyxLib::GetDeviceID(), "");
    EXPECT_TRUE(DVyxLib::SupportSwitchAccount());
    EXPECT_TRUE(DVyxAdLib::HaveAdLib());
    EXPECT_TRUE(DVyxShareLib::HaveShareLib());
    DVyxAdLib::ShowVideoAd("x");
}

TEST(DVyxLib, AnswersFromThePhone) {
    Phone& phone = Phone::Instance();
    phone.battery = 42;
    phone.notch = true;
    phone.screenWidth = 2436;
    phone.SetDeviceId("id");
    VyxNativeMgr::Init();
    EXPECT_EQ(DVyxLib::GetBattaryLevel(), 42);
    EXPECT_EQ(DVyxLib::GetDeviceID(), "id");
    EXPECT_TRUE(DVyxLib::IsNotchinScreen());
    phone.notch = false;
    // The first answer is kept, so a later change of the phone's flag has no effect.
    EXPECT_TRUE(DVyxLib::IsNotchinScreen()) << "the phone is asked once";
    float x = 0, y = 0, w = 0, h = 0;
    DVyxLib::GetIphoneXSafeArea(x, y, w, h);
    EXPECT_FLOAT_EQ(x, 132);
    // The inset is taken off both sides: 2436 - 2 * 132 = 2172.
    EXPECT_FLOAT_EQ(w, 2172);
    EXPECT_EQ(VyxLibUtil::GetVyxLib()->GetDataDir(), engine::Paths::Data());
    EXPECT_FALSE(DVyxAdLib::HaveAdLib());
    EXPECT_FALSE(DVyxLib::Login());

    VyxLib::RestartApp();
    // Restarting just sets a wish; the loop quits in the frame after it.
    EXPECT_TRUE(engine::Loop::Instance().RestartWanted());
    test::Frames(1);
    EXPECT_TRUE(engine::Loop::Instance().HasQuit());
}

TEST(DVyxLib, HoldsWithoutThePhonesLayer) {
    engine::SetNativeClass(std::string(engine::kPlayerClass), nullptr);
    Phone::Instance().SetDeviceId("id");
    test::ExpectLog("GetVyxLib failed");
    // The id still comes from the phone object, while the calls below fall back to zero, empty or
    // false.
    EXPECT_EQ(VyxLib::GetDeviceID(), "id");
    EXPECT_EQ(VyxLib::GetBatteryLevel(), 0);
    EXPECT_EQ(VyxLib::GetDataDir(), "");
    EXPECT_FALSE(VyxLib::IsNotchinScreen());
}

TEST(DVyxLib, SpeaksToTheAccountLayerInItsTypes) {
    VyxNativeMgr::Init();
    Phone::Instance().storeBuild = true;
    auto sdk = test::InstallRecorder(kSdk);
    auto platform = std::make_shared<test::NativeRecorder>();
    // The same 0 reads differently by method: Login reports false for it and ExitGame reports
    // true.
    sdk->answers = {{"doSdkLogin", 0}, {"ExitGame", 0}, {"getChannelName", std::string("ysdk")}, {"GetPlatformObj", platform}};
    EXPECT_FALSE(DVyxLib::Login());
    EXPECT_TRUE(DVyxLib::ExitGame());
    EXPECT_EQ(DVyxLib::GetChannelName(), "ysdk");
    DVyxLib::DealMessage(18, "");
    // The second argument is dropped on the way, and 6 must arrive as a float while 2 stays an
    // int.
    DVyxLib::Pay("item", "unused", "name", "url", 2, 6, "ext");
    EXPECT_THAT(sdk->calls, ElementsAre("doSdkLogin()", "ExitGame()", "getChannelName()", "DealMessage(int 18, text )",
                                        "doSdkPay(text item, text name, text url, int 2, float 6, text ext)"));

    auto extras = test::InstallRecorder("com.bramix.thirdPlatform.ImmersiveHelper");
    DVyxLib::OpenYsdkGift();
    EXPECT_THAT(extras->calls, ElementsAre("performFeature(text gift)"));

    platform->answers["NeedShowUserPrivcy"] = true;
    EXPECT_TRUE(DVyxLib::NeedShowUserPrivcy());
    // A failing native call counts as "no need" and does not pass the error on.
    platform->failures["NeedShowUserPrivcy"] = "no such method";
    EXPECT_FALSE(DVyxLib::NeedShowUserPrivcy());
    BaseConfigInfo::LocalAreaType = LocalAreaType::TW;
    platform->calls.clear();
    // In this area the platform is not even asked, which the cleared call list proves below.
    EXPECT_FALSE(DVyxLib::NeedShowUserPrivcy());
    DVyxLib::ShowUserPrivcyView("user");
    EXPECT_THAT(platform->calls, ElementsAre("ShowUserPrivcyView(text user, text false, text )"));
}

TEST(DWebView, KeepsTheFirstPageUntilItIsClosed) {
    VyxNativeMgr::Init();
    engine::Screen::SetSize(2276, 1280);  // two pixels a canvas unit
    auto view = [](std::string name) { return engine::Node::FindInScenes(name)->Get<WebViewObject>(); };
    // The form without margins opens no page of its own, so the first page, WebViewObject0, shows
    // the address of the next call.
    DWebView::OpenWebView("https://127.0.0.1/closed");
    DWebView::OpenWebView(100, 200, 300, 400, "https://127.0.0.1/a");
    DWebView::OpenWebView(5, 6, 7, 8, "https://127.0.0.1/b");
    test::Frames(2);
    engine::Ref<engine::Node> page = view("WebViewObject0")->Page();
    EXPECT_EQ(view("WebViewObject0")->Url(), "https://127.0.0.1/a");
    engine::Vec3 corners[4];
    page->WorldCorners(corners);
    auto canvas = page->GetInParent<engine::Canvas>();
    // The margins are left, top, right and bottom in pixels, with y counted upwards. The lower
    // left corner is at (100, 400) and the upper right one at (1976, 1080).
    EXPECT_EQ(canvas->WorldToScreen(corners[0]), (engine::Vec2{100, 400}));
    EXPECT_EQ(canvas->WorldToScreen(corners[2]), (engine::Vec2{2276 - 300, 1280 - 200}));

    // On an open page a file address is ignored and the old page stays.
    DWebView::OpenWebView("file:///etc/passwd");
    EXPECT_EQ(view("WebViewObject0")->Url(), "https://127.0.0.1/a");
    DWebView::HideWebView();
    EXPECT_FALSE(page->ActiveInHierarchy());
    DWebView::CloseWebView();
    // Closing twice must be harmless.
    DWebView::CloseWebView();
    EXPECT_FALSE(view("WebViewObject0"));
    EXPECT_FALSE(page);
    // The number in the node's name rises with a new page, so the old name is not used again here.
    DWebView::OpenWebView(0, 0, 0, 0, "https://127.0.0.1/c");
    EXPECT_EQ(view("WebViewObject1")->Url(), "https://127.0.0.1/c");
}

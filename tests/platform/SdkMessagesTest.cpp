/*
 * Plays the phone's native side and checks what the game hears from it. Messages go by node name
 * through the engine's world, or through callback objects that a recorder kept from earlier calls.
 * Answers collects the callbacks as strings in order, and the crash report file shows which
 * messages were rejected. A recorder must be installed before the Init whose calls it should see.
 */
#include "NativeRecorder.h"
#include "Support.h"
#include "core/BaseConfigInfo.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Text.h"
#include "platform/BaseLibMgr.h"
#include "platform/CrashReportImp.h"
#include "platform/DGallery.h"
#include "platform/DVyxAdLib.h"
#include "platform/DVyxShareLib.h"
#include "platform/LBSBehaviour.h"
#include "platform/SDKCallback.h"
#include "platform/VyxNativeMgr.h"
#include "platform/VyxSdkListener.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Adverts report success with a message and shares without one, so a single object can serve both
// interfaces and the entries still tell them apart.
struct Answers : engine::Ending, ADCallbackInterface, ShareCallbackInterface {
    std::vector<std::string> heard;
    void OnError(std::int32_t code, const std::string& error) override { heard.push_back("error " + std::to_string(code) + " " + error); }
    void OnSuccess(const std::string& msg) override { heard.push_back("advert " + msg); }
    void OnSuccess() override { heard.push_back("shared"); }
    void OnText(std::string text) { heard.push_back(text); }
    void OnFlag(bool flag) { heard.push_back(flag ? "yes" : "no"); }
    void OnPlace(float longitude, float latitude) { heard.push_back(engine::Format("{0} {1}", longitude, latitude)); }
};

// Sends a message to a named node and runs one frame, so that its effects can be checked right
// after the call.
void Tell(const std::string& node, const std::string& method, const std::string& text) {
    engine::World::Instance().SendMessage(node, method, text);
    test::Frames(1);
}

// Reads the crash file back, one JSON object per line. A file that does not exist yet counts as no
// reports, but a line that is not JSON breaks the precondition of the dereference.
std::vector<engine::Json> Reports() {
    std::vector<engine::Json> reports;
    for (const std::string& line : engine::Lines(engine::ReadFile(CrashReportImp::FilePath()).value_or(""))) reports.push_back(*engine::Json::Parse(line));
    return reports;
}

struct SdkMessages : testing::Test {
    SdkMessages() {
        VyxNativeMgr::Init();
        BaseLibMgr::InitLib();
    }
    Answers answers;
};

}  // namespace

TEST_F(SdkMessages, RaiseTheirEvents) {
    auto sdk = test::InstallRecorder("com.bramix.platform.PlatformInterface");
    VyxSdkListener::Init();
    EXPECT_THAT(sdk->calls, ElementsAre("SetListener(text VyxSdkListener)"));
    SDKCallback::LoginSuccessAction.Add({&answers, &Answers::OnText});
    SDKCallback::ExitAction.Add({&answers, &Answers::OnFlag});
    SDKCallback::OnShowBindPhoneNumReward.Add({&answers, &Answers::OnText});
    Tell("VyxSdkListener", "LoginSuccess", "{\"token\":\"t\"}");
    Tell("VyxSdkListener", "OnPlatformExit", "{\"showGameExit\":1}");
    Tell("VyxSdkListener", "OnPlatformExit", "{\"showGameExit\":2}");
    Tell("VyxSdkListener", "OnPlatformExit", "no object");
    Tell("VyxSdkListener", "OnShowBindPhoneNumReward", "{\"PhoneNum\":\"138\"}");
    Tell("VyxSdkListener", "Unknown", "x");
    // Six messages give four entries. The login text is passed on whole, showGameExit is yes for 1
    // and no for 2, and the phone number is taken out of its object. The malformed exit and the
    // unknown method add nothing.
    EXPECT_THAT(answers.heard, ElementsAre("{\"token\":\"t\"}", "yes", "no", "138"));
}

TEST_F(SdkMessages, ReportFailedPaymentsInOneAreaOnly) {
    VyxSdkListener::Init();
    // Reports made before Init are dropped, which the empty check further down confirms.
    DCrashReport::ReportException("early", "", "");
    DCrashReport::Init("channel", "7");
    // The first Init wins: the report below still carries "channel".
    DCrashReport::Init("ignored", "8");
    DCrashReport::SetUserID("42");
    Tell("VyxSdkListener", "onPayFailed", "x");
    EXPECT_TRUE(Reports().empty());
    BaseConfigInfo::LocalAreaType = LocalAreaType::US;
    Tell("VyxSdkListener", "onPayFailed", "no card");
    ASSERT_EQ(Reports().size(), 1u);
    EXPECT_EQ(Reports()[0].Text("exception"), "onPayFailed");
    EXPECT_EQ(Reports()[0].Text("message"), "code:onPayFailed,msg:no card");
    EXPECT_EQ(Reports()[0].Text("channel") + Reports()[0].Text("user"), "channel42");

    test::ExpectLog("thrown");
    // An exception caught by Guard also ends up in the crash file once reporting is initialised,
    // hence the second line.
    engine::Guard("thrown", [] { throw std::runtime_error("x"); });
    EXPECT_EQ(Reports().size(), 2u);
}

TEST_F(SdkMessages, AnswerAdvertsAndShares) {
    DCrashReport::Init("c", "1");
    auto helper = std::make_shared<test::NativeRecorder>();
    // The class hands out its instance through getInstance, so later calls are recorded by helper
    // and not by the class recorder.
    test::InstallRecorder("com.bramix.ad.VyxADHelper")->answers["getInstance"] = helper;
    // Before Init there is no helper to ask, so this call is missing from the recorded list.
    DVyxAdLib::LoadAdReadyEvent("too early");
    DVyxAdLib::Init(answers);
    EXPECT_TRUE(DVyxAdLib::HaveAdLib());
    DVyxAdLib::LoadAdReadyEvent("p");
    DVyxAdLib::ShowVideoAd("p");
    EXPECT_THAT(helper->calls, ElementsAre("Init(object, text _VyxADLib)", "LoadAdReadyEvent(text p)", "ShowVideoAD(text p)"));
    Tell("_VyxADLib", "OnMessage", R"({"ret":"0","x":1})");
    Tell("_VyxADLib", "OnMessage", R"({"ret":"3","msg":"none left"})");
    // The code must be a string. The number 0 is not taken as success but filed as a parse
    // failure, the first of the two reports.
    Tell("_VyxADLib", "OnMessage", R"({"ret":0})");

    DVyxShareLib::Init(answers);
    EXPECT_FALSE(DVyxShareLib::HaveShareLib());
    // Shares are heard although no share library was found, because Init has set up the receiving
    // node regardless.
    Tell("_VyxShareLib", "OnMessage", R"({"ret":"0"})");
    Tell("_VyxShareLib", "OnMessage", "damaged");
    EXPECT_THAT(answers.heard, ElementsAre(R"(advert {"ret":"0","x":1})", "error 3 none left", "shared"));
    ASSERT_EQ(Reports().size(), 2u);
    EXPECT_EQ(Reports()[0].Text("exception"), "Parse Ad Call back failed");
    EXPECT_EQ(Reports()[1].Text("exception"), "Parse Share Call back failed");
}

TEST_F(SdkMessages, GalleryGivesThePictureToTheLatestCaller) {
    // With no gallery class installed the answer is Denied and not an error.
    EXPECT_EQ(DGallery::CheckPermission(), GalleryPermission::Denied);
    auto gallery = test::InstallRecorder("engine.Gallery");
    gallery->answers["CheckPermission"] = 1;
    EXPECT_EQ(DGallery::CheckPermission(), GalleryPermission::Granted);
    DGallery::GetImageFromGallery({&answers, &Answers::OnText}, "", "image/*", 512);
    Answers later;
    // The second request replaces the first one's receiver, so the first caller must hear nothing
    // of the picture.
    DGallery::GetImageFromGallery({&later, &Answers::OnText}, "", "image/*", 512);
    EXPECT_EQ(gallery->calls.back(), "PickImage(text , text image/*, int 512, object)");
    // The last object passed to the service is the callback that belongs to the latest request.
    gallery->objects.back()->Tell("OnPicked", "/a.png");
    EXPECT_TRUE(answers.heard.empty());
    EXPECT_THAT(later.heard, ElementsAre("/a.png"));
}

TEST_F(SdkMessages, LocationAnswersOrGivesUp) {
    test::ExpectLog("Location is not enabled");
    LBSBehaviourHelper::TryGetLocation({&answers, &Answers::OnPlace});
    auto service = test::InstallRecorder("engine.Location");
    // In this test status 1 keeps the request waiting and status 2 releases the position.
    service->answers = {{"IsEnabledByUser", true}, {"Status", 1}, {"Longitude", 8.5f}, {"Latitude", 47.0f}};
    LBSBehaviourHelper::TryGetLocation({&answers, &Answers::OnPlace});
    // The request must survive 28 seconds of waiting and give up by 32, as the second half shows.
    // The time-out has to lie between the two.
    test::StepSeconds(28);
    service->answers["Status"] = 2;
    test::StepSeconds(2);
    EXPECT_THAT(answers.heard, ElementsAre("8.5 47"));

    service->answers["Status"] = 1;
    test::ExpectLog("Location time out");
    LBSBehaviourHelper::TryGetLocation({&answers, &Answers::OnPlace});
    test::StepSeconds(32);
    // The count stays at the one earlier answer: giving up is logged and not reported to the
    // caller.
    EXPECT_EQ(answers.heard.size(), 1u);
}

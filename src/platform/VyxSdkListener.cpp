/*
 * Receives messages from the platform SDK and turns them into SDKCallback calls. Init puts the
 * listener on a lasting node and gives SDKLib that node's name; OnMessage then looks the method up
 * in kMethods and runs its handler. Cancelled and failed payments go to the crash report instead.
 */
#include "VyxSdkListener.h"

#include <map>

#include "DCrashReport.h"
#include "SDKCallback.h"
#include "SDKLib.h"
#include "core/BaseConfigInfo.h"
#include "core/DJson.h"
#include "engine/Format.h"
#include "engine/Node.h"
#include "engine/StackTrace.h"

namespace {

// Gives null for text that does not yield a JSON table, and the handlers below then skip their
// callback.
DJsonData Object(const std::string& text) {
    DJsonData json = DJson::Deserialize(text);
    return json && json.IsTableType() ? json : nullptr;
}

void ReportPayment(const char* method, const std::string& text) {
    // Other areas drop the message. In the US area, onPayFailed with the text E1 is reported as
    // code:onPayFailed,msg:E1.
    if (BaseConfigInfo::LocalAreaType == LocalAreaType::US)
        DCrashReport::ReportException(method, engine::Format("code:{0},msg:{1}", method, text), engine::StackTrace());
}

// Names must match exactly, including the small first letter of onPayCancel and onPayFailed. The
// string_view keys point at literals, which live as long as the program.
const std::map<std::string_view, void (*)(const std::string&)> kMethods{
    {"LoginSuccess", SDKCallback::OnLoginSuccess},
    {"LoginCancel", SDKCallback::OnLoginCancel},
    {"PlatformToGameLogout", [](const std::string&) { SDKCallback::PlatformToGameLogout(); }},
    {"OnPlatformExit",
     [](const std::string& text) {
         // Only the number 1 counts as true; other values still reach OnExit, as false.
         if (DJsonData json = Object(text)) SDKCallback::OnExit(json.GetIntDataByKey("showGameExit") == 1);
     }},
    {"OnBindAccountSuccess", [](const std::string&) { SDKCallback::OnBindAccountSuccess(); }},
    {"OnFBShareAndThumbUp", SDKCallback::OnFBShareAndThumbUp},
    {"OnCheckVnGooglePromoRegister",
     [](const std::string& text) {
         if (DJsonData json = Object(text)) SDKCallback::OnCheckVnGooglePromoRegister(json.GetIntDataByKey("hasPromo") == 1);
     }},
    {"OnShowBindPhoneNumReward",
     [](const std::string& text) {
         if (DJsonData json = Object(text)) SDKCallback::OnBindPhoneNumAction(json.GetStringDataByKey("PhoneNum"));
     }},
    {"onPayCancel", [](const std::string& text) { ReportPayment("onPayCancel", text); }},
    {"onPayFailed", [](const std::string& text) { ReportPayment("onPayFailed", text); }},
};

}  // namespace

void VyxSdkListener::Init() {
    engine::Ref<engine::Node> node = engine::Node::Create("VyxSdkListener");
    node->KeepAcrossScenes();
    node->Add<VyxSdkListener>();
    SDKLib::SetListener(node->Name());
}

bool VyxSdkListener::OnMessage(std::string_view method, const std::string& text) {
    auto found = kMethods.find(method);
    if (found == kMethods.end()) return false;
    found->second(text);
    // true means that the name was known, even if the handler dropped unusable text.
    return true;
}

/*
 * Wraps calls into the native application layer as static methods, with fallback answers for
 * missing objects. The path runs from the player class to the activity, on to the bridge object
 * and from there to the device manager; activity and bridge are cached in static fields once
 * found. Ask covers only a missing object, so a NativeError passes through it. Try and TryTell add
 * the catch, and DeviceText also logs. Some answers come from SDKLib or Phone instead.
 */
#include "VyxLib.h"

#include "SDKLib.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Loop.h"
#include "engine/Paths.h"
#include "engine/Phone.h"
#include "engine/Text.h"

using engine::NativeClass;
using engine::NativeError;
using engine::NativeRef;
using engine::Phone;

namespace {

constexpr const char* kThirdPlatform = "com.bramix.thirdPlatform.ThirdPlatform";

// Only an absent object gives the value of missing. Whatever the native side answers, even an
// empty string, is passed on.
template <class T, class... A> T Ask(const NativeRef& object, T missing, std::string_view method, const A&... args) {
    return object ? object->Ask<T>(method, args...) : missing;
}

// What fails counts as missing.
template <class F> auto Try(F call, decltype(call()) missing) {
    try {
        return call();
    } catch (const NativeError&) {
        return missing;
    }
}

// A missing class and a failing call both end silently, so the caller cannot tell whether anything
// happened.
template <class... A> void TryTell(std::string_view className, std::string_view method, const A&... args) {
    try {
        if (NativeRef object = NativeClass(className)) object->Tell(method, args...);
    } catch (const NativeError&) {  // nobody waits for it
    }
}

}  // namespace

const NativeRef& VyxLib::hostActivity() {
    // An empty result does not count as cached, so each call tries again until an activity exists.
    if (!m_hostActivity) m_hostActivity = Ask<NativeRef>(NativeClass(engine::kPlayerClass), nullptr, "currentActivity");
    return m_hostActivity;
}

const NativeRef& VyxLib::GetVyxJO() {
    // Needs the activity first and is retried while empty. Callers must test the returned
    // reference, which can be null.
    if (!m_javaObject && hostActivity()) m_javaObject = hostActivity()->Ask<NativeRef>("GetVyxLib");
    if (!m_javaObject) engine::LogError("GetVyxLib failed");
    return m_javaObject;
}

NativeRef VyxLib::GetDeviceJO() { return Ask<NativeRef>(GetVyxJO(), nullptr, "GetDeviceMgr"); }

const NativeRef& VyxLib::GetVyxLibCfgObject() {
    if (!m_vyxLibCfgObject) m_vyxLibCfgObject = NativeClass("com.bramix.vyxlib.VyxLibConfig");
    return m_vyxLibCfgObject;
}

std::string VyxLib::GetDataDir() { return Ask<std::string>(GetVyxJO(), "", "GetDataDir"); }
std::int64_t VyxLib::GetStorageFreeSpaceSize() { return Ask<std::int64_t>(GetDeviceJO(), 0, "GetStorageFreeSpaceSize"); }
std::int32_t VyxLib::GetBatteryLevel() { return Ask<std::int32_t>(GetVyxJO(), 0, "GetBatteryLevel"); }
bool VyxLib::IsSDKVersion() { return Ask<bool>(GetVyxJO(), false, "IsSDKVersion"); }

void VyxLib::RestartApp() {
    // The bridge is told first, since DoQuit then ends the loop. Without a bridge the program just
    // quits.
    if (const NativeRef& bridge = GetVyxJO()) bridge->Tell("RestartApp", 1000);
    DoQuit();
}

void VyxLib::DoQuit() {
    TryTell("com.bramix.vyxlib.VyxLib", "isFinish", true);
    engine::Loop::Instance().Quit();
}

std::string VyxLib::LoadStreamAssetFile(const std::string& filePath) {
    const NativeRef& bridge = GetVyxJO();
    if (!bridge) return engine::ReadFile(filePath).value_or("");
    // The native side gets a path relative to the streaming folder: if that folder is /a/b, then
    // /a/b/cfg/x.txt becomes cfg/x.txt. A name without that prefix goes through unchanged.
    return bridge->Ask<std::string>("LoadStreamAssetFile", engine::ReplaceAll(filePath, engine::Paths::Streaming() + "/", ""));
}

bool VyxLib::ManualDownload(const std::string& url) { return Ask<bool>(GetVyxJO(), false, "ManualDownload", url); }
bool VyxLib::StartDownloadProg(const std::string& url) { return Ask<bool>(GetVyxJO(), false, "StartDownloadProg", url); }
bool VyxLib::InstallApk(const std::string& url) { return Ask<bool>(GetVyxJO(), false, "InstallApk", url); }
std::string VyxLib::GetDownloadStateData(const std::string& url) { return Ask<std::string>(GetVyxJO(), "", "GetDownloadStateData", url); }

// An absent device manager gives missing without a warning; a thrown NativeError gives it with
// one. The lookup of the device manager sits inside the try, so its failure is covered as well.
std::string VyxLib::DeviceText(std::string_view method, const std::string& missing) {
    try {
        return Ask<std::string>(GetDeviceJO(), missing, method);
    } catch (const NativeError& error) {
        engine::LogWarning("call vyxlib " + std::string(method) + " failed: " + error.what());
        return missing;
    }
}
// Not routed through DeviceText, so a NativeError reaches the caller here.
std::string VyxLib::GetDeviceID() { return Ask<std::string>(GetDeviceJO(), Phone::Instance().DeviceId(), "GetDeviceID"); }
std::string VyxLib::GetSystemVersion() { return DeviceText("GetSystemVersion", Phone::Instance().graphicsVersion); }
std::string VyxLib::GetSystemModel() { return DeviceText("GetSystemModel", Phone::Instance().model); }
std::string VyxLib::GetGAID() { return DeviceText("GetGAID", Phone::Instance().DeviceId()); }
std::string VyxLib::GetMemoryInfo() { return DeviceText("GetMemoryInfo", ""); }

std::int32_t VyxLib::GetPackageID() { return Ask<std::int32_t>(GetVyxJO(), 0, "GetPackageID"); }

bool VyxLib::IsNotchinScreen() {
    if (_initNotchinScreen) return _isNotchinScreen;
    // Marked before asking, so a failed or unavailable answer is also kept, as false, for the rest
    // of the run.
    _initNotchinScreen = true;
    try {
        _isNotchinScreen = Ask<bool>(GetDeviceJO(), false, "HasNotchInScreen");
    } catch (const NativeError& error) {
        engine::LogError(error.what());
    }
    return _isNotchinScreen;
}

// Cuts the same margin off left and right, 132 parts in 2436 of the width, and keeps the full
// height. A width of 2436 gives x 132 and w 2172; a width of 1218 gives x 66 and w 1086.
void VyxLib::GetIphoneXSafeArea(float& x, float& y, float& w, float& h) {
    auto width = static_cast<float>(Phone::Instance().screenWidth);
    x = 132 * width / 2436;
    y = 0;
    w = width - 2 * x;
    h = static_cast<float>(Phone::Instance().screenHeight);
}

std::string VyxLib::GetPackageName() {
    return Try([] { return Ask<std::string>(hostActivity(), "", "getPackageName"); }, "");
}
std::string VyxLib::GetArchName() {
    return Try([] { return Ask<std::string>(GetVyxJO(), "", "GetArchName"); }, "");
}
std::string VyxLib::GetPlatformName() { return Ask<std::string>(GetVyxLibCfgObject(), "", "GetPlatformName"); }
std::string VyxLib::GetChannelName() { return Ask<std::string>(GetVyxLibCfgObject(), "", "GetChannelName"); }
std::string VyxLib::GetStatisticsName() { return SDKLib::GetVyxSdkCfg("VyxStaticsName"); }
std::string VyxLib::GetLocaleLanguage() {
    // An exception and an empty answer both lead to the phone's own locale.
    std::string language = Try([] { return SDKLib::GetLocalLanguage(); }, "");
    return language.empty() ? Phone::Instance().locale : language;
}

bool VyxLib::HaveVoiceImSdk() {
    static const bool have = NativeClass(VOICE_IM_CLASS) != nullptr;
    return have;
}
bool VyxLib::HaveGallery() {
    static const bool have = NativeClass(GALLERY_CLASS) != nullptr;
    return have;
}

bool VyxLib::SaveStringToClipboard(const std::string& str) {
    return Try([&] { return Ask<bool>(GetVyxJO(), false, "SaveStringToClipboard", str); }, false);
}
void VyxLib::AddMedia(const std::string& path, const std::string& mime) {
    if (const NativeRef& bridge = GetVyxJO()) bridge->Tell("addMedia", path, mime);
}
void VyxLib::RequestPermission(const std::string& permission) {
    // Does nothing where IsSDKVersion is false, which includes a missing bridge.
    if (IsSDKVersion()) SDKLib::RequestPermission(permission);
}
void VyxLib::RequestStoreReivew() { SDKLib::CallPlatformFunc("RequestStoreReview"); }
std::string VyxLib::GetVyxSdkDeviceID() {
    return Try([] { return Ask<std::string>(NativeClass("com.bramix.vyxsdk.util.VyxSdkUtils"), "", "getDeviceID"); }, "");
}

// The order matters: SDKLib is not asked for its channel when IsSDKVersion is false.
bool VyxLib::IsChannel(std::string_view name) { return IsSDKVersion() && SDKLib::GetChannelName() == name; }
bool VyxLib::IsYsdkChannel() { return IsChannel(YSDK_CHANNEL_NAME); }
void VyxLib::OpenYsdkGift() {
    if (IsYsdkChannel()) TryTell("com.bramix.thirdPlatform.ImmersiveHelper", "performFeature", "gift");
}
bool VyxLib::IsOppoChannelWithForum() {
    return Try(
        [] {
            // The class is looked up only on the oppo channel, and it must also have the method. A
            // NativeError at any of these steps counts as no forum.
            NativeRef extras = IsChannel(OPPO_CHANNEL_NAME) ? NativeClass(kThirdPlatform) : nullptr;
            return extras && extras->Has("DoGetForumUrl");
        },
        false);
}
void VyxLib::OpenOppoForum() {
    if (IsOppoChannelWithForum()) TryTell(kThirdPlatform, "DoGetForumUrl");
}
void VyxLib::CheckVnGooglePromoRegister() {
    // The channel check runs outside TryTell, so only the call itself is shielded from a
    // NativeError.
    if (IsChannel(VN_CHANNEL_NAME)) TryTell(kThirdPlatform, "CheckVnGooglePromoRegister");
}
void VyxLib::GetVnPromoRegisterReward() {
    if (IsChannel(VN_CHANNEL_NAME)) TryTell(kThirdPlatform, "GetVnPromoRegisterReward");
}

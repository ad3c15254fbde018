/*
 * Implements the phone-layer interfaces by handing calls on: device, file, download and channel
 * questions go to VyxLib, account and payment calls to SDKLib, and adverts, sharing and
 * screenshots to their singletons. Its own logic is small: a second source for the channel name,
 * an unpack result turned into a number, an area check before the privacy question, and one web
 * view. OpenWebView with margins creates that view; the other web view methods act on it and do
 * nothing while m_webView is empty, so the longer OpenWebView must come first.
 */
#include "VyxLibNative.h"

#include "SDKLib.h"
#include "VyxADLib.h"
#include "VyxLib.h"
#include "VyxScreenShotLib.h"
#include "VyxShareLib.h"
#include "core/BaseConfigInfo.h"
#include "engine/Unpack.h"

bool VyxLibNative::ManualDownload(const std::string& url) { return VyxLib::ManualDownload(url); }
// 0 can mean a full disk or an absent device manager; the caller cannot tell them apart.
std::int64_t VyxLibNative::GetStorageFreeSpaceSize() { return VyxLib::GetStorageFreeSpaceSize(); }
std::string VyxLibNative::GetDataDir() { return VyxLib::GetDataDir(); }
std::string VyxLibNative::LoadStreamAssetFile(const std::string& filePath) { return VyxLib::LoadStreamAssetFile(filePath); }
std::string VyxLibNative::GetPlatformName() { return VyxLib::GetPlatformName(); }
std::int32_t VyxLibNative::Decompress7zip(const std::string& filePath, const std::string& exctractionPath, bool /*largeFiles*/, bool fullPaths,
                                          const std::string& entry) {
    // Only 1 or -1 comes back, so the reason for a failure is lost. fullPaths and entry go to
    // Unpack as its options, in that order; largeFiles has no effect.
    return engine::Unpack(filePath, exctractionPath, {fullPaths, entry}) ? 1 : -1;
}
std::string VyxLibNative::GetDownloadStateData(const std::string& url) { return VyxLib::GetDownloadStateData(url); }
bool VyxLibNative::StartDownloadProg(const std::string& url) { return VyxLib::StartDownloadProg(url); }
bool VyxLibNative::InstallApk(const std::string& url) { return VyxLib::InstallApk(url); }

// 0 is also the answer when there is no bridge, so it does not prove an empty battery.
std::int32_t VyxLibNative::GetBattaryLevel() { return VyxLib::GetBatteryLevel(); }
void VyxLibNative::RestartApp() { VyxLib::RestartApp(); }
std::string VyxLibNative::GetDeviceID() { return VyxLib::GetDeviceID(); }
std::string VyxLibNative::GetSystemVersion() { return VyxLib::GetSystemVersion(); }
std::string VyxLibNative::GetSystemModel() { return VyxLib::GetSystemModel(); }
std::string VyxLibNative::GetGAID() { return VyxLib::GetGAID(); }
std::string VyxLibNative::GetMemoryInfo() { return VyxLib::GetMemoryInfo(); }
bool VyxLibNative::IsNotchinScreen() { return VyxLib::IsNotchinScreen(); }
// Computed from the screen size alone, without asking IsNotchinScreen, so the caller has to decide
// whether the margin applies.
void VyxLibNative::GetIphoneXSafeArea(float& x, float& y, float& w, float& h) { VyxLib::GetIphoneXSafeArea(x, y, w, h); }
std::string VyxLibNative::GetPackageName() { return VyxLib::GetPackageName(); }
std::string VyxLibNative::GetArchName() { return VyxLib::GetArchName(); }
std::string VyxLibNative::GetLocaleLanguage() { return VyxLib::GetLocaleLanguage(); }
void VyxLibNative::RequestPermission(const std::string& permission) { VyxLib::RequestPermission(permission); }
bool VyxLibNative::HaveGallery() { return VyxLib::HaveGallery(); }
bool VyxLibNative::SaveStringToClipboard(const std::string& str) { return VyxLib::SaveStringToClipboard(str); }
void VyxLibNative::AddMedia(const std::string& filePath, const std::string& mime) { VyxLib::AddMedia(filePath, mime); }

bool VyxLibNative::IsSDKVersion() { return VyxLib::IsSDKVersion(); }
std::string VyxLibNative::GetChannelName() {
    // VyxLib's configuration class is asked first, and SDKLib only when that gives an empty name.
    // The channel checks further down do not use this result: VyxLib compares the name from SDKLib
    // directly.
    std::string name = VyxLib::GetChannelName();
    return name.empty() ? SDKLib::GetChannelName() : name;
}
std::string VyxLibNative::GetStatisticsName() { return VyxLib::GetStatisticsName(); }
std::int32_t VyxLibNative::GetPackageID() { return VyxLib::GetPackageID(); }

bool VyxLibNative::Login() { return SDKLib::Login(); }
void VyxLibNative::GameToPlatformLogout() { SDKLib::GameToPlatformLogout(); }
void VyxLibNative::DealMessage(std::int32_t type, const std::string& mess) { SDKLib::DealMessage(type, mess); }
bool VyxLibNative::ExitGame() { return SDKLib::ExitGame(); }
// platformID is accepted for the interface but not passed on; the other arguments go to SDKLib in
// the same order.
void VyxLibNative::Pay(const std::string& itemID, const std::string& /*platformID*/, const std::string& itemName, const std::string& callbackUrl,
                       std::int32_t num, float money, const std::string& ext) {
    SDKLib::Pay(itemID, itemName, callbackUrl, num, money, ext);
}
bool VyxLibNative::SupportSwitchAccount() { return SDKLib::SupportSwitchAccount(); }
std::string VyxLibNative::GetSdkCountryInfo() { return SDKLib::GetSdkCountryInfo(); }
void VyxLibNative::ReqSpringGameFBAct(std::int32_t actType, bool isGetAwardBtn) { SDKLib::ReqSpringGameFBAct(actType, isGetAwardBtn); }
void VyxLibNative::RequestStoreReivew() { VyxLib::RequestStoreReivew(); }
// In the TW area the answer is false before the SDK is asked; elsewhere the SDK decides.
bool VyxLibNative::NeedShowUserPrivcy() { return BaseConfigInfo::LocalAreaType != LocalAreaType::TW && SDKLib::CallPlatformFunc("NeedShowUserPrivcy"); }
void VyxLibNative::ShowUserPrivcyView(const std::string& type) { SDKLib::CallPlatformFunc("ShowUserPrivcyView", {type, "false", ""}); }
// Empty when the SDK class is missing or the call throws, unlike GetDeviceID, which falls back to
// the phone's own id when the device manager is missing.
std::string VyxLibNative::GetVyxSdkDeviceID() { return VyxLib::GetVyxSdkDeviceID(); }

bool VyxLibNative::IsYsdkChannel() { return VyxLib::IsYsdkChannel(); }
void VyxLibNative::OpenYsdkGift() { VyxLib::OpenYsdkGift(); }
bool VyxLibNative::IsOppoChannelWithForum() { return VyxLib::IsOppoChannelWithForum(); }
void VyxLibNative::OpenOppoForum() { VyxLib::OpenOppoForum(); }
void VyxLibNative::CheckVnGooglePromoRegister() { VyxLib::CheckVnGooglePromoRegister(); }
void VyxLibNative::GetVnPromoRegisterReward() { VyxLib::GetVnPromoRegisterReward(); }

void VyxLibNative::OpenWebView(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom, const std::string& url) {
    // A second call while m_webView is set changes neither margins nor page; the one-argument form
    // loads another address.
    if (m_webView) return;
    // The counter gives each view its own node name: WebViewObject0, then WebViewObject1.
    m_webView = engine::Node::Create("WebViewObject" + std::to_string(m_webViewNameIdx++))->Add<WebViewObject>();
    m_webView->SetMargins(left, top, right, bottom);
    m_webView->LoadURL(url);
}
void VyxLibNative::OpenWebView(const std::string& url) {
    // Makes no view of its own and does not call SetVisibility, so a caller that hid the view uses
    // ShowWebView as well.
    if (m_webView) m_webView->LoadURL(url);
}
void VyxLibNative::HideWebView() {
    if (m_webView) m_webView->SetVisibility(false);
}
void VyxLibNative::ShowWebView() {
    if (m_webView) m_webView->SetVisibility(true);
}
void VyxLibNative::CloseWebView() {
    if (m_webView) m_webView->Destroy();
}

// VyxADLib keeps the address of callback, so the object must outlive its use there. A second
// InitAd replaces the callback.
void VyxLibNative::InitAd(ADCallbackInterface& callback) { VyxADLib::Instance()->Init(callback); }
void VyxLibNative::ShowVideoAd(const std::string& param) { VyxADLib::Instance()->ShowVideoAD(param); }
bool VyxLibNative::HaveAdLib() { return VyxADLib::Instance()->HaveAdLib(); }
void VyxLibNative::LoadAdReadyEvent(const std::string& param) { VyxADLib::Instance()->LoadAdReadyEvent(param); }
void VyxLibNative::InitShare(ShareCallbackInterface& callback) { VyxShareLib::Instance()->Init(callback); }
void VyxLibNative::ShowShare(const std::string& param) { VyxShareLib::Instance()->ShowShare(param); }
bool VyxLibNative::HaveShareLib() { return VyxShareLib::Instance()->HaveShareLib(); }
void VyxLibNative::InitScreenShot(ScreenShotCallbackInterface& callback) { VyxScreenShotLib::Instance()->Init(callback); }
bool VyxLibNative::HaveScreenShotLib() { return VyxScreenShotLib::Instance()->HaveScreenShotLib(); }

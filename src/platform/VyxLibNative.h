// The one object behind everything that the phone's layer offers.
#pragma once
#include "DVyxAdLib.h"
#include "DVyxScreenShotLib.h"
#include "DVyxShareLib.h"
#include "IVyxLib.h"
#include "IVyxLibNative.h"
#include "IWebView.h"
#include "WebViewObject.h"
#include "startup/ObbMgr.h"

// One instance serves all six interfaces, and VyxNativeMgr registers the same shared pointer for
// each service it backs, so the web view is common to everyone who reaches it. The object holds no
// other state; caches and callbacks live in VyxLib and the singletons.
class VyxLibNative : public IVyxLibNative, public IVyxLib, public IWebView, public IVyxAdLib, public IVyxShareLib, public IVyxScreenShotLib {
public:
    // ---- IVyxLibNative
    bool ManualDownload(const std::string& url) override;
    std::int64_t GetStorageFreeSpaceSize() override;
    std::string GetDataDir() override;
    std::string LoadStreamAssetFile(const std::string& filePath) override;
    std::string GetPlatformName() override;
    // Returns 1 for success and -1 for failure, and ignores largeFiles.
    std::int32_t Decompress7zip(const std::string& filePath, const std::string& exctractionPath, bool largeFiles, bool fullPaths,
                                const std::string& entry) override;

    std::string GetDownloadStateData(const std::string& url);
    bool StartDownloadProg(const std::string& url);
    bool InstallApk(const std::string& url);
    // Into the folder of downloaded content, for a build that was installed without its own.
    engine::Routine DecompressAllObb(engine::Ref<StartupUI> screen) { return ObbMgr::Instance().DecompressAllObb(screen); }

    // ---- IVyxLib
    std::int32_t GetBattaryLevel() override;
    // Also quits the running program, even when there is no native bridge to ask for the restart.
    void RestartApp() override;
    std::string GetDeviceID() override;
    std::string GetSystemVersion() override;
    std::string GetSystemModel() override;
    std::string GetGAID() override;
    std::string GetMemoryInfo() override;
    bool IsNotchinScreen() override;
    void GetIphoneXSafeArea(float& x, float& y, float& w, float& h) override;
    std::string GetPackageName() override;
    std::string GetArchName() override;
    std::string GetLocaleLanguage() override;
    void RequestPermission(const std::string& permission) override;
    bool HaveGallery() override;
    bool SaveStringToClipboard(const std::string& str) override;
    void AddMedia(const std::string& filePath, const std::string& mime) override;
    bool IsSDKVersion() override;
    std::string GetChannelName() override;
    std::string GetStatisticsName() override;
    std::int32_t GetPackageID() override;
    // The result is whatever SDKLib::Login returns. The messages LoginSuccess and LoginCancel
    // arrive separately, through VyxSdkListener.
    bool Login() override;
    void GameToPlatformLogout() override;
    void DealMessage(std::int32_t type, const std::string& mess) override;
    bool ExitGame() override;
    // Returns nothing: cancelled and failed payments show up as the messages onPayCancel and
    // onPayFailed in VyxSdkListener.
    void Pay(const std::string& itemID, const std::string& platformID, const std::string& itemName, const std::string& callbackUrl, std::int32_t num,
             float money, const std::string& ext) override;
    bool SupportSwitchAccount() override;
    std::string GetSdkCountryInfo() override;
    void ReqSpringGameFBAct(std::int32_t actType, bool isGetAwardBtn) override;
    void RequestStoreReivew() override;
    bool NeedShowUserPrivcy() override;
    void ShowUserPrivcyView(const std::string& type) override;
    std::string GetVyxSdkDeviceID() override;
    bool IsYsdkChannel() override;
    void OpenYsdkGift() override;
    bool IsOppoChannelWithForum() override;
    void OpenOppoForum() override;
    void CheckVnGooglePromoRegister() override;
    void GetVnPromoRegisterReward() override;

    // ---- IWebView
    void OpenWebView(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom, const std::string& url) override;
    // Needs a view opened by the overload above; without one the address is ignored.
    void OpenWebView(const std::string& url) override;
    void HideWebView() override;
    void ShowWebView() override;
    void CloseWebView() override;
    // Has no effect: visibility changes only through HideWebView and ShowWebView.
    void UpdateWebViewCanVisible(bool) override {}

    // ---- adverts, sharing, screenshots
    void InitAd(ADCallbackInterface& callback) override;
    void ShowVideoAd(const std::string& param) override;
    bool HaveAdLib() override;
    // A native failure is swallowed on this path, while ShowVideoAd lets it through.
    void LoadAdReadyEvent(const std::string& param) override;
    void InitShare(ShareCallbackInterface& callback) override;
    void ShowShare(const std::string& param) override;
    bool HaveShareLib() override;
    void InitScreenShot(ScreenShotCallbackInterface& callback) override;
    bool HaveScreenShotLib() override;

private:
    // Empty until the first OpenWebView with margins, which does nothing while this is set.
    engine::Ref<WebViewObject> m_webView;
    // Goes up by one for each view created and is never reset, so node names do not repeat within
    // this object.
    std::int32_t m_webViewNameIdx = 0;
};

// Every call into the phone's application layer, with an answer for when it is missing.
#pragma once
#include <cstdint>
#include <string>

#include "engine/Native.h"

class VyxLib {
public:
    static std::string GetDataDir();
    static std::int64_t GetStorageFreeSpaceSize();
    static std::int32_t GetBatteryLevel();
    static bool IsSDKVersion();
    static void RestartApp();
    static void DoQuit();

    // A file of the installed package, by its address or its name there. Empty when missing.
    static std::string LoadStreamAssetFile(const std::string& filePath);
    static std::string LoadStreamAssetTextFile(const std::string& filePath) { return LoadStreamAssetFile(filePath); }

    static bool ManualDownload(const std::string& url);
    static bool StartDownloadProg(const std::string& url);
    static bool InstallApk(const std::string& url);
    static std::string GetDownloadStateData(const std::string& url);

    static std::string GetDeviceID();
    static std::string GetSystemVersion();
    static std::string GetSystemModel();
    static std::string GetGAID();
    static std::string GetMemoryInfo();
    static std::string GetIpV6Host(const std::string& /*host*/, const std::string& /*port*/) { return ""; }
    static std::int32_t GetPackageID();
    static bool IsNotchinScreen();  // asked once
    static void GetIphoneXSafeArea(float& x, float& y, float& w, float& h);

    static std::string GetPackageName();
    static std::string GetArchName();
    static std::string GetPlatformName();
    static std::string GetChannelName();
    static std::string GetStatisticsName();
    static std::string GetLocaleLanguage();
    // What the phone's maker may add besides; asked once.
    static constexpr std::string_view VOICE_IM_CLASS = "engine.VoiceMessages", GALLERY_CLASS = "engine.Gallery";
    static bool HaveVoiceImSdk();
    static bool HaveGallery();
    static bool SaveStringToClipboard(const std::string& str);
    static void AddMedia(const std::string& path, const std::string& mime);
    static void RequestPermission(const std::string& permission);
    static void RequestStoreReivew();
    static std::string GetVyxSdkDeviceID();

    // ---- extras of single channels
    static constexpr std::string_view YSDK_CHANNEL_NAME = "ysdk", OPPO_CHANNEL_NAME = "oppo", VN_CHANNEL_NAME = "vn";
    static bool IsYsdkChannel();
    static void OpenYsdkGift();
    static bool IsOppoChannelWithForum();
    static void OpenOppoForum();
    static void CheckVnGooglePromoRegister();
    static void GetVnPromoRegisterReward();

    // None until the phone has an activity.
    static const engine::NativeRef& hostActivity();

private:
    static const engine::NativeRef& GetVyxJO();
    static engine::NativeRef GetDeviceJO();
    static const engine::NativeRef& GetVyxLibCfgObject();
    static std::string DeviceText(std::string_view method, const std::string& missing);
    static bool IsChannel(std::string_view name);
    static inline engine::NativeRef m_hostActivity, m_javaObject, m_vyxLibCfgObject;
    static inline bool _initNotchinScreen = false, _isNotchinScreen = false;
};

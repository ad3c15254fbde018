// What the game asks of the phone and of the publisher's account layer. The answers here hold where nobody answers.
#pragma once
#include <cstdint>
#include <string>

class IVyxLib {
public:
    virtual ~IVyxLib() = default;

    // ---- the phone
    virtual std::int32_t GetBattaryLevel() { return 100; }  // percent
    virtual void RestartApp() {}
    virtual std::string GetDeviceID() { return ""; }
    virtual std::string GetSystemVersion() { return ""; }
    virtual std::string GetSystemModel() { return ""; }
    virtual std::string GetGAID() { return ""; }
    virtual std::string GetMemoryInfo() { return ""; }
    virtual bool IsNotchinScreen() { return false; }
    virtual void GetIphoneXSafeArea(float& x, float& y, float& w, float& h) { x = y = w = h = 0; }
    virtual std::string GetPackageName() { return ""; }
    virtual std::string GetArchName() { return ""; }
    virtual std::string GetLocaleLanguage() { return ""; }
    virtual void RequestPermission(const std::string& /*permission*/) {}
    virtual bool HaveGallery() { return false; }
    virtual bool SaveStringToClipboard(const std::string& /*str*/) { return false; }
    virtual void AddMedia(const std::string& /*filePath*/, const std::string& /*mime*/) {}

    // ---- the build
    virtual bool IsSDKVersion() { return false; }
    virtual std::string GetChannelName() { return ""; }
    virtual std::string GetStatisticsName() { return ""; }
    virtual std::int32_t GetPackageID() { return 0; }

    // ---- the publisher's account
    virtual bool Login() { return false; }
    virtual void GameToPlatformLogout() {}
    virtual void DealMessage(std::int32_t /*type*/, const std::string& /*mess*/) {}
    virtual bool ExitGame() { return false; }
    virtual void Pay(const std::string& /*itemID*/, const std::string& /*platformID*/, const std::string& /*itemName*/, const std::string& /*callbackUrl*/,
                     std::int32_t /*num*/, float /*money*/, const std::string& /*ext*/) {}
    virtual bool SupportSwitchAccount() { return true; }
    virtual std::string GetSdkCountryInfo() { return ""; }
    virtual void ReqSpringGameFBAct(std::int32_t /*actType*/, bool /*isGetAwardBtn*/) {}
    virtual void RequestStoreReivew() {}
    virtual bool NeedShowUserPrivcy() { return false; }
    virtual void ShowUserPrivcyView(const std::string& /*type*/) {}
    virtual std::string GetVyxSdkDeviceID() { return ""; }

    // ---- extras of single channels
    virtual bool IsYsdkChannel() { return false; }
    virtual void OpenYsdkGift() {}
    virtual bool IsOppoChannelWithForum() { return false; }
    virtual void OpenOppoForum() {}
    virtual void CheckVnGooglePromoRegister() {}
    virtual void GetVnPromoRegisterReward() {}
};

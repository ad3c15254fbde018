// The phone and the publisher's account, for the game's code.
#pragma once
#include "IVyxLib.h"
#include "core/BaseClsTemplate.h"

// One static entry point for the phone's data, the shop and the account. Calls go through Lib, so
// they work before anything is registered and then get the answers of IVyxLib's own methods.
class DVyxLib : public BaseClsTemplate<IVyxLib> {
public:
    static std::int32_t GetBattaryLevel() { return Lib().GetBattaryLevel(); }
    static void RestartApp() { Lib().RestartApp(); }
    static std::string GetDeviceID() { return Lib().GetDeviceID(); }
    static std::string GetSystemVersion() { return Lib().GetSystemVersion(); }
    static std::string GetSystemModel() { return Lib().GetSystemModel(); }
    static std::string GetGAID() { return Lib().GetGAID(); }
    static std::string GetMemoryInfo() { return Lib().GetMemoryInfo(); }
    static bool IsNotchinScreen() { return Lib().IsNotchinScreen(); }
    // The four results come back through the references. Give them sensible values before the
    // call, as nothing here sets them should an implementation leave them alone.
    static void GetIphoneXSafeArea(float& x, float& y, float& w, float& h) { Lib().GetIphoneXSafeArea(x, y, w, h); }
    static std::string GetPackageName() { return Lib().GetPackageName(); }
    static std::string GetArchName() { return Lib().GetArchName(); }
    static std::string GetLocaleLanguage() { return Lib().GetLocaleLanguage(); }
    static void RequestPermission(const std::string& permission) { Lib().RequestPermission(permission); }
    static bool HaveGallery() { return Lib().HaveGallery(); }
    static bool SaveStringToClipboard(const std::string& str) { return Lib().SaveStringToClipboard(str); }
    static void AddMedia(const std::string& filePath, const std::string& mime) { Lib().AddMedia(filePath, mime); }

    // EventLogReport sends nothing while this is false, so the answer decides more than what is
    // shown to the player.
    static bool IsSDKVersion() { return Lib().IsSDKVersion(); }
    static std::string GetChannelName() { return Lib().GetChannelName(); }
    // Goes out as `real_channel` in the version check and as `aid` in event reports, so a changed
    // answer shows up in both.
    static std::string GetStatisticsName() { return Lib().GetStatisticsName(); }
    // Sent as `pid` in the version check, as a plain number without escaping.
    static std::int32_t GetPackageID() { return Lib().GetPackageID(); }

    // The result comes at once and is the implementation's own; this class keeps no login state to
    // ask for afterwards.
    static bool Login() { return Lib().Login(); }
    static void GameToPlatformLogout() { Lib().GameToPlatformLogout(); }
    static void DealMessage(std::int32_t type, const std::string& mess) { Lib().DealMessage(type, mess); }
    static bool ExitGame() { return Lib().ExitGame(); }
    // The price is a float, which can't hold most decimal fractions exactly: 0.99 is stored as a
    // close neighbour. Compare or add up amounts with that in mind.
    static void Pay(const std::string& itemID, const std::string& platformID, const std::string& itemName, const std::string& callbackUrl, std::int32_t num,
                    float money, const std::string& ext) {
        Lib().Pay(itemID, platformID, itemName, callbackUrl, num, money, ext);
    }
    static bool SupportSwitchAccount() { return Lib().SupportSwitchAccount(); }
    static std::string GetSdkCountryInfo() { return Lib().GetSdkCountryInfo(); }
    static void ReqSpringGameFBAct(std::int32_t actType, bool isGetAwardBtn) { Lib().ReqSpringGameFBAct(actType, isGetAwardBtn); }
    static void RequestStoreReivew() { Lib().RequestStoreReivew(); }
    static bool NeedShowUserPrivcy() { return Lib().NeedShowUserPrivcy(); }
    static void ShowUserPrivcyView(const std::string& type) { Lib().ShowUserPrivcyView(type); }
    // EventLogReport prefers this id to GetDeviceID. It turns to the other when this one is empty
    // or the call throws.
    static std::string GetVyxSdkDeviceID() { return Lib().GetVyxSdkDeviceID(); }

    static bool IsYsdkChannel() { return Lib().IsYsdkChannel(); }
    static void OpenYsdkGift() { Lib().OpenYsdkGift(); }
    static bool IsOppoChannelWithForum() { return Lib().IsOppoChannelWithForum(); }
    static void OpenOppoForum() { Lib().OpenOppoForum(); }
    static void CheckVnGooglePromoRegister() { Lib().CheckVnGooglePromoRegister(); }
    static void GetVnPromoRegisterReward() { Lib().GetVnPromoRegisterReward(); }

private:
    // Returns a reference that is valid in either case, which is why none of the methods above
    // tests m_imp.
    static IVyxLib& Lib() {
        // Built on the first call, even if an implementation is registered. IVyxLib must therefore
        // stay free of pure virtual methods.
        static IVyxLib nobody;
        return m_imp ? *m_imp : nobody;
    }
};

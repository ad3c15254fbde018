/*
 * Turns static calls into calls by method name on one native interface class. When that class is
 * missing, Ask returns its first argument and Tell does nothing, so the literals here are the
 * fallback answers. The class and the platform object fetched from it stay in static members once
 * found; CallPlatformFunc works on that second object.
 */
#include "SDKLib.h"

#include "engine/Log.h"

const engine::NativeRef& SDKLib::JavaObject() {
    // A lookup that finds nothing leaves the reference empty, so the next call tries again.
    if (!m_javaObject) m_javaObject = engine::NativeClass("com.bramix.platform.PlatformInterface");
    return m_javaObject;
}

engine::NativeRef SDKLib::GetPlatformObjJO() {
    if (!m_platformObjJO) m_platformObjJO = Ask<engine::NativeRef>(nullptr, "GetPlatformObj");
    // Logged only when the interface class exists, because a phone without the layer is a normal
    // case.
    if (!m_platformObjJO && JavaObject()) engine::LogError("GetPlatformObjJO failed");
    return m_platformObjJO;
}

void SDKLib::SetListener(const std::string& sdkObjName) { Tell("SetListener", sdkObjName); }
bool SDKLib::Login() { return Ask<std::int32_t>(0, "doSdkLogin") != 0; }
void SDKLib::GameToPlatformLogout() { Tell("GameToPlatformLogout"); }
void SDKLib::DealMessage(std::int32_t type, const std::string& mess) { Tell("DealMessage", type, mess); }
// Here 0 means yes, the reverse of doSdkLogin, so the fallback is -1 to come out as false.
bool SDKLib::ExitGame() { return Ask<std::int32_t>(-1, "ExitGame") == 0; }
void SDKLib::Pay(const std::string& itemID, const std::string& itemName, const std::string& callbackUrl, std::int32_t num, float money,
                 const std::string& ext) {
    Tell("doSdkPay", itemID, itemName, callbackUrl, num, money, ext);
}
bool SDKLib::SupportSwitchAccount() { return Ask<bool>(true, "supportSwitchAccount"); }
std::string SDKLib::GetSdkCountryInfo() { return Ask<std::string>("", "GetSdkCountryInfo"); }
void SDKLib::ReqSpringGameFBAct(std::int32_t actType, bool isGetAwardBtn) { Tell("ReqSpringGameFBAct", actType, isGetAwardBtn); }
std::string SDKLib::GetChannelName() { return Ask<std::string>("", "getChannelName"); }
std::string SDKLib::GetVyxSdkCfg(const std::string& cfgName) { return Ask<std::string>("", "GetVyxSdkCfg", cfgName); }
void SDKLib::RequestPermission(const std::string& permission) { Tell("RequestPermission", permission); }
std::string SDKLib::GetLocalLanguage() { return Ask<std::string>("", "GetLocalLanguage"); }

bool SDKLib::CallPlatformFunc(const std::string& func, const std::vector<std::string>& args) {
    try {
        engine::NativeRef platform = GetPlatformObjJO();
        if (!platform) return false;
        engine::NativeValue answer = platform->Call(func, {args.begin(), args.end()});
        // An answer of another type than bool counts as false.
        return std::holds_alternative<bool>(answer) && std::get<bool>(answer);
    } catch (const engine::NativeError&) {
        return false;
    }
}

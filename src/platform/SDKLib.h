// Every call into the publisher's account layer. Where it is missing the answers are those of a player without it.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/Native.h"

class SDKLib {
public:
    // Names the node that gets the layer's messages.
    static void SetListener(const std::string& sdkObjName);

    static bool Login();
    static void GameToPlatformLogout();
    static void DealMessage(std::int32_t type, const std::string& mess);
    static bool ExitGame();
    static void Pay(const std::string& itemID, const std::string& itemName, const std::string& callbackUrl, std::int32_t num, float money,
                    const std::string& ext);
    static bool SupportSwitchAccount();
    static std::string GetSdkCountryInfo();
    static void ReqSpringGameFBAct(std::int32_t actType, bool isGetAwardBtn);
    static std::string GetChannelName();
    static std::string GetVyxSdkCfg(const std::string& cfgName);
    static void RequestPermission(const std::string& permission);
    static std::string GetLocalLanguage();

    // Functions of the layer's platform object, by name. What fails answers false.
    static bool CallPlatformFunc(const std::string& func, const std::vector<std::string>& args = {});

    // None where there is no such layer, and, with an error in the log, when it has no such object.
    static engine::NativeRef GetPlatformObjJO();

private:
    static const engine::NativeRef& JavaObject();
    template <class T, class... A> static T Ask(T missing, std::string_view method, const A&... args) {
        const engine::NativeRef& object = JavaObject();
        return object ? object->Ask<T>(method, args...) : missing;
    }
    template <class... A> static void Tell(std::string_view method, const A&... args) {
        if (const engine::NativeRef& object = JavaObject()) object->Tell(method, args...);
    }
    static inline engine::NativeRef m_javaObject, m_platformObjJO;
};

// What the program runs on, asked once at the start. All answers are no while no services are registered.
#pragma once

class VyxPlatform {
public:
    static void Init();

    static bool IsPcOrEditorPlatform() { return m_isPcOrEditor; }
    static bool IsEditorPlatform() { return m_isEditor; }
    static bool IsPcPlatform() { return m_isPc; }
    static bool IsAndroidPlatform() { return m_isAndroid; }
    static bool IsIosPlatform() { return m_isIos; }
    static bool IsSDKVersion() { return m_isSdk; }  // a store build with the publisher's account
    static bool IsUseAssetBundle() { return m_isUseAssetBundle; }
    static bool IsNotchScreen();

    static bool IsOppoChannel();
    static bool IsHuaWeiChannel();
    static bool IsChannelBag();  // a package of some store

    static void QuitGame();

    static inline bool DebugNotchScreen = false;  // as if the screen had a notch

private:
    static inline bool m_isPcOrEditor = false, m_isEditor = false, m_isPc = false, m_isAndroid = false, m_isIos = false, m_isSdk = false,
                       m_isUseAssetBundle = false, m_isNotchScreen = false;
};

/*
 * Asks the platform layer and the publisher's library once and keeps the answers in static flags,
 * which the getters then return without asking again. Init must run before the flags mean
 * anything. Only the questions about the channel go to the library at each call.
 */
#include "VyxPlatform.h"

#include <algorithm>

#include "GameCoreConfig.h"
#include "platform/DPlatform.h"
#include "platform/DVyxLib.h"

void VyxPlatform::Init() {
    m_isPcOrEditor = DPlatform::IsPcOrEditorPlatform();
    m_isEditor = DPlatform::IsEditorPlatform();
    m_isPc = DPlatform::IsPcPlatform();
    m_isAndroid = DPlatform::IsAndroidPlatform();
    m_isIos = DPlatform::IsIosPlatform();
    m_isSdk = DVyxLib::IsSDKVersion();
    m_isUseAssetBundle = GameCoreConfig::UseAssetBundle;
    m_isNotchScreen = DVyxLib::IsNotchinScreen();
}

bool VyxPlatform::IsNotchScreen() { return DebugNotchScreen || (m_isNotchScreen && !IsOppoChannel()); }
bool VyxPlatform::IsOppoChannel() { return DVyxLib::GetChannelName() == "oppo"; }
bool VyxPlatform::IsHuaWeiChannel() { return DVyxLib::GetChannelName() == "huawei"; }

bool VyxPlatform::IsChannelBag() {
    static constexpr std::string_view kStores[] = {"quicksdk", "oppo", "xiaomi", "huawei", "uc", "vivo", "nearme", "4399", "oppo_game"};
    std::string channel = DVyxLib::GetChannelName();
    // A part of the name is enough here, while IsOppoChannel wants the whole name: "oppo_game"
    // passes here but not there.
    return std::any_of(std::begin(kStores), std::end(kStores), [&](auto store) { return channel.find(store) != channel.npos; });
}

void VyxPlatform::QuitGame() { DPlatform::QuitGame(); }

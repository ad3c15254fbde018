#include "VyxPlatform.h"

#include "GameCoreConfig.h"
#include "engine/Loop.h"
#include "engine/Phone.h"

void VyxPlatform::Init() {
    const engine::Phone& phone = engine::Phone::Instance();
    m_isEditor = phone.platform == engine::Platform::Editor;
    m_isPc = phone.platform == engine::Platform::Pc;
    m_isAndroid = phone.platform == engine::Platform::Android;
    m_isIos = phone.platform == engine::Platform::Ios;
    m_isSdk = phone.storeBuild;
    m_isUseAssetBundle = GameCoreConfig::UseAssetBundle;
    m_isNotchScreen = phone.notch;
}

void VyxPlatform::QuitGame() { engine::Loop::Instance().Quit(); }

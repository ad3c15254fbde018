/*
 * Boots the normal game from its main scene. Start records the run mode in GameEnvInfo, prepares
 * the platform libraries, asset version and crash reports, and then hands over to AppDriver; after
 * that, Update only watches for the back key.
 */
#include "GameMain.h"

#include "core/DLogger.h"
#include "core/GameTickWatcher.h"
#include "engine/Input.h"
#include "engine/Phone.h"
#include "game/AppDriver.h"
#include "game/GameEnvDebug.h"
#include "platform/BaseLibMgr.h"
#include "platform/DCrashReport.h"
#include "platform/DVyxLib.h"
#include "platform/SDKCallback.h"
#include "platform/VyxNativeMgr.h"
#include "startup/AssetVersionMgr.h"
#include "startup/GameEnvInfo.h"

static const engine::RegisterComponent<GameMain> registered;

void GameMain::Start() {
    Owner().KeepAcrossScenes();  // the back key works everywhere
    // Overrides what the scene may have set through Fields, and has to come before InitGameEnv,
    // which copies the values.
    m_useLua = m_luaCoreFromSource = false;
    InitGameEnv();
    VyxNativeMgr::Init();
    BaseLibMgr::InitLib();
    AssetVersionMgr::Instance().Init();
    // Reads the asset version, so it must follow the Init above.
    DCrashReport::Init(DVyxLib::GetChannelName(), AssetVersionMgr::assetVersion());
    // Measures the logic's setup and the badge only, not the platform steps before it.
    const GameTickWatcher watch;
    AppDriver::Instance()->InitInGameMode();
    GameEnvDebug::ShowIfUnusual();
    DLogger::Error("Game start used time: {0}", watch.ElapseTime());
}

void GameMain::InitGameEnv() const {
    GameEnvInfo::m_enableLogicDebug = engine::Phone::Instance().developer;
    GameEnvInfo::m_runLua = m_useLua;
    // Without scripts the three flags below keep the values they had.
    if (!m_useLua) return;
    GameEnvInfo::m_luaFromSource = m_luaFromSource;
    GameEnvInfo::m_luaCoreFromSource = m_luaCoreFromSource;
    GameEnvInfo::m_luaDeepProfiler = m_openLuaProfile;
}

void GameMain::Update() {
    if (engine::Input::Instance().KeyDown(engine::Key::Escape)) SDKCallback::OnBackBtnClick();
}

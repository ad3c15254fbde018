#include "GameMain.h"

#include "startup/AssetVersionMgr.h"
#include "game/AppDriver.h"
#include "core/DLogger.h"
#include "core/GameTickWatcher.h"
#include "engine/Input.h"
#include "platform/BaseLibMgr.h"
#include "platform/DCrashReport.h"
#include "platform/DVyxLib.h"
#include "platform/SDKCallback.h"
#include "platform/VyxNativeMgr.h"

static const engine::RegisterComponent<GameMain> registered;

void GameMain::Start() {
    Owner().KeepAcrossScenes();  // the back key works everywhere
    VyxNativeMgr::Init();
    BaseLibMgr::InitLib();
    AssetVersionMgr::Instance().Init();
    DCrashReport::Init(DVyxLib::GetChannelName(), AssetVersionMgr::assetVersion());
    const GameTickWatcher watch;
    AppDriver::Instance()->InitInGameMode();
    DLogger::Error("Game start used time: {0}", watch.ElapseTime());
}

void GameMain::Update() {
    if (engine::Input::Instance().KeyDown(engine::Key::Escape)) SDKCallback::OnBackBtnClick();
}

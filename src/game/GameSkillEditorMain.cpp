/*
 * Boots the logic for the skill editor's scene: platform libraries and asset version first, then
 * the bundles, and AppDriver last, because it initialises the systems that build on them.
 */
#include "GameSkillEditorMain.h"

#include "game/AppDriver.h"
#include "platform/BaseLibMgr.h"
#include "platform/VyxNativeMgr.h"
#include "resources/ResourceStart.h"
#include "startup/AssetVersionMgr.h"

static const engine::RegisterComponent<GameSkillEditorMain> registered;

void GameSkillEditorMain::Start() {
    VyxNativeMgr::Init();
    BaseLibMgr::InitLib();
    AssetVersionMgr::Instance().Init();
    ResourceStart::OpenBundles();  // no other scene came before
    AppDriver::Instance()->InitInSkillEditorMode();
}

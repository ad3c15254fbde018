/*
 * Builds the list of logic systems and passes the lifecycle calls along it. Init fills the list
 * through RegistAllSystem and AddLogicSys, which initialises a system before storing it; the later
 * calls walk the list from front to back through ForAll. The list holds plain pointers to
 * singletons and owns none of them. Init has to come before Start and Update, which do nothing on
 * an empty list.
 */
#include "GameApp.h"

#include <algorithm>

#include "battle/ActorManager.h"
#include "battle/BattleSys.h"
#include "battle/CameraMgr.h"
#include "battle/EffectSys.h"
#include "battle/InPutSys.h"
#include "battle/RealTimeTalkMgr.h"
#include "battle/SceneSys.h"
#include "core/BehaviourSingleSystem.h"
#include "core/DLogger.h"
#include "devtools/DebugSys.h"
#include "economy/ShopSys.h"
#include "engine/Log.h"
#include "login/DataCenterSys.h"
#include "login/UnlockUIController.h"
#include "match/MatchSys.h"
#include "progression/DivisionDataMgr.h"
#include "progression/MedalDataMgr.h"
#include "progression/PlayerRankDataMgr.h"
#include "resources/DResources.h"
#include "social/ChatSys.h"
#include "social/FriendMgr.h"
#include "social/ReportMgr.h"
#include "ui/AudioSys.h"
#include "ui/LocalizationManager.h"
#include "ui/UISys.h"

// Their order is the order of every call, in every frame: the battle's camera, timers, languages, developer tools,
// windows, the player's data, sound, effects, actors, input, scenes, battles, and then the lobby's managers.
void GameApp::RegistAllSystem() {
    // The results are not looked at: a system that refuses is simply absent from the list, and
    // those after it are still registered.
    AddLogicSys(CameraFirstLateUpdate::Instance());
    AddLogicSys(BehaviourSingleSystem::Instance());
    AddLogicSys(LocalizationManager::Instance());
    AddLogicSys(DebugSys::Instance());
    AddLogicSys(UISys::Instance());
    AddLogicSys(DataCenterSys::Instance());
    AddLogicSys(AudioSys::Instance());
    AddLogicSys(EffectSys::Instance());
    AddLogicSys(ActorManager::Instance());
    AddLogicSys(InPutSys::Instance());
    AddLogicSys(SceneSys::Instance());
    AddLogicSys(BattleSys::Instance());
    AddLogicSys(MatchSys::Instance());
    AddLogicSys(ChatSys::Instance());
    AddLogicSys(FriendMgr::Instance());
    AddLogicSys(PlayerRankDataMgr::Instance());
    AddLogicSys(MedalDataMgr::Instance());
    AddLogicSys(ShopSys::Instance());
    AddLogicSys(DivisionDataMgr::Instance());
    AddLogicSys(UnlockUIController::Instance());
    AddLogicSys(ReportMgr::Instance());
}

void GameApp::Init() {
    // The pool is configured before the registration, because that already runs the OnInit of the
    // systems, which may load resources.
    DResources::InitCacheConfig();
    DResources::SetGoPoolEnable(true);
    DResources::SetPoolFullLog(false);
    RegistAllSystem();
}

bool GameApp::AddLogicSys(ILogicSys& logicSys) {
    // Systems are compared by address. A repeat is turned away before OnInit, so no listed system
    // is initialised twice.
    if (std::find(m_listLogicMgr.begin(), m_listLogicMgr.end(), &logicSys) != m_listLogicMgr.end()) {
        DLogger::Fatal("Repeat add logic system: {0}", logicSys.ClassName());
        return false;
    }
    // A system that refuses is not stored, so it gets no later call from here, not even OnDestroy.
    if (!logicSys.OnInit()) {
        DLogger::EditorFatal("{0} Init failed", logicSys.ClassName());
        return false;
    }
    // Stored only after OnInit has returned, so a system that is registered from within another's
    // OnInit stands before it in the list.
    m_listLogicMgr.push_back(&logicSys);
    return true;
}

template <class F> void GameApp::ForAll(F call) {
    // The count is taken once and the access goes by index, so a system added during a pass
    // neither upsets the loop nor takes part yet: with 21 systems and one added, this pass still
    // makes 21 calls.
    for (std::size_t i = 0, count = m_listLogicMgr.size(); i < count; ++i) engine::Guard(m_listLogicMgr[i]->ClassName(), [&] { call(*m_listLogicMgr[i]); });
}

void GameApp::Start() {
    ForAll([](ILogicSys& system) { system.OnStart(); });
}
void GameApp::Update() {
    ForAll([](ILogicSys& system) { system.OnUpdate(); });
}
void GameApp::LateUpdate() {
    ForAll([](ILogicSys& system) { system.OnLateUpdate(); });
}
void GameApp::RoleLogout() {
    ForAll([](ILogicSys& system) { system.OnRoleLogout(); });
}
void GameApp::OnApplicationPause(bool pause) {
    ForAll([=](ILogicSys& system) { system.OnApplicationPause(pause); });
    // This manager is not in the list, so it has to be told separately, after all the systems.
    RealTimeTalkMgr::Instance().OnPauseOrOnResume(pause);
}
void GameApp::Destroy() {
    // Runs front to back like the other calls, not in reverse: a system ends before those
    // registered after it. The list keeps its entries.
    ForAll([](ILogicSys& system) { system.OnDestroy(); });
}

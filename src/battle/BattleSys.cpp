/*
 * Owns the match the player is in and moves the client between lobby and battle. StartEnterRoom
 * replaces a room that is still there with a fresh one and starts its connection. The scene
 * callbacks registered in OnInit then pass the entered scene on to that room, or bring the player
 * back through LeaveRoom when the scene fails. m_battleRoom is the shared state and is empty
 * outside a match, so the frame and scene handlers test it first.
 */
#include "BattleSys.h"

#include "BattleConfig.h"
#include "BattleContext.h"
#include "SceneSys.h"
#include "battle/RealTimeTalkMgr.h"
#include "events/ICommUI.h"
#include "login/DataCenterSys.h"
#include "social/FriendMgr.h"
#include "ui/UISys.h"

class GameMainUI;

bool BattleSys::OnInit() {
    SceneSys::Instance().OnEnterSceneCallback.Add({this, &BattleSys::OnSceneEnter});
    SceneSys::Instance().OnSceneFailedCallback.Add({this, &BattleSys::OnSceneFailed});
    RealTimeTalkMgr::Instance().Init();
    BattleConfig::Init();
    return true;
}

void BattleSys::OnUpdate() {
    BattleContext::Update();
    if (m_battleRoom) m_battleRoom->OnUpdate();
}

void BattleSys::StartEnterRoom(const net::BattleRoomInfo& roomInfo, BattleRoom::DebugParam debugParam) {
    // LeaveRoom closes the loading window, so it has to run before ShowLoadingUI below; the other
    // way round the new match would load without that window.
    if (m_battleRoom) LeaveRoom();
    RealTimeTalkMgr::Instance().TeamRoomLeave();
    FriendMgr::Instance().ForgetBattleEndBooty();  // the next result is not that of the last match
    GameEvent::Get<ICommUI>()->ShowLoadingUI({});
    m_battleRoom = engine::Make<BattleRoom>();
    m_battleRoom->Create();
    m_battleRoom->StartConnectBattle(roomInfo, std::move(debugParam));
}

void BattleSys::StartTestBattle(std::uint32_t roomId, BattleRoom::DebugParam debugParam) {
    const auto world = DataCenterSys::Instance().DirMgr().GetSelectWorldInfo();
    if (!world || !world->debugBattleSvrAddr) return DLogger::Warning("Invalid battle svr address");
    // debugParam is read here, so it must not be null, although StartEnterRoom accepts null.
    const auto map = static_cast<std::int32_t>(debugParam->DebugMap);
    StartEnterRoom({.SvrAddr = *world->debugBattleSvrAddr, .RoomID = roomId, .MapID = map}, debugParam);
}

void BattleSys::LeaveRoom() {
    // Has to be read before the next line, which moves the room out and leaves m_battleRoom empty
    // while Destroy runs.
    const bool hadRoom = static_cast<bool>(m_battleRoom);
    if (engine::Own<BattleRoom> room = std::move(m_battleRoom)) room->Destroy();
    RealTimeTalkMgr::Instance().OnSceneLeave();
    GameEvent::Get<ICommUI>()->CloseLoadingUI();
    if (!SceneSys::Instance().ChangeToHomeScene()) {
        // It never came to the map. After a login straight into a match nothing stands behind it.
        if (hadRoom && DataCenterSys::Instance().CurPlayerData() && !UISys::Mgr().GetUIWindowByType(engine::ClassName<GameMainUI>()))
            GameEvent::Get<ICommUI>()->ShowGameMainUI();
        return;
    }
    UISys::Mgr().CloseAllWindow(false);
    GameEvent::Get<ICommUI>()->ShowGameMainUI();
}

void BattleSys::OnSceneEnter(std::string sceneName) {
    if (m_battleRoom) m_battleRoom->OnSceneEnter(sceneName);
    RealTimeTalkMgr::Instance().OnSceneEnter();
    RealTimeTalkMgr::Instance().CheckOnCtrlActorDie();
}

// A map that this client does not have: better back in the lobby than behind the loading window for good.
void BattleSys::OnSceneFailed(std::string sceneName) {
    if (!m_battleRoom) return;
    // Logged before LeaveRoom, because that destroys the room whose m_mapId is read here.
    DLogger::Warning("no scene {0} for map {1}", sceneName, m_battleRoom->m_mapId);
    LeaveRoom();
    constexpr std::int32_t kTextEnterFailed = 20020019;
    UISys::Mgr().ShowTipMsg(kTextEnterFailed);
}

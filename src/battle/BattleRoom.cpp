/*
 * Takes the player from connecting to a match server to standing on its map, and out again.
 * m_status drives this: the connection, the login answer, the loaded scene and the server's notice
 * each move it one step, and handlers that find an unexpected status mostly log or return.
 * OnUpdate leaves the room when a step that waits for the server takes too long. The parameters
 * given to StartConnectBattle are kept, so that each retry can use them again.
 */
#include "BattleRoom.h"

#include <algorithm>

#include "BattleClient.h"
#include "BattleContext.h"
#include "BattleSys.h"
#include "LevelLogic.h"
#include "SceneSys.h"
#include "core/DEngineUtil.h"
#include "core/GameTime.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "core/VyxUtil.h"
#include "engine/Loop.h"
#include "events/IBattleUI.h"
#include "events/ICommUI.h"
#include "events/IMatchUI.h"
#include "login/DataCenterSys.h"
#include "match/MapConfigMgr.h"
#include "ui/ConfirmParam.h"
#include "ui/Tip_NetDisconn.h"
#include "ui/UISys.h"

class BattleResultUI;

using enum BattleRoomStatus;

namespace {

constexpr std::int32_t kTextOk = 20010001, kTextNotice = 20010029, kTextNotReached = 20020019, kTextLoggedOut = 20020030, kTextRejoin = 20020059,
                       kTextTryAgain = 20020061;

std::shared_ptr<ConfirmParam> Notice(std::string content, engine::Handler<> confirm) {
    auto param = std::make_shared<ConfirmParam>();
    param->m_MedalID = kTextNotice;
    param->m_content = std::move(content);
    param->BtnText = TextConfigMgr::Instance().GetText(kTextOk);
    param->m_confirmCallback = std::move(confirm);
    return param;
}

// Why the server let the player go.
std::string ReasonText(const net::CSLogoutRoomRes& msg) {
    // The server's own words are used for reason 0, otherwise the text table. Reason 6 with detail
    // 3 looks up 20020036 and appends "(3)"; without such a text it becomes "system error:
    // 20020036(3)". The clamp maps negative reasons to the first text.
    std::string text = msg.GameReason == 0 ? msg.GameReasonStr : "";
    const std::int32_t textId = kTextLoggedOut + std::clamp(msg.GameReason, 0, 1000);
    if (text.empty()) text = TextConfigMgr::Instance().GetText(textId);
    if (text.empty()) text = engine::Format("system error: {0}", textId);
    return msg.GameDetailReason > 0 ? text + engine::Format("({0})", msg.GameDetailReason) : text;
}

}  // namespace

// The battle object exists from the start, but is set up in OnSceneEnter, so until then
// IsCreated() is what tells the two apart.
BattleRoom::BattleRoom() : m_battle(engine::Make<Battle>()) {}

void BattleRoom::SetStatus(BattleRoomStatus status) {
    // Setting the same status again does not restart the clock that OnUpdate reads.
    if (status == m_status) return;
    m_status = status;
    m_statusTime = GameTime::time;
}

// ---- the connection

void BattleRoom::Create() {
    // A client left from an earlier room goes first, so that the handlers are registered with the
    // new one.
    BattleClient::Destroy();
    BattleClient::Instance().Create(this);
    RegCmdHandle();
    constexpr int kFrameRate = 60;
    engine::Loop::Instance().SetFrameRate(kFrameRate, false);
}

void BattleRoom::RegCmdHandle() {
    BattleClient& client = BattleClient::Instance();
    client.RegCmdHandle({this, &BattleRoom::HandleLoginRoomRes});
    client.RegCmdHandle({this, &BattleRoom::HandleLogoutRoomRes});
    client.RegCmdHandle({this, &BattleRoom::HandleNotifyEnterMapScene});
    client.RegCmdHandle({this, &BattleRoom::HandleBattleRoomStatus});
    client.RegCmdHandle({this, &BattleRoom::HandleNotifyUseBattleSideCard});
}

void BattleRoom::Destroy() {
    // The timer would otherwise call back into a room that is being taken down.
    GameTimerMgr::Instance().DestroyTimer(m_retryTimer);
    if (m_battle) m_battle->Destroy();
    m_battle.reset();
    BattleContext::Destroy();
    End();
    constexpr int kFrameRate = 30;
    engine::Loop::Instance().SetFrameRate(kFrameRate, false);
}

void BattleRoom::StartConnectBattle(const net::BattleRoomInfo& roomInfo, DebugParam debugParam) {
    // A new match starts with its full number of automatic retries.
    ResetRetryData();
    m_enterParam = roomInfo;
    m_debugParam = std::move(debugParam);
    Connect();
}

void BattleRoom::Connect() {
    SetStatus(StatusConnect);
    // SetStatus skips this if the room was connecting already, yet the new attempt needs its own
    // ten seconds.
    m_statusTime = GameTime::time;
    BattleClient::Instance().Connect(m_enterParam.SvrAddr.SvrIP, m_enterParam.SvrAddr.SvrPort, false);
}

void BattleRoom::ResetRetryData() {
    m_retryConnectCount = 0;
    GameTimerMgr::Instance().DestroyTimer(m_retryTimer);
}

void BattleRoom::OnRetryLoginBattle() {
    // The timer, the disconnect window and the returning lobby can all ask for a retry. The first
    // one moves the status to StatusConnect, and later ones end here.
    if (m_status != StatusInit) return;
    DLogger::Warning("retry connect battle: {0}:{1}", m_enterParam.SvrAddr.SvrIP, m_enterParam.SvrAddr.SvrPort);
    Connect();
}

void BattleRoom::OnLobbyIsBack() {
    // A room that failed to connect logs in anew, and one that is still connecting is left to
    // finish. Beyond that, a reconnect is started only if the client is not entered.
    if (m_status == StatusInit) OnRetryLoginBattle();
    else if (m_status != StatusConnect && !BattleClient::Instance().IsEntered()) StartReconnectBattle();
}

// The room would keep the player from every other one.
void BattleRoom::OnCancelRelogin() { BattleSys::Instance().LeaveRoom(); }

void BattleRoom::StartReconnectBattle() { BattleClient::Instance().Reconnect(); }

void BattleRoom::OnBattleConnectFailed(std::int32_t errCode, bool /*reconnect*/) {
    if (m_status != StatusConnect) return;
    // Back to StatusInit, without which OnRetryLoginBattle would do nothing.
    SetStatus(StatusInit);
    // The first two failures retry by themselves and the third asks the player. The count is not
    // cleared by the player's retry, so if that fails too, the window returns at once.
    if (m_retryConnectCount > 1) {
        GameEvent::Get<ICommUI>()->CloseLoadingUI();
        UISys::Mgr().ShowWindow<Tip_NetDisconn>()->InitDisconnInfo(kTextTryAgain, errCode, {this, &BattleRoom::OnRetryLoginBattle},
                                                                   {this, &BattleRoom::OnCancelRelogin});
        return;
    }
    ++m_retryConnectCount;
    GameTimerMgr::Instance().DestroyTimer(m_retryTimer);
    // The retry comes from a timer, not from inside the connection's own failure callback.
    m_retryTimer = GameTimerMgr::Instance().CreateOnceFrameTimer("BattleRoom AutoReconnect", {this, &BattleRoom::OnRetryLoginBattle});
}

void BattleRoom::OnUpdate() {
    constexpr float kLoginSeconds = 10, kEnterSeconds = 30;
    // StatusConnect also covers the wait for the login answer: entered at 100, it expires after
    // 110. StatusLogined has no limit, since loading the scene depends on the player's device.
    const bool isLate = (m_status == StatusConnect && GameTime::time > m_statusTime + kLoginSeconds) ||
                        (m_status == StatusWaitSvrEnterScene && GameTime::time > m_statusTime + kEnterSeconds);
    if (!isLate) return;
    BattleSys::Instance().LeaveRoom();
    UISys::Mgr().ShowTipMsg(kTextNotReached);
    DLogger::Error("Battle Client login timeout");
}

// ---- the way in

void BattleRoom::OnBattleConnected(bool reconnect) {
    // A later loss of the connection gets its automatic retries afresh.
    ResetRetryData();
    net::CSLoginRoomReq request{.RoomID = static_cast<std::int32_t>(m_enterParam.RoomID),
                                .Reconnect = reconnect,
                                .NetworkType = static_cast<std::uint8_t>(GameClientBase::GetNetworkType())};
    // Without a room in the parameters, the one from the last login answer is rejoined.
    if (reconnect && request.RoomID == 0) request.RoomID = m_roomId;
    DataCenterSys::Instance().CurPlayerData()->FillUinInfo(request.UinInfo);
    if (m_debugParam) {
        request.IsDebugMode = 1;
        request.DebugParam = *m_debugParam;
    }
    BattleClient::Instance().SendCSMsg(std::move(request));
}

void BattleRoom::HandleLoginRoomRes(CSMsgResult result, Msg<net::CSLoginRoomRes> msg) {
    if (result != CSMsgResult::NoError) return;
    if (msg->Result.Ret != 0) {
        UISys::Mgr().ShowTipMsg(msg->Result);
        return BattleSys::Instance().LeaveRoom();
    }
    BattleClient& client = BattleClient::Instance();
    client.SetWatchReconnect(true);
    SetStatus(StatusLogined);  // before the scene: entering one that stands already happens at once
    m_mapId = msg->MapID;
    m_battleID = msg->BattleID;
    m_roomId = msg->RoomID;
    // Has to be stored before the scene changes, because OnSceneEnter sends it back to the server.
    m_mapObjId = msg->MapObjID;
    m_currUin = msg->UinInfo;
    client.SetSimpleEncKey(msg->SimpleEncKey);
    client.SetStatus(GameClientStatus::StatusEnter);

    const std::string scene = MapConfigMgr::Instance().GetSceneResNameByMapID(m_mapId);
    // A map without a scene is reported through the same callback as a scene that fails to load.
    if (scene.empty()) return SceneSys::Instance().OnSceneFailedCallback.Send(scene);
    SceneSys::Instance().ChangeScene(scene, true);
}

void BattleRoom::OnSceneEnter(const std::string& sceneName) {
    if (m_status != StatusLogined) return DLogger::Error("invalid room status on scene loaded: {0}, SceneName: {1}", static_cast<int>(m_status), sceneName);
    // After a reconnect the battle is still there and must not be set up a second time.
    if (!m_battle->IsCreated()) m_battle->Create(this, engine::Make<LevelLogic>());
    BattleClient::Instance().SendCSMsg(net::CSMapSceneLoadedReq{.MapObjID = m_mapObjId});
    SetStatus(StatusWaitSvrEnterScene);
}

void BattleRoom::HandleNotifyEnterMapScene(CSMsgResult /*result*/, Msg<net::CSMapNotifyEnterMapScene> msg) {
    if (m_status != StatusWaitSvrEnterScene) return DLogger::Error("room status invalid[{0}] cant change map", static_cast<int>(m_status));
    // The result is ignored here, so the message itself is checked. A notice for another map
    // object does not start the battle.
    if (!msg || msg->MapObjID != static_cast<std::uint32_t>(m_mapObjId)) return DLogger::Warning("HandleNotifyEnterMap failed, mapObjID not match");
    SetStatus(StatusEnterScene);
    m_battle->StartEnterScene();
}

// ---- inside

void BattleRoom::HandleBattleRoomStatus(CSMsgResult /*result*/, Msg<net::CSBattleNotifyRoomStatus> msg) {
    if (!msg || msg->RoomID != m_roomId) return;
    // Points at the part inside the message while sharing ownership of the whole, so the data
    // lives as long as somebody holds it.
    m_battleStatusData = {msg, &msg->BattleStatusData};
    GameEvent::Get<IBattleUI>()->OnBattleRoomStatusChange();
}

void BattleRoom::HandleNotifyUseBattleSideCard(CSMsgResult result, Msg<net::CSNotifyUseBattleSideCard> msg) {
    if (!VyxUtil::CheckHaveError(result, msg)) GameEvent::Get<IMatchUI>()->OnBattleSideCardNumChanged(msg);
}

// ---- the way out

void BattleRoom::HandleLogoutRoomRes(CSMsgResult result, Msg<net::CSLogoutRoomRes> msg) {
    constexpr std::int32_t kMayRejoin = 2, kLeft = 6, kMatchOver = 16;
    if (result != CSMsgResult::NoError) return;
    // Neither time limit in OnUpdate applies to this status, and a failed connection is ignored in
    // it, so the player can take time to answer.
    SetStatus(StatusWaitLeave);
    GameEvent::Get<ICommUI>()->CloseLoadingUI();
    DLogger::Warning("logout room resout reason: {0}", msg->GameReason);
    const engine::Handler<> leave(&BattleSys::Instance(), &BattleSys::LeaveRoom);
    if (msg->GameReason == kMayRejoin) {
        auto question = Notice(TextConfigMgr::Instance().GetText(kTextRejoin), {this, &BattleRoom::StartReconnectBattle});
        question->m_cancelCallback = leave;
        // Returns before the client is destroyed, because accepting reconnects through it.
        return GameEvent::Get<ICommUI>()->ShowConfirmUI(question);
    }
    // From here on there is no rejoining, so the connection is closed before the player is told.
    BattleClient::Destroy();
    if (msg->GameReason == kMatchOver && UISys::Mgr().GetUIWindowByType(engine::ClassName<BattleResultUI>())) return;  // it has a way out of its own
    if (msg->GameReason == kLeft) return BattleSys::Instance().LeaveRoom();
    auto notice = Notice(ReasonText(*msg), leave);
    notice->ShowCloseBtn = false;
    notice->m_cancelCallback = leave;  // the back key
    GameEvent::Get<ICommUI>()->ShowConfirmUI(notice);
}

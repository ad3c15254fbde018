/*
 * Runs one match from Create to Destroy: it owns the managers, cameras, light and level logic,
 * starts and ends them in a fixed order, and answers questions about the room and its players.
 * Server messages reach the handlers set up by RegCmdHandle, which change actors or managers and
 * tell the UI through GameEvent. BattleContext shares the camera manager and the steered player
 * with other code, so Create fills it and Destroy empties it. Create must come before
 * StartEnterScene, which needs the camera manager.
 */
#include "Battle.h"

#include <algorithm>
#include <cmath>

#include "ActorEventHelper.h"
#include "ActorManager.h"
#include "BattleBaseLogic.h"
#include "BattleChatMgr.h"
#include "BattleClient.h"
#include "BattleContext.h"
#include "BattleLight.h"
#include "BattleMeetingSys.h"
#include "BattleRoom.h"
#include "CameraMgr.h"
#include "EventSys.h"
#include "GamePlayer.h"
#include "KillMgr.h"
#include "LevelLogic.h"
#include "RoomPlayerMgr.h"
#include "SceneItemMgr.h"
#include "SecurityCamMgr.h"
#include "TargetActorChecker.h"
#include "TransferMgr.h"
#include "core/VyxUtil.h"
#include "devtools/DebugSys.h"
#include "events/IBattleUI.h"
#include "events/ICommUI.h"
#include "protocol/Map.h"
#include "resources/DResources.h"
#include "tasks/TaskSys.h"
#include "ui/UISys.h"

namespace {

// Tells the player why there is no message.
bool Failed(CSMsgResult result) {
    if (result == CSMsgResult::NoError) return false;
    UISys::Mgr().ShowTipMsg(result);
    return true;
}

engine::Ref<engine::Node> FindSceneNode(std::string_view name, std::string_view complaint) {
    const engine::Ref<engine::Node> node = engine::Node::FindInScenes(name);
    DLogger::EditorAssert(static_cast<bool>(node), "{0}{1}", complaint, name);
    return node;
}

}  // namespace

// These parts exist from construction on; the cameras, the light, the connection logic and the
// level logic come only with Create. The leading :: picks the class where a member of Battle has
// the same name.
Battle::Battle()
    : m_targetChecker(engine::Make<::TargetActorChecker>()),
      m_playerMgr(std::make_unique<RoomPlayerMgr>()),
      m_meetingSys(engine::Make<BattleMeetingSys>()),
      m_chatMgr(engine::Make<BattleChatMgr>()),
      m_killMgr(engine::Make<::KillMgr>()),
      m_transferMgr(engine::Make<::TransferMgr>()),
      m_taskSys(engine::Make<::TaskSys>()),
      m_eventSys(engine::Make<::EventSys>()) {}
// Defined where RoomPlayerMgr is a complete type, as std::unique_ptr needs in order to delete it.
// It does not call Destroy.
Battle::~Battle() = default;

// The order of both is fixed: later parts find the earlier ones.
void Battle::Create(engine::Ref<BattleRoom> room, engine::Own<LevelLogic> logic) {
    m_room = room;
    m_logic = std::move(logic);
    m_isDestroy = false;
    m_baseLibLogic = engine::Make<BattleBaseLogic>();
    m_baseLibLogic->Create(BattleClient::Instance().BaseConnect());
    // The player who is steered is also the one watched at the start.
    BattleContext::CtrlUin = BattleContext::ViewUin = room->m_currUin;
    m_battleRoot = engine::Node::Create("BattleRoot");

    m_cameraMgr = engine::Make<::CameraMgr>();
    m_cameraMgr->Init(FindSceneNode("CameraRoot", "找不到相机节点 "), FindSceneNode("BornCameraPos", "找不到相机出生位置节点 "));
    m_securityCamMgr = engine::Make<::SecurityCamMgr>();
    m_securityCamMgr->Init(FindSceneNode("SecurityCam", "找不到相机节点 "));
    BattleContext::SetCameraMgr(m_cameraMgr.get());

    SceneItemMgr::Instance().ClearDic();
    m_light = engine::Make<BattleLight>();
    m_light->OnEnterBattle();
    m_chatMgr->OnInit();
    // Registered before the level logic enters, so that a message handled from then on finds its
    // handler.
    RegCmdHandle();
    m_logic->OnLevelEnter();
    m_targetChecker->OnLevelEnter();
    m_taskSys->OnEnterBattle();
    m_eventSys->OnEnterBattle();
    m_killMgr->OnEnterBattle();
    // Comes after the parts have entered: what they use is loaded by then, and leftovers of the
    // setup can go.
    VyxUtil::CollectGC();
    DResources::UnloadUnusedAssets();
    DebugSys::Instance().SetHeadText(engine::Format("{0}", room->m_roomId));
}

void Battle::Destroy() {
    // A second call would reach for m_logic, which the first one has reset.
    if (m_isDestroy) return;
    // The logic leaves first, while the cameras, the light and the managers have not yet left the
    // battle.
    m_logic->OnLevelLeave();
    m_logic.reset();
    m_cameraMgr->OnLeaveBattle();
    m_securityCamMgr->OnLeaveBattle();
    m_targetChecker->OnLeaveBattle();
    m_light->OnLeaveBattle();
    m_chatMgr->OnDestory();
    m_meetingSys->OnDestory();
    m_taskSys->OnLeaveBattle();
    m_eventSys->OnLeaveBattle();
    m_killMgr->OnLeaveBattle();
    SceneItemMgr::Instance().ClearDic();
    m_baseLibLogic->Destroy();
    if (m_battleRoot) m_battleRoot->Destroy();
    m_isDestroy = true;
    BattleContext::SetCameraMgr(nullptr);
    BattleContext::CtrlUin = BattleContext::ViewUin = {};
    DebugSys::Instance().SetHeadText("");
}

void Battle::StartEnterScene() {
    // Closing comes first, or it would take down the battle UI that is opened next.
    UISys::Mgr().CloseAllWindow(false);
    GameEvent::Get<IBattleUI>()->ShowBattleMainUI();
    GameEvent::Get<ICommUI>()->OnLoadFinish();
    m_cameraMgr->OnEnterBattle();
}

void Battle::Update() {
    if (m_baseLibLogic) m_baseLibLogic->Update();
}

engine::Ref<CameraMgr> Battle::CameraMgr() const { return m_cameraMgr.get(); }
engine::Ref<SecurityCamMgr> Battle::SecurityCamMgr() const { return m_securityCamMgr.get(); }
engine::Ref<BattleBaseLogic> Battle::BaseLibLogic() const { return m_baseLibLogic.get(); }

// ---- the room and its players

std::int32_t Battle::GetMapID() const { return m_room ? m_room->m_mapId : 0; }
std::shared_ptr<const net::CSBattleStatusData> Battle::GetSvrRoomStatusData() const { return m_room ? m_room->BattleStatusData() : nullptr; }
std::int32_t Battle::GetSvrRoomStatus() const {
    const auto data = GetSvrRoomStatusData();
    // Without a room or its data the answer is 0, which callers cannot tell from a status of 0.
    return data ? data->LevelStatus : 0;
}

std::vector<Battle::Player> Battle::GetAllRoomPlayerInfo() const { return m_playerMgr->GetAllPlayerInfo(); }
Battle::Player Battle::GetRoomPlayerInfoByUin(std::uint32_t uin) const { return m_playerMgr->GetPlayerInfo(uin); }
Battle::Player Battle::GetCurPlayerInfo() const { return GetRoomPlayerInfoByUin(BattleContext::CtrlUin.Uin); }

// The place in the player manager's list. With uins 7, 9 and 4, uin 4 gives 2; an unknown uin
// gives 0, just like the first player.
std::int32_t Battle::GetPlayerSortIdx(std::uint32_t uin) const {
    const std::vector<Player> players = GetAllRoomPlayerInfo();
    const auto found = std::ranges::find_if(players, [=](const Player& player) { return player->m_uin.Uin == uin; });
    return found == players.end() ? 0 : static_cast<std::int32_t>(found - players.begin());
}

std::vector<Battle::Player> Battle::GetBattlePlayerInfoBySide(std::int32_t side) const {
    std::vector<Player> players = GetAllRoomPlayerInfo();
    // Works on its own copy of the list, so the manager's stays whole, and the order is kept.
    std::erase_if(players, [=](const Player& player) { return player->m_side != side; });
    return players;
}

std::vector<std::uint32_t> Battle::GetSurvivePlayerUinList() const { return m_playerMgr->GetSurvivePlayerUinList(); }
std::int32_t Battle::GetWolfCnt() const { return m_playerMgr->GetWolfCnt(); }

void Battle::RefreshCtrlActorVisible() {
    // The logic is missing before Create and after Destroy.
    if (m_logic) m_logic->RefreshCtrlActorVisible();
}

// Without a light nothing is in sight, and z plays no part.
bool Battle::IsInSight(const VyxVector3& place) const { return m_light && m_light->IsInSight({place.x, place.y}); }

void Battle::ReflashMeetingState() {
    for (std::uint32_t uin : GetSurvivePlayerUinList())
        if (engine::Ref<GameActor> actor = ActorManager::Instance().GetGamePlayerByUin(uin)) {
            actor->SetMeetingState();
            // Breaks off walks, strikes and the use of vents; who is idle, falling or appearing
            // keeps his state. Leaving ActorUsePipelineState also undoes its hiding.
            ActorEventHelper::SendActorStateChange(actor, ActorStateEvent::Actor_ForceChangeIdle);
        }
}

// ---- what the server tells

void Battle::RegCmdHandle() {
    m_meetingSys->RegCmdHandle();
    m_chatMgr->RegCmdHandle();
    BattleClient& client = BattleClient::Instance();
    // No message id is given, so the message type in each method's signature settles what it
    // receives.
    client.RegCmdHandle({this, &Battle::HandleBattlePlayerData});
    client.RegCmdHandle({this, &Battle::HandleNotifyBattleRunData});
    client.RegCmdHandle({this, &Battle::HandleKillRes});
    client.RegCmdHandle({this, &Battle::HandleNotifyKillCivilian});
    client.RegCmdHandle({this, &Battle::HandleBattleEndNotify});
    client.RegCmdHandle({this, &Battle::HandleWolfUsePipe});
    client.RegCmdHandle({this, &Battle::HandleMapActorTransfer});
    client.RegCmdHandle({this, &Battle::HandleNotifyPlayerClock});
    client.RegCmdHandle({this, &Battle::HandleNotifyPlayerLongNotMove});
    client.RegCmdHandle({this, &Battle::HandlePlayerLeaveRoom});
}

void Battle::HandleBattlePlayerData(CSMsgResult /*result*/, Msg<net::CSBattleNotifyPlayerData> msg) {
    // The result is not looked at here: without a message the update is dropped, with no tip and
    // no word to the UI.
    if (!msg) return;
    m_playerMgr->UpdatePlayerData(*msg);
    GameEvent::Get<IBattleUI>()->OnBattlePlayerDataChg();
}

void Battle::HandleNotifyBattleRunData(CSMsgResult /*result*/, Msg<net::CSBattleNotifyBattleRunData> msg) {
    if (!msg) return;
    m_playerMgr->UpdatePlayerData(*msg);
    GameEvent::Get<IBattleUI>()->OnBattlePlayerDataChg();
}

void Battle::HandleKillRes(CSMsgResult result, Msg<net::CSWolfKillCivilianRes> msg) {
    if (Failed(result)) return;
    // Failed covers a request that brought no usable reply, while Ret is a refusal inside one.
    // Even then LeftTime is taken over, so the cooldown follows the server.
    if (msg->Result.Ret != 0) UISys::Mgr().ShowTipMsg(msg->Result);
    m_killMgr->SetCDLeftTime(static_cast<std::int32_t>(msg->LeftTime));
}

void Battle::HandleNotifyKillCivilian(CSMsgResult result, Msg<net::CSNotifyWolfKillCivilian> msg) {
    if (Failed(result)) return;
    const engine::Ref<GameActor> caster = ActorManager::Instance().GetActorByActorGID(msg->CasterActorGID);
    // Both actors must be known here: if either is missing, the kill is dropped and the target
    // does not start to die.
    if (!caster) return DLogger::Error("invalid caster actor: {0}", msg->CasterActorGID);
    const engine::Ref<GameActor> target = ActorManager::Instance().GetActorByActorGID(msg->TargetActorGID);
    if (!target) return DLogger::Error("invalid target actor: {0}", msg->TargetActorGID);
    // Shown only when the steered actor is the one killed.
    if (target == BattleContext::CtrlActor()) GameEvent::Get<IBattleUI>()->ShowKillUI(caster, target);
    m_killMgr->PlaySlaveKill(caster, target);
    // Comes last, so PlaySlaveKill is called before the target's dying starts.
    target->StartDie();
}

void Battle::HandleBattleEndNotify(CSMsgResult result, Msg<net::CSBattleEndNotify> msg) {
    if (!Failed(result)) GameEvent::Get<IBattleUI>()->ShowBattleResultUI(msg);
}

void Battle::HandleWolfUsePipe(CSMsgResult result, Msg<net::CSNotifyWolfUsePipe> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    const engine::Ref<GameActor> actor = ActorManager::Instance().GetActorByActorGID(msg->ActorGID);
    if (!actor) return;
    // Any value but 1 counts as coming out.
    const bool isEnter = msg->IsEnter == 1;
    actor->UsePipeline(isEnter, msg->TargetNpcID);
    if (actor == BattleContext::CtrlActor()) GameEvent::Get<IBattleUI>()->UsePipeline(isEnter, msg->TargetNpcID);
    const net::CSMapVector3& at = msg->Tranform.Pos;
    // The server's position is applied on the way in and out alike, for other actors as well as
    // the steered one.
    actor->SetPositionFromSvr(at.x, at.y, at.z);
}

void Battle::HandleMapActorTransfer(CSMsgResult result, Msg<net::CSNotifyMapActorTransfer> msg) {
    if (Failed(result)) return;
    const engine::Ref<GameActor> actor = ActorManager::Instance().GetActorByActorGID(msg->ActorGID);
    if (!actor) return;
    const net::CSMapTransform& place = msg->MoveData.CurTrans;
    actor->SetPositionFromSvr(place.Pos.x, place.Pos.y, place.Pos.z);
    // NaN or infinity in either part sends no new direction. With a Forward of (0, NaN) the actor
    // is still moved, but not turned.
    if (std::isfinite(place.Forward.x) && std::isfinite(place.Forward.y)) ActorEventHelper::SendCtrlSetPlayerDir(actor, place.Forward.x, place.Forward.y);
}

void Battle::HandleNotifyPlayerClock(CSMsgResult result, Msg<net::CSNotifyPlayerClock> msg) {
    constexpr std::uint32_t kAfterStart = 1, kAfterMeeting = 2;
    if (Failed(result)) return;
    // Both kinds set the same kill cooldown; other clock types have no effect here.
    if (msg->ClockType == kAfterStart || msg->ClockType == kAfterMeeting) m_killMgr->SetCDLeftTime(msg->LeftTime);
}

void Battle::HandleNotifyPlayerLongNotMove(CSMsgResult result, Msg<net::CSNotifyPlayerLongNotMove> msg) {
    if (Failed(result)) return;
    // Stored first, since OnKickTimeChange carries no value and listeners have to fetch it.
    m_kickTime = msg->KickTime;
    GameEvent::Get<IBattleUI>()->OnKickTimeChange();
}

void Battle::HandlePlayerLeaveRoom(CSMsgResult result, Msg<net::CSNotifyPlayerLeaveRoom> msg) {
    // Just the name goes to the UI; the list of players is not changed here.
    if (!Failed(result)) GameEvent::Get<IBattleUI>()->OnPlayerLeaveDataChange(msg->RoleName);
}

// A match, from the loaded map to the way home. It owns all that exists only while it runs.
//
//     engine::Ref<Battle> battle = BattleContext::CurBattle();   // none outside a match
//     if (battle) battle->MeetingSys().BattleVoteReq(false, uin);
#pragma once
#include <vector>

#include "BattlePlayerInfo.h"
#include "engine/Node.h"
#include "net/CSMsgDelegate.h"

class BattleBaseLogic;
class BattleChatMgr;
class BattleLight;
class BattleMeetingSys;
class BattleRoom;
class CameraMgr;
class EventSys;
class KillMgr;
class LevelLogic;
class RoomPlayerMgr;
class SecurityCamMgr;
class TargetActorChecker;
class TaskSys;
class TransferMgr;
namespace net {
struct CSBattleEndNotify;
struct CSNotifyMapActorTransfer;
struct CSNotifyPlayerClock;
struct CSNotifyPlayerLeaveRoom;
struct CSNotifyPlayerLongNotMove;
struct CSNotifyWolfKillCivilian;
struct CSNotifyWolfUsePipe;
struct CSWolfKillCivilianRes;
}  // namespace net

class Battle : public engine::Ending {
public:
    using Player = engine::Ref<BattlePlayerInfo>;

    Battle();
    ~Battle() override;

    void Create(engine::Ref<BattleRoom> room, engine::Own<LevelLogic> logic);  // the map stands
    void StartEnterScene();                                                    // the server let the player in, again after each reconnect
    void Update();
    void Destroy();
    bool IsCreated() const { return m_logic != nullptr; }

    // ---- its parts; those that `Create` makes are none before
    engine::Ref<::CameraMgr> CameraMgr() const;
    engine::Ref<::SecurityCamMgr> SecurityCamMgr() const;
    engine::Ref<BattleBaseLogic> BaseLibLogic() const;
    BattleMeetingSys& MeetingSys() const { return *m_meetingSys; }
    BattleChatMgr& ChatMgr() const { return *m_chatMgr; }
    ::KillMgr& KillMgr() const { return *m_killMgr; }
    ::TransferMgr& TransferMgr() const { return *m_transferMgr; }
    ::TargetActorChecker& TargetActorChecker() const { return *m_targetChecker; }
    ::TaskSys& TaskSys() const { return *m_taskSys; }
    ::EventSys& EventSys() const { return *m_eventSys; }
    engine::Ref<engine::Node> TransBattleRoot() const { return m_battleRoot; }
    std::int32_t KickTime() const { return m_kickTime; }  // seconds until who stands still is removed

    // ---- the room
    std::int32_t GetMapID() const;
    std::int32_t GetSvrRoomStatus() const;  // a CSRoomStatus
    std::shared_ptr<const net::CSBattleStatusData> GetSvrRoomStatusData() const;

    // ---- its players, in the order of their seats
    std::vector<Player> GetAllRoomPlayerInfo() const;
    Player GetRoomPlayerInfoByUin(std::uint32_t uin) const;
    Player GetCurPlayerInfo() const;
    std::int32_t GetPlayerSortIdx(std::uint32_t uin) const;  // from 0, also for who is not there
    std::vector<Player> GetBattlePlayerInfoBySide(std::int32_t side) const;
    std::vector<std::uint32_t> GetSurvivePlayerUinList() const;
    std::int32_t GetWolfCnt() const;

    void RefreshCtrlActorVisible();
    bool IsInSight(const VyxVector3& place) const;  // of the player, as the dark leaves it free
    void ReflashMeetingState();                     // everybody stands still

private:
    template <class T> using Msg = std::shared_ptr<const T>;
    void RegCmdHandle();
    void HandleBattlePlayerData(CSMsgResult result, Msg<net::CSBattleNotifyPlayerData> msg);
    void HandleNotifyBattleRunData(CSMsgResult result, Msg<net::CSBattleNotifyBattleRunData> msg);
    void HandleKillRes(CSMsgResult result, Msg<net::CSWolfKillCivilianRes> msg);
    void HandleNotifyKillCivilian(CSMsgResult result, Msg<net::CSNotifyWolfKillCivilian> msg);
    void HandleBattleEndNotify(CSMsgResult result, Msg<net::CSBattleEndNotify> msg);
    void HandleWolfUsePipe(CSMsgResult result, Msg<net::CSNotifyWolfUsePipe> msg);
    void HandleMapActorTransfer(CSMsgResult result, Msg<net::CSNotifyMapActorTransfer> msg);
    void HandleNotifyPlayerClock(CSMsgResult result, Msg<net::CSNotifyPlayerClock> msg);
    void HandleNotifyPlayerLongNotMove(CSMsgResult result, Msg<net::CSNotifyPlayerLongNotMove> msg);
    void HandlePlayerLeaveRoom(CSMsgResult result, Msg<net::CSNotifyPlayerLeaveRoom> msg);

    bool m_isDestroy = true;
    engine::Own<::CameraMgr> m_cameraMgr;
    engine::Own<::SecurityCamMgr> m_securityCamMgr;
    engine::Own<BattleBaseLogic> m_baseLibLogic;
    engine::Ref<BattleRoom> m_room;
    engine::Own<LevelLogic> m_logic;
    engine::Own<::TargetActorChecker> m_targetChecker;
    engine::Ref<engine::Node> m_battleRoot;
    engine::Own<BattleLight> m_light;
    std::unique_ptr<RoomPlayerMgr> m_playerMgr;
    engine::Own<BattleMeetingSys> m_meetingSys;
    engine::Own<BattleChatMgr> m_chatMgr;
    engine::Own<::KillMgr> m_killMgr;
    engine::Own<::TransferMgr> m_transferMgr;
    engine::Own<::TaskSys> m_taskSys;
    engine::Own<::EventSys> m_eventSys;
    std::int32_t m_kickTime = 0;
};

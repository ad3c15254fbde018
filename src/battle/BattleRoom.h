// The player's place on the server of a match: the login there, the way onto the map, and the way out.
#pragma once
#include "Battle.h"
#include "core/GameTimer.h"
#include "protocol/Match.h"
#include "protocol/RoomLogin.h"

namespace net {
// Declared only, as the header merely passes them by shared pointer.
struct CSBattleNotifyRoomStatus;
struct CSMapNotifyEnterMapScene;
struct CSNotifyUseBattleSideCard;
}  // namespace net

// The way in follows this order. A failed connection falls back from StatusConnect to StatusInit,
// and a logout from the server leads to StatusWaitLeave from wherever the room is.
enum class BattleRoomStatus : std::int32_t { StatusInit, StatusConnect, StatusLogined, StatusWaitSvrEnterScene, StatusEnterScene, StatusWaitLeave };

class BattleRoom : public engine::Ending {
public:
    using DebugParam = std::shared_ptr<const net::CSLoginDebugParam>;

    BattleRoom();
    void Create();
    void Destroy();
    void StartConnectBattle(const net::BattleRoomInfo& roomInfo, DebugParam debugParam);
    void OnUpdate();

    BattleRoomStatus Status() const { return m_status; }
    void SetStatus(BattleRoomStatus status);
    // Null after Destroy.
    engine::Ref<Battle> CurrBattle() const { return m_battle.get(); }
    // Null until the first status message for this room has arrived.
    std::shared_ptr<const net::CSBattleStatusData> BattleStatusData() const { return m_battleStatusData; }

    // ---- told by the connection and by the scenes
    void OnBattleConnected(bool reconnect);
    void OnBattleConnectFailed(std::int32_t errCode, bool reconnect);
    void OnSceneEnter(const std::string& sceneName);
    void OnLobbyIsBack();  // so the match may be reached again, too

    // Filled from the login answer. m_mapObjId must match in the server's notice to enter the map,
    // and m_roomId picks out the status messages meant for this room.
    std::int32_t m_roomId = 0, m_mapObjId = 0, m_mapId = 0;
    net::UinInfo m_currUin;
    DebugParam m_debugParam;
    // Kept after the first attempt, since retries and reconnects read the address and the room
    // from it.
    net::BattleRoomInfo m_enterParam;
    std::uint64_t m_battleID = 0;

private:
    template <class T> using Msg = std::shared_ptr<const T>;
    void RegCmdHandle();
    void HandleLoginRoomRes(CSMsgResult result, Msg<net::CSLoginRoomRes> msg);
    void HandleLogoutRoomRes(CSMsgResult result, Msg<net::CSLogoutRoomRes> msg);
    void HandleNotifyEnterMapScene(CSMsgResult result, Msg<net::CSMapNotifyEnterMapScene> msg);
    void HandleBattleRoomStatus(CSMsgResult result, Msg<net::CSBattleNotifyRoomStatus> msg);
    void HandleNotifyUseBattleSideCard(CSMsgResult result, Msg<net::CSNotifyUseBattleSideCard> msg);
    void Connect();
    void ResetRetryData();
    void OnRetryLoginBattle();
    void OnCancelRelogin();
    void StartReconnectBattle();

    BattleRoomStatus m_status = BattleRoomStatus::StatusInit;
    // The game time at which m_status last changed or a connection attempt began. The time limits
    // count from here.
    float m_statusTime = 0;
    // Automatic retries since the last success or new start, at most two.
    std::int32_t m_retryConnectCount = 0;
    engine::Ref<GameTimer> m_retryTimer;
    engine::Own<Battle> m_battle;
    std::shared_ptr<const net::CSBattleStatusData> m_battleStatusData;
};

// The connection to the server of a match. It lives as long as the room.
#pragma once
#include "net/GameClientBase.h"

class BattleRoom;

class BattleClient : public GameClientBase {
public:
    // Without one it makes a new, unconnected one, which sends nothing.
    static BattleClient& Instance();
    static bool HasInstance() { return sInstance != nullptr; }
    static void Destroy();

    void Create(engine::Ref<BattleRoom> room) { m_room = room; }

protected:
    bool IsStatusCanSendMsg(std::int32_t cmdId) override;
    std::int32_t GetConnMaxRetryCount() override { return 1; }
    void SetHeatbeatParam() override;
    void OnConnected(bool reconnect) override;
    void OnConnectFailed(std::int32_t errCode, bool reconnect) override;
    void OnShowReconnectConfirm(std::int32_t disconnectReason) override;

private:
    friend class GameClientBase;
    BattleClient() = default;
    void OnCancelReconnect();

    static inline engine::Own<BattleClient> sInstance;
    engine::Ref<BattleRoom> m_room;
};

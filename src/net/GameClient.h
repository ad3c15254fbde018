// The connection to the lobby, one for the whole run.
#pragma once
#include "net/GameClientBase.h"

class GameClient : public GameClientBase {
public:
    static GameClient& Instance();

protected:
    bool IsStatusCanSendMsg(std::int32_t cmdId) override;
    void SetHeatbeatParam() override;
    void OnConnected(bool reconnect) override;
    void OnShowReconnectConfirm(std::int32_t disconnectReason) override;

private:
    friend class GameClientBase;
    GameClient() = default;
    void OnCancelReconnect();
    bool m_isInBattle = false;  // at the last loss of the connection that nobody could mend
};

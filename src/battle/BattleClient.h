// The connection to the server of a match.
#pragma once
#include "net/GameClientBase.h"

class BattleClient : public GameClientBase {
public:
    static BattleClient& Instance() {
        static BattleClient* client = Create<BattleClient>().release();
        return *client;
    }

protected:
    void SetHeatbeatParam() override {}
    void OnConnected(bool) override {}
    void OnShowReconnectConfirm(std::int32_t) override {}

private:
    friend class GameClientBase;
    BattleClient() = default;
};

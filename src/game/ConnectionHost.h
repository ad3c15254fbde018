// The client's windows for its connections.
#pragma once
#include "net/IConnectionHost.h"

// Implements the connection layer's interface on the client's side, so that layer can show tips,
// ask about reconnecting and query the battle through virtual calls, without including window or
// login classes.
class ConnectionHost : public IConnectionHost {
public:
    void ShowTipMsg(std::int32_t textId) override;
    void ShowTipMsg(const std::string& text) override;
    std::string GetText(std::int32_t textId) override;
    void ShowLogUI(const std::string& text) override;
    void OnServerConnected(bool reconnect) override;
    void AskForReconnect(std::int32_t reason, engine::Handler<> reconnect, engine::Handler<> cancel) override;
    void StopAsking() override;
    void ReturnToLogin() override;
    bool IsInBattle() override;
};

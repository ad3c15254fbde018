// What the connections ask of windows, sounds and the login, which know the connections and not the other way round.
// Everything has a harmless default.
#pragma once
#include <cstdint>
#include <string>

#include "core/BaseClsTemplate.h"
#include "engine/Handler.h"

class IConnectionHost {
public:
    virtual ~IConnectionHost() = default;

    virtual void ShowTipMsg(std::int32_t /*textId*/) {}
    virtual void ShowTipMsg(const std::string& /*text*/) {}
    virtual std::string GetText(std::int32_t /*textId*/) { return {}; }
    // A program error, on a developer's machine.
    virtual void ShowLogUI(const std::string& /*text*/) {}

    // The stream to the lobby is up: log in.
    virtual void OnServerConnected(bool /*reconnect*/) {}
    // The lobby is lost, and connecting again by itself has failed.
    virtual void AskForReconnect(std::int32_t /*reason*/, engine::Handler<> /*reconnect*/, engine::Handler<> /*cancel*/) {}
    // A connection is back before the player has answered.
    virtual void StopAsking() {}
    virtual void ReturnToLogin() {}
    virtual bool IsInBattle() { return false; }
};

class DConnectionHost : public BaseClsTemplate<IConnectionHost> {
public:
    static IConnectionHost& Get() {
        static auto* nobody = new IConnectionHost;
        return m_imp ? *m_imp : *nobody;
    }
};

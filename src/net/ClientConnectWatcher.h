// Brings a lost connection back: some attempts by itself, then it asks the player.
#pragma once
#include <cstdint>
#include <string>

class GameClientBase;

enum class ClientConnectWatcherStatus { StatusInit, StatusReconnectAuto, StatusReconnectConfirm, StatusWaitExit };

class ClientConnectWatcher {
public:
    explicit ClientConnectWatcher(GameClientBase& client) : m_client(client) {}

    void SetEnable(bool enable);  // only a change has an effect: the count starts anew
    // One more attempt is made than this says.
    void SetAutoReconnectCount(std::int32_t count) { m_autoReconnectMaxCount = count; }

    void Update();
    void OnReConnect();  // the client connects again, perhaps because the player wants it

    // Asks whether the client is too old for the server, and offers to update it.
    static void CheckClientVersion();

private:
    void SetStatus(ClientConnectWatcherStatus status);
    void Decide();

    GameClientBase& m_client;
    ClientConnectWatcherStatus m_status = ClientConnectWatcherStatus::StatusInit;
    float m_statusTime = 0;
    std::int32_t m_reconnetCnt = 0, m_autoReconnectMaxCount = 2;
    std::int32_t m_disconnectReason = 0;  // of the loss, not of the attempts since
    bool m_enable = false;
};

// The other end of the wire, for tests and for playing on one machine. Its world is gone when it ends.
//
//     server::PracticeServer server;  // free ports
//     while (waiting) { server.Poll(); test::Frames(1); }
#pragma once
#include "server/GameServer.h"
#include "server/HttpServer.h"
#include "server/World.h"

namespace server {

struct Settings {
    std::uint16_t webPort = 0, lobbyPort = 0, matchPort = 0;  // 0: a free one
    std::string encKey = "practice";                          // of the frames; the client must have the same

    // Web port and key as they stand in the client's endpoint table; the game ports are the next ones, so that a client
    // finds its server again after a restart.
    static Settings FromPlatformInfo(std::string_view json);
};

class PracticeServer {
public:
    explicit PracticeServer(Settings settings = {});

    // Answers everything that has arrived since the last call.
    void Poll();

    World world;
    Switches switches;          // of both game ports
    HttpSwitches& webSwitches;  // of the web services

    std::uint16_t LobbyPort() const { return m_lobby.Port(); }
    std::uint16_t MatchPort() const { return m_match.Port(); }
    std::string WebUrl() const { return m_web.Url(); }
    // The client's endpoint table ("Config/PlatformInfo"), with the address and the key of this server in it.
    std::string PlatformInfo(std::string_view json) const;
    // Cuts every game connection.
    void CloseAll();

private:
    Settings m_settings;
    HttpServer m_web;
    GameServer m_lobby, m_match;
};

}  // namespace server

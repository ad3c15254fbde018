// The other end of the wire, for tests and for playing on one machine. Its world is gone when it ends.
//
//     server::PracticeServer server;      // free ports
//     … use server.PlatformInfo() as the client's resource "Config/PlatformInfo" …
//     while (waiting) { server.Poll(); test::Frames(1); }
#pragma once
#include "server/GameServer.h"
#include "server/HttpServer.h"
#include "server/World.h"

namespace server {

struct Settings {
    std::uint16_t webPort = 0, lobbyPort = 0, matchPort = 0;  // 0: a free one
    std::string encKey = "practice";                          // of the frames; the client must have the same

    // Web port and key as the client's endpoint table has them.
    static Settings FromPlatformInfo(std::string_view json);
};

class PracticeServer {
public:
    explicit PracticeServer(Settings settings = {});

    // Answers everything that has arrived since the last call.
    void Poll();

    World world;
    Switches switches;         // of both game ports
    HttpSwitches& webSwitches; // of the web services

    std::uint16_t LobbyPort() const { return m_lobby.Port(); }
    std::uint16_t MatchPort() const { return m_match.Port(); }
    std::string WebUrl() const { return m_web.Url(); }
    // The endpoint table of this server, with every address it answers.
    std::string PlatformInfo(const std::string& platform) const;
    // Cuts every game connection.
    void CloseAll();

private:
    Settings m_settings;
    HttpServer m_web;
    GameServer m_lobby, m_match;
};

}  // namespace server

// A port of the practice server that speaks the game's protocol.
#pragma once
#include <memory>

#include "server/Connection.h"

namespace server {

class GameServer {
public:
    // Listens on this machine only. Port 0 takes a free one.
    GameServer(World& world, std::uint16_t port, const Switches& switches, std::string key);
    ~GameServer();

    std::uint16_t Port() const;
    void Poll();  // answers everything that has arrived
    void CloseAll();

private:
    struct Body;
    std::unique_ptr<Body> m_body;
};

}  // namespace server

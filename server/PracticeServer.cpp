/*
 * Runs a web server and two game servers over one shared world. Settings come out of the client's
 * endpoint table, the constructor opens the ports and writes them into the world, and each Poll
 * moves the world on before it serves the three in turn.
 */
#include "server/PracticeServer.h"

#include <algorithm>
#include <charconv>

#include "engine/Json.h"
#include "engine/Text.h"
#include "server/WebAnswer.h"

namespace server {

namespace {

struct Endpoints {
    std::string key, address;  // "http://127.0.0.1:17800"
    explicit Endpoints(std::string_view json) {
        std::string error;
        std::optional<engine::Json> table = engine::Json::Parse(json, &error);
        if (!table) throw std::runtime_error("the endpoint table is no JSON: " + error);
        key = table->Text("EncKey");
        address = (*table)["Platform"][0].Text("AuthPath");
        address.erase(std::min(address.size(), address.find('/', sizeof "http://" - 1)));
    }
};

}  // namespace

Settings Settings::FromPlatformInfo(std::string_view json) {
    Endpoints endpoints(json);
    Settings settings{.encKey = endpoints.key};
    const std::string_view port = std::string_view(endpoints.address).substr(endpoints.address.rfind(':') + 1);
    std::from_chars(port.data(), port.data() + port.size(), settings.webPort);
    settings.lobbyPort = static_cast<std::uint16_t>(settings.webPort + 1);
    settings.matchPort = static_cast<std::uint16_t>(settings.webPort + 2);
    return settings;
}

PracticeServer::PracticeServer(Settings settings)
    : webSwitches(m_web.switches),
      m_settings(std::move(settings)),
      m_web(m_settings.webPort, [this](const HttpQuestion& question) { return WebAnswer::Ask(world, question); }),
      m_lobby(world, m_settings.lobbyPort, switches, m_settings.encKey),
      m_match(world, m_settings.matchPort, switches, m_settings.encKey) {
    // Asked for as 0, a port is known only once its server is open; EntranceOf sends players to
    // world.matchPort.
    world.webPort = m_web.Port();
    world.lobbyPort = m_lobby.Port();
    world.matchPort = m_match.Port();
}

void PracticeServer::Poll() {
    world.Tick();
    m_web.Poll();
    m_lobby.Poll();
    m_match.Poll();
}

void PracticeServer::CloseAll() {
    m_lobby.CloseAll();
    m_match.CloseAll();
}

std::string PracticeServer::PlatformInfo(std::string_view json) const {
    Endpoints endpoints(json);
    // With the quotes, the key matches only as a whole JSON string, not inside a longer one.
    return engine::ReplaceAll(engine::ReplaceAll(json, endpoints.address, WebUrl()), "\"" + endpoints.key + "\"", "\"" + m_settings.encKey + "\"");
}

}  // namespace server

#include "server/PracticeServer.h"

#include <charconv>

#include "engine/Json.h"
#include "server/WebAnswer.h"

namespace server {

using engine::Json;

Settings Settings::FromPlatformInfo(std::string_view json) {
    Settings settings;
    std::string error;
    std::optional<Json> table = Json::Parse(json, &error);
    if (!table) throw std::runtime_error("the endpoint table is no JSON: " + error);
    settings.encKey = table->Text("EncKey");
    const std::string address = (*table)["Platform"][0].Text("AuthPath");
    const std::size_t colon = address.find(':', address.find("//"));
    if (colon != address.npos) std::from_chars(&address[colon + 1], address.data() + address.size(), settings.webPort);
    return settings;
}

PracticeServer::PracticeServer(Settings settings)
    : webSwitches(m_web.switches), m_settings(std::move(settings)),
      m_web(m_settings.webPort, [this](const HttpQuestion& question) { return WebAnswer::Ask(world, question); }),
      m_lobby(world, m_settings.lobbyPort, switches, m_settings.encKey),
      m_match(world, m_settings.matchPort, switches, m_settings.encKey) {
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

std::string PracticeServer::PlatformInfo(const std::string& platform) const {
    static constexpr std::pair<const char*, const char*> kPaths[] = {
        {"AuthPath", "/auth"}, {"NoticePath", "/notice"}, {"PayPath", "/pay"}, {"CreateOrderPath", "/order"},
        {"StopReasonPath", "/stop"}, {"DirPath", "/dir"}, {"FeedBackPath", "/feedback"},
        {"UploadImageUrlPath", "/upload"}, {"DownloadImageUrlPath", "/upload"}, {"CheckCommentPath", "/comment"},
        {"UserPrivacyPath", "/privacy"}, {"JPLawRulePath", "/privacy"}, {"CosUploadImageUrlPath", "/upload"},
        {"CosDownloadImageUrlPath", "/upload"}, {"EnCosUploadImageUrlPath", "/upload"}, {"EnCosDownloadImageUrlPath", "/upload"}};
    Json entry, table;
    entry.Set("Name", platform);
    entry.Set("DirChannelName", platform);
    for (auto [key, path] : kPaths) entry.Set(key, WebUrl() + path);
    table.Set("EncKey", m_settings.encKey);
    table.Set("Platform", Json::Items{entry});
    return table.Write();
}

}  // namespace server

// Newer versions of the client: the version check, the files of an update, and packs of content.
#include "engine/Files.h"
#include "engine/Json.h"
#include "server/ClientVersion.h"
#include "server/Directory.h"
#include "server/WebAnswer.h"

namespace server {

using engine::Json;

namespace {

// These values go out as plain numbers in the "update" and "gray_world" fields, so renumbering
// them changes what the client is told.
constexpr std::int32_t kNone = 0, kContent = 1, kProgram = 2;  // kinds of updates
constexpr std::int32_t kStagedServer = 2;

// A loopback address, so it leads back to this server only for a client on the same machine.
std::string Address(const World& world, const char* path) { return "http://127.0.0.1:" + std::to_string(world.webPort) + path; }

// The optional decides, not the size: an existing but empty file is still a 200.
HttpAnswer File(const std::optional<std::string>& bytes) { return bytes ? HttpAnswer{*bytes, 200, "application/octet-stream"} : HttpAnswer{"", 404}; }

// Content fits only the program that it was made for.
Json Describe(const World& world, const ClientPackage& package, const std::string& version, const char* path) {
    // The equal version has to be tested first, as it may carry the same prefix. The added dot
    // keeps 1.2 apart from 1.20: with a Program() of "1.2", version "1.2.5" needs content, while
    // "1.20.1" needs the whole program, as does an empty version.
    const std::int32_t kind = version == package.Version() ? kNone : version.starts_with(package.Program() + ".") ? kContent : kProgram;
    Json update;
    update.Set("update", kind);
    update.Set("version", package.Version());
    if (kind == kContent) update.Set("asseturl", Address(world, path));
    if (kind == kProgram) update.Set("prog_url", Address(world, "/program.apk"));
    return update;
}

WebAnswer versionCheck("/version", [](World& world, const HttpQuestion& question) {
    const ClientVersion& client = world.Of<ClientVersion>();
    // With an earlier package staged, this check stays with the stored answer, and TellStage
    // describes the update in the server list instead.
    if (!client.newer || client.old) return HttpAnswer{client.answer};
    return HttpAnswer{Describe(world, *client.newer, question.Param("ver"), "/update").Write()};
});

WebAnswer updateFile("/update/", [](World& world, const HttpQuestion& question) {
    const ClientVersion& client = world.Of<ClientVersion>();
    const std::string name = question.path.substr(std::string("/update/").size());
    // Looked up before the package, so an entry here wins over a file of the same name there, and
    // is served even when no newer package is set.
    if (const auto found = client.files.find(name); found != client.files.end()) return File(found->second);
    if (!client.newer) return File(std::nullopt);
    // Packs lie beside the package that lacks them.
    const bool isPack = name.starts_with("cdn_ab_") && name.find('/') == name.npos;
    return File(isPack ? engine::ReadFile(engine::FolderOf(client.newer->Path()) + "/" + name) : client.newer->File(name));
});

WebAnswer oldFile("/old/", [](World& world, const HttpQuestion& question) {
    const ClientVersion& client = world.Of<ClientVersion>();
    return File(client.old ? client.old->File(question.path.substr(std::string("/old/").size())) : std::nullopt);
});

WebAnswer program("/program.apk", [](World& world, const HttpQuestion&) {
    const ClientVersion& client = world.Of<ClientVersion>();
    return File(client.newer ? engine::ReadFile(client.newer->Path()) : std::nullopt);
});

}  // namespace

void ClientVersion::Stage(const std::string& package, const std::string& earlier) {
    // Has to come first, because the comparison below reads newer.
    Offer(package);
    old = std::make_unique<ClientPackage>(earlier);
    // TellStage tells the two kinds of clients apart by version alone, which equal versions would
    // make impossible.
    if (old->Version() == newer->Version()) throw std::runtime_error(package + " and " + earlier + " have the same version: name an earlier package behind it");
}

void ClientVersion::TellStage(const World& world, const std::string& version, Json& list) const {
    if (!old) return;
    list.Set("gray_world", Json::Items{kStagedServer});
    Json update = Describe(world, *newer, version, "/update");
    // Who has the newer version goes back before he enters another server.
    const bool isNewer = version == newer->Version();
    // Describe finds nothing to update for this client and so writes no address; this one leads to
    // the files that oldFile serves.
    if (isNewer) update.Set("asseturl", Address(world, "/old"));
    list.Set("gray_update", std::move(update));
    list.Set("ban_enter_other", isNewer ? 1 : 0);
}

}  // namespace server

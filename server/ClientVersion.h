// What the version service answers, and the files of the update that it names (below "/update/"). By default the client
// may start as it is.
//
//     world.Of<ClientVersion>().Offer("newer/package.apk");
#pragma once
#include <map>
#include <memory>
#include <string>

#include "server/ClientPackage.h"
#include "server/World.h"

namespace server {

struct ClientVersion {
    std::string answer = R"({"update":0})";
    std::map<std::string, std::string> files;

    // Another package of the client: those who start without its content are updated.
    void Offer(const std::string& package) { newer = std::make_unique<ClientPackage>(package); }
    // Only the game server "Moonfall" wants it, and the player who chooses that is asked. The others want the earlier one.
    // Throws when both have one version.
    void Stage(const std::string& package, const std::string& earlier);
    // What the list of game servers says about it to a client of this version.
    void TellStage(const World& world, const std::string& version, engine::Json& list) const;

    std::unique_ptr<ClientPackage> newer, old;  // `old` while it is staged
};

}  // namespace server

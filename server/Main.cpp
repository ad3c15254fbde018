// The practice server as a program: practice-server ENDPOINTS [--developer] [--staged] [PACKAGE [EARLIER]], or --simulate MATCHES [SEED]
#include <cerrno>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <memory>
#include <system_error>
#include <thread>

#include "engine/Files.h"
#include "engine/Number.h"
#include "engine/Paths.h"
#include "resources/AssetBundleUtil.h"
#include "resources/ResourceStart.h"
#include "server/AccountFile.h"
#include "server/ClientVersion.h"
#include "server/Directory.h"
#include "server/PracticeServer.h"
#include "server/match/Simulation.h"

// Tries once a second to build a whole new server until its ports are free, and tells so only the
// first time. Any other failure goes to the caller. Signals are not caught yet at this point, so
// an interrupt ends the waiting at once.
static std::unique_ptr<server::PracticeServer> WaitForPorts(const server::Settings& settings) {
    for (bool told = false;; told = true) {
        try {
            return std::make_unique<server::PracticeServer>(settings);
        } catch (const std::system_error& failure) {
            if (failure.code().value() != EADDRINUSE) throw;
        }
        if (!told)
            std::fprintf(stderr, "Another program has one of the ports %d to %d, probably a second ./run. This server waits for it to end.\n", settings.webPort,
                         settings.matchPort);
        std::this_thread::sleep_for(std::chrono::seconds(1));
    }
}

int main(int argc, char** argv) {
    // Decided before the options are read, because what follows --simulate is numbers and must not
    // be taken for packages.
    const bool simulates = argc > 2 && std::string_view(argv[1]) == "--simulate";
    bool developer = false, staged = false, fits = argc > 1;
    std::vector<std::string> packages;
    for (int i = 2; i < argc && !simulates; ++i) {
        const std::string_view word = argv[i];
        if (word == "--developer") developer = true;
        else if (word == "--staged") staged = true;
        else if (!word.starts_with("-")) packages.emplace_back(word);
        else fits = false;
    }
    // A staged start needs one or two packages, any other takes none or one. So two packages
    // without --staged bring up the usage text, and so does --staged alone.
    fits = fits && packages.size() <= (staged ? 2 : 1) && (!staged || !packages.empty());
    if (!fits || (simulates && argc > 4)) {
        std::fprintf(stderr,
                     "Usage: %s FILE [--developer] [--staged] [PACKAGE [EARLIER]]\n"
                     "The file is the client's endpoint table: its web port and its key are served.\n"
                     "--developer: answer the commands for developers\n"
                     "PACKAGE: clients of another version are updated to this one\n"
                     "--staged: only those that enter the server Moonfall; the others want the EARLIER one, or the server's own\n"
                     "       %s --simulate MATCHES [SEED]\nPlays matches of scripted players and prints how they went.\n",
                     argv[0], argv[0]);
        // Wrong arguments end with 2, failures further down with 1.
        return 2;
    }
    try {
        // Maps, tasks and goods stand in the client's package.
        ResourceStart::Register();
        AssetBundleUtil::SetExternAssetBundleDir("");  // its own package, not what a client here has downloaded
        if (!ResourceStart::OpenBundles()) throw std::runtime_error("the client's package cannot be read");
        // Stands behind the loading of the package, as the matches need its data, and before the
        // server, so a simulation takes no ports and touches no accounts.
        if (simulates) {
            const int matches = engine::NumberOrZero<int>(argv[2]);
            const auto seed = argc > 3 ? engine::NumberOrZero<std::uint32_t>(argv[3]) : 1;
            std::fputs(server::Simulation::Run(matches, seed).Report().c_str(), stdout);
            return 0;
        }
        std::string error;
        std::optional<std::string> table = engine::ReadFile(argv[1], &error);
        // The parentheses make a std::string first; argv[1] and the literal are both plain
        // pointers and cannot be added.
        if (!table) throw std::runtime_error(argv[1] + (": " + error));
        const std::unique_ptr<server::PracticeServer> running = WaitForPorts(server::Settings::FromPlatformInfo(*table));
        server::PracticeServer& server = *running;
        server.world.developer = developer;
        auto& version = server.world.Of<server::ClientVersion>();
        // With only one package, the package this server itself runs from serves as the earlier
        // one.
        if (staged) version.Stage(packages[0], packages.size() > 1 ? packages[1] : engine::Paths::Package());
        else if (!packages.empty()) version.Offer(packages[0]);
        // Listed beside the entry with id 1 that Directory starts with.
        if (staged) server.world.Of<server::Directory>().servers.push_back({2, "Moonfall", "open|run|new"});
        // Declared after the server, so it is destroyed before the world it was given.
        server::AccountFile accounts(server.world, engine::Paths::Data() + "/practice-server.json");
        std::fprintf(stderr, "Practice server: %s, lobby on port %d\n", server.WebUrl().c_str(), server.LobbyPort());
        // Static, so that the handler needs no capture and can be a plain function, and of the
        // type that a signal handler may set. The handler does no more than that: saving is not
        // allowed inside it, so the loop ends and saves afterwards.
        static volatile std::sig_atomic_t stop = 0;
        // Lets the world itself start a save, besides those of the loop below.
        server.world.keep = [&] { accounts.Save(); };
        for (int signal : {SIGINT, SIGTERM, SIGHUP}) std::signal(signal, [](int) { stop = 1; });
        // Being 0, it differs from the clock in the first round, so the accounts are saved right
        // away and then about once a second, not in each round.
        std::uint32_t saved = 0;  // in this second, what time has brought
        while (!stop) {
            server.Poll();
            if (server::World::Now() != saved) accounts.Save();
            saved = server::World::Now();
            // Poll does not wait for anything, so without this pause the loop would keep a
            // processor core busy. It delays an answer by about 5 milliseconds at most.
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
        }
        // Keeps what has changed since the last save of the loop.
        accounts.Save();
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "The practice server cannot start: %s\n", failure.what());
        return 1;
    }
}

// The practice server as a program: practice-server ENDPOINTS
#include <chrono>
#include <csignal>
#include <cstdio>
#include <thread>

#include "engine/Files.h"
#include "engine/Paths.h"
#include "resources/ResourceStart.h"
#include "server/AccountFile.h"
#include "server/PracticeServer.h"

int main(int argc, char** argv) {
    if (argc != 2) {
        std::fprintf(stderr,
                     "Usage: %s FILE\nThe file is the client's endpoint table: its web port and its key are served.\n",
                     argv[0]);
        return 2;
    }
    try {
        std::string error;
        std::optional<std::string> table = engine::ReadFile(argv[1], &error);
        if (!table) throw std::runtime_error(error);
        // Maps, tasks and goods stand in the client's package.
        ResourceStart::Register();
        if (!ResourceStart::OpenBundles()) throw std::runtime_error("the client's package cannot be read");
        server::PracticeServer server(server::Settings::FromPlatformInfo(*table));
        std::fprintf(stderr, "Practice server: %s, lobby on port %d\n", server.WebUrl().c_str(), server.LobbyPort());
        server::AccountFile accounts(server.world, engine::Paths::Data() + "/practice-server.json");
        static volatile std::sig_atomic_t stop = 0;
        for (int signal : {SIGINT, SIGTERM}) std::signal(signal, [](int) { stop = 1; });
        std::uint32_t saved = 0;  // in this second
        while (!stop) {
            server.Poll();
            if (server::World::Now() != saved) accounts.Save();
            saved = server::World::Now();
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
        }
        accounts.Save();
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "The practice server cannot start: %s\n", failure.what());
        return 1;
    }
}

// The game's logic on the real package, as it is when the start is over. No window is open.
#pragma once
#include "Support.h"
#include "engine/Phone.h"
#include "ui/UISys.h"

namespace server {
class PracticeServer;
}

namespace test {

void StartGame(engine::Language language = engine::Language::English);

// From now on the package names this server's addresses. It must outlive the client's last look at them.
void UseServer(const server::PracticeServer& server);

// As if a role had logged in: Hanna, number 10001.
void LogInRole();

// The text that a shown node bears, by its path as `Shown` takes it.
std::string TextOf(std::string_view path);

}  // namespace test

/*
 * Holds the accounts, runs delayed actions and keeps the server's time. SignIn finds a player or
 * makes one through Restore; After collects actions, which run only when Tick is called. Time is
 * the program's running time plus an offset, so a jump of the machine's date has no effect until
 * FollowDate takes it over.
 */
#include "server/World.h"

#include <crypt.h>

#include <algorithm>
#include <cstdlib>
#include <ctime>

#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/Text.h"

namespace server {

// With the settings that the given text begins with: a new salt or an earlier result. Empty when that is impossible.
static std::string Scrambled(const std::string& password, const std::string& settings) {
    // crypt_data is large, so it is on the heap, and make_unique zeroes it, as crypt_r needs at
    // its first use. A failure is reported by null or by a text that begins with "*".
    auto work = std::make_unique<crypt_data>();
    const char* text = crypt_r(password.c_str(), settings.c_str(), work.get());
    return text && *text != '*' ? text : "";
}

Player* World::SignIn(const std::string& account, const std::string& password) {
    const auto named = [&](auto spell) {
        return std::ranges::find_if(m_players, [&, name = spell(account)](const auto& player) { return spell(player->account) == name; });
    };
    auto known = named([](const std::string& name) { return name; });
    // The exact spelling goes first, so that of two accounts which differ only in case or blanks
    // each is still reached by its own.
    if (known == m_players.end()) known = named([](const std::string& name) { return engine::FoldCase(engine::Trim(name)); });
    // The stored result begins with its own settings and salt, so scrambling with it gives the
    // same text again for the right password.
    if (known != m_players.end()) return Scrambled(password, (*known)->password) == (*known)->password ? known->get() : nullptr;

    constexpr std::uint32_t kFirstUin = 10001;
    std::uint32_t uin = kFirstUin;
    // One above the highest so far: after 10001 and 10007 comes 10008.
    for (const auto& player : m_players) uin = std::max(uin, player->uin + 1);
    char salt[CRYPT_GENSALT_OUTPUT_SIZE];
    // With no method, cost or random bytes given, the library chooses them itself. If no salt or
    // result comes of it, no account is made.
    const std::string scrambled = crypt_gensalt_rn(nullptr, 0, nullptr, 0, salt, sizeof salt) ? Scrambled(password, salt) : "";
    return scrambled.empty() ? nullptr : &Restore(uin, account, scrambled);
}

// Each player has his own allocation, so references to him outlast the growth of the list. The
// caller must see to it that the uin is new.
Player& World::Restore(std::uint32_t uin, const std::string& account, const std::string& password) {
    return *m_players.emplace_back(std::make_unique<Player>(*this, uin, account, password));
}

Player* World::Find(std::uint32_t uin) {
    auto found = std::find_if(m_players.begin(), m_players.end(), [&](const auto& player) { return player->uin == uin; });
    return found == m_players.end() ? nullptr : found->get();
}

void World::After(double seconds, std::function<void()> action) { m_delayed.push_back({engine::Clock::RealtimeSinceStartup() + seconds, std::move(action)}); }

void World::Tick() {
    const double now = engine::Clock::RealtimeSinceStartup();
    auto later = std::stable_partition(m_delayed.begin(), m_delayed.end(), [&](const Delayed& delayed) { return delayed.at > now; });
    // The due actions are taken out before the first one runs, because an action may call After
    // and so change m_delayed. What it adds waits for a later Tick, even with 0 seconds.
    std::vector<Delayed> due(std::make_move_iterator(later), std::make_move_iterator(m_delayed.end()));
    m_delayed.erase(later, m_delayed.end());
    // Stable, like the partition above: actions due at the same moment run in the order in which
    // they were added.
    std::stable_sort(due.begin(), due.end(), [](const Delayed& a, const Delayed& b) { return a.at < b.at; });
    for (const Delayed& delayed : due) engine::Guard("a delayed action", delayed.action);
}

// ---- time

static std::int64_t DateAhead() { return engine::Clock::WallMilliseconds() / 1000 - static_cast<std::int64_t>(engine::Clock::RealtimeSinceStartup()); }

std::int64_t& World::Followed() {
    static std::int64_t ahead = DateAhead();
    return ahead;
}

std::uint32_t World::Now() { return static_cast<std::uint32_t>(Clock() + static_cast<std::int64_t>(engine::Clock::RealtimeSinceStartup())); }

void World::FollowDate() {
    // Both parts of DateAhead are cut to whole seconds separately, so it wavers by one without any
    // change of the date. A difference of 2 is ignored, 3 is followed.
    constexpr std::int64_t kNoticed = 2;
    if (const std::int64_t date = DateAhead(); std::abs(date - Followed()) > kNoticed) Followed() = date;
}

std::int32_t World::Zone(std::uint32_t time) {
    const std::time_t moment = time;
    std::tm local{};
    return localtime_r(&moment, &local) ? static_cast<std::int32_t>(local.tm_gmtoff) : 0;
}

}  // namespace server

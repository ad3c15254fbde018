#include "server/World.h"

#include <algorithm>

#include "engine/Clock.h"
#include "engine/Md5.h"
#include "engine/Random.h"

namespace server {

Player* World::SignIn(const std::string& account, const std::string& password) {
    static const std::string salt = engine::NewGuid();
    const std::string scrambled = engine::Md5(salt + account + "\n" + password);
    auto [known, isNew] = m_passwords.try_emplace(account, scrambled);
    if (known->second != scrambled) return nullptr;
    constexpr std::uint32_t kFirstUin = 10001;
    if (isNew)
        m_players.push_back(
            std::make_unique<Player>(*this, kFirstUin + static_cast<std::uint32_t>(m_players.size()), account));
    return std::find_if(m_players.begin(), m_players.end(),
                        [&](const auto& player) { return player->account == account; })
        ->get();
}

Player* World::Find(std::uint32_t uin) {
    auto found =
        std::find_if(m_players.begin(), m_players.end(), [&](const auto& player) { return player->uin == uin; });
    return found == m_players.end() ? nullptr : found->get();
}

void World::After(double seconds, std::function<void()> action) {
    m_delayed.push_back({engine::Clock::RealtimeSinceStartup() + seconds, std::move(action)});
}

void World::Tick() {
    const double now = engine::Clock::RealtimeSinceStartup();
    auto later = std::stable_partition(m_delayed.begin(), m_delayed.end(),
                                       [&](const Delayed& delayed) { return delayed.at > now; });
    std::vector<Delayed> due(std::make_move_iterator(later), std::make_move_iterator(m_delayed.end()));
    m_delayed.erase(later, m_delayed.end());
    std::stable_sort(due.begin(), due.end(), [](const Delayed& a, const Delayed& b) { return a.at < b.at; });
    for (const Delayed& delayed : due) delayed.action();
}

std::uint32_t World::Now() { return static_cast<std::uint32_t>(engine::Clock::WallMilliseconds() / 1000); }

}  // namespace server

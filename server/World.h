// What the practice server remembers while it runs.
#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "server/Connection.h"

namespace server {

// Holds one thing of each type, made when somebody first asks for it. So each subsystem's answers keep their own data,
// and nobody needs to know whose.
//
//     struct Friends { std::vector<std::uint32_t> uins; };
//     player.Of<Friends>().uins.push_back(other.uin);
class Shelf {
public:
    template <class T> T& Of() {
        static const char key = 0;
        std::shared_ptr<void>& thing = m_things[&key];
        if (!thing) thing = std::make_shared<T>();
        return *static_cast<T*>(thing.get());
    }

private:
    std::map<const void*, std::shared_ptr<void>> m_things;
};

class World;

// An account with its role.
class Player : public Shelf {
public:
    Player(World& world, std::uint32_t uin, std::string account, std::string password)
        : world(world), uin(uin), account(std::move(account)), password(std::move(password)) {}

    World& world;
    const std::uint32_t uin;
    const std::string account, password;  // the password scrambled
    std::string role;                     // its name; empty before the role was created
    std::string address;                  // of his last login in the lobby: the match server lets him in from there alone
    std::int32_t language = 2;            // of the client, a ResLanguageType; the role's own is that of its matches

    std::weak_ptr<Connection> lobby, match;

    // Notifications. Lost when the player is not connected.
    template <class Message> void Send(const Message& message) const {
        if (auto connection = lobby.lock()) connection->Send(message);
    }
    template <class Message> void SendToMatch(const Message& message) const {
        if (auto connection = match.lock()) connection->Send(message);
    }
};

class World : public Shelf {
public:
    std::uint16_t webPort = 0, lobbyPort = 0, matchPort = 0;

    bool developer = false;              // answers the commands for developers
    std::function<void()> keep = [] {};  // what has changed, before somebody is told that it has

    // The account, made at its first login with this password. None when it has another. Phones write a name's first
    // letter large, and a blank behind it: that is the same account.
    Player* SignIn(const std::string& account, const std::string& password);
    // As an earlier run knew it.
    Player& Restore(std::uint32_t uin, const std::string& account, const std::string& password);
    Player* Find(std::uint32_t uin);
    const std::vector<std::unique_ptr<Player>>& Players() const { return m_players; }

    // Later, in seconds of the program's real time.
    void After(double seconds, std::function<void()> action);
    void Tick();

    // Seconds since 1970. It runs as evenly as the clients' clocks do, whatever becomes of the machine's date.
    static std::uint32_t Now();
    // By how many seconds that is ahead of the time since the program's start.
    static std::int64_t Clock() { return Followed() + s_timeMoved; }
    // Goes by the machine's date again, which a sleep or a correction has moved.
    static void FollowDate();
    static std::int32_t Zone(std::uint32_t time = Now());  // seconds from UTC to this machine's local time
    static std::uint32_t DayOf(std::uint32_t time) { return (time + static_cast<std::uint32_t>(Zone(time))) / 86400; }
    static std::uint32_t Today() { return DayOf(Now()); }
    // Developers see other days: all clocks of the server go ahead by so many seconds more.
    static void MoveTime(std::int64_t seconds) { s_timeMoved += seconds; }
    static std::int64_t TimeMoved() { return s_timeMoved; }

private:
    struct Delayed {
        double at;
        std::function<void()> action;
    };
    static std::int64_t& Followed();
    std::vector<std::unique_ptr<Player>> m_players;
    std::vector<Delayed> m_delayed;
    static inline std::int64_t s_timeMoved = 0;
};

}  // namespace server

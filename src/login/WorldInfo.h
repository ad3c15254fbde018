// One game server of the directory.
#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "protocol/Match.h"

struct WorldInfo {
    enum State { kOpen = 2, kRun = 4, kNew = 8, kHot = 16 };

    std::int32_t id = 0;
    std::string name, host;
    std::int32_t port = 0;
    std::int32_t state = 0;  // flags
    std::int32_t world_id = 0;
    std::shared_ptr<const net::BattleSvrAddr> debugBattleSvrAddr;

    bool Is(State flag) const { return state & flag; }
    std::string StateText() const;
    std::string StateIconName() const;
    // When not, `tip` says why.
    bool CanEnter(std::string& tip) const;
};

// None is none; stays as it is when the directory is loaded anew.
using WorldInfoPtr = std::shared_ptr<const WorldInfo>;

// The account's role on one server.
struct AccoundLoginInfo {
    std::int32_t m_worldID, m_playerLevel;
    std::string m_playerName;
};

// Up to five servers that are listed together.
class ServerAreaData {
public:
    explicit ServerAreaData(std::int32_t areaIdx) : m_areaIdx(areaIdx) {}
    std::int32_t AreaIdx() const { return m_areaIdx; }  // from 1
    const std::vector<WorldInfoPtr>& ListServer() const { return m_listServer; }
    void AddOneServer(WorldInfoPtr world) { m_listServer.push_back(std::move(world)); }
    bool IsWorldInArea(std::int32_t worldId) const;

private:
    std::int32_t m_areaIdx;
    std::vector<WorldInfoPtr> m_listServer;
};

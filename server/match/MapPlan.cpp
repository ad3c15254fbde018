#include "server/match/MapPlan.h"

#include <algorithm>
#include <stdexcept>

#include "engine/Files.h"
#include "engine/Number.h"
#include "engine/Text.h"
#include "match/MapConfigMgr.h"
#include "resources/ResBinUtil.h"

namespace server {
namespace {

using engine::Vec2;

// Numbers by line, without the heading.
std::vector<std::vector<float>> ReadNumbers(const std::string& file) {
    std::string error;
    const std::optional<std::string> text = engine::ReadFile(file, &error);
    if (!text) throw std::runtime_error(error);
    std::vector<std::vector<float>> rows;
    for (const std::string& line : engine::Lines(*text)) {
        rows.emplace_back();
        for (const std::string& cell : engine::Split(line, ",")) rows.back().push_back(engine::NumberOrZero<float>(cell));
    }
    rows.erase(rows.begin());
    return rows;
}

}  // namespace

MapPlan::MapPlan(std::int32_t mapId) : mapId(mapId) {
    const std::string scene = MapConfigMgr::Instance().GetSceneResNameByMapID(mapId);
    const std::string folder = "assets/maps/" + engine::LowerCase(scene.substr(std::min(scene.size(), std::string("Scene").size())));
    const auto rows = ResBinUtil::ReadResBin<ResDef::NpcBaseConfig>().value();
    for (const std::vector<float>& place : ReadNumbers(folder + "/positions.csv")) {
        const Vec2 at{place.at(1), place.at(2)};
        const auto row = std::ranges::find(rows, static_cast<std::int32_t>(place[0]), [](const auto& npc) { return npc->NpcId; });
        if (row == rows.end()) m_births.push_back(at);
        else if ((*row)->MapID == mapId) m_things.push_back({*row, at, place.at(3)});
    }
    for (const auto& row : rows)
        if (row->MapID == mapId && row->NpcType == ResDef::NPC_TYPE_BODY) m_bodyNpcId = row->NpcId;
    for (const std::vector<float>& corner : ReadNumbers(folder + "/roads.csv")) m_roads.push_back({{corner.at(0), corner.at(1)}, static_cast<int>(corner.at(2))});
    m_startTime = MapConfigMgr::Instance().GetMapConfig(mapId)->BattleStartTime;
}

const MapPlan::Thing* MapPlan::Find(std::int32_t npcId) const {
    const auto found = std::ranges::find(m_things, npcId, [](const Thing& thing) { return thing.row->NpcId; });
    return found == m_things.end() ? nullptr : &*found;
}

int MapPlan::Nearest(Vec2 place) const {
    const auto nearest = std::ranges::min_element(m_roads, {}, [=](const Corner& corner) { return Length(corner.at - place); });
    return static_cast<int>(nearest - m_roads.begin());
}

std::vector<Vec2> MapPlan::Way(Vec2 from, Vec2 to) const {
    const auto toMiddle = [this](int corner) {
        std::vector<int> way;
        for (; corner >= 0; corner = m_roads[static_cast<std::size_t>(corner)].towardsTheMiddle) way.push_back(corner);
        return way;
    };
    std::vector<int> there = toMiddle(Nearest(from)), back = toMiddle(Nearest(to));
    int fork = -1;  // where both ways to the middle meet
    while (!there.empty() && !back.empty() && there.back() == back.back()) {
        fork = there.back();
        there.pop_back();
        back.pop_back();
    }
    if (fork >= 0) there.push_back(fork);
    there.insert(there.end(), back.rbegin(), back.rend());
    std::vector<Vec2> corners;
    for (int corner : there) corners.push_back(m_roads[static_cast<std::size_t>(corner)].at);
    return corners;
}

}  // namespace server

/*
 * Loads one map from its files and the config tables, then answers questions about places, burrows
 * and roads without changing anything. The constructor fills the things first, because its check
 * for missing places searches them, and throws when a file or a needed place is absent. Roads form
 * a tree in which a corner holds the index of the next one towards the middle. Way walks that tree
 * from both ends and joins the two walks where they meet.
 */
#include "server/match/MapPlan.h"

#include <algorithm>
#include <pugixml.hpp>
#include <sstream>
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
    // Cuts five letters without checking what they are: "SceneForest" gives "assets/maps/forest".
    // The min keeps substr from throwing on a shorter name.
    const std::string folder = "assets/maps/" + engine::LowerCase(scene.substr(std::min(scene.size(), std::string("Scene").size())));
    const auto rows = ResBinUtil::ReadResBin<ResDef::NpcBaseConfig>().value();
    for (const std::vector<float>& place : ReadNumbers(folder + "/positions.csv")) {
        const Vec2 at{place.at(1), place.at(2)};
        const auto row = std::ranges::find(rows, static_cast<std::int32_t>(place[0]), [](const auto& npc) { return npc->NpcId; });
        // An id without a row marks a birth place. A row of this map becomes a thing, and a row of
        // another map is passed over.
        if (row == rows.end()) m_births.push_back(at);
        else if ((*row)->MapID == mapId) m_things.push_back({*row, at, place.at(3)});
    }
    for (const auto& row : rows) {
        if (row->MapID != mapId) continue;
        // The body's row needs no place in the file, since a body lies where its victim fell.
        if (row->NpcType == ResDef::NPC_TYPE_BODY) m_bodyNpcId = row->NpcId;
        else if (!Find(row->NpcId)) throw std::runtime_error(folder + "/positions.csv has no place for " + std::to_string(row->NpcId) + ", " + row->Desc);
    }
    // The third column is an index into this same list, so moving, adding or removing lines in the
    // file means renumbering the links.
    for (const std::vector<float>& corner : ReadNumbers(folder + "/roads.csv"))
        m_roads.push_back({{corner.at(0), corner.at(1)}, static_cast<int>(corner.at(2))});
    // The last part of the folder, with its slash, is also the name of the drawing:
    // "assets/maps/forest/forest.svg".
    ReadAreas(folder + folder.substr(folder.rfind('/')) + ".svg");
    m_startTime = MapConfigMgr::Instance().GetMapConfig(mapId)->BattleStartTime;
}

void MapPlan::ReadAreas(const std::string& drawing) {
    constexpr float kPixels = 64;  // a unit of the map; the drawing counts downwards
    pugi::xml_document svg;
    // A file that can't be read becomes an empty text, which pugixml refuses to load, so it ends
    // in this error too.
    if (!svg.load_string(engine::ReadFile(drawing).value_or("").c_str())) throw std::runtime_error("no map in " + drawing);
    const auto rows = ResBinUtil::ReadResBin<ResDef::MapRoomConfig>().value();
    for (const auto& row : rows) {
        if (static_cast<std::int32_t>(row->MapID) != mapId) continue;
        // Without a path of that id pugixml yields an empty text, and the area is kept without
        // corners.
        std::string path = svg.select_node(("//path[@id='" + row->ColliderName + "']").c_str()).node().attribute("d").value();
        // Only capital letters are blanked, so the path has to be absolute points as pairs of
        // numbers parted by blanks: "M 0 0 L 128 192 Z" reads as two corners. A comma or a small
        // letter ends the reading early.
        std::ranges::replace_if(
            path, [](char letter) { return letter >= 'A' && letter <= 'Z'; }, ' ');
        std::istringstream numbers(path);
        Area area{row, {}};
        // The pair 128 192 becomes the corner (2, -3).
        for (float x = 0, y = 0; numbers >> x >> y;) area.corners.push_back({x / kPixels, -y / kPixels});
        m_areas.push_back(std::move(area));
    }
}

std::int32_t MapPlan::HouseAt(Vec2 place) const {
    const auto holds = [place](const Area& area) {
        bool inside = false;
        // Counts the edges to the right of the place; an odd number means inside. In a square from
        // (0, 0) to (4, 4), the place (1, 2) has one such edge and (-1, 2) has two. Edges with
        // both ends at one height fail the first test, so the division never meets a zero. An area
        // without corners holds nothing.
        for (std::size_t i = 0, before = area.corners.size() - 1; i < area.corners.size(); before = i++) {
            const Vec2 a = area.corners[i], b = area.corners[before];
            if ((a.y > place.y) != (b.y > place.y) && place.x < (b.x - a.x) * (place.y - a.y) / (b.y - a.y) + a.x) inside = !inside;
        }
        return inside;
    };
    // The first area that holds the place wins, so the order of the rows matters where areas
    // overlap. A place in none of them counts as the last area.
    const auto found = std::ranges::find_if(m_areas, holds);
    return static_cast<std::int32_t>((found == m_areas.end() ? m_areas.back() : *found).row->RoomID);
}
std::string MapPlan::HouseName(std::int32_t house) const {
    const auto found = std::ranges::find(m_areas, house, [](const Area& area) { return static_cast<std::int32_t>(area.row->RoomID); });
    return found == m_areas.end() ? "" : found->row->RoomName;
}

const MapPlan::Thing* MapPlan::Find(std::int32_t npcId) const {
    const auto found = std::ranges::find(m_things, npcId, [](const Thing& thing) { return thing.row->NpcId; });
    return found == m_things.end() ? nullptr : &*found;
}

bool MapPlan::AreJoined(std::int32_t burrow, std::int32_t other) const {
    std::vector<std::int32_t> reached{burrow};
    // The list grows while it is walked, hence the index instead of an iterator. An id enters only
    // once, so burrows that lead in a ring still come to an end.
    for (std::size_t i = 0; i < reached.size(); ++i) {
        const Thing* thing = Find(reached[i]);
        // Tested before the comparison, so reaching an id that is no burrow on this map doesn't
        // count as joined.
        if (!thing || thing->row->NpcFuncType != ResDef::SwapFunc) continue;
        if (reached[i] == other) return true;
        for (const std::int32_t next : thing->row->NpcFuncParam)
            if (std::ranges::find(reached, next) == reached.end()) reached.push_back(next);
    }
    return false;
}

int MapPlan::RoadAt(Vec2 place) const {
    const auto distance = [=, this](const Corner& corner) {
        // The middle has no next corner; its piece is a single point, and the lower bound on the
        // squared length below avoids dividing by zero.
        const Vec2 piece = corner.towardsTheMiddle < 0 ? Vec2{} : m_roads[static_cast<std::size_t>(corner.towardsTheMiddle)].at - corner.at;
        const float length = std::max(Dot(piece, piece), 0.01f);
        // Measures to the nearest point of the piece, not of the endless line: from (0, 0) to (4,
        // 0), the place (3, 2) falls at 0.75 of the way and is 2 off.
        return Length(corner.at + piece * std::clamp(Dot(place - corner.at, piece) / length, 0.f, 1.f) - place);
    };
    return static_cast<int>(std::ranges::min_element(m_roads, {}, distance) - m_roads.begin());
}

std::vector<Vec2> MapPlan::PlacesAt(const Thing& thing) const {
    constexpr float kBeside = 1.45f, kBefore = 0.35f;  // nearer the thing hides him
    const auto distance = [&](Vec2 place) { return Length(place - thing.at); };
    std::vector<Vec2> places;
    // Only corners lower on the map will do: for a thing at (0, 0), the corner (0, -1) fits and
    // (1, 0) does not. The result is empty when none fits.
    for (const Corner& corner : m_roads)
        if (distance(corner.at) < kBeside && corner.at.y <= thing.at.y - kBefore) places.push_back(corner.at);
    std::ranges::sort(places, {}, distance);
    return places;
}

std::vector<Vec2> MapPlan::Way(Vec2 from, Vec2 to) const {
    const auto toMiddle = [this](int corner) {
        std::vector<int> way;
        // Ends only at a negative link, so the roads must not form a ring.
        for (; corner >= 0; corner = m_roads[static_cast<std::size_t>(corner)].towardsTheMiddle) way.push_back(corner);
        return way;
    };
    const auto end = std::ranges::min_element(m_roads, {}, [=](const Corner& corner) { return Length(corner.at - to); });
    std::vector<int> there = toMiddle(RoadAt(from)), back = toMiddle(static_cast<int>(end - m_roads.begin()));
    int fork = -1;  // where both ways to the middle meet
    // Both lists end at the middle, so the shared part is stripped from the back. With 5, 3, 1, 0
    // and 4, 1, 0 the fork is 1, leaving 5, 3 and 4; the way becomes 3, 1, 4.
    while (!there.empty() && !back.empty() && there.back() == back.back()) {
        fork = there.back();
        there.pop_back();
        back.pop_back();
    }
    if (fork >= 0) there.push_back(fork);
    // A single corner stays, because there the way turns outwards at the fork.
    if (there.size() > 1) there.erase(there.begin());  // it stands between this corner and the next
    // Reversed, as this half was walked from the end inwards.
    there.insert(there.end(), back.rbegin(), back.rend());
    std::vector<Vec2> corners;
    for (int corner : there) corners.push_back(m_roads[static_cast<std::size_t>(corner)].at);
    return corners;
}

}  // namespace server

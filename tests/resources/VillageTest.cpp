// Whether the village can be played: everybody gets everywhere, and everything there can be used.
#include <deque>
#include <set>

#include "Support.h"
#include "engine/Files.h"
#include "engine/Format.h"
#include "engine/Layer.h"
#include "engine/Physics2D.h"
#include "engine/Text.h"
#include "resources/DResources.h"
#include "resources/MapObjects.h"
#include "resources/Maps.h"
#include "resources/ResBinUtil.h"
#include "resources/ResourceStart.h"

using namespace engine;

namespace {

template <class T> TableList<T> Rows() { return ResBinUtil::ReadResBin<T>().value(); }

std::uint32_t Layers(std::string_view name) { return LayerMask(NameToLayer(name)); }

// Loads the village scene and reads where its objects stand. Walk has to run before CanBeUsed,
// which looks for players only on the cells that Walk has put into ground.
struct Village : testing::Test {
    static constexpr float kStep = 0.5f;  // of the walk
    std::map<std::int32_t, Vec2> places;  // of objects
    std::vector<Vec2> births;
    std::set<std::pair<int, int>> ground;  // where a player comes to, in steps

    Village() {
        ResourceStart::Register();
        EXPECT_TRUE(ResourceStart::OpenBundles());
        DResources::LoadScene("SceneVillage", false);
        test::Frames(1);
        for (const std::string& line : Lines(ReadFile("assets/maps/village/positions.csv").value())) {
            std::vector<std::string> cells = Split(line, ",");
            // The heading has no numbers, and std::stoi would throw on it.
            if (cells[0] == "NpcId") continue;
            const Vec2 place{std::stof(cells[1]), std::stof(cells[2])};
            // The id 0 marks a place where players appear; another number is the object that
            // stands there.
            if (const std::int32_t npc = std::stoi(cells[0])) places[npc] = place;
            else births.push_back(place);
        }
    }

    // From the bell, with all doors open.
    void Walk(std::string_view walls) {
        // Spreads from cell to cell over a grid of half units, and keeps a cell if a square of
        // half a unit around it touches nothing on the given layer.
        ground.clear();
        // The cell (0, -3) is the point (0, -1.5), where DrawRoads starts as well.
        std::deque<std::pair<int, int>> next{{0, -3}};
        while (!next.empty()) {
            auto [x, y] = next.front();
            next.pop_front();
            // Several neighbours may queue the same cell, and the first check drops the repeats.
            if (ground.contains({x, y}) || Physics2D::Instance().OverlapBox(At(x, y), {0.5f, 0.5f}, 0, Layers(walls))) continue;
            // Through a gap in the walls the walk would never end. 30,000 cells are 7,500 square
            // units.
            ASSERT_LT(ground.size(), 30'000u) << "there is a way out of the village";
            ground.insert({x, y});
            next.insert(next.end(), {{x + 1, y}, {x - 1, y}, {x, y + 1}, {x, y - 1}});
        }
    }
    static Vec2 At(int x, int y) { return {static_cast<float>(x) * kStep, static_cast<float>(y) * kStep}; }

    // Somebody stands near enough, and sees it.
    bool CanBeUsed(Vec2 place, float distance) const {
        return std::any_of(ground.begin(), ground.end(), [&](auto cell) {
            Vec2 way = At(cell.first, cell.second) - place;
            // The ray runs from the thing to the player, and something on the vision layer between
            // them makes the cell useless.
            return Length(way) <= distance && !Physics2D::Instance().CheckRaycast2D(place, way, Length(way), Layers("Collider_Vision"));
        });
    }
};

TEST_F(Village, EverythingCanBeReachedAndUsed) {
    Walk("Collider_Boundary");
    // If the start were blocked, ground would be empty and the checks below would blame the
    // objects.
    EXPECT_GT(ground.size(), 2000u);
    const auto rooms = Rows<ResDef::MapRoomConfig>();
    for (const auto& npc : Rows<ResDef::NpcBaseConfig>()) {
        if (npc->NpcType == ResDef::NPC_TYPE_BODY) continue;
        SCOPED_TRACE(npc->Desc + " " + std::to_string(npc->NpcId));
        // Must come before places[...], which would quietly add a missing object at (0, 0).
        ASSERT_TRUE(places.contains(npc->NpcId)) << "has no place";
        const Vec2 place = places[npc->NpcId];
        // Doors and cameras need a place, but are checked neither for use nor for their room.
        if (npc->NpcType == ResDef::NPC_TYPE_DOOR || npc->NpcFuncType == ResDef::CameraFunc) continue;
        // Cells lie 0.5 apart, so along an axis a player can stand up to 0.25 nearer than the
        // nearest cell.
        EXPECT_TRUE(CanBeUsed(place, npc->IntractDist + 0.25f)) << "nobody can use it";

        Ref<Collider2D> area = Physics2D::Instance().OverlapPoint(place, Layers("Collider_RoomArea"));
        auto room = std::find_if(rooms.begin(), rooms.end(), [&](const auto& r) { return r->RoomID == static_cast<std::uint32_t>(npc->RoomID); });
        ASSERT_NE(room, rooms.end());
        // The object must lie within a room's area, and the owner of that area must have a name
        // that begins with the ColliderName of the room in the object's row.
        EXPECT_TRUE(area && area->Owner().Name().starts_with((*room)->ColliderName)) << "stands in " << (area ? area->Owner().Name() : "no room");
    }
}

// The roads that the practice server's villagers take: from the bell to where players stand at the start, and before and
// beside everything that one works at, where there is most room for a body. A line is a corner: x, y, and the line of the
// next corner towards the bell, from 0.
struct Roads {
    static constexpr float kStep = 0.25f;
    // 300 by 180 cells of a quarter unit cover 75 by 45 units, with the point (0, 0) in column 150
    // of row 90.
    static constexpr int kWidth = 300, kCells = kWidth * 180;
    // Both lists share an index: the less room a cell has, the dearer a step onto it. With room
    // for 0.05 only, a step costs as much as five in the open, so a detour of up to that length is
    // preferred.
    static constexpr float kRooms[] = {1, 0.5f, 0.25f, 0.05f}, kPrices[] = {1, 1.2f, 1.6f, 5};

    static Vec2 At(int cell) { return {static_cast<float>(cell % kWidth - kWidth / 2) * kStep, static_cast<float>(cell / kWidth - 90) * kStep}; }
    // The reverse of At, rounded to the nearest cell: (0, -1.5) is row 84, column 150, which makes
    // 84 * 300 + 150 = 25350.
    static int CellAt(Vec2 place) {
        return (static_cast<int>(std::lround(place.y / kStep)) + 90) * kWidth + static_cast<int>(std::lround(place.x / kStep)) + kWidth / 2;
    }

    // A body and some room on all sides. Its feet are at the place.
    static constexpr Vec2 kFeetToMiddle{0, 0.275f};
    // The room is added to the whole size, so half of it falls on each side: a room of 1 gives a
    // box of 1.3 by 1.55.
    static Vec2 Body(float room) { return {0.3f + room, 0.55f + room}; }
    static bool IsFree(Vec2 place, float room) { return !Physics2D::Instance().OverlapBox(place + kFeetToMiddle, Body(room), 0, Layers("Collider_Boundary")); }
    // Sweeps the body along the way, for two free ends do not show that nothing stands between
    // them.
    static bool IsClear(Vec2 from, Vec2 to, float room) {
        return !Physics2D::Instance().BoxCast2D(from + kFeetToMiddle, Body(room), 0, to - from, Length(to - from), Layers("Collider_Boundary"));
    }

    std::vector<int> room = std::vector<int>(kCells, -1);  // an index into kRooms; -1: none
    std::vector<int> next = std::vector<int>(kCells, -1);  // towards the bell
    std::vector<float> cost = std::vector<float>(kCells, 1e9f);

    // Dijkstra's search from the middle outwards. The set is ordered by cost, so its first entry
    // is the cheapest open cell. In the end, next leads from every cell that was reached back to
    // the middle, whose own next stays -1.
    explicit Roads(Vec2 middle) {
        std::set<std::pair<float, int>> open{{0, CellAt(middle)}};
        for (cost[static_cast<std::size_t>(CellAt(middle))] = 0; !open.empty();) {
            const int cell = open.extract(open.begin()).value().second;
            for (const int step : {1, -1, kWidth, -kWidth}) Go(cell, cell + step, 1, open);
            for (const int step : {1 + kWidth, 1 - kWidth, kWidth - 1, -kWidth - 1}) Go(cell, cell + step, 1.414f, open);
        }
    }
    void Go(int from, int to, float length, std::set<std::pair<float, int>>& open) {
        const auto i = static_cast<std::size_t>(from), j = static_cast<std::size_t>(to);
        // Tries the rooms from the narrowest up and stops at the first that does not fit. A cell
        // that is free with 0.05 and 0.25 but not with 0.5 gets index 2, and so the price 1.6.
        if (room[j] < 0)
            for (int width = 3; width >= 0 && IsFree(At(to), kRooms[width]); --width) room[j] = width;
        // The room is checked first because it is the index into kPrices. The margin of 0.001
        // keeps sums that differ by rounding alone from replacing each other, and the costly sweep
        // comes last.
        if (room[j] < 0 || !(cost[i] + length * kPrices[room[j]] < cost[j] - 0.001f) || !IsClear(At(from), At(to), 0)) return;
        // The entry is found by its old cost, so it must go before cost[j] changes. For a cell
        // that is not open this does nothing.
        open.erase({cost[j], to});
        cost[j] = cost[i] + length * kPrices[room[j]];
        next[j] = from;
        open.emplace(cost[j], to);
    }

    std::vector<std::pair<Vec2, int>> corners;
    std::map<int, int> lines;  // by cell
    // Joins a goal to the roads drawn so far. It picks a grid cell near the goal, follows next
    // towards the bell until it meets a cell that has a line, and keeps only the corners that are
    // needed on the way.
    void Lead(Vec2 goal) {
        int cell = -1;
        for (int x = -3; x <= 3; ++x)
            for (int y = -3; y <= 3; ++y) {
                const int other = CellAt(goal) + x + y * kWidth;
                // Costs count steps, four to a unit in the open, so the factor 8 makes the stretch
                // from the goal to the grid twice as dear as a wide road.
                const auto total = [&](int end) { return cost[static_cast<std::size_t>(end)] + 8 * Length(At(end) - goal); };
                // Only cells that the search has reached have a next. The way from the goal to the
                // cell must be clear as well.
                if (next[static_cast<std::size_t>(other)] >= 0 && (cell < 0 || total(other) < total(cell)) && IsClear(goal, At(other), 0.05f)) cell = other;
            }
        ASSERT_GE(cell, 0) << "nobody gets to " << goal.x << " " << goal.y;
        std::vector<std::pair<Vec2, int>> way{{goal, -1}};  // the corners with their cells
        for (int width = 3; !lines.contains(cell); cell = next[static_cast<std::size_t>(cell)]) {
            // A larger index means less room, so this is the narrowest place since the last
            // corner. The straight line is tested with that much room, and a corner is set only
            // where it would hit something.
            width = std::max(width, room[static_cast<std::size_t>(cell)]);
            if (IsClear(way.back().first, At(next[static_cast<std::size_t>(cell)]), kRooms[width])) continue;
            way.emplace_back(At(cell), cell);
            width = room[static_cast<std::size_t>(cell)];
        }
        int line = lines[cell];
        for (; !way.empty(); way.pop_back()) {
            corners.emplace_back(way.back().first, line);
            line = static_cast<int>(corners.size()) - 1;
            if (way.back().second >= 0) lines.emplace(way.back().second, line);
        }
    }
};

std::string DrawRoads(const Village& village) {
    constexpr Vec2 kMiddle{0, -1.5f};
    Roads roads(kMiddle);
    roads.corners = {{kMiddle, -1}};
    // Every road ends here at the latest. Without this entry Lead would follow next beyond the
    // middle, where it is -1.
    roads.lines = {{Roads::CellAt(kMiddle), 0}};
    for (const Vec2 birth : village.births) roads.Lead(birth);
    for (const auto& npc : Rows<ResDef::NpcBaseConfig>()) {
        if (npc->NpcFuncType != ResDef::MissionFunc) continue;
        constexpr Vec2 kBefore{0, -0.4f};  // nearer the thing hides him
        const Vec2 place = village.places.at(npc->NpcId) + kBefore;
        roads.Lead(place);
        // Looks on each side for the farthest spot, from 1.25 down to about 0.65, that is free and
        // can be reached straight from the place in front. A side without one gets no road.
        for (const float side : {1.f, -1.f})
            for (float apart = 1.25f; apart > 0.6f; apart -= 0.1f) {
                const Vec2 beside = place + Vec2{apart * side, 0};
                if (!Roads::IsFree(beside, 0.06f) || !Roads::IsClear(place, beside, 0.05f)) continue;
                roads.Lead(beside);
                break;
            }
    }
    std::string text = "X,Y,Next\n";
    // Rounding to hundredths keeps the small errors of floats out of a text that is compared
    // character by character.
    const auto number = [](float value) { return std::round(value * 100) / 100; };
    for (const auto& [at, next] : roads.corners) text += Format("{0},{1},{2}\n", number(at.x), number(at.y), next);
    return text;
}

TEST_F(Village, RoadsLeadEverywhere) {
    const std::string roads = DrawRoads(*this);
    // A missing file counts as empty and so as changed. The new roads are written out before the
    // test fails, ready to be moved.
    if (roads == ReadFile("assets/maps/village/roads.csv").value_or("")) return;
    WriteFile("build/roads.csv", roads);
    FAIL() << "The map has changed: move build/roads.csv to assets/maps/village/";
}

TEST_F(Village, EveryTaskHasAStationForEachOfItsSteps) {
    std::set<std::pair<std::int32_t, std::int32_t>> served;
    // The parameters of such an object are the task, its first step and its last, the last
    // included: {7, 0, 2} serves the steps 0, 1 and 2 of task 7, enough for a TotalProgress of 3.
    for (const auto& npc : Rows<ResDef::NpcBaseConfig>())
        if (npc->NpcFuncType == ResDef::MissionFunc)
            for (std::int32_t step = npc->NpcFuncParam[1]; step <= npc->NpcFuncParam[2]; ++step) served.emplace(npc->NpcFuncParam[0], step);
    for (const auto& task : Rows<ResDef::TaskConfig>())
        for (std::uint32_t step = 0; step < task->TotalProgress; ++step) EXPECT_TRUE(served.contains({task->TaskID, step})) << task->Desc << ", step " << step;
}

TEST_F(Village, BurrowsLeadBack) {
    std::map<std::int32_t, std::set<std::int32_t>> exits;
    for (const auto& npc : Rows<ResDef::NpcBaseConfig>())
        if (npc->NpcFuncType == ResDef::SwapFunc)
            for (std::int32_t exit : npc->NpcFuncParam)
                if (exit) exits[npc->NpcId].insert(exit);
    EXPECT_GT(exits.size(), 3u);
    // The brackets may add an empty entry for a burrow without exits while the loop runs. A
    // std::map allows that, the check for that burrow fails as it should, and the new entry itself
    // has nothing to check.
    for (const auto& [burrow, others] : exits)
        for (std::int32_t other : others) EXPECT_TRUE(exits[other].contains(burrow)) << other << " does not lead to " << burrow;
}

}  // namespace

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

struct Village : testing::Test {
    static constexpr float kStep = 0.5f;   // of the walk
    std::map<std::int32_t, Vec2> places;   // of objects
    std::vector<Vec2> goals;               // all places, births as well
    std::set<std::pair<int, int>> ground;  // where a player comes to, in steps

    Village() {
        ResourceStart::Register();
        EXPECT_TRUE(ResourceStart::OpenBundles());
        DResources::LoadScene("SceneVillage", false);
        test::Frames(1);
        for (const std::string& line : Lines(ReadFile("assets/maps/village/positions.csv").value())) {
            std::vector<std::string> cells = Split(line, ",");
            if (cells[0] == "NpcId") continue;
            goals.push_back({std::stof(cells[1]), std::stof(cells[2])});
            places[std::stoi(cells[0])] = goals.back();
        }
    }

    // From the bell, with all doors open.
    void Walk(std::string_view walls) {
        ground.clear();
        std::deque<std::pair<int, int>> next{{0, -3}};
        while (!next.empty()) {
            auto [x, y] = next.front();
            next.pop_front();
            if (ground.contains({x, y}) || Physics2D::Instance().OverlapBox(At(x, y), {0.5f, 0.5f}, 0, Layers(walls))) continue;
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
            return Length(way) <= distance && !Physics2D::Instance().CheckRaycast2D(place, way, Length(way), Layers("Collider_Vision"));
        });
    }
};

TEST_F(Village, EverythingCanBeReachedAndUsed) {
    Walk("Collider_Boundary");
    EXPECT_GT(ground.size(), 2000u);
    const auto rooms = Rows<ResDef::MapRoomConfig>();
    for (const auto& npc : Rows<ResDef::NpcBaseConfig>()) {
        if (npc->NpcType == ResDef::NPC_TYPE_BODY) continue;
        SCOPED_TRACE(npc->Desc + " " + std::to_string(npc->NpcId));
        ASSERT_TRUE(places.contains(npc->NpcId)) << "has no place";
        const Vec2 place = places[npc->NpcId];
        if (npc->NpcType == ResDef::NPC_TYPE_DOOR || npc->NpcFuncType == ResDef::CameraFunc) continue;
        EXPECT_TRUE(CanBeUsed(place, npc->IntractDist + 0.25f)) << "nobody can use it";

        Ref<Collider2D> area = Physics2D::Instance().OverlapPoint(place, Layers("Collider_RoomArea"));
        auto room = std::find_if(rooms.begin(), rooms.end(), [&](const auto& r) { return r->RoomID == static_cast<std::uint32_t>(npc->RoomID); });
        ASSERT_NE(room, rooms.end());
        EXPECT_TRUE(area && area->Owner().Name().starts_with((*room)->ColliderName)) << "stands in " << (area ? area->Owner().Name() : "no room");
    }
}

// The roads that the practice server's villagers take: from the bell to everything that is used, and to the places where
// players stand at the start. A line is a corner: x, y, and the line of the next corner towards the bell, from 0.
std::string Roads(const Village& village) {
    using Cell = std::pair<int, int>;
    const std::uint32_t walls = Layers("Collider_Boundary");
    const Cell middle{0, -3};
    std::map<Cell, Cell> towardsTheMiddle{{middle, middle}};
    for (std::deque<Cell> next{middle}; !next.empty(); next.pop_front())
        for (const auto& [x, y] : {Cell{1, 0}, {-1, 0}, {0, 1}, {0, -1}, {1, 1}, {-1, 1}, {1, -1}, {-1, -1}}) {
            const Cell cell{next.front().first + x, next.front().second + y};
            const bool cutsACorner = !village.ground.contains({cell.first, next.front().second}) || !village.ground.contains({next.front().first, cell.second});
            if (village.ground.contains(cell) && !cutsACorner && towardsTheMiddle.emplace(cell, next.front()).second) next.push_back(cell);
        }

    std::map<Cell, int> lines{{middle, 0}};
    std::string roads = "X,Y,Next\n0,-1.5,-1\n";
    const auto clear = [&](Vec2 from, Vec2 to) { return !Physics2D::Instance().BoxCast2D(from, {0.5f, 0.5f}, 0, to - from, Length(to - from), walls); };
    for (Vec2 goal : village.goals) {
        const auto nearest = std::min_element(towardsTheMiddle.begin(), towardsTheMiddle.end(), [=](const auto& a, const auto& b) {
            return Length(Village::At(a.first.first, a.first.second) - goal) < Length(Village::At(b.first.first, b.first.second) - goal);
        });
        std::vector<Cell> corners{nearest->first};
        for (Cell cell = corners[0]; !lines.contains(corners.back()); cell = towardsTheMiddle[cell]) {
            const Cell next = towardsTheMiddle[cell];
            const Vec2 from = Village::At(corners.back().first, corners.back().second);
            if (lines.contains(cell) || !clear(from, Village::At(next.first, next.second))) corners.push_back(cell);
        }
        for (std::size_t i = corners.size() - 1; i-- > 0;) {
            const Vec2 at = Village::At(corners[i].first, corners[i].second);
            roads += Format("{0},{1},{2}\n", at.x, at.y, lines[corners[i + 1]]);
            lines.emplace(corners[i], static_cast<int>(lines.size()));
        }
    }
    return roads;
}

TEST_F(Village, RoadsLeadEverywhere) {
    Walk("Collider_Boundary");
    const std::string roads = Roads(*this);
    if (roads == ReadFile("assets/maps/village/roads.csv").value_or("")) return;
    WriteFile("build/roads.csv", roads);
    FAIL() << "The map has changed: move build/roads.csv to assets/maps/village/";
}

TEST_F(Village, EveryTaskHasAStationForEachOfItsSteps) {
    std::set<std::pair<std::int32_t, std::int32_t>> served;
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
    for (const auto& [burrow, others] : exits)
        for (std::int32_t other : others) EXPECT_TRUE(exits[other].contains(burrow)) << other << " does not lead to " << burrow;
}

}  // namespace

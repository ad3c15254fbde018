// Whether the village can be played: everybody gets everywhere, and everything there can be used.
#include <deque>
#include <set>

#include "Support.h"
#include "engine/Files.h"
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

template <class T>
TableList<T> Rows() { return ResBinUtil::ReadResBin<T>().value(); }

std::uint32_t Layers(std::string_view name) { return LayerMask(NameToLayer(name)); }

struct Village : testing::Test {
    static constexpr float kStep = 0.5f;  // of the walk
    std::map<std::int32_t, Vec2> places;  // of objects
    std::set<std::pair<int, int>> ground;  // where a player comes to, in steps

    Village() {
        ResourceStart::Register();
        EXPECT_TRUE(ResourceStart::OpenBundles());
        DResources::LoadScene("SceneVillage", false);
        test::Frames(1);
        for (const std::string& line : Lines(ReadFile("assets/maps/village/positions.csv").value())) {
            std::vector<std::string> cells = Split(line, ",");
            if (cells[0] != "NpcId") places[std::stoi(cells[0])] = {std::stof(cells[1]), std::stof(cells[2])};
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

TEST_F(Village, EveryTaskHasAStationForEachOfItsSteps) {
    std::set<std::pair<std::int32_t, std::int32_t>> served;
    for (const auto& npc : Rows<ResDef::NpcBaseConfig>())
        if (npc->NpcFuncType == ResDef::MissionFunc)
            for (std::int32_t step = npc->NpcFuncParam[1]; step <= npc->NpcFuncParam[2]; ++step) served.emplace(npc->NpcFuncParam[0], step);
    for (const auto& task : Rows<ResDef::TaskConfig>())
        for (std::uint32_t step = 0; step < task->TotalProgress; ++step)
            EXPECT_TRUE(served.contains({task->TaskID, step})) << task->Desc << ", step " << step;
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

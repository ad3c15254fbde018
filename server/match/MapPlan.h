// What the server knows of a map: the things on it, where players are born, and the roads between them all.
#pragma once
#include <vector>

#include "engine/Life.h"
#include "engine/Math.h"
#include "resources/MapObjects.h"
#include "resources/Maps.h"

namespace server {

class MapPlan {
public:
    struct Thing {
        engine::Ref<const ResDef::NpcBaseConfig> row;
        engine::Vec2 at;
        float facing = 0;  // degrees
    };

    explicit MapPlan(std::int32_t mapId);
    const std::int32_t mapId;

    const std::vector<Thing>& Things() const { return m_things; }
    const Thing* Find(std::int32_t npcId) const;
    // Whether both are burrows, and one leads to the other.
    bool AreJoined(std::int32_t burrow, std::int32_t other) const;
    engine::Vec2 Birth(std::size_t seat) const { return m_births[seat % m_births.size()]; }
    // The house or place there, by its RoomID, and what it is called.
    std::int32_t HouseAt(engine::Vec2 place) const;
    std::string HouseName(std::int32_t house) const;
    // The row that bodies are made of.
    std::int32_t BodyNpcId() const { return m_bodyNpcId; }
    // Seconds until the match begins.
    std::int32_t StartTime() const { return m_startTime; }

    // Where one can stand to use the thing, the best place first.
    std::vector<engine::Vec2> PlacesAt(const Thing& thing) const;
    // The corners of the way, up to the one that is nearest to the end. It begins on a road.
    std::vector<engine::Vec2> Way(engine::Vec2 from, engine::Vec2 to) const;

private:
    struct Corner {
        engine::Vec2 at;
        int towardsTheMiddle = -1;  // the next corner
    };
    struct Area {
        engine::Ref<const ResDef::MapRoomConfig> row;
        std::vector<engine::Vec2> corners;
    };
    int RoadAt(engine::Vec2 place) const;  // the outer end of that piece
    void ReadAreas(const std::string& drawing);

    std::vector<Thing> m_things;
    std::vector<Area> m_areas;  // the lanes last: they are what is left between the others
    std::vector<engine::Vec2> m_births;
    std::vector<Corner> m_roads;  // a tree
    std::int32_t m_bodyNpcId = 0, m_startTime = 0;
};

}  // namespace server

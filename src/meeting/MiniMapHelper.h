// Where places of a map stand on its small picture, and in which room they lie.
#pragma once
#include "core/VyxVector3.h"
#include "engine/Life.h"
#include "resources/Maps.h"

class MiniMapHelper {
public:
    void Init(std::int32_t mapId);
    engine::Vec3 ScenePosToMapPos(const VyxVector3& position) const { return position.ToVec3() * m_mapScale; }

    // None between the rooms.
    static engine::Ref<const ResDef::MapRoomConfig> CheckMapRoomInfo(std::int32_t mapId, const VyxVector3& position);

private:
    float m_mapScale = 1;
};

// The game servers that a player can choose.
#pragma once
#include <cstdint>

class WorldDirMgr {
public:
    std::int32_t SelectWorldId() const { return m_selectWorldID; }
    void SetSelectWorldId(std::int32_t worldId) { m_selectWorldID = worldId; }

private:
    std::int32_t m_selectWorldID = 0;
};

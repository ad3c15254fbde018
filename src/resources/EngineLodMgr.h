// How much detail is shown.
#pragma once
#include "core/Singleton.h"

// Keeps the chosen detail level as a plain value for others to read; setting it applies nothing by
// itself.
enum class EngineLodLevel { InvalLevel = -1, LowLevel = 0, MediumLevel = 1, HighLevel = 2 };

class EngineLodMgr : public BSingleton<EngineLodMgr> {
public:
    EngineLodLevel LodLevel() const { return m_lodLevel; }
    void SetLodLevel(EngineLodLevel level) { m_lodLevel = level; }

private:
    // Low detail holds until SetLodLevel is called.
    EngineLodLevel m_lodLevel = EngineLodLevel::LowLevel;
};

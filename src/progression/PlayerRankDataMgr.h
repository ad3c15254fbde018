// The rankings as last received.
#pragma once
#include "core/Singleton.h"

class PlayerRankDataMgr : public Singleton<PlayerRankDataMgr> {
public:
    void ClearALLRank() {}
};

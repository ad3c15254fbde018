// Requests for the rankings.
#pragma once
#include "core/DataCenterModule.h"

class PlayerRankNetMgr : public DataCenterModule<PlayerRankNetMgr> {};

// Who was given the most charming gifts.
#pragma once
#include "progression/PeriodRankPage.h"
#include "protocol/Ranking.h"

class CharmRankPage : public PeriodRankPage {
public:
    CharmRankPage() : PeriodRankPage(net::RANKID_PLAYER_CHARM) {}
};

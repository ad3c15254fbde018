// Who has won the most stars.
#pragma once
#include "progression/PeriodRankPage.h"
#include "protocol/Ranking.h"

class DivisionRankPage : public PeriodRankPage {
public:
    DivisionRankPage() : PeriodRankPage(net::RANKID_PLAYER_STAR) {}
};

// What matches make of a player.
#pragma once
#include "protocol/Battle.h"
#include "server/World.h"

namespace server {

struct MatchResult {
    std::int32_t matchType = 0;
    bool isWolf = false, hasWon = false;
};

// Counts a match that is over, and gives what it earned: experience and gold, stars in ranked ones, and medals.
net::CSBattleEndBootyNotify FinishMatch(Player& player, const MatchResult& result);

}  // namespace server

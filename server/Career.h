// What matches make of a player.
#pragma once
#include <initializer_list>
#include <utility>

#include "protocol/Account.h"
#include "protocol/Battle.h"
#include "server/World.h"

namespace server {

struct MatchResult {
    std::int32_t matchType = 0;
    bool isWolf = false, hasWon = false;
    std::int32_t rightVotes = 0, tasks = 0, meetings = 0;
};

enum class Medal : std::uint32_t { Winner = 1, Voter, Worker, Listener, Wolf, Friend };

// Counts deeds. New stars are told together, in one message.
void CountDeeds(Player& player, std::initializer_list<std::pair<Medal, std::int32_t>> deeds);

// Counts a match that is over, and gives what it earned: experience and gold, stars in ranked ones, and medals.
net::CSBattleEndBootyNotify FinishMatch(Player& player, const MatchResult& result);
// Of a villager: matches and medals that fit the division.
void GivePast(const net::CSRoleBaseShowData& villager, net::CSRoleBaseData& role);
// Costs credit.
void LeaveMatchEarly(Player& player, std::int32_t matchType);

}  // namespace server

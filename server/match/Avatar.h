// One who plays in a match: a player, or a villager whom the server moves.
#pragma once
#include <vector>

#include "engine/Math.h"
#include "protocol/Battle.h"
#include "protocol/Tasks.h"

namespace server {

class Player;

struct Avatar {
    net::CSRoleBaseShowData card;
    Player* player = nullptr;  // none: a villager
    std::uint32_t gid = 0;     // of the actor
    std::int32_t color = 0;
    std::int32_t side = net::CS_PLAYER_SIDE_NONE;
    bool isOnMap = false;    // the player's client shows it
    double sawRoleAt = 0;    // real time; 0: not yet, or not long enough
    bool wantsWolf = false;  // a card was played for it
    bool isDead = false, hasLeft = false;
    std::int32_t kills = 0, sabotages = 0, urgentMeetings = 0, votes = 0, votesRight = 0, meetings = 0;

    engine::Vec2 at, forward{0, -1};
    std::int32_t house = 0;  // it is there: a RoomID of the map
    bool isRunning = false, isAtWork = false;
    double movedAt = 0;
    double idle = 0;   // seconds without a sign of its player
    float breath = 0;  // how far its player may go at once
    double breathAt = 0;
    std::int32_t burrow = 0;  // the NPC of the vent it sits in, 0 outside
    double mayKillAt = 0;     // real time

    std::vector<net::CSTaskEntry> tasks;  // its own
    net::CSBattleEndBootyNotify earned;   // at the end

    bool IsWolf() const { return side == net::CS_PLAYER_SIDE_WOLF; }
    bool Lives() const { return !isDead && !hasLeft; }
    std::uint32_t Uin() const { return card.Uin; }
};

}  // namespace server

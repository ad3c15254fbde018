// Whom the player touched, and where: opens the list of what can be done with that player.
#pragma once
#include "engine/Math.h"
#include "protocol/Shared.h"
#include "social/ChatData.h"

enum class PlayerOperator { CustomRoom, TeamList, TeamRoom, Meeting, BattleResult, Chat };

struct PlayerOperatorParam {
    std::uint64_t m_uin = 0;
    std::string m_name;
    PlayerOperator m_operatorType = PlayerOperator::CustomRoom;
    net::CSRoleBaseShowData m_baseData;
    ChatBaseData m_chatBaseData;  // in place of that when touched in a chat
    engine::Vec3 m_pos;           // in the world
};

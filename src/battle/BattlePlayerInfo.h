// One player of the match, as the server last described it.
#pragma once
#include "engine/Life.h"
#include "protocol/Battle.h"

struct BattlePlayerInfo : engine::Ending {
    net::UinInfo m_uin;
    std::int32_t m_killCnt = 0;
    std::int32_t m_side = net::CS_PLAYER_SIDE_NONE;
    std::int32_t m_resID = 0;
    bool m_isDead = false, m_isOutLine = false, m_isLeaveRoom = false;
    std::int32_t m_petID = 0, m_color = 0;
    net::CSRoleBaseShowData m_baseShowData;
};

// Somebody who invites the player into a room, or asks to join the player's own; waits for an answer.
#pragma once
#include "core/GameTimer.h"
#include "protocol/Match.h"

enum class InviteItemType { Invite, ApplyJoinRoom };

struct InviteData {
    explicit InviteData(const net::CSNotifyRoomInvite& notify)
        : Uin(notify.InvitePlayerData.Uin),
          CurNum(notify.RoomPlayerCnt),
          m_inviteItemType(InviteItemType::Invite),
          matchType(notify.MatchType),
          m_inviteType(notify.InviteType),
          BaseShowData(notify.InvitePlayerData) {}
    InviteData(const net::CSNotifyApplyJoinRoom& notify, std::int32_t inviteType)
        : Uin(notify.ApplyPlayerData.Uin), m_inviteItemType(InviteItemType::ApplyJoinRoom), m_inviteType(inviteType), BaseShowData(notify.ApplyPlayerData) {}

    std::uint32_t Uin;
    std::int32_t CurNum = 0;  // players in the room
    InviteItemType m_inviteItemType;
    std::int32_t matchType = 0, m_inviteType;
    engine::Ref<GameTimer> m_timer;  // its end
    net::CSRoleBaseShowData BaseShowData;
};

// One contact of the friends lists.
#pragma once
#include "protocol/Friends.h"

struct ContactsData {
    ContactsData() = default;
    explicit ContactsData(const net::CSOneFriendData& data)
        : uin(data.RoleBaseData.Uin),
          roleId(uin),
          roleName(data.RoleBaseData.RoleName),
          isOnline(data.IsOnline == 1),
          status(data.Status),
          roomStatus(data.MatchRoomStatus),
          roomPlayerCnt(data.RoomPlayerCnt),
          LastLogoutTime(data.RoleBaseData.LastLogoutTime),
          DivisionID(data.RoleBaseData.DivisionID),
          AliasName(data.Alias),
          baseData(data.RoleBaseData) {}

    std::uint32_t uin = 0;
    std::uint64_t roleId = 0;
    std::string roleName;
    bool isOnline = false;
    std::int32_t status = 0, roomStatus = 0, roomPlayerCnt = 0;  // a MatchPlayerStatus, a MatchRoomStatus
    std::uint32_t LastLogoutTime = 0;
    std::int32_t DivisionID = 0;
    std::string AliasName;
    net::CSRoleBaseShowData baseData;

    bool IsInit() const { return status == net::MATCH_PLAYER_STATUS_INIT || status == net::MATCH_PLAYER_STATUS_FREE; }
    bool IsInRoom() const {
        return status == net::MATCH_PLAYER_STATUS_ROOM && roomStatus == net::MATCH_ROOM_STATUS_INIT;
    }
    bool IsInMatching() const {
        return status == net::MATCH_PLAYER_STATUS_ROOM &&
               (roomStatus == net::MATCH_ROOM_STATUS_MATCH || roomStatus == net::MATCH_ROOM_STATUS_TEAM);
    }
    bool IsInBattling() const { return status == net::MATCH_PLAYER_STATUS_BATTLE; }
};

// One contact of the friends lists.
#pragma once
#include "protocol/Friends.h"

struct ContactsData {
    ContactsData() = default;
    explicit ContactsData(const net::CSRoleBaseShowData& card);
    explicit ContactsData(const net::CSOneFriendData& data);
    explicit ContactsData(const net::CSFriendMoneyData& data);

    // Keep this before roleId, which is initialised from it.
    std::uint32_t uin = 0;
    std::uint64_t roleId = 0;
    std::string roleName;
    std::int32_t SexType = 0;
    std::uint32_t level = 0;
    std::uint16_t head = 0;
    bool isOnline = false;
    // Filled only from CSOneFriendData. A contact made from a card or from gift data keeps 0 here,
    // even if he is online.
    std::int32_t status = 0, roomStatus = 0, roomPlayerCnt = 0;  // a MatchPlayerStatus, a MatchRoomStatus
    std::uint8_t HeadSex = 0;
    std::string HeadURL;
    std::int32_t HeadFrame = 0, UploadType = 0;
    std::uint32_t LastLogoutTime = 0;
    std::int32_t DivisionID = 0, DivisionStar = 0;
    std::uint16_t sendCnt = 0;   // coin gifts that wait to be collected
    std::int32_t ApplyType = 0;  // a FriendApplyType
    std::string AliasName;
    // The whole card is kept for what has no field of its own above, such as the VIP level.
    net::CSRoleBaseShowData baseData;

    // None of these four questions looks at isOnline, so a caller to whom that matters has to ask
    // for it too.
    bool IsInit() const { return status == net::MATCH_PLAYER_STATUS_INIT || status == net::MATCH_PLAYER_STATUS_FREE; }
    // The room status counts only while the player's status is ROOM, so a value left from an
    // earlier room is ignored.
    bool IsInRoom() const { return status == net::MATCH_PLAYER_STATUS_ROOM && roomStatus == net::MATCH_ROOM_STATUS_INIT; }
    bool IsInMatching() const {
        return status == net::MATCH_PLAYER_STATUS_ROOM && (roomStatus == net::MATCH_ROOM_STATUS_MATCH || roomStatus == net::MATCH_ROOM_STATUS_TEAM);
    }
    bool IsInBattling() const { return status == net::MATCH_PLAYER_STATUS_BATTLE; }
};

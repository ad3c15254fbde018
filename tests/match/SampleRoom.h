// Rooms for pictures and tests. The player who is logged in is number 10001.
#pragma once
#include "match/MatchSys.h"

namespace sample {

// Builds made-up room data and hands it to MatchSys directly. A test or picture calls Room, which
// makes one Card for each player, may change the result, and passes it to Enter. The uins count up
// from this constant, so the first in the list is the player himself and the next is 10002.
constexpr std::uint32_t kMe = 10001;

inline net::CSRoleBaseShowData Card(std::uint32_t uin, std::string name, std::uint8_t sex) {
    return {.Uin = uin,
            .RoleNO = uin,
            .RoleName = std::move(name),
            .Sex = sex,
            .Level = 12,
            .Head = 1001,
            .HeadSex = sex,
            .DivisionID = 5,
            .Star = 3,
            .MicIcon = 4000};
}

// With so many players in it; the first is its host.
inline net::CSNotifyRoomDirtyData Room(std::int32_t matchType, int players, bool meFirst = true) {
    // Players are named by index, so at most ten can be asked for.
    static constexpr const char* kNames[] = {"Hanna", "Old Tom", "Mira", "Jakub", "Wilhelmina", "Bo", "Pele", "Marigold", "Oswin", "Tansy"};
    net::CSNotifyRoomDirtyData room{.RoomID = 48213,
                                    .RoomNo = 48213,
                                    .MatchType = matchType,
                                    .MapID = 1,
                                    .UserParam = {.MapID = 1,
                                                  .WolfCnt = 2,
                                                  .OutPlayerShowSide = 1,
                                                  .MeetingTalkTime = 45,
                                                  .MeetingVoteTime = 60,
                                                  .MeetingSummaryTime = 10,
                                                  .TaskProgressRefreshType = 2,
                                                  .UrgentMeetingCDTime = 20,
                                                  .WolfKillCD = 25}};
    for (int i = 0; i < players; ++i) {
        net::CSRoomPlayerEntry& player = room.PlayerList[static_cast<std::size_t>(room.PlayerCount++)];
        player.PlayerBaseData = Card(kMe + static_cast<std::uint32_t>(i), kNames[i], i % 3 ? 1 : 2);
        player.PlayerBaseData.PetID = i == 2 ? 201 : 0;
        // The fifth and later sit one place further on, which leaves position 4 empty: six players
        // get 0, 1, 2, 3, 5 and 6.
        player.Pos = i < 4 ? i : i + 1;
        player.Ready = i != 5;
        player.Offline = i == 6;
        player.PlayerStatus = i == 3 ? net::MATCH_PLAYER_STATUS_BATTLE : net::MATCH_PLAYER_STATUS_ROOM;
    }
    // With meFirst false the list keeps its order but the second player, 10002, is host, so ask
    // for at least two.
    room.HostUin = meFirst ? kMe : kMe + 1;
    return room;
}

inline void Enter(const net::CSNotifyRoomDirtyData& room) { MatchSys::Instance().UpdateRoomDirtyData(room); }

}  // namespace sample

/*
 * Displays the ranked page at rest and while matching. The second state enters a ranked room for
 * one and runs 200 frames, so the search is under way.
 */
#include "match/MasterRankingUI.h"

#include "Support.h"
#include "gallery/Sample.h"
#include "gallery/samples/Lobby.h"
#include "match/SampleRoom.h"

static const gallery::Sample<MasterRankingUI> ranked({
    {"", [](MasterRankingUI&) {}, sample::FillLobby},
    {"matching", [](MasterRankingUI&) { test::Frames(200); },
     [] {
         net::CSNotifyRoomDirtyData room = sample::Room(net::MatchTypeRank, 1);
         room.RoomStatus = net::MATCH_ROOM_STATUS_MATCH;
         sample::Enter(room);
     }},
});

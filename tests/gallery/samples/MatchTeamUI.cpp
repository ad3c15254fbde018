/*
 * Displays the team window's friend list with contacts in various states, or with none.
 * MakeFriends fills the lobby, clears old match data and gives FriendMgr a complete list; the
 * empty state logs the role out of FriendMgr instead.
 */
#include "match/MatchTeamUI.h"

#include "core/TimeUtil.h"
#include "gallery/Sample.h"
#include "gallery/samples/Lobby.h"
#include "match/SampleRoom.h"
#include "social/FriendMgr.h"

namespace {

// One in each state, and enough to scroll.
void MakeFriends() {
    sample::FillLobby();
    MatchSys::Instance().ClearData();
    net::CSFriendDataRes friends{.IsAll = 1};
    auto add = [&](const char* name, bool online, std::uint8_t status, std::int32_t roomStatus, const char* alias = "") {
        // Read before the count goes up: Bo gets 20001, Mira 20002 and so on.
        const std::uint32_t uin = 20001u + friends.FriendCnt;
        net::CSOneFriendData& contact = friends.FriendData[friends.FriendCnt++];
        contact = {.RoleBaseData = sample::Card(uin, name, uin % 2 ? 2 : 1),
                   .IsOnline = online,
                   .Status = status,
                   .RoomPlayerCnt = 2,
                   .MatchRoomStatus = roomStatus,
                   .Alias = alias};
        // Must follow the assignment above, which replaces the whole contact; it sets the logout
        // five minutes back.
        contact.RoleBaseData.LastLogoutTime = static_cast<std::uint32_t>(TimeUtil::GetServerSeconds() - 300);
    };
    add("Bo", false, 0, 0);
    add("Mira", true, 4, 0, "Sis");
    add("Old Tom", true, 0, 0);
    add("Jakub", true, 1, 0);
    add("Wilhelmina", true, 3, 3);
    add("Pele", true, 1, 1);
    add("Marigold", true, 4, 0);
    FriendMgr::Instance().UpdateFriendData(friends);
    // 20003 is Old Tom, the third friend added; a change in the order above moves this cooldown to
    // someone else.
    MatchSys::Instance().AddInviteJoinCdData(20003, TimeUtil::GetServerSeconds());
}

const gallery::Sample<MatchTeamUI> team({
    {"", [](MatchTeamUI&) {}, MakeFriends},
    {"empty", [](MatchTeamUI&) {}, [] { FriendMgr::Instance().OnRoleLogout(); }},
});

}  // namespace

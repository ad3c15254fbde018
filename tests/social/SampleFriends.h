// Friends for pictures: online, playing and away, with divisions from the lowest to the top one.
#pragma once
#include "core/TimeUtil.h"
#include "gallery/samples/Lobby.h"
#include "match/SampleRoom.h"
#include "social/FriendMgr.h"

namespace sample {

// The eight people repeat while the id keeps growing: number 10 is Ines again (10 % 8 = 2), but
// with the id 20011, so she counts as someone else.
inline net::CSOneFriendData Contact(std::uint32_t number) {
    struct Person {
        const char *name, *alias;
        bool isOnline;
        std::uint8_t status;
        std::uint32_t level;
        std::int32_t division, star;
    };
    static constexpr Person kPeople[] = {{"Old Tom", "Grandpa", true, 4, 31, 15, 3},
                                         {"Mira", "", true, 3, 18, 11, 1},
                                         {"Ines", "", true, 0, 9, 4, 2},
                                         {"Jakub", "", false, 0, 14, 9, 4},
                                         {"Wilhelmina", "Auntie", false, 0, 42, 16, 12},
                                         {"Pele", "", false, 0, 7, 2, 1},
                                         {"Marigold", "", false, 0, 3, 1, 0},
                                         {"Oswin", "", false, 0, 2, 1, 1}};
    const Person& person = kPeople[number % std::size(kPeople)];
    // The apply type runs through 1 to 5: number 4 gives 5 and number 10 gives 1.
    net::CSOneFriendData data{.RoleBaseData = Card(20001 + number, person.name, number % 3 ? 2 : 1),
                              .IsOnline = person.isOnline,
                              .Status = person.status,
                              .ApplyType = static_cast<std::uint16_t>(number % 5 + 1),
                              .Alias = person.alias};
    data.RoleBaseData.Level = person.level;
    // Number 9 is Mira once more, but only number 1 gets the level.
    data.RoleBaseData.VIPLevel = number == 1;
    data.RoleBaseData.DivisionID = person.division;
    data.RoleBaseData.Star = person.star;
    // Each number left 25 minutes before the one ahead of it: number 4 was last here 6000 seconds
    // ago. The cast keeps the subtraction signed.
    data.RoleBaseData.LastLogoutTime = static_cast<std::uint32_t>(TimeUtil::GetServerSeconds() - 1500 * static_cast<int>(number));
    return data;
}

// The count must fit the list of friends in the message. A count from 5 to 10 keeps the three
// lists consistent: the coins come from numbers 0 to 4, who are then friends, and the applicants
// are 10 to 15, who are not.
inline void FillFriends(std::uint8_t count = 8) {
    FillLobby();
    FriendMgr& friends = FriendMgr::Instance();
    // Logging out comes before the three updates, so that they do not mix with the friends of an
    // earlier sample.
    friends.OnRoleLogout();
    net::CSFriendDataRes known{.IsAll = 1, .FriendCnt = count};
    // Six applicants and five senders of coins come with every count above 0, whatever its size.
    net::CSFriendApplyListRes applications{.IsAll = 1, .ApplyCnt = static_cast<std::uint8_t>(count ? 6 : 0)};
    net::CSFriendMoneyListRes coins{.IsAll = 1, .PlayerCnt = static_cast<std::uint8_t>(count ? 5 : 0)};
    for (std::uint32_t i = 0; i < count; ++i) known.FriendData[i] = Contact(i);
    for (std::uint32_t i = 0; i < applications.ApplyCnt; ++i) applications.ApplyList[i] = Contact(i + 10);
    for (std::uint32_t i = 0; i < coins.PlayerCnt; ++i) coins.FriendList[i] = {.RoleBaseData = Contact(i).RoleBaseData, .IsOnline = 1, .RecvCnt = 1};
    friends.UpdateFriendData(known);
    friends.UpdateFriendApplyList(applications);
    friends.UpdateFriendCoinList(coins);
}
// The three lists are still sent, marked as complete but empty.
inline void FillNobody() { FillFriends(0); }

}  // namespace sample

// The lists of players that the friends window and the team window show.
#pragma once

enum class FriendUITabType { MyFriend = 1, ApplyList, AddFriend, BlankFriend, RecentlyGame, NearbyPlayer, GetCoin, ALL };

// The blocked players, the coins that wait, and another name for a friend.
#include "gallery/Sample.h"
#include "social/BlackFriendPage.h"
#include "social/FriendAliasNameUI.h"
#include "social/GetCoinPageUI.h"
#include "social/SampleFriends.h"

namespace {

// Friends are filled in first, then the blocked players, who are contacts 3 to 7 for a count of
// five. With 0 the friends remain and only the blocked list is empty.
void Block(std::uint32_t count) {
    sample::FillFriends();
    net::CSQueryBlackListDataRes blocked{.BlackListCnt = count};
    for (std::uint32_t i = 0; i < count; ++i) blocked.BlackList[i] = sample::Contact(i + 3);
    FriendMgr::Instance().UpdateFriendBlackList(blocked);
}

const gallery::Sample<BlackFriendPage> blocked({
    {"", [](BlackFriendPage&) {}, [] { Block(5); }},
    {"empty", [](BlackFriendPage&) {}, [] { Block(0); }},
});
// The second state has no friends at all, so no coins can wait.
const gallery::Sample<GetCoinPageUI> coins({
    {"", [](GetCoinPageUI&) {}, [] { sample::FillFriends(); }},
    {"empty", [](GetCoinPageUI&) {}, sample::FillNobody},
});
// Init names the friend by number; nothing is prepared before the window opens.
const gallery::Sample<FriendAliasNameUI> alias({{"", [](FriendAliasNameUI& window) { window.Init(20001); }}});

}  // namespace

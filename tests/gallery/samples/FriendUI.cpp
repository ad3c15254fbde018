/*
 * Puts the friends window into the states the gallery displays: contacts, search, recent players
 * and requests, plus the same pages with nothing in them. Each entry names a state, drives the
 * window and picks the data, either from FillFriends or from FillNobody. ShowSearch and ShowRecent
 * hand a made-up reply straight to FriendMgr, so their lists fill without a server.
 */
#include "social/FriendUI.h"

#include "events/IFriendUI.h"
#include "gallery/Sample.h"
#include "social/SampleFriends.h"
#include "ui/TipUI.h"
#include "ui/UISys.h"

namespace {

// Without the tip that there is no server to ask.
void ShowSearch(FriendUI& window) {
    window.Init(FriendUITabType::AddFriend);
    UISys::Mgr().CloseWindow<TipUI>();
    net::CSFriendRecommendRes some{.PlayerCnt = 4};
    // Uses contacts 2 to 5; PlayerCnt above has to match the number of entries written here.
    for (std::uint32_t i = 0; i < 4; ++i) some.RecommendFriendList[i] = sample::Contact(i + 2);
    FriendMgr::Instance().UpdateFriendReCommend(some);
}
void ShowRecent(FriendUI& window, std::uint8_t players) {
    window.Init(FriendUITabType::AddFriend);
    // Switches the tab through the button's own click handler, as a player would, so the tip has
    // to be closed after this click.
    window.FindChild("m_rectPageNode/AddFriendPage/m_tftabroot")->Child(2)->Get<engine::Button>()->OnClick().Send();
    UISys::Mgr().CloseWindow<TipUI>();
    net::CSFriendLastGameRes last{.PlayerCnt = players};
    // Numbers start at 20, clear of the 2 to 5 in ShowSearch; nine players give 20 to 28, and zero
    // leaves the list empty.
    for (std::uint32_t i = 0; i < players; ++i) last.RecordList[i].PlayerData = sample::Contact(i + 20);
    FriendMgr::Instance().HandleLastGameFriendData(last);
}

const gallery::Sample<FriendUI> friends({
    {"", [](FriendUI& window) { window.Init(FriendUITabType::MyFriend); }, [] { sample::FillFriends(); }},
    {"search", ShowSearch, [] { sample::FillFriends(); }},
    {"recent", [](FriendUI& window) { ShowRecent(window, 9); }, [] { sample::FillFriends(); }},
    {"requests", [](FriendUI& window) { window.Init(FriendUITabType::ApplyList); }, [] { sample::FillFriends(); }},
    {"empty", [](FriendUI& window) { window.Init(FriendUITabType::MyFriend); }, sample::FillNobody},
    {"no-recent", [](FriendUI& window) { ShowRecent(window, 0); }, sample::FillNobody},
    {"no-requests", [](FriendUI& window) { window.Init(FriendUITabType::ApplyList); }, sample::FillNobody},
});

}  // namespace

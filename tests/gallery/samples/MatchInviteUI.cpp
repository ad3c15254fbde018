/*
 * Displays the invitation window with several requests waiting, with a single request to join, and
 * with the replies opened by a button. Requests are put straight into MatchSys.
 */
#include "match/MatchInviteUI.h"

#include "engine/Button.h"
#include "gallery/Sample.h"
#include "gallery/samples/Lobby.h"
#include "match/SampleRoom.h"

namespace {

void Ask() {
    sample::FillLobby();
    MatchSys& match = MatchSys::Instance();
    // MatchSys is shared by the states, so requests of an earlier one would otherwise add to
    // these.
    match.ClearData();
    // Two invitations, from a friend and from nearby, then one request to join, so both kinds wait
    // together.
    match.AddInviteData({.MatchType = 1, .InviteType = net::InviteTypeFriend, .InvitePlayerData = sample::Card(2, "Wilhelmina", 2), .RoomPlayerCnt = 3});
    match.AddInviteData({.MatchType = 1, .InviteType = net::InviteTypeNearby, .InvitePlayerData = sample::Card(3, "Old Tom", 1), .RoomPlayerCnt = 2});
    match.AddJoinRoomData({.ApplyPlayerData = sample::Card(4, "Jakub", 1)});
}
void AskToJoin() {
    sample::FillLobby();
    MatchSys::Instance().ClearData();
    MatchSys::Instance().AddJoinRoomData({.ApplyPlayerData = sample::Card(4, "Jakub", 1)});
}

const gallery::Sample<MatchInviteUI> invitations({
    {"", [](MatchInviteUI&) {}, Ask},
    {"join", [](MatchInviteUI&) {}, AskToJoin},
    {"replies", [](MatchInviteUI& window) { window.FindChildComponent<engine::Button>("m_rectPageNode/m_btnChangeRank")->OnClick().Send(); }, Ask},
});

}  // namespace

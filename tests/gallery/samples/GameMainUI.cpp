/*
 * Displays the lobby with rooms of different sizes, while matching, with its menu open and with no
 * credit left. The data steps call FillLobby first and then enter a room or change the player's
 * data on top of it. Talk and Press act on the lobby through game events and button clicks.
 */
#include "login/GameMainUI.h"

#include "NativeRecorder.h"
#include "engine/Button.h"
#include "events/IBattleUI.h"
#include "events/IChatUI.h"
#include "gallery/Sample.h"
#include "gallery/samples/Lobby.h"
#include "login/DataCenterSys.h"
#include "match/SampleRoom.h"
#include "social/ChatData.h"

namespace {

void Press(GameMainUI& lobby, std::string_view button) { lobby.FindChildComponent<engine::Button>(button)->OnClick().Send(); }

// Expects the caller to have filled the lobby already; it only builds a room for one that is in
// the matching status.
void Matching() {
    net::CSNotifyRoomDirtyData room = sample::Room(net::MatchTypeMatch, 1);
    room.IsAutoCreateRoom = 1;
    room.RoomStatus = net::MATCH_ROOM_STATUS_MATCH;
    sample::Enter(room);
}

// Player kMe starts to talk while the next id, kMe + 1, writes a chat line, so voice and chat are
// both visible.
void Talk(GameMainUI&) {
    GameEvent::Get<IBattleUI>()->PlayerStartTalk(1, sample::kMe, sample::kMe);
    ChatData line;
    line.roleID = sample::kMe + 1;
    line.chatText = "One more?";
    GameEvent::Get<IChatUI>()->AddTeamNewChat(line);
}

void FullOnAPhoneWithVoiceRooms() {
    // Being static, the recorder is installed on the first call and stays until the program ends;
    // later calls reuse it.
    static const auto rooms = test::InstallRecorder("engine.VoiceRooms");
    sample::FillLobby();
    sample::Enter(sample::Room(net::MatchTypeMatch, 5, false));
}

const gallery::Sample<GameMainUI> lobby(
    {
        {"", [](GameMainUI&) {}, sample::FillLobby},
        {"party", Talk,
         [] {
             sample::FillLobby();
             net::CSNotifyRoomDirtyData room = sample::Room(net::MatchTypeMatch, 3);
             room.PlayerList[2].PlayerBaseData.RoleName = "EmberCooper";  // reaches to the neighbour
             sample::Enter(room);
         }},
        {"full", Talk, FullOnAPhoneWithVoiceRooms},
        {"matching", [](GameMainUI&) {},
         [] {
             sample::FillLobby();
             Matching();
         }},
        {"menu", [](GameMainUI& window) { Press(window, "m_btnMenu"); },
         [] {
             sample::FillLobby();
             // Enters a room made of default values, without players or a type.
             sample::Enter({});
         }},
        {"locked", [](GameMainUI&) {},
         [] {
             sample::FillLobby();
             // Has to come after FillLobby, which sets the credit to 100.
             DataCenterSys::Instance().CurPlayerData()->CreditVal = 0;
         }},
    },
    {});

}  // namespace

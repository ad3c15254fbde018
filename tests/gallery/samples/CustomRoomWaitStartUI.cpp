/*
 * Opens the waiting room with seven players, alone, and as a member among nine; the room is
 * entered before the window opens. The last state presses the button for quick phrases.
 */
#include "match/CustomRoomWaitStartUI.h"

#include "NativeRecorder.h"
#include "engine/Button.h"
#include "gallery/Sample.h"
#include "match/SampleRoom.h"

static const gallery::Sample<CustomRoomWaitStartUI> waiting({
    {"", [](CustomRoomWaitStartUI&) {}, [] { sample::Enter(sample::Room(net::MatchTypeCustom, 7)); }},
    {"alone", [](CustomRoomWaitStartUI&) {}, [] { sample::Enter(sample::Room(net::MatchTypeCustom, 1)); }},
    {"member", [](CustomRoomWaitStartUI&) {}, [] { sample::Enter(sample::Room(net::MatchTypeCustom, 9, false)); }},
    {"phrases", [](CustomRoomWaitStartUI& window) { window.FindChildComponent<engine::Button>("Buttons/m_btnChatQuick")->OnClick().Send(); },
     [] {
         // The voice service is put in place before the room is entered. Being static, it is
         // installed once and kept.
         static const auto rooms = test::InstallRecorder("engine.VoiceRooms");
         sample::Enter(sample::Room(net::MatchTypeCustom, 7));
     }},
});

/*
 * Shows the settings of a room as they open, with the choices of one setting unfolded, and as a
 * member of a room of four sees them.
 */
#include "match/CreateRoomSettingUI.h"

#include "Support.h"
#include "engine/Button.h"
#include "gallery/Sample.h"
#include "match/SampleRoom.h"

static const gallery::Sample<CreateRoomSettingUI> settings({
    {"", [](CreateRoomSettingUI&) {}},
    {"choose",
     [](CreateRoomSettingUI& window) {
         test::Frames(1);  // everything is in its place
         // Children count from 0, so this is the fifth setting.
         window.FindChild("m_tfParamSetting")->Children()[4]->Find("m_btnSelect")->Get<engine::Button>()->OnClick().Send();
     }},
    {"member", [](CreateRoomSettingUI&) {}, [] { sample::Enter(sample::Room(net::MatchTypeCustom, 4, false)); }},
});

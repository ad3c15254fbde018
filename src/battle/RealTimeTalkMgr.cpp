/*
 * Drives the voice service and turns its text events into talk events for the battle windows. Init
 * registers OnEvent, through which the service answers. JoinRoom stores the kind of room, mutes
 * the microphone, works out the room id and asks for the channel; JOIN_OK then directs speech to
 * it. Channel and user names are built here from the world id and a room or role id, and
 * OnOthersTalk takes such a user name apart again.
 */
#include "RealTimeTalkMgr.h"

#include <algorithm>

#include "battle/BattleContext.h"
#include "battle/BattleSys.h"
#include "core/DLogger.h"
#include "core/GameEvent.h"
#include "engine/Number.h"
#include "engine/StackTrace.h"
#include "events/IBattleUI.h"
#include "login/DataCenterSys.h"
#include "platform/DCrashReport.h"
#include "platform/DPlatform.h"
#include "platform/DVoiceTalk.h"
#include "ui/LocalizationManager.h"

namespace {

std::int32_t WorldID() { return DataCenterSys::Instance().DirMgr().SelectWorldId(); }

// `missing` when it is no number, which is reported.
std::int32_t Parse(const std::string& part, std::int32_t missing, const char* failure, const std::string& text) {
    std::int32_t value = missing;
    if (!engine::ReadNumber(part, value)) DCrashReport::ReportException(failure, text, engine::StackTrace());
    return value;
}

void SendTalk(bool starts, std::int32_t worldId, std::uint64_t roleId) {
    auto events = GameEvent::Get<IBattleUI>();
    // The windows get the role id twice, whole and cut to its low 32 bits: 4294967301 goes out as
    // 5 here.
    auto uin = static_cast<std::uint32_t>(roleId);
    if (starts) events->PlayerStartTalk(worldId, roleId, uin);
    else events->PlayerOverTalk(worldId, roleId, uin);
}

}  // namespace

void RealTimeTalkMgr::Init() {
    DVoiceTalk::Init(LocalizationManager::Instance().GetVoiceInitCfg());
    DVoiceTalk::SetEventCallback({this, &RealTimeTalkMgr::OnEvent});
}

bool RealTimeTalkMgr::HasVoiceRooms() { return DVoiceTalk::IsAvailable(); }

void RealTimeTalkMgr::LeaveRoom() {
    m_curOnlyRoomId = 0;
    // All channels are left together, so the party's room goes along with the match's.
    DVoiceTalk::LeaveAllChannel();
    StopSpeak();
}
void RealTimeTalkMgr::OnSceneLeave() {
    // Whom the player muted is remembered for one scene only.
    ClearShieldList();
    LeaveRoom();
}
void RealTimeTalkMgr::OnRoleLogout() { OnSceneLeave(); }

void RealTimeTalkMgr::CheckOnCtrlActorDie() {
    engine::Ref<GameActor> actor = BattleContext::CtrlActor();
    if (actor && actor->IsDead()) OnCtrlActorDie();
}

void RealTimeTalkMgr::TeamRoomEnter(std::uint64_t roomId) {
    // Must be stored before the join, which reads it through GetOnlyRoomID.
    m_curTeamRoomId = roomId;
    JoinRoom(TalkRoomType::TeamRoom);
}

// The answer depends on m_curSpeakType. The team room has the id it was entered with; the other
// kinds use the id of the running battle, or the player's own role id when there is no battle.
std::uint64_t RealTimeTalkMgr::GetOnlyRoomID() const {
    if (m_curSpeakType == static_cast<std::int32_t>(TalkRoomType::TeamRoom)) return m_curTeamRoomId;
    engine::Ref<BattleRoom> room = BattleSys::Instance().CurrBattleRoom();
    return room ? room->m_battleID : DataCenterSys::Instance().CurPlayerData()->roleid;
}

// The kind of room is part of the name, which keeps the living and the dead of one battle apart:
// battle 77 in world 5 gives 5X77X1 for GameRoom and 5X77X2 for WatchRoom.
std::string RealTimeTalkMgr::ParseCurRoomId() const { return engine::Format("{2}X{0}X{1}", m_curOnlyRoomId, m_curSpeakType, WorldID()); }
// OnOthersTalk splits names at the "#", so both have to change together.
std::string RealTimeTalkMgr::UserID(std::uint64_t roleId) const { return engine::Format("{0}#{1}", WorldID(), roleId); }

void RealTimeTalkMgr::JoinRoom(TalkRoomType roomType) {
    // Has to be set first, because GetOnlyRoomID and ParseCurRoomId both read it.
    m_curSpeakType = static_cast<std::int32_t>(roomType);
    StopSpeak();
    m_curOnlyRoomId = GetOnlyRoomID();
    DVoiceTalk::JoinChannel(UserID(DataCenterSys::Instance().CurPlayerData()->roleid), ParseCurRoomId(), EVoiceUserRole::TALKER_FREE, false);
}

void RealTimeTalkMgr::StartSpeak() { DVoiceTalk::SetMicrophoneMute(false); }
void RealTimeTalkMgr::StopSpeak() { DVoiceTalk::SetMicrophoneMute(true); }
void RealTimeTalkMgr::SetSpeakerMute(bool mute) { DVoiceTalk::SetSpeakerMute(mute); }
void RealTimeTalkMgr::ReleaseMicSync(bool release) {
    if (!DPlatform::IsIosPlatform()) DVoiceTalk::ReleaseMicSync(release);
}

void RealTimeTalkMgr::SetListenOtherVoice(std::uint64_t uin, bool isOn) { DVoiceTalk::SetListenOtherVoice(UserID(uin), isOn); }
void RealTimeTalkMgr::SetListenVoiceIsOn(std::uint64_t uin, bool isOn) {
    SetListenOtherVoice(uin, isOn);
    // Muting somebody twice keeps a single entry in the list.
    if (isOn) std::erase(m_shieldVoicePlayers, uin);
    else if (!IsShieldPlayerVoice(uin)) m_shieldVoicePlayers.push_back(uin);
    GameEvent::Get<IBattleUI>()->RefreshPlayerVoiceState();
}
bool RealTimeTalkMgr::IsShieldPlayerVoice(std::uint64_t uin) const {
    return std::find(m_shieldVoicePlayers.begin(), m_shieldVoicePlayers.end(), uin) != m_shieldVoicePlayers.end();
}
// Tells the service again about everybody on the list; the list itself and the windows stay as
// they are.
void RealTimeTalkMgr::CheckShieldList() {
    for (std::uint64_t uin : m_shieldVoicePlayers) SetListenOtherVoice(uin, false);
}

void RealTimeTalkMgr::OnEvent(std::string strParam) {
    std::vector<std::string> parts = engine::Split(strParam, ",");
    // What stands in for codes that cannot be read. EndOfEvents matches no case below, so such an
    // event does nothing more, and an absent error code counts as UNKNOWN, not as success.
    constexpr auto none = static_cast<std::int32_t>(EVoiceEvent::EndOfEvents), unknown = static_cast<std::int32_t>(EVoiceTalkErrorCode::UNKNOWN);
    auto event = static_cast<EVoiceEvent>(Parse(parts[0], none, "voice event code parse failed", strParam));
    std::int32_t error = parts.size() < 2 ? unknown : Parse(parts[1], unknown, "voice error code parse failed", strParam);
    // An error is only logged; the event is still handled below.
    if (error != 0) DLogger::Error("voice event {0}, error code {1}", event, error);

    switch (event) {
        case EVoiceEvent::JOIN_OK:
            // The name comes from the current fields, not from the event, so it is the room asked
            // for last.
            DVoiceTalk::SetSpeakToChannel(ParseCurRoomId());
            DVoiceTalk::SetVadCallbackEnabled(true);
            // Muted once more, which undoes a StartSpeak made while the join was under way.
            StopSpeak();
            break;
        case EVoiceEvent::RECONNECTING: GameEvent::Get<IBattleUI>()->StopAllPlayerTalk(); break;
        case EVoiceEvent::OTHERS_VOICE_ON: OnOthersTalk(parts, true); break;
        // A microphone switched off ends the talk just as silence does.
        case EVoiceEvent::OTHERS_MIC_OFF:
        case EVoiceEvent::OTHERS_VOICE_OFF: OnOthersTalk(parts, false); break;
        case EVoiceEvent::LOCAL_MIC_ON: OnLocalTalk(true); break;
        case EVoiceEvent::LOCAL_MIC_OFF: OnLocalTalk(false); break;
        default: break;
    }
}

void RealTimeTalkMgr::OnOthersTalk(const std::vector<std::string>& parts, bool starts) {
    // The fourth field names the speaker as UserID does: "5#1234" is role 1234 of world 5. Without
    // a readable role the event is dropped, while an unreadable world is reported and sent as 0.
    if (parts.size() < 4) return;
    std::vector<std::string> user = engine::Split(parts[3], "#");
    std::uint64_t roleId = 0;
    if (user.size() < 2 || !engine::ReadNumber(user[1], roleId)) return;
    SendTalk(starts, Parse(user[0], 0, "voice world id parse failed", parts[3]), roleId);
}

void RealTimeTalkMgr::OnLocalTalk(bool starts) {
    // Without player data there is nobody to name, and the event is dropped.
    if (engine::Ref<PlayerData> player = DataCenterSys::Instance().CurPlayerData()) SendTalk(starts, WorldID(), player->roleid);
}

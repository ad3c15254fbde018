// Puts the player into the voice rooms of the party and the match, and tells the windows who is talking.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "core/Singleton.h"

enum class TalkRoomType : std::int32_t { GameRoom = 1, WatchRoom = 2, TeamRoom = 3 };

class RealTimeTalkMgr : public Singleton<RealTimeTalkMgr> {
public:
    void Init();
    void OnRoleLogout();

    void OnSceneEnter() { JoinRoom(TalkRoomType::GameRoom); }
    void OnSceneLeave();
    // Who comes back into a match already dead joins the dead as well.
    void CheckOnCtrlActorDie();
    void OnCtrlActorDie() { JoinRoom(TalkRoomType::WatchRoom); }
    void TeamRoomEnter(std::uint64_t roomId);
    static bool HasVoiceRooms();  // on this phone
    void TeamRoomLeave() { LeaveRoom(); }
    void LeaveRoom();
    // Rooms joined before stay joined; the microphone speaks to the one joined last.
    void JoinRoom(TalkRoomType roomType);

    void StartSpeak();
    void StopSpeak();
    void SetSpeakerMute(bool mute);
    void ReleaseMicSync(bool release);

    void SetListenOtherVoice(std::uint64_t uin, bool isOn);
    // Also remembers whom the player does not want to hear.
    void SetListenVoiceIsOn(std::uint64_t uin, bool isOn);
    bool IsShieldPlayerVoice(std::uint64_t uin) const;
    void CheckShieldList();
    void ClearShieldList() { m_shieldVoicePlayers.clear(); }

    void OnEvent(std::string strParam);
    void OnPauseOrOnResume(bool /*isPause*/) {}  // the service does it itself

    std::uint64_t GetOnlyRoomID() const;
    std::string ParseCurRoomId() const;

private:
    std::string UserID(std::uint64_t roleId) const;
    void OnOthersTalk(const std::vector<std::string>& parts, bool starts);
    void OnLocalTalk(bool starts);

    std::vector<std::uint64_t> m_shieldVoicePlayers;
    std::int32_t m_curSpeakType = 0;
    std::uint64_t m_curOnlyRoomId = 0, m_curTeamRoomId = 0;
};

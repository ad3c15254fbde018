// The game's sounds, by their number in the sound table.
#pragma once
#include "core/Singleton.h"

#include <cstdint>

enum class SysEffectSoundID : std::int32_t { SysSoundClick = 235, SysSoundCommClose = 236, SysSoundLaChu = 237, SysSoundShouQi = 238, SysSoundClickHome = 239 };

class AudioMgr {
public:
    // The number of the playing sound; 0 when there is none.
    std::uint32_t PlayUISoundEffect(SysEffectSoundID /*soundType*/) { return 0; }
    void StopAudioClip(std::uint32_t /*audioGID*/) {}
};

class AudioSys : public Singleton<AudioSys> {
public:
    static AudioMgr& GameMgr() { return Instance().m_gameAudioMgr; }

private:
    AudioMgr m_gameAudioMgr;
};

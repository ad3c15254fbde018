// Plays sounds and music by their numbers in the sound table.
#pragma once
#include <array>
#include <map>
#include <optional>

#include "AudioBgmGroup.h"
#include "AudioEffectGroup.h"
#include "SysEffectSoundID.h"

class AudioMgr {
public:
    // The number of the playing sound, by which a looping one is stopped; 0 when nothing plays.
    std::uint32_t PlayUISoundEffect(std::int32_t soundType);
    std::uint32_t PlayUISoundEffect(SysEffectSoundID soundType) { return PlayUISoundEffect(static_cast<std::int32_t>(soundType)); }
    void StopAudioClip(std::uint32_t audioGID);
    // The screen's music. What plays already goes on.
    void PlayUiBgm(std::int32_t soundResId);

    // Takes over what the player has set. 1 is the table's own volume.
    void InitVolume();
    void SetAllBgmVolume(float val);
    float CurrBgmVolume() const { return m_currBgmVolume; }
    void SetAllUIEffectVolume(float val);

    // Whether groups of sounds made from now on are heard.
    void SetSoundEffectState(bool open) { m_effectOpen = open; }
    void StopOrStartAllBgm(bool isStop) { m_bgmGroup.SetMuteState(isStop); }
    void StopOrStartAllUIEffect(bool isStop);
    // While the game is minimised it has no music. Its sounds still call the player back.
    void SetPaused(bool isPaused) { m_bgmGroup.SetPaused(isPaused); }
    bool GetBgmMuteState() const;  // as the player has set it
    bool GetEffectMuteState() const { return !m_effectOpen; }

    // None, and an error, for an unknown sound.
    AudioPlayData::Config GetSoundConfig(std::int32_t soundResId) const;
    AudioEffectGroup& GetOrCreateEffectGroup(AudioEffectGroupType type);
    void Update();

private:
    AudioBgmGroup m_bgmGroup;
    std::map<std::uint32_t, engine::Ref<AudioPlayData>> m_dictPlayData;
    std::array<std::optional<AudioEffectGroup>, static_cast<int>(AudioEffectGroupType::GroupMax)> m_listGroup;  // by type - 1
    bool m_effectOpen = true;
    float m_currBgmVolume = 1, m_currEffectVolume = 1;
};

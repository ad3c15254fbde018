// Sounds that are muted and made louder together.
#pragma once
#include <vector>

#include "AudioPlayData.h"

// Declared only, since the group keeps no more than a reference here. That reference cannot be
// reseated, so the manager has to outlive its groups.
class AudioMgr;

// Counting starts at 1 because AudioMgr stores a group at its type minus 1, so UIEffect lies in
// slot 0.
enum class AudioEffectGroupType : std::int32_t { UIEffect = 1, WorldEffect, GroupMax };

class AudioEffectGroup {
public:
    using Config = AudioPlayData::Config;
    AudioEffectGroup(AudioMgr& audioMgr, bool mute, float volume) : m_audioMgr(audioMgr), m_mute(mute), m_volumeRatio(volume) {}

    // Any mode other than the two once modes counts as looping, including
    // SOUND_PLAY_RANDOM_ONCE_LOOP.
    static bool IsLoopTypeSound(const SoundItemConfig& config) {
        return config.m_mode != SoundPlayMode::SOUND_PLAY_ONCE && config.m_mode != SoundPlayMode::SOUND_PLAY_ONCE_RANDOM;
    }
    // None for a sound that would never end.
    engine::Ref<AudioPlayData> PlayOneShot(GameAudioMixType mixType, Config config);
    engine::Ref<AudioPlayData> PlayLoop(GameAudioMixType mixType, Config config);
    void StopAudio(const AudioPlayData& playData);
    void SetMuteState(bool mute);
    void SetAllEffectVolume(float val);
    void Update();

private:
    // Owns the sounds, while AudioMgr holds only a Ref to each.
    std::vector<engine::Own<AudioPlayData>> m_listPlayData;
    std::vector<std::uint32_t> m_listToDel;  // of one update
    AudioMgr& m_audioMgr;
    bool m_mute;
    float m_volumeRatio;
};

// Music. Of several slots only the highest that has music is heard; what it replaces fades out within a second.
#pragma once
#include <array>
#include <optional>

#include "AudioPlayData.h"

enum class AudioBgType : std::int32_t { AudioBgNone, AudioBgLevel, AudioBgUI, AudioBgMax };

class AudioBgmGroup;

// One slot.
class AudioBgmPlayData {
public:
    using Config = AudioPlayData::Config;
    AudioBgmPlayData(AudioBgmGroup& group, float volume) : m_bgmGroup(group), m_volumeRatio(volume) {}

    bool IsHaveBgm() const { return static_cast<bool>(m_audioConfig); }
    // Other music begins with the next `Play`.
    void StartBgm(GameAudioMixType mixType, Config config);
    void Play();
    void Pause();  // begins anew with the next `Play`
    void SetMute(bool mute);
    void RefreshMute();
    void SetBgmVolume(float ratio);
    void SetSwitchRatio(float ratio);
    void Update() {
        if (m_playData) m_playData->Update();
    }

private:
    AudioBgmGroup& m_bgmGroup;
    engine::Own<AudioPlayData> m_playData;
    Config m_audioConfig;
    float m_switchRatio = 1, m_volumeRatio;
    bool m_mute = false;
    GameAudioMixType m_mixType = GameAudioMixType::Bgm;
};

class AudioBgmGroup {
public:
    void PlayBgm(AudioPlayData::Config config, AudioBgType bgmType, bool mute);
    void SetMuteState(bool state);
    // Silent while nobody looks at the game.
    void SetPaused(bool isPaused);
    bool IsPaused() const { return m_isPaused; }
    void SetAllBgmVolume(float val);
    // Fades out, or ends at once while another one does.
    void FreeBgmPlayData(engine::Own<AudioPlayData> playData);
    void Update();

private:
    void RefreshBgm();
    void FreeToStopPlayData();
    static constexpr int kSlots = static_cast<int>(AudioBgType::AudioBgMax);
    std::array<std::optional<AudioBgmPlayData>, kSlots> m_listPlay;  // by slot type - 1
    int m_currBmgIndex = -1;
    bool m_isPaused = false;
    float m_volumeRatio = 1;
    engine::Own<AudioPlayData> m_toStopPlay;
    float m_toStopStartTime = 0;
};

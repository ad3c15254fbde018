// One playing sound: it loads its clips, plays them as the sound table says, and is finished.
#pragma once
#include "AudioConfigMgr.h"
#include "AudioMixMgr.h"
#include "core/BAsyncOper.h"
#include "core/GameMemPool.h"
#include "engine/AudioSource.h"
#include "engine/Node.h"

class AudioEffectGroup;

enum class AudioPlayStatus : std::int32_t {
    Init,
    WaitNextLoop,  // silent between two clips
    Loading,
    Playing,
    Finish,  // its owner gives it back
};

class AudioPlayData : public IMemPoolObject {
public:
    using Config = engine::Ref<const SoundItemConfig>;

    std::uint32_t AudioGID() const { return m_audioGID; }  // another each time it comes out of the pool
    void InitFromPool() override;
    void Destroy() override;

    // What plays already goes on.
    void Play(GameAudioMixType mixType, Config config);
    void Update();
    AudioPlayStatus Status() const { return m_status; }

    void SetMute(bool mute);
    void SetVolumeRatio(float ratio);
    void SetSwitchRatio(float ratio);  // music fades into other music

    AudioEffectGroup* m_owner = nullptr;  // none for music

private:
    bool CheckCanPlay(const Config& config);
    void PlaySound();
    static engine::Ref<const ResDef::SoundBaseConfig> SelectSound(const SoundItemConfig& config, std::int32_t& index);
    void OnAudioClipLoaded(std::shared_ptr<engine::AudioClip> clip);
    bool TakeSource(const std::string& clip);
    void OnAudioPlayEnd();
    void SetStatus(AudioPlayStatus status);
    void RefreshVolume();

    std::uint32_t m_audioGID = 0;
    engine::Ref<engine::AudioSource> m_audioSource;
    Config m_currAudioItem;
    engine::Ref<const ResDef::SoundBaseConfig> m_currSound;
    std::int32_t m_currSoundIndex = -1;
    AudioPlayStatus m_status = AudioPlayStatus::Init;
    BAsyncOper m_oper;
    float m_statusTime = 0;
    bool m_mute = false;
    GameAudioMixType m_mixType = GameAudioMixType::VFX;
    float m_switchRatio = 1, m_volumeRatio = 1;
};

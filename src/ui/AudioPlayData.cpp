/*
 * Carries one sound through its states: Play chooses a clip and loads it, the loaded clip starts
 * on an audio source, and Update notices its end. A looping sound then goes back to PlaySound, at
 * once or after a pause, and other sounds finish. The object is pooled, so InitFromPool has to
 * reset whatever an earlier use left behind. Mute and volume may be set at any time; they are
 * stored and applied once there is a source.
 */
#include "AudioPlayData.h"

#include "AudioSys.h"
#include "core/DLogger.h"
#include "core/GameTime.h"
#include "engine/Random.h"
#include "engine/StackTrace.h"
#include "platform/DCrashReport.h"
#include "resources/DResources.h"

namespace {
constexpr float kLongestLoad = 2, kShortestPause = 0.001f;  // seconds
}

void AudioPlayData::InitFromPool() {
    // A fresh number keeps one remembered from an earlier use from reaching this sound.
    m_audioGID = AudioSys::Instance().AllocNextClipGID();
    m_owner = nullptr;
    m_audioSource = nullptr;
    m_currAudioItem = nullptr;
    m_currSound = nullptr;
    // One before the first, so that a sequence starts at entry 0.
    m_currSoundIndex = -1;
    m_mute = false;
    m_mixType = GameAudioMixType::VFX;
    m_switchRatio = m_volumeRatio = 1;
    SetStatus(AudioPlayStatus::Init);
}

void AudioPlayData::Destroy() {
    m_owner = nullptr;
    // The load calls back into this object, so it is cancelled before the object can serve another
    // sound.
    m_oper.Cancel();
    if (m_audioSource) {
        m_audioSource->Stop();
        // The whole node goes, not just the source, and TakeSource makes another one for the next
        // use.
        DResources::DestroyObject(engine::Ref<engine::Node>(&m_audioSource->Owner()));
    }
    m_audioSource = nullptr;
    m_currAudioItem = nullptr;
    m_currSound = nullptr;
    m_status = AudioPlayStatus::Init;
}

// Notes when the state began. Update measures the loading limit and the pause from that moment, so
// a state set without this call would be timed wrongly.
void AudioPlayData::SetStatus(AudioPlayStatus status) {
    m_status = status;
    m_statusTime = GameTime::time;
}

// Not a pure test: a missing config also finishes the sound. The config that is already current is
// refused, which lets it play on without a restart.
bool AudioPlayData::CheckCanPlay(const Config& config) {
    if (m_status == AudioPlayStatus::Finish) return false;
    if (!config) SetStatus(AudioPlayStatus::Finish);
    return config && config != m_currAudioItem;
}

void AudioPlayData::Play(GameAudioMixType mixType, Config config) {
    if (!CheckCanPlay(config)) return;
    m_mixType = mixType;
    m_currAudioItem = config;
    PlaySound();
}

// The index is both input and result, since a sequence goes on from the last entry: with three
// clips it runs -1, 0, 1, 2, 0. An unknown mode yields none.
engine::Ref<const ResDef::SoundBaseConfig> AudioPlayData::SelectSound(const SoundItemConfig& config, std::int32_t& index) {
    const auto count = static_cast<std::int32_t>(config.m_listList.size());
    switch (config.m_mode) {
        case SoundPlayMode::SOUND_PLAY_ONCE: index = 0; break;
        case SoundPlayMode::SOUND_PLAY_LOOP_SEQ: index = index + 1 < count ? index + 1 : 0; break;
        case SoundPlayMode::SOUND_PLAY_LOOP_RANDOM:
        case SoundPlayMode::SOUND_PLAY_ONCE_RANDOM:
        case SoundPlayMode::SOUND_PLAY_RANDOM_ONCE_LOOP: index = engine::RandomInt(0, count); break;
        default: index = -1;
    }
    // Catches an empty list: playing once picks 0, which is not below a count of 0, so there is no
    // sound.
    if (index >= count) index = -1;
    return index < 0 ? nullptr : config.m_listList[static_cast<std::size_t>(index)];
}

// Used for the first clip and for each later one of a loop, so every clip passes through Loading.
void AudioPlayData::PlaySound() {
    if (m_audioSource) m_audioSource->Stop();
    m_currSound = SelectSound(*m_currAudioItem, m_currSoundIndex);
    if (!m_currSound) {
        SetStatus(AudioPlayStatus::Finish);
        return DLogger::EditorFatal("play sound failed, AudioID: {0}", m_currAudioItem->m_audioResId);
    }
    // An entry without a clip name ends the sound quietly, with no error.
    if (m_currSound->SoundName.empty()) return SetStatus(AudioPlayStatus::Finish);
    m_oper.Begin();
    // Set before the request, so that a clip delivered at once can still move the state on to
    // Playing.
    SetStatus(AudioPlayStatus::Loading);
    DResources::LoadResourceAssetAsync<engine::AudioClip>(m_currSound->SoundName, {this, &AudioPlayData::OnAudioClipLoaded}, &m_oper);
}

void AudioPlayData::OnAudioClipLoaded(std::shared_ptr<engine::AudioClip> clip) {
    // Destroy clears the current sound, so a clip that arrives after it is dropped here.
    if (!m_currSound) return DLogger::Warning("current sound is freed");
    if (!clip) {
        DLogger::Error("load audio clip failed: {0}", m_currSound->SoundName);
        return SetStatus(AudioPlayStatus::Finish);
    }
    SetStatus(AudioPlayStatus::Playing);
    if (!TakeSource(m_currSound->SoundName)) return SetStatus(AudioPlayStatus::Finish);
    m_audioSource->SetGroup(AudioSys::Instance().MixMgr().GetGroup(m_mixType));
    m_audioSource->SetSpatialBlend(0);
    // Only this mode repeats a single clip in the source itself. The other looping modes need the
    // source to stop, because OnAudioPlayEnd then picks the next clip.
    m_audioSource->SetLoop(m_currAudioItem->m_mode == SoundPlayMode::SOUND_PLAY_RANDOM_ONCE_LOOP);
    // The mute state and the volume may have changed during loading, when there was no source to
    // take them.
    m_audioSource->SetMute(m_mute);
    m_audioSource->SetClip(std::move(clip));
    RefreshVolume();
    m_audioSource->Play();
}

// Gets a source for the first clip and keeps it for the following ones. Fails when no node comes
// back or the node has no audio source.
bool AudioPlayData::TakeSource(const std::string& clip) {
    if (m_audioSource) return true;
    if (GoRef node = DResources::AllocNode("Media/AudioPlayer", AudioSys::Instance().GetAudioSourceRoot())) m_audioSource = node->Get<engine::AudioSource>();
    if (!m_audioSource) DCrashReport::ReportException("create audio play failed", clip, engine::StackTrace());
    return static_cast<bool>(m_audioSource);
}

void AudioPlayData::Update() {
    const float passed = GameTime::time - m_statusTime;
    switch (m_status) {
        case AudioPlayStatus::WaitNextLoop:
            if (!m_currSound) SetStatus(AudioPlayStatus::Finish);
            else if (passed > m_currSound->EndPauseTime) PlaySound();
            break;
        case AudioPlayStatus::Loading:
            // A clip that takes more than two seconds is given up, so the owner does not wait for
            // it forever.
            if (passed > kLongestLoad) SetStatus(AudioPlayStatus::Finish);
            break;
        case AudioPlayStatus::Playing:
            if (!m_audioSource) SetStatus(AudioPlayStatus::Finish);
            else if (!m_audioSource->IsPlaying()) OnAudioPlayEnd();
            break;
        default: break;
    }
}

void AudioPlayData::OnAudioPlayEnd() {
    const std::int32_t mode = m_currAudioItem->m_mode;
    if (mode != SoundPlayMode::SOUND_PLAY_LOOP_SEQ && mode != SoundPlayMode::SOUND_PLAY_LOOP_RANDOM) return SetStatus(AudioPlayStatus::Finish);
    if (m_currSound->EndPauseTime > kShortestPause) SetStatus(AudioPlayStatus::WaitNextLoop);
    else PlaySound();
}

void AudioPlayData::RefreshVolume() {
    // The three factors multiply: a table volume of 0.4, a ratio of 2 and a fade of 0.5 give 0.4.
    if (m_audioSource && m_currSound) m_audioSource->SetVolume(m_currSound->Volume * m_volumeRatio * m_switchRatio);
}
void AudioPlayData::SetMute(bool mute) {
    m_mute = mute;
    if (m_audioSource) m_audioSource->SetMute(mute);
}
void AudioPlayData::SetVolumeRatio(float ratio) {
    m_volumeRatio = ratio;
    RefreshVolume();
}
void AudioPlayData::SetSwitchRatio(float ratio) {
    m_switchRatio = ratio;
    RefreshVolume();
}

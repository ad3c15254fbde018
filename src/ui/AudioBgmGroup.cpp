/*
 * Holds music in slots and plays the highest slot that has any. PlayBgm fills a slot, and
 * RefreshBgm starts the one to be heard and pauses those below. A paused slot gives its player to
 * the group, where Update fades it out while the current slot fades in, and then returns it to the
 * pool.
 */
#include "AudioBgmGroup.h"

#include "core/GameTime.h"

namespace {
constexpr float kFadeTime = 1;
}

void AudioBgmPlayData::StartBgm(GameAudioMixType mixType, Config config) {
    // The music that the slot already has plays on without a new start.
    if (config == m_audioConfig) return;
    m_mixType = mixType;
    // Full unless something fades out; then Update sets the ratio by the progress of the fade.
    m_switchRatio = 1;
    Pause();
    m_audioConfig = config;
}

void AudioBgmPlayData::Play() {
    // RefreshBgm calls this after each PlayBgm, also for a slot that is already heard.
    if (m_playData) return;
    m_playData = GameMemPool::Instance().Alloc<AudioPlayData>();
    RefreshMute();
    m_playData->SetSwitchRatio(m_switchRatio);
    m_playData->SetVolumeRatio(m_volumeRatio);
    m_playData->Play(m_mixType, m_audioConfig);
}

void AudioBgmPlayData::Pause() {
    if (m_playData) m_bgmGroup.FreeBgmPlayData(std::move(m_playData));
}

void AudioBgmPlayData::SetMute(bool mute) {
    m_mute = mute;
    RefreshMute();
}
void AudioBgmPlayData::RefreshMute() {
    // The two reasons for silence are kept apart, so the end of a pause does not undo the slot's
    // own mute.
    if (m_playData) m_playData->SetMute(m_mute || m_bgmGroup.IsPaused());
}
void AudioBgmPlayData::SetBgmVolume(float ratio) {
    m_volumeRatio = ratio;
    if (m_playData) m_playData->SetVolumeRatio(ratio);
}
void AudioBgmPlayData::SetSwitchRatio(float ratio) {
    m_switchRatio = ratio;
    if (m_playData) m_playData->SetSwitchRatio(ratio);
}

void AudioBgmGroup::PlayBgm(AudioPlayData::Config config, AudioBgType bgmType, bool mute) {
    // The types count from 1: AudioBgLevel lies at 0 and AudioBgUI at 1. AudioBgNone has no slot
    // and must not be passed.
    auto& slot = m_listPlay[static_cast<std::size_t>(bgmType) - 1];
    if (!slot) slot.emplace(*this, m_volumeRatio);
    slot->SetMute(mute);
    // An empty config takes the music out of the slot, and RefreshBgm then falls back to a lower
    // one.
    slot->StartBgm(GameAudioMixType::Bgm, config);
    RefreshBgm();
}

void AudioBgmGroup::RefreshBgm() {
    m_currBmgIndex = -1;
    // From the top down, so the first slot with music wins. While AudioBgUI has some, AudioBgLevel
    // is paused but keeps its config, and it begins anew once the other is empty.
    for (int i = kSlots - 1; i >= 0; --i) {
        auto& slot = m_listPlay[static_cast<std::size_t>(i)];
        if (!slot || !slot->IsHaveBgm()) continue;
        if (m_currBmgIndex >= 0) {
            slot->Pause();
        } else {
            m_currBmgIndex = i;
            slot->Play();
        }
    }
}

void AudioBgmGroup::SetMuteState(bool state) {
    for (auto& slot : m_listPlay)
        if (slot && slot->IsHaveBgm()) slot->SetMute(state);
}

void AudioBgmGroup::SetPaused(bool isPaused) {
    m_isPaused = isPaused;
    for (auto& slot : m_listPlay)
        if (slot) slot->RefreshMute();
}

void AudioBgmGroup::SetAllBgmVolume(float val) {
    // Kept for slots that PlayBgm makes later.
    m_volumeRatio = val;
    for (auto& slot : m_listPlay)
        if (slot) slot->SetBgmVolume(val);
}

void AudioBgmGroup::FreeBgmPlayData(engine::Own<AudioPlayData> playData) {
    // There is room for one fade: when a second player arrives, the first goes on fading and the
    // new one ends at once.
    if (m_toStopPlay) return GameMemPool::Instance().Free(std::move(playData));
    m_toStopPlay = std::move(playData);
    m_toStopStartTime = GameTime::time;
}

void AudioBgmGroup::FreeToStopPlayData() {
    GameMemPool::Instance().Free(std::move(m_toStopPlay));
    m_toStopStartTime = 0;
    // The last step of the fade may have stopped short of 1.
    if (m_currBmgIndex >= 0) m_listPlay[static_cast<std::size_t>(m_currBmgIndex)]->SetSwitchRatio(1);
}

void AudioBgmGroup::Update() {
    for (auto& slot : m_listPlay)
        if (slot && slot->IsHaveBgm()) slot->Update();
    if (!m_toStopPlay) return;
    const float passed = GameTime::time - m_toStopStartTime;
    // With no music to take over, the old one ends without a fade; the lines below also need a
    // valid index.
    if (passed >= kFadeTime || m_currBmgIndex < 0) return FreeToStopPlayData();
    // After 0.25 seconds the new music is at 0.25 and the old one at 0.75.
    m_listPlay[static_cast<std::size_t>(m_currBmgIndex)]->SetSwitchRatio(passed / kFadeTime);
    m_toStopPlay->SetSwitchRatio(1 - passed / kFadeTime);
}

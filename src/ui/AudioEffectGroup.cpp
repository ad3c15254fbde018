/*
 * Plays effects side by side and owns their players. PlayOneShot lets only sounds without a loop
 * through to PlayLoop, which sets up a player, keeps it in the list and starts it. Update drives
 * the players and has finished ones stopped by their id; StopAudio takes one out of the list and
 * gives it back to the pool.
 */
#include "AudioEffectGroup.h"

#include <algorithm>

#include "AudioMgr.h"
#include "core/DLogger.h"
#include "engine/Log.h"

engine::Ref<AudioPlayData> AudioEffectGroup::PlayOneShot(GameAudioMixType mixType, Config config) {
    if (!IsLoopTypeSound(*config)) return PlayLoop(mixType, config);
    DLogger::EditorFatal("PlayOneShot failed, audio is loop audio: {0}", config->m_audioResId);
    return nullptr;
}

engine::Ref<AudioPlayData> AudioEffectGroup::PlayLoop(GameAudioMixType mixType, Config config) {
    engine::Own<AudioPlayData> made = GameMemPool::Instance().Alloc<AudioPlayData>();
    // Taken before the move below, which leaves `made` empty.
    engine::Ref<AudioPlayData> playData = made.get();
    // Mute and volume are set before Play, so the sound does not begin with others.
    playData->SetMute(m_mute);
    playData->SetVolumeRatio(m_volumeRatio);
    playData->m_owner = this;
    m_listPlayData.push_back(std::move(made));
    playData->Play(mixType, config);
    return playData;
}

void AudioEffectGroup::StopAudio(const AudioPlayData& playData) {
    const auto found = std::ranges::find_if(m_listPlayData, [&](const auto& own) { return own.get() == &playData; });
    // A player that is not in this list is left alone.
    if (found == m_listPlayData.end()) return;
    // Moved out before the erase, which would otherwise destroy the player instead of leaving it
    // for the pool.
    engine::Own<AudioPlayData> stopped = std::move(*found);
    m_listPlayData.erase(found);
    GameMemPool::Instance().Free(std::move(stopped));
}

void AudioEffectGroup::SetMuteState(bool mute) {
    if (mute == m_mute) return;
    m_mute = mute;
    for (const auto& playData : m_listPlayData) playData->SetMute(mute);
}

void AudioEffectGroup::SetAllEffectVolume(float val) {
    // Kept for effects that start later.
    m_volumeRatio = val;
    for (const auto& playData : m_listPlayData) playData->SetVolumeRatio(val);
}

void AudioEffectGroup::Update() {
    for (const auto& playData : m_listPlayData) {
        // Only noted here: StopAudio erases from this list, which must not happen while the loop
        // walks through it.
        if (playData->Status() == AudioPlayStatus::Finish) m_listToDel.push_back(playData->AudioGID());
        else engine::Guard("AudioPlayData", [&] { playData->Update(); });
    }
    // The exchange empties the member first, so no id is left over for the next frame.
    for (const std::uint32_t ended : std::exchange(m_listToDel, {})) m_audioMgr.StopAudioClip(ended);
}

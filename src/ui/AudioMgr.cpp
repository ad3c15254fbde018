/*
 * Turns sound numbers into playing sounds and passes volume, mute and update calls on to the music
 * group and the effect groups. An effect goes from its table entry to a group, made on first use,
 * and is then kept under its number so that StopAudioClip can find it. Volume and mute are
 * remembered here as well, because a group made later has to start with them.
 */
#include "AudioMgr.h"

#include "core/ClientSaveData.h"
#include "core/DLogger.h"
#include "core/SystemSaveData.h"

namespace {

// Reads the saved settings on each call, so a change is seen at once. A list too short for the
// index makes at() throw.
std::int32_t Setting(std::size_t index) { return ClientSaveData::Instance().GetSaveData<SystemSaveData>().settingParams.at(index); }
constexpr std::size_t kMusicOn = 1, kSoundsOn = 2, kMusicVolume = 3, kSoundVolume = 4;
// Half of the scale is the table's own volume: 50 gives 1, 100 gives 2 and 0 gives silence.
float Volume(std::int32_t percent) { return static_cast<float>(percent) * 2 / 100; }

}  // namespace

std::uint32_t AudioMgr::PlayUISoundEffect(std::int32_t soundType) {
    const AudioPlayData::Config config = GetSoundConfig(soundType);
    if (!config) return 0;
    AudioEffectGroup& group = GetOrCreateEffectGroup(AudioEffectGroupType::UIEffect);
    const engine::Ref<AudioPlayData> playData =
        AudioEffectGroup::IsLoopTypeSound(*config) ? group.PlayLoop(GameAudioMixType::VFX, config) : group.PlayOneShot(GameAudioMixType::VFX, config);
    if (!playData) return 0;
    // Stored under its number, which is what the caller gets back and later hands to
    // StopAudioClip.
    m_dictPlayData[playData->AudioGID()] = playData;
    return playData->AudioGID();
}

void AudioMgr::StopAudioClip(std::uint32_t audioGID) {
    // Taking the entry out while looking it up means that a second stop with the same number finds
    // nothing. An unknown number, or the 0 of a sound that did not play, ends here too.
    const auto found = m_dictPlayData.extract(audioGID);
    if (found.empty() || !found.mapped()) return;
    AudioPlayData& playData = *found.mapped();
    if (playData.m_owner) playData.m_owner->StopAudio(playData);
}

void AudioMgr::PlayUiBgm(std::int32_t soundResId) {
    if (const AudioPlayData::Config config = GetSoundConfig(soundResId)) m_bgmGroup.PlayBgm(config, AudioBgType::AudioBgUI, GetBgmMuteState());
}

void AudioMgr::InitVolume() {
    SetAllBgmVolume(Volume(Setting(kMusicVolume)));
    SetAllUIEffectVolume(Volume(Setting(kSoundVolume)));
    // Read only when a group is made. Groups that exist already keep their mute state until
    // StopOrStartAllUIEffect is called.
    m_effectOpen = Setting(kSoundsOn) > 0;
}

void AudioMgr::SetAllBgmVolume(float val) {
    m_currBgmVolume = val;
    m_bgmGroup.SetAllBgmVolume(val);
}

void AudioMgr::SetAllUIEffectVolume(float val) {
    m_currEffectVolume = val;
    for (auto& group : m_listGroup)
        if (group) group->SetAllEffectVolume(val);
}

void AudioMgr::StopOrStartAllUIEffect(bool isStop) {
    for (auto& group : m_listGroup)
        if (group) group->SetMuteState(isStop);
}

// Answers from the saved setting and not from the music group, so StopOrStartAllBgm does not
// change the result.
bool AudioMgr::GetBgmMuteState() const { return Setting(kMusicOn) == 0; }

AudioPlayData::Config AudioMgr::GetSoundConfig(std::int32_t soundResId) const {
    const AudioPlayData::Config config = AudioConfigMgr::Instance().GetSoundItemCfg(soundResId);
    if (!config) DLogger::Error("PlayWorldSoundEffect failed, soundType: {0}", soundResId);
    return config;
}

AudioEffectGroup& AudioMgr::GetOrCreateEffectGroup(AudioEffectGroupType type) {
    // The type must be at least 1, as the index is not checked and 0 would wrap round to a huge
    // one.
    auto& group = m_listGroup[static_cast<std::size_t>(type) - 1];
    if (!group) group.emplace(*this, GetEffectMuteState(), m_currEffectVolume);
    return *group;
}

void AudioMgr::Update() {
    m_bgmGroup.Update();
    for (auto& group : m_listGroup)
        if (group) group->Update();
}

/*
 * Sets up what sound needs in the scene and hands out the numbers of sounds. Button clicks reach
 * OnClickButtonSound through the handler registered in OnInit, and are played by the AudioMgr.
 */
#include "AudioSys.h"

#include "DUIUitl.h"
#include "UIButtonSound.h"

bool AudioSys::OnInit() {
    DUIUitl::RegUIClickSound({this, &AudioSys::OnClickButtonSound});
    m_audioListenerTrans = engine::Node::Create("Audio Listener");
    m_audioListenerTrans->Add<engine::AudioListener>();
    m_audioListenerTrans->KeepAcrossScenes();
    m_audioSourceRoot = engine::Node::Create("AudioSourceRoot");
    m_audioSourceRoot->KeepAcrossScenes();
    return true;
}

std::uint32_t AudioSys::AllocNextClipGID() {
    // After the largest 32-bit value the counter wraps to 0, which means that nothing plays, so it
    // is moved on to 1.
    if (m_nextAudioGID == 0) m_nextAudioGID = 1;
    return m_nextAudioGID++;
}

void AudioSys::OnClickButtonSound(std::int32_t clickAudioType) {
    switch (static_cast<UIButtonSoundType>(clickAudioType)) {
        case UIButtonSoundType::SOUND_TYPE_CLICK:
        case UIButtonSoundType::SOUND_TYPE_CLICK_BTN: m_gameAudioMgr.PlayUISoundEffect(SysEffectSoundID::SysSoundClick); break;
        case UIButtonSoundType::SOUND_TYPE_CLICK_GOHOME: m_gameAudioMgr.PlayUISoundEffect(SysEffectSoundID::SysSoundClickHome); break;
        default: break;
    }
}

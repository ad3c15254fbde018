// The game's sound:
//
//     AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundClick);
#pragma once
#include "AudioMgr.h"
#include "core/ILogicSys.h"

// Holds the one AudioMgr and the one AudioMixMgr, and passes the game's update and pause events to
// the former. Playing sounds come back here for their number, their parent node and their mixer
// group.
class AudioSys : public BaseLogicSys<AudioSys> {
public:
    static AudioMgr& GameMgr() { return Instance().m_gameAudioMgr; }
    AudioMixMgr& MixMgr() { return m_mixMgr; }
    engine::Ref<engine::Node> GetAudioSourceRoot() const { return m_audioSourceRoot; }
    std::uint32_t AllocNextClipGID();  // never 0

    bool OnInit() override;
    // Sounds advance only through this call: it notices ended clips, starts the next ones and ends
    // loads that take too long.
    void OnUpdate() override { m_gameAudioMgr.Update(); }
    void OnApplicationPause(bool pause) override { m_gameAudioMgr.SetPaused(pause); }
    void OnClickButtonSound(std::int32_t clickAudioType);  // a UIButtonSoundType

    // Music of single scenes: there is none.
    void PlaySpecialMusic(std::int32_t /*soundType*/) {}
    void PlayLevelBgSound(std::int32_t /*soundID*/, std::int32_t /*levelID*/, std::int32_t /*playType*/) {}

private:
    engine::Ref<engine::Node> m_audioListenerTrans, m_audioSourceRoot;
    std::uint32_t m_nextAudioGID = 1;
    AudioMixMgr m_mixMgr;
    AudioMgr m_gameAudioMgr;
};

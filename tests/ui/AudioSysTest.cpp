// Sounds and music by their numbers, heard or not.
#include <cstdio>
#include <cstring>
#include <fstream>
#include <map>

#include "Game.h"
#include "core/ClientSaveData.h"
#include "core/SystemSaveData.h"
#include "engine/Loop.h"
#include "resources/DResources.h"
#include "ui/AudioSys.h"

using engine::AudioSource;
using engine::Ref;

namespace {

struct Sounds : testing::Test {
    AudioMgr& mgr = AudioSys::GameMgr();
    Sounds() {
        test::StartGame();
        test::StepSeconds(1);  // the last window's
    }
    // The login window's music plays on.
    static inline std::string listenTo = "Master/VFX";
    // Collects the sources that are sounding in the mixer group named by listenTo. That name is
    // static, so a change to it outlasts the test that makes it.
    static std::vector<Ref<AudioSource>> Playing() {
        std::vector<Ref<AudioSource>> all = AudioSys::Instance().GetAudioSourceRoot()->GetAllInChildren<AudioSource>();
        std::erase_if(all, [](const Ref<AudioSource>& source) { return !source->IsPlaying() || source->Group() != listenTo; });
        return all;
    }
    // Each name is followed by a space, so two clicks at once read "click click " and silence is
    // the empty string.
    static std::string Heard() {  // clips, one after the other
        std::string clips;
        for (const Ref<AudioSource>& source : Playing()) clips += source->Clip()->name + " ";
        return clips;
    }
    // Plays clips of the package as a table with these rows would.
    std::uint32_t Play(std::int32_t mode, std::vector<ResDef::SoundBaseConfig> rows) {
        // Both are static because item holds bare pointers into kept and is itself passed by
        // address, while the sound plays on after this function returns. A further call overwrites
        // the rows of the one before, so use one such table at a time.
        static std::vector<ResDef::SoundBaseConfig> kept;
        static SoundItemConfig item;
        kept = std::move(rows);
        // Assigned with an empty list, or the pointers to the previous rows would still be in it.
        item = {7, mode, {}};
        for (const auto& row : kept) item.m_listList.push_back(&row);
        return mgr.GetOrCreateEffectGroup(AudioEffectGroupType::UIEffect).PlayLoop(GameAudioMixType::VFX, &std::as_const(item))->AudioGID();
    }
};

TEST_F(Sounds, AClickEndsByItselfAndALoopWhenItIsStopped) {
    const std::uint32_t first = mgr.PlayUISoundEffect(SysEffectSoundID::SysSoundClick);
    EXPECT_EQ(mgr.PlayUISoundEffect(SysEffectSoundID::SysSoundClick), first + 1);
    // Loading takes a few frames. The loop ends as soon as both play, because a click is so short
    // that a fixed wait could miss it.
    for (int i = 0; i < 6 && Playing().size() < 2; ++i) test::Frames(1);  // until they are loaded
    ASSERT_EQ(Heard(), "click click ");
    test::StepSeconds(0.2);
    EXPECT_EQ(Heard(), "");

    const std::uint32_t alarm = mgr.PlayUISoundEffect(SysEffectSoundID::UgrentEventSoundID);
    test::StepSeconds(10);
    EXPECT_EQ(Heard(), "alarm ");
    // Stopping a sound twice, or stopping number 0, must do no harm: 0 is what PlayUISoundEffect
    // returns when nothing was played.
    mgr.StopAudioClip(alarm);
    mgr.StopAudioClip(alarm);
    mgr.StopAudioClip(0);
    EXPECT_EQ(Heard(), "");
}

TEST_F(Sounds, ASequencePausesBetweenItsClipsAndBeginsAnew) {
    Play(SoundPlayMode::SOUND_PLAY_LOOP_SEQ, {{7, 1, "Media/Sound/home", 1, 0.5f, 0}, {7, 1, "Media/Sound/close", 0.5f, 0.5f, 0}});
    std::vector<std::string> heard{""};
    // Notes only changes, so the list shows the order of clips and silences, not how long they
    // last. The 150 frames cover two rounds and end in the pause after the second; other clip
    // lengths or pauses would change the list.
    for (int i = 0; i < 150; ++i) {
        test::Frames(1);
        if (heard.back() != Heard()) heard.push_back(Heard());
    }
    EXPECT_THAT(heard, testing::ElementsAre("", "home ", "", "close ", "", "home ", "", "close ", ""));
}

TEST_F(Sounds, WhatIsMissingIsSilentAndSaysSo) {
    EXPECT_EQ(mgr.PlayUISoundEffect(4711), 0u);
    // Announced before Play, since the message comes while the clip is being looked for.
    test::ExpectLog("Media/Sound/none");
    Play(SoundPlayMode::SOUND_PLAY_ONCE, {{7, 0, "Media/Sound/none", 1, 0, 0}});
    test::Frames(3);
    EXPECT_EQ(Heard(), "");
}

TEST_F(Sounds, MusicFadesIntoOtherMusicAndKeepsThePlayersVolume) {
    std::vector<std::int32_t>& settings = ClientSaveData::Instance().GetSaveData<SystemSaveData>().settingParams;
    // The 50 at the end returns as the factor 0.5 in the volume expected below: 0.6 * 0.5 = 0.3.
    // The 25 beside it would give 0.15. InitVolume comes after this line so that it finds the new
    // values.
    settings = {1, 1, 1, 25, 50};
    listenTo = "Master/Bgm";
    mgr.InitVolume();
    mgr.PlayUiBgm(1);
    test::StepSeconds(2);
    ASSERT_EQ(Heard(), "music_gate ");
    const Ref<AudioSource> source = Playing()[0];
    EXPECT_FLOAT_EQ(source->Volume(), 0.6f * 0.5f);
    // Asking for the music that is already playing must not restart it, hence the check for the
    // very same source.
    mgr.PlayUiBgm(1);
    test::StepSeconds(0.1);
    EXPECT_TRUE(source.IsSame(Playing()[0]));  // goes on

    mgr.PlayUiBgm(2);
    // In the middle of the change both pieces sound, and their volumes add up to the 0.3 of one
    // alone. At 1.1 seconds the old one has gone.
    test::StepSeconds(0.5);
    ASSERT_EQ(Playing().size(), 2u);
    EXPECT_NEAR(Playing()[0]->Volume() + Playing()[1]->Volume(), 0.3f, 0.01f);
    test::StepSeconds(0.6);
    ASSERT_EQ(Heard(), "music_lobby ");
    EXPECT_FLOAT_EQ(Playing()[0]->Volume(), 0.3f);

    engine::Loop::Instance().SetPaused(true);  // minimised
    EXPECT_TRUE(Playing()[0]->Mute());
    engine::Loop::Instance().SetPaused(false);
    EXPECT_FALSE(Playing()[0]->Mute());
    // Mutes the music before the pause, to show that resuming restores the earlier state and does
    // not simply switch the sound on.
    mgr.StopOrStartAllBgm(true);
    engine::Loop::Instance().SetPaused(true);
    engine::Loop::Instance().SetPaused(false);
    EXPECT_TRUE(Playing()[0]->Mute());  // as it was
    mgr.PlayUiBgm(3);                   // the player's own switch counts for new music
    test::StepSeconds(1.2);
    EXPECT_FALSE(Playing()[0]->Mute());
}

// The clips as the player hears them: loud enough, never cut off at full level, no longer than their source says.
TEST_F(Sounds, EveryClipCanBeHeard) {
    // Clip name to the longest duration allowed, read from the tables in the source folders. The
    // paths are relative, so the test must run in the directory that holds assets.
    std::map<std::string, float> lengths;
    for (const char* folder : {"battle", "economy", "login", "match", "meeting", "tasks", "ui"}) {
        std::ifstream source("assets/" + std::string(folder) + "/sounds.csv");
        char clip[64];
        float seconds;
        // The starred fields are skipped and not counted, so 2 means that both name and duration
        // were read; other lines, such as a heading, are passed over. The limit of 63 leaves room
        // for the terminator in clip.
        for (std::string line; std::getline(source, line);)
            if (std::sscanf(line.c_str(), "%*d,%63[a-z0-9_],%*d,%*f,%f", clip, &seconds) == 2) lengths[clip] = seconds;
    }
    // Six single numbers and the 55 from 235 to 289. A sound with another number is not checked
    // until it is added here.
    std::vector<int> sounds{1, 2, 3, 9999, 10000, 10001};
    for (int id = 235; id <= 289; ++id) sounds.push_back(id);
    for (int id : sounds) {
        const auto item = AudioConfigMgr::Instance().GetSoundItemCfg(id);
        ASSERT_TRUE(item) << id;
        for (const auto& row : item->m_listList) {
            SCOPED_TRACE(row->SoundName);
            const auto clip = DResources::LoadResourceAsset<engine::AudioClip>(row->SoundName);
            ASSERT_TRUE(clip);
            ASSERT_TRUE(lengths.contains(clip->name));
            EXPECT_LE(clip->Length(), lengths[clip->name] + 0.001f);
            std::vector<std::int16_t> samples(clip->m_samples.bytes.size() / 2);
            std::memcpy(samples.data(), clip->m_samples.bytes.data(), samples.size() * 2);
            int loudest = 0, atFull = 0, cut = 0;
            for (const std::int16_t sample : samples) {
                loudest = std::max(loudest, std::abs(int{sample}));
                // Length of the current run at full level, back to 0 at the first quieter sample.
                // Two such samples in a row are accepted, a third fails the clip.
                atFull = std::abs(int{sample}) >= 32767 ? atFull + 1 : 0;
                cut = std::max(cut, atFull);
            }
            // The peak counts as the row plays it: 4000 at volume 0.5 gives 2000 and passes, at
            // 0.25 it gives exactly 1000 and fails.
            EXPECT_GT(static_cast<float>(loudest) * row->Volume, 1000) << "silent";
            EXPECT_LE(cut, 2) << "cut off";
        }
    }
}

}  // namespace

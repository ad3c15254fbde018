/*
 * Plays the same silent clip first without and then with an audio device, and checks that start,
 * end, loop and stop follow the game's clock both times.
 */
#include "Support.h"
#include "engine/AudioDevice.h"
#include "engine/AudioSource.h"

using namespace engine;

TEST(Audio, AClipEndsByTheClockWithAndWithoutADevice) {
    auto clip = std::make_shared<AudioClip>();
    // By this measure a second takes 88200 bytes. The clip still plays after 0.4 seconds and has
    // ended after 0.6.
    clip->m_samples = SharedBytes(std::string(44100, '\0'));  // half a second
    for (bool device : {false, true}) {
        if (device) ASSERT_TRUE(AudioDevice::Open());  // SDL's dummy driver
        Ref<AudioSource> source = Node::Create("source")->Add<AudioSource>();
        source->Play();
        EXPECT_FALSE(source->IsPlaying());  // no clip
        source->SetClip(clip);
        source->SetVolume(2);
        source->Play();
        test::StepSeconds(0.4);
        EXPECT_TRUE(source->IsPlaying());
        test::StepSeconds(0.2);
        EXPECT_FALSE(source->IsPlaying());
        // Two seconds are four lengths of the clip, so only a loop can still be playing. Hiding
        // the node must stop even that.
        source->SetLoop(true);
        source->Play();
        test::StepSeconds(2);
        EXPECT_TRUE(source->IsPlaying());
        source->Owner().SetActive(false);
        EXPECT_FALSE(source->IsPlaying());
    }
    AudioDevice::Close();
}

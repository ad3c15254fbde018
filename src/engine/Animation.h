// One clip that plays from its start whenever its node is shown.
#pragma once
#include "Animated.h"
#include "AnimatorController.h"
#include "Pose.h"

namespace engine {

class Animation : public Animated {
public:
    void Play();
    // Everything goes back to its place.
    void Stop();
    bool IsPlaying() const { return m_playing; }
    bool Loop() const { return m_loop; }
    void SetLoop(bool loop) { m_loop = loop; }
    void Advance(float seconds) override;

    static void Fields(auto field) {
        field("controller", &Animation::m_controller);
        field("clip", &Animation::m_clip);
        field("loop", &Animation::m_loop);
        field("playOnEnable", &Animation::m_playOnEnable);
    }

protected:
    void OnEnable() override;

private:
    const AnimationClip* Clip() const;
    std::shared_ptr<AnimatorController> m_controller;
    std::string m_clip;  // empty: the controller's first
    bool m_loop = false, m_playOnEnable = true, m_playing = false;
    float m_time = 0;
    Pose m_pose;
};

// Clips by name, one after the other or one for ever.
class SkeletalAnimation : public Animated {
public:
    std::vector<std::string> AnimationNames() const;
    void SetToSetupPose();
    void ClearTracks() { m_current.clear(); }
    // False and nothing changes for an unknown name.
    bool SetAnimation(std::string name, bool loop);
    void Advance(float seconds) override;

    static void Fields(auto field) {
        field("controller", &SkeletalAnimation::m_controller);
        field("animation", &SkeletalAnimation::m_current);
        field("loop", &SkeletalAnimation::m_loop);
    }

private:
    std::shared_ptr<AnimatorController> m_controller;
    std::string m_current;
    bool m_loop = true;
    float m_time = 0;
    Pose m_pose;
};

}  // namespace engine

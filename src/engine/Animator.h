// Plays the clips of a controller as its parameters say. Game time never waits for a clip.
#pragma once
#include <map>

#include "Animated.h"
#include "AnimatorController.h"
#include "Pose.h"

namespace engine {

class Animator : public Animated {
public:
    // A parameter's number, the same for every animator.
    static std::int32_t StringToHash(std::string_view parameter);

    // Unknown parameters are kept and harmless. A new animator has none set.
    void SetBool(std::int32_t parameter, bool value) { Set(parameter, value); }
    void SetInteger(std::int32_t parameter, std::int32_t value) { Set(parameter, static_cast<float>(value)); }
    void SetFloat(std::int32_t parameter, float value) { Set(parameter, value); }
    void SetTrigger(std::int32_t parameter) { Set(parameter, 1); }
    void ResetTrigger(std::int32_t parameter) { Set(parameter, 0); }
    void SetBool(std::string_view parameter, bool value) { SetBool(StringToHash(parameter), value); }
    void SetInteger(std::string_view parameter, std::int32_t value) { SetInteger(StringToHash(parameter), value); }
    void SetFloat(std::string_view parameter, float value) { SetFloat(StringToHash(parameter), value); }
    void SetTrigger(std::string_view parameter) { SetTrigger(StringToHash(parameter)); }
    void ResetTrigger(std::string_view parameter) { ResetTrigger(StringToHash(parameter)); }
    float Value(std::string_view parameter) const { return Value(StringToHash(parameter)); }

    float Speed() const { return m_speed; }
    void SetSpeed(float speed) { m_speed = speed; }
    // 0: always; 1: only while visible. Kept only: flat figures cost next to nothing.
    std::int32_t CullingMode() const { return m_cullingMode; }
    void SetCullingMode(std::int32_t mode) { m_cullingMode = mode; }
    // Starts anew; the parameters stay.
    void Rebind() {
        m_layers.clear();
        m_settled = false;
        m_pose.ForgetClips();
    }
    // As a new one: no parameter is set, and every node stands where the clips found it.
    void Reset() {
        m_values.clear();
        Rebind();
        m_pose.Begin();
        m_pose.Finish();
    }

    const std::shared_ptr<AnimatorController>& Controller() const { return m_controller; }
    void SetController(std::shared_ptr<AnimatorController> controller);
    // Clips that play in place of others, by the others' names.
    void SetOverrides(std::map<std::string, AnimationClip> overrides);
    // The clip that a layer plays, "" before the first frame.
    std::string_view Playing(std::size_t layer = 0) const;

    void Advance(float seconds) override;

    static void Fields(auto field) {
        field("controller", &Animator::m_controller);
        field("speed", &Animator::m_speed);
        field("cullingMode", &Animator::m_cullingMode);
    }

private:
    struct Playback {
        const AnimatorController::State* state = nullptr;
        const AnimationClip* clip = nullptr;
        const AnimationClip* before = nullptr;  // fades out
        float time = 0, timeBefore = 0, sinceChange = 0;
        bool untilOver = false;  // begun by a trigger
    };
    float Value(std::int32_t parameter) const;
    void Set(std::int32_t parameter, float value) {
        float& known = m_values[parameter];
        if (known != value) m_settled = false;
        known = value;
    }
    bool Holds(const AnimatorController::State& state) const;
    void Choose(const AnimatorController::Layer& layer, Playback& playback);
    const AnimationClip* ClipOf(const AnimatorController::State& state) const;
    void SendEvents(const AnimationClip& clip, float from, float to);

    std::shared_ptr<AnimatorController> m_controller;
    std::map<std::string, AnimationClip> m_overrides;
    std::map<std::int32_t, float> m_values;
    std::vector<Playback> m_layers;
    Pose m_pose;
    float m_speed = 1;
    bool m_settled = false;  // nothing moves until a parameter changes
    std::int32_t m_cullingMode = 0;
};

}  // namespace engine

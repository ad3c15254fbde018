// Remembers what animators were told, so that one that comes later is told the same.
#pragma once
#include <map>
#include <vector>

#include "engine/Animator.h"

// Keeps two things apart: the list of animators to call, and the last value for each parameter.
// Either can be cleared without the other.
class ActorAnimatorAgent {
public:
    using AnimatorRef = engine::Ref<engine::Animator>;

    void AddAnimator(AnimatorRef anim);
    void RmvAnimator(AnimatorRef anim);
    void ClearAnimator() { m_listAnimator.clear(); }

    void SetBool(std::int32_t id, bool value);
    void SetInteger(std::int32_t id, std::int32_t value);
    void SetFloat(std::int32_t id, float value);
    void SetTrigger(std::int32_t id);  // forgotten at once
    void ResetTrigger(std::int32_t id);
    void SetSpeed(float speed);
    void SetAnimCullingMode(std::int32_t mode);

    void RecoveryAnimator(AnimatorRef animator) const;
    void ReBindAnimator(AnimatorRef animator) const;
    void ClearAllValue();

private:
    // Skips references that are empty. The list is walked directly, so the call must not add or
    // remove animators.
    template <class F> void ForAll(F call) const {
        for (const AnimatorRef& animator : m_listAnimator)
            if (animator) call(*animator);
    }
    std::vector<AnimatorRef> m_listAnimator;
    // One entry for each id: setting a parameter twice replays only the later value.
    std::map<std::int32_t, bool> m_boolMap;
    std::map<std::int32_t, std::int32_t> m_intMap;
    std::map<std::int32_t, float> m_floatMap;
    float m_speed = 1;
    std::int32_t m_cullingMode = 1;
};

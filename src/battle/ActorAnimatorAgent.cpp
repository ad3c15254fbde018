/*
 * Passes each setting on to the registered animators and stores it, so that RecoveryAnimator can
 * replay it to one that arrives later. Adding an animator replays nothing by itself; the caller
 * asks for that. Triggers are passed on but not stored.
 */
#include "ActorAnimatorAgent.h"

#include <algorithm>

void ActorAnimatorAgent::AddAnimator(AnimatorRef anim) {
    // A second entry would make ForAll call the same animator twice.
    if (std::ranges::find(m_listAnimator, anim) == m_listAnimator.end()) m_listAnimator.push_back(std::move(anim));
}
// The stored values stay, ready for the next animator.
void ActorAnimatorAgent::RmvAnimator(AnimatorRef anim) { std::erase(m_listAnimator, anim); }

void ActorAnimatorAgent::SetBool(std::int32_t id, bool value) {
    ForAll([=](engine::Animator& animator) { animator.SetBool(id, value); });
    m_boolMap[id] = value;
}
void ActorAnimatorAgent::SetInteger(std::int32_t id, std::int32_t value) {
    ForAll([=](engine::Animator& animator) { animator.SetInteger(id, value); });
    m_intMap[id] = value;
}
void ActorAnimatorAgent::SetFloat(std::int32_t id, float value) {
    ForAll([=](engine::Animator& animator) { animator.SetFloat(id, value); });
    m_floatMap[id] = value;
}
void ActorAnimatorAgent::SetTrigger(std::int32_t id) {
    ForAll([=](engine::Animator& animator) { animator.SetTrigger(id); });
}
void ActorAnimatorAgent::ResetTrigger(std::int32_t id) {
    ForAll([=](engine::Animator& animator) { animator.ResetTrigger(id); });
}
void ActorAnimatorAgent::SetSpeed(float speed) {
    ForAll([=](engine::Animator& animator) { animator.SetSpeed(speed); });
    m_speed = speed;
}
void ActorAnimatorAgent::SetAnimCullingMode(std::int32_t mode) {
    ForAll([=](engine::Animator& animator) { animator.SetCullingMode(mode); });
    m_cullingMode = mode;
}

void ActorAnimatorAgent::RecoveryAnimator(AnimatorRef animator) const {
    if (!animator) return;
    animator->SetSpeed(m_speed);
    animator->SetCullingMode(m_cullingMode);
    for (const auto& [id, value] : m_intMap) animator->SetInteger(id, value);
    for (const auto& [id, value] : m_boolMap) animator->SetBool(id, value);
    for (const auto& [id, value] : m_floatMap) animator->SetFloat(id, value);
}
void ActorAnimatorAgent::ReBindAnimator(AnimatorRef animator) const {
    if (!animator) return;
    // The replay has to follow the rebinding, so that the stored values are the last ones written.
    animator->Rebind();
    RecoveryAnimator(animator);
}
// Only the memory is reset, to the same defaults as in the header. Registered animators are told
// nothing and keep their present values until the next setting.
void ActorAnimatorAgent::ClearAllValue() {
    m_boolMap.clear();
    m_intMap.clear();
    m_floatMap.clear();
    m_speed = 1;
    m_cullingMode = 1;
}

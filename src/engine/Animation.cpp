/*
 * Plays clips without a state machine: the time is summed up in Advance, and Show turns clip and
 * time into a pose. Animation picks its clip from the controller and stops by itself at the end
 * unless it loops; SkeletalAnimation plays whatever name was set last.
 */
#include "Animation.h"

#include <algorithm>

namespace engine {
namespace {

const RegisterComponent<Animation> registeredAnimation;
const RegisterComponent<SkeletalAnimation> registeredSkeletal;

// For a clip of 2 seconds, time 5 shows second 1 when looping and second 2 otherwise. Without a
// clip nothing is added between Begin and Finish, which puts the nodes back in place.
void Show(Pose& pose, Node& root, const AnimationClip* clip, float time, bool loop) {
    pose.Begin();
    if (clip) pose.Add(root, *clip, loop ? std::fmod(time, clip->length) : std::min(time, clip->length));
    pose.Finish();
}

}  // namespace

const AnimationClip* Animation::Clip() const {
    if (!m_controller) return nullptr;
    if (m_clip.empty() && !m_controller->m_clips.empty()) return &m_controller->m_clips[0];
    return m_controller->FindClip(m_clip);
}

void Animation::OnEnable() {
    Animated::OnEnable();
    if (m_playOnEnable) Play();
}

void Animation::Play() {
    m_time = 0;
    // Without a clip it never counts as playing, so Advance does not reach for the clip's length.
    m_playing = Clip() != nullptr;
    Show(m_pose, Owner(), Clip(), 0, false);
}
void Animation::Stop() {
    m_playing = false;
    Show(m_pose, Owner(), nullptr, 0, false);
}

void Animation::Advance(float seconds) {
    if (!m_playing) return;
    m_time += seconds;
    Show(m_pose, Owner(), Clip(), m_time, m_loop);
    if (!m_loop && m_time >= Clip()->length) m_playing = false;  // it keeps the last pose
}

std::vector<std::string> SkeletalAnimation::AnimationNames() const {
    std::vector<std::string> names;
    if (m_controller)
        for (const AnimationClip& clip : m_controller->m_clips) names.push_back(clip.name);
    return names;
}

void SkeletalAnimation::SetToSetupPose() { Show(m_pose, Owner(), nullptr, 0, false); }

bool SkeletalAnimation::SetAnimation(std::string name, bool loop) {
    if (!m_controller || !m_controller->FindClip(name)) return false;
    m_current = std::move(name);
    m_loop = loop;
    // The new clip starts from 0 but is first shown by the next Advance.
    m_time = 0;
    return true;
}

void SkeletalAnimation::Advance(float seconds) {
    const AnimationClip* clip = m_controller ? m_controller->FindClip(m_current) : nullptr;
    if (!clip) return;
    m_time += seconds;
    Show(m_pose, Owner(), clip, m_time, m_loop);
}

}  // namespace engine

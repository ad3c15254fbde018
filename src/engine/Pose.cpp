/*
 * Blends animation clips and applies the result to nodes as differences. A round is Begin, then
 * Add for each clip, then Finish: Add gathers in `next`, and Finish brings the nodes from `now` to
 * `next`. What no clip adds to stays neutral in `next`, so Finish undoes it.
 */
#include "Pose.h"

#include <algorithm>

#include "Graphic.h"
#include "SpriteRenderer.h"

namespace engine {
namespace {

// A factor of 0 could not be taken back.
constexpr float kSmallest = 0.0001f;
// Blends between 1 and the value: 0.5 at half weight gives 0.75. Negative results are raised to
// kSmallest too, so Apply can divide by them.
float Factor(float value, float weight) { return std::max(1 + (value - 1) * weight, kSmallest); }

}  // namespace

// Returns an index because m_joints may grow and move. A path without a node is stored as well, so
// it is searched for once.
std::size_t Pose::Find(Node& root, const std::string& path) {
    for (std::size_t i = 0; i < m_joints.size(); ++i)
        if (m_joints[i].path == path) return i;
    Joint joint{path, FindNode(root, path), nullptr, true, {}, {}};
    if (joint.node) {
        joint.sprite = joint.node->Get<SpriteRenderer>();
        joint.shownAtRest = joint.node->Active();
    }
    m_joints.push_back(std::move(joint));
    return m_joints.size() - 1;
}

const std::vector<std::size_t>& Pose::JointsOf(Node& root, const AnimationClip& clip) {
    std::vector<std::size_t>& joints = m_jointsOf[&clip];
    // A new entry is empty and gets filled here. The key is the clip's address, so another clip at
    // that address with as many tracks would get the old joints; ForgetClips prevents that.
    if (joints.size() != clip.tracks.size()) {
        joints.clear();
        for (const AnimationClip::Track& track : clip.tracks) joints.push_back(Find(root, track.node));
    }
    return joints;
}

void Pose::Begin() {
    for (Joint& joint : m_joints) joint.next = {};
}

void Pose::Add(Node& root, const AnimationClip& clip, float time, float weight) {
    const std::vector<std::size_t>& joints = JointsOf(root, clip);
    for (std::size_t i = 0; i < clip.tracks.size(); ++i) {
        const AnimationClip::Track& track = clip.tracks[i];
        Change& change = m_joints[joints[i]].next;
        float value = track.At(time);
        switch (track.property) {
            case TrackProperty::X: change.move.x += value * weight; break;
            case TrackProperty::Y: change.move.y += value * weight; break;
            case TrackProperty::Angle: change.angle += value * weight; break;
            case TrackProperty::Scale: change.scale = change.scale * Factor(value, weight); break;
            case TrackProperty::ScaleX: change.scale.x *= Factor(value, weight); break;
            case TrackProperty::ScaleY: change.scale.y *= Factor(value, weight); break;
            case TrackProperty::Alpha: change.alpha *= Factor(value, weight); break;
            case TrackProperty::Shown:
                // Being shown cannot be blended: clips below half weight have no say, and the last
                // of the others wins.
                if (weight < 0.5f) break;
                change.shown = value != 0;
                change.decidesShown = true;
                break;
        }
    }
}

void Pose::Finish() {
    for (Joint& joint : m_joints)
        if (joint.node && joint.next != joint.now) Apply(joint);
}

// If a clip had moved a node by 3 and now wants 5, a node at 13 goes to 15, and one the game took
// to 23 goes to 25.
void Pose::Apply(Joint& joint) {
    Node& node = *joint.node;
    const Change& next = joint.next;
    if (Change& now = joint.now; next.move != now.move) node.SetLocalPosition(node.LocalPosition() + Vec3(next.move - now.move));
    if (next.angle != joint.now.angle) {
        Vec3 euler = node.LocalEuler();
        node.SetLocalEuler({euler.x, euler.y, euler.z + next.angle - joint.now.angle});
    }
    if (next.scale != joint.now.scale) {
        Vec2 ratio{next.scale.x / joint.now.scale.x, next.scale.y / joint.now.scale.y};
        node.SetLocalScale(node.LocalScale() * Vec3(ratio, 1));
    }
    if (next.alpha != joint.now.alpha) {
        // A sprite takes the fade as it is; a graphic has one alpha for game and clips, so it is
        // scaled by the ratio.
        if (joint.sprite) joint.sprite->SetFade(next.alpha);
        else if (Ref<Graphic> graphic = node.Get<Graphic>()) graphic->SetAlpha(graphic->Alpha() * next.alpha / joint.now.alpha);
    }
    bool shown = next.decidesShown ? next.shown : joint.shownAtRest;
    // Untouched unless a clip decides now or did last time, so the game's own hiding stays.
    if (next.decidesShown || joint.now.decidesShown) node.SetActive(shown);
    joint.now = next;
}

}  // namespace engine

// What clips do to the nodes below an animated one. Each node remembers what was done to it last, so the game may move
// the same nodes meanwhile.
#pragma once
#include <map>
#include <vector>

#include "AnimationClip.h"
#include "Node.h"

namespace engine {

class SpriteRenderer;

class Pose {
public:
    // Several clips add up. What none of them touches any more goes back to its place.
    void Begin();
    void Add(Node& root, const AnimationClip& clip, float time, float weight = 1);
    void Finish();
    // Before clips end that were added once.
    void ForgetClips() { m_jointsOf.clear(); }

private:
    struct Change {
        Vec2 move, scale{1, 1};
        float angle = 0, alpha = 1;
        bool shown = true, decidesShown = false;
        friend bool operator==(const Change&, const Change&) = default;
    };
    struct Joint {
        std::string path;
        Ref<Node> node;
        Ref<SpriteRenderer> sprite;
        bool shownAtRest = true;
        Change now, next;
    };
    std::size_t Find(Node& root, const std::string& path);
    const std::vector<std::size_t>& JointsOf(Node& root, const AnimationClip& clip);
    static void Apply(Joint& joint);
    std::vector<Joint> m_joints;
    std::map<const AnimationClip*, std::vector<std::size_t>> m_jointsOf;  // by track
};

}  // namespace engine

// Values that move over time on a node, in scaled time. They end silently with it, and exactly on their target.
//
//     Tween::Scale(node, {1, 1, 1}, 0.3f).Delay(0.1f).OnComplete({this, &DivisionUI::Shown});
#pragma once
#include <functional>
#include <memory>

#include "Graphic.h"
#include "Node.h"

namespace engine {

enum class Ease { Linear, InQuad, OutQuad, InOutQuad, OutCubic, OutBack, OutBounce };

class Tween {
public:
    static constexpr std::int32_t kNone = -1;

    static Tween Scale(Ref<Node> node, Vec3 to, float seconds);
    static Tween Move(Ref<Node> node, Vec2 anchoredPosition, float seconds);
    static Tween MoveLocal(Ref<Node> node, Vec3 to, float seconds);
    static Tween MoveLocalX(Ref<Node> node, float to, float seconds);
    static Tween MoveLocalY(Ref<Node> node, float to, float seconds);
    // Degrees about z, the short way.
    static Tween RotateZ(Ref<Node> node, float to, float seconds);
    // By signed degrees about the node's up axis, round a point in its own space.
    static Tween RotateAroundUp(Ref<Node> node, Vec3 localPoint, float by, float seconds);
    // Of the image or text on the node.
    static Tween Alpha(Ref<Node> node, float to, float seconds);
    static Tween Color(Ref<Node> node, engine::Color to, float seconds);
    // Calls `step` with each value.
    static Tween Value(Ref<Node> node, float from, float to, float seconds, Handler<float> step);

    // ---- what it does besides; each returns itself
    Tween& Delay(float seconds);
    Tween& SetEase(Ease ease);
    // Back and forth for ever.
    Tween& PingPong();
    // After the delay; in every frame; at the end, unless it was cancelled. The last may end the node or its window.
    Tween& OnStart(Handler<> call);
    Tween& OnUpdate(Handler<> call);
    Tween& OnComplete(Handler<> call);

    // Never 0 or -1: both mean none.
    std::int32_t Id() const;

    // The node stays where it is, and completions do not run.
    static void Cancel(std::int32_t id);
    static void CancelAll(const Ref<Node>& node);
    static bool IsTweening(const Ref<Node>& node);

private:
    struct Run;
    struct Runner;
    // `begin` reads where the node stands when the delay is over, and returns what a part of the way does.
    using Step = std::function<void(float part)>;
    static Tween Start(Ref<Node> node, float seconds, std::function<Step(Node&)> begin);
    explicit Tween(std::shared_ptr<Run> run) : m_run(std::move(run)) {}
    std::shared_ptr<Run> m_run;
};

}  // namespace engine

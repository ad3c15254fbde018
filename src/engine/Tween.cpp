/*
 * Runs timed changes on nodes. Each factory passes Start a function that reads the node's state
 * and returns a step, and Start puts a shared Run into the Runner's list. Once a frame the Runner
 * advances the runs it holds: a run waits out its delay, calls onStart, makes its step, and from
 * then on feeds it the eased part of the way. Cancelling only marks a run as over; the Runner
 * removes marked runs, and those whose node has ended, after its loop.
 */
#include "Tween.h"

#include <algorithm>

#include "Clock.h"
#include "Log.h"
#include "Loop.h"

namespace engine {

struct Tween::Run {
    std::int32_t id = 0;
    Ref<Node> node;
    float seconds = 0, passed = 0;  // passed is below 0 during the delay
    Ease ease = Ease::Linear;
    bool pingPong = false, started = false, over = false;
    std::function<Step(Node&)> begin;
    Step step;
    Handler<> onStart, onUpdate, onComplete;

    void Advance(float delta);
};

namespace {

// Maps the part of the time, 0 to 1, to the part of the way. OutBack passes the target before it
// settles: at t = 0.5, u is -0.5 and the result about 1.09, so steps must cope with parts above 1.
float Eased(Ease ease, float t) {
    switch (ease) {
        case Ease::Linear: return t;
        case Ease::InQuad: return t * t;
        case Ease::OutQuad: return t * (2 - t);
        case Ease::InOutQuad: return t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t);
        case Ease::OutCubic: return 1 - (1 - t) * (1 - t) * (1 - t);
        case Ease::OutBack: {
            constexpr float kOver = 1.70158f;
            float u = t - 1;
            return u * u * ((kOver + 1) * u + kOver) + 1;
        }
        // Four parabolas that meet at 1: at t = 2 / 2.75 the second gives 0.25 + 0.75. Each later
        // one dips less far below the target.
        case Ease::OutBounce:
            if (t < 1 / 2.75f) return 7.5625f * t * t;
            if (t < 2 / 2.75f) return t -= 1.5f / 2.75f, 7.5625f * t * t + 0.75f;
            if (t < 2.5f / 2.75f) return t -= 2.25f / 2.75f, 7.5625f * t * t + 0.9375f;
            return t -= 2.625f / 2.75f, 7.5625f * t * t + 0.984375f;
    }
    return t;
}

// Exactly the target at the end.
template <class T> T Between(T from, T to, float part) { return part == 1 ? to : from + (to - from) * part; }

// Each channel goes through the template, so a part of 1 gives the target colour without rounding.
engine::Color Between(engine::Color a, engine::Color b, float part) {
    return {Between(a.r, b.r, part), Between(a.g, b.g, part), Between(a.b, b.b, part), Between(a.a, b.a, part)};
}

}  // namespace

void Tween::Run::Advance(float delta) {
    passed += delta;
    // Time beyond the delay counts: with a delay of 0.1 and frames of 0.04, passed goes -0.06,
    // -0.02, 0.02, and the third frame starts the tween 0.02 seconds in.
    if (passed < 0) return;
    if (!started) {
        started = true;
        onStart();
        // onStart may cancel the tween or end the node, and begin needs a living one. It runs
        // after onStart, so it reads what that call has changed.
        if (over || !node) return;
        step = begin(*node);
    }
    // A ping-pong run never gets here with true, so it does not call onComplete and goes on until
    // it is cancelled, fails or loses its node.
    bool atEnd = passed >= seconds && !pingPong;
    float part = seconds > 0 ? passed / seconds : 1;
    // The distance to the nearest even number makes a triangle wave: 0.5 gives 0.5, 1 gives 1, 1.5
    // gives 0.5 and 2 gives 0.
    if (pingPong) part = seconds > 0 ? std::abs(std::remainder(part, 2.f)) : 1;
    // The end skips the easing and passes exactly 1, which the steps need to set the target itself
    // instead of a rounded sum.
    step(atEnd ? 1 : Eased(ease, part));
    if (over || !node) return;
    onUpdate();
    if (over || !atEnd) return;
    // Set before the call, so that inside onComplete IsTweening no longer counts this run.
    over = true;
    onComplete();
}

struct Tween::Runner {
    std::vector<std::shared_ptr<Run>> runs;

    static Runner& Instance() {
        static auto* runner = new Runner;
        return *runner;
    }
    // Made at the first use of Instance, which joins the frame loop just once.
    Runner() { Loop::Instance().Add(Phase::Tweens, "tweens", {this, &Runner::Frame}); }

    void Frame() {
        std::size_t count = runs.size();  // what starts now waits for the next frame
        for (std::size_t i = 0; i < count; ++i) {
            // A callback may start a tween and so make the vector move its contents. The index and
            // this copy of the pointer stay good; nothing is erased until the loop is through.
            std::shared_ptr<Run> run = runs[i];
            // A failed call ends its tween, so it is not tried again in the next frame.
            if (run->node && !run->over && !Guard("tween", [&] { run->Advance(Clock::DeltaTime()); })) run->over = true;
        }
        std::erase_if(runs, [](const auto& run) { return run->over || !run->node; });
    }
};

// Nothing moves here: the returned Tween shares the run with the list, so settings chained to it
// are in place before the Runner next advances it. Ids count up from 1.
Tween Tween::Start(Ref<Node> node, float seconds, std::function<Step(Node&)> begin) {
    static std::int32_t lastId = 0;
    auto run = std::make_shared<Run>();
    run->id = ++lastId;
    run->node = std::move(node);
    run->seconds = seconds;
    run->begin = std::move(begin);
    Runner::Instance().runs.push_back(run);
    return Tween(run);
}

// ---- what moves

Tween Tween::Scale(Ref<Node> node, Vec3 to, float seconds) {
    // The step keeps a plain reference to the node. That holds because the run's Ref is checked
    // before the step is called.
    return Start(node, seconds, [to](Node& n) -> Step { return [&n, from = n.LocalScale(), to](float part) { n.SetLocalScale(Between(from, to, part)); }; });
}

Tween Tween::Move(Ref<Node> node, Vec2 to, float seconds) {
    return Start(node, seconds,
                 [to](Node& n) -> Step { return [&n, from = n.AnchoredPosition(), to](float part) { n.SetAnchoredPosition(Between(from, to, part)); }; });
}

Tween Tween::MoveLocal(Ref<Node> node, Vec3 to, float seconds) {
    return Start(node, seconds,
                 [to](Node& n) -> Step { return [&n, from = n.LocalPosition(), to](float part) { n.SetLocalPosition(Between(from, to, part)); }; });
}

// Only one part of the position: several may run at once.
static std::function<std::function<void(float)>(Node&)> AlongAxis(float Vec3::*axis, float to) {
    return [axis, to](Node& n) {
        return [&n, axis, from = n.LocalPosition().*axis, to](float part) {
            // Read anew at each step, as a tween on another axis may have moved the node since.
            Vec3 position = n.LocalPosition();
            position.*axis = Between(from, to, part);
            n.SetLocalPosition(position);
        };
    };
}
Tween Tween::MoveLocalX(Ref<Node> node, float to, float seconds) { return Start(node, seconds, AlongAxis(&Vec3::x, to)); }
Tween Tween::MoveLocalY(Ref<Node> node, float to, float seconds) { return Start(node, seconds, AlongAxis(&Vec3::y, to)); }

Tween Tween::RotateZ(Ref<Node> node, float to, float seconds) {
    return Start(node, seconds, [to](Node& n) -> Step {
        Vec3 angles = n.LocalEuler();
        // The remainder lies between -180 and 180: from 350 to 10 it is 20, not -340. The angle
        // then runs up to 370, and the last step sets 10.
        float way = std::remainder(to - angles.z, 360.f);
        return [&n, angles, way, to](float part) { n.SetLocalEuler({angles.x, angles.y, part == 1 ? to : angles.z + way * part}); };
    });
}

Tween Tween::RotateAroundUp(Ref<Node> node, Vec3 localPoint, float by, float seconds) {
    return Start(node, seconds, [localPoint, by](Node& n) -> Step {
        // Pivot, arm and axis are fixed in world space at the start. Each step turns these first
        // values by the whole angle so far, so rounding errors do not add up.
        Vec3 pivot = n.ToWorld(localPoint), arm = n.Position() - pivot, up = n.Up();
        Quat rotation = n.Rotation();
        return [&n, pivot, arm, up, rotation, by](float part) {
            Quat turn = Quat::About(up, by * part);
            n.SetRotation(turn * rotation);
            n.SetPosition(pivot + turn * arm);
        };
    });
}

Tween Tween::Alpha(Ref<Node> node, float to, float seconds) {
    return Start(node, seconds, [to](Node& n) -> Step {
        Ref<Graphic> graphic = n.Get<Graphic>();
        return [graphic, from = graphic->Alpha(), to](float part) { graphic->SetAlpha(Between(from, to, part)); };
    });
}

Tween Tween::Color(Ref<Node> node, engine::Color to, float seconds) {
    return Start(node, seconds, [to](Node& n) -> Step {
        Ref<Graphic> graphic = n.Get<Graphic>();
        return [graphic, from = graphic->Color(), to](float part) { graphic->SetColor(Between(from, to, part)); };
    });
}

Tween Tween::Value(Ref<Node> node, float from, float to, float seconds, Handler<float> step) {
    return Start(node, seconds, [from, to, step](Node&) -> Step { return [from, to, step](float part) { step(Between(from, to, part)); }; });
}

// ---- how

Tween& Tween::Delay(float seconds) { return m_run->passed = -seconds, *this; }
Tween& Tween::SetEase(Ease ease) { return m_run->ease = ease, *this; }
Tween& Tween::PingPong() { return m_run->pingPong = true, *this; }
Tween& Tween::OnStart(Handler<> call) { return m_run->onStart = std::move(call), *this; }
Tween& Tween::OnUpdate(Handler<> call) { return m_run->onUpdate = std::move(call), *this; }
Tween& Tween::OnComplete(Handler<> call) { return m_run->onComplete = std::move(call), *this; }
std::int32_t Tween::Id() const { return m_run->id; }

// Only marks the run, so a callback may call it while the Runner walks the list. An unknown id
// changes nothing.
void Tween::Cancel(std::int32_t id) {
    for (const auto& run : Runner::Instance().runs)
        if (run->id == id) run->over = true;
}

// The test for null keeps an empty Ref from matching runs whose own node has ended.
void Tween::CancelAll(const Ref<Node>& node) {
    for (const auto& run : Runner::Instance().runs)
        if (node && run->node == node) run->over = true;
}

// A tween still in its delay counts too.
bool Tween::IsTweening(const Ref<Node>& node) {
    return node &&
           std::any_of(Runner::Instance().runs.begin(), Runner::Instance().runs.end(), [&](const auto& run) { return !run->over && run->node == node; });
}

}  // namespace engine

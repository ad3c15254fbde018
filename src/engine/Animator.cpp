/*
 * Runs each layer of the controller as a small state machine and blends the results into one pose.
 * Every frame Choose picks a layer's state from the parameters, then Advance moves the clip on,
 * fades out the previous one and notes which stretch of time was passed. Events are sent last,
 * from those notes, when the pose is finished. Once nothing can move any more the animator settles
 * and skips its frames until a changed parameter or Rebind wakes it.
 */
#include "Animator.h"

#include <algorithm>

#include "Text.h"

namespace engine {
namespace {

const RegisterComponent<Animator> registered;
constexpr float kFade = 0.08f;  // seconds from one clip to the next

}  // namespace

std::int32_t Animator::StringToHash(std::string_view parameter) { return TextHash(parameter); }

float Animator::Value(std::int32_t parameter) const {
    // A parameter that was never set reads as 0, so Off conditions hold on a new animator.
    auto found = m_values.find(parameter);
    return found == m_values.end() ? 0 : found->second;
}

void Animator::SetController(std::shared_ptr<AnimatorController> controller) {
    m_controller = std::move(controller);
    // The layers hold plain pointers to states and clips of the old controller, so they must be
    // dropped.
    Rebind();
}
void Animator::SetOverrides(std::map<std::string, AnimationClip> overrides) {
    m_overrides = std::move(overrides);
    Rebind();
}

std::string_view Animator::Playing(std::size_t layer) const {
    return layer < m_layers.size() && m_layers[layer].clip ? std::string_view(m_layers[layer].clip->name) : "";
}

bool Animator::Holds(const AnimatorController::State& state) const {
    return std::all_of(state.when.begin(), state.when.end(), [&](const AnimatorController::Condition& condition) {
        const float value = Value(condition.id);
        switch (condition.kind) {
            case AnimatorController::Condition::Kind::Off: return value == 0;
            case AnimatorController::Condition::Kind::Equals: return value == condition.value;
            default: return value != 0;
        }
    });
}

const AnimationClip* Animator::ClipOf(const AnimatorController::State& state) const {
    // The result may point into m_overrides, which is why SetOverrides has to rebind too.
    auto other = m_overrides.find(state.clip);
    return other == m_overrides.end() ? m_controller->FindClip(state.clip) : &other->second;
}

// The first state in the list whose conditions all hold wins, so order is priority.
void Animator::Choose(const AnimatorController::Layer& layer, Playback& playback) {
    for (const AnimatorController::State& state : layer.states) {
        bool triggered = false;
        // A state begun by a trigger stays until its clip is over. States listed above it have
        // been tested by now and may interrupt it; those below have to wait.
        if (&state == playback.state && playback.untilOver && playback.time < playback.clip->length) return;
        if (!Holds(state)) continue;
        for (const auto& condition : state.when)
            if (condition.kind == AnimatorController::Condition::Kind::Trigger) {
                // A trigger is used up by the state that it starts, otherwise it would start it
                // again and again.
                ResetTrigger(condition.id);
                triggered = true;
            }
        // The state goes on undisturbed if it still holds; only a fresh trigger restarts it.
        if (&state == playback.state && !triggered) return;
        playback.before = playback.clip;
        playback.timeBefore = playback.time;
        playback.state = &state;
        playback.clip = ClipOf(state);
        playback.time = playback.sinceChange = 0;
        playback.untilOver = triggered;
        return;
    }
    // No state holds: the clip fades out with nothing in its place, and the nodes return to rest.
    if (playback.state) playback = {nullptr, nullptr, playback.clip, 0, playback.time, 0, false};
}

void Animator::SendEvents(const AnimationClip& clip, float from, float to) {
    // Collected beforehand, since a handler may change the node's components or remove a receiver.
    std::vector<Ref<AnimEventReceiver>> receivers;
    for (const auto& component : Owner().Components())
        if (auto* receiver = dynamic_cast<AnimEventReceiver*>(component.get())) receivers.emplace_back(receiver);
    for (const AnimationClip::Event& event : clip.events)
        if (event.time >= from && event.time < to)
            for (const Ref<AnimEventReceiver>& receiver : receivers)
                if (receiver) receiver->OnAnimEventHandle(event.value);
}

void Animator::Advance(float seconds) {
    if (!m_controller || m_settled) return;
    std::shared_ptr<AnimatorController> controller = m_controller;  // an event may bring another
    m_layers.resize(controller->m_layers.size());
    struct Passed {
        const AnimationClip* clip;
        float from, to;
    };
    std::vector<Passed> passed;
    bool settled = true;
    m_pose.Begin();
    for (std::size_t i = 0; i < m_layers.size(); ++i) {
        Playback& playback = m_layers[i];
        Choose(controller->m_layers[i], playback);
        playback.sinceChange += seconds;
        // The old clip stays frozen at timeBefore while it fades. 0.02 seconds after a change the
        // new one weighs 0.25 and the old one 0.75; from 0.08 on the old one is forgotten.
        float weight = playback.before ? std::min(playback.sinceChange / kFade, 1.0f) : 1;
        if (weight < 1) m_pose.Add(Owner(), *playback.before, playback.timeBefore, 1 - weight);
        else playback.before = nullptr;
        // A triggered state keeps the animator awake even if its clip is still, because its end
        // must be noticed.
        settled = settled && !playback.before && !playback.untilOver && (!playback.clip || playback.clip->IsStill());
        if (!playback.clip) continue;
        const AnimationClip& clip = *playback.clip;
        float step = seconds * m_speed * (playback.state->speed.empty() ? 1 : Value(playback.state->speedId));
        float from = playback.time, to = from + step;
        // With length 1, a step from 0.9 to 1.2 is noted as 0.9 to 1 and 0 to 0.2, so events on
        // both sides of the seam are sent.
        if (clip.loop && to >= clip.length) {
            passed.push_back({&clip, from, clip.length});
            from = 0;
            to = std::fmod(to, clip.length);
        }
        passed.push_back({&clip, from, to});
        // Without a loop the time runs on past the length, which tells Choose that the clip is
        // over, while the pose stays at the end.
        playback.time = to;
        m_pose.Add(Owner(), clip, std::min(to, clip.length), weight);
    }
    m_pose.Finish();
    m_settled = settled;
    for (const Passed& p : passed)
        if (!p.clip->events.empty()) SendEvents(*p.clip, p.from, p.to);
}

}  // namespace engine

// Does one thing to a node some time after the effect has begun, once each time.
#pragma once
#include "engine/Node.h"

enum class EffectTimeDelayMode { None, NodeOn, NodeOff, EmitterOn, EmitterOff, AnimationStart, AnimationStop };
constexpr std::array<std::string_view, 7> EnumNames(EffectTimeDelayMode) {
    return {"None", "NodeOn", "NodeOff", "EmitterOn", "EmitterOff", "AnimationStart", "AnimationStop"};
}

class EffectTimeDelay : public engine::Component {
public:
    EffectTimeDelayMode ModeSet = EffectTimeDelayMode::None;
    float timeDelay = 0;  // seconds
    engine::Ref<engine::Node> trans;

    static void Fields(auto field) {
        field("ModeSet", &EffectTimeDelay::ModeSet);
        field("timeDelay", &EffectTimeDelay::timeDelay);
        field("trans", &EffectTimeDelay::trans);
    }

protected:
    void OnEnable() override;
    void OnDisable() override;  // undoes a switched node

private:
    void OnEffectEventFire();
    bool m_trigger = false;
    std::int32_t m_enabling = 0;  // counts; what an earlier one has begun is void
};

// Starts the parts of actors, each once. A part that is added while another starts is started in the same frame.
#pragma once
#include <vector>

#include "ActorCmpt.h"
#include "core/BehaviourSingleton.h"

class ActorCmptPool : public BehaviourSingleton<ActorCmptPool> {
public:
    void AddToStart(engine::Ref<ActorCmpt> cmpt) { m_listStart.push_back(std::move(cmpt)); }

    void Awake() override;
    void Update() override;

private:
    std::vector<engine::Ref<ActorCmpt>> m_listStart;  // the last one first
};

// The agents of a match, by actor, in the order in which they came.
#pragma once
#include <vector>

#include "SvrMoveAgent.h"

class SvrMoveAgentMgr {
public:
    void AddAgent(engine::Ref<SvrMoveAgent> agent);
    void RmvAgent(engine::Ref<SvrMoveAgent> agent);
    engine::Ref<SvrMoveAgent> GetAgent(std::uint32_t actorId) const;
    void Update();
    void Destroy();  // all agents are gone by then

private:
    std::vector<engine::Ref<SvrMoveAgent>> m_listAgent;
};

/*
 * Keeps one agent for each actor id and updates them in turn with unscaled frame time. Agents
 * enter in SvrMoveAgent::Init and leave in its Destroy, which has to happen before the manager's
 * own Destroy.
 */
#include "SvrMoveAgentMgr.h"

#include <algorithm>

#include "core/BLogger.h"
#include "core/GameTime.h"

engine::Ref<SvrMoveAgent> SvrMoveAgentMgr::GetAgent(std::uint32_t actorId) const {
    for (const auto& agent : m_listAgent)
        if (agent && agent->ActorId == actorId) return agent;
    return nullptr;
}

void SvrMoveAgentMgr::AddAgent(engine::Ref<SvrMoveAgent> agent) {
    if (GetAgent(agent->ActorId)) return BLogger::Error("actor agent is exist: {0}", agent->ActorId);
    m_listAgent.push_back(agent);
}

void SvrMoveAgentMgr::RmvAgent(engine::Ref<SvrMoveAgent> agent) {
    const auto known = GetAgent(agent->ActorId);
    // True if another agent holds this id, as after a refused AddAgent; an id that nobody holds
    // passes and erases nothing.
    if (known && known != agent) return BLogger::Error("actor agent is not exist: {0}", agent->ActorId);
    std::erase(m_listAgent, agent);
}

void SvrMoveAgentMgr::Update() {
    for (std::size_t i = 0; i < m_listAgent.size(); ++i)  // what an agent tells may end another
        if (const auto agent = m_listAgent[i]) agent->UpdateFromBase(GameTime::unscaledDeltaTime);
}

void SvrMoveAgentMgr::Destroy() {
    if (!m_listAgent.empty()) BLogger::EditorFatal("MoveAgentMgr destroy failed, agent is not clean total");
}

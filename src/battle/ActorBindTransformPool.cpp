/*
 * Moves the bound nodes once per pass and removes agents on request.
 */
#include "ActorBindTransformPool.h"

#include "core/DTransform.h"

void ActorBindDummyTransformAgent::LateUpdate() { DTransform::BindDummyTransform(m_tranAnchor, m_transToBind); }

void ActorBindTransformPool::DestroyBindTranform(engine::Ref<ActorBindAgentBase> agent) {
    if (agent) std::erase_if(m_listBind, [&](const auto& own) { return own.get() == agent.Get(); });
}

void ActorBindTransformPool::LateUpdate() {
    // Agents lacking a node are skipped but stay listed until they are destroyed.
    for (std::size_t i = 0; i < m_listBind.size(); ++i)
        if (m_listBind[i]->IsValid()) m_listBind[i]->LateUpdate();
}

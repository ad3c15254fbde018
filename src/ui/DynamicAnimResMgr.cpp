/*
 * Loads a node template by its path and hands out the controller of an animator inside it, cached
 * by path.
 */
#include "DynamicAnimResMgr.h"

#include "engine/Animator.h"
#include "engine/NodeTemplate.h"
#include "resources/XResource.h"

std::shared_ptr<engine::AnimatorController> DynamicAnimResMgr::LoadRes(const std::string& resPath) {
    if (const auto known = m_anims.find(resPath); known != m_anims.end()) return known->second;
    const auto resource = resPath.empty() ? nullptr : XResource::LoadAsset<engine::NodeTemplate>(resPath);
    // A failed load is not remembered, so the path is tried again at the next call.
    if (!resource) return nullptr;
    const engine::Ref<engine::Animator> animator = resource->Root().GetInChildren<engine::Animator>();
    // A missing animator is remembered as null, which spares a second load.
    return m_anims[resPath] = animator ? animator->Controller() : nullptr;
}

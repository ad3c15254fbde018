/*
 * Shows the bound stack's cameras in public fields, copied anew by each Update. Parameters are
 * fetched only by BindStack, so objects that the stack gets later do not appear here until it is
 * bound again.
 */
#include "VyxPostProcessStackDebug.h"

void VyxPostProcessStackDebug::BindStack(engine::Ref<VyxPostProcessStack> stack) {
    m_stack = stack;
    m_enable = static_cast<bool>(stack);
    m_listCamera.clear();
    m_bloomParam = stack ? stack->GetBloomParam() : nullptr;
    m_sceneBloomParam = stack ? stack->GetSceneBloomParam() : nullptr;
    m_blurParam = stack ? std::dynamic_pointer_cast<BlurEffectParam>(stack->GetParam(PostEffectType::Blur)) : nullptr;
}

void VyxPostProcessStackDebug::SetBloomDebugMode(BloomDebugMode mode) {
    if (!m_stack) return;
    for (const PostEffectType type : {PostEffectType::Bloom, PostEffectType::SceneBloom})
        if (const auto bloom = std::dynamic_pointer_cast<VyxSceneBloomEffect>(m_stack->FindEffect(type))) bloom->SetEffectDebugMode(mode);
}

void VyxPostProcessStackDebug::Update() {
    if (!m_enable) return;
    // m_enable is still set, so the stack went away after binding. Binding none drops the
    // parameters too, and the next Update stops at the line above.
    if (!m_stack) return BindStack(nullptr);  // it has ended
    m_listCamera.clear();
    for (const auto& camera : m_stack->CameraList())
        m_listCamera.push_back({camera->Camera(), camera->IsBinded(), camera->ListEffect(), camera->ListRunningEffect()});
}

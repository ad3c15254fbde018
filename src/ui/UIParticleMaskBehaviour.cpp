/*
 * Looks through the active renderers below the node and swaps each shader for its masked variant,
 * if there is one. What is inactive at that time is passed over and needs another CheckShader().
 */
#include "UIParticleMaskBehaviour.h"

#include "engine/Format.h"
#include "engine/Renderer.h"
#include "resources/DResources.h"

static const engine::RegisterComponent<UIParticleMaskBehaviour> registered;

void UIParticleMaskBehaviour::CheckShader() {
    for (const engine::Ref<engine::Renderer>& renderer : Owner().GetAllInChildren<engine::Renderer>()) {
        const engine::MaterialRef& shared = renderer->SharedMaterial();
        if (!renderer->Owner().ActiveInHierarchy() || !shared || !shared->GetShader()) continue;
        const std::string& name = shared->GetShader()->name;
        if (name.ends_with(MaskShaderSuffixName)) continue;
        if (engine::ShaderRef masked = GetNewShader(name)) renderer->Material()->SetShader(masked);
    }
}

engine::ShaderRef UIParticleMaskBehaviour::GetNewShader(const std::string& name) {
    auto [known, isNew] = EffectShaderMap.try_emplace(name);
    // "Glow" is looked up as "Glow UI Effect Mask", once per name, because a miss stays in the map
    // as an empty entry.
    if (isNew) known->second = DResources::FindShader(engine::Format("{0} {1}", name, MaskShaderSuffixName));
    return known->second;
}

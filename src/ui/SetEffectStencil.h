// Shows its effect in the visible area only, like the actors of a match.
#pragma once
#include "engine/Renderer.h"

class SetEffectStencil : public engine::Component {
protected:
    void OnEnable() override {  // already in its first picture
        constexpr float kVisibleArea = 3;
        for (const auto& renderer : Owner().GetAllInChildren<engine::Renderer>())
            for (const engine::MaterialRef& material : renderer->Materials())
                if (material) material->SetFloat("_StencilComp", kVisibleArea);
    }
};

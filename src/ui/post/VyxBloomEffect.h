// Lets shine what a luminance texture marks as bright; without one it does nothing.
#pragma once
#include "VyxSceneBloomEffect.h"

class VyxBloomEffect : public VyxSceneBloomEffect {
public:
    PostEffectType EffectType() const override { return PostEffectType::Bloom; }
    bool OnRender(const engine::RenderTexture& source, const engine::RenderTextureRef& luminanceTex, const engine::RenderTexture& targetRender) override;

protected:
    const char* ShaderName() const override { return "Bramix/PostProcess/Bloom"; }
};

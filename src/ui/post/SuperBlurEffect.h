// Blurs the whole picture.
#pragma once
#include "BlurEffectParam.h"

class SuperBlurEffect : public IPostEffect {
public:
    PostEffectType EffectType() const override { return PostEffectType::Blur; }
    // Makes the material ahead of the first picture; false means that the shader wasn't found.
    bool Create() override { return Material() != nullptr; }
    // Takes the material from all instances; one that renders later has it made anew.
    void Destroy() override { s_material = nullptr; }
    void SetParam(PostEffectParamRef param) override;
    // Gives out the object in use, not a copy, so a change to it shows in the next picture without
    // SetParam.
    PostEffectParamRef GetParam() override { return m_param; }
    bool OnRender(const engine::RenderTexture& source, const engine::RenderTextureRef& luminanceTex, const engine::RenderTexture& targetRender) override;

private:
    static const engine::MaterialRef& Material();
    static inline engine::MaterialRef s_material;  // of all blurs
    std::shared_ptr<BlurEffectParam> m_param = std::make_shared<BlurEffectParam>();
};

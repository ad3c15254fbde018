// Lets the bright places of a picture shine over their surroundings.
#pragma once
#include "VyxBloomEffectParam.h"

enum class BloomDebugMode {
    DebugModeNone,
    DebugModeRaw,             // the picture without the effect
    DebugModeLuminanceInput,  // the luminance texture
    DebugModeLuminance,       // the places that shine
    DebugModeBloomOnly,       // their light alone
};

class VyxSceneBloomEffect : public IPostEffect {
public:
    PostEffectType EffectType() const override { return PostEffectType::SceneBloom; }
    bool Create() override;
    void Destroy() override { m_bloomMat = nullptr; }
    void SetParam(PostEffectParamRef param) override;
    PostEffectParamRef GetParam() override { return m_param; }
    bool OnRender(const engine::RenderTexture& source, const engine::RenderTextureRef& luminanceTex, const engine::RenderTexture& targetRender) override;

    BloomDebugMode EffectDebugMode() const { return m_debugMode; }
    void SetEffectDebugMode(BloomDebugMode mode) { m_debugMode = mode; }

protected:
    virtual const char* ShaderName() const { return "Bramix/PostProcess/SceneBloom"; }
    engine::MaterialRef m_bloomMat;

private:
    std::shared_ptr<VyxBloomEffectParam> m_param = std::make_shared<VyxBloomEffectParam>();
    BloomDebugMode m_debugMode = BloomDebugMode::DebugModeNone;
};

/*
 * Hands the luminance texture to the bloom material and leaves the rest to the scene bloom. With a
 * material but no such texture it returns false and the target stays as it was; in one debug mode
 * it shows the luminance itself.
 */
#include "VyxBloomEffect.h"

#include "engine/Painter.h"

bool VyxBloomEffect::OnRender(const engine::RenderTexture& source, const engine::RenderTextureRef& luminanceTex, const engine::RenderTexture& targetRender) {
    if (m_bloomMat) {
        if (!luminanceTex) return false;
        if (EffectDebugMode() == BloomDebugMode::DebugModeLuminanceInput) {
            engine::Painter::Instance().Copy(*luminanceTex, targetRender);
            return true;
        }
        m_bloomMat->SetTexture("_LumTex", luminanceTex);
    }
    return VyxSceneBloomEffect::OnRender(source, luminanceTex, targetRender);
}

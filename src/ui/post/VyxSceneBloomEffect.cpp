/*
 * Draws the bright parts of the source into a small texture, blurs that in rounds and lays it over
 * the source. One material serves all passes, so Create has to succeed before OnRender, and
 * setOffset has to run before the draw that is to use its values. The debug modes leave early or
 * swap the last pass.
 */
#include "VyxSceneBloomEffect.h"

#include "core/BLogger.h"
#include "engine/FullScreenPass.h"
#include "engine/Log.h"
#include "engine/Painter.h"
#include "resources/DResources.h"

using engine::RenderTexture;

namespace {

// Handed to DrawFullScreen as pass numbers of the shader, so the values have to follow the
// shader's own order.
enum Pass { Combine = 0, FindBright = 1, BlurFirstHalf = 2, BlurSecondHalf = 3, LightAlone = 6 };

}  // namespace

bool VyxSceneBloomEffect::Create() {
    const engine::ShaderRef shader = DResources::FindShader(ShaderName());
    m_bloomMat = shader ? std::make_shared<engine::Material>(shader) : nullptr;
    if (!m_bloomMat) engine::LogError("Invalid Bloom shader");
    return m_bloomMat != nullptr;
}

void VyxSceneBloomEffect::SetParam(PostEffectParamRef param) {
    // A null or foreign parameter fails the cast and leaves the former one in place, so OnRender
    // can read m_param without a check.
    if (auto bloom = std::dynamic_pointer_cast<VyxBloomEffectParam>(param)) m_param = bloom;
    else BLogger::EditorFatal("Invalid bloom param");
}

bool VyxSceneBloomEffect::OnRender(const RenderTexture& source, const engine::RenderTextureRef&, const RenderTexture& targetRender) {
    if (!m_bloomMat) {
        BLogger::Error("Invalid bloom material, maybe not init config");
        return false;
    }
    engine::Painter& painter = engine::Painter::Instance();
    if (m_debugMode == BloomDebugMode::DebugModeRaw) {
        painter.Copy(source, targetRender);
        return true;
    }
    const bool high = m_param->resolution == VyxBloomEffectParam::Resolution::High;
    // A source of 1920 x 1080 becomes 480 x 270 at High and 240 x 135 otherwise.
    const int divisor = high ? 4 : 8;
    const auto setOffset = [&](float more) {
        const float offset = m_param->blurSize * (high ? 1.0f : 0.5f) + more;
        m_bloomMat->SetVector("_Parameter", {offset, 0, m_param->threshhold, m_param->intensity});
    };
    const auto makeSmall = [&](bool bilinear) {
        return std::make_shared<RenderTexture>(std::max(1, source.Width() / divisor), std::max(1, source.Height() / divisor), 0, source.format, bilinear);
    };

    setOffset(0);
    engine::RenderTextureRef small = makeSmall(false);
    DrawFullScreen(source, *small, *m_bloomMat, FindBright);
    if (m_debugMode == BloomDebugMode::DebugModeLuminance) {
        painter.Copy(*small, targetRender);
        return true;
    }
    // Each half draws into a new texture, because it cannot read the one it draws into. The offset
    // grows by one a round: with blurSize 3 at High it is 3, 4, 5. With no rounds the bright parts
    // are used unblurred.
    for (std::int32_t i = 0; i < m_param->blurIterations; ++i) {
        setOffset(static_cast<float>(i));
        for (const Pass half : {BlurFirstHalf, BlurSecondHalf}) {
            engine::RenderTextureRef blurred = makeSmall(true);
            DrawFullScreen(*small, *blurred, *m_bloomMat, half);
            small = blurred;
        }
    }
    m_bloomMat->SetTexture("_Bloom", small);
    if (m_debugMode == BloomDebugMode::DebugModeBloomOnly) DrawFullScreen(*small, targetRender, *m_bloomMat, LightAlone);
    else DrawFullScreen(source, targetRender, *m_bloomMat, Combine);
    // The material outlives this call and should not go on referring to this frame's small
    // texture.
    m_bloomMat->SetTexture("_Bloom", nullptr);
    return true;
}

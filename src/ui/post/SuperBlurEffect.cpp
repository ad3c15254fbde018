/*
 * Blurs a picture by drawing a reduced copy back and forth between two small textures, with two
 * passes in each iteration; the last pass of the last iteration draws into the target. The
 * material is made when first needed. Without its shader OnRender returns false and leaves the
 * target alone.
 */
#include "SuperBlurEffect.h"

#include "engine/FullScreenPass.h"
#include "engine/Painter.h"
#include "resources/DResources.h"

using engine::RenderTexture;

const engine::MaterialRef& SuperBlurEffect::Material() {
    if (!s_material)
        if (const engine::ShaderRef shader = DResources::FindShader("Bramix/PostProcess/SuperBlurPostEffect"))
            s_material = std::make_shared<engine::Material>(shader);
    return s_material;
}

void SuperBlurEffect::SetParam(PostEffectParamRef param) {
    // Null or parameters of another class are ignored, so m_param always points to something.
    if (auto blur = std::dynamic_pointer_cast<BlurEffectParam>(param)) m_param = blur;
}

bool SuperBlurEffect::OnRender(const RenderTexture& source, const engine::RenderTextureRef&, const RenderTexture& targetRender) {
    const engine::MaterialRef material = Material();
    if (!material) return false;
    // Each step halves both sides: 1920 by 1080 with a downsample of 2 gives 480 by 270. The lower
    // limit of 1 keeps a tiny picture from shrinking to nothing.
    const int width = std::max(1, source.Width() >> m_param->downsample), height = std::max(1, source.Height() >> m_param->downsample);
    const RenderTexture reduced(width, height, 0, source.format), scratch(width, height, 0, source.format);
    engine::Painter::Instance().Copy(source, reduced);
    // Each kernel size has two neighbouring passes: Small 1 and 2, Medium 3 and 4, Big 5 and 6.
    const int firstHalf = 1 + 2 * static_cast<int>(m_param->kernelSize);
    for (std::int32_t i = 1; i <= m_param->iterations; ++i) {
        // With an interpolation of 0.2 the radius is 0.2 in the first iteration and 0.4 in the
        // second.
        material->SetFloat("_Radius", m_param->interpolation * static_cast<float>(i));
        DrawFullScreen(reduced, scratch, *material, firstHalf);
        DrawFullScreen(scratch, i == m_param->iterations ? targetRender : reduced, *material, firstHalf + 1);
    }
    return true;
}

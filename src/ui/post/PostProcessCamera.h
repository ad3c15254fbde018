// A camera of a stack, with the effects that it asks for and those that it runs.
#pragma once
#include <set>
#include <vector>

#include "CameraCaller.h"
#include "IPostEffect.h"

class VyxPostProcessStack;

class PostProcessCamera : public engine::Ending {
public:
    PostProcessCamera(VyxPostProcessStack& stack, engine::Ref<engine::Camera> camera);
    // Leaves the camera as it was found.
    void Destroy();

    // False: nothing changed.
    bool AddEffect(PostEffectType type);
    bool RmvEffect(PostEffectType type);
    bool ClearEffect();

    engine::Ref<engine::Camera> Camera() const { return m_camera; }
    float Depth() const { return m_camera ? m_camera->Depth() : 0; }
    bool IsActive() const { return m_camera && m_camera->IsActiveAndEnabled(); }
    bool IsHaveEffect() const { return !m_listEffect.empty(); }
    bool IsBinded() const { return m_mainTex != nullptr; }
    const engine::RenderTextureRef& MainTex() const { return m_mainTex; }
    const std::vector<PostEffectType>& ListEffect() const { return m_listEffect; }
    const std::vector<PostEffectType>& ListRunningEffect() const { return m_listRunningEffect; }

    // From now on the camera draws into the shared texture.
    void BindPostBuffer(engine::RenderTextureRef main, engine::RenderTextureRef luminance);
    void ReleasePostBuffer();
    // Runs what it asks for and no camera above it has claimed.
    void RefreshRunningEffect(std::set<PostEffectType>& claimed);
    // False: the effect left the target as it was.
    bool Render(IPostEffect& effect, const engine::RenderTexture& target);

    void OnActiveChanged();

private:
    void OnRendered(engine::Ref<engine::Camera>);
    void ReleaseRunningEffects();
    VyxPostProcessStack& m_stack;
    engine::Ref<engine::Camera> m_camera;
    engine::Ref<CameraCaller> m_caller;
    engine::RenderTextureRef m_initTexture;  // its own, from before
    std::vector<PostEffectType> m_listEffect, m_listRunningEffect;
    engine::RenderTextureRef m_mainTex, m_luminanceTex;
};

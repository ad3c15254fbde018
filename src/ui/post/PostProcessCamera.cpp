/*
 * Swaps a camera's target for the stack's shared texture and keeps apart the effects it asks for
 * and those it runs. The stack binds the buffer first, then RefreshRunningEffect chooses what
 * runs, and OnRendered reports each finished picture back to the stack. ReleasePostBuffer gives
 * the camera its own target again and ends the running effects.
 */
#include "PostProcessCamera.h"

#include <algorithm>

#include "VyxPostProcessStack.h"
#include "core/BLogger.h"

using engine::Camera;
using engine::Ref;
using engine::RenderTextureRef;

PostProcessCamera::PostProcessCamera(VyxPostProcessStack& stack, Ref<engine::Camera> camera)
    : m_stack(stack), m_camera(camera), m_initTexture(camera->TargetTexture()) {
    m_caller = camera->Owner().Add<CameraCaller>();
    // Until this is set, the caller finds no post camera and tells the stack nothing.
    m_caller->m_postCamera = this;
    camera->OnRendered().Add({this, &PostProcessCamera::OnRendered});
}

void PostProcessCamera::Destroy() {
    if (HasEnded()) return;
    // Comes first, while the camera is still held: it restores the target and tells the stack
    // which effects stop.
    ReleasePostBuffer();
    if (m_camera) m_camera->OnRendered().Remove({this, &PostProcessCamera::OnRendered});
    End();
    if (m_caller) m_caller->Destroy();
}

bool PostProcessCamera::AddEffect(PostEffectType type) {
    if (std::ranges::find(m_listEffect, type) != m_listEffect.end()) return false;
    m_listEffect.push_back(type);
    return true;
}

bool PostProcessCamera::RmvEffect(PostEffectType type) { return std::erase(m_listEffect, type) > 0; }

bool PostProcessCamera::ClearEffect() {
    ReleaseRunningEffects();
    // Empties the list and answers by what it held before: true if there was anything to clear.
    return !std::exchange(m_listEffect, {}).empty();
}

void PostProcessCamera::BindPostBuffer(RenderTextureRef main, RenderTextureRef luminance) {
    // A camera that is already bound keeps its textures. To get new ones it must be released
    // first, as the stack does when the screen changes.
    if (!m_camera || IsBinded()) return;
    m_mainTex = std::move(main);
    m_luminanceTex = std::move(luminance);
    m_camera->SetTargetTexture(m_mainTex);
}

void PostProcessCamera::ReleasePostBuffer() {
    if (!IsBinded()) return;
    if (m_camera) {
        m_camera->SetTargetTexture(m_initTexture);
        m_camera->SetScreenPicture(nullptr);
    }
    ReleaseRunningEffects();
    m_mainTex = m_luminanceTex = nullptr;
}

void PostProcessCamera::ReleaseRunningEffects() {
    // The list is emptied before the stack is told, so a call that comes back here finds nothing
    // to release twice.
    for (const PostEffectType type : std::exchange(m_listRunningEffect, {})) m_stack.OnCameraEffectRelease(*this, type);
}

void PostProcessCamera::RefreshRunningEffect(std::set<PostEffectType>& claimed) {
    if (!IsBinded()) return;
    std::vector<PostEffectType> toRun;
    // Only the first camera to name a type gets it. The stack goes from the top camera down, so if
    // that one asks for Blur, a lower one that wants Blur too doesn't run it.
    for (const PostEffectType type : m_listEffect)
        if (claimed.insert(type).second) toRun.push_back(type);
    std::vector<PostEffectType> running;
    // What goes on running is neither released nor bound again. With Bloom and Blur running and
    // Blur and SceneBloom wanted, Bloom is released, Blur stays and SceneBloom is bound.
    for (const PostEffectType type : std::exchange(m_listRunningEffect, {}))
        if (std::erase(toRun, type)) running.push_back(type);
        else m_stack.OnCameraEffectRelease(*this, type);
    m_listRunningEffect = running;
    for (const PostEffectType type : toRun) {
        m_listRunningEffect.push_back(type);
        m_stack.OnCameraEffectBind(*this, type);
    }
}

bool PostProcessCamera::Render(IPostEffect& effect, const engine::RenderTexture& target) {
    if (!IsBinded()) {
        BLogger::Error("not bind camera, cant render effect");
        return true;
    }
    const RenderTextureRef source = m_mainTex;  // an effect may change the stack
    return effect.OnRender(*source, m_luminanceTex, target);
}

void PostProcessCamera::OnActiveChanged() { m_stack.OnCameraActiveChanged(); }

void PostProcessCamera::OnRendered(Ref<engine::Camera>) {
    if (IsBinded()) m_stack.OnPostCameraRender(*this);
}

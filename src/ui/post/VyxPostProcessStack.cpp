/*
 * Lets several cameras draw into one shared texture and runs their effects as each one finishes.
 * Adding or removing a camera or its effects leads to RefreshStackChange, which looks for the
 * highest active camera that asks for an effect, creates what is needed and binds the cameras up
 * to that one; if there is none, it gives all textures back. OnPostCameraRender then applies the
 * running effects, and the top camera's result lands in m_screenTex. m_topPostCamera is an index
 * into m_listCamera, which holds lower cameras first, so a changed list needs a refresh before the
 * index is used again.
 */
#include "VyxPostProcessStack.h"

#include <algorithm>

#include "SuperBlurEffect.h"
#include "VyxBloomEffect.h"
#include "WrapLogicEffect.h"
#include "core/BLogger.h"
#include "engine/Painter.h"
#include "engine/Screen.h"
#include "platform/DPlatform.h"

using engine::Camera;
using engine::Ref;
using engine::RenderTexture;
using engine::Screen;

VyxPostProcessStack::VyxPostProcessStack(bool isSupportMRT) : m_isSupportMrt(isSupportMRT) {
    RegEffect(std::make_shared<VyxBloomEffect>());
    RegEffect(std::make_shared<VyxSceneBloomEffect>());
    RegEffect(std::make_shared<SuperBlurEffect>());
}

void VyxPostProcessStack::Destroy() {
    // Must come before the index is cleared: releasing the buffers tells the running effects that
    // they lose their camera, and they are found through m_indexEffect.
    ReleaseAll();
    for (const auto& camera : m_listCamera) camera->Destroy();
    m_listCamera.clear();
    m_indexEffect.clear();
    for (const auto& effect : std::exchange(m_listEffect, {})) effect->Destroy();
}

// ---- effects

void VyxPostProcessStack::RegEffect(std::shared_ptr<IPostEffect> effect) {
    // The index has room for one effect a type. A second would take the first one's place there
    // while both stayed in m_listEffect.
    BLogger::Assert(!m_indexEffect.contains(effect->EffectType()));
    m_indexEffect[effect->EffectType()] = effect;
    m_listEffect.push_back(effect);
}

void VyxPostProcessStack::AddLogicEffect(LogicPostEffectData data) { RegEffect(std::make_shared<WrapLogicEffect>(std::move(data))); }

std::shared_ptr<IPostEffect> VyxPostProcessStack::FindEffect(PostEffectType type) const {
    const auto known = m_indexEffect.find(type);
    return known == m_indexEffect.end() ? nullptr : known->second;
}

void VyxPostProcessStack::SetParam(PostEffectType type, PostEffectParamRef param) {
    if (const auto effect = FindEffect(type)) effect->SetParam(std::move(param));
}

// Null for a type that has no effect, and the two bloom getters pass that null on.
PostEffectParamRef VyxPostProcessStack::GetParam(PostEffectType type) const {
    const auto effect = FindEffect(type);
    return effect ? effect->GetParam() : nullptr;
}

std::shared_ptr<VyxBloomEffectParam> VyxPostProcessStack::GetBloomParam() const {
    return std::dynamic_pointer_cast<VyxBloomEffectParam>(GetParam(PostEffectType::Bloom));
}

std::shared_ptr<VyxBloomEffectParam> VyxPostProcessStack::GetSceneBloomParam() const {
    return std::dynamic_pointer_cast<VyxBloomEffectParam>(GetParam(PostEffectType::SceneBloom));
}

// ---- cameras

void VyxPostProcessStack::AddCamera(Ref<Camera> camera) {
    if (!camera) return BLogger::Error("VyxPostProcessStack add camera failed, Invalid camera, is null");
    if (FindPostCamera(camera)) return;
    // Goes in before the first camera of equal or greater depth: with 0, 5 and 10 in the list, a
    // new 5 lands before the old 5 and so counts as lower.
    const auto above = std::ranges::find_if(m_listCamera, [&](const auto& known) { return known->Depth() >= camera->Depth(); });
    m_listCamera.insert(above, engine::Make<PostProcessCamera>(*this, camera));
    RefreshStackChange();
}

void VyxPostProcessStack::RmvCamera(Ref<Camera> camera) {
    const auto known = std::ranges::find_if(m_listCamera, [&](const auto& entry) { return entry->Camera() == camera; });
    if (known == m_listCamera.end()) return;
    // Leaves the list before the refresh, so that the others are chosen and bound without it. It
    // still holds its buffer and effects until Destroy, which gives them up at the end.
    const engine::Own<PostProcessCamera> entry = std::move(*known);
    m_listCamera.erase(known);
    RefreshStackChange();
    entry->Destroy();
}

Ref<PostProcessCamera> VyxPostProcessStack::FindPostCamera(Ref<Camera> camera) const {
    for (const auto& known : m_listCamera)
        if (known->Camera() == camera) return known.get();
    return nullptr;
}

void VyxPostProcessStack::AddCameraEffect(Ref<Camera> camera, PostEffectType type) {
    const Ref<PostProcessCamera> known = FindPostCamera(camera);
    // AddEffect returns false for a type that the camera already asks for, which saves a refresh.
    if (known && known->AddEffect(type)) RefreshStackChange();
}

void VyxPostProcessStack::RmvCameraEffect(Ref<Camera> camera, PostEffectType type) {
    const Ref<PostProcessCamera> known = FindPostCamera(camera);
    if (known && known->RmvEffect(type)) RefreshStackChange();
}

void VyxPostProcessStack::ClearCameraEffect(Ref<Camera> camera) {
    const Ref<PostProcessCamera> known = FindPostCamera(camera);
    if (known && known->ClearEffect()) RefreshStackChange();
}

void VyxPostProcessStack::OnCameraEffectBind(PostProcessCamera& camera, PostEffectType type) {
    if (const auto effect = FindEffect(type)) effect->OnBindCamera(camera.Camera());
}

void VyxPostProcessStack::OnCameraEffectRelease(PostProcessCamera& camera, PostEffectType type) {
    if (const auto effect = FindEffect(type)) effect->OnReleaseCamera(camera.Camera());
}

// ---- textures

void VyxPostProcessStack::RefreshStackChange() {
    // Searches from the last camera down; -1 means that no active camera asks for an effect.
    m_topPostCamera = static_cast<std::int32_t>(m_listCamera.size()) - 1;
    const auto isTop = [](const PostProcessCamera& camera) { return camera.IsActive() && camera.IsHaveEffect(); };
    while (m_topPostCamera >= 0 && !isTop(*m_listCamera[static_cast<std::size_t>(m_topPostCamera)])) --m_topPostCamera;
    if (m_topPostCamera < 0) return ReleaseAll();
    CreateRenderTexture();
    RefreshAllCameraRenderTexture();
}

void VyxPostProcessStack::ReleaseAll() {
    // The cameras get their own targets back before the stack drops its textures.
    for (const auto& camera : m_listCamera) camera->ReleasePostBuffer();
    m_mainTex = m_luminanceTex = m_screenTex = nullptr;
}

void VyxPostProcessStack::CreateRenderTexture() {
    // Happens at the first refresh that finds a top camera, and not again: ReleaseAll drops the
    // textures but leaves this flag set.
    if (!std::exchange(m_effectCreated, true))
        for (const auto& effect : m_listEffect) effect->Create();
    // Textures that exist are kept whatever the size of the present top camera; ReleaseAll has to
    // drop them before new ones are made.
    if (m_mainTex) return;
    const Ref<Camera> top = m_listCamera[static_cast<std::size_t>(m_topPostCamera)]->Camera();
    const std::int32_t width = top->PixelWidth(), height = top->PixelHeight();
    // The screen's size, not the camera's, since this is what Update compares.
    m_cacheScreenWidth = Screen::Width();
    m_cacheScreenHight = Screen::Height();
    m_mainTex = std::make_shared<RenderTexture>(width, height);
    m_screenTex = std::make_shared<RenderTexture>(width, height, 0);
    // Without this texture Bloom leaves its target as it was.
    if (m_isSupportMrt) m_luminanceTex = std::make_shared<RenderTexture>(width, height, 0, RenderTexture::Format::OneChannel);
}

void VyxPostProcessStack::RefreshAllCameraRenderTexture() {
    const auto top = m_listCamera.begin() + m_topPostCamera;
    // Cameras above the top one have no part in the stack for now and draw to their own targets
    // again.
    for (auto camera = top + 1; camera != m_listCamera.end(); ++camera) (*camera)->ReleasePostBuffer();
    std::set<PostEffectType> claimed;
    // Walks from the top camera down, so that the higher one claims an effect first. The iterator
    // starts one past the top and steps back before each use, which lets the loop handle the first
    // camera and still stop there.
    for (auto camera = top + 1; camera != m_listCamera.begin();) {
        --camera;
        (*camera)->BindPostBuffer(m_mainTex, m_luminanceTex);
        // Only the top camera gets the finished picture. Null takes it away from a lower one that
        // was the top before.
        if ((*camera)->Camera()) (*camera)->Camera()->SetScreenPicture(camera == top ? m_screenTex : nullptr);
        (*camera)->RefreshRunningEffect(claimed);
    }
}

void VyxPostProcessStack::OnPostCameraRender(PostProcessCamera& camera) {
    const bool isTop = m_topPostCamera >= 0 && m_listCamera[static_cast<std::size_t>(m_topPostCamera)].get() == &camera;
    // Below the top, effects write back into the texture that they read, and the result stays
    // there. The top camera's effects read the shared texture and write to m_screenTex.
    const engine::RenderTextureRef source = camera.MainTex(), target = isTop ? m_screenTex : source;
    // A copy, as are the texture references above: a listener or an effect may change the stack,
    // and with it the camera's list, while this loop runs.
    const std::vector<PostEffectType> running = camera.ListRunningEffect();
    if (!running.empty()) m_prerRender.Send(camera.Camera());
    bool written = false;
    for (const PostEffectType type : running)
        if (const auto effect = FindEffect(type)) written |= camera.Render(*effect, *target);
    // If no effect has written, m_screenTex doesn't hold this frame yet, so the picture is copied
    // over as it is. A lower camera needs no copy, because its source is its target.
    if (!written && isTop) engine::Painter::Instance().Copy(*source, *target);
}

void VyxPostProcessStack::Update() {
    // Without the shared texture there is nothing to resize; the next refresh with a top camera
    // takes the new size.
    if (!DPlatform::IsPcOrEditorPlatform() || !m_mainTex) return;
    if (m_cacheScreenWidth != Screen::Width() || m_cacheScreenHight != Screen::Height()) OnScreenChanged();
}

void VyxPostProcessStack::OnScreenChanged() {
    // Has to come first, or CreateRenderTexture would find the old textures and keep their size.
    ReleaseAll();
    RefreshStackChange();
}

// Effects on the picture of several cameras that draw over each other. The highest active camera that asks for an
// effect, and all below it, draw into one shared texture; what its effects make of that stands on the screen. Each
// effect runs on one camera only, the highest that asks for it.
//
// Nothing asks for an effect yet: no camera and no window of the game stands in a stack.
#pragma once
#include <map>
#include <vector>

#include "LogicPostEffectData.h"
#include "PostProcessCamera.h"
#include "VyxBloomEffectParam.h"

class VyxPostProcessStack : public engine::Ending {
public:
    // `isSupportMRT`: the effects share a second texture, for luminance. Cameras draw colours only, so one of the
    // game's own effects has to fill it.
    explicit VyxPostProcessStack(bool isSupportMRT);
    ~VyxPostProcessStack() override { Destroy(); }
    void Destroy();

    void RegEffect(std::shared_ptr<IPostEffect> effect);
    void AddLogicEffect(LogicPostEffectData data);
    std::shared_ptr<IPostEffect> FindEffect(PostEffectType type) const;

    void AddCamera(engine::Ref<engine::Camera> camera);
    void RmvCamera(engine::Ref<engine::Camera> camera);
    engine::Ref<PostProcessCamera> FindPostCamera(engine::Ref<engine::Camera> camera) const;
    const std::vector<engine::Own<PostProcessCamera>>& CameraList() const { return m_listCamera; }

    void AddCameraEffect(engine::Ref<engine::Camera> camera, PostEffectType type);
    void RmvCameraEffect(engine::Ref<engine::Camera> camera, PostEffectType type);
    void ClearCameraEffect(engine::Ref<engine::Camera> camera);

    void SetParam(PostEffectType type, PostEffectParamRef param);
    PostEffectParamRef GetParam(PostEffectType type) const;
    void SetBloomParam(PostEffectParamRef param) { SetParam(PostEffectType::Bloom, param); }
    void SetSceneBloomParam(PostEffectParamRef param) { SetParam(PostEffectType::SceneBloom, param); }
    std::shared_ptr<VyxBloomEffectParam> GetBloomParam() const;
    std::shared_ptr<VyxBloomEffectParam> GetSceneBloomParam() const;

    // Told before a camera's effects run.
    using PreRender = engine::Handler<engine::Ref<engine::Camera>>;
    void AddPreRenderHandler(PreRender handler) { m_prerRender.Add(handler); }
    void RmvPreRenderHandler(PreRender handler) { m_prerRender.Remove(handler); }

    // Once a frame, by the owner.
    void Update();
    void OnScreenChanged();

    // ---- for its cameras
    void OnCameraActiveChanged() { RefreshStackChange(); }
    void OnCameraEffectBind(PostProcessCamera& camera, PostEffectType type);
    void OnCameraEffectRelease(PostProcessCamera& camera, PostEffectType type);
    void OnPostCameraRender(PostProcessCamera& camera);

private:
    void RefreshStackChange();
    void CreateRenderTexture();
    void RefreshAllCameraRenderTexture();
    void ReleaseAll();
    std::vector<engine::Own<PostProcessCamera>> m_listCamera;  // by depth
    std::int32_t m_topPostCamera = -1;
    std::vector<std::shared_ptr<IPostEffect>> m_listEffect;
    std::map<PostEffectType, std::shared_ptr<IPostEffect>> m_indexEffect;
    engine::RenderTextureRef m_mainTex, m_luminanceTex, m_screenTex;
    std::int32_t m_cacheScreenWidth = 0, m_cacheScreenHight = 0;
    bool m_isSupportMrt, m_effectCreated = false;
    engine::Event<engine::Ref<engine::Camera>> m_prerRender;
};

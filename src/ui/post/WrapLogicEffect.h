/*
 * Makes a post effect out of a set of callbacks: the stack's calls are passed on to the functions
 * in the data, and one that is not set is skipped.
 */
#pragma once
#include "LogicPostEffectData.h"

class WrapLogicEffect : public IPostEffect {
public:
    explicit WrapLogicEffect(LogicPostEffectData data) : m_effectData(std::move(data)) {}
    PostEffectType EffectType() const override { return m_effectData.m_effectType; }
    /* Without a callback creation counts as done; with one, its answer decides. */
    bool Create() override { return !m_effectData.m_onCreate || m_effectData.m_onCreate(); }
    void Destroy() override {
        if (m_effectData.m_onDestroy) m_effectData.m_onDestroy();
    }
    void OnBindCamera(engine::Ref<engine::Camera> camera) override {
        if (m_effectData.m_onBindCamera) m_effectData.m_onBindCamera(camera);
    }
    void OnReleaseCamera(engine::Ref<engine::Camera> camera) override {
        if (m_effectData.m_onReleaseCamera) m_effectData.m_onReleaseCamera(camera);
    }
    void SetParam(PostEffectParamRef) override {}
    PostEffectParamRef GetParam() override { return nullptr; }
    bool OnRender(const engine::RenderTexture& source, const engine::RenderTextureRef& luminanceTex, const engine::RenderTexture& targetRender) override {
        /* False reports that nothing was drawn. Once a callback has run the answer is true,
           whatever it did with the target. */
        if (!m_effectData.m_onRender) return false;
        m_effectData.m_onRender(source, luminanceTex, targetRender);
        return true;
    }

private:
    LogicPostEffectData m_effectData;
};

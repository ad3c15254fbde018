// An effect of the game's own, made of callbacks. Each may be missing.
#pragma once
#include <functional>
#include <string>

#include "IPostEffect.h"

struct LogicPostEffectData {
    using LogicPostCreateFunc = std::function<bool()>;
    using LogicPostCamera = std::function<void(engine::Ref<engine::Camera>)>;
    using LogicPostOnRender =
        std::function<void(const engine::RenderTexture& source, const engine::RenderTextureRef& luminanceTex, const engine::RenderTexture& targetRender)>;
    std::string m_name;
    // The stack files effects under this type and asserts that it is still free, so a second
    // effect of the game's own needs a value other than this default.
    PostEffectType m_effectType = PostEffectType::CustomBegin;
    LogicPostCreateFunc m_onCreate;
    std::function<void()> m_onDestroy;
    LogicPostCamera m_onBindCamera, m_onReleaseCamera;
    // Returns nothing, unlike IPostEffect::OnRender, so the callback itself can't report that it
    // left the target unwritten.
    LogicPostOnRender m_onRender;
};

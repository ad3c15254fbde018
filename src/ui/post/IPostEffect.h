// An effect on the finished picture of a camera. Nothing asks for one yet.
#pragma once
#include "engine/Camera.h"

enum class PostEffectType : std::int32_t {
    Bloom = 1,
    SceneBloom,
    Blur,
    Gray,  // no effect yet
    SysMax,
    CustomBegin,  // the game's own effects count from here
};

// What can be set of an effect; each has its own class.
struct PostEffectParam {
    virtual ~PostEffectParam() = default;
};
using PostEffectParamRef = std::shared_ptr<PostEffectParam>;

class IPostEffect {
public:
    virtual ~IPostEffect() = default;
    virtual PostEffectType EffectType() const = 0;
    virtual bool Create() = 0;
    virtual void Destroy() = 0;
    // It begins and stops to run on a camera.
    virtual void OnBindCamera(engine::Ref<engine::Camera>) {}
    virtual void OnReleaseCamera(engine::Ref<engine::Camera>) {}
    virtual void SetParam(PostEffectParamRef param) = 0;
    virtual PostEffectParamRef GetParam() = 0;
    // False: it left the target as it was. There may be no luminance texture.
    virtual bool OnRender(const engine::RenderTexture& source, const engine::RenderTextureRef& luminanceTex, const engine::RenderTexture& targetRender) = 0;
};

// Lets the particles below its node show only inside masks: their shaders change to the variants for that.
#pragma once
#include <map>

#include "engine/Component.h"
#include "engine/Material.h"

class UIParticleMaskBehaviour : public engine::Component {
public:
    static constexpr std::string_view MaskShaderSuffixName = "UI Effect Mask";

    void CheckShader();
    // None: there is no such variant.
    static engine::ShaderRef GetNewShader(const std::string& name);

protected:
    void Wake() override { CheckShader(); }

private:
    static inline std::map<std::string, engine::ShaderRef> EffectShaderMap;  // what was not found is remembered too
};

// How a thing is drawn: a shader's name, keywords and properties. Things that share one change together.
#pragma once
#include <array>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>

#include "Asset.h"
#include "Math.h"
#include "Texture.h"

namespace engine {

struct Shader final : Asset {};
using ShaderRef = std::shared_ptr<const Shader>;

// Any keyword and property may be set. These show:
//   GRAY_ON, HIGHLIGHT_ON with _HighLightColor, OUTLINE_ON with _OutlineColor,
//   _USE_MASK_COLOR with _ColorR, _ColorG and _ColorB, which take the place of a picture's pure red, green and blue,
//   _StencilComp 3: only inside the visible area; _LightRadius: the mesh is the visible area.
class Material final : public Asset {
public:
    Material() = default;
    explicit Material(ShaderRef shader) : m_shader(std::move(shader)) {}

    const ShaderRef& GetShader() const { return m_shader; }
    void SetShader(ShaderRef shader) { m_shader = std::move(shader); }

    void EnableKeyword(std::string_view name);
    void DisableKeyword(std::string_view name);
    bool IsKeywordEnabled(std::string_view name) const { return m_keywords.contains(name); }

    // A property's number, the same for every material.
    static std::int32_t PropertyToID(std::string_view name);
    void SetFloat(std::int32_t property, float value);
    void SetFloat(std::string_view name, float value) { SetFloat(PropertyToID(name), value); }
    void SetVector(std::int32_t property, Vec4 value);
    void SetVector(std::string_view name, Vec4 value) { SetVector(PropertyToID(name), value); }
    void SetTexture(std::int32_t property, std::shared_ptr<Texture> value) { m_textures[property] = std::move(value); }
    void SetTexture(std::string_view name, std::shared_ptr<Texture> value) { SetTexture(PropertyToID(name), std::move(value)); }
    // What was never set is 0 or none.
    float GetFloat(std::int32_t property) const { return GetVector(property).x; }
    float GetFloat(std::string_view name) const { return GetFloat(PropertyToID(name)); }
    Vec4 GetVector(std::int32_t property) const;
    Vec4 GetVector(std::string_view name) const { return GetVector(PropertyToID(name)); }
    std::shared_ptr<Texture> GetTexture(std::int32_t property) const;
    std::shared_ptr<Texture> GetTexture(std::string_view name) const { return GetTexture(PropertyToID(name)); }

    // Packed without its textures.
    void Write(ByteWriter& out) const;
    bool Read(ByteReader& in);

    // Kept only.
    std::int32_t renderQueue = 3000;

    // What of it shows, as the renderer takes it.
    struct Look {
        Vec4 switches;  // grey, highlight, outline, mask colours: 0 or 1
        std::array<Vec4, 5> colors;  // highlight, outline, red, green, blue
        friend bool operator==(const Look&, const Look&) = default;
    };
    const Look& Shown() const { return m_look; }
    bool OnlyInVisibleArea() const { return m_onlyVisible; }
    bool IsVisibleArea() const { return m_isVisibleArea; }

private:
    void Refresh();
    ShaderRef m_shader;
    std::set<std::string, std::less<>> m_keywords;
    std::map<std::int32_t, Vec4> m_values;
    std::map<std::int32_t, std::shared_ptr<Texture>> m_textures;
    Look m_look;
    bool m_onlyVisible = false, m_isVisibleArea = false;
};
using MaterialRef = std::shared_ptr<Material>;

}  // namespace engine

// How a thing is drawn: a shader's name, keywords and properties. Things that share one change together.
#pragma once
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>

#include "Asset.h"
#include "Mesh.h"
#include "Texture.h"

namespace engine {

struct Shader final : Asset {};
using ShaderRef = std::shared_ptr<const Shader>;

// Any keyword and property may be set. These show:
//   GRAY_ON, HIGHLIGHT_ON with _HighLightColor;
//   OUTLINE_ON: the vertices' colour rims the picture instead of tinting it;
//   _StencilComp 3: only inside the visible area; _LightRadius: the mesh is the visible area.
// Sprites of figures take further colours from it, see SpriteRenderer.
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

    // ---- for the renderer
    enum Effect : std::uint8_t { Gray = 1, Highlight = 2, Outline = 4 };
    std::uint8_t Effects() const { return m_effects; }
    Color32 HighlightColor() const { return m_highlight; }
    bool OnlyInVisibleArea() const { return m_onlyVisible; }
    // 0: it is none.
    float VisibleRadius() const { return m_radius; }

private:
    void Refresh();
    ShaderRef m_shader;
    std::set<std::string, std::less<>> m_keywords;
    std::map<std::int32_t, Vec4> m_values;
    std::map<std::int32_t, std::shared_ptr<Texture>> m_textures;
    std::uint8_t m_effects = 0;
    Color32 m_highlight;
    bool m_onlyVisible = false;
    float m_radius = 0;
};
using MaterialRef = std::shared_ptr<Material>;

}  // namespace engine

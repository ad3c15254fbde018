/*
 * Keeps a material's keywords and property values, and derives from them the few fields the
 * renderer reads. Properties go by number: PropertyToID hands one out at a name's first use, from
 * a table that all materials share. EnableKeyword, DisableKeyword, SetVector and Read end in
 * Refresh whenever something changed, so the derived fields never lag behind.
 */
#include "Material.h"

namespace engine {
namespace {

const RegisterAsset<Shader> registeredShader;
const RegisterAsset<Material> registeredMaterial;

std::map<std::string, std::int32_t, std::less<>>& Properties() {
    static auto* properties = new std::map<std::string, std::int32_t, std::less<>>;
    return *properties;
}

}  // namespace

std::int32_t Material::PropertyToID(std::string_view name) {
    auto known = Properties().find(name);
    // The size is taken before the insertion, so the first name gets 1, the second 2.
    if (known == Properties().end()) known = Properties().emplace(name, static_cast<std::int32_t>(Properties().size()) + 1).first;
    return known->second;
}

void Material::Write(ByteWriter& out) const {
    out << m_shader << renderQueue << std::vector<std::string>(m_keywords.begin(), m_keywords.end());
    out << static_cast<std::uint32_t>(m_values.size());
    // Names go out instead of numbers, because numbers depend on the order of first use in this
    // run. The count above fits only if every number in m_values came from PropertyToID.
    for (const auto& [name, number] : Properties())
        if (m_values.contains(number)) out << name << m_values.at(number);
}

bool Material::Read(ByteReader& in) {
    in >> m_shader >> renderQueue;
    // Adds to the keywords already set; nothing is cleared first.
    for (std::string& keyword : in.Read<std::vector<std::string>>()) m_keywords.insert(std::move(keyword));
    for (auto count = in.Read<std::uint32_t>(); count > 0 && !in.Failed(); --count) {
        auto property = in.Read<std::string>();
        m_values[PropertyToID(property)] = in.Read<Vec4>();
    }
    Refresh();
    return !in.Failed();
}

void Material::EnableKeyword(std::string_view name) {
    if (m_keywords.emplace(name).second) Refresh();
}

void Material::DisableKeyword(std::string_view name) {
    auto known = m_keywords.find(name);
    if (known == m_keywords.end()) return;
    m_keywords.erase(known);
    Refresh();
}

void Material::SetFloat(std::int32_t property, float value) { SetVector(property, {value, 0, 0, 0}); }

void Material::SetVector(std::int32_t property, Vec4 value) {
    Vec4& known = m_values[property];
    // A property never set starts as zeros here, so setting it to zeros needs no Refresh: it read
    // as zeros before.
    if (known == value) return;
    known = value;
    Refresh();
}

Vec4 Material::GetVector(std::int32_t property) const {
    auto known = m_values.find(property);
    return known == m_values.end() ? Vec4{} : known->second;
}

std::shared_ptr<Texture> Material::GetTexture(std::int32_t property) const {
    auto known = m_textures.find(property);
    return known == m_textures.end() ? nullptr : known->second;
}

void Material::Refresh() {
    static const std::int32_t highlight = PropertyToID("_HighLightColor"), stencil = PropertyToID("_StencilComp"), radius = PropertyToID("_LightRadius");
    auto effect = [&](std::string_view keyword, Effect bit) { return IsKeywordEnabled(keyword) ? bit : 0; };
    m_effects = static_cast<std::uint8_t>(effect("GRAY_ON", Gray) | effect("HIGHLIGHT_ON", Highlight) | effect("OUTLINE_ON", Outline));
    Vec4 color = GetVector(highlight);
    m_highlight = Color{color.x, color.y, color.z, 1};
    m_onlyVisible = GetFloat(stencil) == 3;
    m_radius = GetFloat(radius);
}

}  // namespace engine

/*
 * Draws a sprite as one textured quad around its pivot. The quad is kept between frames and
 * rebuilt in Draw when the sprite or its flip has changed, while colour, tint and fade are worked
 * out at each draw.
 */
#include "SpriteRenderer.h"

namespace engine {
namespace {

const RegisterComponent<SpriteRenderer> registered;
constexpr float kWorldUnit = 128;

}  // namespace

// The material gives cloak, band and lining when it was told to, and the outline whenever it has a colour.
Color SpriteRenderer::Tinted() const {
    // Indexed by the value of SpriteTint, so the order must follow that enum. The 0 belongs to
    // None, which returns before the look-up.
    static const std::int32_t properties[] = {0, Material::PropertyToID("_ColorR"), Material::PropertyToID("_ColorG"), Material::PropertyToID("_ColorB"),
                                              Material::PropertyToID("_OutlineColor")};
    if (m_tint == SpriteTint::None) return m_color;
    const engine::Material* material = SharedMaterial().get();
    if (m_tint != SpriteTint::Outline && !(material && material->IsKeywordEnabled("_USE_MASK_COLOR"))) return m_color;
    Vec4 color = material ? material->GetVector(properties[static_cast<int>(m_tint)]) : Vec4{};
    // A black outline colour makes the part fully transparent; otherwise the material's own alpha
    // is replaced by 1.
    float alpha = m_tint == SpriteTint::Outline && color.x + color.y + color.z <= 0 ? 0 : 1;
    return m_color * engine::Color{color.x, color.y, color.z, alpha};
}

void SpriteRenderer::Draw(DrawList& list) {
    if (!m_sprite || !m_sprite->texture) return;
    if (m_sprite != m_shown || m_flipX != m_shownFlipped) {
        m_shown = m_sprite;
        m_shownFlipped = m_flipX;
        const engine::Sprite& s = *m_sprite;
        const float width = static_cast<float>(s.texture->Width()), height = static_cast<float>(s.texture->Height());
        // A sprite 256 wide with its pivot in the middle reaches from -1 to 1.
        float left = -s.pivot.x * s.size.x / kWorldUnit, right = left + s.size.x / kWorldUnit;
        const float bottom = -s.pivot.y * s.size.y / kWorldUnit, top = bottom + s.size.y / kWorldUnit;
        // Mirrors about the pivot: 0 to 1 becomes 0 to -1. The texture coordinates stay with their
        // corners, which turns the picture round.
        if (m_flipX) {
            left = -left;
            right = -right;
        }
        const Vec2 from{s.area.x / width, s.area.y / height}, to{s.area.Right() / width, s.area.Top() / height};
        m_mesh.Clear();
        m_mesh.AddQuad({{left, top}, {}, from}, {{right, top}, {}, {to.x, from.y}}, {{right, bottom}, {}, to}, {{left, bottom}, {}, {from.x, to.y}});
    }
    DrawItem item = Item();
    item.mesh = &m_mesh;
    item.texture = m_sprite->texture.get();
    item.color = Tinted() * engine::Color{1, 1, 1, m_fade};
    list.Add(item);
}

}  // namespace engine

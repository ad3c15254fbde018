// A sprite in the world. 128 units of its natural size are one unit there.
#pragma once
#include <array>

#include "Renderer.h"

namespace engine {

// Which of the colours that a figure is given a part of it wears.
enum class SpriteTint { None, Cloak, Band, Lining, Outline };
constexpr std::array<std::string_view, 5> EnumNames(SpriteTint) { return {"none", "cloak", "band", "lining", "outline"}; }

class SpriteRenderer : public Renderer {
public:
    const SpriteRef& Sprite() const { return m_sprite; }
    void SetSprite(SpriteRef sprite) { m_sprite = std::move(sprite); }
    engine::Color Color() const { return m_color; }
    void SetColor(engine::Color color) { m_color = color; }
    // Multiplies the colour's alpha: for animators, while the game sets the colour.
    void SetFade(float fade) { m_fade = fade; }

    static void Fields(auto field) {
        Renderer::Fields(field);
        field("sprite", &SpriteRenderer::m_sprite);
        field("color", &SpriteRenderer::m_color);
        field("flipX", &SpriteRenderer::m_flipX);
        field("tint", &SpriteRenderer::m_tint);
    }

protected:
    void Draw(DrawList& list) override;

private:
    engine::Color Tinted() const;
    SpriteRef m_sprite, m_shown;
    engine::Color m_color;
    float m_fade = 1;
    bool m_flipX = false, m_shownFlipped = false;
    SpriteTint m_tint = SpriteTint::None;
    Mesh m_mesh;
};

}  // namespace engine

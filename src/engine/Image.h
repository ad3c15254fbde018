// A sprite in a rectangle, or a plain colour.
#pragma once
#include "ContentSize.h"
#include "Graphic.h"
#include "Insets.h"

namespace engine {

// From where an image grows with its amount; `Clock` turns clockwise from the top.
enum class FillFrom { None, Left, Right, Bottom, Top, Clock };
inline auto EnumNames(FillFrom) { return std::vector<std::string_view>{"None", "Left", "Right", "Bottom", "Top", "Clock"}; }

class Image : public Graphic, public Content {
public:
    const SpriteRef& Sprite() const { return m_sprite; }
    void SetSprite(SpriteRef sprite);
    // "" without one.
    std::string_view SpriteName() const { return m_sprite ? std::string_view(m_sprite->name) : ""; }
    std::shared_ptr<Texture> MainTexture() const override { return m_sprite ? m_sprite->texture : nullptr; }

    void SetNativeSize();
    bool KeepAspect() const { return m_keepAspect; }
    void SetKeepAspect(bool keep) { Set(m_keepAspect, keep); }
    float FillAmount() const { return m_fillAmount; }
    void SetFillAmount(float amount) { Set(m_fillAmount, amount >= 0 ? std::fmin(amount, 1.f) : 0.f); }
    FillFrom Fill() const { return m_fill; }
    void SetFill(FillFrom fill) { Set(m_fill, fill); }

    float PreferredWidth() const override { return m_sprite ? m_sprite->size.x : 0; }
    float PreferredHeight(float) const override { return m_sprite ? m_sprite->size.y : 0; }

    static void Fields(auto field) {
        Graphic::Fields(field);
        field("sprite", &Image::m_sprite);
        field("keepAspect", &Image::m_keepAspect);
        field("fill", &Image::m_fill);
        field("fillAmount", &Image::m_fillAmount);
        field("inset", &Image::m_inset);
    }

protected:
    void Build(Mesh& mesh) override;
    template <class T> void Set(T& field, T value) {
        if (field == value) return;
        field = value;
        SetDirty();
    }

    SpriteRef m_sprite;
    bool m_keepAspect = true;  // sprites that stretch in parts always fill their room
    FillFrom m_fill = FillFrom::None;
    float m_fillAmount = 1;
    Insets m_inset;  // between the node's rectangle, which fingers meet, and what is seen
};

// A picture over the others of its node, such as the rim of what is chosen.
class Rim : public Image {
public:
    Rim() { m_takesHits = false; }

protected:
    bool TakesEffects() const override { return false; }
};

// A picture that is no sprite: decoded, written or drawn by the game.
class RawImage : public Graphic {
public:
    std::shared_ptr<Texture> MainTexture() const override { return m_texture; }
    void SetTexture(std::shared_ptr<Texture> texture);
    // The part that shows, from the lower left corner; beyond 0 to 1 it repeats its edge.
    void SetUvRect(const Rect& part);
    void SetNativeSize();

protected:
    void Build(Mesh& mesh) override;

private:
    std::shared_ptr<Texture> m_texture;
    Rect m_part{0, 0, 1, 1};
};

}  // namespace engine

// A sprite in a rectangle, another picture, or a plain colour. One that has neither and is white shows nothing: it
// waits for its picture.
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
    // Pictures that are no sprites: decoded, written or drawn by the game. They go before the sprite and fill the node.
    void SetTexture(std::shared_ptr<Texture> texture);
    std::shared_ptr<Texture> MainTexture() const override { return m_texture ? m_texture : m_sprite ? m_sprite->texture : nullptr; }

    void SetNativeSize();
    void SetKeepAspect(bool keep) { Set(m_keepAspect, keep); }
    float FillAmount() const { return m_fillAmount; }
    void SetFillAmount(float amount) { Set(m_fillAmount, amount >= 0 ? std::fmin(amount, 1.f) : 0.f); }
    FillFrom Fill() const { return m_fill; }
    void SetFill(FillFrom fill) { Set(m_fill, fill); }

    // As large as its picture.
    Vec2 NativeSize() const;
    float PreferredWidth() const override { return NativeSize().x; }
    float PreferredHeight(float) const override { return NativeSize().y; }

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
    std::shared_ptr<Texture> m_texture;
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

}  // namespace engine

// Pictures in memory. The renderer copies them to the graphics card when they are first drawn.
#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "Math.h"

namespace engine {

// Rows from the top, four bytes a pixel: red, green, blue, alpha, not premultiplied.
struct Pixels {
    int width = 0, height = 0;
    std::vector<std::uint8_t> bytes;
};

struct TextureCopy;

class Texture {
public:
    explicit Texture(Pixels pixels) : m_width(pixels.width), m_height(pixels.height), m_pixels(std::move(pixels)) {}
    // Known by its size; decoded whenever somebody wants the pixels, which is once for each time that it comes into
    // sight. A run without a picture never does. `memory` is for the pixels: new memory takes longer than decoding.
    using Decode = std::function<Pixels(std::vector<std::uint8_t> memory)>;
    Texture(int width, int height, Decode decode) : m_width(width), m_height(height), m_decode(std::move(decode)) {}
    virtual ~Texture() = default;

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    // Of a picture drawn for larger screens they may be fewer than the size says.
    Pixels Read(std::vector<std::uint8_t> memory = {}) const {
        if (m_decode) return m_decode(std::move(memory));
        memory = m_pixels.bytes;
        return {m_width, m_height, std::move(memory)};
    }
    // For writing single pixels; `Apply` shows them. From now on they stay in memory.
    Pixels& Write() {
        if (m_decode) m_pixels = std::exchange(m_decode, nullptr)({});
        return m_pixels;
    }
    void Apply() { ++m_revision; }
    std::uint32_t Revision() const { return m_revision; }

    // No pixel lets through what lies below.
    bool opaque = false;

    // Kept for the renderer: its own copy of the picture.
    mutable std::shared_ptr<TextureCopy> copy;

private:
    int m_width, m_height;
    Decode m_decode;
    Pixels m_pixels;
    std::uint32_t m_revision = 0;
};

// A part of a texture with a name and a natural size.
struct Sprite {
    std::string name;
    std::shared_ptr<Texture> texture;
    Rect area;    // in pixels, from the texture's upper left corner
    Vec2 size;    // natural size in canvas units
    Vec4 border;  // left, bottom, right, top, in canvas units: these keep their size when the sprite stretches
    Vec2 pivot{0.5f, 0.5f};
};
using SpriteRef = std::shared_ptr<const Sprite>;
// Of a picture made or loaded at run time.
inline SpriteRef WholeSprite(std::string name, std::shared_ptr<Texture> texture, Vec2 pivot = {0.5f, 0.5f}) {
    Vec2 size{static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
    return std::make_shared<Sprite>(Sprite{std::move(name), std::move(texture), {0, 0, size.x, size.y}, size, {}, pivot});
}

// Where templates get the sprites they name. Whoever loads the packaged pictures sets it.
using SpriteSource = std::function<SpriteRef(std::string_view name)>;
inline SpriteSource& Sprites() {
    static auto* source = new SpriteSource([](std::string_view) { return nullptr; });
    return *source;
}
// An unknown name gives no sprite.
inline bool ReadValue(std::string_view text, SpriteRef& sprite) {
    sprite = Sprites()(text);
    return sprite || text.empty();
}

}  // namespace engine

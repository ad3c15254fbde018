// What every drawn thing is made of: triangles with colours and a part of a picture.
#pragma once
#include <cstdint>
#include <vector>

#include "Math.h"

namespace engine {

struct Color32 {
    std::uint8_t r = 255, g = 255, b = 255, a = 255;
    Color32() = default;
    Color32(std::uint8_t r, std::uint8_t g, std::uint8_t b, std::uint8_t a = 255) : r(r), g(g), b(b), a(a) {}
    Color32(Color c) : r(Part(c.r)), g(Part(c.g)), b(Part(c.b)), a(Part(c.a)) {}
    friend bool operator==(Color32, Color32) = default;

private:
    static std::uint8_t Part(float part) { return part > 0 ? static_cast<std::uint8_t>(part < 1 ? part * 255 + 0.5f : 255) : 0; }
};

struct Vertex {
    Vec3 position;
    Color32 color;
    Vec2 uv;                  // (0, 0) is the upper left corner of the texture or of the glyph's box
    std::uint32_t glyph = 0;  // not 0: shows this glyph of the fonts instead of the item's texture
};

struct Mesh {
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;  // three a triangle; both sides show
    float glyphSize = 0;                 // the font size of its glyphs, in the units of the positions

    void Clear() {
        vertices.clear();
        indices.clear();
    }
    // Upper left, upper right, lower right, lower left.
    void AddQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d) {
        auto first = static_cast<std::uint32_t>(vertices.size());
        vertices.insert(vertices.end(), {a, b, c, d});
        indices.insert(indices.end(), {first, first + 1, first + 2, first + 2, first + 3, first});
    }
};

}  // namespace engine

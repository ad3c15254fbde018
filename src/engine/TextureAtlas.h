// Small pictures and glyphs side by side on large sheets, so that most of a screen is drawn in one go.
#pragma once
#include <cstdint>
#include <optional>
#include <vector>

#include "Texture.h"

namespace engine {

// The free parts of a line.
class Gaps {
public:
    explicit Gaps(int length) : m_gaps{{0, length}} {}
    bool Fits(int length) const;
    // Where it begins. It must fit.
    int Take(int length);
    void GiveBack(int from, int length);
    bool IsAllFree(int length) const { return m_gaps.size() == 1 && m_gaps[0].from == 0 && m_gaps[0].to == length; }

private:
    struct Gap {
        int from, to;
    };
    std::vector<Gap> m_gaps;  // in order; none touches the next
};

class TextureAtlas {
public:
    // Sheets are squares with this side, in pixels.
    explicit TextureAtlas(int side) : m_side(side) {}
    int Side() const { return m_side; }
    // Larger pictures would fill a sheet too soon: they are drawn on their own.
    bool Suits(int width, int height) const { return width <= m_side / 2 && height <= m_side / 2 && width * height <= m_side * m_side / 20; }

    struct Place {
        int x = 0, y = 0;
        std::uint8_t sheet = 0;
    };
    // Copies a picture (premultiplied) with its smaller versions. None when it has no room: then `Remove` others, or
    // `Grow`. The outermost pixels go on for `spread` pixels: a picture that fills its place needs that to be drawn small.
    std::optional<Place> Add(const Pixels& picture, int spread = kGrid);
    // The picture's width and spread as they were added.
    void Remove(Place place, int width, int spread = kGrid);
    // One more sheet; the others stay as they are. False: there are as many as may be.
    bool Grow();
    // Another one since a place may hold another picture.
    int Generation() const { return m_generation; }
    std::uint32_t Name() const { return m_name; }

private:
    // Each smaller version halves the one before. A picture stands on a grid of the smallest one's pixels.
    static constexpr int kLevels = 4, kGrid = 1 << (kLevels - 1);
    static int Outer(int size, int spread) { return (size + 2 * spread + kGrid - 1) / kGrid * kGrid; }
    std::optional<Place> Reserve(int width, int height);
    void Upload(Place place, const Pixels& picture, int spread);
    struct Shelf {
        std::uint8_t sheet;
        int y, height;
        Gaps gaps;
    };
    const int m_side;
    std::uint32_t m_name = 0;
    int m_generation = 1;
    std::vector<Shelf> m_shelves;
    std::vector<Gaps> m_sheets;  // between the shelves
};

}  // namespace engine

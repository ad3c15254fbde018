// Small pictures and glyphs side by side on large sheets, so that most of a screen is drawn in one go.
#pragma once
#include <cstdint>
#include <optional>
#include <vector>

namespace engine {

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
    // Copies a picture (four bytes a pixel, premultiplied) with its smaller versions. None when the sheets are full:
    // then `Renew`. The outermost pixels go on for `spread` pixels: a picture that fills its place needs that to be drawn
    // small.
    std::optional<Place> Add(const std::uint8_t* pixels, int width, int height, int spread = kGrid);

    // Starts with empty sheets, as many as `pixels` need; `grows`: with more than before. Until `ForgetOld`, what is
    // still wanted is moved from the old ones; none: it has no room.
    void Renew(std::int64_t pixels, bool grows);
    std::optional<Place> Move(Place from, int width, int height, int spread = kGrid);
    void ForgetOld();
    static std::int64_t Area(int width, int height, int spread = kGrid) { return std::int64_t{Outer(width, spread)} * Outer(height, spread); }
    // Grows when all places become void.
    int Generation() const { return m_generation; }
    std::uint32_t Name() const { return m_name; }

private:
    // Each smaller version halves the one before. A picture stands on a grid of the smallest one's pixels.
    static constexpr int kLevels = 4, kGrid = 1 << (kLevels - 1);
    static int Outer(int size, int spread) { return (size + 2 * spread + kGrid - 1) / kGrid * kGrid; }
    std::optional<Place> Reserve(int width, int height, int spread);
    void Upload(Place place, const std::uint8_t* pixels, int width, int height, int spread);
    struct Shelf {
        int sheet, y, height, x;
    };
    const int m_side;
    std::uint32_t m_name = 0, m_old = 0, m_reader = 0;
    int m_generation = 0, m_sheets = 0;
    std::vector<Shelf> m_shelves;
    std::vector<int> m_filled;  // the height in use of each sheet
};

}  // namespace engine

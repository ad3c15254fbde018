/*
 * Packs pictures into the layers of one array texture. Each sheet is cut into horizontal shelves
 * and each shelf into places, and Gaps keeps the free stretches of both. Add reserves a place and
 * uploads the picture with its smaller versions; Remove frees the place, and Grow adds a layer
 * when Add finds no room. Sizes are rounded up to kGrid, so places stay on whole pixels in every
 * version.
 */
#include "TextureAtlas.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <bit>

#include "Picture.h"

namespace engine {

bool Gaps::Fits(int length) const {
    return std::ranges::any_of(m_gaps, [&](const Gap& gap) { return gap.to - gap.from >= length; });
}

int Gaps::Take(int length) {
    // The first gap that is long enough, not the tightest. Without one there is nothing to point
    // at, so ask Fits first.
    const auto gap = std::ranges::find_if(m_gaps, [&](const Gap& gap) { return gap.to - gap.from >= length; });
    const int from = gap->from;
    gap->from += length;
    if (gap->from == gap->to) m_gaps.erase(gap);
    return from;
}

// Inserts the stretch in order and joins it with what it touches. With gaps 0–8 and 24–64, giving
// back 16 from 8 leaves a single gap 0–64. IsAllFree depends on this joining.
void Gaps::GiveBack(int from, int length) {
    const auto next = std::ranges::find_if(m_gaps, [&](const Gap& gap) { return gap.from > from; });
    const auto gap = m_gaps.insert(next, {from, from + length});
    if (const auto after = gap + 1; after != m_gaps.end() && after->from == gap->to) {
        gap->to = after->to;
        m_gaps.erase(after);
    }
    if (gap != m_gaps.begin() && (gap - 1)->to == gap->from) {
        (gap - 1)->to = gap->to;
        m_gaps.erase(gap);
    }
}

bool TextureAtlas::Grow() {
    constexpr std::size_t kMostSheets = 8;
    if (m_sheets.size() == kMostSheets) return false;
    const std::uint32_t old = m_name;
    // Storage made by glTexStorage3D cannot change its size, so a larger texture replaces the old
    // one. Name() differs afterwards.
    glGenTextures(1, &m_name);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D_ARRAY, m_name);
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, kLevels, GL_RGBA8, m_side, m_side, static_cast<GLsizei>(m_sheets.size()) + 1);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    if (old) {
        // Copies on the graphics card, each version of each sheet, by reading the old texture
        // through a framebuffer. Deleting the framebuffer while it is bound sets the read binding
        // back to 0.
        std::uint32_t reader = 0;
        glGenFramebuffers(1, &reader);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, reader);
        for (GLint sheet = 0; sheet < static_cast<GLint>(m_sheets.size()); ++sheet)
            for (int i = 0; i < kLevels; ++i) {
                glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, old, i, sheet);
                glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, i, 0, 0, sheet, 0, 0, m_side >> i, m_side >> i);
            }
        glDeleteFramebuffers(1, &reader);
        glDeleteTextures(1, &old);
    }
    // Only now, as the size counted the old sheets for the copying above.
    m_sheets.emplace_back(m_side);
    return true;
}

std::optional<TextureAtlas::Place> TextureAtlas::Add(const Pixels& picture, int spread) {
    std::optional<Place> place = Reserve(Outer(picture.width, spread), Outer(picture.height, spread));
    if (!place) return place;
    Upload(*place, picture, spread);
    // The caller gets the picture's own corner, inside the spread; Remove subtracts the spread
    // again.
    return Place{place->x + spread, place->y + spread, place->sheet};
}

std::optional<TextureAtlas::Place> TextureAtlas::Reserve(int width, int height) {
    if (width > m_side) return std::nullopt;
    const auto lowest = [&](int limit) {
        Shelf* found = nullptr;
        for (Shelf& shelf : m_shelves)
            if (shelf.height >= height && shelf.height <= limit && (!found || shelf.height < found->height) && shelf.gaps.Fits(width)) found = &shelf;
        return found;
    };
    // First a shelf at most a quarter too high: for a height of 40 up to 50.
    Shelf* best = lowest(height * 5 / 4);
    // A little higher, so that pictures of nearly the same height stand there, too.
    const int step = std::max(static_cast<int>(std::bit_floor(static_cast<unsigned>(height))) / 8, kGrid);
    // Tries the rounded height on all sheets, then the exact one. A height of 200 has a step of 16
    // and asks for 208 first. Both are multiples of kGrid, so shelves stay on the grid.
    for (int wanted : {(height + step - 1) / step * step, height})
        for (std::size_t sheet = 0; !best && sheet < m_sheets.size(); ++sheet)
            if (m_sheets[sheet].Fits(wanted))
                best = &m_shelves.emplace_back(Shelf{static_cast<std::uint8_t>(sheet), m_sheets[sheet].Take(wanted), wanted, Gaps(m_side)});
    if (!best) best = lowest(m_side);  // what is left above smaller ones is better than a new sheet
    if (!best) return std::nullopt;
    return Place{best->gaps.Take(width), best->y, best->sheet};
}

void TextureAtlas::Remove(Place place, int width, int spread) {
    const int y = place.y - spread;
    const auto shelf = std::ranges::find_if(m_shelves, [&](const Shelf& shelf) { return shelf.sheet == place.sheet && shelf.y == y; });
    // Width and spread must be those given to Add, or a different stretch becomes free than was
    // taken.
    shelf->gaps.GiveBack(place.x - spread, Outer(width, spread));
    // An empty shelf goes back to its sheet, where its strip can be cut to other heights.
    if (shelf->gaps.IsAllFree(m_side)) {
        m_sheets[shelf->sheet].GiveBack(shelf->y, shelf->height);
        m_shelves.erase(shelf);
    }
    ++m_generation;
}

void TextureAtlas::Upload(Place place, const Pixels& picture, int spread) {
    static Pixels level;  // kept for its memory
    level.width = Outer(picture.width, spread);
    level.height = Outer(picture.height, spread);
    const std::size_t from = static_cast<std::size_t>(picture.width) * 4, to = static_cast<std::size_t>(level.width) * 4;
    // Zeros fill what rounding adds: a width of 30 with a spread of 8 uses 46 of 48 pixels, and
    // the last 2 stay transparent.
    level.bytes.assign(to * static_cast<std::size_t>(level.height), 0);
    for (int y = -spread; y < picture.height + spread; ++y) {
        // Rows above and below the picture repeat its first and last one. The picture needs at
        // least one pixel each way.
        const std::uint8_t* row = picture.bytes.data() + static_cast<std::size_t>(std::clamp(y, 0, picture.height - 1)) * from;
        std::uint8_t* at = level.bytes.data() + static_cast<std::size_t>(y + spread) * to;
        for (int x = 0; x < spread; ++x) at = std::copy(row, row + 4, at);
        at = std::copy(row, row + from, at);
        for (int x = 0; x < spread; ++x) at = std::copy(row + from - 4, row + from, at);
    }
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D_ARRAY, m_name);
    for (int i = 0; i < kLevels; ++i) {
        if (i > 0) Halve(level);
        // Shifting the corner loses nothing, since places are multiples of 8 and i is at most 3.
        glTexSubImage3D(GL_TEXTURE_2D_ARRAY, i, place.x >> i, place.y >> i, place.sheet, level.width, level.height, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                        level.bytes.data());
    }
}

}  // namespace engine

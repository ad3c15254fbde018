#include "TextureAtlas.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <bit>

namespace engine {
namespace {

constexpr int kMostSheets = 8;

}  // namespace

void TextureAtlas::Renew(std::int64_t pixels, bool grows) {
    ForgetOld();
    m_old = m_name;
    // The rest stays free: for what comes next, and because pictures do not fill a sheet without gaps.
    const std::int64_t sheet = std::int64_t{m_side} * m_side * 3 / 5, needed = (pixels + sheet - 1) / sheet;
    m_sheets = static_cast<int>(std::min<std::int64_t>(std::max<std::int64_t>(needed, grows ? m_sheets + 1 : 1), kMostSheets));
    glGenTextures(1, &m_name);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D_ARRAY, m_name);
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, kLevels, GL_RGBA8, m_side, m_side, m_sheets);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    m_shelves.clear();
    m_filled.assign(static_cast<std::size_t>(m_sheets), 0);
    ++m_generation;
}

void TextureAtlas::ForgetOld() {
    if (m_old) glDeleteTextures(1, &m_old);
    m_old = 0;
}

std::optional<TextureAtlas::Place> TextureAtlas::Move(Place from, int width, int height, int spread) {
    const std::optional<Place> to = m_old ? Reserve(width, height, spread) : std::nullopt;
    if (!to) return to;
    if (!m_reader) glGenFramebuffers(1, &m_reader);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, m_reader);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D_ARRAY, m_name);
    for (int i = 0; i < kLevels; ++i) {
        glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, m_old, i, from.sheet);
        glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, i, (to->x - spread) >> i, (to->y - spread) >> i, to->sheet, (from.x - spread) >> i, (from.y - spread) >> i,
                            Outer(width, spread) >> i, Outer(height, spread) >> i);
    }
    return to;
}

std::optional<TextureAtlas::Place> TextureAtlas::Add(const std::uint8_t* pixels, int width, int height, int spread) {
    const std::optional<Place> place = Reserve(width, height, spread);
    if (place) Upload(*place, pixels, width, height, spread);
    return place;
}

std::optional<TextureAtlas::Place> TextureAtlas::Reserve(int width, int height, int spread) {
    const int outerWidth = Outer(width, spread), outerHeight = Outer(height, spread);
    const auto lowest = [&](int limit) {
        Shelf* found = nullptr;
        for (Shelf& shelf : m_shelves)
            if (shelf.height >= outerHeight && shelf.height <= limit && shelf.x + outerWidth <= m_side && (!found || shelf.height < found->height))
                found = &shelf;
        return found;
    };
    Shelf* best = lowest(outerHeight * 5 / 4);
    for (int sheet = 0; !best && sheet < m_sheets; ++sheet)
        if (int& filled = m_filled[static_cast<std::size_t>(sheet)]; filled + outerHeight <= m_side && outerWidth <= m_side) {
            // A little higher, so that pictures of nearly the same height stand there, too.
            const int step = std::max(static_cast<int>(std::bit_floor(static_cast<unsigned>(outerHeight))) / 8, kGrid);
            const int height = std::min((outerHeight + step - 1) / step * step, m_side - filled);
            best = &m_shelves.emplace_back(Shelf{sheet, filled, height, 0});
            filled += height;
        }
    if (!best) best = lowest(m_side);  // what is left above smaller ones is better than a new atlas
    if (!best) return std::nullopt;
    Place place{best->x + spread, best->y + spread, static_cast<std::uint8_t>(best->sheet)};
    best->x += outerWidth;
    return place;
}

void TextureAtlas::Upload(Place place, const std::uint8_t* pixels, int width, int height, int spread) {
    int outerWidth = Outer(width, spread), outerHeight = Outer(height, spread);
    static std::vector<std::uint8_t> level;  // kept for its memory
    level.assign(static_cast<std::size_t>(outerWidth) * outerHeight * 4, 0);
    for (int y = -spread; y < height + spread; ++y) {
        const std::uint8_t* row = pixels + static_cast<std::size_t>(std::clamp(y, 0, height - 1)) * width * 4;
        std::uint8_t* to = level.data() + (static_cast<std::size_t>(y + spread) * outerWidth + spread) * 4;
        std::copy(row, row + static_cast<std::size_t>(width) * 4, to);
        for (int x = 1; x <= spread; ++x) {
            std::copy(row, row + 4, to - x * 4);
            std::copy(row + (width - 1) * 4, row + width * 4, to + (width - 1 + x) * 4);
        }
    }
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D_ARRAY, m_name);
    for (int i = 0, x = place.x - spread, y = place.y - spread; i < kLevels; ++i, x /= 2, y /= 2) {
        glTexSubImage3D(GL_TEXTURE_2D_ARRAY, i, x, y, place.sheet, outerWidth, outerHeight, 1, GL_RGBA, GL_UNSIGNED_BYTE, level.data());
        const int stride = outerWidth * 4;
        outerWidth /= 2;
        outerHeight /= 2;
        std::uint8_t* to = level.data();
        for (int row = 0; row < outerHeight; ++row)
            for (int at = 0; at < outerWidth * 4; ++at) {
                const std::uint8_t* from = level.data() + static_cast<std::size_t>(2 * row) * stride + at / 4 * 8 + at % 4;
                *to++ = static_cast<std::uint8_t>((from[0] + from[4] + from[stride] + from[stride + 4] + 2) / 4);
            }
    }
}

}  // namespace engine

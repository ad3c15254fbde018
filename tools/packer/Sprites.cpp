/*
 * Turns SVG drawings into sets of sprites. FindSprites lists what to draw, with its scale, size
 * and pivot. PackSprites hands Draw to the cache as a job for each of them and then builds the
 * sets from the cached bytes with Add, so both have to agree on the layout: a Part, then the
 * encoded picture. OfferSprites makes the finished sprites known by name. Parts are measured in
 * pixels from the top left, sprites in natural size with a pivot that counts from the bottom.
 */
#include "Sprites.h"

#include <algorithm>
#include <cstring>
#include <stdexcept>

#include "Csv.h"
#include "Figures.h"
#include "Problems.h"
#include "engine/Picture.h"

namespace packer {
namespace {

using engine::Pixels;
using engine::Vec2;

constexpr float kScale = 1.5f;       // pixels for each canvas unit: sharp on a screen of 1707 x 960
constexpr float kLargeScale = 1.5f;  // of pictures as large as half a screen, whose pixels nobody looks for
constexpr float kPartScale = 1.25f;  // of figures: 128 units are one of a map, which is 64 of the canvas
constexpr int kQuality = 90;         // of JPEG
constexpr float kLargest = 2048;     // the largest side that every graphics card can draw

// What is left of a picture when its empty rim is cut off.
struct Part {
    // Its bytes go to the front of every cached picture just as they lie in memory, so a change to
    // these fields changes the layout of the cache.
    std::int32_t left, top, width, height;
};

Part Visible(const Pixels& picture) {
    // The bounds start inside out, so a picture without a visible pixel gets a width below zero:
    // 10 x 10 clear pixels give 0 - 10 = -10. Draw tests for that. Right and bottom lie one past
    // the last visible pixel.
    int left = picture.width, top = picture.height, right = 0, bottom = 0;
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            if (picture.bytes[(static_cast<std::size_t>(y) * picture.width + x) * 4 + 3]) {
                left = std::min(left, x), right = std::max(right, x + 1);
                top = std::min(top, y), bottom = std::max(bottom, y + 1);
            }
    return {left, top, right - left, bottom - top};
}

Pixels Cut(const Pixels& picture, const Part& part) {
    Pixels cut{part.width, part.height, {}};
    for (int y = part.top; y < part.top + part.height; ++y) {
        // The part has to lie within the picture, as nothing is checked here. A pixel has four
        // bytes.
        auto row = picture.bytes.begin() + (static_cast<std::ptrdiff_t>(y) * picture.width + part.left) * 4;
        cut.bytes.insert(cut.bytes.end(), row, row + part.width * 4);
    }
    return cut;
}

// A rim of clear pixels stays, or the edges would be ragged when the part turns.
Part WithRim(const Part& part, const Pixels& picture) {
    constexpr int kRim = 2;
    // The far edge is limited before the left one is taken off: left 1 and width 10 in a picture
    // 12 wide give left 0 and width min(13, 12) - 0 = 12.
    const int left = std::max(part.left - kRim, 0), top = std::max(part.top - kRim, 0);
    return {left, top, std::min(part.left + part.width + kRim, picture.width) - left, std::min(part.top + part.height + kRim, picture.height) - top};
}

// Both sides count: a bar of 900 x 40 is not large.
bool IsLarge(Vec2 size) { return size.x >= 560 && size.y >= 300; }

// Whether nothing lies below it. A last row or column that the drawing fills in part only becomes whole.
bool MakeOpaque(Pixels& picture) {
    const auto alpha = [&](int x, int y) -> std::uint8_t& {
        return picture.bytes[(static_cast<std::size_t>(y) * static_cast<std::size_t>(picture.width) + static_cast<std::size_t>(x)) * 4 + 3];
    };
    // All pixels are tested before the first is changed, so a picture that fails stays as it was.
    // Alpha 254 fails inside; in the last row or column 40 passes and becomes 255 below, while 0
    // fails there too.
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            if (alpha(x, y) < (x + 1 < picture.width && y + 1 < picture.height ? 255 : 1)) return false;
    for (int y = 0; y < picture.height; ++y) alpha(picture.width - 1, y) = 255;
    for (int x = 0; x < picture.width; ++x) alpha(x, picture.height - 1) = 255;
    return true;
}

}  // namespace

// May change the picture, as MakeOpaque fills its last row and column. A large picture that is not
// opaque stays PNG, since JPEG has no alpha.
std::string EncodePicture(Pixels& picture, Vec2 size) {
    return IsLarge(size) && MakeOpaque(picture) ? engine::EncodeJpeg(picture, kQuality) : engine::EncodePng(picture, true);
}

namespace {

// As it lies in the cache: the part, then the picture's file.
std::string Draw(const SpriteSource& source) {
    Pixels picture = source.shot.Take();
    Part part = Visible(picture);
    if (part.width <= 0 && !source.mayBeEmpty) throw std::runtime_error("the picture is empty");
    // An empty picture that is allowed is stored as well, as a Part of zeros without a file; Add
    // knows it by its width.
    if (part.width <= 0) return std::string(sizeof part, '\0');
    if (source.cut) picture = Cut(picture, part = WithRim(part, picture));
    else part = {0, 0, picture.width, picture.height};
    std::string head(reinterpret_cast<const char*>(&part), sizeof part);
    return head + (source.opaque ? engine::EncodeJpeg(picture, kQuality) : source.cut ? engine::EncodePng(picture, true) : EncodePicture(picture, source.size));
}

// One shot can be stored in several ways, so the way is a part of the key.
std::string Key(const SpriteSource& source) {
    return source.shot.Key() + (source.cut ? ".rim" : source.opaque ? ".opaque" : IsLarge(source.size) ? ".large" : ".sprite");
}

// False when the picture is empty.
bool Add(engine::SpriteSet& set, const SpriteSource& source, const std::string& drawn) {
    Part part;
    std::memcpy(&part, drawn.data(), sizeof part);
    if (part.width <= 0) return false;
    engine::SpriteSet::Entry entry;
    entry.name = source.name;
    // The index of the picture that is pushed below; picture and entry have to be added together.
    entry.picture = static_cast<std::uint32_t>(set.m_pictures.size());
    entry.area = {0, 0, static_cast<float>(part.width), static_cast<float>(part.height)};
    entry.size = source.size;
    entry.border = {source.stretch, source.stretch, source.stretch, source.stretch};
    entry.pivot = source.pivot;
    if (source.cut) {
        // Natural size for each pixel of the uncut picture. A part 100 wide, drawn at 1.25, has
        // 125 pixels of 0.8 each. Cut to 50 pixels from pixel 25 on, it is 40 wide and begins at
        // 20; a pivot of 0.5 lay at 50 and becomes (50 - 20) / 40 = 0.75. For y the pivot is
        // turned to count from the top, like the corner, and then back.
        Vec2 unit{source.size.x / source.shot.part.width / source.shot.scale, source.size.y / source.shot.part.height / source.shot.scale};
        Vec2 corner = Vec2{static_cast<float>(part.left), static_cast<float>(part.top)} * unit;
        entry.size = Vec2{entry.area.width, entry.area.height} * unit;
        entry.pivot = {(source.pivot.x * source.size.x - corner.x) / entry.size.x, 1 - ((1 - source.pivot.y) * source.size.y - corner.y) / entry.size.y};
    }
    set.m_pictures.push_back({part.width, part.height, engine::SharedBytes(drawn.substr(sizeof part))});
    set.m_entries.push_back(std::move(entry));
    return true;
}

}  // namespace

std::vector<SpriteSource> FindSprites(const Sources& sources) {
    std::map<std::string, std::map<std::string, Vec2>> pivots;  // of figures, by part, in their view box
    for (const auto& [figure, list] : FindFigures(sources)) {
        Csv parts(*list);
        for (const Csv::Row& row : parts.Rows()) pivots[figure][row["part"]] = {row.Number("pivot_x"), row.Number("pivot_y")};
    }

    std::vector<SpriteSource> sprites;
    for (const SourceFile& file : sources.Files()) {
        std::string below;
        bool isPart = file.folder.starts_with("figures/");
        if (isPart) below = file.folder.substr(8);
        if (file.Extension() != "svg" || !(isPart || file.IsKind("sprites", &below))) continue;
        Drawing drawing;
        try {
            drawing = Drawing::Read(file.text);
        } catch (const std::exception& error) {
            Complain(file.path, error.what());
            continue;
        }
        const engine::Rect& box = drawing.box;
        // A scale given in the drawing wins. Otherwise a box 24 wide that is shown 48 wide gets
        // 1.5 * 48 / 24 = 3, which makes 72 pixels.
        float scale = drawing.scale > 0 ? drawing.scale
                      : isPart          ? kPartScale
                                        : (IsLarge(drawing.size) ? kLargeScale : kScale) * std::max(drawing.size.x / box.width, drawing.size.y / box.height);
        SpriteSource& sprite = sprites.emplace_back();
        sprite.name = below.empty() ? file.name : below + "/" + file.name;
        sprite.set = file.Subsystem();
        sprite.file = file.path;
        // The limit holds for a given scale too: a box 4096 wide is drawn at 0.5 at most.
        sprite.shot = {file.text, box, box, std::min(scale, kLargest / std::max(box.width, box.height)), ""};
        sprite.size = drawing.size;
        sprite.stretch = drawing.stretch;
        if (!isPart) continue;
        sprite.cut = true;
        // Without a row the pivot stays in the middle. The table counts y from the top: 30 in a
        // box 40 high becomes 1 - 0.75 = 0.25.
        auto found = pivots[below].find(file.name);
        if (found == pivots[below].end()) Complain(file.path, "figure.csv has no row for this part");
        else sprite.pivot = {found->second.x / box.width, 1 - found->second.y / box.height};
    }
    return sprites;
}

Sprites PackSprites(const std::vector<SpriteSource>& sources, const Cache& cache) {
    std::vector<Job> jobs;
    // The job refers to the element of `sources`, which therefore must not move until Fill is
    // done.
    for (const SpriteSource& source : sources) jobs.push_back({Key(source), source.file, [&source] { return Draw(source); }});
    Sprites sprites;
    if (!cache.Fill(jobs)) return sprites;

    std::map<std::string, engine::SpriteSet> sets;
    for (const SpriteSource& source : sources) {
        if (!Add(sets[source.set], source, cache.Read(Key(source)))) continue;
        // Names have to differ across all sets, not just within one. The first sprite keeps its
        // place in setOf.
        if (!sprites.setOf.emplace(source.name, source.set).second) Complain(source.file, "there is another sprite " + source.name);
    }
    for (auto& [name, set] : sets) {
        set.name = name;
        sprites.sets.push_back(std::move(set));
    }
    return sprites;
}

// The function owns its map, so `sprites` may go afterwards. Another call replaces all names of
// the one before. An unknown name gives null.
void OfferSprites(const Sprites& sprites) {
    std::map<std::string, engine::SpriteRef, std::less<>> known;
    for (const engine::SpriteSet& set : sprites.sets)
        for (const engine::SpriteSet::Entry& e : set.m_entries)
            known[e.name] = std::make_shared<engine::Sprite>(engine::Sprite{e.name, nullptr, e.area, e.size, e.border, e.pivot});
    engine::Sprites() = [known = std::move(known)](std::string_view name) {
        auto found = known.find(name);
        return found == known.end() ? nullptr : found->second;
    };
}

}  // namespace packer

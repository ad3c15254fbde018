#include "Sprites.h"

#include <algorithm>
#include <cmath>
#include <cstring>

#include "Csv.h"
#include "Drawing.h"
#include "Problems.h"
#include "engine/Md5.h"
#include "engine/Picture.h"

namespace packer {
namespace {

using engine::Pixels;

constexpr float kScale = 2;     // pixels for each canvas unit: sharp on a screen of 2276 x 1280
constexpr int kPage = 2048;     // a picture's largest side that every graphics card can draw
constexpr int kAlone = 1000;    // from this side on a sprite is a set of its own
constexpr int kEdge = 2;        // pixels repeated around each sprite, so that no neighbour shines through

// The pixels of one sprite as they lie in the cache: this head, then a PNG.
struct Stamp {
    std::int32_t left, top, width, height;  // what is left of the drawing when the empty rim is cut off
};

struct Piece {
    std::string name, set, file, key;
    Drawing drawing;
    Shot shot;
    bool cut = false;  // parts of figures lose their empty rim
    engine::Vec2 pivot{0.5f, 0.5f};
    Stamp stamp{};
    int page = 0, x = 0, y = 0;
};

Stamp Visible(const Pixels& picture) {
    int left = picture.width, top = picture.height, right = 0, bottom = 0;
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            if (picture.bytes[(static_cast<std::size_t>(y) * picture.width + x) * 4 + 3]) {
                left = std::min(left, x), right = std::max(right, x + 1);
                top = std::min(top, y), bottom = std::max(bottom, y + 1);
            }
    return {left, top, right - left, bottom - top};
}

// Copies a part of a picture, with its edge pixels repeated `edge` times around it.
void Paste(const Pixels& from, const Stamp& part, Pixels& to, int atX, int atY, int edge) {
    for (int y = -edge; y < part.height + edge; ++y)
        for (int x = -edge; x < part.width + edge; ++x) {
            std::size_t source = static_cast<std::size_t>(part.top + std::clamp(y, 0, part.height - 1)) * from.width + part.left + std::clamp(x, 0, part.width - 1);
            std::size_t target = static_cast<std::size_t>(atY + y) * to.width + atX + x;
            std::memcpy(&to.bytes[target * 4], &from.bytes[source * 4], 4);
        }
}

std::string Stamped(const Piece& piece) {
    Pixels picture = piece.shot.Take();
    Stamp stamp = Visible(picture);
    if (stamp.width <= 0) throw std::runtime_error("the picture is empty");
    if (piece.cut) {
        Pixels cut{stamp.width, stamp.height, std::vector<std::uint8_t>(static_cast<std::size_t>(stamp.width) * stamp.height * 4)};
        Paste(picture, stamp, cut, 0, 0, 0);
        picture = std::move(cut);
    } else {
        stamp = {0, 0, picture.width, picture.height};
    }
    return std::string(reinterpret_cast<const char*>(&stamp), sizeof stamp) + engine::EncodePng(picture, true);
}

std::vector<Piece> Collect(const Sources& sources) {
    std::vector<Piece> pieces;
    std::map<std::string, std::map<std::string, engine::Vec2>> pivots;  // of figures, by part
    for (const SourceFile& file : sources.Files())
        if (file.name == "figure" && file.Extension() == "csv") {
            Csv parts(file);
            for (const Csv::Row& row : parts.Rows()) pivots[file.folder][row["part"]] = {row.Number("pivot_x"), row.Number("pivot_y")};
        }

    for (const SourceFile& file : sources.Files()) {
        if (file.Extension() != "svg") continue;
        Piece piece;
        std::string below;
        bool figure = file.folder.starts_with("figures/");
        if (figure) below = file.folder.substr(8);
        else if (!file.IsKind("sprites", &below)) continue;
        piece.name = below.empty() ? file.name : below + "/" + file.name;
        piece.file = file.path;
        try {
            piece.drawing = Drawing::Read(file.text);
        } catch (const std::exception& error) {
            Complain(file.path, error.what());
            continue;
        }
        const Drawing& drawing = piece.drawing;
        const engine::Rect& box = drawing.box;
        // 128 units of a figure are one unit of a map, and that is 64 units of the canvas.
        if (figure) piece.drawing.size = drawing.size * 0.5f;
        float scale = drawing.scale > 0 ? drawing.scale : kScale * std::max(drawing.size.x / box.width, drawing.size.y / box.height) * (figure ? 2 : 1);
        scale = std::min(scale, kPage / std::max(box.width, box.height));
        piece.shot = {{}, box, box, scale, ""};
        piece.cut = figure;
        if (figure) {
            auto found = pivots[file.folder].find(file.name);
            if (found == pivots[file.folder].end()) Complain(file.path, "figure.csv has no row for this part");
            else piece.pivot = found->second;
        }
        bool alone = std::max(piece.shot.Width(), piece.shot.Height()) > kAlone && !figure;
        piece.set = alone ? piece.name : file.Subsystem();
        std::ranges::replace(piece.set, '/', '_');
        pieces.push_back(std::move(piece));
    }
    for (Piece& piece : pieces) {
        piece.shot.text = piece.drawing.text;
        piece.key = piece.shot.Key() + (piece.cut ? ".cut" : ".sprite");
    }
    return pieces;
}

// Places the pieces on pages, in rows of falling height. What is named alike is wanted together, so it shares a page.
// Returns the pages' heights.
std::vector<int> Arrange(std::vector<Piece*>& pieces) {
    std::vector<int> heights;
    int edge = pieces.size() > 1 ? kEdge : 0;
    for (auto next = pieces.begin(); next != pieces.end();) {
        auto first = next;
        for (int area = 0; next != pieces.end(); ++next) {
            area += ((*next)->stamp.width + 2 * edge) * ((*next)->stamp.height + 2 * edge);
            if (area > kPage * kPage * 4 / 5 && next != first) break;
        }
        std::stable_sort(first, next, [](Piece* a, Piece* b) { return a->stamp.height > b->stamp.height; });
        heights.push_back(0);
        int x = 0, y = 0, row = 0;
        for (auto one = first; one != next; ++one) {
            Piece& piece = **one;
            int width = piece.stamp.width + 2 * edge, height = piece.stamp.height + 2 * edge;
            if (x + width > kPage) x = 0, y += row, row = 0;
            if (y + height > kPage) x = y = row = 0, heights.push_back(0);
            piece.page = static_cast<int>(heights.size()) - 1;
            piece.x = x + edge, piece.y = y + edge;
            x += width, row = std::max(row, height);
            heights.back() = std::max(heights.back(), y + row);
        }
    }
    return heights;
}

engine::SpriteSet::Entry Entry(const Piece& piece) {
    const Drawing& drawing = piece.drawing;
    const Stamp& stamp = piece.stamp;
    engine::SpriteSet::Entry entry;
    entry.name = piece.name;
    entry.picture = static_cast<std::uint32_t>(piece.page);
    entry.area = {static_cast<float>(piece.x), static_cast<float>(piece.y), static_cast<float>(stamp.width), static_cast<float>(stamp.height)};
    entry.border = {drawing.stretch, drawing.stretch, drawing.stretch, drawing.stretch};
    entry.size = drawing.size;
    if (piece.cut) {  // the pivot stays where it was, also when that lies outside now
        float units = 1 / piece.shot.scale;
        engine::Vec2 size{static_cast<float>(stamp.width) * units, static_cast<float>(stamp.height) * units};
        engine::Vec2 corner{static_cast<float>(stamp.left) * units, static_cast<float>(stamp.top) * units};
        entry.pivot = {(piece.pivot.x - corner.x) / size.x, 1 - (piece.pivot.y - corner.y) / size.y};
        entry.size = size * (drawing.size.x / drawing.box.width);
    }
    return entry;
}

}  // namespace

Sprites PackSprites(const Sources& sources, const Cache& cache) {
    std::vector<Piece> pieces = Collect(sources);
    std::vector<Job> drawn;
    for (const Piece& piece : pieces) drawn.push_back({piece.key, piece.file, [&piece] { return Stamped(piece); }});
    Sprites sprites;
    if (!cache.Fill(drawn)) return sprites;

    std::map<std::string, std::vector<Piece*>> sets;
    for (Piece& piece : pieces) {
        if (!sprites.setOf.emplace(piece.name, piece.set).second) Complain(piece.file, "there is another sprite " + piece.name);
        std::string head = cache.Read(piece.key).substr(0, sizeof piece.stamp);
        std::memcpy(&piece.stamp, head.data(), sizeof piece.stamp);
        sets[piece.set].push_back(&piece);
    }

    struct Page { std::string key; int width, height; std::vector<Piece*> pieces; };
    std::map<std::string, std::vector<Page>> pages;
    std::vector<Job> pasted;
    for (auto& [set, members] : sets) {
        for (int height : Arrange(members)) pages[set].push_back({"", members.size() > 1 ? kPage : members[0]->stamp.width, height, {}});
        for (Piece* piece : members) pages[set][static_cast<std::size_t>(piece->page)].pieces.push_back(piece);
        for (Page& page : pages[set]) {
            std::string content;
            for (Piece* piece : page.pieces) content += piece->key + " " + std::to_string(piece->x) + " " + std::to_string(piece->y) + "\n";
            page.key = engine::Md5(content) + ".png";
            pasted.push_back({page.key, page.pieces[0]->file, [&page, &cache] {
                Pixels picture{page.width, page.height, std::vector<std::uint8_t>(static_cast<std::size_t>(page.width) * page.height * 4)};
                for (Piece* piece : page.pieces) {
                    std::optional<Pixels> part = engine::DecodePicture(std::string_view(cache.Read(piece->key)).substr(sizeof(Stamp)));
                    if (!part) throw std::runtime_error("damaged result " + piece->key);
                    Paste(*part, {0, 0, part->width, part->height}, picture, piece->x, piece->y, page.pieces.size() > 1 ? kEdge : 0);
                }
                return engine::EncodePng(picture, true);
            }});
        }
    }
    if (!cache.Fill(pasted)) return sprites;

    for (auto& [name, members] : sets) {
        engine::SpriteSet& set = sprites.sets.emplace_back();
        set.name = name;
        for (const Page& page : pages[name]) set.m_pictures.push_back({page.width, page.height, engine::SharedBytes(cache.Read(page.key))});
        for (const Piece* piece : members) set.m_entries.push_back(Entry(*piece));
    }
    return sprites;
}

}  // namespace packer

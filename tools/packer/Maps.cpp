/*
 * Turns map drawings into scenes, in two steps that must run in this order. First each drawing is
 * cut into tiles, which join the other sprite sources; once those are packed, a scene is built
 * whose nodes show the tiles by name. Both steps share the layer table, the tile walk and the tile
 * names, so a change to one of these reaches both. Colliders, cameras and the start position come
 * from groups of the same drawing, found by their ids, with y turned from down to up.
 */
#include "Maps.h"

#include <cstdlib>
#include <cstring>
#include <pugixml.hpp>

#include "engine/Camera.h"
#include "engine/Collider2D.h"
#include "engine/Layer.h"
#include "engine/SpriteRenderer.h"

namespace packer {
namespace {

using engine::Node;
using engine::Rect;
using engine::Ref;
using engine::Vec2;

constexpr float kUnit = 64;                // picture units that are one unit of the map, and one of the canvas each
constexpr float kSpriteUnit = 128;         // a sprite's natural size that is one unit of the map
constexpr float kTile = 360;               // picture units: a row of tiles that comes into sight costs one frame little
constexpr const char* kLights = "Candle";  // the group of all that shines: the game switches it off

struct Layer {
    const char* name;
    std::string style;  // leaves this layer of the drawing
    // Pixels for each picture unit: a full tile of 360 units is 540 pixels wide at 1.5.
    float scale;
};
// The two styles complement each other: the first hides the group of lights, the second everything
// at the top level but that group and the definitions. The order counts too: the first entry is
// taken as the opaque ground, and the index becomes the sorting order.
const Layer kLayers[] = {{"ground", std::string("#") + kLights + "{display:none}", 1.5f},
                         {"lights", std::string("svg > *:not(defs):not(#") + kLights + "){display:none}", 1}};

// Only the drawing named like its folder is a map: "maps/harbour/harbour.svg" is one, another SVG
// beside it is not.
bool IsMap(const SourceFile& file) { return file.Extension() == "svg" && file.folder == "maps/" + file.name; }

std::string TileName(const SourceFile& file, const Layer& layer, int column, int row) {
    return file.name + "/" + layer.name + "_" + std::to_string(column) + "_" + std::to_string(row);
}

// Calls for each tile with its part of the view box.
template <class F> void ForTiles(const Rect& box, F call) {
    // Tiles at the right and lower edge are cut to what is left: a width of 800 gives columns at
    // 0, 360 and 720, the last 80 wide. A width of 720 gives just two, with no empty third.
    for (int row = 0; static_cast<float>(row) * kTile < box.height; ++row)
        for (int column = 0; static_cast<float>(column) * kTile < box.width; ++column) {
            float x = static_cast<float>(column) * kTile, y = static_cast<float>(row) * kTile;
            call(column, row, Rect{box.x + x, box.y + y, std::min(kTile, box.width - x), std::min(kTile, box.height - y)});
        }
}

// Pictures count y downwards, maps upwards: (128, 64) becomes (2, -1).
Vec2 ToMap(Vec2 picture) { return {picture.x / kUnit, -picture.y / kUnit}; }

// Straight lines only: "M70 -566 L70 -640 Z". None for anything else.
std::vector<Vec2> ReadOutline(const char* path) {
    std::vector<Vec2> points;
    while (*path) {
        // Command letters are skipped like spaces, so each pair of numbers is an absolute point.
        // Other letters, among them the relative "m" and "l", stop the number below from being
        // read, and the outline is refused.
        if (std::strchr(" ,MLZz\n", *path)) {
            ++path;
            continue;
        }
        char* end = nullptr;
        float x = std::strtof(path, &end);
        if (end == path) return {};
        // Steps over a comma between x and y, which strtof would not do.
        path = end + std::strspn(end, " ,");
        float y = std::strtof(path, &end);
        if (end == path) return {};
        path = end;
        points.push_back(ToMap({x, y}));
    }
    return points;
}

// Needs at least one point. In map units the rectangle's y is its lower edge.
Rect Bounds(const std::vector<Vec2>& points) {
    Vec2 low = points[0], high = points[0];
    for (Vec2 p : points) {
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// Builds the whole node tree in its constructor and owns it. It keeps references to the file and
// the sprites, so both must outlive it.
class MapScene {
public:
    MapScene(const SourceFile& file, const Sprites& sprites) : m_file(file), m_sprites(sprites), m_root(Node::CreateTemplate(file.name)) {
        // The result is not looked at here: text that cannot be parsed makes Drawing::Read throw
        // in the first AddTiles.
        m_document.load_string(file.text.c_str());
        AddTiles(kLayers[0], "Ground");
        AddTiles(kLayers[1], kLights);
        for (pugi::xml_node group : m_document.child("svg").children("g")) {
            std::string_view name = group.attribute("id").value();
            // The doors bring their own gates, and switch them.
            if (name.starts_with("Collider_") && name != "Collider_Gate") AddColliders(group, std::string(name));
            if (name == "SecurityCam") AddCameras(group);
            // Only the middle of the outline counts, not its shape.
            if (name == "BornCameraPos") Create("BornCameraPos", m_root.get(), Bounds(Outline(group.first_child())).Middle());
        }
    }
    const Node& Root() const { return *m_root; }

private:
    // The position is relative to the parent. Holders stay at zero, so what hangs below them can
    // be placed in map units directly.
    static Ref<Node> Create(const std::string& name, Ref<Node> parent, Vec2 at = {}) {
        Ref<Node> node = Node::Create(name, parent);
        node->SetLocalPosition(engine::Vec3(at));
        return node;
    }

    std::vector<Vec2> Outline(const pugi::xml_node& path) {
        std::vector<Vec2> points = ReadOutline(path.attribute("d").value());
        if (points.size() >= 3) return points;
        Complain(m_file.path, std::string(path.parent().attribute("id").value()) + ": an outline needs at least three points and straight lines");
        // Three equal points let the callers go on, since Bounds needs a point, and further faults
        // are found in the same run. The complaint already keeps the package from being written.
        return {{}, {}, {}};
    }

    void AddTiles(const Layer& layer, const std::string& name) {
        Ref<Node> holder = Create(name, m_root.get());
        ForTiles(Drawing::Read(m_file.text).box, [&](int column, int row, const Rect& part) {
            std::string sprite = TileName(m_file, layer, column, row);
            if (!m_sprites.setOf.contains(sprite)) return;  // nothing shines there
            // Tiles are placed by their middle: column 1, row 0 of a box at 0, 0, if full, has its
            // middle at (540, 180) and so lands at (8.4375, -2.8125).
            Ref<engine::SpriteRenderer> tile = Create(sprite, holder, ToMap(part.Middle()))->Add<engine::SpriteRenderer>();
            tile->SetSprite(engine::Sprites()(sprite));
            tile->SetSortingLayer("MapBackground");
            // The index in the table, 0 for the ground and 1 for the lights. It works only while
            // the layer is a reference into that table, not a copy.
            tile->SetSortingOrder(static_cast<std::int32_t>(&layer - kLayers));
        });
    }

    void AddColliders(const pugi::xml_node& group, const std::string& layer) {
        const std::int32_t number = engine::NameToLayer(layer);
        // Without a known layer the whole group is left out.
        if (number < 0) return Complain(m_file.path, "there is no layer " + layer);
        Ref<Node> holder = Create(layer, m_root.get());
        for (pugi::xml_node path : group.children("path")) {
            std::string_view id = path.attribute("id").value();
            Ref<Node> node = Create(id.empty() ? layer : std::string(id), holder);
            node->SetLayer(number);
            // The node stays at zero, so the outline's map coordinates serve as they are.
            node->Add<engine::PolygonCollider2D>()->points = Outline(path);
        }
    }

    void AddCameras(const pugi::xml_node& group) {
        Ref<Node> holder = Create("SecurityCam", m_root.get());
        for (pugi::xml_node path : group.children("path")) {
            Rect seen = Bounds(Outline(path));
            Ref<Node> node = Create(path.attribute("id").value(), holder, seen.Middle());
            Ref<engine::Camera> camera = node->Add<engine::Camera>();
            // The size is half the height: an outline of 640 by 360 picture units is 10 by 5.625
            // in the map, which gives 2.8125 and an aspect of about 1.78.
            camera->SetSize(seen.height / 2);
            // The lower limit avoids a division by zero for a flat outline, such as the one that
            // stands in for a faulty path.
            camera->SetAspect(seen.width / std::max(seen.height, 0.01f));
            camera->SetDepth(-10);  // the game gives it a picture to draw on; until then the player's lies above
        }
    }

    const SourceFile& m_file;
    const Sprites& m_sprites;
    engine::Own<Node> m_root;
    pugi::xml_document m_document;
};

}  // namespace

void AddMapSprites(const Sources& sources, std::vector<SpriteSource>& sprites) {
    for (const SourceFile& file : sources.Files()) {
        if (!IsMap(file)) continue;
        Rect box = Drawing::Read(file.text).box;
        for (const Layer& layer : kLayers)
            ForTiles(box, [&](int column, int row, const Rect& part) {
                SpriteSource& tile = sprites.emplace_back();
                tile.name = TileName(file, layer, column, row);
                tile.set = "map_" + file.name;
                tile.file = file.path;
                // The shot only views the file's text, so the sources must live until the sprites
                // are packed.
                tile.shot = {file.text, box, part, layer.scale, layer.style};
                // A map unit is 64 in the picture but 128 in a sprite's natural size, so a full
                // tile measures 720 whatever its layer's scale.
                tile.size = Vec2{part.width, part.height} * (kSpriteUnit / kUnit);
                tile.opaque = &layer == kLayers;
                // Many tiles have no light in them; such a tile may be missing from the packed
                // sprites, and AddTiles passes over it.
                tile.mayBeEmpty = tile.cut = !tile.opaque;
            });
    }
}

void PackMaps(const Sources& sources, const Sprites& sprites, Package& package) {
    for (const SourceFile& file : sources.Files()) {
        if (!IsMap(file)) continue;
        std::string name = "Scene" + file.name;
        // Index 5 is the first letter after "Scene": "harbour" becomes "SceneHarbour". The cast is
        // there because toupper takes no negative characters.
        name[5] = static_cast<char>(std::toupper(static_cast<unsigned char>(name[5])));
        MapScene map(file, sprites);
        engine::SceneAsset scene(name, map.Root());
        package.AddScene(scene, file.path);
    }
}

}  // namespace packer

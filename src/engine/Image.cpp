/*
 * Turns a picture or a plain colour into the quads of a mesh. `Build` settles two rectangles, the
 * area in the node and the part of the texture to show there, then takes one of three ways: a fan
 * for a clock fill, one quad without borders, nine cells for a sprite with borders. Areas count y
 * upwards and parts downwards, so `Top()` of a part is its lower edge in the picture. `SetSprite`
 * and `SetTexture` draw nothing themselves, they mark the layout and the mesh as out of date.
 */
#include "Image.h"

#include <algorithm>
#include <array>

#include "Node.h"

namespace engine {
namespace {

const RegisterComponent<Image> registeredImage;
const RegisterComponent<Rim> registeredRim;

// Shows `part` of the texture (y down) in `area` (y up).
void AddPart(Mesh& mesh, const Rect& area, const Rect& part, Color32 color) {
    if (area.width <= 0 || area.height <= 0) return;
    mesh.AddQuad({{area.x, area.Top()}, color, {part.x, part.y}}, {{area.Right(), area.Top()}, color, {part.Right(), part.y}},
                 {{area.Right(), area.y}, color, {part.Right(), part.Top()}}, {{area.x, area.y}, color, {part.x, part.Top()}});
}

// Of a rectangle, what remains when it is filled from one side.
void Cut(Rect& area, Rect& part, FillFrom from, float amount) {
    // The old sizes are needed to move what is kept to its side. With a height of 100 and an
    // amount of 0.25, `Top` raises the area by 75 and leaves the part's start, while `Bottom`
    // leaves the area and starts the part three quarters down.
    float width = area.width, height = area.height, u = part.width, v = part.height;
    if (from == FillFrom::Left || from == FillFrom::Right) area.width *= amount, part.width *= amount;
    else area.height *= amount, part.height *= amount;
    if (from == FillFrom::Right) area.x += width - area.width, part.x += u - part.width;
    if (from == FillFrom::Top) area.y += height - area.height;
    if (from == FillFrom::Bottom) part.y += v - part.height;
}

// A fan round the middle, clockwise from the top.
void AddClock(Mesh& mesh, const Rect& area, const Rect& part, Color32 color, float amount) {
    auto at = [&](float x, float y) {  // parts of the area, y up
        return Vertex{{area.x + x * area.width, area.y + y * area.height}, color, {part.x + x * part.width, part.Top() - y * part.height}};
    };
    // The top middle stands twice, as start and end of the turn; the corners come at odd eighths
    // of it.
    constexpr std::array<Vec2, 6> kRim{{{0.5f, 1}, {1, 1}, {1, 0}, {0, 0}, {0, 1}, {0.5f, 1}}};
    constexpr std::array<float, 6> kTurn{0, 0.125f, 0.375f, 0.625f, 0.875f, 1};
    mesh.vertices.push_back(at(0.5f, 0.5f));
    for (std::size_t i = 0; i < kRim.size(); ++i) {
        bool last = kTurn[i] >= amount;
        Vec2 p = kRim[i];
        if (last && i > 0) {  // the ray meets this side of the rim
            float angle = amount * 2 * std::numbers::pi_v<float>, x = std::sin(angle), y = std::cos(angle);
            // Stretches the ray until its longer component is 0.5, the way from the middle to a
            // side. An amount of 0.25 gives the ray (1, 0), which ends at (1, 0.5), halfway down
            // the right side.
            float reach = 0.5f / std::max(std::abs(x), std::abs(y));
            p = {0.5f + x * reach, 0.5f + y * reach};
        }
        mesh.vertices.push_back(at(p.x, p.y));
        if (i > 0) {
            auto n = static_cast<std::uint32_t>(mesh.vertices.size());
            // Index 0 is the middle only if the mesh was empty before this fan.
            mesh.indices.insert(mesh.indices.end(), {0, n - 2, n - 1});
        }
        if (last && i > 0) break;
    }
}

}  // namespace

void Image::SetSprite(SpriteRef sprite) {
    if (sprite == m_sprite) return;
    // Sprites of equal size change places without a new layout; gaining or losing one needs it.
    // This must be asked before the old one is given up.
    if (!sprite || !m_sprite || sprite->size != m_sprite->size) Owner().MarkLayout();
    m_sprite = std::move(sprite);
    SetDirty();
}

void Image::SetTexture(std::shared_ptr<Texture> texture) {
    m_texture = std::move(texture);
    Owner().MarkLayout();
    SetDirty();
}

Vec2 Image::NativeSize() const {
    if (m_texture) return {static_cast<float>(m_texture->Width()), static_cast<float>(m_texture->Height())};
    return m_sprite ? m_sprite->size : Vec2{};
}

void Image::SetNativeSize() {
    Vec2 size = NativeSize();
    // Without a picture the node keeps the size it has.
    if (size == Vec2{}) return;
    Owner().SetWidth(size.x);
    Owner().SetHeight(size.y);
}

void Image::Build(Mesh& mesh) {
    Rect area = m_inset.Inside(Owner().LocalRect());
    Color32 color = m_color;
    bool fills = m_fill != FillFrom::None && m_fillAmount < 1;
    bool waits = !m_texture && !m_sprite && m_color == engine::Color{};
    if (waits || area.width <= 0 || area.height <= 0 || (fills && m_fillAmount <= 0)) return;
    // A texture set by itself is shown whole: the border stays zero, and its proportions are not
    // kept.
    Rect part{0, 0, 1, 1};
    Vec4 border;
    if (!m_texture && m_sprite && m_sprite->texture) {
        Vec2 texture{static_cast<float>(m_sprite->texture->Width()), static_cast<float>(m_sprite->texture->Height())};
        const Rect& r = m_sprite->area;
        part = {r.x / texture.x, r.y / texture.y, r.width / texture.x, r.height / texture.y};
        border = m_sprite->border;
        if (m_keepAspect && border == Vec4{} && m_sprite->size.x > 0 && m_sprite->size.y > 0) {
            // A sprite of 100 by 50 in an area of 200 by 200 takes the smaller scale, 2, and
            // leaves 50 free above and below.
            float scale = std::min(area.width / m_sprite->size.x, area.height / m_sprite->size.y);
            Vec2 size = m_sprite->size * scale, middle = area.Middle();
            area = {middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y};
        }
    }
    if (fills && m_fill == FillFrom::Clock) return AddClock(mesh, area, part, color, m_fillAmount);
    if (border == Vec4{}) {
        if (fills) Cut(area, part, m_fill, m_fillAmount);
        return AddPart(mesh, area, part, color);
    }
    // Nine parts: the corners keep their size, or shrink together when there is too little room.
    float room =
        std::min({1.f, border.x + border.z > 0 ? area.width / (border.x + border.z) : 1, border.y + border.w > 0 ? area.height / (border.y + border.w) : 1});
    // Texture coordinates for one unit of the sprite. There is a sprite here, since nothing else
    // sets a border.
    Vec2 unit = {part.width / m_sprite->size.x, part.height / m_sprite->size.y};
    std::array<float, 4> x{area.x, area.x + border.x * room, area.Right() - border.z * room, area.Right()};
    std::array<float, 4> u{part.x, part.x + border.x * unit.x, part.Right() - border.z * unit.x, part.Right()};
    // Rows run from the top down, as in `v`, so a cell's lower edge is the next entry.
    std::array<float, 4> y{area.Top(), area.Top() - border.w * room, area.y + border.y * room, area.y};
    std::array<float, 4> v{part.y, part.y + border.w * unit.y, part.Top() - border.y * unit.y, part.Top()};
    Rect shown = area;
    if (fills) {
        Rect unused;
        Cut(shown, unused, m_fill, m_fillAmount);
    }
    for (std::size_t row = 0; row < 3; ++row)
        for (std::size_t column = 0; column < 3; ++column) {
            Rect cell{x[column], y[row + 1], x[column + 1] - x[column], y[row] - y[row + 1]};
            Rect from{u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]};
            // Where there is less room than the sprite has, a piece of its middle will do: squeezed it would look
            // blurred.
            if (column == 1) from.width = std::min(from.width, cell.width * unit.x);
            if (row == 1) from.height = std::min(from.height, cell.height * unit.y);
            if (fills && cell.width > 0 && cell.height > 0) {
                // Which shares of the cell are shown. In an area 100 wide, half filled from the
                // left, a cell from 20 to 80 gets 0 and 0.5; one from 80 to 100 gets 0 twice, and
                // `AddPart` drops it.
                float left = std::clamp((shown.x - cell.x) / cell.width, 0.f, 1.f), right = std::clamp((shown.Right() - cell.x) / cell.width, 0.f, 1.f);
                float low = std::clamp((shown.y - cell.y) / cell.height, 0.f, 1.f), high = std::clamp((shown.Top() - cell.y) / cell.height, 0.f, 1.f);
                from = {from.x + left * from.width, from.y + (1 - high) * from.height, (right - left) * from.width, (high - low) * from.height};
                cell = {cell.x + left * cell.width, cell.y + low * cell.height, (right - left) * cell.width, (high - low) * cell.height};
            }
            AddPart(mesh, cell, from, color);
        }
}

}  // namespace engine

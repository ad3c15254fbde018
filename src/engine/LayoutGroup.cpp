/*
 * Lines children up in one row or column, or in rows that wrap. Placed picks the children that
 * count, the groups add up their sizes, and Place pins each one to the group's upper left corner.
 * Preferred sizes and Arrange use the same sums, so a line that gets its preferred size has no
 * room to spare.
 */
#include "LayoutGroup.h"

#include <algorithm>
#include <limits>

namespace engine {
namespace {

const RegisterComponent<HorizontalGroup> registeredHorizontal;
const RegisterComponent<VerticalGroup> registeredVertical;
const RegisterComponent<GridGroup> registeredGrid;

// What comes before something that stands in `room` more than it needs.
float Before(Align align, float room) { return align == Align::Start ? 0 : align == Align::End ? room : room / 2; }

}  // namespace

std::vector<Node*> LayoutGroup::Placed() const {
    std::vector<Node*> placed;
    placed.reserve(Owner().ChildNodes().size());
    for (const auto& child : Owner().ChildNodes()) {
        if (!child->Active() || !child->HasRect()) continue;
        const RectAnchors& anchors = child->Anchors();
        // Anchors must meet on both axes: a child stretched along just one is left out, too.
        if (anchors.anchorMin == anchors.anchorMax) placed.push_back(child.get());
    }
    return placed;
}

void LayoutGroup::Place(Node& child, Vec2 corner) const {
    RectAnchors anchors = child.Anchors();
    anchors.anchorMin = anchors.anchorMax = {0, 1};
    // With both anchors on one point sizeDelta is the size. 100 x 40 with its pivot in the middle
    // and corner (10, 20) gets (10 + 50, -20 - 20) = (60, -40).
    anchors.position = Vec2{corner.x, -corner.y} + anchors.sizeDelta * (anchors.pivot - Vec2{0, 1});
    child.SetAnchors(anchors);
}

// ---- one line

Vec2 LineGroup::Room() const {
    Vec2 room;
    int count = 0;
    for (const Node* child : Placed()) {
        Vec2 size = child->Size();
        room = m_vertical ? Vec2{std::max(room.x, size.x), room.y + size.y} : Vec2{room.x + size.x, std::max(room.y, size.y)};
        ++count;
    }
    // Three children of 50 with a spacing of 10 need 150 + 20; without children the gaps are 0,
    // not negative.
    float gaps = m_spacing * static_cast<float>(std::max(0, count - 1));
    return room + (m_vertical ? Vec2{0, gaps} : Vec2{gaps, 0});
}

float LineGroup::PreferredWidth() const { return Room().x + m_padding.Sum().x; }
float LineGroup::PreferredHeight(float) const { return Room().y + m_padding.Sum().y; }

void LineGroup::Arrange() {
    // `spare` is negative when the children need more than there is; they then stick out at the
    // end, on both sides or at the start, as m_along says.
    Vec2 left = Owner().Size() - m_padding.Sum(), spare = left - Room();
    Vec2 corner{m_padding.left, m_padding.top};
    (m_vertical ? corner.y : corner.x) += Before(m_along, m_vertical ? spare.y : spare.x);
    for (Node* child : Placed()) {
        Vec2 size = child->Size();
        float across = Before(m_across, m_vertical ? left.x - size.x : left.y - size.y);
        Place(*child, corner + (m_vertical ? Vec2{across, 0} : Vec2{0, across}));
        (m_vertical ? corner.y : corner.x) += m_spacing + (m_vertical ? size.y : size.x);
    }
}

// ---- grid

std::vector<GridGroup::Row> GridGroup::Rows(const std::vector<Node*>& children, float width) const {
    std::vector<Row> rows;
    float room = width - m_padding.Sum().x + 0.01f;  // sums of floats
    for (std::size_t i = 0; i < children.size(); ++i) {
        Vec2 size = SizeOf(*children[i]);
        // A row takes its first child even if that alone is too wide, so no row is empty.
        if (rows.empty() || rows.back().size.x + Spacing().x + size.x > room) {
            rows.push_back({i, 1, size});
        } else {
            Row& row = rows.back();
            row.size = {row.size.x + Spacing().x + size.x, std::max(row.size.y, size.y)};
            ++row.count;
        }
    }
    return rows;
}

float GridGroup::PreferredWidth() const {
    float widest = 0;
    for (const Row& row : Rows(Placed(), std::numeric_limits<float>::infinity())) widest = std::max(widest, row.size.x);
    return widest + m_padding.Sum().x;
}

float GridGroup::PreferredHeight(float width) const {
    float height = m_padding.Sum().y;
    std::vector<Row> rows = Rows(Placed(), width);
    for (const Row& row : rows) height += row.size.y;
    // The count is unsigned, so it is held at 1 or more before 1 is taken off; an empty grid is as
    // high as its padding.
    return height + Spacing().y * static_cast<float>(std::max<std::size_t>(rows.size(), 1) - 1);
}

void GridGroup::Arrange() {
    std::vector<Node*> children = Placed();
    float y = m_padding.top, width = Owner().Width();
    for (const Row& row : Rows(children, width)) {
        // Each row is aligned by itself: 200 in a group of 330 with 10 padding on both sides
        // starts at 10 + 110 / 2 = 65 for Middle.
        float x = m_padding.left + Before(m_along, width - m_padding.Sum().x - row.size.x);
        for (std::size_t i = row.first; i < row.first + row.count; ++i) {
            if (m_cellSize != Vec2{}) children[i]->SetSizeDelta(m_cellSize);
            Vec2 size = children[i]->Size();
            Place(*children[i], {x, y + Before(m_across, row.size.y - size.y)});
            x += size.x + Spacing().x;
        }
        y += row.size.y + Spacing().y;
    }
}

}  // namespace engine

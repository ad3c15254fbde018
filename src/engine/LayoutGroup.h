// Groups that place their children one after the other. Hidden children take no room; one that stretches with the group
// lies over it and takes none either.
#pragma once
#include "ContentSize.h"
#include "Insets.h"
#include "Node.h"

namespace engine {

enum class Align { Start, Middle, End };
inline auto EnumNames(Align) { return std::vector<std::string_view>{"Start", "Middle", "End"}; }

class LayoutGroup : public Component, public Content {
public:
    const Insets& Padding() const { return m_padding; }
    void SetPadding(const Insets& padding) { Set(m_padding, padding); }
    // Where the row of children stands in the room that is left, and each child across the row.
    Align Along() const { return m_along; }
    void SetAlong(Align along) { Set(m_along, along); }

    static void Fields(auto field) {
        field("padding", &LayoutGroup::m_padding);
        field("along", &LayoutGroup::m_along);
        field("across", &LayoutGroup::m_across);
    }

protected:
    template <class T> void Set(T& field, const T& value) {
        if (field == value) return;
        field = value;
        Owner().MarkLayout();
    }
    std::vector<Node*> Placed() const;
    // `corner` leads from the group's upper left corner to the child's, y down.
    void Place(Node& child, Vec2 corner) const;

    Insets m_padding;
    Align m_along = Align::Start, m_across = Align::Middle;
};

class LineGroup : public LayoutGroup {
public:
    float Spacing() const { return m_spacing; }
    void SetSpacing(float spacing) { Set(m_spacing, spacing); }
    float PreferredWidth() const override;
    float PreferredHeight(float width) const override;

    static void Fields(auto field) {
        LayoutGroup::Fields(field);
        field("spacing", &LineGroup::m_spacing);
    }

protected:
    explicit LineGroup(bool vertical) : m_vertical(vertical) {}
    void Arrange() override;

private:
    Vec2 Room() const;
    float m_spacing = 0;
    bool m_vertical;
};

class HorizontalGroup : public LineGroup {
public:
    HorizontalGroup() : LineGroup(false) {}
};
class VerticalGroup : public LineGroup {
public:
    VerticalGroup() : LineGroup(true) {}
};

// Rows from left to right, the next one below. With a cell size every child gets it; without one they keep their own.
class GridGroup : public LayoutGroup {
public:
    void SetCellSize(Vec2 size) { Set(m_cellSize, size); }
    Vec2 Spacing() const { return {m_spacing.left, m_spacing.top}; }
    void SetSpacing(Vec2 spacing) { Set(m_spacing, Insets{spacing.y, spacing.x, spacing.y, spacing.x}); }
    float PreferredWidth() const override;
    float PreferredHeight(float width) const override;

    static void Fields(auto field) {
        LayoutGroup::Fields(field);
        field("spacing", &GridGroup::m_spacing);  // between rows, between columns
        field("cellSize", &GridGroup::m_cellSize);
    }

protected:
    void Arrange() override;

private:
    struct Row {
        std::size_t first, count;
        Vec2 size;
    };
    std::vector<Row> Rows(const std::vector<Node*>& children, float width) const;
    Vec2 SizeOf(const Node& child) const { return m_cellSize == Vec2{} ? child.Size() : m_cellSize; }
    Insets m_spacing;
    Vec2 m_cellSize;
};

}  // namespace engine

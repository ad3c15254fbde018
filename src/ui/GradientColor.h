// Tints a graphic from its top to its bottom and from its left to its right: all of it at once, or letter by letter.
#pragma once
#include <algorithm>

#include "engine/Graphic.h"

// Holds the settings of the tint and marks the graphic dirty when a setter changes one of them;
// Modify then applies them to the mesh. The vertical and the horizontal mix are multiplied with
// each other and with the vertex's own colour, so a pair of opaque whites leaves that direction
// without effect.
class GradientColor : public engine::MeshEffect {
public:
    engine::Color colorTop() const { return m_colorTop; }
    engine::Color colorBottom() const { return m_colorBottom; }
    engine::Color colorLeft() const { return m_colorLeft; }
    engine::Color colorRight() const { return m_colorRight; }
    void SetColorTop(engine::Color color) { Set(m_colorTop, color); }
    void SetColorBottom(engine::Color color) { Set(m_colorBottom, color); }
    void SetColorLeft(engine::Color color) { Set(m_colorLeft, color); }
    void SetColorRight(engine::Color color) { Set(m_colorRight, color); }
    // From -1 to 1: moves the mix towards the lower or left colour, or towards the other.
    float gradientOffsetVertical() const { return m_gradientOffsetVertical; }
    float gradientOffsetHorizontal() const { return m_gradientOffsetHorizontal; }
    // Clamped before it is compared, so 1.5 is stored as 1 and a second 1.5 changes nothing. At 1
    // the whole height gets the top colour, at -1 the bottom one.
    void SetGradientOffsetVertical(float offset) { Set(m_gradientOffsetVertical, std::clamp(offset, -1.f, 1.f)); }
    void SetGradientOffsetHorizontal(float offset) { Set(m_gradientOffsetHorizontal, std::clamp(offset, -1.f, 1.f)); }
    bool splitTextGradient() const { return m_splitTextGradient; }
    // When split, each run of six indices has its own bounds and so the full gradient; this suits
    // meshes that spend two triangles on a letter.
    void SetSplitTextGradient(bool split) { Set(m_splitTextGradient, split); }

    // Marks the graphic dirty without comparing anything, for cases where a field was changed
    // without its setter.
    void Refresh() { SetDirty(); }
    void Modify(engine::Mesh& mesh) override;

    // Hands out pointers to the members themselves. Values written through them pass by Set, so
    // offsets are not clamped on storing and no refresh follows; Mix still limits the resulting
    // share.
    static void Fields(auto field) {
        field("m_colorTop", &GradientColor::m_colorTop);
        field("m_colorBottom", &GradientColor::m_colorBottom);
        field("m_colorLeft", &GradientColor::m_colorLeft);
        field("m_colorRight", &GradientColor::m_colorRight);
        field("m_gradientOffsetVertical", &GradientColor::m_gradientOffsetVertical);
        field("m_gradientOffsetHorizontal", &GradientColor::m_gradientOffsetHorizontal);
        field("m_splitTextGradient", &GradientColor::m_splitTextGradient);
    }

private:
    // An equal value returns early, so a caller may set the same colour in each frame without
    // making the graphic dirty. The field is written before Refresh, so the new value is in place
    // when the graphic is marked.
    template <class T> void Set(T& field, T value) {
        if (field == value) return;
        field = value;
        Refresh();
    }
    engine::Color m_colorTop, m_colorBottom, m_colorLeft, m_colorRight;
    float m_gradientOffsetVertical = 0, m_gradientOffsetHorizontal = 0;
    bool m_splitTextGradient = false;
};

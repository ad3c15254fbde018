// A text on a node of the world, around the node's place.
#pragma once
#include "Renderer.h"
#include "TextLayout.h"

namespace engine {

class WorldText : public Renderer {
public:
    const std::string& Text() const { return m_text; }
    void SetText(std::string text) { m_text = std::move(text); }
    engine::Color Color() const { return m_color; }
    void SetColor(engine::Color color) { m_color = color; }
    // Of the text's corners, each multiplied with its colour: upper left, upper right, lower left, lower right.
    void SetCornerColors(const engine::Color (&colors)[4]) { std::copy(colors, colors + 4, m_corners); }

    static void Fields(auto field) {
        Renderer::Fields(field);
        field("text", &WorldText::m_text);
        field("color", &WorldText::m_color);
        field("size", &WorldText::m_size);
        field("bold", &WorldText::m_bold);
        field("outline", &WorldText::m_outline);
    }

protected:
    void Draw(DrawList& list) override;

private:
    std::string m_text;
    engine::Color m_color, m_corners[4];
    float m_size = 0.25f;  // in world units
    bool m_bold = true;
    engine::Color m_outline{0, 0, 0, 0};  // a dark one keeps every text readable on every ground
    Mesh m_mesh;
    // What the mesh shows.
    struct Built {
        std::string text;
        engine::Color corners[4];
        float size = 0;
        bool bold = false;
        friend bool operator==(const Built&, const Built&) = default;
    } m_built;
};

}  // namespace engine

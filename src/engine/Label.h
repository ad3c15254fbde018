// A text in a rectangle.
#pragma once
#include "ContentSize.h"
#include "Graphic.h"
#include "Insets.h"
#include "Node.h"
#include "TextLayout.h"

namespace engine {

class Label : public Graphic, public Content {
public:
    Label() { m_takesHits = false; }

    const std::string& Text() const { return m_text; }
    void SetText(std::string_view text);
    float FontSize() const { return m_size; }
    void SetFontSize(float size) { Set(m_size, size); }
    bool Bold() const { return m_bold; }
    void SetBold(bool bold) { Set(m_bold, bold); }
    // Whether <color=#RRGGBB> colours.
    bool Markup() const { return m_markup; }
    void SetMarkup(bool markup) { Set(m_markup, markup); }
    TextAnchor Alignment() const { return m_align; }
    void SetAlignment(TextAnchor align) { Set(m_align, align); }
    float LineSpacing() const { return m_lineSpacing; }
    // Else a line may leave the rectangle at its sides.
    bool Wrap() const { return m_wrap; }
    void SetWrap(bool wrap) { Set(m_wrap, wrap); }
    // Whether lines below the rectangle are left out.
    bool Clip() const { return m_clip; }
    void SetClip(bool clip) { Set(m_clip, clip); }
    // Takes the largest size between the two with which all of it fits.
    bool BestFit() const { return m_bestFit; }
    const Insets& Padding() const { return m_padding; }
    void SetPadding(Insets padding) { Set(m_padding, padding); }

    // What the text needs, right after it was set.
    float PreferredWidth() const override;
    float PreferredHeight(float width) const override;
    float PreferredHeight() const { return PreferredHeight(Owner().Width()); }

    // Lines and characters as they stand in the rectangle.
    const TextLayout& LastLayout();

    static void Fields(auto field) {
        Graphic::Fields(field);
        field("text", &Label::m_text);
        field("size", &Label::m_size);
        field("bold", &Label::m_bold);
        field("markup", &Label::m_markup);
        field("align", &Label::m_align);
        field("lineSpacing", &Label::m_lineSpacing);
        field("wrap", &Label::m_wrap);
        field("clip", &Label::m_clip);
        field("bestFit", &Label::m_bestFit);
        field("minSize", &Label::m_minSize);
        field("maxSize", &Label::m_maxSize);
        field("padding", &Label::m_padding);
        field("underline", &Label::m_underline);
        field("outline", &Label::m_outline);
    }

protected:
    void Build(Mesh& mesh) override;
    // What is laid out; a derived class may leave something out of the text.
    virtual const std::string& ShownText() const { return m_text; }

private:
    template <class T> void Set(T& field, T value) {
        if (field == value) return;
        field = value;
        Changed();
    }
    void Changed();
    TextStyle Style() const;
    void Underline(Mesh& mesh) const;

    std::string m_text;
    float m_size = 22, m_lineSpacing = 1, m_minSize = 10, m_maxSize = 40;
    bool m_bold = false, m_markup = true, m_wrap = false, m_clip = false, m_bestFit = false, m_underline = false;
    TextAnchor m_align = TextAnchor::MiddleLeft;
    engine::Color m_outline{0, 0, 0, 0};  // that its style gives it; the component `Outline` is for code
    Insets m_padding;
    TextLayout m_layout;
    // What it needs at this width; measured when somebody asks.
    mutable Vec2 m_needs;
    mutable float m_needsAt = -1;
};

}  // namespace engine

#include "Label.h"

#include <algorithm>
#include <limits>

#include "TextEffects.h"

namespace engine {
namespace {

const RegisterComponent<Label> registered;

}  // namespace

void Label::SetText(std::string_view text) {
    if (text == m_text) return;
    m_text = text;
    Changed();
}

// What stands around the label is laid out anew only when its size follows the text.
void Label::Changed() {
    m_needsAt = -1;
    if (Ref<SizeToContent> fit = Owner().Get<SizeToContent>()) Owner().MarkLayout();
    SetDirty();
}

TextStyle Label::Style() const { return {m_size, m_bold, m_color, m_markup, m_align, m_lineSpacing, m_wrap, m_clip, m_bestFit, m_minSize, m_maxSize}; }

float Label::PreferredWidth() const {
    constexpr float kAnyWidth = std::numeric_limits<float>::infinity();
    PreferredHeight(kAnyWidth);
    return m_needs.x;
}

float Label::PreferredHeight(float width) const {
    if (m_needsAt != width) {
        m_needs = TextLayout::Preferred(ShownText(), Style(), width - m_padding.Sum().x) + m_padding.Sum();
        m_needsAt = width;
    }
    return m_needs.y;
}

const TextLayout& Label::LastLayout() {
    GetMesh();
    return m_layout;
}

void Label::Build(Mesh& mesh) {
    m_layout.Build(ShownText(), Style(), m_padding.Inside(Owner().LocalRect()));
    mesh = m_layout.Quads();
    if (m_underline) Underline(mesh);
    if (m_outline.a > 0) AddOutline(mesh, m_outline, {1.5f, 1.5f});
}

void Label::Underline(Mesh& mesh) const {
    const auto& characters = m_layout.Characters();
    for (std::size_t i = 0; i < m_layout.Lines().size(); ++i) {
        const TextLine& line = m_layout.Lines()[i];
        if (line.first >= characters.size() || line.width <= 0) continue;
        float thick = std::max(1.5f, m_size / 12), top = line.baseline - 0.2f * m_size, x = characters[line.first].x;
        mesh.AddQuad({{x, top}, m_color, {}}, {{x + line.width, top}, m_color, {}}, {{x + line.width, top - thick}, m_color, {}},
                     {{x, top - thick}, m_color, {}});
    }
}

}  // namespace engine

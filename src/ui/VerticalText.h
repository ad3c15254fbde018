// Sets the label on its node in columns, each read from top to bottom.
#pragma once
#include <array>
#include <string_view>

#include "engine/Label.h"

enum class HorizontalAlignment { LeftToRight, RightToLeft };  // of the columns
enum class VerticalAlignment { UpperToLower, LowerToUpper };  // of the letters in one
constexpr std::array<std::string_view, 2> EnumNames(HorizontalAlignment) { return {"LeftToRight", "RightToLeft"}; }
constexpr std::array<std::string_view, 2> EnumNames(VerticalAlignment) { return {"UpperToLower", "LowerToUpper"}; }

class VerticalText : public engine::MeshEffect {
public:
    float textSpacing = 1;  // between the middles of two letters, in font sizes
    HorizontalAlignment hAlign = HorizontalAlignment::LeftToRight;
    VerticalAlignment vAlign = VerticalAlignment::UpperToLower;

    void Modify(engine::Mesh& mesh) override;

    static void Fields(auto field) {
        field("textSpacing", &VerticalText::textSpacing);
        field("hAlign", &VerticalText::hAlign);
        field("vAlign", &VerticalText::vAlign);
    }

private:
    struct VyxLineInfo {
        std::vector<std::size_t> charIdxs;
    };
    void FillColumns(const engine::Label& label, const engine::TextLayout& layout, float spacingY);
    std::vector<VyxLineInfo> m_vyxLines;
};

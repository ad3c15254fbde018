// How a rich text is laid out.
#pragma once
#include <algorithm>
#include <array>
#include <string>
#include <string_view>

#include "engine/Math.h"

enum class TextPivotType : std::int32_t { None, Left, Right, Center };  // none: left
constexpr std::array<std::string_view, 4> EnumNames(TextPivotType) { return {"None", "Left", "Right", "Center"}; }

struct RTIParam {
    explicit RTIParam(std::string_view content) : Content(content) {}
    RTIParam(std::string_view content, TextPivotType pivotType, std::int32_t fontSize, std::int32_t iconSize)
        : Content(content), PivotType(pivotType), FontSize(fontSize), IconSize(iconSize) {}

    std::string Content;
    TextPivotType PivotType = TextPivotType::Center;
    std::int32_t FontSize = 22;
    bool RichText = true;           // whether colours show
    std::int32_t IconSize = 24;     // the height of icons and expressions
    std::int32_t TextSpaceY = 0;    // height of a row of text beyond the font size
    std::int32_t OneLineWidth = 0;  // 0 or less: rows may be of any width
    bool m_shadowEffect = false, m_outlineEffect = false;
    engine::Color EffColor{0, 0, 0, 1}, TextColor{0, 0, 0, 1};

    void SetColor(engine::Color color) { TextColor = color; }
    // A letter and an icon must always fit.
    void CheckValidWidth() {
        if (OneLineWidth > 0) OneLineWidth = std::max({OneLineWidth, FontSize, IconSize});
    }
};

// A run of a rich text: letters of one colour, an icon, an expression or a link.
#pragma once
#include <any>
#include <string>
#include <string_view>
#include <vector>

enum class TextFormatType : std::int32_t { None, Color, Face, Icon, Link, ColorClose };

struct TextGrammarData {
    TextFormatType type = TextFormatType::None;
    std::string formatString;  // the colour ("#": the text's own), the expression's code, the icon's sprite or the link
                               // as written
    std::string text;          // the letters
    std::any parmValue;        // what links are handed

    // What is none of these is text as typed; so is a bracket or a colour that nothing closes.
    static std::vector<TextGrammarData> Parse(std::string_view content, const std::any& exData);
};

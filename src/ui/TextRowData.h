// A row of a rich text, while it is put together.
#pragma once
#include <algorithm>
#include <vector>

#include "TextGrammarData.h"
#include "engine/Node.h"

struct TextElemData {
    TextFormatType type;
    engine::Ref<engine::Node> rect;
};

struct TextRowData {
    std::int32_t rowWidth = 0, rowHeight = 0;
    std::vector<TextElemData> listElemData;  // from left to right

    void AddElem(TextFormatType type, engine::Ref<engine::Node> rect) { listElemData.push_back({type, std::move(rect)}); }
    void SetHeight(std::int32_t height, std::int32_t spaceY) { rowHeight = std::max(rowHeight, height + spaceY); }
};

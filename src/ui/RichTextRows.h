// Puts the runs of a rich text into rows. The children of its last layout serve again, in their order; those that are
// left over end with this.
#pragma once
#include "RichTextItem.h"
#include "TextRowData.h"

class RichTextRows {
public:
    RichTextRows(RichTextItem& item, const RTIParam& param);
    ~RichTextRows();
    // The number of rows.
    std::int32_t Build(const std::vector<TextGrammarData>& runs);

private:
    template <class T>
    struct Spare {
        std::vector<engine::Ref<T>> all;
        std::size_t used = 0;
    };
    template <class T>
    engine::Ref<T> Take(Spare<T>& spare, std::vector<engine::Ref<T>>& list, const char* name);
    void Add(const TextGrammarData& run);
    void AddLink(const TextGrammarData& run);
    void AddImage(const TextGrammarData& run);
    // Calls `add(letters, width)` for each part of the text that fits its row.
    template <class F>
    void AddLetters(std::string_view text, bool isPlain, F add);
    void AddLabel(TextFormatType type, VyxText& label, float width);
    void Place(float width);

    RichTextItem& m_item;
    const RTIParam& m_param;
    std::vector<TextRowData> m_rows;
    Spare<VyxText> m_labels;
    Spare<VyxImage> m_images;
    Spare<VyxLinkText> m_links;
};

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
    struct Piece {  // letters of one kind, or an image
        TextFormatType type;
        std::string text, color;  // no colour: the text's own
        std::shared_ptr<IVyxLinkParam> link;
        engine::Ref<VyxImage> image;
    };
    struct Letter {
        char32_t character;
        std::size_t piece, begin, end;  // where it stands in the piece's text
        float advance = 0;
        bool mayBegin = false;  // a row
    };
    template <class T> struct Spare {
        std::vector<engine::Ref<T>> all;
        std::size_t used = 0;
    };
    template <class T> engine::Ref<T> Take(Spare<T>& spare, std::vector<engine::Ref<T>>& list, const char* name);
    void Read(Piece piece);
    void ReadLink(const TextGrammarData& run);
    void ReadImage(const TextGrammarData& run);
    void Wrap();
    void AddRow(std::size_t first, std::size_t end);
    void AddLabel(const Piece& piece, std::string_view letters, float width);
    void AddImage(const Piece& piece);
    void AddLabel(TextFormatType type, VyxText& label, float width);
    void Place(float width);

    RichTextItem& m_item;
    const RTIParam& m_param;
    std::vector<Piece> m_pieces;
    std::vector<Letter> m_letters;
    std::vector<TextRowData> m_rows;
    Spare<VyxText> m_labels;
    Spare<VyxImage> m_images;
    Spare<VyxLinkText> m_links;
};

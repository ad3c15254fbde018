// A text with colours, icons, animated expressions and links: chat lines, bubbles, tips. It breaks the text into rows
// itself and makes a child for each piece; its own size is that of the rows, final at once.
//
//     m_richText->UpdateLabel("<color=#F2B84B>Anna</color>: [happy] meet me at the [icon_bell]");
#pragma once
#include <any>

#include "ExpressionFrameData.h"
#include "RTIParam.h"
#include "VyxImage.h"
#include "VyxLinkText.h"

// An expression on the screen.
struct ExpressionRunData {
    engine::Ref<engine::Image> m_img;
    engine::Ref<const ExpressionFrameData> m_frameData;
    std::size_t m_frameIdx = 0;  // shown at the next step

    void NextFrame();
};

class RichTextItem : public engine::Component {
public:
    template <class T> using Ref = engine::Ref<T>;

    // ---- set by the template
    std::int32_t m_fontSize = 22, m_iconSize = 24;
    bool m_richText = true;
    engine::Color m_fontColor;
    TextPivotType m_textPivotType = TextPivotType::None;
    std::int32_t m_textSpaceY = 8;    // letters need a third more than their size
    std::int32_t m_oneLineWidth = 0;  // 0: no limit
    bool m_shadowEffect = false, m_outlineEffect = false;
    engine::Color m_effColor{0, 0, 0, 1};
    engine::Vec2 IconOffset;
    bool m_bold = false;

    void UpdateLabel(std::string_view content);
    // With the template's settings in place of all but the content, or with the parameter's own.
    void UpdateLabel(std::shared_ptr<RTIParam> param, bool bUseTemplateData = false);
    // What the links of the next text are handed.
    void UpdateExData(std::any object) { m_exData = std::move(object); }
    // Seconds a picture.
    void SetEmojiSpeed(float seconds) { EXPRESSION_FRAME_STRIDE_TIME = seconds; }

    Ref<engine::Node> RectTrans() const { return &Owner(); }
    engine::Vec2 Size() const { return Owner().Size(); }
    float Width() const { return Owner().Width(); }
    float Height() const { return Owner().Height(); }
    std::int32_t ContentRowNum() const { return m_contentRowNum; }
    void SetContentRowNum(std::int32_t rows) { m_contentRowNum = rows; }

    // Icons and expressions, in the order of the text.
    std::int32_t GetImageCnt() const { return static_cast<std::int32_t>(m_listIcon.size()); }
    Ref<VyxImage> GetImageByIdx(std::int32_t index) const;

    static void Fields(auto field) {
        field("m_fontSize", &RichTextItem::m_fontSize);
        field("m_iconSize", &RichTextItem::m_iconSize);
        field("m_richText", &RichTextItem::m_richText);
        field("m_fontColor", &RichTextItem::m_fontColor);
        field("m_textPivotType", &RichTextItem::m_textPivotType);
        field("m_textSpaceY", &RichTextItem::m_textSpaceY);
        field("m_oneLineWidth", &RichTextItem::m_oneLineWidth);
        field("m_shadowEffect", &RichTextItem::m_shadowEffect);
        field("m_outlineEffect", &RichTextItem::m_outlineEffect);
        field("m_effColor", &RichTextItem::m_effColor);
        field("IconOffset", &RichTextItem::IconOffset);
        field("bold", &RichTextItem::m_bold);
    }

protected:
    void Wake() override { HangAt(m_textPivotType); }
    void LateUpdate() override;

private:
    friend class RichTextRows;
    void UseTemplateData(RTIParam& param) const;
    // The edge at which the rows begin keeps its place when the text gets longer; its x is the node's.
    void HangAt(TextPivotType edge);
    std::shared_ptr<RTIParam> m_rtParam;
    std::vector<Ref<VyxText>> m_listLabel;
    std::vector<Ref<VyxImage>> m_listIcon;
    std::vector<Ref<VyxLinkText>> m_listLink;
    std::vector<ExpressionRunData> m_listExpRunData;
    std::any m_exData;
    float m_runTime = 0, EXPRESSION_FRAME_STRIDE_TIME = 0.15f;
    std::int32_t m_contentRowNum = 0;
};

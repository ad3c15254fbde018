/*
 * Lays out a rich text when it is set and steps its expressions from then on. UpdateLabel
 * completes the parameter, parses the content and has RichTextRows build the rows, which also
 * fills the list of running expressions. LateUpdate advances that list by a timer, at most one
 * picture a frame.
 */
#include "RichTextItem.h"

#include "RichTextCfgHelper.h"
#include "RichTextRows.h"
#include "engine/Clock.h"

static const engine::RegisterComponent<RichTextItem> registered;

void ExpressionRunData::NextFrame() {
    const auto& frames = m_frameData->m_listFrameIcon;
    if (frames.empty() || !m_img) return;
    RichTextCfgHelper::SetSprite(m_img, frames[m_frameIdx % frames.size()].second);
    m_frameIdx = (m_frameIdx + 1) % frames.size();
}

void RichTextItem::UseTemplateData(RTIParam& param) const {
    param.PivotType = m_textPivotType;
    param.FontSize = m_fontSize;
    param.IconSize = m_iconSize;
    param.TextColor = m_fontColor;
    param.TextSpaceY = m_textSpaceY;
    param.OneLineWidth = m_oneLineWidth;
    param.m_shadowEffect = m_shadowEffect;
    param.m_outlineEffect = m_outlineEffect;
    param.EffColor = m_effColor;
    param.RichText = m_richText;
}

void RichTextItem::HangAt(TextPivotType edge) {
    engine::Node& node = Owner();
    const engine::Vec2 pivot{edge == TextPivotType::Center ? 0.5f : edge == TextPivotType::Right ? 1.f : 0.f, 1};
    if (pivot == node.Pivot()) return;
    // The world place of the new pivot is worked out before the pivot changes and set after it, so
    // the rectangle stays where it is. From x 0 to 0.5 at a width of 100, that place lies 50 to
    // the right.
    const engine::Vec3 place = node.ToWorld(engine::Vec3(node.Size() * (pivot - node.Pivot())));
    node.SetPivot(pivot);
    node.SetPosition(place);
}

void RichTextItem::UpdateLabel(std::string_view content) { UpdateLabel(std::make_shared<RTIParam>(content), true); }

void RichTextItem::UpdateLabel(std::shared_ptr<RTIParam> param, bool bUseTemplateData) {
    if (!param) param = std::make_shared<RTIParam>("");
    if (bUseTemplateData) UseTemplateData(*param);
    param->CheckValidWidth();
    HangAt(param->PivotType);
    m_rtParam = std::move(param);
    // Must be empty before the build, which appends to it.
    m_listExpRunData.clear();
    m_contentRowNum = RichTextRows(*this, *m_rtParam).Build(TextGrammarData::Parse(m_rtParam->Content, m_exData));
    m_runTime = 0;
    for (ExpressionRunData& expression : m_listExpRunData) expression.NextFrame();
}

engine::Ref<VyxImage> RichTextItem::GetImageByIdx(std::int32_t index) const {
    return index >= 0 && index < GetImageCnt() ? m_listIcon[static_cast<std::size_t>(index)] : nullptr;
}

void RichTextItem::LateUpdate() {
    if (m_listExpRunData.empty()) return;
    if (m_runTime >= EXPRESSION_FRAME_STRIDE_TIME) {
        // Keeps the remainder: 0.17 seconds at a stride of 0.15 leave 0.02 for the next picture.
        m_runTime -= EXPRESSION_FRAME_STRIDE_TIME;
        for (ExpressionRunData& expression : m_listExpRunData) expression.NextFrame();
    }
    m_runTime += engine::Clock::DeltaTime();
}

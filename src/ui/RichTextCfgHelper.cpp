/*
 * Answers the lookups of rich texts from static tables that they share: expressions by code,
 * atlases by sprite name, and link parameters from the registered creator.
 */
#include "RichTextCfgHelper.h"

#include "BSpriteMgr.h"

engine::Ref<const ExpressionFrameData> RichTextCfgHelper::GetExpressionData(std::string_view code) {
    // The result points into the map, whose entries stay in place when others are added.
    auto known = m_dicExpression.find(code);
    return known == m_dicExpression.end() ? nullptr : &std::as_const(known->second);
}

void RichTextCfgHelper::AddExpressData(std::string_view code, std::string atlasName, std::string iconName, std::int32_t frameNo) {
    // The first frame of a code creates its expression; later ones join it.
    m_dicExpression[std::string(code)].AddOneFrameIcon(frameNo, std::move(atlasName), std::move(iconName));
}

std::shared_ptr<IVyxLinkParam> RichTextCfgHelper::CreateLinkParam(std::string_view token) {
    std::shared_ptr<IVyxLinkParam> param = LinkParamCreator ? LinkParamCreator->CreateParam() : nullptr;
    if (param) param->InitParam(token, {});
    return param;
}

void RichTextCfgHelper::SetSprite(const engine::Ref<engine::Image>& image, std::string_view spriteName) { BSpriteMgr::Instance().SetSprite(image, spriteName); }

const std::string& RichTextCfgHelper::GetAtlasName(std::string_view spriteName) {
    auto special = m_specialSpriteAtlasName.find(spriteName);
    // A sprite without an entry of its own belongs to the common atlas.
    return special == m_specialSpriteAtlasName.end() ? m_commonAtlasName : special->second;
}

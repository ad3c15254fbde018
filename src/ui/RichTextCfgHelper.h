// What the game registers at its start for all rich texts: expressions, icons, links.
#pragma once
#include <map>

#include "ExpressionFrameData.h"
#include "IVyxLinkParam.h"
#include "engine/Image.h"

class RichTextCfgHelper {
public:
    static inline std::string m_iconPrefix;  // how icons begin, "[icon_"; empty: there are none

    // By its code, the whole bracket "[happy]". None: there is no such expression.
    static engine::Ref<const ExpressionFrameData> GetExpressionData(std::string_view code);
    static void AddExpressData(std::string_view code, std::string atlasName, std::string iconName, std::int32_t frameNo);

    static void SetCreateLinkParamFunc(std::shared_ptr<IVyxLinkParamCreator> creator) { LinkParamCreator = std::move(creator); }
    static std::shared_ptr<IVyxLinkParam> CreateLinkParam(std::string_view token);

    static void SetSprite(const engine::Ref<engine::Image>& image, std::string_view spriteName);

    static void SetCommonAtlasName(std::string atlasName) { m_commonAtlasName = std::move(atlasName); }
    static void SetSpecialSpriteAtlas(std::string spriteName, std::string atlasName) { m_specialSpriteAtlasName[std::move(spriteName)] = std::move(atlasName); }
    static const std::string& GetAtlasName(std::string_view spriteName);

private:
    template <class T> using Names = std::map<std::string, T, std::less<>>;
    static inline std::shared_ptr<IVyxLinkParamCreator> LinkParamCreator;
    static inline Names<ExpressionFrameData> m_dicExpression;
    static inline Names<std::string> m_specialSpriteAtlasName;
    static inline std::string m_commonAtlasName;
};

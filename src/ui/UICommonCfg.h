// How things look that all windows show: colours by quality, names of icons, grades of credit, VIP names.
#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "engine/Node.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

enum class BattleResultShowBtnType : std::int32_t { AddFriend = 1, ThumbUp, Flower, Report, Max };

class UICommonCfg {
public:
    static inline std::function<bool()> IsMember = [] { return false; };  // the player has a VIP membership
    // Whether tabs show that only say "Coming soon".
    static inline bool ShowsComingSoon = false;

    // Once, when the lobby's data starts.
    static void Init();

    // A window's place on the screen: inside the margins of a notch.
    static void InitRectSize(engine::Node& rect);

    // ---- colours, as the text table writes them: six hexadecimal digits, or eight with the alpha
    static std::int32_t HexToDecimal(char ch);
    // Black for a text that is too short.
    static engine::Color ParseColor(std::string_view text, std::size_t offset = 0);
    static std::string GetColorText(std::int32_t qualityLv);
    static engine::Color GetQualityColor(std::int32_t qualityLv) { return ParseColor(GetColorText(qualityLv)); }
    static std::string GetColorDesc(std::string_view desc, std::int32_t qualityLv) { return GetColorDesc(GetColorText(qualityLv), desc); }
    static std::string GetColorDesc(std::string_view colorText, std::string_view desc);
    static std::string GetHeroNameOutlineColorByQuality(std::int32_t quality);
    static std::string GetHeroBoxHeroNameColorByQuality(std::int32_t quality);
    // The best quality's name shines in two colours.
    static void SetCaiSeQualityColor(engine::Ref<engine::Node> tran, std::int32_t color);
    // Without the tags that colour parts of it.
    static std::string RemoveColorFormat(std::string_view text);

    // ---- names of sprites and texts; empty for what is unknown
    static std::string GetRichIconName(std::string_view spriteName);
    static std::string GetCurrencyIconName(std::int32_t currencyType, bool isRichText);
    static std::string GetCurrencyName(std::int32_t currencyType);
    static std::string GetItemQualityImgName(std::int32_t qualityLv);
    static std::string GetBaoHuZhaoFuWenIcon(std::int32_t fuwenID, bool isGray);
    static std::string GetFuWenDiZuoImg(bool isSelect) { return isSelect ? "icon_fuwendizuo_2" : "icon_fuwendizuo_1"; }
    static std::string GetCreditIcon(std::int32_t score);
    static std::string GetCreditScoreColor(std::int32_t score);
    static std::string GetCreditScoreGradeString(std::int32_t score, bool needColor);
    static std::string GetSexIcon(std::int32_t sex);
    static std::string GetCommunicationClickImg(BattleResultShowBtnType btnType, bool clickState);

    // ---- privileges
    // Gold for who has them; `isSelf`: the own name.
    static void SetVipNameColor(engine::Ref<engine::Label> textName, bool disableOutlineColor, bool isVip, bool isSelf);
    // The mark of who need not watch adverts.
    static void SetVipAdFreeState(engine::Ref<engine::Node> tfAdFreeTip, bool showAd);

    // ---- seats of a match, from 1 to 10
    static std::string GetPlayerSort(std::int32_t sort);
    static engine::Color GetPlayerSortColor(std::int32_t sort);
    static std::string GetPlayerColorbyId(std::int32_t id);

    static void SetSprite(engine::Ref<engine::Image> image, std::string_view spriteName);
};

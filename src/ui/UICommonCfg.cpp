/*
 * Turns game values such as quality, credit score, sex or seat into the colours, texts and sprite
 * names that windows show. A switch or a table row picks a text id or a name, and what is not
 * found gets a fallback. Colours travel as hexadecimal text and pass through ParseColor before
 * they reach a label or an outline. Two things are shared: the icon prefix that Init sets, needed
 * before rich icon names are built, and the IsMember callback behind the VIP functions.
 */
#include "UICommonCfg.h"

#include "DUIUitl.h"
#include "RichTextCfgHelper.h"
#include "UISpriteHelper.h"
#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "engine/Label.h"
#include "engine/Pattern.h"
#include "engine/Text.h"
#include "protocol/Shared.h"
#include "resources/CreditConfigMgr.h"
#include "resources/ItemConfigMgr.h"
#include "resources/ModelConfigMgr.h"

using namespace ResDef;

namespace {

std::string Text(std::int32_t id) { return TextConfigMgr::Instance().GetText(id); }

// One of three, from the best grade down.
template <class T> T ByCredit(std::int32_t score, T best, T normal, T bad) {
    CreditConfigMgr& grades = CreditConfigMgr::Instance();
    // Both bounds are inclusive. If they were 90 and 60, a score of 90 would be best, 60 normal
    // and 59 bad. The best bound must be the higher one, or normal would never be chosen.
    return score >= grades.BestGradeNeedScore() ? best : score >= grades.NormalGradeNeedScore() ? normal : bad;
}

}  // namespace

// GetRichIconName adds the name and the closing bracket: "gold" becomes "[icon_gold]".
void UICommonCfg::Init() { RichTextCfgHelper::m_iconPrefix = "[icon_"; }

void UICommonCfg::InitRectSize(engine::Node& rect) {
    constexpr float kMargin = 55;
    if (VyxPlatform::IsNotchScreen()) {
        rect.SetOffsetMin({kMargin, 0});
        // Negative, because the upper right corner has to move inwards to leave the margin.
        rect.SetOffsetMax({-kMargin, 0});
    } else {
        // Moves the rect only and leaves its size alone.
        rect.SetAnchoredPosition({});
    }
}

// ---- colours

std::int32_t UICommonCfg::HexToDecimal(char ch) {
    if (ch >= '0' && ch <= '9') return ch - '0';
    if (ch >= 'A' && ch <= 'E') return ch - 'A' + 10;
    if (ch >= 'a' && ch <= 'e') return ch - 'a' + 10;
    // F and f arrive here too, as does every character that is no hexadecimal digit: 'g' counts as
    // 15.
    return 15;
}

engine::Color UICommonCfg::ParseColor(std::string_view text, std::size_t offset) {
    constexpr std::size_t kDigits = 6;
    if (text.size() < offset + kDigits) return {0, 0, 0, 1};
    auto channel = [&](std::size_t at) {
        // Two digits make 0 to 255, and the factor is 1/255: "ff" is 15 * 16 + 15 = 255, so 1;
        // "80" is 128, so about 0.5.
        return static_cast<float>(HexToDecimal(text[offset + at]) * 16 + HexToDecimal(text[offset + at + 1])) * 0.003921569f;
    };
    // The alpha is read only when both its digits are there; with seven digits it stays 1.
    return {channel(0), channel(2), channel(4), text.size() > offset + kDigits + 1 ? channel(kDigits) : 1};
}

// Gives the digits of a colour, not a text to show. Qualities without a case, COLOR_LV among them,
// take the default.
std::string UICommonCfg::GetColorText(std::int32_t qualityLv) {
    switch (qualityLv) {
        case COLOR_LAN: return Text(20010023);
        case COLOR_ZI: return Text(20010024);
        case COLOR_CHEN: return Text(20010025);
        case COLOR_HONG: return Text(20140015);
        default: return Text(20010022);
    }
}

std::string UICommonCfg::GetHeroNameOutlineColorByQuality(std::int32_t quality) {
    switch (quality) {
        case COLOR_LAN: return Text(20150007);
        case COLOR_ZI: return Text(20150008);
        case COLOR_CHEN: return Text(20150009);
        case COLOR_HONG: return Text(20150014);
        default: return Text(20150006);
    }
}

// The best quality shares its text with GetColorText; the others have their own for this place.
std::string UICommonCfg::GetHeroBoxHeroNameColorByQuality(std::int32_t quality) {
    switch (quality) {
        case COLOR_LAN: return Text(20150011);
        case COLOR_ZI: return Text(20150012);
        case COLOR_CHEN: return Text(20150013);
        case COLOR_HONG: return Text(20140015);
        default: return Text(20150010);
    }
}

// Here the colour comes first; in the overload that takes a quality, the text does. "ff0000" and
// "Hi" give "<color=#ff0000>Hi</color>".
std::string UICommonCfg::GetColorDesc(std::string_view colorText, std::string_view desc) { return engine::Format("<color=#{0}>{1}</color>", colorText, desc); }

void UICommonCfg::SetCaiSeQualityColor(engine::Ref<engine::Node> tran, std::int32_t color) {
    if (!tran) return;
    // Other qualities only lose the gradient, which a reused node may still have; text colour and
    // outline are not touched.
    if (color != COLOR_HONG) return DUIUitl::DisableGradientColor(tran);
    if (auto label = tran->Get<engine::Label>()) label->SetColor({});
    DUIUitl::SetOutlineColor(tran, ParseColor(GetHeroNameOutlineColorByQuality(color)));
    DUIUitl::SetGradientColor(tran, ParseColor(Text(20150015)), ParseColor(Text(20150016)));
}

std::string UICommonCfg::RemoveColorFormat(std::string_view text) {
    // Static, so the pattern is built only once.
    static const engine::Pattern opening("<color=#[a-fA-F0-9]{6}>");
    return opening.Replace(engine::ReplaceAll(text, "</color>", ""), std::string_view());
}

// ---- names

std::string UICommonCfg::GetRichIconName(std::string_view spriteName) { return engine::Format("{0}{1}]", RichTextCfgHelper::m_iconPrefix, spriteName); }

std::string UICommonCfg::GetCurrencyIconName(std::int32_t currencyType, bool isRichText) {
    auto row = ItemConfigMgr::Instance().GetCurrencyTypeCfg(static_cast<std::uint32_t>(currencyType));
    const std::string icon = row ? row->Icon : "";
    return isRichText ? GetRichIconName(icon) : icon;
}

std::string UICommonCfg::GetCurrencyName(std::int32_t currencyType) {
    // The table goes first; the fixed names below serve only when it has no row.
    if (auto row = ItemConfigMgr::Instance().GetCurrencyTypeCfg(static_cast<std::uint32_t>(currencyType))) return row->CurrencyName;
    switch (currencyType) {
        case CURRENCY_STMA: return Text(20010009);
        case CURRENCY_GOLD: return Text(20010007);
        case CURRENCY_DIAMOND: return Text(20010006);
        default: return "";
    }
}

std::string UICommonCfg::GetItemQualityImgName(std::int32_t qualityLv) {
    // Both ends of the range count; anything outside it gets image 1.
    return engine::Format("ty_zshj_{0}", qualityLv >= COLOR_LV && qualityLv <= COLOR_HONG ? qualityLv : 1);
}

std::string UICommonCfg::GetBaoHuZhaoFuWenIcon(std::int32_t fuwenID, bool isGray) { return engine::Format("icon_fuwen_{0}_{1}", fuwenID, isGray ? 1 : 2); }

std::string UICommonCfg::GetCreditIcon(std::int32_t score) { return ByCredit(score, "ge_icon_you", "ge_icon_zhong", "ge_icon_cha"); }
std::string UICommonCfg::GetCreditScoreColor(std::int32_t score) { return Text(ByCredit(score, 20620004, 20620005, 20620006)); }
std::string UICommonCfg::GetCreditScoreGradeString(std::int32_t score, bool needColor) {
    const std::string grade = Text(ByCredit(score, 20620001, 20620002, 20620003));
    // Colour and grade come from the same score, so they always match.
    return needColor ? GetColorDesc(GetCreditScoreColor(score), grade) : grade;
}

std::string UICommonCfg::GetSexIcon(std::int32_t sex) { return sex == net::SEX_TYPE_MAN ? "sy_icon_nan" : sex == net::SEX_TYPE_WOMEN ? "sy_icon_nv" : ""; }

std::string UICommonCfg::GetCommunicationClickImg(BattleResultShowBtnType btnType, bool clickState) {
    const std::string click = clickState ? "_click" : "";
    switch (btnType) {
        case BattleResultShowBtnType::AddFriend: return "ty_anniu_jiahaoyou" + click;
        case BattleResultShowBtnType::ThumbUp: return "ty_anniu_dianzan" + click;
        case BattleResultShowBtnType::Flower: return "ty_anniu_songli" + click;
        case BattleResultShowBtnType::Report: return "ty_anniu_jubao" + click;
        // An unknown type gets the clicked friend image, whatever clickState says.
        default: return "ty_anniu_jiahaoyou_click";
    }
}

// ---- privileges

void UICommonCfg::SetVipNameColor(engine::Ref<engine::Label> textName, bool disableOutlineColor, bool isVip, bool isSelf) {
    // The label must exist; it is used without a check.
    engine::Node& node = textName->Owner();
    // For the own name only the membership counts and isVip is ignored; for others isVip decides.
    if (isSelf ? IsMember() : isVip) {
        textName->SetColor({});
        DUIUitl::SetGradientColor(&node, ParseColor("fffac4"), ParseColor("ffca28"));
        return DUIUitl::SetOutlineColor(&node, ParseColor("37251b"));
    }
    // Undoes the gold, so that a label can be used again for another player.
    DUIUitl::DisableGradientColor(&node);
    if (disableOutlineColor) DUIUitl::DisableOutlineColor(&node);
    else DUIUitl::SetOutlineColor(&node, {0, 0, 0, 1});
}

void UICommonCfg::SetVipAdFreeState(engine::Ref<engine::Node> tfAdFreeTip, bool showAd) {
    if (tfAdFreeTip) tfAdFreeTip->SetActive(showAd && IsMember());
}

// ---- seats

std::string UICommonCfg::GetPlayerSort(std::int32_t sort) { return sort >= 1 && sort <= 10 ? engine::Format("tp_icon_{0}", sort) : ""; }

engine::Color UICommonCfg::GetPlayerSortColor(std::int32_t sort) {
    auto row = ModelConfigMgr::Instance().GetSelectColor(sort);
    // A seat without a row is black here, while GetPlayerColorbyId gives white.
    return ParseColor(row ? row->Color : "000000");
}

std::string UICommonCfg::GetPlayerColorbyId(std::int32_t id) {
    auto row = ModelConfigMgr::Instance().GetSelectColor(id);
    return row ? row->Color : "ffffff";
}

void UICommonCfg::SetSprite(engine::Ref<engine::Image> image, std::string_view spriteName) { UISpriteHelper::SetSprite(image, spriteName); }

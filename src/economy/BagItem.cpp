/*
 * Draws one square cell for four kinds of things. Each RefreshData translates its source into a
 * Face, and Show writes that Face to the widgets, so the kinds share one drawing path. Outfits of
 * some types and decorations use a DecorateShowItem preview in place of the icon, filled after
 * Show. The goods, outfit and decoration overloads also keep their source, with which BagItemClick
 * compares the clicked id to set the selection mark.
 */
#include "economy/BagItem.h"

#include "economy/BootyHelper.h"
#include "economy/DecorateShowItem.h"
#include "economy/FashionInfo.h"
#include "economy/GoodsInfo.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IBagUI.h"
#include "login/PlayerBagData.h"
#include "progression/HeadConfigMgr.h"
#include "progression/HeadDataMgr.h"
#include "protocol/Heads.h"
#include "resources/ItemConfigMgr.h"
#include "ui/UICommonCfg.h"
#include "ui/UISpriteHelper.h"

// What a RefreshData leaves out keeps the default here. An outfit gives no number, for example, so
// Show clears the label that a former use may have filled.
struct BagItem::Face {
    std::string icon, frame, name, number;
    bool isLimited = false, isInUse = false;
    bool hasPreview = false;  // in place of the icon
};

void BagItem::ScriptGenerator() {
    Bind(m_imgQuality, "m_imgQuality");
    Bind(m_imgIcon, "m_imgIcon");
    Bind(m_textName, "m_textName");
    Bind(m_imgCurUse, "m_imgCurUse");
    Bind(m_goRemainTime, "m_goRemainTime");
    Bind(m_tfTabNew, "m_tfTabNew");
    Bind(m_textNum, "m_textNum");
    Bind(m_imgSelect, "m_imgSelect");
}
// Needs m_imgIcon bound. Show uses the preview without a check, so this has to run before the
// first RefreshData.
void BagItem::BindMemberProperty() { m_decorateShowItem = CreateWidgetByType<DecorateShowItem>(&m_imgIcon->Owner(), false); }
void BagItem::RegisterEvent() { AddUIEvent(IBagUI_Event::BagItemClick, {this, &BagItem::BagItemClick}); }

void BagItem::RefreshData(std::shared_ptr<const GoodsInfo> goods) {
    // Leaves before anything is stored, so the cell keeps both its look and its source.
    if (!goods) return;
    m_goodsInfo = goods;
    const auto config = goods->GetGoodsConfig();
    // Goods without a config are drawn as unlimited, since the config alone tells the kind of
    // validity.
    Show({.icon = goods->IconName(),
          .frame = UICommonCfg::GetItemQualityImgName(goods->ColorQuality()),
          .name = goods->ItemName(),
          .number = "×" + std::to_string(goods->ItemNum()),
          .isLimited = config && config->ValidType != ResDef::VALID_TYPE_NONE});
}

// A reward is not stored, so this overload gives BagItemClick nothing to compare with.
void BagItem::RefreshData(const BootyBaseShowData& data) {
    const auto config = ItemConfigMgr::Instance().GetGoodsConfig(data.ItemId);
    Show({.icon = data.Icon,
          .frame = data.QualityIconName,
          .name = data.ItemName,
          .number = "×" + std::to_string(data.Num),
          .isLimited = config && config->ValidType != ResDef::VALID_TYPE_NONE});
}

void BagItem::RefreshData(std::shared_ptr<const FashionInfo> fashion) {
    if (!fashion) return;
    m_fashionInfo = fashion;
    // Only role and pet outfits have a preview; the other types show their plain icon.
    const bool hasPreview = fashion->FashionType() == ResDef::RoleFashionType || fashion->FashionType() == ResDef::PetFashionType;
    Show({.icon = fashion->IconName(),
          .frame = UICommonCfg::GetItemQualityImgName(fashion->ColorQuality()),
          .name = fashion->FashionName(),
          .isLimited = fashion->EndTime != 0,
          .isInUse = fashion->IsWearing,
          .hasPreview = hasPreview});
    // Comes after Show, which has switched the preview on by then.
    if (hasPreview) m_decorateShowItem->ShowHeroImg(fashion->IconName());
}

void BagItem::RefreshData(std::shared_ptr<const net::CSDecorationEntry> entry) {
    if (!entry) return;
    m_decorationEntry = entry;
    const auto config = HeadConfigMgr::Instance().GetDecorationConfigById(static_cast<std::int32_t>(entry->DecorationID));
    // Without a config there is no icon or name to draw, so the former look stays.
    if (!config) return;
    // The time mark needs an active decoration as well as an end time, so a locked one does not
    // carry it.
    Show({.icon = config->Icon,
          .frame = UICommonCfg::GetItemQualityImgName(static_cast<std::int32_t>(config->Quality)),
          .name = config->Name,
          .isLimited = entry->IsActive == 1 && entry->InvalidTime != 0,
          .isInUse = HeadDataMgr::Instance().IsCurUseDecoration(config->DecorationType, entry->DecorationID),
          .hasPreview = true});
    m_decorateShowItem->SetBagValue(entry);
}

void BagItem::Show(const Face& face) {
    // The icon is made transparent and not switched off, because the preview was created on its
    // node and would vanish along with it.
    m_imgIcon->SetColor(face.hasPreview ? engine::Color{0, 0, 0, 0} : engine::Color{});
    m_decorateShowItem->Show(face.hasPreview);
    UICommonCfg::SetSprite(m_imgIcon, face.icon);
    UICommonCfg::SetSprite(m_imgQuality, face.frame);
    m_textName->SetText(face.name);
    m_textNum->SetText(face.number);
    m_goRemainTime->SetActive(face.isLimited);
    m_imgCurUse->Owner().SetActive(face.isInUse);
}

void BagItem::RefreshSelect(bool isSelect) { m_imgSelect->Owner().SetActive(isSelect); }
void BagItem::SetNewTabState(bool isNew) { m_tfTabNew->SetActive(isNew); }
void BagItem::SetTextNumState(bool show) { m_textNum->Owner().SetActive(show); }
void BagItem::SetTextNameState(bool show) { m_textName->Owner().SetActive(show); }
void BagItem::SetIconGray(bool gray) {
    UISpriteHelper::SetGray(m_imgIcon, gray);
    UISpriteHelper::SetGray(m_imgQuality, gray);
    // The preview is drawn apart from the icon, so it has to be greyed too.
    UISpriteHelper::SetGray(m_decorateShowItem->node(), gray);
}

// Reaches every cell that listens, whichever page was clicked. The page is compared first, because
// a goods id and a decoration id may be the same number. For Decorate and id 7, the cell holding
// decoration 7 is marked, cells with other decorations lose their mark, and cells without a
// decoration stay as they are.
void BagItem::BagItemClick(std::uint32_t id, BagMainUITabType page) {
    if (page == BagMainUITabType::Fashion && m_fashionInfo) RefreshSelect(id == m_fashionInfo->FashionID);
    if (page == BagMainUITabType::Decorate && m_decorationEntry) RefreshSelect(id == m_decorationEntry->DecorationID);
    if (page == BagMainUITabType::Item && m_goodsInfo) RefreshSelect(id == m_goodsInfo->ItemGID());
}

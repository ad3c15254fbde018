/*
 * Shows one gift with its icon, quality, name and price, and reports a click on it. Init reads the
 * price from the gift's table row and the looks from the display data of the item behind it. A
 * click raises SelectSendGiftID and leaves the mark alone; whoever owns the list sets that through
 * RefreshSelect.
 */
#include "social/SendGiftItem.h"

#include "economy/BootyHelper.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IFriendUI.h"
#include "protocol/Shared.h"
#include "resources/Social.h"
#include "ui/DSpriteHelper.h"
#include "ui/UICommonCfg.h"

void SendGiftItem::ScriptGenerator() {
    Bind(m_imgSelect, "m_imgSelect");
    Bind(m_imgQuality, "m_imgQuality");
    Bind(m_imgIcon, "m_imgIcon");
    Bind(m_textName, "m_textName");
    Bind(m_imgCost, "m_imgCost");
    Bind(m_textCost, "m_textCost");
    Bind(m_imgTips, "m_imgTips");
    BindClickEvent({this, &SendGiftItem::OnClickItem});
}

void SendGiftItem::Init(Ref<const ResDef::SendGiftConfig> cfg) {
    constexpr std::uint32_t kFirstOld = 4;
    m_giftConfig = cfg;
    const BootyBaseShowData gift = BootyHelper::GetShowDataByBootyItemType(net::BOOTY_ITEM_TYPE_ITEM, static_cast<std::int32_t>(cfg->ItemID));
    m_textName->SetText(gift.ItemName);
    DSpriteHelper::SetSprite(m_imgIcon, gift.Icon);
    DSpriteHelper::SetSprite(m_imgQuality, UICommonCfg::GetItemQualityImgName(gift.Quality));
    const auto currency = static_cast<std::int32_t>(cfg->CurrencyType);
    DSpriteHelper::SetSprite(m_imgCost, UICommonCfg::GetCurrencyIconName(currency, false));
    m_textCost->SetText(std::to_string(cfg->CurrencyCount));
    // The mark depends on the sort number: a gift with SortID 3 still shows it, one with 4 does
    // not.
    m_imgTips->SetActive(cfg->SortID < kFirstOld);
}

void SendGiftItem::RefreshSelect(bool isSelected) { m_imgSelect->SetActive(isSelected); }
// The event carries the gift's id, not the id of the item that the gift consists of.
void SendGiftItem::OnClickItem(SendGiftItem&) { GameEvent::Get<IFriendUI>()->SelectSendGiftID(m_giftConfig->GiftID); }

/*
 * Shows how many of a gift there are, with the name and icon that the item configuration has for
 * it.
 */
#include "social/GiftItem.h"

#include "engine/Label.h"
#include "protocol/Likes.h"
#include "resources/ItemConfigMgr.h"
#include "ui/DSpriteHelper.h"

void GiftItem::ScriptGenerator() {
    Bind(m_imgGift, "m_imgGift");
    Bind(m_textGift, "m_textGift");
    Bind(m_textNum, "m_textNum");
}

void GiftItem::RefreshGift(const net::CSRoleGiftEntry& entry) {
    m_textNum->SetText("×" + std::to_string(entry.GiftCnt));
    const auto goods = ItemConfigMgr::Instance().GetGoodsConfig(static_cast<std::int32_t>(entry.ItemID));
    // Without a configuration there is no name or icon to set, just the count above.
    if (!goods) return;
    m_textGift->SetText(goods->Name);
    DSpriteHelper::SetSprite(m_imgGift, goods->IconName);
}

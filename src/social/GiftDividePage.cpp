/*
 * Shows one row of a longer list of gifts in seven fixed widgets.
 */
#include "social/GiftDividePage.h"

#include "protocol/Likes.h"
#include "social/GiftItem.h"

void GiftDividePage::BindMemberProperty() {
    for (std::size_t i = 0; i < kGifts; ++i) m_giftItems[i] = CreateWidget<GiftItem>("m_itemGift" + std::to_string(i + 1));
}

void GiftDividePage::RefreshGiftPage(std::size_t index, std::span<const net::CSRoleGiftEntry> gifts) {
    for (std::size_t i = 0; i < kGifts; ++i) {
        // Row 1 starts at gift 7: of 9 gifts it shows 7 and 8 and hides its other five widgets.
        const std::size_t gift = index * kGifts + i;
        m_giftItems[i]->Show(gift < gifts.size());
        if (gift < gifts.size()) m_giftItems[i]->RefreshGift(gifts[gift]);
    }
}

/*
 * Shows the offers of a shop as rows of cards in a recycling list. SwitchTab picks the offers,
 * pads them in the hot shop through DealListForUI and tells the list how many rows to expect; the
 * list then asks OnGetItemByIndex for the rows it needs. A click goes to the bound callback and
 * out as an event, which comes back to OnSelected and moves the mark. BindCallBack has to be
 * called before a card can be clicked.
 */
#include "economy/ShopListViewPage.h"

#include "events/IShopUI.h"
#include "resources/Items.h"

using namespace ResDef;

void ShopGroupItem::BindMemberProperty() {
    for (std::size_t slot = 0; slot < kCards; ++slot) {
        m_slots[slot] = FindChild("m_tfGroup/m_itemGoods" + std::to_string(slot + 1));
        m_itemList[slot] = CreateWidgetByType<ShopItem>(m_slots[slot]);
    }
}

void ShopListViewPage::ScriptGenerator() {
    Bind(m_goScrollRect, "m_goScrollRect");
    Bind(m_itemGroup, "m_goScrollRect/Viewport/m_tfContent/m_itemGroup");
    Bind(m_goEmpty, "m_goEmpty");
    m_loopList = CreateWidget<UILoopRectViewWidget<ShopGroupItem>>(m_goScrollRect);
    m_loopList->LoopRectView()->Init(0, this, &ShopListViewPage::OnGetItemByIndex);
}

void ShopListViewPage::RegisterEvent() { AddUIEvent(IShopUI_Event::ShowShopBuyGoodsUIById, {this, &ShopListViewPage::OnSelected}); }

void ShopListViewPage::SwitchTab(std::int32_t shopType, std::uint32_t shopGoodsType, bool isHave) {
    constexpr float kAboveTheToggle = 78, kWithoutToggle = 28;
    // Set first, because IsHot() reads it in the lines below.
    m_curShopType = shopType;
    m_goScrollRect->SetOffsetMin({m_goScrollRect->OffsetMin().x, IsHot() ? kWithoutToggle : kAboveTheToggle});
    const ShopSys& shops = ShopSys::Instance();
    m_dataCache = IsHot() ? DealListForUI(shops.GetCsOneShopItemsByType(shopType, isHave)) : shops.GetShopItemDataByGoodstype(shopGoodsType, isHave);
    m_goEmpty->SetActive(m_dataCache.empty());
    // Rows are rounded up: 7 offers give (7 + 2) / 3 = 3 rows, the last with one card. The padding
    // counts too, so it must be in place already.
    m_loopList->LoopRectView()->SetCount(static_cast<std::int32_t>((m_dataCache.size() + ShopGroupItem::kCards - 1) / ShopGroupItem::kCards));
    m_loopList->LoopRectView()->Reset();
}

// One wide offer fills a row. Others stand together with their own kind only.
ShopSys::Offers ShopListViewPage::DealListForUI(Offers offers) {
    static const ShopSys::Offer empty = std::make_shared<net::CSOneShopItemData>();
    constexpr std::uint32_t kNone = 0;
    // kind and length describe the row being filled and start over once length reaches 3. A
    // HOT_TWO followed by a HOT_BOX becomes two, empty, empty, box, empty, empty: the box is
    // pushed back until the row is full, and the last gaps are added after the loop.
    std::uint32_t kind = kNone;
    std::size_t length = 0;
    for (std::size_t at = 0; at < offers.size(); ++at) {
        const std::uint32_t type = offers[at]->GoodsType;
        const auto place = offers.begin() + static_cast<std::ptrdiff_t>(at);
        if (type == SHOP_GOODS_TYPE_HOT_ONE && length == 0) {
            offers.insert(place + 1, 2, empty);
        } else if (type == SHOP_GOODS_TYPE_HOT_TWO || type == SHOP_GOODS_TYPE_HOT_BOX) {
            // The offer itself moves one place on and is looked at again in the next turn; length
            // counts the gap that took its place.
            if (kind != kNone && kind != type) offers.insert(place, empty);
            else kind = type;
            ++length;
        } else if (kind != kNone && length > 0) {
            offers.insert(place, empty);
            ++length;
        }
        if (length % ShopGroupItem::kCards == 0) {
            kind = kNone;
            length = 0;
        }
    }
    if (length > 0) offers.insert(offers.end(), ShopGroupItem::kCards - length % ShopGroupItem::kCards, empty);
    return offers;
}

UIBase::Ref<engine::ListEntry> ShopListViewPage::OnGetItemByIndex(RecyclingList&, std::int32_t index) {
    const std::size_t first = static_cast<std::size_t>(index) * ShopGroupItem::kCards;
    if (index < 0 || first >= m_dataCache.size()) return nullptr;
    const Ref<ShopGroupItem> row = m_loopList->CreateItem(m_itemGroup);
    for (std::size_t slot = 0; slot < ShopGroupItem::kCards; ++slot) {
        const ShopSys::Offer offer = first + slot < m_dataCache.size() ? m_dataCache[first + slot] : nullptr;
        const Ref<ShopItem> card = row->GetItem(slot);
        // A placeholder takes its whole slot away, while a place past the end of the list keeps
        // the slot and hides only the card.
        row->Slot(slot)->SetActive(!offer || offer->ShopID != 0);
        card->Show(static_cast<bool>(offer));
        if (!offer || offer->ShopID == 0) continue;
        card->UpdateUI(offer, IsHot());
        card->SetSelected(!IsHot() && offer->ShopID == m_curSelect);
        card->BindClickEvent({this, &ShopListViewPage::ClickAction}, offer);
    }
    return row->LoopItem();
}

void ShopListViewPage::ClickAction(ShopItem& item) {
    const auto offer = item.EventParam1<ShopSys::Offer>();
    // The callback runs first, so the page has taken the offer before the event is sent.
    m_BindCallBack(offer);
    GameEvent::Get<IShopUI>()->ShowShopBuyGoodsUIById(offer->ShopID);
}

void ShopListViewPage::OnSelected(std::uint32_t shopId) {
    m_curSelect = shopId;
    m_loopList->LoopRectView()->Refresh();
}

/*
 * Keeps the server's latest messages about the shops and answers questions from them. The
 * `Update...` methods taking a message store it and then raise an event, so listeners that read
 * back already see the new state. What the getters hand out mostly points into a stored message
 * and shares its ownership, so it outlives a later replacement. Offers and goods are searched
 * linearly on each call, with no index to keep in step. Logging out empties the lists, so the next
 * player starts with nothing.
 */
#include "economy/ShopSys.h"

#include <algorithm>
#include <span>

#include "core/MakeRoom.h"
#include "economy/ShopConfigMgr.h"
#include "economy/ShopDataHelper.h"
#include "economy/ShopNetMsgMgr.h"
#include "events/IShopLogicEvent.h"
#include "events/IShopUI.h"
#include "login/FuncOpenMgr.h"
#include "protocol/Adverts.h"

using namespace net;

namespace {

// Limits handed to `KeepLatest` after each merge: the first counts single goods, the second whole
// shops.
constexpr std::size_t kMostGoods = 256, kMostShops = 16;
constexpr std::uint8_t kDiamonds = 1, kMembership = 2;  // `GoodType`

auto OffersOf(const CSGetShopItemRes& shop) { return shop.UsedShopItemList(); }

}  // namespace

// `Charge()` dereferences this manager without a check, so it may be called only once this has
// run.
bool ShopSys::OnInit() {
    m_chargeMgr = engine::Make<ChargeMgr>();
    return true;
}

// Drops what belongs to the player, while the charge manager stays for the next login. An `Offer`
// that someone still holds remains readable, because it co-owns its message.
void ShopSys::OnRoleLogout() {
    m_chargeReturn = false;
    m_svrGoodsInfo.clear();
    m_srvChargeData = nullptr;
    m_srvShopItemDatas.clear();
    m_shopAdShopItemDatas = nullptr;
}

void ShopSys::UpdateDataFromSrv() { ShopNetMsgMgr::Instance().QueryGoodsInfoReq(); }
// Sends one request for each shop whose function is open. The answers come shop by shop, which is
// why `UpdateShopItemData` replaces a single shop and not the whole list.
void ShopSys::UpdateShopItem() {
    for (const auto& shop : ShopConfigMgr::Instance().GetShopTypeConfigs())
        if (FuncOpenMgr::Instance().CheckFuncOpen(shop->FuncID, false)) ShopNetMsgMgr::Instance().GetShopItemReq(shop->ShopType);
}

// Merges by `GoodsID`, unless `IsAll` is 1 and the old list is dropped first. With goods 5 and 7
// known, a partial message with 7 and 9 leaves 5 as it was, replaces 7 in its place and appends 9.
void ShopSys::UpdateData(const Received<CSQueryGoodsInfoRes>& msg) {
    if (msg->IsAll == 1) m_svrGoodsInfo.clear();
    for (const CSGoodsInfoEntry& entry : msg->UsedGoodsList()) {
        // Shares ownership of the whole message but points at one entry, so nothing is copied and
        // the message lives as long as one of its entries is held.
        const Received<CSGoodsInfoEntry> received(msg, &entry);
        const auto known = std::ranges::find(m_svrGoodsInfo, entry.GoodsID, [](const auto& goods) { return goods->GoodsID; });
        if (known == m_svrGoodsInfo.end()) m_svrGoodsInfo.push_back(received);
        else *known = received;
    }
    KeepLatest(m_svrGoodsInfo, kMostGoods);
    GameEvent::Get<IShopLogicEvent>()->OnShopDataChange();
}

// A shop's offers are replaced as a whole, in the same place in the list. An offer missing from
// the new message is therefore gone from the getters.
void ShopSys::UpdateShopItemData(const Received<CSGetShopItemRes>& msg) {
    const auto known = std::ranges::find(m_srvShopItemDatas, msg->ShopType, [](const auto& shop) { return shop->ShopType; });
    if (known == m_srvShopItemDatas.end()) m_srvShopItemDatas.push_back(msg);
    else *known = msg;
    KeepLatest(m_srvShopItemDatas, kMostShops);
    GameEvent::Get<IShopLogicEvent>()->OnShopItemChange();
}

void ShopSys::UpdateFashionAdData(const Received<CSAdShopItemData>& msg) {
    m_shopAdShopItemDatas = msg;
    GameEvent::Get<IShopUI>()->ShopAdItemDataChange();
}
void ShopSys::UpdateChargeData(const Received<CSChargeDataRes>& msg) {
    m_srvChargeData = msg;
    GameEvent::Get<IShopLogicEvent>()->OnChargeDataChange();
}

// The order is that of the server's message. An unknown shop gives an empty list, as does one
// whose offers have not arrived yet.
ShopSys::Offers ShopSys::GetCsOneShopItemsByType(std::int32_t shopType, bool ishave) const {
    Offers offers;
    for (const auto& shop : m_srvShopItemDatas)
        if (shop->ShopType == shopType)
            for (const CSOneShopItemData& offer : OffersOf(*shop))
                if (ishave || !offer.IsHave) offers.emplace_back(shop, &offer);
    return offers;
}

// Looks through all stored shops, since goods of one type may be spread over several of them.
ShopSys::Offers ShopSys::GetShopItemDataByGoodstype(std::uint32_t goodsType, bool ishave) const {
    Offers offers;
    for (const auto& shop : m_srvShopItemDatas)
        for (const CSOneShopItemData& offer : OffersOf(*shop))
            if (offer.GoodsType == goodsType && (ishave || !offer.IsHave)) offers.emplace_back(shop, &offer);
    return offers;
}

// Searches owned offers too, so an offer can still be found after it was bought. Gives null when
// nothing matches.
ShopSys::Offer ShopSys::GetShopItemDataByGoodsId(std::uint32_t goodsType, std::uint32_t shopId) const {
    for (const Offer& offer : GetShopItemDataByGoodstype(goodsType, true))
        if (offer->ShopID == shopId) return offer;
    return nullptr;
}

// Null both before the advert data has arrived and when it has no entry for this offer.
ShopSys::Received<CSAdShopItemEntry> ShopSys::GetShopItemEntry(std::uint32_t shopId) const {
    if (!m_shopAdShopItemDatas) return nullptr;
    for (const CSAdShopItemEntry& entry : m_shopAdShopItemDatas->UsedAdShopItemList())
        if (entry.ShopID == shopId) return {m_shopAdShopItemDatas, &entry};
    return nullptr;
}

bool ShopSys::CheckShopCanGetFreeItemByType(std::int32_t shopType) const {
    return std::ranges::any_of(GetCsOneShopItemsByType(shopType, true), [](const Offer& offer) { return ShopDataHelper::CanGetFreeItem(*offer); });
}
// Only these three shops count; a free offer in another shop does not make this true.
bool ShopSys::ShopIsCanGetFree() const {
    return CheckShopCanGetFreeItemByType(SHOP_TYPE_FASHION) || CheckShopCanGetFreeItemByType(SHOP_TYPE_DECORATION) ||
           CheckShopCanGetFreeItemByType(SHOP_TYPE_ITEM);
}
bool ShopSys::CurPageIsNeedRed(std::uint32_t goodsType) const {
    return std::ranges::any_of(GetShopItemDataByGoodstype(goodsType, true), [](const Offer& offer) { return ShopDataHelper::CanGetFreeItem(*offer); });
}

ShopSys::Received<CSGoodsInfoEntry> ShopSys::GetGoodInfo(std::uint32_t goodsId) const {
    const auto found = std::ranges::find(m_svrGoodsInfo, goodsId, [](const auto& goods) { return goods->GoodsID; });
    return found == m_svrGoodsInfo.end() ? nullptr : *found;
}
// Takes the first goods of the membership type; further ones are ignored.
ShopSys::Received<CSGoodsInfoEntry> ShopSys::GetVipGoodsInfo() const {
    const auto found = std::ranges::find(m_svrGoodsInfo, kMembership, [](const auto& goods) { return goods->GoodType; });
    return found == m_svrGoodsInfo.end() ? nullptr : *found;
}
// Copies the goods out and sorts by `SortVal`. The sort is stable: values 2, 1, 1 give the two
// ones in their stored order, then the 2.
std::vector<DiamondGoodsData> ShopSys::GetCurDiamondGoodsDatas() const {
    std::vector<DiamondGoodsData> packages;
    for (const auto& goods : m_svrGoodsInfo)
        if (goods->GoodType == kDiamonds) packages.emplace_back(*goods);
    std::ranges::stable_sort(packages, {}, &DiamondGoodsData::SortVal);
    return packages;
}

// The result is a plain pointer into the stored message and owns nothing. Use it at once: the next
// `UpdateChargeData` or a logout can free what it points to.
const CSChargeDataEntry* ShopSys::GetChargeDataEntry(std::uint32_t goodId) const {
    if (!m_srvChargeData) return nullptr;
    const auto entries = m_srvChargeData->UsedChargeData();
    const auto found = std::ranges::find(entries, static_cast<std::int32_t>(goodId), &CSChargeDataEntry::GoodID);
    return found == entries.end() ? nullptr : &*found;
}
// No entry counts as never bought, so this is also true for all goods until the charge data has
// arrived.
bool ShopSys::IsFirstBuy(std::uint32_t goodId) const {
    const CSChargeDataEntry* entry = GetChargeDataEntry(goodId);
    return !entry || entry->BuyNum == 0;
}

/*
 * Keeps the bag in two maps over the same shared items, one by GID for single stacks and one by
 * ItemID for all stacks of a kind. UpdateBagItemData changes both together, and the getters read
 * whichever map suits the question. Beside them stand three lists of marks for new things, one for
 * each tab. Adding or removing a mark also tells the server, while UpdateNewEquipItemGid takes
 * over the server's own list.
 */
#include "PlayerBagData.h"

#include <algorithm>
#include <utility>

#include "economy/BagNetMgr.h"
#include "events/IBagUI.h"
#include "progression/HeadDataMgr.h"
#include "protocol/Account.h"
#include "protocol/Bag.h"

// Limits the stacks in the bag and also the marks in each list. At 2000 stacks a further new one
// is ignored, while known ones are still updated or removed.
static constexpr std::int32_t kMostStacks = 2000;

// Each entry is judged by whether its GID is known and whether its count is above zero. For a
// known GID, a count of 3 updates the stack and 0 removes it; an unknown GID with 0 changes
// nothing. Stacks the message does not name stay as they are.
void PlayerBagData::UpdateBagItemData(const net::CSBagData& bagData, bool /*isDirty*/) {
    for (std::int32_t i = 0; i < bagData.ItemCnt; ++i) {
        const net::CSItemData& data = bagData.ItemData[static_cast<std::size_t>(i)];
        Item item = GetItemDataByGID(data.ItemGID);
        if (item && data.StackCnt > 0) {
            // Changed in place, so both maps and anyone holding the item see the new values.
            item->UpdateData(data);
        } else if (item) {
            // The local pointer keeps the item alive, so its ItemID can still be read below to
            // find the second map's list.
            m_dictGidItemMaps.Remove(data.ItemGID);
            RemoveNewEquipItemGid(data.ItemGID, BagMainUITabType::Item);
            ItemList* stacks = m_dictCfgIDItemMaps.Find(item->ItemID());
            if (stacks) std::erase(*stacks, item);
            // No empty list may stay in this map, because GetInfoByItemId takes the first element
            // of whatever list it finds.
            if (stacks && stacks->empty()) m_dictCfgIDItemMaps.Remove(item->ItemID());
        } else if (data.StackCnt > 0 && m_dictGidItemMaps.Count() < kMostStacks) {
            item = std::make_shared<GoodsInfo>();
            item->UpdateData(data);
            // Has to come before the item enters the map, since AddNewEquipItemGid refuses a GID
            // that is already in the bag. Stacks from a message with IsAll set are not marked as
            // new.
            if (!bagData.IsAll) AddNewEquipItemGid(data.ItemGID, BagMainUITabType::Item);
            m_dictGidItemMaps.Add(data.ItemGID, item);
            if (!m_dictCfgIDItemMaps.ContainsKey(data.ItemID)) m_dictCfgIDItemMaps.Add(data.ItemID, {});
            m_dictCfgIDItemMaps.Find(data.ItemID)->push_back(item);
        }
    }
}

PlayerBagData::Item PlayerBagData::GetItemDataByGID(std::uint32_t gid) const {
    const Item* item = m_dictGidItemMaps.Find(gid);
    return item ? *item : nullptr;
}
PlayerBagData::ItemList PlayerBagData::GetBagItemsByItemID(std::uint32_t itemId) const {
    const ItemList* stacks = m_dictCfgIDItemMaps.Find(itemId);
    return stacks ? *stacks : ItemList();
}
PlayerBagData::Item PlayerBagData::GetInfoByItemId(std::uint32_t itemId) const {
    const ItemList* stacks = m_dictCfgIDItemMaps.Find(itemId);
    // Gives the stack that was added first among those left, or null if there is none.
    return stacks ? stacks->front() : nullptr;
}
// Adds up all stacks of the kind: two stacks of 99 and 5 give 104, and an unknown id gives 0.
std::uint32_t PlayerBagData::GetItemNum(std::uint32_t itemId) const {
    std::uint32_t count = 0;
    if (const ItemList* stacks = m_dictCfgIDItemMaps.Find(itemId))
        for (const Item& item : *stacks) count += item->ItemNum();
    return count;
}

PlayerBagData::ItemList PlayerBagData::GetAllBagItemDatas() const {
    ItemList list;
    for (const auto& [gid, item] : m_dictGidItemMaps) list.push_back(item);
    return list;
}
PlayerBagData::ItemList PlayerBagData::GetItemListByTapType(BagItemTabType type) const {
    ItemList list = GetAllBagItemDatas();
    // True means the item is dropped. One without a config is left out of every tab, AllItem
    // included; beyond that AllItem drops nothing.
    std::erase_if(list, [&](const Item& item) {
        const auto config = item->GetGoodsConfig();
        if (!config) return true;
        if (type == BagItemTabType::MaterialItem) return config->ItemType != ResDef::GOODS_TYPE_RES;
        return type == BagItemTabType::ConsumItem && config->ItemType != ResDef::GOODS_TYPE_CONSUMABLE;
    });
    return list;
}

void PlayerBagData::SortByID(ItemList& list) {
    std::ranges::stable_sort(list, {}, [](const Item& item) { return item->ItemID(); });
}
void PlayerBagData::SortByQuality(ItemList& list) {
    std::ranges::stable_sort(list, {}, [](const Item& item) {
        const auto config = item->GetGoodsConfig();
        // The minus sign puts high quality first: 5 becomes -5 and sorts before 3, which becomes
        // -3. Equal quality is ordered by rising ItemID, and a missing config counts as quality 0.
        return std::pair(config ? -config->Quality : 0, item->ItemID());
    });
}

std::int32_t PlayerBagData::GetRedNodeType(BagMainUITabType tab) {
    if (tab == BagMainUITabType::Fashion) return net::RedNodeTypeClickFashion;
    return tab == BagMainUITabType::Decorate ? net::RedNodeTypeClickDecoration : net::RedNodeTypeClickItem;
}
// Any tab other than Fashion and Decorate gets the item list, so callers that must not touch it
// for another value have to test the tab first.
const std::vector<std::uint32_t>& PlayerBagData::NewOf(BagMainUITabType tab) const {
    if (tab == BagMainUITabType::Fashion) return NewFashionItemGidList;
    return tab == BagMainUITabType::Decorate ? NewDecorateItemGidList : NewEquipItemGidList;
}

void PlayerBagData::AddNewEquipItemGid(std::uint32_t id, BagMainUITabType tab) {
    // Without this test a value such as Max would land in the item list through NewOf.
    if (tab != BagMainUITabType::Fashion && tab != BagMainUITabType::Decorate && tab != BagMainUITabType::Item) return;
    // What the player already has is not new. Decorations are looked up in HeadDataMgr and items
    // in the bag; fashions have no such test here.
    if (tab == BagMainUITabType::Decorate && HeadDataMgr::Instance().GetDecorationDataById(id)) return;
    if (tab == BagMainUITabType::Item && GetItemDataByGID(id)) return;
    // A second mark for the same id would also send a second request, and removal would take away
    // only one of the two.
    if (CheckEquipIsNew(id, tab) || std::cmp_greater_equal(NewOf(tab).size(), kMostStacks)) return;
    // NewOf is const for the sake of the readers; the list itself belongs to this object, which is
    // not const here.
    const_cast<std::vector<std::uint32_t>&>(NewOf(tab)).push_back(id);
    BagNetMgr::Instance().RecordRedNodeReq(GetRedNodeType(tab), id);
}

void PlayerBagData::RemoveNewEquipItemGid(std::uint32_t id, BagMainUITabType tab) {
    auto& marked = const_cast<std::vector<std::uint32_t>&>(NewOf(tab));
    const auto mark = std::ranges::find(marked, id);
    // An id without a mark sends no request, so this can be called for any item that leaves the
    // bag.
    if (mark == marked.end()) return;
    marked.erase(mark);
    BagNetMgr::Instance().ClearRedNodeReq(GetRedNodeType(tab), id);
}

// Replaces all three lists with what the server sent, so marks missing from the message are gone
// afterwards. Entries of other types are skipped, and nothing is reported back. The interface is
// told once, after the lists are complete.
void PlayerBagData::UpdateNewEquipItemGid(const net::CSNotifyRedNodeData& redNodeData) {
    NewEquipItemGidList.clear();
    NewDecorateItemGidList.clear();
    NewFashionItemGidList.clear();
    for (std::int32_t i = 0; i < redNodeData.RedNodeCount; ++i) {
        const net::CSRedNodeEntry& entry = redNodeData.RedNodeList[static_cast<std::size_t>(i)];
        const auto id = static_cast<std::uint32_t>(entry.RedNodeParam);
        if (entry.RedNodeType == net::RedNodeTypeClickItem) NewEquipItemGidList.push_back(id);
        if (entry.RedNodeType == net::RedNodeTypeClickDecoration) NewDecorateItemGidList.push_back(id);
        if (entry.RedNodeType == net::RedNodeTypeClickFashion) NewFashionItemGidList.push_back(id);
    }
    GameEvent::Get<IBagUI>()->UpdateBagRedNode();
}

bool PlayerBagData::CheckEquipIsNew(std::uint32_t id, BagMainUITabType tab) const { return std::ranges::find(NewOf(tab), id) != NewOf(tab).end(); }
bool PlayerBagData::CheckPageRed(BagMainUITabType tab) const {
    // Decorations are answered by HeadDataMgr, not by the list of marks kept here. For a value
    // that is no real tab the answer below is false.
    if (tab == BagMainUITabType::Decorate) return HeadDataMgr::Instance().CheckDecoratePageRed();
    return (tab == BagMainUITabType::Item || tab == BagMainUITabType::Fashion) && !NewOf(tab).empty();
}
bool PlayerBagData::CheckAllRed() const {
    return CheckPageRed(BagMainUITabType::Item) || CheckPageRed(BagMainUITabType::Decorate) || CheckPageRed(BagMainUITabType::Fashion);
}

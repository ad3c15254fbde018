// The items of the own role, and which of them it has not looked at yet.
#pragma once
#include <cstdint>
#include <memory>
#include <vector>

#include "economy/GoodsInfo.h"
#include "resources/VyxDictionary.h"

namespace net {
struct CSBagData;
struct CSNotifyRedNodeData;
}  // namespace net

enum class BagMainUITabType { Item = 1, Decorate, Fashion, Max };
enum class BagItemTabType { AllItem = 1, MaterialItem, ConsumItem };

class PlayerBagData {
public:
    using Item = std::shared_ptr<GoodsInfo>;  // stays usable for whoever holds it when the bag has lost it
    using ItemList = std::vector<Item>;

    void UpdateBagItemData(const net::CSBagData& bagData, bool isDirty);

    Item GetItemDataByGID(std::uint32_t gid) const;
    ItemList GetBagItemsByItemID(std::uint32_t itemId) const;
    Item GetInfoByItemId(std::uint32_t itemId) const;
    std::uint32_t GetItemNum(std::uint32_t itemId) const;
    ItemList GetAllBagItemDatas() const;
    ItemList GetItemListByTapType(BagItemTabType type) const;
    static void SortByID(ItemList& list);
    static void SortByQuality(ItemList& list);

    // The marks of new things: GIDs of items, ids of fashions and decorations. The server keeps them.
    void AddNewEquipItemGid(std::uint32_t id, BagMainUITabType tab);
    void RemoveNewEquipItemGid(std::uint32_t id, BagMainUITabType tab);
    void UpdateNewEquipItemGid(const net::CSNotifyRedNodeData& redNodeData);
    bool CheckEquipIsNew(std::uint32_t id, BagMainUITabType tab) const;
    bool CheckPageRed(BagMainUITabType tab) const;
    bool CheckAllRed() const;
    static std::int32_t GetRedNodeType(BagMainUITabType tab);

    std::vector<std::uint32_t> NewEquipItemGidList, NewFashionItemGidList, NewDecorateItemGidList;

private:
    const std::vector<std::uint32_t>& NewOf(BagMainUITabType tab) const;
    VyxDictionary<std::uint32_t, Item> m_dictGidItemMaps;
    VyxDictionary<std::uint32_t, ItemList> m_dictCfgIDItemMaps;
};

/*
 * Describes a stack of goods by id, count and times, and looks up its texts in the goods table at
 * each call, so that of the table's values only the quality is kept here. The three UpdateData
 * overloads fill the same fields from a bag record, from display data, or from a bare id and
 * count.
 */
#include "GoodsInfo.h"

#include "economy/BootyHelper.h"
#include "protocol/Shared.h"
#include "resources/ItemConfigMgr.h"

engine::Ref<const ResDef::GoodsConfig> GoodsInfo::GetGoodsConfig() const {
    return ItemConfigMgr::Instance().GetGoodsConfig(static_cast<std::int32_t>(m_itemID));
}
std::string GoodsInfo::ItemName() const {
    const auto config = GetGoodsConfig();
    return config ? config->Name : "";
}
std::string GoodsInfo::IconName() const {
    const auto config = GetGoodsConfig();
    return config ? config->IconName : "";
}
std::string GoodsInfo::FuncDesc() const {
    const auto config = GetGoodsConfig();
    return config ? config->FuncDesc : "";
}
std::int32_t GoodsInfo::ItemType() const {
    const auto config = GetGoodsConfig();
    return config ? config->ItemType : 0;
}

void GoodsInfo::UpdateData(const net::CSItemData& itemData) {
    m_itemGID = itemData.ItemGID;
    m_itemID = itemData.ItemID;
    m_num = itemData.StackCnt;
    m_lastUseTime = itemData.Detail.LastUseTime;
    m_createTime = itemData.CreateTime;
    if (const auto config = GetGoodsConfig()) m_quality = config->Quality;
}

void GoodsInfo::UpdateData(const BootyBaseShowData& data) {
    UpdateData(data.type, static_cast<std::uint32_t>(data.ItemId), static_cast<std::uint32_t>(data.Num));
    // Set after the call above, because the overload with three arguments leaves the quality
    // alone.
    m_quality = data.Quality;
}

void GoodsInfo::UpdateData(std::int32_t /*bootyType*/, std::uint32_t itemId, std::uint32_t count) {
    // Clears what a former bag stack left behind, so a reused object counts as only shown.
    m_itemGID = m_lastUseTime = 0;
    m_itemID = itemId;
    m_num = count;
}

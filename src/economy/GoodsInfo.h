// A stack of goods: in the bag, or only shown.
#pragma once
#include <cstdint>
#include <string>

#include "engine/Life.h"
#include "resources/Items.h"

struct BootyBaseShowData;
namespace net {
struct CSItemData;
}

class GoodsInfo {
public:
    std::uint32_t ItemGID() const { return m_itemGID; }  // 0: only shown
    std::uint32_t ItemID() const { return m_itemID; }
    std::uint32_t ItemNum() const { return m_num; }
    std::int32_t ColorQuality() const { return m_quality; }
    std::uint32_t GetCreateTime() const { return m_createTime; }
    std::uint32_t LastUseTime() const { return m_lastUseTime; }

    engine::Ref<const ResDef::GoodsConfig> GetGoodsConfig() const;
    // Empty and 0 for goods that the table does not know.
    std::string ItemName() const;
    std::string IconName() const;
    std::string FuncDesc() const;
    std::int32_t ItemType() const;

    void UpdateData(const net::CSItemData& itemData);
    void UpdateData(const BootyBaseShowData& data);
    void UpdateData(std::int32_t bootyType, std::uint32_t itemId, std::uint32_t count);

private:
    std::uint32_t m_itemGID = 0, m_itemID = 0, m_num = 0;
    std::int32_t m_quality = 0;
    std::uint32_t m_createTime = 0, m_lastUseTime = 0;
};

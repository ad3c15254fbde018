// Goods, fashion and currencies. Goods and fashion that are not in their tables are none without a message.
#pragma once
#include "core/Singleton.h"
#include "resources/Items.h"
#include "resources/ResDictionary.h"

class ItemConfigMgr : public Singleton<ItemConfigMgr> {
public:
    ItemConfigMgr();

    // A currency that is missing is logged as an error, since the hide flag keeps its default of
    // false.
    engine::Ref<const ResDef::CurrencyTypeConfig> GetCurrencyTypeCfg(std::uint32_t type) { return m_dicCurrencyTypeCfg.Get(type); }
    engine::Ref<const ResDef::GoodsConfig> GetGoodsConfig(std::int32_t itemID) { return m_dictGoodsConfig.Get(itemID, true); }
    engine::Ref<const ResDef::FashionConfig> GetFashionConfig(std::int32_t fashionId) { return m_dictFashionConfig.Get(fashionId, true); }
    // The rows in the order of the file, and an empty list when the table could not be read. At a
    // repeated key the list is empty too, although GetGoodsConfig still finds the rows before the
    // repeat.
    TableList<ResDef::GoodsConfig> GetAllGoosdCfg() { return m_dictGoodsConfig.RawList(); }
    TableList<ResDef::FashionConfig> GetAllFashionCfg() { return m_dictFashionConfig.RawList(); }

private:
    ResDictionary<std::uint32_t, ResDef::CurrencyTypeConfig> m_dicCurrencyTypeCfg;
    ResDictionary<std::int32_t, ResDef::GoodsConfig> m_dictGoodsConfig;
    ResDictionary<std::int32_t, ResDef::FashionConfig> m_dictFashionConfig;
};

// The shops and the functions that open them.
#pragma once
#include <algorithm>

#include "core/Singleton.h"
#include "resources/Items.h"
#include "resources/ResDictionary.h"

class ShopConfigMgr : public Singleton<ShopConfigMgr> {
public:
    ShopConfigMgr() {
        m_dicShopTypeCfg.Init([](const ResDef::ShopTypeConfig& row) { return row.ShopType; });
    }
    // In the order of their tabs.
    TableList<ResDef::ShopTypeConfig> GetShopTypeConfigs() {
        TableList<ResDef::ShopTypeConfig> shops = m_dicShopTypeCfg.RawList();
        std::ranges::stable_sort(shops, {}, [](const auto& shop) { return shop->Sort; });
        return shops;
    }

private:
    ResDictionary<std::int32_t, ResDef::ShopTypeConfig> m_dicShopTypeCfg;
};

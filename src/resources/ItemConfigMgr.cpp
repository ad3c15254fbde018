/*
 * Tells the three tables which column is their key; a table's file is read at its first use.
 */
#include "resources/ItemConfigMgr.h"

ItemConfigMgr::ItemConfigMgr() {
    m_dicCurrencyTypeCfg.Init([](const ResDef::CurrencyTypeConfig& row) { return row.CurrencyType; });
    m_dictGoodsConfig.Init([](const ResDef::GoodsConfig& row) { return row.ItemID; });
    m_dictFashionConfig.Init([](const ResDef::FashionConfig& row) { return row.FashionID; });
}

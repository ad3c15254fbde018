/*
 * Keys the friend and gift tables by id and reads single limits as unsigned numbers; a missing row
 * gives 0.
 */
#include "social/FriendCfgMgr.h"

#include "engine/Math.h"
#include "resources/Items.h"

FriendCfgMgr::FriendCfgMgr() {
    m_friendConfigs.Init([](const auto& row) { return row.FuncID; });
    m_dictGiftConfig.Init([](const auto& row) { return row.GiftID; });
    m_dictGiftCountConfig.Init([](const auto& row) { return row.GiftID; });
}

std::uint32_t FriendCfgMgr::Param(ResDef::FriendFuncIdDef id) {
    const auto row = GetFriendConfig(id);
    return row ? engine::ToInteger<std::uint32_t>(row->FuncVal) : 0;
}

// The row is looked up first because Param gives 0 both for a missing row and for a stored 0.
std::uint32_t FriendCfgMgr::GetSendCoinCurrencyType() { return GetFriendConfig(ResDef::SendMoneyType) ? Param(ResDef::SendMoneyType) : ResDef::CURRENCY_GOLD; }

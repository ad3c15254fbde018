/*
 * Indexes the medal table by MedalID and groups the share pictures by ShareBgId, both on
 * construction.
 */
#include "MedalConfigMgr.h"

#include "battle/ActorHelper.h"
#include "engine/Random.h"

MedalConfigMgr::MedalConfigMgr() {
    m_medalBaseCfg.Init([](const ResDef::MedalBaseConfig& row) { return row.MedalID; });
    m_medalShareCfg.Init([](const ResDef::MedalShareConfig& row) { return row.ShareBgId; });
}

std::string MedalConfigMgr::GetRomdomShareByMedal(std::uint32_t shareBgId) {
    const auto* group = m_medalShareCfg.Data().Find(shareBgId);
    if (!group) return "fx_bg_chenghaoshare";
    return (*group)[static_cast<std::size_t>(engine::RandomInt(0, static_cast<std::int32_t>(group->size())))]->ShareBg;
}

// Looks at the first condition alone. With CondType 3000 and a Value that starts with 501 and 3,
// it holds once the player has 3 of item 501; an item id of 0 never counts.
bool MedalConfigMgr::HasItemOf(const ResDef::MedalBaseConfig& medal) {
    constexpr std::uint32_t kItemCondition = 3000;
    const ResDef::MedalCondEntry& condition = medal.Param[0];
    const auto [item, needed, unused] = condition.Value;
    return condition.CondType == kItemCondition && item != 0 && ActorHelper::GetItemNum(item) >= needed;
}

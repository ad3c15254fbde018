/*
 * Answers what a fashion is by looking up FashionID in the config table on every call. Nothing is
 * cached, so a new ID takes effect at once, and an unknown one yields the empty values.
 */
#include "FashionInfo.h"

#include "login/DataCenterSys.h"
#include "resources/ItemConfigMgr.h"

engine::Ref<const ResDef::FashionConfig> FashionInfo::FashionConfig() const {
    return ItemConfigMgr::Instance().GetFashionConfig(static_cast<std::int32_t>(FashionID));
}
std::int32_t FashionInfo::FashionType() const {
    const auto config = FashionConfig();
    return config ? config->FashionType : 0;
}
std::int32_t FashionInfo::Quality() const {
    const auto config = FashionConfig();
    return config ? config->Quality : 0;
}
std::string FashionInfo::IconName() const {
    constexpr std::int32_t kWoman = 2;
    const auto config = FashionConfig();
    if (!config) return "";
    const engine::Ref<PlayerData> player = DataCenterSys::Instance().CurPlayerData();
    // Without a player, or with any sex other than 2, the male icon is used.
    return player && player->Sex == kWoman ? config->IconFemale : config->IconMale;
}
std::string FashionInfo::FashionName() const {
    const auto config = FashionConfig();
    return config ? config->Name : "";
}
std::string FashionInfo::FashionDesc() const {
    const auto config = FashionConfig();
    return config ? config->Description : "";
}
std::int32_t FashionInfo::FashionActiveType() const {
    const auto config = FashionConfig();
    return config ? config->ActiveData.ActiveType : 0;
}
std::int32_t FashionInfo::Condition(std::int32_t activeType, int number) const {
    const auto config = FashionConfig();
    // The two parameters mean different things per activation type, so a mismatch gives 0. For a
    // fashion activated by money, ActiveItemID() is 0 while ActiveCurrencyType() returns
    // ConditionParam1.
    if (!config || config->ActiveData.ActiveType != activeType) return 0;
    return number == 1 ? config->ActiveData.ConditionParam1 : config->ActiveData.ConditionParam2;
}

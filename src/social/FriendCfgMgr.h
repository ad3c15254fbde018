// Limits of the friends lists and of coin gifts, and what can be given to other players.
#pragma once
#include "core/Singleton.h"
#include "resources/ResDictionary.h"
#include "resources/ResDictionaryList.h"
#include "resources/Social.h"

class FriendCfgMgr : public Singleton<FriendCfgMgr> {
public:
    FriendCfgMgr();

    engine::Ref<const ResDef::FriendParamConfig> GetFriendConfig(ResDef::FriendFuncIdDef id) { return m_friendConfigs.Get(id); }
    // 0 when the table does not hold it.
    std::uint32_t GetFriendMaxLimitCnt() { return Param(ResDef::FriendCntLimit); }
    std::uint32_t GetBlackMaxLimitCnt() { return Param(ResDef::BlackCntLimit); }
    std::uint32_t GetMaxDailyGetCoinCnt() { return Param(ResDef::DailyGetMoneyCnt); }
    std::uint32_t GetMaxDailySendCoinCnt() { return Param(ResDef::DailySendMoneyCnt); }
    std::uint32_t GetDailySendCoinOneFriendCnt() { return Param(ResDef::DailySendMoneyOneFriendCnt); }
    std::uint32_t GetSendCoinValEachTime() { return Param(ResDef::SendMoneyNum); }
    std::uint32_t GetSendCoinCurrencyType();  // gold when the table does not hold it

    engine::Ref<const ResDef::SendGiftConfig> GetGiftConfig(std::uint32_t giftId) { return m_dictGiftConfig.Get(giftId); }
    const TableList<ResDef::SendGiftConfig>& GetGiftConfigs() { return m_dictGiftConfig.RawList(); }
    // What happens with how many of a gift, fewest first; none for an unknown gift.
    const TableList<ResDef::SendGiftEffectConfig>* GetGiftCountConfigs(std::uint32_t giftId) { return m_dictGiftCountConfig.Data().Find(giftId); }

private:
    std::uint32_t Param(ResDef::FriendFuncIdDef id);

    ResDictionary<std::int32_t, ResDef::FriendParamConfig> m_friendConfigs;
    ResDictionary<std::uint32_t, ResDef::SendGiftConfig> m_dictGiftConfig;
    ResDictionaryList<std::uint32_t, ResDef::SendGiftEffectConfig> m_dictGiftCountConfig;
};

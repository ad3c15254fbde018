// Celebrates what the player gains: coins fly to the currency bar, with their sound. What comes while no bar is shown
// waits, and counts as one gain.
#pragma once
#include <cstdint>
#include <map>

#include "core/Singleton.h"
#include "engine/Math.h"

struct MoneyDisplayInfo {
    std::uint32_t OldMoney = 0, NewMoney = 0;
};

class CurrencyDiplayBlockMgr : public Singleton<CurrencyDiplayBlockMgr> {
public:
    CurrencyDiplayBlockMgr();
    // `goldPos`: where the effects play, see `CurrencyDisplayBlock::GetItemPos`.
    void SetShowGetEffect(bool show, engine::Vec3 goldPos);

    void AddGoldToDic(std::uint32_t oldMoney, std::uint32_t newMoney);
    void AddDiamondToDic(std::uint32_t oldMoney, std::uint32_t newMoney);
    // By `ResDef::CurrencyType`.
    void AddMoneyToDic(std::uint32_t type, std::uint32_t oldMoney, std::uint32_t newMoney);
    void UpdateGold(engine::Vec3 goldPos);
    void UpdateDiamond(engine::Vec3 diamondPos);

private:
    struct Celebration;
    void Celebrate(std::uint32_t type, engine::Vec3 pos, const Celebration& how);
    std::map<std::uint32_t, MoneyDisplayInfo> m_waitShowDic;
    bool m_showGetEff = false;
    engine::Vec3 m_goldPos;
};

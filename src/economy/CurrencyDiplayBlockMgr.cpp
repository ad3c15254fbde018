/*
 * Turns rises of gold and diamonds into effects and sounds. Listeners set in the constructor pass
 * each change to AddMoneyToDic, which keeps one entry per currency in m_waitShowDic and then tries
 * to play it. Celebrate leaves that entry in place while m_showGetEff is off; SetShowGetEffect
 * stores the flag and position first and then tries both currencies again, so what has gathered is
 * played as one sum.
 */
#include "economy/CurrencyDiplayBlockMgr.h"

#include "core/RoutineMgr.h"
#include "events/IActorLogicEvent.h"
#include "login/DataCenterSys.h"
#include "resources/Items.h"
#include "resources/ParamConfigMgr.h"
#include "ui/AudioSys.h"
#include "ui/TopEffectUI.h"

struct CurrencyDiplayBlockMgr::Celebration {
    FuncIdDef muchIsOver;
    std::uint32_t muchEffect, littleEffect, flyEffect;
    SysEffectSoundID muchSound, littleSound, atLast;
};

CurrencyDiplayBlockMgr::CurrencyDiplayBlockMgr() {
    GameEvent::AddListener(IActorLogicEvent_Event::OnMainPlayerDiamondChange, {this, &CurrencyDiplayBlockMgr::AddDiamondToDic});
    GameEvent::AddListener(IActorLogicEvent_Event::OnMainPlayerGoldChange, {this, &CurrencyDiplayBlockMgr::AddGoldToDic});
}

void CurrencyDiplayBlockMgr::SetShowGetEffect(bool show, engine::Vec3 goldPos) {
    m_goldPos = goldPos;
    m_showGetEff = show;
    UpdateGold(goldPos);
    UpdateDiamond(goldPos);
}

void CurrencyDiplayBlockMgr::AddGoldToDic(std::uint32_t oldMoney, std::uint32_t newMoney) { AddMoneyToDic(ResDef::CURRENCY_GOLD, oldMoney, newMoney); }
void CurrencyDiplayBlockMgr::AddDiamondToDic(std::uint32_t oldMoney, std::uint32_t newMoney) { AddMoneyToDic(ResDef::CURRENCY_DIAMOND, oldMoney, newMoney); }

void CurrencyDiplayBlockMgr::AddMoneyToDic(std::uint32_t type, std::uint32_t oldMoney, std::uint32_t newMoney) {
    // What the login brings is no gain.
    const auto player = DataCenterSys::Instance().CurPlayerData();
    if (!player || !player->Inited) return;
    // try_emplace keeps an entry that is already waiting, so OldMoney stays at the first value and
    // only NewMoney moves on. Changes 100 to 150 and 150 to 180 while nothing is shown end as 100
    // to 180, a gain of 80.
    m_waitShowDic.try_emplace(type, MoneyDisplayInfo{oldMoney, newMoney}).first->second.NewMoney = newMoney;
    type == ResDef::CURRENCY_GOLD ? UpdateGold(m_goldPos) : UpdateDiamond(m_goldPos);
}

void CurrencyDiplayBlockMgr::UpdateGold(engine::Vec3 goldPos) {
    using enum SysEffectSoundID;
    Celebrate(ResDef::CURRENCY_GOLD, goldPos, {FuncIdDef::CoinEffectBound, 51, 53, 54, GetLotGold, GetLittleGold, SysSoundJinBi});
}
void CurrencyDiplayBlockMgr::UpdateDiamond(engine::Vec3 goldPos) {
    using enum SysEffectSoundID;
    constexpr float kBesideGold = 158;  // the next place in `CurrencyDisplayBlock`
    // The argument is the gold position here too, and the shift is added on each call: gold at x
    // 100 puts the diamond effect at x 258.
    Celebrate(ResDef::CURRENCY_DIAMOND, goldPos + engine::Vec3{kBesideGold, 0, 0},
              {FuncIdDef::MasEffectBound, 52, 55, 56, GetLotRes, GetLittleRes, SysSoundZiJin});
}

void CurrencyDiplayBlockMgr::Celebrate(std::uint32_t type, engine::Vec3 pos, const Celebration& how) {
    const auto waiting = m_waitShowDic.find(type);
    if (!m_showGetEff || waiting == m_waitShowDic.end()) return;
    const auto [oldMoney, newMoney] = waiting->second;
    // The entry goes before the amounts are compared, so a net loss is dropped as well and cannot
    // distort the next gain. The return below also keeps the unsigned subtraction from wrapping.
    m_waitShowDic.erase(waiting);
    if (oldMoney >= newMoney) return;

    AudioMgr& audio = AudioSys::GameMgr();
    TopEffectUIMgr& effects = TopEffectUIMgr::Instance();
    if (static_cast<float>(newMoney - oldMoney) > ParamConfigMgr::Instance().GetFloatParam(how.muchIsOver)) {
        effects.PlayUIEffect(how.muchEffect, pos, "");
        audio.PlayUISoundEffect(how.muchSound);
    } else {
        effects.PlayUIEffect(how.littleEffect, pos, "");
        audio.PlayUISoundEffect(how.littleSound);
        RoutineMgr::Instance().StartGlobalRoutine(
            "PlayDelayEffect",
            [](std::uint32_t effectId, engine::Vec3 at) -> engine::Routine {
                constexpr float kUntilItFlies = 0.6f;
                co_await engine::Seconds(kUntilItFlies);
                TopEffectUIMgr::Instance().PlayUIEffect(effectId, at, "");
            },
            how.flyEffect, pos);
    }
    audio.PlayUISoundEffect(how.atLast);
}

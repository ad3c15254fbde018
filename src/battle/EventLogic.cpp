/*
 * Turns the state of an event into what the player sees. OnEventStateChange sends a triggered
 * event to EnterEvent and every other state to LeaveEvent, so LeaveEvent can come twice or with no
 * EnterEvent before it and has to bear that. The candle logic glides a vision scale over time, and
 * the gas logic opens and closes a red mask.
 */
#include "EventLogic.h"

#include "ActorManager.h"
#include "Battle.h"
#include "BattleContext.h"
#include "SceneItemMgr.h"
#include "core/GameTime.h"
#include "core/VyxMath.h"
#include "events/IBattleLogicEvent.h"
#include "events/IBattleUI.h"

void EventLogicBase::OnEventStateChange(const EventData& data) {
    if (data.State == net::EVENT_STATE_TRIGGLE) EnterEvent(data);
    else LeaveEvent();  // who was away may never hear that it is over, only that it is ready again
}

// ---- candles

void EventLogicCandle::OnEnterBattle() { m_curValue = m_targetValue = m_defaultValue; }

void EventLogicCandle::EnterEvent(const EventData& data) {
    constexpr float kThousandth = 0.001f;
    // Both parameters are in thousandths: 2000 and 400 give a glide of 2 seconds to a scale of
    // 0.4. The way back in LeaveEvent takes the same time.
    m_durTime = static_cast<float>(data.SelfCfg->Param[0]) * kThousandth;
    GlideTo(static_cast<float>(data.SelfCfg->Param[1]) * kThousandth);
    ActorManager::Instance().SetCandleNpcFireShow(false);
    SceneItemMgr::Instance().SetSceneCandleShow(false);
}
void EventLogicCandle::LeaveEvent() {
    GlideTo(m_defaultValue);
    ActorManager::Instance().SetCandleNpcFireShow(true);
    SceneItemMgr::Instance().SetSceneCandleShow(true);
}
void EventLogicCandle::GlideTo(float scale) {
    // Starts from the current value, so an event that ends halfway through the glide turns round
    // without a jump.
    m_startValue = m_curValue;
    m_startTime = GameTime::time;
    m_targetValue = scale;
}

void EventLogicCandle::OnUpdate() {
    constexpr float kNear = 0.01f;
    if (std::abs(m_curValue - m_targetValue) <= kNear) return;
    // A time of 0 jumps to the target, which avoids a division by zero. From 1 to 0.4 over 2
    // seconds, the value after 1 second is 0.7.
    m_curValue = m_durTime == 0 ? m_targetValue : VyxMath::Lerp(m_startValue, m_targetValue, (GameTime::time - m_startTime) / m_durTime);
    if (std::abs(m_curValue - m_targetValue) <= kNear) m_curValue = m_targetValue;
    GameEvent::Get<IBattleLogicEvent>()->RefreshLightShadow(true);
}

bool EventLogicCandle::CheckSide() {
    const auto self = BattleContext::CtrlActor();
    return !self || (!self->IsDead() && self->Side() != net::CS_PLAYER_SIDE_WOLF);
}
// The glide runs for everybody and the side is asked only here, so a player who dies during the
// event has the default scale at once.
float EventLogicCandle::GetVisionScale() const { return CheckSide() ? m_curValue : m_defaultValue; }

// ---- gas

void EventLogicGas::OnEnterBattle() { GameEvent::AddListener(IBattleUI_Event::OnBattleRoomStatusChange, {this, &EventLogicGas::OnBattleRoomStatusChange}); }
void EventLogicGas::OnLeaveBattle() {
    // The battle can end while the event still runs, and the mask must not outlast it.
    LeaveEvent();
    GameEvent::RemoveListener(IBattleUI_Event::OnBattleRoomStatusChange, {this, &EventLogicGas::OnBattleRoomStatusChange});
}

void EventLogicGas::EnterEvent(const EventData& /*data*/) {
    if (m_showed || !CheckSide()) return;
    m_showed = true;
    GameEvent::Get<IBattleUI>()->ShowBattleRedMask();
}
void EventLogicGas::LeaveEvent() {
    // Relies on m_showed and not on the side, so the mask closes even if the controlled actor has
    // changed since.
    if (!m_showed) return;
    m_showed = false;
    GameEvent::Get<IBattleUI>()->CloseBattleRedMask();
}
void EventLogicGas::OnBattleRoomStatusChange() {
    const auto battle = BattleContext::CurBattle();
    if (battle && (battle->GetSvrRoomStatus() == net::CS_ROOM_STATUS_FINISH || battle->GetSvrRoomStatus() == net::CS_ROOM_STATUS_WAIT_FREE)) LeaveEvent();
}
bool EventLogicGas::CheckSide() {
    const auto self = BattleContext::CtrlActor();
    return self && self->Side() == net::CS_PLAYER_SIDE_CIVILIAN;
}

/*
 * Keeps the state of every event on the current map and tells whether one can be set off.
 * OnEnterBattle registers for the server's notices and fills m_eventDatas from the event table.
 * HandleRoomEventNotify then moves an event to its new state, works out its times and passes it to
 * its logic and to the listeners. The queries only read this state. Urgent events are tied
 * together: they share a cool-down, and while one runs no event is ready.
 */
#include "EventSys.h"

#include <algorithm>

#include "Battle.h"
#include "BattleClient.h"
#include "BattleContext.h"
#include "EventCfgMgr.h"
#include "EventLogic.h"
#include "core/GameTimerMgr.h"
#include "core/TimeUtil.h"
#include "core/VyxUtil.h"
#include "events/ITaskLogicEvent.h"
#include "protocol/Tasks.h"
#include "ui/AudioSys.h"
#include "ui/UISys.h"

using namespace net;

namespace {
// Unique as long as sub types stay between 0 and 99: type 2 with sub type 3 gives 203.
constexpr std::int32_t LogicKey(std::int32_t type, std::int32_t subType) { return type * 100 + subType; }
}  // namespace

EventSys::EventSys() {
    auto candle = engine::Make<EventLogicCandle>();
    // Only refers to the logic that the map owns, so that entry has to stay in the map for
    // GetVisionScale.
    m_candle = candle.get();
    m_eventLogics[LogicKey(ResDef::EVENT_TYPE_URGENT, ResDef::URGENT_EVENT_SUB_TYPE_CANDLE)] = std::move(candle);
    m_eventLogics[LogicKey(ResDef::EVENT_TYPE_URGENT, ResDef::URGENT_EVENT_SUB_TYPE_GAS)] = engine::Make<EventLogicGas>();
    m_eventLogics[LogicKey(ResDef::EVENT_TYPE_URGENT, ResDef::URGENT_EVENT_SUB_TYPE_SECRET_ROOM)] = engine::Make<EventLogicSecretRoom>();
}
EventSys::~EventSys() = default;

void EventSys::OnEnterBattle() {
    BattleClient::Instance().RegCmdHandle({this, &EventSys::HandleRoomEventNotify});
    InitState();
    for (const auto& [key, logic] : m_eventLogics) logic->OnEnterBattle();
    GameTimerMgr::Instance().CreateLoopFrameLateTimer(m_gameTimer, "eventSys", {this, &EventSys::OnUpdate});
}

void EventSys::InitState() {
    // Needs a current battle. Each event starts with the defaults of EventData, ready and with all
    // times at 0.
    for (const auto& row : EventCfgMgr::Instance().GetMapAllEventCfgs(BattleContext::CurBattle()->GetMapID()))
        m_eventDatas[row->EventID] = std::make_shared<EventData>(EventData{.EventID = row->EventID, .SelfCfg = row});
}

void EventSys::OnLeaveBattle() {
    if (BattleClient::HasInstance()) BattleClient::Instance().RmvCmdHandle({this, &EventSys::HandleRoomEventNotify});
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
    for (const auto& [key, logic] : m_eventLogics) logic->OnLeaveBattle();
    m_eventDatas.clear();
    // The alert of an event still running would otherwise sound on after the battle.
    StopAlert();
}

void EventSys::OnUpdate() {
    for (const auto& [key, logic] : m_eventLogics) logic->OnUpdate();
}

void EventSys::SetStartTime(std::int32_t eventID, std::uint32_t startTime) {
    const auto data = GetEventData(eventID);
    if (!data || data->State != EVENT_STATE_TRIGGLE) return;
    // Replaces the start that HandleRoomEventNotify took from the arrival of the notice. A start
    // ahead of the clock is cut back to it: 105 at second 100 counts as 100, and a LastTime of 30
    // then ends at 130.
    data->StartTime = static_cast<std::int32_t>(std::min<std::uint32_t>(startTime, TimeUtil::GetServerSeconds()));
    data->EndTime = data->StartTime + data->SelfCfg->LastTime;
}

// ---- what the windows ask

std::shared_ptr<EventData> EventSys::GetEventData(std::int32_t eventID) const {
    const auto found = m_eventDatas.find(eventID);
    return found == m_eventDatas.end() ? nullptr : found->second;
}
std::int32_t EventSys::GetUrgentEventEndTime(std::int32_t eventID) const {
    const auto data = GetEventData(eventID);
    return data ? data->EndTime : 0;
}
std::int32_t EventSys::GetCDEndTime(std::int32_t eventID) const {
    const auto data = GetEventData(eventID);
    if (!data) return 0;
    // A shut door holds the great ones up for a while.
    const std::int64_t busy = InBusyTime(eventID) ? std::int64_t{m_lastCloseDoorTime} + data->SelfCfg->TriggleLimitTime + 1 : 0;
    // The later time wins. With a door shut at 100 and a TriggleLimitTime of 10, InBusyTime still
    // holds at 110, so the event is free from 111. The sum is made in 64 bits so that it cannot
    // overflow.
    return static_cast<std::int32_t>(std::max<std::int64_t>(data->CDEndTime, busy));
}
bool EventSys::IsInUrgentEvent(std::int32_t subType) const {
    return std::ranges::any_of(m_eventDatas, [=](const auto& entry) {
        return entry.second->IsUrgent() && entry.second->GetSubType() == subType && entry.second->State == EVENT_STATE_TRIGGLE;
    });
}
bool EventSys::HaveUrgentEventTriggle() const {
    return std::ranges::any_of(m_eventDatas, [](const auto& entry) { return entry.second->IsUrgent() && entry.second->State == EVENT_STATE_TRIGGLE; });
}
bool EventSys::HaveUrgentEventInCD() const {
    // EVENT_STATE_FINISH stands for the cool-down itself: the event is over, but
    // EVENT_STATE_COOL_DOWN_FIN has not come yet.
    return std::ranges::any_of(m_eventDatas, [](const auto& entry) { return entry.second->IsUrgent() && entry.second->State == EVENT_STATE_FINISH; });
}
bool EventSys::InBusyTime(std::int32_t eventID) const {
    const auto data = GetEventData(eventID);
    return data && data->IsUrgent() && TimeUtil::GetServerSeconds() <= m_lastCloseDoorTime + data->SelfCfg->TriggleLimitTime;
}

bool EventSys::CheckCanOperate(std::int32_t eventID, bool showTips) const {
    constexpr std::int32_t kTextLeaveVentFirst = 20100017, kTextNotReady = 20100008;
    const auto self = BattleContext::CtrlActor();
    // Without a controlled actor the answer is no, and no tip is shown even if asked for.
    if (!self) return false;
    if (self->IsInPipeline()) {
        if (showTips) UISys::Mgr().ShowTipMsg(kTextLeaveVentFirst);
        return false;
    }
    const bool can = IsReady(eventID);
    if (!can && showTips) UISys::Mgr().ShowTipMsg(kTextNotReady);
    return can;
}

bool EventSys::IsReady(std::int32_t eventID) const {
    const auto data = GetEventData(eventID);
    if (!data || HaveUrgentEventTriggle()) return false;
    // An urgent event waits for the cool-down of any urgent event, not just its own, and for the
    // time after a shut door. Of the other types only doors can be ready, each by its own state.
    if (data->IsUrgent()) return !HaveUrgentEventInCD() && !InBusyTime(eventID);
    return data->GetEventType() == ResDef::EVENT_TYPE_DOOR && data->State == EVENT_STATE_COOL_DOWN_FIN;
}

float EventSys::GetVisionScale() const { return m_candle->GetVisionScale(); }

// ---- what the server decides

void EventSys::HandleRoomEventNotify(CSMsgResult result, std::shared_ptr<const net::CSRoomEventDataNotify> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    const auto data = GetEventData(msg->EventID);
    const auto state = static_cast<net::EventState>(msg->EventState);
    // A repeated state is dropped; otherwise a second notice would start the times below afresh
    // from now.
    if (!data || data->State == state) return;
    const std::int32_t now = TimeUtil::GetServerSeconds();
    switch (state) {
        case EVENT_STATE_COOL_DOWN_FIN:
            data->EndTime = data->CDEndTime = 0;
            if (data->IsUrgent()) {
                StopAlert();
                SetAllUrgentCD(0);
            }
            break;
        case EVENT_STATE_FINISH:
            data->EndTime = 0;
            if (data->IsUrgent()) {
                StopAlert();
                // All urgent events take the cool-down of the one that ended: finished at 200 with
                // a CoolDownTime of 30, each gets 230.
                SetAllUrgentCD(now + data->SelfCfg->CoolDownTime);
            }
            break;
        case EVENT_STATE_TRIGGLE: {
            data->StartTime = now;
            data->EndTime = now + data->SelfCfg->LastTime;
            const std::int32_t subType = data->GetSubType();
            if (data->IsUrgent() && (subType == ResDef::URGENT_EVENT_SUB_TYPE_GAS || subType == ResDef::URGENT_EVENT_SUB_TYPE_SECRET_ROOM)) {
                // m_alertSoundID holds a single sound, so the old one is stopped before its number
                // is overwritten and lost.
                StopAlert();
                m_alertSoundID = AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::UgrentEventSoundID);
            } else if (data->GetEventType() == ResDef::EVENT_TYPE_DOOR) {
                // InBusyTime counts from here, which is how a shut door holds up the urgent
                // events.
                m_lastCloseDoorTime = now;
                // Covers the run and the cool-down after it, as EVENT_STATE_FINISH sets no
                // cool-down for a door. Shut at 100 with a LastTime of 10 and a CoolDownTime of
                // 30, it is ready at 140.
                data->CDEndTime = now + data->SelfCfg->LastTime + data->SelfCfg->CoolDownTime;
            }
            break;
        }
    }
    // Has to be set before OnEventDataChange, because the logic reads State to choose between
    // entering and leaving.
    data->State = state;
    OnEventDataChange(data);
}

void EventSys::OnEventDataChange(const std::shared_ptr<EventData>& data) {
    // Only the kinds entered in the constructor have a logic; for the others just the listeners
    // are told.
    const auto logic = m_eventLogics.find(LogicKey(data->GetEventType(), data->GetSubType()));
    if (logic != m_eventLogics.end()) logic->second->OnEventStateChange(*data);
    GameEvent::Get<ITaskLogicEvent>()->OnEventDataChange(data);
}

// All urgent events share one cool-down.
void EventSys::SetAllUrgentCD(std::int32_t cdEndTime) {
    for (const auto& [id, data] : m_eventDatas)
        if (data->IsUrgent()) data->CDEndTime = cdEndTime;
}

void EventSys::StopAlert() {
    // 0 means that no alert is playing, and resetting the number makes a second stop do nothing.
    if (m_alertSoundID) AudioSys::GameMgr().StopAudioClip(std::exchange(m_alertSoundID, 0));
}

/*
 * Runs the wolves' sabotages as a small state machine for each event, kept in m_events until its
 * cool-down ends. Start puts an event in the triggered state and either shuts the doors of a room
 * or opens a repair task; Tick finds the events whose time is up and Next moves them on. An urgent
 * event that runs out ends the match for the wolves, while Repaired or Calm sends it into its
 * cool-down. m_urgent names the urgent event that runs, and SetGas reads it, so it must be set
 * before the gas goes on and cleared after it goes off.
 */
#include "server/match/Sabotage.h"

#include <algorithm>

#include "battle/EventCfgMgr.h"
#include "server/match/Match.h"

namespace server {

using namespace net;

namespace {

engine::Ref<const ResDef::EventConfig> RowOf(std::int32_t eventId) { return EventCfgMgr::Instance().GetEventCfg(eventId); }
constexpr std::int32_t kOpen = 1, kClosed = 2;  // modes of a door

bool IsUrgentRow(const engine::Ref<const ResDef::EventConfig>& row) { return row->EventType == ResDef::EVENT_TYPE_URGENT; }

}  // namespace

bool Sabotage::Start(Avatar& wolf, std::int32_t eventId) {
    const Row row = RowOf(eventId);
    if (!row) return false;
    // An event in m_events is running or cooling down. Urgent ones also wait for each other: while
    // one cools down no other urgent one starts, but doors may.
    const bool busy =
        std::ranges::any_of(m_events, [&](const auto& event) { return event.first == eventId || (IsUrgentRow(row) && IsUrgentRow(RowOf(event.first))); });
    // While an urgent event runs, m_urgent refuses doors as well.
    if (busy || m_urgent || wolf.hasLeft || !wolf.IsWolf() || !m_match.IsRunning() || m_match.meeting.IsOn()) return false;
    ++wolf.sabotages;
    SetState(eventId, EVENT_STATE_TRIGGLE, row->LastTime);
    if (IsUrgentRow(row)) {
        m_urgent = eventId;
        m_urgentSince = Match::Time();
        ++m_started;
        m_match.tasks.StartRepair(row->TriggleTaskID, eventId);
        SetGas(true);
    } else {
        SetDoors(row->RoomID, true);
    }
    return true;
}

std::int32_t Sabotage::State(std::int32_t eventId) const {
    const auto event = m_events.find(eventId);
    // Next erases an event when its cool-down ends, so one that is absent is ready.
    return event == m_events.end() ? EVENT_STATE_COOL_DOWN_FIN : event->second.state;
}
double Sabotage::Lasts() const { return m_urgent ? Match::Time() - m_urgentSince : 0; }
bool Sabotage::IsEarly() const {
    constexpr double kPatience = 20;  // some last until somebody comes
    // With a LastTime of 30 this holds for the first 15 s, with 60 for the first 20 s.
    return m_urgent && Lasts() < std::min(RowOf(m_urgent)->LastTime / 2.0, kPatience);
}

void Sabotage::SetState(std::int32_t eventId, std::int32_t state, double seconds) {
    m_events[eventId] = {state, Match::Time() + seconds};
    m_match.Tell(CSRoomEventDataNotify{.EventID = eventId, .EventState = state});
}

bool Sabotage::Blocks(engine::Vec2 from, engine::Vec2 to) const {
    constexpr float kNear = 2.5f;  // a house may begin a little before its door
    const std::int32_t before = m_match.plan.HouseAt(from), after = m_match.plan.HouseAt(to);
    // A step inside one house is never stopped, whatever door is near.
    return before != after && std::ranges::any_of(m_match.plan.Things(), [&](const MapPlan::Thing& thing) {
               return thing.row->NpcType == ResDef::NPC_TYPE_DOOR && (thing.row->RoomID == before || thing.row->RoomID == after) &&
                      Length(thing.at - to) < kNear && m_match.NpcMode(thing) == kClosed;
           });
}

void Sabotage::SetDoors(std::int32_t roomId, bool closed) {
    for (const MapPlan::Thing& thing : m_match.plan.Things())
        if (thing.row->NpcType == ResDef::NPC_TYPE_DOOR && thing.row->RoomID == roomId) m_match.SetNpcMode(thing.row->NpcId, closed ? kClosed : kOpen);
}

void Sabotage::SetGas(bool on) {
    const Row row = m_urgent ? RowOf(m_urgent) : nullptr;
    if (!row || row->UrgentEventSubType != ResDef::URGENT_EVENT_SUB_TYPE_GAS) return;
    for (const MapPlan::Thing& thing : m_match.plan.Things())
        if (thing.row->NpcFuncType == ResDef::MissionFunc && thing.row->NpcFuncParam[0] == row->TriggleTaskID)
            m_match.SetNpcMode(thing.row->NpcId, on ? thing.row->SwitchModeID : thing.row->DefaultModeID);
}

void Sabotage::Repaired() {
    // Counted before Calm, which clears m_urgent.
    if (m_urgent) ++m_repairs;
    Calm();
}

void Sabotage::Calm() {
    SetGas(false);
    // Taking the id and clearing it in one go makes a second call do nothing.
    if (const std::int32_t eventId = std::exchange(m_urgent, 0)) {
        m_match.tasks.StopRepair();
        SetState(eventId, EVENT_STATE_FINISH, RowOf(eventId)->CoolDownTime);
    }
}

void Sabotage::Tick() {
    // Next erases from m_events, so the ids are collected before the map is changed.
    std::vector<std::int32_t> due;
    for (const auto& [eventId, event] : m_events)
        if (Match::Time() >= event.until) due.push_back(eventId);
    for (std::int32_t eventId : due) Next(eventId);
}

void Sabotage::Next(std::int32_t eventId) {
    if (m_events[eventId].state == EVENT_STATE_FINISH) {
        m_events.erase(eventId);
        return m_match.Tell(CSRoomEventDataNotify{.EventID = eventId, .EventState = EVENT_STATE_COOL_DOWN_FIN});
    }
    // Still triggered when its time ran out: Calm would have cleared m_urgent.
    if (eventId == m_urgent) return m_match.End(CS_PLAYER_SIDE_WOLF, BATTLE_FIN_URGENT_EVENT_FAIL);  // nobody repaired it
    SetDoors(RowOf(eventId)->RoomID, false);
    SetState(eventId, EVENT_STATE_FINISH, RowOf(eventId)->CoolDownTime);
}

// What is ready first: the great ones share one wait and one alarm.
void Sabotage::Show(const Avatar& avatar) const {
    for (const Row& row : EventCfgMgr::Instance().GetMapAllEventCfgs(m_match.plan.mapId))
        if (!m_events.contains(row->EventID)) Match::Tell(avatar, CSRoomEventDataNotify{.EventID = row->EventID, .EventState = EVENT_STATE_COOL_DOWN_FIN});
    for (const auto& [eventId, event] : m_events) Match::Tell(avatar, CSRoomEventDataNotify{.EventID = eventId, .EventState = event.state});
}

}  // namespace server

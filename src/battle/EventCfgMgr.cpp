/*
 * Serves the event table through two indexes, one that groups rows by map and one by event number.
 * Queries by map return a list, empty when nothing fits, and queries by event return one row or
 * none.
 */
#include "EventCfgMgr.h"

EventCfgMgr::EventCfgMgr() {
    m_dicEventCfgList.Init([](const auto& row) { return row.MapId; });
    m_dicEventCfg.Init([](const auto& row) { return row.EventID; });
}

EventCfgMgr::Rows EventCfgMgr::GetAllEventCfgs() { return m_dicEventCfg.RawList(); }
EventCfgMgr::Rows EventCfgMgr::GetMapAllEventCfgs(std::int32_t mapID) {
    const Rows* rows = m_dicEventCfgList.Data().Find(mapID);
    return rows ? *rows : Rows();
}
EventCfgMgr::Rows EventCfgMgr::GetEventCfg(std::int32_t mapID, std::int32_t roomID) {
    Rows rows = GetMapAllEventCfgs(mapID);
    // Filters the copy that GetMapAllEventCfgs returned; the index keeps its rows.
    std::erase_if(rows, [=](const auto& row) { return row->RoomID != roomID; });
    return rows;
}
engine::Ref<const ResDef::EventConfig> EventCfgMgr::GetEventCfg(std::int32_t eventId) { return m_dicEventCfg.Get(eventId, true); }
std::int32_t EventCfgMgr::GetEventCD(std::int32_t eventId) {
    const auto row = GetEventCfg(eventId);
    return row ? row->CoolDownTime : 0;
}

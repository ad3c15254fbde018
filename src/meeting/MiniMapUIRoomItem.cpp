/*
 * Fills one room of the map and keeps two rows of children, event buttons and player dots, whose
 * numbers AdjustIconNum fits to the need. InitBase stores the ids before anything else, because
 * InitEvent looks up the events by them. After that the owner drives the item through
 * RefreshPlayer and OnTimer.
 */
#include "MiniMapUIRoomItem.h"

#include "battle/EventCfgMgr.h"
#include "engine/Label.h"
#include "engine/Layout.h"

void MiniMapUIRoomItem::ScriptGenerator() {
    Bind(m_textName, "m_textName");
    Bind(m_rectEventRoot, "m_rectEventRoot");
    Bind(m_itemEventBtn, "m_rectEventRoot/m_itemEventBtn");
    Bind(m_rectAdminRoot, "m_rectAdminRoot");
    Bind(m_itemPlayer, "m_rectAdminRoot/m_itemPlayer");
}

void MiniMapUIRoomItem::InitBase(const ResDef::MapRoomConfig& room, bool showEvent, bool showName) {
    MapID = room.MapID;
    RoomID = room.RoomID;
    m_textName->SetText(room.RoomName);
    m_textName->Owner().SetActive(showName);
    if (showEvent) InitEvent();
}

void MiniMapUIRoomItem::InitEvent() {
    const auto events = EventCfgMgr::Instance().GetEventCfg(static_cast<std::int32_t>(MapID), static_cast<std::int32_t>(RoomID));
    AdjustIconNum(m_eventBtns, static_cast<int>(events.size()), m_rectEventRoot, m_itemEventBtn);
    for (std::size_t i = 0; i < events.size(); ++i) m_eventBtns[i]->Init(events[i]);
    engine::Layout::Rebuild(m_rectEventRoot);
}

void MiniMapUIRoomItem::RefreshPlayer(std::int32_t count) {
    // An unchanged count ends here, which spares a layout in every frame. A negative count is
    // compared as 0, since the cast alone would make it a huge number.
    if (static_cast<std::size_t>(std::max(count, 0)) == m_playerItems.size()) return;
    AdjustIconNum(m_playerItems, count, m_rectAdminRoot, m_itemPlayer);
    engine::Layout::Rebuild(m_rectAdminRoot);
}

void MiniMapUIRoomItem::OnTimer() {
    for (const auto& button : m_eventBtns) button->OnTimer();
}

/*
 * Collects the urgent events of all rooms on the current map and makes a button for each, in a
 * list that stays folded until the open button is pressed. The buttons are made once, in OnCreate,
 * and a single frame timer then drives all of them through OnTimer.
 */
#include "BattleMainSabotageBtn.h"

#include <algorithm>

#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/EventCfgMgr.h"
#include "core/GameTimerMgr.h"
#include "engine/Button.h"
#include "engine/Layout.h"
#include "match/MapConfigMgr.h"

void BattleMainSabotageBtn::ScriptGenerator() {
    BindClick("m_btnOpen", &BattleMainSabotageBtn::OnClickOpenBtn);
    Bind(m_goEventList, "m_goEventList");
    Bind(m_rectLayout, "m_goEventList/m_goDetails/m_rectLayout");
    Bind(m_itemEventBtn, "m_goEventList/m_goDetails/m_rectLayout/m_itemEventBtn");
}

void BattleMainSabotageBtn::OnCreate() {
    CreateEventBtns();
    m_goEventList->SetActive(false);
}
// The timer calls into this widget and must end with it.
void BattleMainSabotageBtn::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_gameTimer); }

void BattleMainSabotageBtn::CreateEventBtns() {
    const auto battle = BattleContext::CurBattle();
    const std::int32_t mapId = battle ? battle->GetMapID() : 0;
    const auto rooms = MapConfigMgr::Instance().GetAllMapRoomCfgs(mapId);
    // A map without rooms gets neither timer nor event buttons.
    if (rooms.empty()) return;
    GameTimerMgr::Instance().CreateLoopFrameTimer(m_gameTimer, "sabotageBtn", {this, &BattleMainSabotageBtn::OnTimer});

    EventCfgMgr::Rows events;
    for (const auto& room : rooms)
        for (const auto& event : EventCfgMgr::Instance().GetEventCfg(mapId, static_cast<std::int32_t>(room->RoomID)))
            if (event->EventType == ResDef::EVENT_TYPE_URGENT) events.push_back(event);
    // Events with the same EventSort stay in the order of their rooms.
    std::ranges::stable_sort(events, {}, [](const auto& event) { return event->EventSort; });
    // One button for each event, so the index in the next line fits both lists.
    AdjustIconNum(m_eventBtns, static_cast<int>(events.size()), m_rectLayout, m_itemEventBtn);
    for (std::size_t i = 0; i < events.size(); ++i) m_eventBtns[i]->Init(events[i]);
    // Comes after the buttons are filled, so that the layout is reckoned with them.
    engine::Layout::Rebuild(m_rectLayout);
}

void BattleMainSabotageBtn::OnClickOpenBtn() {
    m_showList = !m_showList;
    m_goEventList->SetActive(m_showList);
}
void BattleMainSabotageBtn::OnTimer() {
    for (const auto& button : m_eventBtns) button->OnTimer();
}

/*
 * Draws the map picture and lays marks for the player, tasks, burrows and rooms over it, all below
 * one offset node so that they share the map's coordinates. Init settles type, map and scale and
 * then places everything once. From there the frame timer moves the own mark, counts players by
 * room and ticks the rooms, while task marks change only on task and event notices. Without a
 * battle or a map config Init places nothing.
 */
#include "MiniMapUIWidget.h"

#include "battle/ActorManager.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/EventSys.h"
#include "battle/GameNpc.h"
#include "core/GameTimerMgr.h"
#include "engine/Image.h"
#include "events/ITaskLogicEvent.h"
#include "match/MapConfigMgr.h"
#include "tasks/TaskSys.h"

void MiniMapUIWidget::ScriptGenerator() {
    Bind(m_tfMapRoot, "m_tfMapRoot");
    Bind(m_imgMap, "m_tfMapRoot/m_imgMap");
    Bind(m_tfOffset, "m_tfMapRoot/m_imgMap/m_tfOffset");
    Bind(m_itemSelf, "m_tfMapRoot/m_imgMap/m_tfOffset/m_itemSelf");
    Bind(m_tfNpcRoot, "m_tfMapRoot/m_imgMap/m_tfOffset/m_tfNpcRoot");
    Bind(m_itemNpc, "m_tfMapRoot/m_imgMap/m_tfOffset/m_tfNpcRoot/m_itemNpc");
    Bind(m_tfBurrowRoot, "m_tfMapRoot/m_imgMap/m_tfOffset/m_tfBurrowRoot");
    Bind(m_itemBurrow, "m_tfMapRoot/m_imgMap/m_tfOffset/m_tfBurrowRoot/m_itemBurrow");
    Bind(m_tfRoomRoot, "m_tfMapRoot/m_imgMap/m_tfOffset/m_tfRoomRoot");
    Bind(m_itemRoom, "m_tfMapRoot/m_imgMap/m_tfOffset/m_tfRoomRoot/m_itemRoom");
}

void MiniMapUIWidget::RegisterEvent() {
    AddUIEvent(ITaskLogicEvent_Event::OnTaskDataChange, {this, &MiniMapUIWidget::RefreshNpc});
    // This event brings an argument that RefreshNpc doesn't take, so the lambda drops it.
    AddUIEvent(ITaskLogicEvent_Event::OnEventDataChange, {this, [this](auto&&) { RefreshNpc(); }});
}

void MiniMapUIWidget::OnCreate() { GameTimerMgr::Instance().CreateLoopFrameTimer(m_gameTimer, "MiniMapUI", {this, &MiniMapUIWidget::OnTimer}); }
void MiniMapUIWidget::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_gameTimer); }

void MiniMapUIWidget::Init(MiniMapType type, bool centerSelf, bool hideEventBtn) {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    m_centerSelf = centerSelf;
    m_hideEventBtn = hideEventBtn;
    m_mapID = battle->GetMapID();
    const auto map = MapConfigMgr::Instance().GetMapConfig(m_mapID);
    if (!map) return;
    if (type != MiniMapType::None)
        DSpriteHelper::SetSprite(m_imgMap, type == MiniMapType::AdminMap   ? map->MiniMapImg2
                                           : type == MiniMapType::EventMap ? map->MiniMapImg1
                                                                           : map->MiniMapImg);
    m_tfOffset->SetLocalPosition({map->MiniMapOffsetX, map->MiniMapOffsetY, 0});
    // Scale and type have to be set before the four calls below: positions of actors go through
    // the helper, and what is shown depends on the type.
    m_miniMapHelper.Init(m_mapID);
    m_mapType = type;
    InitSelf();
    InitBurrows();
    RefreshNpc();
    InitRooms();
}

void MiniMapUIWidget::InitSelf() {
    // The item is made once and kept for a later Init. For a type that doesn't show the player
    // only its node is switched off.
    if (ShowsSelf() && !m_selfItem) m_selfItem = CreateWidget<MiniMapUIPlayerItem>(m_itemSelf);
    m_itemSelf->SetActive(ShowsSelf());
    RefreshSelf();
}

void MiniMapUIWidget::InitRooms() {
    const auto rooms = MapConfigMgr::Instance().GetAllMapRoomCfgs(m_mapID);
    AdjustIconNum(m_roomItems, static_cast<int>(rooms.size()), m_tfRoomRoot, m_itemRoom);
    for (std::size_t i = 0; i < rooms.size(); ++i) {
        // A map that follows the player shows a part: names would be cut, and his room's stands above it.
        m_roomItems[i]->InitBase(*rooms[i], m_mapType == MiniMapType::EventMap && !m_hideEventBtn, !m_centerSelf);
        m_roomItems[i]->node()->SetLocalPosition({rooms[i]->PosXOnMiniMap, rooms[i]->PosYOnMiniMap, 0});
    }
}

void MiniMapUIWidget::OnTimer() {
    RefreshSelf();
    RefreshRoomPlayer();
    for (const auto& room : m_roomItems) room->OnTimer();
}

void MiniMapUIWidget::RefreshSelf() {
    const auto self = BattleContext::CtrlActor();
    // The timer can tick before Init has made the item, and there may be no controlled actor at
    // the moment.
    if (!m_selfItem || !self) return;
    m_selfItem->ShowSide(self->Side());
    const engine::Vec3 place = m_miniMapHelper.ScenePosToMapPos(self->VyxPosition());
    m_itemSelf->SetLocalPosition(place);
    // Shifts the whole map against the player, so that his mark stays in the middle as long as the
    // nodes between add no shift of their own. A place of (30, 20) with an offset of (5, -10) puts
    // the root at (-35, -10).
    if (m_centerSelf) m_tfMapRoot->SetLocalPosition((place + m_tfOffset->LocalPosition()) * -1);
}

void MiniMapUIWidget::Mark(const std::vector<engine::Vec3>& places, std::vector<Ref<MiniMapUINpcItem>>& marks, const Ref<Node>& root, const Ref<Node>& item) {
    // Marks are used again: the list is first fitted to the number of places, then mark i moves to
    // place i. The loop relies on that order.
    AdjustIconNum(marks, static_cast<int>(places.size()), root, item);
    for (std::size_t i = 0; i < places.size(); ++i) marks[i]->node()->SetLocalPosition(places[i]);
}

// For the wolves, above the buttons that lie in the rooms.
void MiniMapUIWidget::InitBurrows() {
    std::vector<engine::Vec3> places;
    for (const auto& actor : ActorManager::Instance().GetAllActor()) {
        const auto npc = dynamic_cast<const GameNpc*>(actor.Get());
        if (npc && m_mapType == MiniMapType::EventMap && npc->GetNpcFuncType() == ResDef::SwapFunc)
            places.push_back(m_miniMapHelper.ScenePosToMapPos(npc->VyxPosition()));
    }
    // Called for the other types too, with no places, so that burrows from an earlier Init as an
    // EventMap don't stay.
    Mark(places, m_burrowItems, m_tfBurrowRoot, m_itemBurrow);
}

void MiniMapUIWidget::RefreshNpc() {
    std::vector<engine::Vec3> places;
    const auto battle = BattleContext::CurBattle();
    // While this urgent event lasts, or on a type without the own mark, the list stays empty. Mark
    // still runs below, so the marks are taken away rather than left standing.
    if (battle && ShowsSelf() && !battle->EventSys().IsInUrgentEvent(ResDef::URGENT_EVENT_SUB_TYPE_MEMORY_BALL)) {
        for (const auto& actor : ActorManager::Instance().GetAllActor()) {
            const auto npc = dynamic_cast<const GameNpc*>(actor.Get());
            if (npc && battle->TaskSys().CanDoNpcTask(npc->NpcID())) places.push_back(m_miniMapHelper.ScenePosToMapPos(npc->VyxPosition()));
        }
    }
    Mark(places, m_npcItems, m_tfNpcRoot, m_itemNpc);
}

void MiniMapUIWidget::RefreshRoomPlayer() {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    std::map<std::uint32_t, std::int32_t> roomActorNum;
    if (m_mapType == MiniMapType::AdminMap && !battle->EventSys().IsInUrgentEvent(ResDef::URGENT_EVENT_SUB_TYPE_MEMORY_BALL)) {
        for (const auto& actor : ActorManager::Instance().GetAllActor()) {
            // Only living players count. One who stands between the rooms finds no room below and
            // is counted nowhere.
            if (actor->GetActorType() != ActorType::eGamePlayer || actor->IsDead()) continue;
            if (const auto room = MiniMapHelper::CheckMapRoomInfo(m_mapID, actor->VyxPosition())) ++roomActorNum[room->RoomID];
        }
    }
    // The counts start from nothing on each call, and a room that isn't in the map reads as 0. Its
    // dots therefore go when the last player leaves, and also when the type or the urgent event
    // forbids counting.
    for (const auto& room : m_roomItems) room->RefreshPlayer(roomActorNum[room->RoomID]);
}

// The map as a picture with what the player may know: where he is, his tasks, the rooms, and by its type what can be
// sabotaged or how many players are where.
#pragma once
#include <map>

#include "MiniMapHelper.h"
#include "MiniMapType.h"
#include "MiniMapUIRoomItem.h"
#include "battle/GameActor.h"
#include "core/GameTimer.h"

class MiniMapUINpcItem : public UIWindowWidget {};

class MiniMapUIWidget : public UIWindowWidget {
public:
    void Init(MiniMapType type, bool centerSelf, bool hideEventBtn);
    MiniMapType GetCurMiniMapType() const { return m_mapType; }

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    bool ShowsSelf() const { return m_mapType == MiniMapType::NormalMap || m_mapType == MiniMapType::EventMap; }
    void InitSelf();
    void InitRooms();
    void InitBurrows();
    void RefreshNpc();
    void Mark(const std::vector<engine::Vec3>& places, std::vector<Ref<MiniMapUINpcItem>>& marks, const Ref<Node>& root, const Ref<Node>& item);
    void OnTimer();
    void RefreshSelf();
    void RefreshRoomPlayer();

    MiniMapType m_mapType = MiniMapType::None;
    std::int32_t m_mapID = 0;
    bool m_centerSelf = false, m_hideEventBtn = false;
    MiniMapHelper m_miniMapHelper;
    Ref<Node> m_tfMapRoot, m_tfOffset, m_itemSelf, m_tfNpcRoot, m_itemNpc, m_tfBurrowRoot, m_itemBurrow, m_tfRoomRoot, m_itemRoom;
    Ref<Image> m_imgMap;
    Ref<MiniMapUIPlayerItem> m_selfItem;
    std::vector<Ref<MiniMapUINpcItem>> m_npcItems, m_burrowItems;
    std::vector<Ref<MiniMapUIRoomItem>> m_roomItems;
    Ref<GameTimer> m_gameTimer;
};

class MiniMapUIWidgetAdmin : public MiniMapUIWidget {};

// A room's name on the small map, with what a wolf can set off there, or a dot for each player who is there.
#pragma once
#include "MiniMapUIEventBtn.h"
#include "MiniMapUIPlayerItem.h"
#include "resources/Maps.h"

class MiniMapUIRoomItem : public UIWindowWidget {
public:
    std::uint32_t MapID = 0, RoomID = 0;

    void InitBase(const ResDef::MapRoomConfig& room, bool showEvent, bool showName);
    void RefreshPlayer(std::int32_t count);
    void OnTimer();

protected:
    void ScriptGenerator() override;

private:
    void InitEvent();

    Ref<Label> m_textName;
    Ref<Node> m_rectEventRoot, m_itemEventBtn, m_rectAdminRoot, m_itemPlayer;
    std::vector<Ref<MiniMapUIEventBtn>> m_eventBtns;
    std::vector<Ref<MiniMapUIPlayerItem>> m_playerItems;
};

// The party on the lobby's square: the player, and whoever plays along.
#pragma once
#include "login/GameMainPlayerItem.h"

class GameMainPlayerTips;

class GameMainPlayerBlock : public UIWindowWidget {
public:
    void RefreshPlayerBlock();

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override { RefreshPlayerBlock(); }

private:
    void HideFrom(std::size_t index);
    void OnClickMember(GameMainPlayerItem& item);

    std::vector<Ref<GameMainPlayerItem>> m_listPlayerItems;  // by slot, the own one first
    std::vector<net::CSRoomPlayerEntry> m_listPlayerDatas;   // the others
    Ref<GameMainPlayerTips> m_playerTip;
    Ref<Node> m_tfPlayerNode, m_itemPlayer, m_goPlayerTips;
};

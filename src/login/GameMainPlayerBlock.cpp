/*
 * Shows the player and the members of the team as figures in the lobby, one for each slot of the
 * scene. The figures are created once, and RefreshPlayerBlock fills them anew whenever the room,
 * the name, the head or the fashion changes. The player has the first slot; the others follow,
 * with their data kept in m_listPlayerDatas so that a click can open the menu for the right
 * member.
 */
#include "login/GameMainPlayerBlock.h"

#include "events/IActorLogicEvent.h"
#include "events/IBagUI.h"
#include "events/ICommUI.h"
#include "events/IHeadSettingUI.h"
#include "events/IMatchLogic.h"
#include "login/DataCenterSys.h"
#include "login/GameMainPlayerTips.h"
#include "match/MatchSys.h"
#include "resources/ModelConfigMgr.h"
#include "social/PlayerOperatorParam.h"

namespace {

// Makes a room entry out of the local player data, for when no room supplies one. What is not set
// here keeps its default.
net::CSRoomPlayerEntry EntryOf(PlayerData& player) {
    net::CSRoomPlayerEntry entry;
    entry.PlayerBaseData = {
        .Uin = static_cast<std::uint32_t>(player.roleid),
        .RoleNO = player.roleNo,
        .RoleName = player.roleName,
        .Sex = static_cast<std::uint8_t>(player.Sex),
        .FashionID = static_cast<std::int32_t>(player.FashionData().GetCurWearFashionId()),
        .PetID = static_cast<std::int32_t>(player.FashionData().GetCurWearPetID()),
    };
    return entry;
}

}  // namespace

void GameMainPlayerBlock::ScriptGenerator() {
    Bind(m_tfPlayerNode, "m_tfPlayerNode");
    Bind(m_itemPlayer, "tempItem/m_itemPlayer");
    Bind(m_goPlayerTips, "m_goPlayerTips");
}

void GameMainPlayerBlock::BindMemberProperty() {
    constexpr std::int32_t kSeatColors[] = {7, 4, 9, 2, 8};  // friends are told apart
    m_playerTip = CreateWidget<GameMainPlayerTips>(m_goPlayerTips, false);
    for (const Ref<Node>& slot : m_tfPlayerNode->Children()) {
        const Ref<GameMainPlayerItem> item = CreateWidgetByTemplate<GameMainPlayerItem>(m_itemPlayer, slot, false);
        // Taken before the item is added, so the first slot gets 7 and the fifth 8; a sixth would
        // start again with 7.
        item->SetColor(kSeatColors[m_listPlayerItems.size() % std::size(kSeatColors)]);
        m_listPlayerItems.push_back(item);
        // Asked after the item is added, so the positions count from 1. A slot without a
        // configured position stays where the layout has it.
        const auto place = ModelConfigMgr::Instance().GetTeamModelPosCfg(static_cast<std::int32_t>(m_listPlayerItems.size()));
        if (!place) continue;
        slot->SetLocalPosition({place->PosX, place->PosY, place->PosZ});
        slot->SetLocalScale({place->Scale, place->Scale, place->Scale});
        slot->SetLocalEuler({0, place->AngleY, 0});
    }
}

void GameMainPlayerBlock::RegisterEvent() {
    AddUIEvent(IMatchLogic_Event::OnRoomInfoChange, {this, &GameMainPlayerBlock::RefreshPlayerBlock});
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerNameChange, {this, &GameMainPlayerBlock::RefreshPlayerBlock});
    AddUIEvent(IHeadSettingUI_Event::HeadInfoChange, {this, &GameMainPlayerBlock::RefreshPlayerBlock});
    AddUIEvent(IBagUI_Event::UpdateFashionData, {this, &GameMainPlayerBlock::RefreshPlayerBlock});
}

// An index behind the last figure hides nothing, which is the case when the team fills all slots.
void GameMainPlayerBlock::HideFrom(std::size_t index) {
    for (; index < m_listPlayerItems.size(); ++index) m_listPlayerItems[index]->Show(false);
}

void GameMainPlayerBlock::RefreshPlayerBlock() {
    const auto me = DataCenterSys::Instance().CurPlayerData();
    if (!me || m_listPlayerItems.empty()) return;
    MatchSys& match = MatchSys::Instance();
    const net::CSNotifyRoomDirtyData& room = match.RoomDirtyData();
    m_listPlayerDatas.clear();
    // No room, a custom match and a room that was created automatically all count as being alone:
    // only the player is shown, with 0 as the host.
    if (room.RoomID == 0 || room.MatchType == net::MatchTypeCustom || room.IsAutoCreateRoom == 1) {
        m_listPlayerItems[0]->RefreshData(EntryOf(*me), 0);
        return HideFrom(1);
    }
    const auto self = match.GetSelfEntry();
    // The room's entry is used once it carries an id; until then the local data fills the first
    // slot.
    m_listPlayerItems[0]->RefreshData(self && self->PlayerBaseData.Uin ? *self : EntryOf(*me), room.HostUin);
    for (const net::CSRoomPlayerEntry& other : match.GetOtherPlayers()) {
        // The one added is the player's own slot. With five slots the loop stops after four
        // others.
        if (m_listPlayerDatas.size() + 1 >= m_listPlayerItems.size()) break;
        m_listPlayerDatas.push_back(other);
        // Read after the push, so the first of the others gets slot 1. Its click carries 0, its
        // place in m_listPlayerDatas.
        const Ref<GameMainPlayerItem> item = m_listPlayerItems[m_listPlayerDatas.size()];
        item->RefreshData(other, room.HostUin);
        item->BindClickEvent({this, &GameMainPlayerBlock::OnClickMember}, m_listPlayerDatas.size() - 1);
    }
    HideFrom(m_listPlayerDatas.size() + 1);
}

void GameMainPlayerBlock::OnClickMember(GameMainPlayerItem& item) {
    const auto index = item.EventParam1<std::size_t>();
    const auto me = DataCenterSys::Instance().CurPlayerData();
    // The index was bound at an earlier refresh, and the list may have become shorter since.
    if (index >= m_listPlayerDatas.size()) return;
    const net::CSRoleBaseShowData& member = m_listPlayerDatas[index].PlayerBaseData;
    // There is no menu for one's own figure.
    if (!me || member.Uin == me->roleid) return;
    auto param = std::make_shared<PlayerOperatorParam>();
    param->m_uin = member.Uin;
    param->m_name = member.RoleName;
    param->m_operatorType = PlayerOperator::TeamRoom;
    param->m_baseData = member;
    // The slot's position, so the panel can be placed by the figure that was touched.
    param->m_pos = item.node()->Parent()->Position();
    GameEvent::Get<ICommUI>()->ShowPlayerOperatorPanel(param);
}

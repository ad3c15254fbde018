/*
 * Builds a chat line from a server item, and marks it as the player's own when the sender's Uin
 * equals the player's roleid.
 */
#include "BattleChatData.h"

#include "login/DataCenterSys.h"
#include "protocol/Chat.h"

BattleChatData::BattleChatData(const net::CSBattleChatItem& item) : m_playerData(item.Sender), m_content(item.Text) {
    const auto self = DataCenterSys::Instance().CurPlayerData();
    m_isSelf = self && self->roleid == item.Sender.Uin;
}

/*
 * Offers friend request, details, gift, host transfer and kick for one member. The handlers act on
 * the copy that SetEntry stored, so changes in the party do not reach the panel until SetEntry is
 * called again. Without an entry they do nothing.
 */
#include "login/GameMainPlayerTips.h"

#include "engine/Button.h"
#include "events/IChatUI.h"
#include "login/DataCenterSys.h"
#include "match/MatchNetMgr.h"
#include "protocol/Friends.h"
#include "social/FriendNetMsgMgr.h"
#include "social/SendGiftUI.h"
#include "ui/UISys.h"

void GameMainPlayerTips::ScriptGenerator() {
    BindClick("m_btnClosePanel", &GameMainPlayerTips::Hide);
    Bind(m_goPanel, "m_goPanel");
    BindClick("m_goPanel/Content/m_btnAddFriend", &GameMainPlayerTips::OnClickAddFriendBtn);
    BindClick("m_goPanel/Content/m_btnPlayerInfo", &GameMainPlayerTips::OnClickPlayerInfoBtn);
    BindClick("m_goPanel/Content/m_btnSendGift", &GameMainPlayerTips::OnClickSendGiftBtn);
    BindClick("m_goPanel/Content/m_btnTransferCap", &GameMainPlayerTips::OnClickTransferCapBtn);
    BindClick("m_goPanel/Content/m_btnKickOut", &GameMainPlayerTips::OnClickKickOutBtn);
}

// True only if both the entry and the own player's data are present, so a caller may use m_entry
// after it without another test.
bool GameMainPlayerTips::IsOther() const {
    const auto me = DataCenterSys::Instance().CurPlayerData();
    return m_entry && me && m_entry->PlayerBaseData.Uin != me->roleid;
}

void GameMainPlayerTips::OnClickAddFriendBtn() {
    if (m_entry) FriendNetMsgMgr::Instance().FriendAddReq(m_entry->PlayerBaseData.Uin, net::FRIEND_APPLY_TYPE_OTHER);
}
void GameMainPlayerTips::OnClickPlayerInfoBtn() {
    if (IsOther()) GameEvent::Get<IChatUI>()->ShowPlayerDetail(m_entry->PlayerBaseData.Uin, m_entry->PlayerBaseData.RoleName);
}
// The panel closes even if the gift window does not open or the entry is the own player. The cast
// relies on the name \"SendGiftUI\" yielding that class.
void GameMainPlayerTips::OnClickSendGiftBtn() {
    if (!m_entry) return;
    if (IsOther())
        if (const Ref<UIWindow> gifts = UISys::Mgr().ShowWindow("SendGiftUI")) static_cast<SendGiftUI&>(*gifts).Init(m_entry->PlayerBaseData);
    Hide();
}
// Sends the request and closes at once, without waiting for the answer.
void GameMainPlayerTips::OnClickTransferCapBtn() {
    if (!m_entry) return;
    MatchNetMgr::Instance().ReqTransferRoomHost(m_entry->PlayerBaseData.Uin);
    Hide();
}
void GameMainPlayerTips::OnClickKickOutBtn() {
    if (!m_entry) return;
    MatchNetMgr::Instance().ReqKickRoomPlayer(m_entry->PlayerBaseData.Uin);
    Hide();
}

/*
 * Shows a player with a button that sends him a friend request. Init stores the contact and
 * ShowState sets the button; the event UpdateFriendData runs ShowState again, so the button
 * changes once he has become a friend.
 */
#include "social/FriendAddItem.h"

#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "events/IFriendUI.h"
#include "login/DataCenterSys.h"
#include "social/ContactsData.h"
#include "social/FriendItemBaseIno.h"
#include "social/FriendMgr.h"
#include "social/FriendNetMsgMgr.h"

void FriendAddItem::ScriptGenerator() {
    m_baseIno = CreateWidgetByType<FriendItemBaseIno>("m_tfBaseInfo");
    BindClick(m_btnAdd, "m_btnAdd", &FriendAddItem::OnClickAddBtn);
}
void FriendAddItem::RegisterEvent() { AddUIEvent(IFriendUI_Event::UpdateFriendData, {this, &FriendAddItem::ShowState}); }

// The contact must not be null, as it is read at once.
void FriendAddItem::Init(std::shared_ptr<const ContactsData> data, std::int32_t applyType) {
    m_data = std::move(data);
    m_applyType = applyType;
    m_baseIno->InitCommData(*m_data);
    ShowState();
}
void FriendAddItem::ShowState() {
    constexpr std::int32_t kTextAdd = 20190003, kTextFriend = 20901251;
    // The event may come before Init has given a contact.
    if (!m_data) return;
    const bool isFriend = FriendMgr::Instance().IsFriend(m_data->roleId);
    m_btnAdd->SetInteractable(!isFriend && m_data->roleId != DataCenterSys::Instance().CurPlayerData()->roleid);  // who searches may find himself
    // The player's own entry keeps the text for adding, though its button is disabled.
    m_btnAdd->Owner().Get<Label>()->SetText(TextConfigMgr::Instance().GetText(isFriend ? kTextFriend : kTextAdd));
}
void FriendAddItem::OnClickAddBtn() {
    if (m_data) FriendNetMsgMgr::Instance().FriendAddReq(m_data->roleId, m_applyType);
}

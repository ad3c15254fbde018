/*
 * Fills one row from a shared contact and sends the request to unblock that player when the button
 * is clicked. Init must come first: until then a click does nothing.
 */
#include "social/BlackFriendItem.h"

#include "social/ContactsData.h"
#include "social/FriendItemBaseIno.h"
#include "social/FriendNetMsgMgr.h"

void BlackFriendItem::ScriptGenerator() {
    m_baseIno = CreateWidgetByType<FriendItemBaseIno>("m_tfBaseInfo");
    BindClick("m_btnRemove", &BlackFriendItem::OnClickRemoveBtn);
}
void BlackFriendItem::Init(std::shared_ptr<const ContactsData> data) {
    m_data = std::move(data);
    m_baseIno->InitCommData(*m_data);
}
void BlackFriendItem::OnClickRemoveBtn() {
    if (m_data) FriendNetMsgMgr::Instance().FriendDelBlackReq(m_data->roleId);
}

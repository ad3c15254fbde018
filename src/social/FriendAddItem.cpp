#include "social/FriendAddItem.h"

#include "engine/Button.h"
#include "social/ContactsData.h"
#include "social/FriendItemBaseIno.h"
#include "social/FriendNetMsgMgr.h"

void FriendAddItem::ScriptGenerator() {
    m_baseIno = CreateWidgetByType<FriendItemBaseIno>("m_tfBaseInfo");
    BindClick(m_btnAdd, "m_btnAdd", &FriendAddItem::OnClickAddBtn);
}
void FriendAddItem::Init(std::shared_ptr<const ContactsData> data, std::int32_t applyType) {
    m_data = std::move(data);
    m_applyType = applyType;
    m_baseIno->InitCommData(*m_data);
}
void FriendAddItem::OnClickAddBtn() {
    if (m_data) FriendNetMsgMgr::Instance().FriendAddReq(m_data->roleId, m_applyType);
}

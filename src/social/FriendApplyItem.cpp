/*
 * Shows an applicant, how he found the player, and two buttons. Both send the same request with
 * his role id and differ only in the answer; the row does not remove itself.
 */
#include "social/FriendApplyItem.h"

#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "social/ContactsData.h"
#include "social/FriendItemBaseIno.h"
#include "social/FriendNetMsgMgr.h"

void FriendApplyItem::ScriptGenerator() {
    m_baseIno = CreateWidgetByType<FriendItemBaseIno>("m_tfBaseInfo");
    Bind(m_textFrom, "m_textFrom");
    BindClick("m_btnYes", &FriendApplyItem::OnClickYesBtn);
    BindClick("m_btnNo", &FriendApplyItem::OnClickNoBtn);
}

// The contact must not be null, as its data is shown at once. A further call replaces the former
// applicant, and the buttons then answer for the new one.
void FriendApplyItem::Init(std::shared_ptr<const ContactsData> data) {
    m_data = std::move(data);
    m_baseIno->InitCommData(*m_data);
    m_textFrom->SetText(TextConfigMgr::Instance().GetText(GetApplyFromText(m_data->ApplyType)));
}

std::int32_t FriendApplyItem::GetApplyFromText(std::int32_t applyType) {
    constexpr std::int32_t kTextSearch = 20190029, kTextGame = 20190030, kTextNearby = 20190031, kTextRecommended = 20190032, kTextOther = 20190038;
    switch (applyType) {
        case net::FRIEND_APPLY_TYPE_GAME: return kTextGame;
        case net::FRIEND_APPLY_TYPE_LOCATION: return kTextNearby;
        case net::FRIEND_APPLY_TYPE_RECOMMEND: return kTextRecommended;
        case net::FRIEND_APPLY_TYPE_OTHER: return kTextOther;
        // Search has no case of its own, so a type that is not listed above, 0 from a plain card
        // included, may end here.
        default: return kTextSearch;
    }
}

void FriendApplyItem::OnClickYesBtn() {
    if (m_data) FriendNetMsgMgr::Instance().HandleFriendAddReq(m_data->roleId, net::APPLY_PROC_PASS);
}
void FriendApplyItem::OnClickNoBtn() {
    if (m_data) FriendNetMsgMgr::Instance().HandleFriendAddReq(m_data->roleId, net::APPLY_PROC_REFUSE);
}

/*
 * Fills the row of one conversation. Picture and name come from the partner's card as it is now,
 * while status and division come from the contact in FriendMgr, which may be missing. A click on
 * the picture or on the row ends in Open, which raises ChangeChatChannel with what Init has
 * stored.
 */
#include "social/ChatChannelItem.h"

#include "core/TextConfigMgr.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IChatUI.h"
#include "progression/DivisionDataMgr.h"
#include "progression/PlayerHeadItem.h"
#include "social/ChatUITypeTab.h"
#include "social/FriendMgr.h"
#include "ui/DSpriteHelper.h"
#include "ui/UICommonCfg.h"

void ChatChannelItem::ScriptGenerator() {
    Bind(m_imgbg, "m_imgbg");
    Bind(m_textName, "m_textName");
    Bind(m_textTime, "m_textTime");
    Bind(m_imgDuanwei, "m_imgDuanwei");
    Bind(m_textDuanwei, "m_textDuanwei");
    Bind(m_gocntTips, "m_gocntTips");
    Bind(m_textCnt, "m_gocntTips/m_textCnt");
    m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>("m_tfIcon");
    m_playerHeadItem->BinkAction({this, &ChatChannelItem::Open});
    BindClickEvent({this, &ChatChannelItem::OnClickItem});
}

void ChatChannelItem::Init(const ChatData& data, std::uint64_t roleID) {
    // Two ids meet here: data.roleID is the partner of this row, the parameter is the partner of
    // the open conversation.
    m_roleID = data.roleID;
    m_partner = data.Partner().Now();
    m_playerHeadItem->SetValue(m_partner);
    m_textName->SetText(m_partner.roleName);
    UICommonCfg::SetVipNameColor(m_textName, true, m_partner.IsVip, false);

    const std::shared_ptr<ContactsData> contact = FriendMgr::Instance().GetFriendByRoleId(m_roleID);
    // Someone who is no contact gets division 0 and an empty status.
    const std::int32_t division = contact ? contact->DivisionID : 0;
    const std::string icon = DivisionDataMgr::Instance().GetDivisionIconByID(division);
    m_textTime->SetText(contact ? StatusText(*contact) : "");
    // A row may be filled more than once, so the icon is switched on as well as off.
    m_imgDuanwei->Owner().SetActive(!icon.empty());
    if (!icon.empty()) DSpriteHelper::SetSprite(m_imgDuanwei, icon);
    m_textDuanwei->SetText(DivisionDataMgr::Instance().GetDivisonSubStageByID(division));

    const bool isShown = m_roleID == roleID;
    // The open conversation counts as read without asking ChatSys. With 4 unread messages from
    // partner 7 the row shows 4, but when the parameter is 7 the number is 0 and the badge is
    // hidden.
    const std::int32_t unread = isShown ? 0 : ChatSys::Instance().UnReadCount(m_roleID, net::CS_CHAT_PRIATE);
    DSpriteHelper::SetSprite(m_imgbg, isShown ? "lt_liaotianzhong_leb" : "lt_liaotianlist_leb");
    m_gocntTips->SetActive(unread > 0);
    m_textCnt->SetText(ChatUITypeTab::CountText(unread));
}

std::string ChatChannelItem::StatusText(const ContactsData& contact) {
    const auto colored = [](const char* color, std::int32_t textId) { return UICommonCfg::GetColorDesc(color, TextConfigMgr::Instance().GetText(textId)); };
    // The order decides: a friend in a room is shown as such even if also in battle, and isOnline
    // matters only when neither holds.
    if (contact.IsInRoom()) return colored("38f1ef", D_LABEL_FRIEND_IN_READY);
    if (contact.IsInBattling()) return colored("ffb933", ID_LABEL_FRIEND_IN_GAME);
    return contact.isOnline ? colored("b1f138", ID_LABEL_COMM_ONLINE) : colored("d3d3d3", ID_LABEL_COMM_OFFLINE);
}

void ChatChannelItem::Open() { GameEvent::Get<IChatUI>()->ChangeChatChannel(m_roleID, m_partner.roleName, net::CS_CHAT_PRIATE, m_partner.IsVip); }

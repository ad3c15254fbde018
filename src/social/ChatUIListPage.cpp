/*
 * Shows one conversation at a time. Init stores the channel and role id, sets up the name and the
 * hint, and then loads the messages; unread counts, jumps and deletion later use the stored pair.
 * Chat and friend events arrive through RegisterEvent and refresh only the part they concern.
 * Deleting takes two steps: a question is shown first, and ClearHistory runs from its second
 * button.
 */
#include "social/ChatUIListPage.h"

#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "events/IChatUI.h"
#include "events/ICommUI.h"
#include "events/IFriendUI.h"
#include "social/ChannelChatWidget.h"
#include "social/FriendMgr.h"
#include "ui/ButtonTipTitleConfirmUIParam.h"
#include "ui/RTIParam.h"
#include "ui/UICommonCfg.h"

void ChatUIListPage::ScriptGenerator() {
    m_btnClickBg = m_go->Get<Button>();
    m_btnClickBg->OnClick().Add({this, &ChatUIListPage::OnClickBg});
    Bind(m_tfChatWidget, "m_tfChatWidget");
    m_chatWidget = CreateWidget<ChannelChatWidget>("m_tfChatWidget/m_goChatWidget");
    Bind(m_goName, "m_goName");
    Bind(m_textName, "m_goName/m_textName");
    BindClick("m_goName/m_btnDelete", &ChatUIListPage::OnClickDelete);
    BindClick(m_btnDownUnread, "m_btnDownUnread", &ChatUIListPage::OnClickDownUnread);
    Bind(m_textUnread, "m_btnDownUnread/m_textUnread");
    Bind(m_goNoFriend, "m_goNoFriend");
    Bind(m_textTip, "m_goNoFriend/m_textTip");
}

void ChatUIListPage::RegisterEvent() {
    AddUIEvent(IChatUI_Event::AddChatDetailMsg, {this, &ChatUIListPage::UpdateReadCount});
    AddUIEvent(IChatUI_Event::FreshUnRrad, {this, &ChatUIListPage::UpdateReadCount});
    // Sending a message has the same effect as clicking the unread button: the unread messages are
    // cleared and the list is updated.
    AddUIEvent(IChatUI_Event::SendChatInfo, {this, &ChatUIListPage::OnClickDownUnread});
    AddUIEvent(IFriendUI_Event::UpdateFriendData, {this, &ChatUIListPage::OnFriendsChanged});
}

void ChatUIListPage::Init(std::int32_t curChannel, std::uint64_t roleID, const std::string& name, bool isVip) {
    constexpr float kUnderName = 60, kMargin = 5;
    m_curChannel = curChannel;
    m_roleID = roleID;
    const bool isPrivate = curChannel == net::CS_CHAT_PRIATE, hasPartner = roleID > ChatSys::kNobody;
    // Decided by the name passed in, before the friends list is asked. With an empty name the
    // heading stays hidden, even if OnFriendsChanged then finds one.
    m_goName->SetActive(isPrivate && !name.empty());
    ShowName(name, isVip);
    OnFriendsChanged();  // he may have another name by now
    // The upper edge moves down by 60 in a private chat to leave room for the name, and by 5
    // elsewhere.
    m_tfChatWidget->SetOffsetMax({0, isPrivate ? -kUnderName : -kMargin});

    m_goNoFriend->SetActive(isPrivate && !hasPartner);
    const bool hasChats = !ChatSys::Instance().GetChannalListData().empty();
    // The hint asks the player to select a conversation if there are some, and otherwise says that
    // there are none.
    m_textTip->SetText(TextConfigMgr::Instance().GetText(hasChats ? ID_lABLE_CHAT_SELECT_PRIVITE : ID_lABLE_CHAT_NO_PRIVITE));

    // The widget must know its channel and partner before UpdateChatInfo asks it for messages.
    m_chatWidget->SetChannel(curChannel, roleID);
    UpdateChatInfo();
}

void ChatUIListPage::ShowName(const std::string& name, bool isVip) {
    m_textName->SetText(name);
    UICommonCfg::SetVipNameColor(m_textName, true, isVip, false);
}
void ChatUIListPage::OnFriendsChanged() {
    // For somebody who is not a friend nothing is found, and the name given to Init stays.
    if (const auto partner = FriendMgr::Instance().GetFriendByRoleId(m_roleID)) ShowName(partner->roleName, partner->baseData.VIPLevel != 0);
}

void ChatUIListPage::UpdateChatInfo() {
    m_chatWidget->UpdateChatMsg(true);
    UpdateReadCount();
}

void ChatUIListPage::UpdateReadCount() {
    const std::int32_t count = ChatSys::Instance().UnReadCount(m_roleID, m_curChannel);
    m_btnDownUnread->Owner().SetActive(count > 0);
    m_textUnread->SetText(TextConfigMgr::Instance().GetText(ID_LABEL_CHAT_UNREAD_COUNT, count));
}

void ChatUIListPage::OnClickBg() { GameEvent::Get<IChatUI>()->ShowChatLinkUI(false); }
void ChatUIListPage::OnClickDownUnread() {
    // The unread messages are removed for the stored conversation before the widget is updated.
    ChatSys::Instance().RemoveUnRead(m_roleID, 0, m_curChannel);
    m_chatWidget->UpdateChatMsg(true);
}

void ChatUIListPage::OnClickDelete() {
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    auto question = std::make_shared<ButtonTipTitleConfirmUIParam>();
    question->m_title = texts.GetText(ID_LABEL_CHAT_DELETE_PRICHAT_TITLE);
    question->m_content = texts.GetText(ID_LABEL_CHAT_DELETE_PRICHAT_CONTEXT);
    question->m_pivotType = static_cast<std::int32_t>(TextPivotType::Left);
    question->m_arrBtnIcon = {"sy_button_orange", "sy_button_blue", ""};
    question->m_arrBtnName = {texts.GetText(ID_LABEL_COMM_CANCEL), texts.GetText(ID_LABEL_COMM_CONFIRM), ""};
    // Slot 1 belongs to the confirm button, as in the arrays above. Cancel in slot 0 gets no
    // action here.
    question->m_arrBtnAction[1] = {this, &ChatUIListPage::ClearHistory};
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(question);
}
void ChatUIListPage::ClearHistory() {
    // The conversation is removed from the data first, so that those who hear of it below no
    // longer find it there.
    ChatSys::Instance().RemovePrivateChatChannal(m_roleID);
    GameEvent::Get<IChatUI>()->DelePrivateChannal(m_roleID);
}

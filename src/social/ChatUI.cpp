/*
 * Shows one channel or one private conversation at a time and lets the player switch between them.
 * Init is the centre: the tabs and the ChangeChatChannel event lead to it. It stores the choice in
 * ChatSys as well as here, removes the unread messages of that place, and then refreshes tabs,
 * layout, message list and input line. The numbers on the tabs come from ChatSys and are fetched
 * again whenever it reports new or read messages.
 */
#include "social/ChatUI.h"

#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Layout.h"
#include "events/IChatUI.h"
#include "events/IMatchLogic.h"
#include "match/MatchSys.h"
#include "social/ChatChannalPage.h"
#include "social/ChatInputWidget.h"
#include "social/ChatLinkUI.h"
#include "social/ChatSys.h"
#include "social/ChatUIListPage.h"
#include "social/ChatUITypeTab.h"
#include "ui/AudioSys.h"

static const RegisterWindow<ChatUI> registered;

void ChatUI::ScriptGenerator() {
    const std::string tabs = "m_rectContainer/Tabs/", panel = "m_rectContainer/m_ContentLayoutGroup/m_ChatPanelLayoutGroup/";
    Bind(m_tabs, "m_rectContainer/Tabs");
    BindClick(tabs + "m_btnClose", &ChatUI::Close);
    m_chatTabWorld = CreateWidget<ChatUITypeTab>(tabs + "List/m_itemTypeWorld");
    m_chatTabRoom = CreateWidget<ChatUITypeTab>(tabs + "List/m_itemTypeRoom");
    m_chatTabPrivate = CreateWidget<ChatUITypeTab>(tabs + "List/m_itemTypePrivate");
    m_channalList = CreateWidget<ChatChannalPage>("m_rectContainer/m_ContentLayoutGroup/m_itemChatChannalPage", false);
    m_chatUIListPage = CreateWidget<ChatUIListPage>(panel + "m_itemChatListPage");
    Bind(m_tfBottom, panel + "m_tfBottom");
    m_chatLinkUI = CreateWidget<ChatLinkUI>(panel + "m_tfBottom/m_itemChatLinkUI", false);
    m_chatInputWidget = CreateWidget<ChatInputWidget>(panel + "m_tfBottom/m_itemInput");
}

void ChatUI::BindMemberProperty() {
    m_chatTabWorld->UpdateText(TextConfigMgr::Instance().GetText(ID_LABLE_CHAT_CHANNAL_NAME_DETAIL));
    m_chatTabPrivate->UpdateText(TextConfigMgr::Instance().GetText(ID_LABLE_CHAT_CHANNAL_NAME_DETAIL_PRIATE));
    ShowRoomTab();
    const std::pair<Ref<ChatUITypeTab>, std::int32_t> tabs[] = {
        {m_chatTabWorld, net::CS_CHAT_WORLD}, {m_chatTabRoom, net::CS_CHAT_MATCH_ROOM}, {m_chatTabPrivate, net::CS_CHAT_PRIATE}};
    // The channel travels with the tab as its event parameter, and OnClickTab reads it back with
    // the same type.
    for (const auto& [tab, channel] : tabs) tab->BindClickEvent({this, &ChatUI::OnClickTab}, channel);
}

// Whoever writes to a room that is gone stays there: his words are not for the world.
void ChatUI::ShowRoomTab() {
    const MatchSys& match = MatchSys::Instance();
    m_chatTabRoom->Show(match.IsInRoom() || m_curChannel == net::CS_CHAT_MATCH_ROOM);
    if (!match.IsInRoom()) return;
    m_chatTabRoom->UpdateText(TextConfigMgr::Instance().GetText(match.IsCustomRoom() ? ID_LABEL_CUSTOM_TEXT_ROOM_CHANNEL : ID_LABEL_CUSTOM_TEXT_TEAM_CHANNEL));
}

void ChatUI::RegisterEvent() {
    using Events = IChatUI_Event;
    AddUIEvent(Events::DelePrivateChannal, {this, &ChatUI::OnDelePrivateChannal});
    AddUIEvent(Events::ShowChatLinkUI, {this, &ChatUI::ShowChatLinkUI});
    AddUIEvent(Events::AddChatDetailMsg, {this, &ChatUI::UpdateReadCount});
    AddUIEvent(Events::FreshUnRrad, {this, &ChatUI::UpdateReadCount});
    AddUIEvent(Events::ChangeChatChannel, {this, &ChatUI::Init});
    AddUIEvent(IMatchLogic_Event::OnRoomInfoChange, {this, &ChatUI::ShowRoomTab});
}

void ChatUI::OnCreate() {
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundLaChu);
    // Gives friends who have not written yet a conversation too, so that GetChannalListData has an
    // entry for them.
    ChatSys::Instance().RefreshFriendsList();
}
void ChatUI::PlayCloseAudio() { AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundShouQi); }

void ChatUI::Init(std::uint64_t roleID, std::string name, std::int32_t channelType, bool isVip) {
    ChatSys& chat = ChatSys::Instance();
    m_roleID = roleID;
    // A room that is gone cannot be opened, so the world is shown instead. The steps below use
    // m_curChannel and not the channelType that was asked for.
    m_curChannel = channelType == net::CS_CHAT_MATCH_ROOM && !MatchSys::Instance().IsInRoom() ? net::CS_CHAT_WORLD : channelType;
    chat.curChatChannel = m_curChannel;
    // While this partner is set, MakeRoomFor in ChatSys does not remove the conversation.
    chat.curChatRoleId = roleID;
    chat.RemoveUnRead(roleID, 0, m_curChannel);

    m_chatLinkUI->Show(false);
    m_chatInputWidget->Show(chat.CanSpeak());  // nobody to write to yet
    ReFreshTypeTab();
    // Comes after the emoji and the input line were shown or hidden, as they decide how much
    // height the lower part takes from the messages.
    ArrangePanel();
    m_chatUIListPage->Init(m_curChannel, roleID, name, isVip);
    m_chatInputWidget->SetChannel(m_curChannel, roleID);
    UpdateReadCount();
}

void ChatUI::OnClickTab(ChatUITypeTab& tab) {
    const auto channel = tab.EventParam1<std::int32_t>();
    const bool isPrivate = channel == net::CS_CHAT_PRIATE;
    // In a private chat m_roleID is a partner or kNobody, elsewhere 0, so this is a second click
    // on the same tab. Going on would leave the open conversation for kNobody.
    if (isPrivate && m_roleID != 0) return;
    ChatSys::Instance().AddUnSendText(ChatInputType::Chat, "");
    Init(isPrivate ? ChatSys::kNobody : 0, "", channel, false);
}

void ChatUI::OnDelePrivateChannal(std::uint64_t) { m_chatUIListPage->UpdateChatInfo(); }

void ChatUI::ShowChatLinkUI(bool show) {
    if (show == m_chatLinkUI->Visible()) return;
    m_chatLinkUI->Show(show);
    // The emoji changes the height of the lower part, so the list gets its new area first and is
    // updated afterwards. The check above spares both when nothing changes.
    ArrangePanel();
    m_chatUIListPage->UpdateChatInfo();
}

bool ChatUI::OnBackKey() {
    if (!m_chatLinkUI->Visible()) return false;
    ShowChatLinkUI(false);
    return true;
}

void ChatUI::ReFreshTypeTab() {
    m_channalList->Show(m_curChannel == net::CS_CHAT_PRIATE);
    m_channalList->Init(m_roleID);
    ShowRoomTab();
    m_chatTabWorld->SetSelectState(m_curChannel == net::CS_CHAT_WORLD);
    m_chatTabRoom->SetSelectState(m_curChannel == net::CS_CHAT_MATCH_ROOM);
    m_chatTabPrivate->SetSelectState(m_curChannel == net::CS_CHAT_PRIATE);
}

void ChatUI::UpdateReadCount() {
    const ChatSys& chat = ChatSys::Instance();
    m_chatTabWorld->SetRed(chat.UnReadCount(0, net::CS_CHAT_WORLD));
    m_chatTabRoom->SetRed(chat.UnReadCount(0, net::CS_CHAT_MATCH_ROOM));
    m_chatTabPrivate->SetRed(chat.GetPrivigeUnread());
}

// Everything is as high as the screen; the messages take what the lower part leaves.
void ChatUI::ArrangePanel() {
    constexpr float kMargins = 40, kBetween = 12;
    for (const Ref<Node>& column : {m_tabs, m_channalList->node(), m_tfBottom->Parent()}) column->SetHeight(m_go->Height() - kMargins);
    // The rebuild must come before the height of the lower part is read. In a window 1080 high the
    // columns get 1040; if the lower part is then 100 high, the lower offset of the messages
    // becomes 112.
    engine::Layout::Rebuild(m_go);
    Node& messages = *m_chatUIListPage->node();
    messages.SetOffsetMin({messages.OffsetMin().x, m_tfBottom->Height() + kBetween});
}

/*
 * Lists the private conversations by their last message and finds one by the partner's name. Chat
 * and friend events lead to UpdateInfo, which takes a new copy of the list from ChatSys;
 * CreateItem builds the rows from that copy. A search that succeeds raises ChangeChatChannel and
 * changes nothing in this list itself.
 */
#include "social/ChatChannalPage.h"

#include "core/TextDefine.h"
#include "engine/InputField.h"
#include "events/IChatUI.h"
#include "events/IFriendUI.h"
#include "ui/UISys.h"

void ChatChannalPage::ScriptGenerator() {
    Bind(m_itemTemp, "m_rectScrollView/Content/m_itemTemp");
    Bind(m_inputSerach, "m_inputSerach");
    BindClick("m_btnSearch", &ChatChannalPage::OnClickSearch);
    m_loopScrollWidget = CreateWidget<UILoopRectViewWidget<ChatChannelItem>>("m_rectScrollView");
    m_loopScrollWidget->LoopRectView()->Init(0, this, &ChatChannalPage::CreateItem);
}

void ChatChannalPage::RegisterEvent() {
    AddUIEvent(IChatUI_Event::AddChatDetailMsg, {this, &ChatChannalPage::UpdateInfo});
    AddUIEvent(IChatUI_Event::DelePrivateChannal, {this, &ChatChannalPage::OnDelePrivateChannal});
    AddUIEvent(IFriendUI_Event::UpdateFriendData, {this, &ChatChannalPage::UpdateInfo});
}

void ChatChannalPage::Init(std::uint64_t roleID) {
    // Stored before the update, because each row is given this id to see whether it is the open
    // conversation.
    m_roleID = roleID;
    UpdateInfo();
}

void ChatChannalPage::UpdateInfo() {
    m_chatDatas = ChatSys::Instance().GetChannalListData();
    const Ref<RecyclingList> list = m_loopScrollWidget->LoopRectView();
    list->SetCount(static_cast<std::int32_t>(m_chatDatas.size()), false);
    // The count may be the same although a last message or a friend's status has changed, so the
    // rows are refreshed as well.
    list->Refresh();
}

UIBase::Ref<engine::ListEntry> ChatChannalPage::CreateItem(RecyclingList&, std::int32_t index) {
    if (index < 0 || index >= std::ssize(m_chatDatas)) return nullptr;
    const Ref<ChatChannelItem> item = m_loopScrollWidget->CreateItem(m_itemTemp);
    item->Init(m_chatDatas[static_cast<std::size_t>(index)], m_roleID);
    return item->LoopItem();
}

void ChatChannalPage::OnClickSearch() {
    const std::string name = m_inputSerach->Text();
    if (name.empty()) return;
    // Emptied before the lookup, so the field is blank even when nobody is found.
    m_inputSerach->SetText("");
    const ChatData last = ChatSys::Instance().GetChannalListDataByName(name);
    // A roleID of 0 means that no conversation matched the name.
    if (last.roleID == 0) return UISys::Mgr().ShowTipMsg(ID_lABLE_CHAT_UNFIND_PLAYER);
    // Name and VIP state are taken as they are now, not as they were when the message was stored.
    const ChatBaseData partner = last.Partner().Now();
    GameEvent::Get<IChatUI>()->ChangeChatChannel(last.roleID, partner.roleName, net::CS_CHAT_PRIATE, partner.IsVip);
}

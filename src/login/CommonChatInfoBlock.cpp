/*
 * Shows the tail of the home page's chat messages in a small list, or a placeholder when there are
 * none. UpdateInfo runs on creation and on each new chat message: it copies the newest messages
 * into m_itemList, lets the list build its entries through CreateItem, and measures them. It
 * repeats this with fewer messages until they fit.
 */
#include "login/CommonChatInfoBlock.h"

#include <algorithm>

#include "events/IChatUI.h"
#include "login/HomeChatInfoBlockItem.h"
#include "social/ChatSys.h"

void CommonChatInfoBlock::ScriptGenerator() {
    Bind(m_goChatWidget, "m_goChatWidget");
    Bind(m_itemChat, "m_goChatWidget/Viewport/Content/m_itemChat");
    Bind(m_goEmpty, "m_goEmpty");
    BindClick("m_btnOpenChat", &CommonChatInfoBlock::OnClickOpenChatBtn);
}

void CommonChatInfoBlock::BindMemberProperty() {
    m_chatWidget = CreateWidget<UILoopRectViewWidget<HomeChatInfoBlockItem>>(m_goChatWidget);
    m_chatWidget->LoopRectView()->Init(0, this, &CommonChatInfoBlock::CreateItem);
    // Below few lines the list covers the button.
    m_goChatWidget->GetOrAdd<engine::EventTrigger>()->Add(engine::PointerEvent::Click, {this, [this](engine::PointerData&) { OnClickOpenChatBtn(); }});
}

void CommonChatInfoBlock::RegisterEvent() { AddUIEvent(IChatUI_Event::AddChatDetailMsg, {this, &CommonChatInfoBlock::UpdateInfo}); }
void CommonChatInfoBlock::OnVisible() { ChatSys::Instance().FirstInGame = false; }

void CommonChatInfoBlock::UpdateInfo() {
    constexpr std::ptrdiff_t kLines = 3;
    constexpr float kRoom = 96, kThreeRows = 84;  // a longer message ends behind its third row
    const std::vector<ChatData>& recent = ChatSys::Instance().GetHomePageChatData();
    m_goEmpty->SetActive(recent.empty());
    m_goChatWidget->SetActive(!recent.empty());
    const Ref<RecyclingList> list = m_chatWidget->LoopRectView();
    // An earlier refresh may have left the height for a single long message, so the measuring
    // starts from the full room.
    m_goChatWidget->SetHeight(kRoom);
    // As many as fit, for none should be cut.
    for (std::ptrdiff_t lines = std::min(std::ssize(recent), kLines);; --lines) {
        // Filled before the list is reset, since CreateItem reads from it. Of five messages, three
        // lines take those at index 2, 3 and 4.
        m_itemList.assign(recent.end() - lines, recent.end());
        const auto count = static_cast<std::int32_t>(lines);
        list->SetCount(count);
        list->Reset();
        if (count) list->MoveTo(count - 1);
        float height = 0;
        for (const auto& line : list->ShownEntries()) height += line->Owner().Height();
        // Three lines of 40 make 120 and are too high for 96, so the next round tries two, which
        // make 80. Without messages the sum is 0 and the first round ends here.
        if (height <= kRoom) return;
        // One message cannot be reduced further, so the list is cut after its third row instead.
        // This also keeps the count from falling below one.
        if (count == 1) return m_goChatWidget->SetHeight(kThreeRows);
    }
}

UIBase::Ref<engine::ListEntry> CommonChatInfoBlock::CreateItem(RecyclingList&, std::int32_t index) {
    if (index < 0 || index >= std::ssize(m_itemList)) return nullptr;
    const Ref<HomeChatInfoBlockItem> item = m_chatWidget->CreateItem(m_itemChat);
    item->Init(m_itemList[static_cast<std::size_t>(index)]);
    return item->LoopItem();
}

void CommonChatInfoBlock::OnClickOpenChatBtn() { HomeChatInfoBlockItem::OpenChat(0, HomeChatInfoBlockItem::WorldTitle(), m_channelType, false); }

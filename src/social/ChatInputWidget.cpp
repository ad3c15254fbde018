#include "social/ChatInputWidget.h"

#include "core/DStringUtil.h"
#include "core/TextDefine.h"
#include "engine/Button.h"
#include "events/IChatUI.h"
#include "social/ChatSys.h"
#include "ui/UISys.h"

void ChatInputWidget::ScriptGenerator() {
    BindClick(m_btnLink, "m_btnLink", &ChatInputWidget::OnClickLink);
    BindClick(m_btnSend, "m_btnSend", &ChatInputWidget::OnClickSend);
    m_chatInputMgr = engine::Make<ChatInputMgr>(FindChildComponent<InputField>("m_inputChat"),
                                                FindChildComponent<RichTextItem>("m_inputChat/Line/m_richTextInput"));
}

void ChatInputWidget::RegisterEvent() {
    AddUIEvent(IChatUI_Event::AddInput, {this, &ChatInputWidget::OnAddInput});
    AddUIEvent(IChatUI_Event::ChatSendSuc, {this, &ChatInputWidget::OnChatSendSuc});
}

void ChatInputWidget::SetChannel(std::int32_t channel, std::uint64_t roleId) {
    m_curChannel = channel;
    m_roleId = roleId;
    m_chatInputMgr->InitInput(channel);
}

void ChatInputWidget::OnClickLink() { GameEvent::Get<IChatUI>()->ShowChatLinkUI(true); }

void ChatInputWidget::OnClickSend() {
    constexpr std::int32_t kLongest = 255;
    const std::string text = m_chatInputMgr->GetInputInfo();
    if (text.empty() || !ChatSys::Instance().CanSpeak()) return;
    if (DStringUtil::GetUtf8Len(text) > kLongest) return UISys::Mgr().ShowTipMsg(ID_CHAT_MSG_TOO_LONG);
    ChatMsgParam message(m_curChannel, text);
    message.inputType = ChatInputType::Chat;
    message.toRoleId = m_roleId;
    ChatSys::Instance().SendChatMsgReq(message, true, {});
}

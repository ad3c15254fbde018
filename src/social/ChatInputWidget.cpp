/*
 * Connects the typing line, the voice button and the chat system for one conversation, given by
 * channel and role. Each change of the field is stored as the draft of that conversation, and
 * opening a conversation brings its draft back. Sending checks the text, empties the line and
 * hands the message to ChatSys. Voice and text take turns in the same place, and the recording
 * itself is left to ChatVoiceMgr.
 */
#include "social/ChatInputWidget.h"

#include "core/DStringUtil.h"
#include "core/TextDefine.h"
#include "engine/Button.h"
#include "events/IChatUI.h"
#include "platform/DVoiceIm.h"
#include "social/ChatSys.h"
#include "social/ChatVoiceMgr.h"
#include "ui/UISys.h"

void ChatInputWidget::ScriptGenerator() {
    BindClick("m_btnLink", &ChatInputWidget::OnClickLink);
    BindClick("m_btnSend", &ChatInputWidget::OnClickSend);
    BindClick(m_btnToVoice, "m_btnToVoice", &ChatInputWidget::OnClickToVoice);
    BindClick(m_btnToInput, "m_btnToInput", &ChatInputWidget::OnClickToInput);
    Bind(m_inputChat, "m_inputChat");
    m_chatInputMgr = engine::Make<ChatInputMgr>(m_inputChat, FindChildComponent<RichTextItem>("m_inputChat/Line/m_richTextInput"));
    // Added after the manager is made, since KeepDraft asks it for the encoded text.
    m_inputChat->OnValueChanged().Add({this, &ChatInputWidget::KeepDraft});
    m_voicePresser = CreateWidget<ChatVoicePresser>("m_itemVoicePress");
    InitVoice();
}

void ChatInputWidget::RegisterEvent() {
    AddUIEvent(IChatUI_Event::AddInput, {this, &ChatInputWidget::OnAddInput});
    AddUIEvent(IChatUI_Event::DraftCameBack, {this, &ChatInputWidget::ShowDraft});
}

void ChatInputWidget::SetChannel(std::int32_t channel, std::uint64_t roleId) {
    // Both halves of the key change before the line does. Otherwise the events of refilling it
    // would write into the draft of the conversation just left.
    m_curChannel = channel;
    m_roleId = roleId;
    ShowDraft();
    m_inputChat->Activate();
}

// The line is emptied first, and what is typed there is kept.
void ChatInputWidget::ShowDraft() {
    // A copy, not a reference: InitInput empties the field, and KeepDraft then overwrites the
    // stored draft with nothing.
    const std::string draft = ChatSys::Instance().drafts[{m_curChannel, m_roleId}];
    m_chatInputMgr->InitInput(m_curChannel, draft);
}
void ChatInputWidget::KeepDraft(std::string) { ChatSys::Instance().drafts[{m_curChannel, m_roleId}] = m_chatInputMgr->GetInputInfo(); }

// ---- voice messages

void ChatInputWidget::InitVoice() {
    SetVoiceMode(false);
    // Without voice the text mode set above stays, and no press or drag is bound.
    if (DVoiceIm::IsDisableVoiceIm()) {
        m_btnToVoice->Owner().SetActive(false);
        Node& field = m_inputChat->Owner();
        return field.SetOffsetMin({0, field.OffsetMin().y});  // takes its place
    }
    ChatVoiceMgr::Instance().InitVoiceIm();
    m_voicePresser->BindPressEvent({this, &ChatInputWidget::OnPressVoice});
    m_voicePresser->BindDragEvent({this, &ChatInputWidget::OnDragVoice});
}

void ChatInputWidget::SetVoiceMode(bool isVoice) {
    m_btnToVoice->Owner().SetActive(!isVoice);
    m_btnToInput->Owner().SetActive(isVoice);
    m_voicePresser->Show(isVoice);
    m_inputChat->Owner().SetActive(!isVoice);
}

void ChatInputWidget::OnPressVoice(ChatVoicePresser&, bool press) { ChatVoiceMgr::Instance().PressVoice(press, m_curChannel, m_roleId); }
void ChatInputWidget::OnDragVoice(ChatVoicePresser& presser, engine::PointerData& data) {
    // Both points are turned into the presser's own units, so the length of the drag does not
    // depend on the screen's resolution.
    const auto place = [&](engine::Vec2 screen) { return UISys::ScreenPointToLocalPointInRectangle(*presser.node(), screen); };
    ChatVoiceMgr::Instance().DragVoice(engine::Length(place(data.position) - place(data.pressPosition)));
}

// ---- text

void ChatInputWidget::OnClickLink() {
    if (m_voicePresser->Visible()) SetVoiceMode(false);
    GameEvent::Get<IChatUI>()->ShowChatLinkUI(true);
}

void ChatInputWidget::OnClickSend() {
    constexpr std::int32_t kLongest = 255;
    const std::string text = m_chatInputMgr->GetInputInfo();
    // When the player may not speak, the text stays in the line.
    if (text.empty() || !ChatSys::Instance().CanSpeak()) return;
    // Measured with the tokens in place of the names, so a link counts with its whole token. A
    // length of 255 still passes.
    if (DStringUtil::GetUtf8Len(text) > kLongest) return UISys::Mgr().ShowTipMsg(ID_CHAT_MSG_TOO_LONG);
    ChatMsgParam message(m_curChannel, text);
    message.inputType = ChatInputType::Chat;
    message.toRoleId = m_roleId;
    message.isTyped = true;
    // The message already holds its own text. Emptying the line also empties the draft, through
    // KeepDraft.
    m_chatInputMgr->ClearData();  // free for the next line; a refused one comes back
    ChatSys::Instance().SendChatMsgReq(message, true, {});
}

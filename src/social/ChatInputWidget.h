// The line below the messages: what to say, with expressions.
#pragma once
#include "social/ChatInputMgr.h"
#include "ui/UIEventItem.h"

// Held, it records.
class ChatVoicePresser : public UIEventItem<ChatVoicePresser> {};

class ChatInputWidget : public UIWindowWidget {
public:
    // Shows the draft of this conversation and puts the cursor into the field. For private chats
    // `roleId` is the partner.
    void SetChannel(std::int32_t channel, std::uint64_t roleId);

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;

private:
    void OnAddInput(std::string link, std::string showContent) { m_chatInputMgr->AddInput(link, showContent); }
    void ShowDraft();
    // The text that the event brings is not used: the draft is stored with tokens, as it would be
    // sent.
    void KeepDraft(std::string);
    void OnClickLink();
    void OnClickSend();
    void InitVoice();
    void SetVoiceMode(bool isVoice);
    void OnClickToVoice() { SetVoiceMode(true); }
    void OnClickToInput() { SetVoiceMode(false); }
    void OnPressVoice(ChatVoicePresser&, bool press);
    void OnDragVoice(ChatVoicePresser& presser, engine::PointerData& data);

    // Together with m_roleId the key of the draft, and the address of what is typed or spoken.
    std::int32_t m_curChannel = 0;
    std::uint64_t m_roleId = 0;
    engine::Own<ChatInputMgr> m_chatInputMgr;
    Ref<InputField> m_inputChat;
    Ref<ChatVoicePresser> m_voicePresser;
    Ref<Button> m_btnToVoice, m_btnToInput;
};

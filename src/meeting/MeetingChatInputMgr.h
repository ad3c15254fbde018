// The input line of the chats of a match. What stands there is the match's draft.
#pragma once
#include "social/ChatInputLine.h"

class MeetingChatInputMgr : public ChatInputLine {
public:
    MeetingChatInputMgr(std::int32_t type, Ref<engine::InputField> input, Ref<RichTextItem> richText);  // a CS_BATTLE_CHAT_TYPE

    // Empties the line, which has its text again if the server refuses it.
    void Say();
    void ShowDraft();

private:
    void KeepDraft(std::string text);
    const std::int32_t m_type;
};

// The input line of the chats of a match.
#pragma once
#include "social/ChatInputLine.h"

class MeetingChatInputMgr : public ChatInputLine {
public:
    MeetingChatInputMgr(Ref<engine::InputField> input, Ref<RichTextItem> richText);
    void ClearData() { Clear(); }
};

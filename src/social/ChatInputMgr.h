// The input line of the lobby's chat window.
#pragma once
#include "social/ChatInputLine.h"

class ChatInputMgr : public ChatInputLine {
public:
    ChatInputMgr(Ref<engine::InputField> input, Ref<RichTextItem> richText);

    // With what was typed before and not sent.
    void InitInput(std::int32_t channel, const std::string& draft = {});
    void ClearData() { Clear(); }

private:
    void SetDefualtInputInfo(std::int32_t channel);
    void SetInpute(const std::string& text);
};

// What the system says in a chat.
#pragma once
#include "social/ChatData.h"
#include "ui/UIWindowWidget.h"

class RichTextItem;

class ChatSystemItem : public UIWindowWidget {
public:
    float UpdateInfo(const ChatData& message);  // the height it needs

protected:
    void ScriptGenerator() override;

private:
    Ref<Label> m_textChannel;
    Ref<RichTextItem> m_richTextContent;
};

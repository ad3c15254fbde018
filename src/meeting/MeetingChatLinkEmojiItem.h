// An expression to put into the text that is being typed.
#pragma once
#include "resources/Social.h"
#include "ui/UIEventItem.h"

class RichTextItem;

class MeetingChatLinkEmojiItem : public UIEventItem<MeetingChatLinkEmojiItem> {
public:
    void UpdateInfo(Ref<const ResDef::ChatExpressionConfig> cfg);

protected:
    void ScriptGenerator() override;

private:
    void OnClickEmojiItem(MeetingChatLinkEmojiItem&);
    Ref<const ResDef::ChatExpressionConfig> m_curCfg;
    Ref<RichTextItem> m_richTextEmoji;
};

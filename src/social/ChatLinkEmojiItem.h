// An expression to choose. A small one joins the text that is being typed, a large one is said at once.
#pragma once
#include "resources/Social.h"
#include "ui/UIEventItem.h"

class RichTextItem;

class ChatLinkEmojiItem : public UIEventItem<ChatLinkEmojiItem> {
public:
    void UpdateInfo(Ref<const ResDef::ChatExpressionConfig> cfg);

protected:
    void ScriptGenerator() override;

private:
    void OnClickEmojiItem(ChatLinkEmojiItem&);
    void Say() const;
    Ref<const ResDef::ChatExpressionConfig> m_curCfg;
    Ref<RichTextItem> m_richTextEmoji;
};

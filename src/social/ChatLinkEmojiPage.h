// A page of expressions; its tab's id is their type.
#pragma once
#include "ui/ChildPageBase.h"

class ChatLinkEmojiItem;

class ChatLinkEmojiPage : public ChildPageBase {
public:
    void OnPageShowed(std::int32_t oldShowType, std::int32_t newShowType) override;

protected:
    void ScriptGenerator() override;

private:
    Ref<Node> m_tfEmojiRoot, m_itemEmoji;
    std::vector<Ref<ChatLinkEmojiItem>> m_listEmojiItem;
};

class ChatLinkVipEmojiPage : public ChatLinkEmojiPage {};

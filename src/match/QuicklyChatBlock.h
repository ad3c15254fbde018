// Phrases that are said with one touch.
#pragma once
#include "resources/Social.h"
#include "ui/UIEventItem.h"

// One phrase in the list; the touch on it is bound by the block.
class QuicklyChatItem : public UIEventItem<QuicklyChatItem> {
public:
    void Show(const std::string& phrase, bool isFirst);

protected:
    void ScriptGenerator() override;

private:
    Ref<Node> m_goLine;
    Ref<Label> m_textContent;
};

// Hiding keeps the rows, so the next InitType can use them again.
class QuicklyChatBlock : public UIWindowWidget {
public:
    void InitType(ResDef::QuicklyChatType type);

protected:
    void ScriptGenerator() override;

private:
    void OnClickItem(QuicklyChatItem& item);
    void Hide() { Show(false); }
    // The pattern for the rows; its parent takes them in. ScriptGenerator has to find it before
    // InitType runs.
    Ref<Node> m_itemQuicklyChat;
    std::vector<Ref<QuicklyChatItem>> m_itemList;
};

// A line of the meeting itself: who called it, who has voted. Seat badges lie over the places that the text keeps for them.
#pragma once
#include "ui/UIWindowWidget.h"

class BattleChatData;
class PlayerSortItem;
class RichTextItem;

class MeetingChatSystemItem : public UIWindowWidget {
public:
    float Init(const BattleChatData& line);  // the height it needs

protected:
    void ScriptGenerator() override;
    void OnCreate() override;

private:
    std::vector<Ref<PlayerSortItem>> m_items;
    Ref<RichTextItem> m_richTextContent;
};

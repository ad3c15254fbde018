// What somebody said in the meeting.
#pragma once
#include "ui/UIWindowWidget.h"

class BattleChatData;
class PlayerHeadItem;
class PlayerSortItem;
class RichTextItem;

class MeetingChatPlayerItem : public UIWindowWidget {
public:
    // Can be called again with another line; the widgets made in OnCreate are then filled anew.
    float Init(const BattleChatData& line);  // the height it needs

protected:
    void ScriptGenerator() override;
    void OnCreate() override;

private:
    void ShowSender(const BattleChatData& line);
    void ShowWords(const BattleChatData& line);

    Ref<Node> m_tfHead, m_tfSort, m_rectBubble;
    Ref<Label> m_textName;
    // The bubble behind the words, and the ground behind the name, which is on only for known
    // wolves.
    Ref<Image> m_imgBubble, m_imgName;
    Ref<RichTextItem> m_richTextContent;
    Ref<PlayerHeadItem> m_playerHeadItem;
    Ref<PlayerSortItem> m_sortItem;
};

// A private conversation in the list: the friend, what the friend does, and the number of unread messages.
#pragma once
#include "social/ChatSys.h"
#include "ui/UILoopItemWidget.h"

class PlayerHeadItem;
struct ContactsData;

class ChatChannelItem : public UILoopItemWidget {
public:
    // `roleID`: the partner whose messages the window shows.
    void Init(const ChatData& data, std::uint64_t roleID);

protected:
    void ScriptGenerator() override;

private:
    static std::string StatusText(const ContactsData& contact);
    void Open();
    void OnClickItem(UILoopItemWidget&) { Open(); }

    std::uint64_t m_roleID = 0;
    ChatBaseData m_partner;
    Ref<PlayerHeadItem> m_playerHeadItem;
    Ref<Image> m_imgbg, m_imgDuanwei;
    Ref<Label> m_textName, m_textDuanwei, m_textCnt, m_textTime;
    Ref<Node> m_gocntTips;
};

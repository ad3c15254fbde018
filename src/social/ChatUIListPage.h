// The messages of the chat window, the partner's name above them, and what is new below.
#pragma once
#include "ui/UIWindowWidget.h"

class ChannelChatWidget;

class ChatUIListPage : public UIWindowWidget {
public:
    // Must run for each conversation that is opened, since it replaces the channel and role id
    // which the other methods use.
    void Init(std::int32_t curChannel, std::uint64_t roleID, const std::string& name, bool isVip);
    void UpdateChatInfo();

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;

private:
    void ShowName(const std::string& name, bool isVip);
    void OnFriendsChanged();
    void UpdateReadCount();
    void OnClickBg();
    void OnClickDownUnread();
    void OnClickDelete();
    void ClearHistory();

    // Together with m_roleID this names the conversation shown. Change both at once, or counts and
    // removals would concern another one.
    std::int32_t m_curChannel = 0;
    std::uint64_t m_roleID = 0;
    Ref<ChannelChatWidget> m_chatWidget;
    Ref<Node> m_tfChatWidget, m_goName, m_goNoFriend;
    Ref<Label> m_textName, m_textUnread, m_textTip;
    Ref<Button> m_btnClickBg, m_btnDownUnread;
};

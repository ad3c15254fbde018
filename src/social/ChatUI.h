// The chat window: the world, the room and the friends, each with its messages, and the line to write in.
#pragma once
#include "protocol/Chat.h"
#include "ui/UIWindow.h"

class ChatChannalPage;
class ChatInputWidget;
class ChatLinkUI;
class ChatUIListPage;
class ChatUITypeTab;

class ChatUI : public UIWindow {
public:
    // A role for its private conversation, else 0.
    void Init(std::uint64_t roleID, std::string name, std::int32_t channelType, bool isVip);

protected:
    ModalType GetModalType() const override { return ModalType::NormalHaveClose; }
    bool OnBackKey() override;  // closes the emoji first
    void PlayCloseAudio() override;
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override;

private:
    void OnClickTab(ChatUITypeTab& tab);
    void ShowRoomTab();
    void OnDelePrivateChannal(std::uint64_t roleID);
    void ShowChatLinkUI(bool show);
    void ReFreshTypeTab();
    void UpdateReadCount();
    void ArrangePanel();

    std::int32_t m_curChannel = net::CS_CHAT_WORLD;
    std::uint64_t m_roleID = 0;
    Ref<ChatUITypeTab> m_chatTabWorld, m_chatTabRoom, m_chatTabPrivate;
    Ref<ChatChannalPage> m_channalList;
    Ref<ChatUIListPage> m_chatUIListPage;
    Ref<ChatLinkUI> m_chatLinkUI;
    Ref<ChatInputWidget> m_chatInputWidget;
    Ref<Node> m_tabs, m_tfBottom;
};

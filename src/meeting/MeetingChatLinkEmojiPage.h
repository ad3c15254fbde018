// The expressions for the chats of a match.
#pragma once
#include "ui/UIWindowWidget.h"

class MeetingChatLinkEmojiItem;

class MeetingChatLinkEmojiPage : public UIWindowWidget {
protected:
    void OnCreate() override;

private:
    std::vector<Ref<MeetingChatLinkEmojiItem>> m_listEmojiItem;
};

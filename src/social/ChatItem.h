// A message in the list: of the system, of the player, or of somebody else. What was shown counts as read.
#pragma once
#include "social/ChatSys.h"
#include "ui/UILoopItemWidget.h"

class ChatPlayerItem;
class ChatSystemItem;

class ChatItem : public UILoopItemWidget {
public:
    void UpdateInfo(const ChatData& message);

protected:
    void ScriptGenerator() override;

private:
    Ref<ChatSystemItem> m_sys;
    Ref<ChatPlayerItem> m_playerSelf, m_playerOther;
};

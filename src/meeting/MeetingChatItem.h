// A line of the meeting's talk.
#pragma once
#include "ui/UILoopItemWidget.h"

class BattleChatData;
class MeetingChatPlayerItem;
class MeetingChatSystemItem;

// Owns one widget for each layout and shows just one of them at a time.
class MeetingChatItem : public UILoopItemWidget {
public:
    // Not const, because the line is marked once its sound has played.
    void Init(BattleChatData& line);

protected:
    void BindMemberProperty() override;

private:
    Ref<MeetingChatSystemItem> m_sys;
    Ref<MeetingChatPlayerItem> m_playerSelf, m_playerOther;
};

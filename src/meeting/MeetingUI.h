// The meeting: the vote on the left, the talk on the right. Everybody hears everybody.
#pragma once
#include "ui/UISys.h"

class MeetingChatPage;

class MeetingUI : public UIWindowTpl<MeetingUI> {
public:
    bool IsFixedUI() const override { return true; }  // nothing would open it again
    bool OnBackKey() override;                        // closes the faces first

protected:
    void BindMemberProperty() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    Ref<MeetingChatPage> m_chatPage;
};

// The meeting: the vote on the left, the talk on the right. Everybody hears everybody.
#pragma once
#include "ui/UISys.h"

class MeetingUI : public UIWindowTpl<MeetingUI> {
protected:
    void BindMemberProperty() override;
    void OnCreate() override;
    void OnDestroy() override;
};

// The meeting: the vote on the left, the talk on the right. Everybody hears everybody.
#pragma once
#include "ui/UISys.h"

class MeetingUI : public UIWindowTpl<MeetingUI> {
public:
    bool IsFixedUI() const override { return true; }  // nothing would open it again

protected:
    void BindMemberProperty() override;
    void OnCreate() override;
    void OnDestroy() override;
};

// The players whom the player has blocked.
#pragma once
#include "social/ContactListWidget.h"
#include "ui/UIWindow.h"

// A window that fills itself when it is created and again whenever friend data changes, both times
// by way of UpdateInfo.
class BlackFriendItem;

class BlackFriendPage : public UIWindow {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override { UpdateInfo(); }

private:
    void UpdateInfo();

    Ref<ContactListWidget<BlackFriendItem>> m_loopScrollWidget;
    Ref<Label> m_textBalckFriendCnt;
    Ref<Node> m_goEmpty;
};

// All friends, and the way to their coin gifts and to the blocked players.
#pragma once
#include "social/ContactListWidget.h"
#include "ui/ChildPageBase.h"

class MyFriendItem;

class MyFriendPage : public ChildPageBase {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override { UpdateInfo(); }

private:
    void UpdateInfo();
    void RefreshRed(bool show);
    void OnClickGetCoinBtn();
    void OnClickBlackBtn();

    Ref<ContactListWidget<MyFriendItem>> m_loopScrollWidget;
    Ref<Label> m_textFriendCnt;
    Ref<Node> m_imgRedCoin, m_goEmpty;
};

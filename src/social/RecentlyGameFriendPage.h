// The players of the last matches who are no friends yet.
#pragma once
#include "social/ContactPages.h"
#include "ui/ChildPageBase.h"

class FriendAddItem;

class RecentlyGameFriendPage : public ChildPageBase {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;

private:
    void InitRecentGameDisplay();

    Ref<ContactPages<FriendAddItem>> m_pages;
    Ref<Node> m_goNoPlayer;
};

// Who wants to be a friend, to be answered one by one or all at once.
#pragma once
#include "social/ContactPages.h"
#include "ui/ChildPageBase.h"

class FriendApplyItem;

class FriendApplyPage : public ChildPageBase {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override { UpdateInfo(); }

private:
    void UpdateInfo();
    void OnClickYesAllBtn() { AnswerAll(net::APPLY_PROC_ALLPASS); }
    void OnClickNoAllBtn();  // asks first
    void AnswerAll(net::ApplyProcEnum answer);

    Ref<ContactPages<FriendApplyItem>> m_pages;
    Ref<Button> m_btnYesAll, m_btnNoAll;
    Ref<Label> m_textFriendCnt;
    Ref<Node> m_goEmpty;
};

// The mail box.
#pragma once
#include "social/MailDataMgr.h"
#include "social/MailItem.h"
#include "ui/SwitchTabItem.h"
#include "ui/UILoopRectViewWidget.h"
#include "ui/UIWindow.h"

class MailUI : public UIWindow {
public:
    bool IsFullScreen() const override { return true; }

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;

private:
    void OnClickTab(SwitchTabItem& tab);
    void RefreshMailList();
    // The id of the mail is ignored, because the whole list is fetched again anyway.
    void OnGetReward(std::uint64_t) { RefreshMailList(); }
    void RefreshRedNode();
    void RefreshButtons();
    void ShowMail(std::shared_ptr<const net::CSMailData> mail);
    // Returns nullptr for an index outside m_dataList.
    Ref<engine::ListEntry> CreateItem(RecyclingList& list, std::int32_t index);
    void OnClickGetAward();
    void OnClickDel();

    MailUIType m_curMailUIType = MailUIType::Sys;
    // The mails of the current tab as last fetched; the rows and the state of both buttons are
    // worked out from it.
    MailDataMgr::MailList m_dataList;
    // The position in here is the MailUIType of the tab, so the order must not change.
    std::vector<Ref<SwitchTabItem>> m_tabList;
    Ref<UILoopRectViewWidget<MailItem>> m_loopScrollWidget;
    Ref<Node> m_tftabroot, m_itemTab, m_itemTemp, m_goEmpty;
    Ref<Button> m_btnGetAward, m_btnDel;
};

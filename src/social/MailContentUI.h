// A mail: its text, with links to web pages, and what it brings.
#pragma once
#include "ui/UIWindow.h"

class RewardItem;
class VyxHyperlinkText;
namespace net {
struct CSMailData;
}

class MailContentUI : public UIWindow {
public:
    // `mail` must not be null, as its fields are read at once.
    void RefreshData(std::shared_ptr<const net::CSMailData> mail);

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;

private:
    void ShowRewards();
    void AutoSize();
    void OnGetReward(std::uint64_t mailId);
    void OnClickReceive();

    // Null until the first RefreshData. Shared, so the mail on show survives when MailDataMgr
    // replaces its own copy.
    std::shared_ptr<const net::CSMailData> m_mailDetail;
    // Kept from one mail to the next and adjusted to the new number of rewards.
    std::vector<Ref<RewardItem>> m_rewardList;
    Ref<VyxHyperlinkText> m_txtContent;
    Ref<Label> m_txtTitle, m_txtTime;
    Ref<Node> m_goReward, m_rewardRoot, m_itemReward, m_scrollviewRect;
    Ref<Button> m_btnReceive;
};

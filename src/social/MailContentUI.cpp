/*
 * Shows one mail with its rewards and lets the player take them. RefreshData keeps the mail and
 * fills the window from it, so it must run before the receive button can be used. Taking goes
 * through MailDataMgr, whose GetReward event comes back to this window and closes it.
 */
#include "social/MailContentUI.h"

#include "core/TimeUtil.h"
#include "economy/RewardItem.h"
#include "engine/Button.h"
#include "events/IMailUI.h"
#include "protocol/Mail.h"
#include "social/MailDataMgr.h"
#include "social/MailLinkParam.h"
#include "ui/VyxHyperlinkText.h"

static const RegisterWindow<MailContentUI> registered;

namespace {

const DateFormatParam kDateAndTime{.mask = 63, .strYear = "-", .strMonth = "-", .strDay = " ", .strHour = ":", .strMin = ":"};

}  // namespace

void MailContentUI::ScriptGenerator() {
    BindClick("m_btnBack", &MailContentUI::Close);
    Bind(m_txtTitle, "Mail/m_txtTitle");
    Bind(m_txtTime, "Mail/m_txtTime");
    Bind(m_scrollviewRect, "Mail/m_scrollviewRect");
    Bind(m_txtContent, "Mail/m_scrollviewRect/m_contentRect/m_txtContent");
    Bind(m_goReward, "Mail/m_goReward");
    Bind(m_rewardRoot, "Mail/m_goReward/List/m_rewardRoot");
    Bind(m_itemReward, "Mail/m_goReward/List/m_rewardRoot/m_itemReward");
    BindClick(m_btnReceive, "Mail/m_btnReceive", &MailContentUI::OnClickReceive);
    // The pattern for the reward icons, given to AdjustIconNum later, is not an icon to be seen
    // itself.
    m_itemReward->SetActive(false);
}

void MailContentUI::RegisterEvent() { AddUIEvent(IMailUI_Event::GetReward, {this, &MailContentUI::OnGetReward}); }

void MailContentUI::RefreshData(std::shared_ptr<const net::CSMailData> mail) {
    m_mailDetail = std::move(mail);
    m_txtTitle->SetText(m_mailDetail->Title);
    m_txtTime->SetText(TimeUtil::GetDateFormat(m_mailDetail->SendTime, kDateAndTime));
    m_txtContent->SetLinkInfo(m_mailDetail->Content, std::make_shared<MailLinkParam>());
    ShowRewards();
    // Has to follow ShowRewards, since the height depends on whether m_goReward was made active
    // there.
    AutoSize();
}

void MailContentUI::ShowRewards() {
    const net::CSBootyAwardList& awards = m_mailDetail->AttachData;
    const bool isTaken = m_mailDetail->AttachFetched != 0;
    const auto count = static_cast<int>(awards.UsedAwardItem().size());
    m_goReward->SetActive(count > 0);
    // Rewards already taken stay visible and are marked as got, but the button goes.
    m_btnReceive->Owner().SetActive(count > 0 && !isTaken);
    // The loop below runs over m_rewardList and indexes the awards with it, so the list must be
    // brought to `count` first.
    AdjustIconNum(m_rewardList, count, m_rewardRoot, m_itemReward);
    for (std::size_t i = 0; i < m_rewardList.size(); ++i) {
        m_rewardList[i]->InitItem(awards.AwardItem[i], true);
        m_rewardList[i]->SetGot(isTaken);
    }
}

void MailContentUI::AutoSize() {
    constexpr float kWithRewards = 140, kAlone = 250;
    const float height = m_goReward->Active() ? kWithRewards : kAlone;
    // Only the lower edge moves. With the upper offset at -20, the lower becomes -160 above
    // rewards and -270 without them.
    m_scrollviewRect->SetOffsetMin({m_scrollviewRect->OffsetMin().x, m_scrollviewRect->OffsetMax().y - height});
}

void MailContentUI::OnGetReward(std::uint64_t mailId) {
    // The event can concern another mail, or come before a mail was set.
    if (m_mailDetail && m_mailDetail->MailID == mailId) Close();
}
// Does not close the window: a failed request raises no GetReward, and the mail stays open.
void MailContentUI::OnClickReceive() { MailDataMgr::Instance().FetchMailAttach(m_mailDetail->MailID); }

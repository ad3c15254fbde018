/*
 * Shows one mail header as a row and opens the mail at a click. RefreshData must have run before a
 * click, since OnClick reads the id from the header kept there. The full mail comes from
 * MailDataMgr, and the RefreshMailData event carries it on.
 */
#include "social/MailItem.h"

#include "core/TimeUtil.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IMailUI.h"
#include "protocol/Mail.h"
#include "social/MailDataMgr.h"
#include "ui/UISpriteHelper.h"

void MailItem::ScriptGenerator() {
    BindClick("m_btnbg", &MailItem::OnClick);
    Bind(m_imgBg, "m_btnbg/m_imgBg");
    Bind(m_imgIcon, "m_imgIcon");
    Bind(m_goRedNode, "m_goRedNode");
    Bind(m_textContent, "m_textContent");
    Bind(m_textSender, "From/m_textSender");
    Bind(m_textTime, "From/m_textTime");
    BindClick(m_btnView, "m_btnView", &MailItem::OnClick);
    // Shares the handler with the other two buttons: it opens the mail and takes nothing yet.
    BindClick(m_btnGet, "m_btnGet", &MailItem::OnClick);
}

void MailItem::RefreshData(std::shared_ptr<const net::CSMailListData> mail) {
    m_mailInfo = std::move(mail);
    m_textContent->SetText(m_mailInfo->Title);
    m_textSender->SetText(m_mailInfo->SenderName);
    m_textTime->SetText(TimeUtil::GetSpanTimeFormat(m_mailInfo->SendTime, true));

    // Read and taken are separate. A mail that was read but whose rewards wait is gray, yet has
    // the "weidu" icon, the get button and the red mark.
    const bool isRead = m_mailInfo->ReadTime != 0, canTake = MailDataMgr::HasAttachToFetch(*m_mailInfo);
    UISpriteHelper::SetGray(m_imgBg, isRead);
    UISpriteHelper::SetSprite(m_imgIcon, isRead && !canTake ? "yj_icon_yidu" : "yj_icon_weidu");
    m_btnGet->Owner().SetActive(canTake);
    m_btnView->Owner().SetActive(!canTake);
    m_goRedNode->SetActive(MailDataMgr::CheckMailDataRedNode(*m_mailInfo));
}

void MailItem::OnClick() {
    const std::uint64_t id = m_mailInfo->MailID;
    // A mail already kept is shown at once. Otherwise it is queried, and the answer raises the
    // same event.
    if (const auto mail = MailDataMgr::Instance().GetMailData(id)) GameEvent::Get<IMailUI>()->RefreshMailData(mail);
    else MailDataMgr::Instance().QueryMailDetail(id);
}

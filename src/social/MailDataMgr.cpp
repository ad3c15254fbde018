/*
 * Keeps the role's mails in step with the server and tells the windows of changes by events.
 * Headers arrive through OnQueryMailList into two lists; a full mail arrives when it is opened or
 * its rewards are fetched, and passes through Keep, which also updates its header. Clearing
 * happens on the phone alone: marks of the cleared mails are saved as text and compared when the
 * server lists those mails again. Init must run first, because it registers the handlers for the
 * list and for new mails.
 */
#include "social/MailDataMgr.h"

#include <algorithm>

#include "core/MakeRoom.h"
#include "core/TextDefine.h"
#include "engine/Format.h"
#include "engine/Preferences.h"
#include "events/ICommUI.h"
#include "events/IMailUI.h"
#include "login/DataCenterSys.h"
#include "net/GameClient.h"
#include "protocol/Mail.h"
#include "ui/UISys.h"

namespace {

// A missing message counts as a failure even when the result says NoError. Two tips follow: what
// was being tried, then the result.
template <class T> bool HasFailed(CSMsgResult result, const std::shared_ptr<const T>& msg, std::int32_t textId) {
    if (msg && result == CSMsgResult::NoError) return false;
    UISys::Mgr().ShowTipMsg(textId);
    UISys::Mgr().ShowTipMsg(result);
    return true;
}

// Bounds each of the two lists, and is the limit given to MakeRoom for the full mails.
constexpr std::size_t kMostMails = 500;

std::string ClearedKey() {
    const auto me = DataCenterSys::Instance().CurPlayerData();
    // One key for each role, so that roles on the same phone do not share marks. Without player
    // data the key ends in 0.
    return engine::Format("ClearedMails{0}", me ? me->roleid : 0);
}
// Mail 12 sent at 500 gives "12:500 "; the space at the end separates it from the next mark.
std::string Mark(const net::CSMailListData& mail) { return engine::Format("{0}:{1} ", mail.MailID, mail.SendTime); }

void Sort(MailDataMgr::MailList& mails) {
    // Newest first, and mails of the same second keep their order. The cut below therefore drops
    // the oldest.
    std::ranges::stable_sort(mails, std::greater(), &net::CSMailListData::SendTime);
    if (mails.size() > kMostMails) mails.resize(kMostMails);
}

// Aliases the message, which it keeps alive.
std::shared_ptr<const net::CSBootyAwardList> AwardsOf(const std::shared_ptr<const net::CSMailGetAttachRes>& msg) { return {msg, &msg->MailData.AttachData}; }

}  // namespace

void MailDataMgr::Init() {
    // Zero makes the next query ask for mails from the beginning.
    m_latestMailTime = 0;
    GameClient::Instance().RegCmdHandle({this, &MailDataMgr::OnNewMail});
    GameClient::Instance().RegCmdHandle({this, &MailDataMgr::OnQueryMailList});
}

void MailDataMgr::OnRoleLogout() {
    m_latestMailTime = 0;
    // Empties the memory alone; the saved text stays, so the marks are found again when the role
    // returns.
    m_cleared.clear();
    m_mailData.clear();
    m_mailListData.clear();
    m_mailListData_gift.clear();
}

// ---- what there is

bool MailDataMgr::HasAttachToFetch(const net::CSMailListData& mail) { return mail.HaveAttach != 0 && mail.AttachFetched == 0; }
// A mail that was read still counts while its rewards wait.
bool MailDataMgr::CheckMailDataRedNode(const net::CSMailListData& mail) { return mail.ReadTime == 0 || HasAttachToFetch(mail); }
bool MailDataMgr::CheckRedNodeByType(MailUIType type) const {
    return std::ranges::any_of(GetMailList(type), [](const auto& mail) { return CheckMailDataRedNode(*mail); });
}

std::shared_ptr<const net::CSMailData> MailDataMgr::GetMailData(std::uint64_t mailId) const {
    const auto found = m_mailData.find(mailId);
    return found == m_mailData.end() ? nullptr : found->second;
}

bool MailDataMgr::IsKnown(std::uint64_t mailId) const {
    const auto isIt = [=](const auto& mail) { return mail->MailID == mailId; };
    // Looks through both lists, since an id alone does not tell which one holds the mail.
    return std::ranges::any_of(m_mailListData, isIt) || std::ranges::any_of(m_mailListData_gift, isIt);
}

bool MailDataMgr::IsCleared(const net::CSMailListData& mail) {
    const std::string mark = Mark(mail);
    // The spaces in front make whole marks match: " 2:500 " is not found in " 12:500 ", while
    // "2:500 " would be. A mail with something to read or take is kept whatever the saved text
    // says.
    if (CheckMailDataRedNode(mail) || (" " + engine::Preferences::Text(ClearedKey())).find(" " + mark) == std::string::npos) return false;
    // Collects the mark anew, because OnDelRewardedMail overwrites the saved text with m_cleared.
    // Marks of mails that the server no longer lists thus drop out.
    m_cleared += mark;
    return true;
}
void MailDataMgr::OnDelRewardedMail() {
    // The condition also writes the mark. That works because std::erase_if asks once for each
    // mail.
    for (MailList* mails : {&m_mailListData, &m_mailListData_gift})
        std::erase_if(*mails, [this](const auto& mail) {
            if (CheckMailDataRedNode(*mail)) return false;
            m_cleared += Mark(*mail);
            return true;
        });
    engine::Preferences::SetText(ClearedKey(), m_cleared);
    GameEvent::Get<IMailUI>()->RefreshMailList();
}

// ---- the list

void MailDataMgr::OnNewMail(CSMsgResult result, Msg<net::CSMailQueryNewNumRes> msg) {
    // The notice brings only the type of mail; the headers have to be queried.
    if (!HasFailed(result, msg, ID_MAIL_QUERY_MAIL_LIST_ERROR)) QueryMailList(msg->MailType);
}

void MailDataMgr::QueryMailList(std::int16_t mailType) {
    // No callback is given here: the answer reaches OnQueryMailList through the registration in
    // Init.
    GameClient::Instance().SendCSMsg(net::CSMailQueryListReq{.LatestTime = m_latestMailTime, .MailType = mailType});
}

void MailDataMgr::OnQueryMailList(CSMsgResult result, std::shared_ptr<const net::CSMailQueryListRes> msg) {
    constexpr std::int16_t kSystem = 1, kGift = 2;
    if (HasFailed(result, msg, ID_MAIL_QUERY_MAIL_LIST_ERROR)) return;
    for (const net::CSMailListData& mail : msg->UsedMailListData()) {
        // A mail sent again is skipped, so it does not appear twice.
        if (IsKnown(mail.MailID)) continue;
        // Stands before the check for cleared mails, so that these move the time on too and need
        // not be asked for again. From 100, mails of 120 and 110 give 120 in either order.
        m_latestMailTime = std::max(m_latestMailTime, mail.SendTime);
        if (IsCleared(mail)) continue;
        if (msg->MailType == kGift) m_mailListData_gift.push_back(std::make_shared<net::CSMailListData>(mail));
        if (msg->MailType == kSystem) m_mailListData.push_back(std::make_shared<net::CSMailListData>(mail));
    }
    Sort(m_mailListData);
    Sort(m_mailListData_gift);
    GameEvent::Get<IMailUI>()->MailDataChg();
    GameEvent::Get<IMailUI>()->RefreshMailList();
}

// ---- one mail

void MailDataMgr::Keep(const net::CSMailData& mail) {
    // Before the insertion, so that the new mail has its place within the limit.
    MakeRoom(m_mailData, mail.MailID, kMostMails);
    // A new object rather than a change to the old one: a window that holds the old mail keeps it
    // unchanged.
    m_mailData[mail.MailID] = std::make_shared<net::CSMailData>(mail);
    for (const MailList* mails : {&m_mailListData, &m_mailListData_gift})
        for (const auto& header : *mails) {
            if (header->MailID != mail.MailID) continue;
            // The header is changed in place, so whoever shares it sees the new state. MailDataChg
            // follows after both lists are done, when the red marks can be worked out correctly.
            header->ReadTime = mail.ReadTime;
            header->AttachFetched = mail.AttachFetched;
        }
    GameEvent::Get<IMailUI>()->MailDataChg();
}

void MailDataMgr::QueryMailDetail(std::uint64_t mailId) {
    GameClient::Instance().SendCSMsg(net::CSMailQueryDetailReq{.MailID = mailId}, {this, &MailDataMgr::OnQueryMailDetail});
}
void MailDataMgr::OnQueryMailDetail(CSMsgResult result, Msg<net::CSMailQueryDetailRes> msg) {
    if (HasFailed(result, msg, ID_MAIL_QUERY_MAIL_DETAIL_ERROR)) return;
    // The request can arrive well and still be refused by the server, which is what Ret tells.
    if (msg->Result.Ret != 0) return UISys::Mgr().ShowTipMsg(msg->Result);
    // Must precede the event, because GetMailData reads what Keep has stored.
    Keep(msg->MailData);
    GameEvent::Get<IMailUI>()->RefreshMailData(GetMailData(msg->MailData.MailID));
}

// ---- what mails bring

void MailDataMgr::FetchMailAttach(std::uint64_t mailId) {
    GameClient::Instance().SendCSMsg(net::CSMailGetAttachReq{.MailID = mailId}, {this, &MailDataMgr::OnFetchMailAttach});
}
void MailDataMgr::OnFetchMailAttach(CSMsgResult result, Msg<net::CSMailGetAttachRes> msg) {
    if (HasFailed(result, msg, ID_MAIL_FETCH_MAIL_ATTACH_ERROR)) return;
    if (msg->Result.Ret != 0) return UISys::Mgr().ShowTipMsg(msg->Result);
    Keep(msg->MailData);
    // Closes the window of this mail before the rewards are shown.
    GameEvent::Get<IMailUI>()->GetReward(msg->MailData.MailID);
    GameEvent::Get<ICommUI>()->ShowGetRewardUI(AwardsOf(msg), false);
}

void MailDataMgr::FetchAllMailAttach(MailUIType type) {
    net::CSMailGetAllAttachReq request;
    // The request has a fixed number of places. When they are full, the remaining mails are left
    // out; the lists are sorted, so the newest go first.
    for (const auto& mail : GetMailList(type))
        if (HasAttachToFetch(*mail) && static_cast<std::size_t>(request.MailCount) < request.AllMailID.size())
            request.AllMailID[static_cast<std::size_t>(request.MailCount++)] = mail->MailID;
    // With nothing to take, no request is sent.
    if (request.MailCount) GameClient::Instance().SendCSMsg(request, {this, &MailDataMgr::OnFetchAllMailAttach});
}
void MailDataMgr::OnFetchAllMailAttach(CSMsgResult result, Msg<net::CSMailGetAllAttachRes> msg) {
    if (HasFailed(result, msg, ID_MAIL_FETCH_MAIL_ATTACH_ERROR)) return;
    const auto all = std::make_shared<net::CSBootyAwardList>();
    for (const net::MailGetAttachEntry& entry : msg->UsedMailGetAllAttach()) {
        // Each mail succeeds or fails by itself: if the second of three fails, its tips are shown
        // and the other two are still kept.
        if (entry.Result.Ret != 0) {
            UISys::Mgr().ShowTipMsg(ID_MAIL_FETCH_MAIL_ATTACH_ERROR);
            UISys::Mgr().ShowTipMsg(entry.Result);
            continue;
        }
        Keep(entry.MailData);
        // Joins the awards of all mails for one reward window, without adding up equal items.
        // Awards beyond the room in the array are missing from that window, not from the kept
        // mails.
        for (const net::CSBootyAwardItem& award : entry.MailData.AttachData.UsedAwardItem())
            if (static_cast<std::size_t>(all->AwardItemCnt) < all->AwardItem.size()) all->AwardItem[static_cast<std::size_t>(all->AwardItemCnt++)] = award;
    }
    GameEvent::Get<IMailUI>()->GetAllReward();
    GameEvent::Get<ICommUI>()->ShowGetRewardUI(all, false);
}

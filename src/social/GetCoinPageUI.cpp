/*
 * Lists the friends whose coins wait, collects from all of them at once, and sends coins back in
 * return. UpdateInfo draws everything from FriendMgr, on creation and again at each
 * UpdateFriendData event. Collecting runs in two steps: the click remembers the senders and sends
 * one request, and the callback then goes through the remembered senders.
 */
#include "social/GetCoinPageUI.h"

#include "engine/Button.h"
#include "engine/Label.h"
#include "events/IFriendUI.h"
#include "social/FriendCfgMgr.h"
#include "social/FriendNetMsgMgr.h"
#include "social/GetCoinItem.h"

static const RegisterWindow<GetCoinPageUI> registered;

void GetCoinPageUI::ScriptGenerator() {
    m_loopScrollWidget = CreateWidget<ContactListWidget<GetCoinItem>>("m_rectBg/m_rectScrollView");
    Bind(m_textRemainNum, "m_rectBg/Count/m_textRemainNum");
    Bind(m_goEmpty, "m_rectBg/m_goEmpty");
    BindClick("m_btnClose", &GetCoinPageUI::Close);
    BindClick(m_btnAllGet, "m_rectBg/m_btnAllGet", &GetCoinPageUI::OnClickAllGetBtn);
}
void GetCoinPageUI::RegisterEvent() { AddUIEvent(IFriendUI_Event::UpdateFriendData, {this, &GetCoinPageUI::UpdateInfo}); }

void GetCoinPageUI::UpdateInfo() {
    const FriendMgr& friends = FriendMgr::Instance();
    const FriendMgr::ContactList& senders = friends.GetFriendData(FriendUITabType::GetCoin);
    m_loopScrollWidget->ShowContacts(senders);
    m_goEmpty->SetActive(senders.empty());
    m_btnAllGet->Owner().SetActive(!senders.empty());
    const std::int64_t most = FriendCfgMgr::Instance().GetMaxDailyGetCoinCnt();
    // What may still be taken today: a limit of 10 with 3 taken shows 7.
    m_textRemainNum->SetText(std::to_string(most - friends.TodayGetCoinCnt()));
}

void GetCoinPageUI::OnClickAllGetBtn() {
    const FriendMgr::ContactList& senders = FriendMgr::Instance().GetFriendData(FriendUITabType::GetCoin);
    if (senders.empty()) return;
    // Copied before the request, because FriendMgr's own list may have changed by the time the
    // answer comes.
    m_itemListCb = senders;
    FriendNetMsgMgr::Instance().FriendGetCoinReq(0, true, {this, &GetCoinPageUI::GetCoinSuccCb});
}

void GetCoinPageUI::GetCoinSuccCb(std::uint32_t) {
    // Emptying the member first means that a repeated callback finds nobody left to send to.
    const FriendMgr::ContactList senders = std::exchange(m_itemListCb, {});
    // Just the first sender asks for a tip, so three senders do not bring three.
    for (const auto& sender : senders) SendBack(sender->uin, sender == senders.front());
}

void GetCoinPageUI::SendBack(std::uint32_t uin, bool showTip) {
    const FriendMgr& friends = FriendMgr::Instance();
    FriendCfgMgr& limits = FriendCfgMgr::Instance();
    const auto sent = static_cast<std::uint32_t>(friends.GetFriendSendCoinCnt(uin));
    // Two limits apply, one over all friends and one for this friend. With a limit of 1 for a
    // friend, a count of 0 sends and a count of 1 does not.
    if (friends.IsFriend(uin) && friends.TodaySendCoinCount() < limits.GetMaxDailySendCoinCnt() && sent < limits.GetDailySendCoinOneFriendCnt())
        FriendNetMsgMgr::Instance().FriendSendCoinReq(uin, false, showTip);
}

/*
 * Shows a player's charm, the gifts received in rows, and a record of who gave them. Ask writes
 * the known charm and sends a request; the answer arrives as OnGiftRecordDataChanged, which fills
 * in the rest. m_isOld decides when to ask: it starts out true, a change of charm sets it, and Ask
 * clears it. A visible page asks at once, while a hidden one waits for OnPageShowed.
 */
#include "PersonGiftPage.h"

#include <algorithm>

#include "SettingNetMgr.h"
#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "events/IActorLogicEvent.h"
#include "events/IChatUI.h"
#include "login/DataCenterSys.h"
#include "protocol/Likes.h"
#include "social/FriendMgr.h"
#include "social/GiftDividePage.h"
#include "social/GiftRecordItem.h"
#include "social/SendGiftUI.h"
#include "ui/UISys.h"

void PersonGiftPage::ScriptGenerator() {
    Bind(m_textCharm, "Charm/m_textCharm");
    Bind(m_textTodayCharm, "Today/m_textTodayCharm");
    BindClick(m_btnSendGift, "Today/m_btnSendGift", &PersonGiftPage::OnClickSendGiftBtn);
    Bind(m_goGift, "m_goGift");
    Bind(m_tfGiftContent, "m_goGift/m_tfGiftContent");
    Bind(m_itemGiftPage, "m_goGift/m_tfGiftContent/m_itemGiftPage");
    Bind(m_scrollRecord, "m_scrollRecord");
    Bind(m_tfRecordNode, "m_scrollRecord/m_tfRecordNode");
    Bind(m_itemRecord, "m_scrollRecord/m_tfRecordNode/m_itemRecord");
    Bind(m_goNoGift, "m_goNoGift");
    // Both items are templates for AdjustIconNum and are not shown themselves.
    m_itemGiftPage->SetActive(false);
    m_itemRecord->SetActive(false);
}

void PersonGiftPage::RegisterEvent() {
    AddUIEvent(IChatUI_Event::OnGiftRecordDataChanged, {this, &PersonGiftPage::OnGiftRecordDataChanged});
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerCharmValChange, {this, &PersonGiftPage::OnCharmChange});
}

void PersonGiftPage::OnPageShowed(std::int32_t, std::int32_t) {
    // Runs at the first showing only. The lists stay hidden until the answer tells which of them
    // has entries.
    if (!std::exchange(m_init, true)) {
        m_btnSendGift->Owner().SetActive(OtherPlayer() != nullptr);
        m_goGift->SetActive(false);
        m_scrollRecord->SetActive(false);
    }
    if (m_isOld) Ask();
}

// The answer brings this page to the front: it is asked for only while the page is there.
void PersonGiftPage::OnCharmChange() {
    // Set even if the page is hidden, so that the next showing asks again.
    m_isOld = true;
    if (m_init && Visible()) Ask();
}

void PersonGiftPage::Ask() {
    m_isOld = false;
    const auto other = OtherPlayer();
    const auto uin = static_cast<std::uint32_t>(other ? other->roleid : DataCenterSys::Instance().CurPlayerData()->roleid);
    const auto gifts = FriendMgr::Instance().GetGiftData(uin);
    // This charm is what FriendMgr holds already, or 0 without a record; the answer doesn't update
    // this label.
    m_textCharm->SetText(TextConfigMgr::Instance().GetThousandFormatStr(gifts ? gifts->Charm : 0));
    // One's own record is asked for with the id 0, not with one's own number.
    SettingNetMgr::Instance().GetReceiveGiftRecordReq(other ? uin : 0, other != nullptr);
}

void PersonGiftPage::OnGiftRecordDataChanged(std::shared_ptr<const net::CSGetReceiveGiftRecordRes> res) {
    m_goNoGift->SetActive(res->GiftCnt == 0 && res->RecordCnt == 0);
    m_goGift->SetActive(res->GiftCnt != 0);
    m_scrollRecord->SetActive(res->RecordCnt != 0);
    m_textTodayCharm->SetText(std::to_string(res->TodayCharm));

    std::vector<const net::CSReceiveGiftRecordEntry*> records;
    // Pointers save copying the entries; they stay valid because res is held throughout this
    // method.
    for (std::size_t i = 0; i < res->RecordCnt; ++i) records.push_back(&res->RecordList[i]);
    // Newest first; gifts of the same time keep the order in which they were received from the
    // server.
    std::ranges::stable_sort(records, std::greater(), &net::CSReceiveGiftRecordEntry::ReceiveTime);
    AdjustIconNum(m_recordItems, static_cast<int>(records.size()), m_tfRecordNode, m_itemRecord);
    for (std::size_t i = 0; i < records.size(); ++i) m_recordItems[i]->InitRecordItem(*records[i], !OtherPlayer());

    const std::span gifts(res->GiftList.data(), res->GiftCnt);
    // Rounds up: exactly kGifts gifts make one row, one more makes two, and none makes no row.
    const std::size_t rows = (gifts.size() + GiftDividePage::kGifts - 1) / GiftDividePage::kGifts;
    AdjustIconNum(m_giftDivides, static_cast<int>(rows), m_tfGiftContent, m_itemGiftPage);
    // A row gets the whole list and picks its part by its index.
    for (std::size_t i = 0; i < rows; ++i) m_giftDivides[i]->RefreshGiftPage(i, gifts);
}

void PersonGiftPage::OnClickSendGiftBtn() {
    // OtherPlayer() is dereferenced, which relies on the button being hidden on one's own page.
    if (const auto window = static_cast<SendGiftUI*>(UISys::Mgr().ShowWindow("SendGiftUI").Get())) window->Init(*OtherPlayer());
}

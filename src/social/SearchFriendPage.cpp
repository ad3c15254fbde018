/*
 * Lists players to befriend, either recommended ones or the result of a search. The buttons just
 * send requests through FriendNetMsgMgr; the answers come back as UI events, which refill the same
 * rows through Init or UpdateSearchData.
 */
#include "social/SearchFriendPage.h"

#include "core/DStringUtil.h"
#include "engine/Button.h"
#include "engine/InputField.h"
#include "events/IFriendUI.h"
#include "social/FriendAddItem.h"
#include "social/FriendMgr.h"
#include "social/FriendNetMsgMgr.h"

void SearchFriendPage::ScriptGenerator() {
    Bind(m_inputName, "m_inputName");
    BindClick("m_btnFind", &SearchFriendPage::OnClickFindBtn);
    BindClick("m_btnRefresh", &SearchFriendPage::OnClickRefreshBtn);
    Bind(m_tfRoot, "m_rectScrollView/m_tfRoot");
}

void SearchFriendPage::RegisterEvent() {
    AddUIEvent(IFriendUI_Event::UpdateRecommonFriend, {this, &SearchFriendPage::Init});
    AddUIEvent(IFriendUI_Event::UpdateSearchData, {this, &SearchFriendPage::UpdateSearchData});
}

void SearchFriendPage::OnCreate() {
    // The request goes out first, and Init then shows what FriendMgr already holds. When
    // UpdateRecommonFriend arrives, Init runs again with the new players.
    OnClickRefreshBtn();
    Init();
}

void SearchFriendPage::Init() {
    const FriendMgr::ContactList& players = FriendMgr::Instance().GetFindData();
    AdjustIconNum(m_friendItems, static_cast<int>(players.size()), m_tfRoot);
    for (std::size_t i = 0; i < players.size(); ++i) m_friendItems[i]->Init(players[i], net::FRIEND_APPLY_TYPE_RECOMMEND);
}

void SearchFriendPage::UpdateSearchData(std::shared_ptr<ContactsData> data) {
    // The list shrinks to one row, so a search result takes the place of the recommended players
    // until the next UpdateRecommonFriend.
    AdjustIconNum(m_friendItems, 1, m_tfRoot);
    m_friendItems[0]->Init(std::move(data), net::FRIEND_APPLY_TYPE_SEARCH);
}

void SearchFriendPage::OnClickFindBtn() {
    const std::string name(m_inputName->Text());
    if (name.empty()) return;
    // A name made of digits may also be an id, so both are sent: "12345" goes out as name and as
    // number 12345, "Bob7" as name with 0.
    const std::int32_t uin = DStringUtil::IsPositiveInteger(name) ? DStringUtil::Atoi(name) : 0;
    FriendNetMsgMgr::Instance().FriendSearchReq(name, static_cast<std::uint32_t>(uin));
}

void SearchFriendPage::OnClickRefreshBtn() { FriendNetMsgMgr::Instance().FriendReCommendReq(); }

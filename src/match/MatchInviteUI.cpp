/*
 * Shows waiting invitations and join requests as a scrolling list, with the selected one in a
 * panel beside it. MatchSys holds the entries; UpdateInfo fetches them again on each
 * OnInviteInfoChange and keeps the selection while its entry is still there. An answer goes out
 * through MatchNetMgr, and the entry is removed from MatchSys without waiting for the server's
 * reply. OnUpdate shows the seconds left by the timer that belongs to the entry.
 */
#include "match/MatchInviteUI.h"

#include <algorithm>

#include "core/GameTime.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "engine/Label.h"
#include "engine/Toggle.h"
#include "events/IMatchLogic.h"
#include "match/MatchNetMgr.h"
#include "match/MatchSys.h"
#include "resources/ParamConfigMgr.h"
#include "social/FriendItemBaseIno.h"

static const RegisterWindow<MatchInviteUI> registered;

void MatchInviteUI::ScriptGenerator() {
    BindClick("m_btnClose", &MatchInviteUI::Close);
    Bind(m_textType, "m_textType");
    Bind(m_rectPageNode, "m_rectPageNode");
    Bind(m_tfBaseInfo, "m_rectPageNode/m_tfBaseInfo");
    Bind(m_textInviteType, "m_rectPageNode/m_textInviteType");
    BindClick("m_rectPageNode/m_btnAgree", &MatchInviteUI::OnClickAgreeBtn);
    BindClick("m_rectPageNode/m_btnDisagree", &MatchInviteUI::OnClickDisagreeBtn);
    Bind(m_textRefuse, "m_rectPageNode/m_btnDisagree/m_textRefuse");
    Bind(m_goTabNode, "m_goTabNode");
    BindClick("m_goTabNode/m_btnTabMask", &MatchInviteUI::OnClickChangeRankBtn);
    Bind(m_tfTabNode, "m_goTabNode/m_tfTabNode");
    Bind(m_tfTabNode_JoinRoom, "m_goTabNode/m_tfTabNode_JoinRoom");
    BindClick("m_rectPageNode/m_btnChangeRank", &MatchInviteUI::OnClickChangeRankBtn);
    BindClick("m_rectPageNode/m_btnChangeRank/m_btnXiala", &MatchInviteUI::OnClickChangeRankBtn);
    Bind(m_textChangeName, "m_rectPageNode/m_btnChangeRank/m_textChangeName");
    Bind(m_toggleIgnore, "m_rectPageNode/m_toggleIgnore");
    Bind(m_textIgnoreText, "m_rectPageNode/m_toggleIgnore/m_textIgnoreText");
    Bind(m_itemTemp, "m_rectScrollView/Viewport/Content/m_itemTemp");
    m_loopScrollWidget = CreateWidget<UILoopRectViewWidget<MatchInviteUIItem>>("m_rectScrollView");
}

void MatchInviteUI::RegisterEvent() { AddUIEvent(IMatchLogic_Event::OnInviteInfoChange, {this, &MatchInviteUI::UpdateInfo}); }

void MatchInviteUI::OnCreate() {
    m_openedAt = GameTime::time;
    m_baseInfo = CreateWidget<FriendItemBaseIno>(m_tfBaseInfo);
    m_loopScrollWidget->LoopRectView()->Init(0, this, &MatchInviteUI::CreateItem);
    // Has to follow the two steps above: it fills m_baseInfo through UpdateRightPanel and makes
    // the list ask CreateItem for rows.
    UpdateInfo();
    MakeTabs(m_inviteReplyList, m_tfTabNode, ID_LABEL_MATCH_TEAM_REPLY_WORD1);
    MakeTabs(m_joinRoomReplyList, m_tfTabNode_JoinRoom, ID_LABEL_MATCH_TEAM_REPLY_JOIN_WORD);
    m_textIgnoreText->SetText(
        TextConfigMgr::Instance().GetText(ID_LABEL_MATCH_TEAM_REFUSE_TIME, ParamConfigMgr::Instance().GetIntParam(FuncIdDef::IgnoreInviteTime)));
}

void MatchInviteUI::MakeTabs(std::vector<Ref<MatchInviteTabItem>>& tabs, Ref<Node> parent, std::int32_t firstText) {
    constexpr int kPhrases = 5;
    AdjustIconNum(tabs, kPhrases, parent);
    for (std::int32_t i = 0; i < kPhrases; ++i) {
        // The phrases are found by counting up from firstText, so their five text ids must be
        // consecutive, from firstText + 0 to firstText + 4. The same id travels with the click and
        // reaches SetReply in OnClickTab.
        tabs[static_cast<std::size_t>(i)]->UpdateTabName(TextConfigMgr::Instance().GetText(firstText + i), true);
        tabs[static_cast<std::size_t>(i)]->BindClickEvent({this, &MatchInviteUI::OnClickTab}, firstText + i);
    }
}

void MatchInviteUI::UpdateInfo() {
    m_itemList = MatchSys::Instance().GetAllInviteList();
    // Compares pointers, not contents: an entry that was replaced by a new object for the same
    // player counts as gone.
    const bool isChosen = std::ranges::find(m_itemList, m_data) != m_itemList.end();
    if (!m_itemList.empty() && !isChosen) {
        m_data = m_itemList.front();
        // The panel is redrawn only when the selection changes. A phrase already picked and the
        // ignore toggle therefore survive the arrival of further entries.
        UpdateRightPanel();
    }
    m_loopScrollWidget->LoopRectView()->SetCount(static_cast<std::int32_t>(m_itemList.size()), false);
    m_loopScrollWidget->LoopRectView()->Refresh();
}

UIBase::Ref<engine::ListEntry> MatchInviteUI::CreateItem(RecyclingList&, std::int32_t index) {
    // The list view is told that there is no row by a null entry.
    if (index < 0 || index >= static_cast<std::int32_t>(m_itemList.size())) return nullptr;
    const Entry data = m_itemList[static_cast<std::size_t>(index)];
    Ref<MatchInviteUIItem> item = m_loopScrollWidget->CreateItem(m_itemTemp);
    // m_data is set by now, because UpdateInfo selects an entry before it gives the list a count
    // above 0.
    item->Init(data, m_data->Uin);
    item->BindClickEvent({this, &MatchInviteUI::OnClickItem}, data);
    return item->LoopItem();
}

void MatchInviteUI::UpdateRightPanel() {
    // Zero makes OnUpdate write the new entry's countdown in its next call instead of waiting for
    // a second to pass.
    m_TempTime = 0;
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    m_textType->SetText(texts.GetText(IsJoinRequest() ? ID_LABEL_MATCH_TEAM_JOIN_ROOM : ID_LABEL_MATCH_TEAM_INVITE));
    m_textInviteType->SetText(
        MatchSys::InviteTypeText(m_data->m_inviteType, texts.GetText(ID_LABEL_MATCH_TEAM_SOURCE, MatchSys::GetInviteDesc(m_data->m_inviteType))));
    m_baseInfo->InitCommData(*m_data);
    m_baseInfo->ShowOnLineText(false);
    // Each newly selected entry starts with the first phrase of its kind and with the toggle off,
    // so a choice made for one player is not carried over to another.
    SetReply(IsJoinRequest() ? ID_LABEL_MATCH_TEAM_REPLY_JOIN_WORD : ID_LABEL_MATCH_TEAM_REPLY_WORD1);
    m_toggleIgnore->SetIsOn(false);
    // Existing rows only change their mark, which avoids rebuilding the list on each selection.
    for (const Ref<MatchInviteUIItem>& item : m_loopScrollWidget->GetItemList()) item->RefreshSelect(m_data->Uin);
}

void MatchInviteUI::SetReply(std::int32_t textId) {
    m_replyTextID = textId;
    m_textChangeName->SetText(TextConfigMgr::Instance().GetText(textId));
}

void MatchInviteUI::Answer(bool accept, const std::string& reason) {
    constexpr float kMoment = 0.4f;  // a touch that was meant for what lay here before
    // With the window opened at 10.0, touches before 10.4 do nothing.
    if (!m_data || GameTime::time < m_openedAt + kMoment) return;
    const std::uint32_t uin = m_data->Uin;
    // The two kinds need different requests, although the player sees the same buttons for both.
    if (IsJoinRequest()) MatchNetMgr::Instance().ReqAdmitApplyJoinRoom(uin, accept, reason);
    else MatchNetMgr::Instance().ReqHandleInvite(uin, accept, reason);
    MatchSys::Instance().RemoveInviteData(uin);
}

void MatchInviteUI::OnClickDisagreeBtn() {
    // Recorded before Answer, while m_data is surely still the entry being declined; Answer
    // removes it from MatchSys, after which another may be selected.
    if (m_data && m_toggleIgnore->IsOn()) MatchSys::Instance().AddIgnore(m_data->Uin, TimeUtil::GetServerSeconds());
    Answer(false, TextConfigMgr::Instance().GetText(m_replyTextID));
}

// A toggle, so one handler serves to open the phrases and to close them again, by the mask or
// after a pick. The phrase set is chosen anew each time because the selection may have changed its
// kind.
void MatchInviteUI::OnClickChangeRankBtn() {
    m_goTabNode->SetActive(!m_goTabNode->Active());
    m_tfTabNode->SetActive(!IsJoinRequest());
    m_tfTabNode_JoinRoom->SetActive(IsJoinRequest());
}

void MatchInviteUI::OnClickTab(SwitchTabItem& tab) {
    SetReply(tab.EventParam1<std::int32_t>());
    OnClickChangeRankBtn();
}

void MatchInviteUI::OnClickItem(UILoopItemWidget& item) {
    m_data = item.EventParam1<Entry>();
    UpdateRightPanel();
}

void MatchInviteUI::OnUpdate() {
    if (!m_data || !m_data->m_timer) return;
    const float left = m_data->m_timer->TriggerTime() - GameTime::time;
    // Redraws once more than a second has passed since the last text: after 10.0 was shown, 9.2 is
    // skipped and 8.9 is written. A stored value below 0.1 always redraws, which covers both the
    // reset to 0 and the last moment.
    if (m_TempTime >= 0.1f && m_TempTime - left <= 1) return;
    m_TempTime = left;
    m_textRefuse->SetText(TextConfigMgr::Instance().GetText(ID_LABEL_MATCH_TEAM_REFUSE, engine::ToInteger<std::int32_t>(left)));
}

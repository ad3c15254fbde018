/*
 * Shows the applications on pages, with buttons that answer all of them at once. UpdateInfo
 * redraws everything from FriendMgr, and runs again at the event UpdateFriendData, so the page
 * keeps no list of its own. Answers go out through AnswerAll and change nothing here until the
 * data does.
 */
#include "social/FriendApplyPage.h"

#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Format.h"
#include "engine/Label.h"
#include "events/ICommUI.h"
#include "events/IFriendUI.h"
#include "social/FriendApplyItem.h"
#include "social/FriendCfgMgr.h"
#include "social/FriendNetMsgMgr.h"
#include "ui/ButtonTipTitleConfirmUIParam.h"
#include "ui/UISys.h"

void FriendApplyPage::ScriptGenerator() {
    m_pages = CreateWidgetByResPath<ContactPages<FriendApplyItem>>("UI/ContactPages", FindChild("m_rectPages"));
    BindClick(m_btnYesAll, "m_btnYesAll", &FriendApplyPage::OnClickYesAllBtn);
    BindClick(m_btnNoAll, "m_btnNoAll", &FriendApplyPage::OnClickNoAllBtn);
    Bind(m_textFriendCnt, "m_textFriendCnt");
    Bind(m_goEmpty, "m_rectPages/m_goEmpty");
}

void FriendApplyPage::RegisterEvent() { AddUIEvent(IFriendUI_Event::UpdateFriendData, {this, &FriendApplyPage::UpdateInfo}); }

void FriendApplyPage::UpdateInfo() {
    const FriendMgr& friends = FriendMgr::Instance();
    const FriendMgr::ContactList& applications = friends.GetFriendData(FriendUITabType::ApplyList);
    m_pages->Show(!applications.empty());
    m_goEmpty->SetActive(applications.empty());
    // Without applications the buttons for all disappear together with the pages, and the empty
    // sign takes their place.
    for (const Ref<Button>& all : {m_btnYesAll, m_btnNoAll}) all->Owner().SetActive(!applications.empty());
    m_pages->Fill(applications, [](FriendApplyItem& row, const auto& contact) { row.Init(contact); });
    // With 12 friends and a limit of 100 this reads 12/100, the first number in colour.
    m_textFriendCnt->SetText(engine::Format("<color=#a7550c>{0}</color>/{1}", friends.GetFriendCnt(), FriendCfgMgr::Instance().GetFriendMaxLimitCnt()));
}

void FriendApplyPage::OnClickNoAllBtn() {
    constexpr std::int32_t kTextSure = 20901255;
    auto question = std::make_shared<ButtonTipTitleConfirmUIParam>();
    question->m_title = TextConfigMgr::Instance().GetText(ID_LABEL_COMM_TIP);
    question->m_content = TextConfigMgr::Instance().GetText(kTextSure);
    // Nothing is refused by the click itself. The request goes out only when the button of slot 1
    // is pressed.
    question->m_arrBtnAction[1] = {this, [this] { AnswerAll(net::APPLY_PROC_ALLREFUSE); }};
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(question);
}

void FriendApplyPage::AnswerAll(net::ApplyProcEnum answer) {
    constexpr std::int32_t kTextNobody = 20190005;
    // The list is read again here, since it may have become empty while the question stood open.
    // The role id 0 names no single applicant, as the answer is for all.
    if (FriendMgr::Instance().GetFriendData(FriendUITabType::ApplyList).empty()) UISys::Mgr().ShowTipMsg(kTextNobody);
    else FriendNetMsgMgr::Instance().HandleFriendAddReq(0, answer);
}

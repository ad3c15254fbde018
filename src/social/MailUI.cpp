/*
 * Shows the player's mails of one kind at a time and lets him take their attachments or clear
 * mails away. RefreshMailList takes the current tab's mails from MailDataMgr into m_dataList, and
 * the loop list then gets its rows from CreateItem, which reads m_dataList by index. Events from
 * IMailUI keep the window current: most fetch the list again, while MailDataChg redraws rows and
 * red dots without a new fetch. Taking and deleting are left to MailDataMgr.
 */
#include "social/MailUI.h"

#include <algorithm>

#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "engine/Button.h"
#include "events/ICommUI.h"
#include "events/IMailUI.h"
#include "social/MailContentUI.h"
#include "ui/ButtonTipTitleConfirmUIParam.h"
#include "ui/UICommonCfg.h"
#include "ui/UISys.h"

static const RegisterWindow<MailUI> registered;

void MailUI::ScriptGenerator() {
    BindClick("m_btnClose", &MailUI::Close);
    BindClick("m_btnHome", &MailUI::Close);
    BindClick(m_btnGetAward, "m_btnGetAward", &MailUI::OnClickGetAward);
    BindClick(m_btnDel, "m_btnDel", &MailUI::OnClickDel);
    Bind(m_tftabroot, "m_tftabroot");
    Bind(m_itemTab, "m_tftabroot/m_itemTab");
    Bind(m_itemTemp, "Panel/m_rectScrollView/Content/m_itemTemp");
    Bind(m_goEmpty, "Panel/m_goEmpty");
    m_loopScrollWidget = CreateWidget<UILoopRectViewWidget<MailItem>>("Panel/m_rectScrollView");
    // Starts with a count of 0, since m_dataList is still empty here; RefreshMailList sets the
    // real count.
    m_loopScrollWidget->LoopRectView()->Init(0, this, &MailUI::CreateItem);
}

void MailUI::RegisterEvent() {
    AddUIEvent(IMailUI_Event::MailDataChg, {this, &MailUI::RefreshRedNode});
    AddUIEvent(IMailUI_Event::RefreshMailList, {this, &MailUI::RefreshMailList});
    AddUIEvent(IMailUI_Event::GetAllReward, {this, &MailUI::RefreshMailList});
    AddUIEvent(IMailUI_Event::GetReward, {this, &MailUI::OnGetReward});
    AddUIEvent(IMailUI_Event::RefreshMailData, {this, &MailUI::ShowMail});
}

void MailUI::OnCreate() {
    // Tab i reads kIcons[i], so a new value of MailUIType before Max needs its own pair here, or
    // the loop reads past the end.
    constexpr std::pair<const char*, const char*> kIcons[] = {{"yj_icon_youjian_1", "yj_icon_youjian"}, {"yj_icon_liwu", "yj_icon_liwu_1"}};
    m_itemTab->SetActive(false);
    AdjustIconNum(m_tabList, static_cast<int>(MailUIType::Max), m_tftabroot, m_itemTab);
    for (std::size_t i = 0; i < m_tabList.size(); ++i) {
        SwitchTabItem& tab = *m_tabList[i];
        tab.UpdateTabImage(kIcons[i].first, kIcons[i].second);
        // The text ids must follow one another in the order of MailUIType: tab 1 takes
        // ID_LABEL_MAIL_SYS + 1.
        tab.UpdateTabName(TextConfigMgr::Instance().GetText(ID_LABEL_MAIL_SYS + static_cast<std::int32_t>(i)), true);
        tab.BindClickEvent({this, &MailUI::OnClickTab}, static_cast<MailUIType>(i));
        // The first tab starts as the chosen one. This agrees with m_curMailUIType, which starts
        // as Sys, as long as Sys is the first value of the enum.
        tab.SetState(i == 0);
        tab.Show(static_cast<MailUIType>(i) != MailUIType::Gift || UICommonCfg::ShowsComingSoon);
    }
    m_tabList[static_cast<std::size_t>(MailUIType::Gift)]->Show(false);  // no gifts come by mail yet
    m_tftabroot->SetActive(!VyxPlatform::IsIosPlatform());
    // The query goes out first, then the two calls below draw what MailDataMgr holds at this
    // moment. Later changes come in through the events. The tabs must exist by now, because
    // RefreshRedNode walks m_tabList.
    MailDataMgr::Instance().QueryMailList(0);
    RefreshRedNode();
    RefreshMailList();
}

void MailUI::OnClickTab(SwitchTabItem& tab) {
    const auto type = tab.EventParam1<MailUIType>();
    // Leaves before m_curMailUIType changes, so the list on show and the take button still belong
    // to the former tab.
    if (type == MailUIType::Gift) return UISys::Mgr().ShowTipMsg(ID_TIPS_NOT_OPEN);
    m_curMailUIType = type;
    RefreshMailList();
}

void MailUI::RefreshMailList() {
    // Must come before SetCount and Refresh, as CreateItem answers them from m_dataList.
    m_dataList = MailDataMgr::Instance().GetMailList(m_curMailUIType);
    const Ref<RecyclingList> list = m_loopScrollWidget->LoopRectView();
    const bool isEmpty = m_dataList.empty();
    list->Owner().SetActive(!isEmpty);
    m_btnGetAward->Owner().SetActive(!isEmpty);
    m_btnDel->Owner().SetActive(!isEmpty);
    m_goEmpty->SetActive(isEmpty);
    list->SetCount(static_cast<std::int32_t>(m_dataList.size()), false);
    list->Refresh();
    RefreshButtons();
}

// Grey while there is nothing to take or to clear away.
void MailUI::RefreshButtons() {
    m_btnGetAward->SetInteractable(std::ranges::any_of(m_dataList, [](const auto& mail) { return MailDataMgr::HasAttachToFetch(*mail); }));
    // One mail without a red node is enough to allow deleting. For an empty list all_of is true
    // and any_of is false, so both buttons turn grey.
    m_btnDel->SetInteractable(!std::ranges::all_of(m_dataList, [](const auto& mail) { return MailDataMgr::CheckMailDataRedNode(*mail); }));
}

// Redraws the rows from the mails already in m_dataList; mails that have come or gone show up only
// after RefreshMailList.
void MailUI::RefreshRedNode() {
    for (std::size_t i = 0; i < m_tabList.size(); ++i) m_tabList[i]->SetRedNote(MailDataMgr::Instance().CheckRedNodeByType(static_cast<MailUIType>(i)));
    m_loopScrollWidget->LoopRectView()->Refresh();
    RefreshButtons();
}

UIBase::Ref<engine::ListEntry> MailUI::CreateItem(RecyclingList&, std::int32_t index) {
    // An index outside the current mails gets no row: with 3 mails, 0 to 2 are valid and 3 yields
    // nullptr.
    if (index < 0 || index >= std::ssize(m_dataList)) return nullptr;
    const Ref<MailItem> item = m_loopScrollWidget->CreateItem(m_itemTemp);
    item->RefreshData(m_dataList[static_cast<std::size_t>(index)]);
    return item->LoopItem();
}

void MailUI::ShowMail(std::shared_ptr<const net::CSMailData> mail) { UISys::Mgr().ShowWindow<MailContentUI>()->RefreshData(mail); }
void MailUI::OnClickGetAward() { MailDataMgr::Instance().FetchAllMailAttach(m_curMailUIType); }
void MailUI::OnClickDel() {
    constexpr std::int32_t kTextSure = 20901252;
    auto question = std::make_shared<ButtonTipTitleConfirmUIParam>();
    question->m_title = TextConfigMgr::Instance().GetText(ID_LABEL_COMM_TIP);
    question->m_content = TextConfigMgr::Instance().GetText(kTextSure);
    // Runs only when the question is answered with this button. Unlike FetchAllMailAttach, it is
    // not told which tab is open.
    question->m_arrBtnAction[1] = {&MailDataMgr::Instance(), &MailDataMgr::OnDelRewardedMail};
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(question);
}

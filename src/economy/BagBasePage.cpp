/*
 * Runs the common part of a bag page. A derived page calls MakeTabs, gathers its entries in
 * Refresh and passes their number to ShowList; the recycled list then asks OnGetItemByIndex for
 * rows, which has InitItem fill the cells. Clicks come back to OnClickItem as an entry index.
 * ShowName and ShowTimeLeft write the detail panel, and the countdown ends in another Refresh. The
 * base knows only the number of entries, so m_count must match the list that the derived page
 * holds.
 */
#include "economy/BagBasePage.h"

#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "events/ICommUI.h"
#include "ui/ButtonTipTitleConfirmUIParam.h"
#include "ui/RTIParam.h"
#include "ui/UICommonCfg.h"

void BagBasePage::ScriptGenerator() {
    Bind(m_imgBG, "m_imgBG");
    Bind(m_imgEmpty, "m_imgBG/m_imgEmpty");
    Bind(m_rectPage, "m_rectPage");
    Bind(m_tfTabRoot, "m_tfTabRoot ");  // so it is called, with the blank
    Bind(m_itemTab, "m_tfTabRoot /m_itemTab");
    Bind(m_itemGroup, "m_scrollView/Viewport/m_tfContent/m_itemGroup");
    Bind(m_goEmpty, "m_goEmpty");
    Bind(m_tfItemDetail, "m_tfItemDetail");
    Bind(m_imgIcon, "m_tfItemDetail/m_imgIcon");
    BindClick(m_btnUse, "m_tfItemDetail/m_goBtn/m_btnUse", &BagBasePage::OnClickUseBtn);
    BindClick(m_btnActive, "m_tfItemDetail/m_goBtn/m_btnActive", &BagBasePage::OnClickActiveBtn);
    Bind(m_textDes, "m_tfItemDetail/m_textDes");
    Bind(m_hlayTime, "m_tfItemDetail/m_hlayTime");
    Bind(m_textName, "m_tfItemDetail/m_hlayTime/m_textName");
    Bind(m_imgRemainTime, "m_tfItemDetail/m_hlayTime/m_imgRemainTime");
    Bind(m_textRemainTime, "m_tfItemDetail/m_hlayTime/m_textRemainTime");
    Bind(m_rectModelNode, "m_tfItemDetail/m_rectModelNode");
    m_loopList = CreateWidget<UILoopRectViewWidget<BagPageGroup>>("m_scrollView");
    m_loopList->LoopRectView()->Init(0, this, &BagBasePage::OnGetItemByIndex);
}

// Needs at least one tab, because front() is read. It does not set m_curTapType, which stays 1
// until a switch, so a page whose first tab has another id must set it itself.
void BagBasePage::MakeTabs(std::span<const Tab> tabs) {
    m_itemTab->SetActive(false);
    m_switchPageMgr = engine::Make<SwitchPageMgr>(m_tfTabRoot, m_rectPage, this);
    for (const Tab& tab : tabs) m_switchPageMgr->BindChildPage<BagItemSubPage>(tab.id, TextConfigMgr::Instance().GetText(tab.text));
    m_switchPageMgr->CreatTab<SwitchTabItem>(tabs.front().id, m_itemTab, true);
    // Added after CreatTab, so that opening the first tab there does not reach OnSwitchTab.
    m_switchPageMgr->SwitchAction().Add({this, &BagBasePage::OnSwitchTab});
}

void BagBasePage::OnSwitchTab(std::int32_t /*oldTab*/, std::int32_t newTab) {
    if (newTab == m_curTapType) return;
    // Set before Refresh, which reads it to choose an entry of the new tab.
    m_firstOpen = true;
    m_curTapType = newTab;
    Refresh();
}

void BagBasePage::ShowList(std::size_t count) {
    // Stored before the list is refreshed, since OnGetItemByIndex reads it. The list is given the
    // number of entries, not of rows, and OnGetItemByIndex answers null for the rows beyond the
    // last entry.
    m_count = count;
    m_loopList->LoopRectView()->SetCount(static_cast<std::int32_t>(count));
    m_loopList->LoopRectView()->Refresh();
    m_goEmpty->SetActive(count == 0);
    m_imgEmpty->Owner().SetActive(count == 0);
    m_tfItemDetail->SetActive(count > 0);
    UICommonCfg::SetSprite(m_imgBG, count > 0 ? "szbb_bg_4" : "szbb_bg_5");
}

UIBase::Ref<engine::ListEntry> BagBasePage::OnGetItemByIndex(RecyclingList&, std::int32_t index) {
    constexpr std::size_t kInARow = 3;
    const std::size_t first = static_cast<std::size_t>(index) * kInARow;
    // With 7 entries, row 2 starts at entry 6 and shows one cell, while row 3 would start at 9 and
    // yields null.
    if (index < 0 || first >= m_count) return nullptr;
    const Ref<BagPageGroup> row = m_loopList->CreateItem(m_itemGroup);
    for (std::size_t column = 0; column < row->Items().size(); ++column) {
        const Ref<BagPageItem> item = row->Items()[column];
        const std::size_t entry = first + column;
        // Rows are recycled, so a cell hidden for a short last row has to be shown again when the
        // row is reused.
        item->Show(entry < m_count);
        if (entry >= m_count) continue;
        InitItem(entry, *item);
        // The entry index travels with the click, and OnClickEntry reads it back as the first
        // parameter.
        item->BindClickEvent({this, &BagBasePage::OnClickEntry}, entry);
    }
    return row->LoopItem();
}

void BagBasePage::ShowName(std::string_view name, std::string_view description) {
    m_textName->SetText(name);
    m_textDes->SetText(description);
}

void BagBasePage::ShowTimeLeft(bool isLimited, std::int64_t seconds) {
    m_imgRemainTime->SetActive(isLimited);
    m_textRemainTime->Owner().SetActive(isLimited);
    if (isLimited) {
        m_leftTime = seconds;
        WriteTimeLeft();
        GameTimerMgr::Instance().CreateLoopTimer(m_gameTimer, std::string(ClassName()), 1, {this, &BagBasePage::Tick});
    }
    // The name shares this row with the time, so the row is laid out anew once the time appears or
    // goes.
    engine::Layout::Rebuild(m_hlayTime);
}

void BagBasePage::WriteTimeLeft() { m_textRemainTime->SetText(TimeUtil::GetFormatTimeAuto(static_cast<float>(m_leftTime))); }

void BagBasePage::Tick() {
    if (--m_leftTime > 0) return WriteTimeLeft();
    // From 2 seconds, the first tick writes 1 and the second comes here. Hiding and stopping
    // follow Refresh, because Refresh may pass through ShowTimeLeft and start the countdown again
    // for an entry still listed as limited.
    Refresh();
    m_imgRemainTime->SetActive(false);
    m_textRemainTime->Owner().SetActive(false);
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
}

void BagBasePage::AskToUnlock(std::int32_t currency, std::int32_t price, const std::string& name, Handler<> unlock) {
    auto dialog = std::make_shared<ButtonTipTitleConfirmUIParam>();
    dialog->m_title = TextConfigMgr::Instance().GetText(ID_LABEL_COMM_TIP);
    dialog->m_content = TextConfigMgr::Instance().GetText(20080009, price, UICommonCfg::GetCurrencyName(currency), name);
    dialog->m_pivotType = static_cast<std::int32_t>(TextPivotType::Left);
    dialog->m_arrBtnIcon = {"sy_button_red", "sy_button_blue"};
    // Index 1 belongs to the second icon, the blue button. Nothing is paid here; the caller's
    // handler does that once it is pressed.
    dialog->m_arrBtnAction[1] = std::move(unlock);
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(dialog);
}

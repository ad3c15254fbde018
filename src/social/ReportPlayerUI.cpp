/*
 * Shows who is to be reported, offers reasons and a free text, and sends the report. OnCreate
 * empties the reason list in ReportMgr, Init fills in the player and the rows, and the rows then
 * add or remove their reasons in ReportMgr by themselves. The report button therefore needs to
 * pass on just the id and the text.
 */
#include "social/ReportPlayerUI.h"

#include "engine/Button.h"
#include "engine/InputField.h"
#include "engine/Label.h"
#include "social/ReportConfigMgr.h"
#include "social/ReportMgr.h"
#include "social/ReportPlayerParam.h"
#include "social/ReportPlayerUIItem.h"
#include "ui/UISys.h"

static const RegisterWindow<ReportPlayerUI> registered;

void ReportPlayerUI::ScriptGenerator() {
    BindClick("m_btnClose", &ReportPlayerUI::Close);
    Bind(m_textName, "m_rectBg/Who/m_textName");
    Bind(m_textID, "m_rectBg/Who/m_textID");
    Bind(m_tfReportNode, "m_rectBg/Reasons/m_tfReportNode");
    Bind(m_itemReport, "m_rectBg/Reasons/m_tfReportNode/m_itemReport");
    Bind(m_inputFieldContent, "m_rectBg/m_inputFieldContent");
    BindClick("m_rectBg/m_btnQuit", &ReportPlayerUI::Close);
    BindClick("m_rectBg/m_btnReport", &ReportPlayerUI::OnClickReportBtn);
}

void ReportPlayerUI::OnCreate() {
    // The list lives in a singleton, so ticks from an earlier report would otherwise count for
    // this one.
    ReportMgr::Instance().ClearReasonList();
    m_itemReport->SetActive(false);
}

void ReportPlayerUI::Init(std::shared_ptr<const ReportPlayerParam> data, bool isInBattle) {
    constexpr std::uint8_t kOnlyInLobby = 1, kOnlyInMatch = 2;
    constexpr std::size_t kInOneColumn = 3;
    if (!data) return Close();
    m_baseData = std::move(data);
    m_textName->SetText(m_baseData->RoleName);
    m_textID->SetText("ID:" + std::to_string(m_baseData->Uin));
    // GetReportList leaves out the type it is given: in battle the lobby reasons are dropped,
    // elsewhere the match reasons.
    const auto reasons = ReportConfigMgr::Instance().GetReportList(isInBattle ? kOnlyInLobby : kOnlyInMatch);
    // Up to three reasons get rows as wide as the list. The width is set before AdjustIconNum is
    // handed this row as its template.
    if (reasons.size() <= kInOneColumn) m_itemReport->SetWidth(m_tfReportNode->Width());
    AdjustIconNum(m_items, static_cast<int>(reasons.size()), m_tfReportNode, m_itemReport);
    for (std::size_t i = 0; i < reasons.size(); ++i) m_items[i]->Init(reasons[i]);
}

void ReportPlayerUI::OnClickReportBtn() {
    constexpr std::int32_t kTextSayWhy = 20650001;
    const std::string content(m_inputFieldContent->Text());
    // A ticked reason or some text is enough; with neither, the window stays open.
    if (ReportMgr::Instance().GetReasonCount() == 0 && content.empty()) return UISys::Mgr().ShowTipMsg(kTextSayWhy);
    ReportMgr::Instance().ReportPlayerReq(m_baseData->Uin, content);
    Close();
}

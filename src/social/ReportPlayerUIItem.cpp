/*
 * Shows one reason as a row with a check mark. The choice itself is kept in ReportMgr, which a
 * click asks and changes; the mark merely follows it.
 */
#include "social/ReportPlayerUIItem.h"

#include "engine/Button.h"
#include "engine/Label.h"
#include "social/ReportConfigMgr.h"
#include "social/ReportMgr.h"
#include "ui/UISys.h"

void ReportPlayerUIItem::ScriptGenerator() {
    BindClick("m_btnSelect", &ReportPlayerUIItem::OnClickSelectBtn);
    Bind(m_goCheck, "m_btnSelect/m_goCheck");
    Bind(m_textTitle, "m_btnSelect/m_textTitle");
    Bind(m_textContent, "m_btnSelect/m_textContent");
}

void ReportPlayerUIItem::Init(Ref<const ResDef::ReportConfig> config) {
    m_curReportConfig = config;
    m_goCheck->SetActive(false);
    m_textTitle->SetText(config->Name);
    m_textContent->SetText(config->Desc);
}

void ReportPlayerUIItem::OnClickSelectBtn() {
    constexpr std::int32_t kTextNoMore = 20650002;
    ReportMgr& report = ReportMgr::Instance();
    const std::int32_t id = m_curReportConfig->ReportId;
    const bool isChosen = report.CheckIsSelect(id);
    const auto most = ReportConfigMgr::Instance().GetReportParam(ResDef::MaxReportSelectNum);
    // The limit holds back new ticks alone, so a ticked reason can still be taken off. With a
    // limit of 3 and 3 chosen, a fourth is refused; a limit missing from the table counts as 0 and
    // refuses the first.
    if (!isChosen && static_cast<std::int32_t>(report.GetReasonCount()) >= most) return UISys::Mgr().ShowTipMsg(kTextNoMore);
    isChosen ? report.DeleteReason(id) : report.AddReason(id);
    m_goCheck->SetActive(!isChosen);
}

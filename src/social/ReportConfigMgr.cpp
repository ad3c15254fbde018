/*
 * Gives out the settings for reports: rows of ReportConfig as a list, and single numbers found by
 * their FuncID.
 */
#include "social/ReportConfigMgr.h"

#include "engine/Math.h"

ReportConfigMgr::ReportConfigMgr() {
    m_rerportParam.Init([](const auto& row) { return row.FuncID; });
}

TableList<ResDef::ReportConfig> ReportConfigMgr::GetReportList(std::uint8_t type) {
    TableList<ResDef::ReportConfig> reasons = m_rerportList.RawList();
    std::erase_if(reasons, [=](const auto& row) { return row->ReportType == type; });
    return reasons;
}

std::int32_t ReportConfigMgr::GetReportParam(ResDef::ReportFuncIdDef id) {
    const auto row = m_rerportParam.Get(id);
    // An id without a row gives 0, which the caller cannot tell from a stored 0.
    return row ? engine::ToInteger<std::int32_t>(row->FuncVal) : 0;
}

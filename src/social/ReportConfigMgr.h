// What a player can be reported for.
#pragma once
#include "core/Singleton.h"
#include "resources/ResDictionary.h"
#include "resources/ResList.h"
#include "resources/Social.h"

class ReportConfigMgr : public Singleton<ReportConfigMgr> {
public:
    ReportConfigMgr();
    // All reasons but those of this type.
    TableList<ResDef::ReportConfig> GetReportList(std::uint8_t type);
    std::int32_t GetReportParam(ResDef::ReportFuncIdDef id);  // 0 when the table does not hold it

private:
    ResList<ResDef::ReportConfig> m_rerportList;
    ResDictionary<std::int32_t, ResDef::ReportParamConfig> m_rerportParam;
};

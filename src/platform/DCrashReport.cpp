/*
 * Guards the registered reporter: calls are passed on only after a successful Init and while the
 * configuration allows them.
 */
#include "DCrashReport.h"

#include "core/BaseConfigInfo.h"
#include "engine/Log.h"

void DCrashReport::Init(const std::string& channelName, const std::string& assetVersion) {
    if (BaseConfigInfo::CrashReportDisable) return engine::LogError("crash report is disabled");
    // Without a reporter m_inited stays false, so Init can be called again after one is
    // registered. The other methods rely on this and use m_imp unchecked.
    if (m_inited || !m_imp) return;
    m_imp->Init(BaseConfigInfo::CrashReportAppID, BaseConfigInfo::CrashReportDebug, channelName, assetVersion);
    m_inited = true;
}

void DCrashReport::ReportException(const std::string& exception, const std::string& message, const std::string& stackTrace) {
    if (m_inited && !BaseConfigInfo::CrashReportDisable) m_imp->ReportException(exception, message, stackTrace);
}

void DCrashReport::SetUserID(const std::string& userID) {
    if (m_inited && !BaseConfigInfo::CrashReportDisable) m_imp->SetUserID(userID);
}

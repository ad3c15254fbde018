// Writes the reports to a file on the phone, one JSON text a line, with what is known of the phone.
#pragma once
#include "DCrashReport.h"
#include "engine/Log.h"

class CrashReportImp : public ICrashReport, public engine::Ending {
public:
    void Init(const std::string& appID, bool enableDebug, const std::string& channelName, const std::string& assetVersion) override;
    void SetUserID(const std::string& userId) override { m_user = userId; }
    void ReportException(const std::string& exception, const std::string& message, const std::string& stackTrace) override;

    static std::string FilePath();

private:
    void OnLogged(std::string message, std::string stackTrace, engine::LogKind kind);
    std::string m_appID, m_channel, m_version, m_user;
    bool m_debug = false;
};

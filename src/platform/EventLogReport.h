// Reports the steps of the start and the login to an analytics service, in builds for a store only. Nobody waits for it.
#pragma once
#include <string>
#include <utility>
#include <vector>

#include "core/Singleton.h"
#include "net/DHttpRequest.h"
#include "platform/ServiceKeys.h"

class EventLogReport : public BSingleton<EventLogReport> {
public:
    using Pairs = std::vector<std::pair<std::string, std::string>>;

    // Settings of the deployment. Nothing is reported while one is empty.
    std::string m_reportUrl = ServiceKeys::Instance().Get("ReportUrl"), m_appId = ServiceKeys::Instance().Get("ReportAppId");

    void ReportEvent(const std::string& eventName, const std::string& error = "", const Pairs& extraParam = {}) {
        ReportEvent(eventName, false, 0, error, extraParam);
    }
    void ReportEvent(const std::string& eventName, float duration, const std::string& error = "", const Pairs& extraParam = {}) {
        ReportEvent(eventName, true, duration, error, extraParam);
    }
    void ReportEvent(const std::string& eventName, bool hasDurTime, float duration, const std::string& error, const Pairs& extraParam);
    // Goes with every later event.
    void SetCommonExtraParam(Pairs extraParam) { m_extraParam = std::move(extraParam); }

private:
    Pairs m_extraParam;
};

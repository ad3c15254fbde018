// The numbers by which the analytics service knows the events.
#pragma once
#include <string>
#include <string_view>

#include "core/Singleton.h"

class EventLogReportHelper : public BSingleton<EventLogReportHelper> {
public:
    std::string GetNumIdStr(std::string_view eventName) const;
};

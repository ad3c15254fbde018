// Reports of failures that the program survived. Nothing is reported before `Init`, or when the package forbids it.
#pragma once
#include <string>

#include "core/BaseClsTemplate.h"

class ICrashReport {
public:
    virtual ~ICrashReport() = default;
    virtual void Init(const std::string& appID, bool enableDebug, const std::string& channelName, const std::string& assetVersion) = 0;
    virtual void SetUserID(const std::string& userId) = 0;
    virtual void ReportException(const std::string& exception, const std::string& message, const std::string& stackTrace) = 0;
};

class DCrashReport : public BaseClsTemplate<ICrashReport> {
public:
    static void Init(const std::string& channelName, const std::string& assetVersion);
    static void ReportException(const std::string& exception, const std::string& message, const std::string& stackTrace);
    static void SetUserID(const std::string& userID);

private:
    static inline bool m_inited = false;
};

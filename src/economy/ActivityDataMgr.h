// The time-limited and optional features that the server has switched on, by `ResDef::ActivityType`.
#pragma once
#include <cstdint>
#include <memory>
#include <string>

#include "core/Singleton.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSActivityOpenEntry;
struct CSH5Config;
struct CSNotifyActivityOpenConfig;
}  // namespace net

class ActivityDataMgr : public Singleton<ActivityDataMgr> {
public:
    // The information page; empty until the server tells it, and then kept for the run.
    const std::string& InformationUrl() const { return m_informationUrl; }
    void SetInformationUrl(std::string url) { m_informationUrl = std::move(url); }

    void OnActivityOpenConfig(CSMsgResult result, std::shared_ptr<const net::CSNotifyActivityOpenConfig> msg);
    void UpdateH5Config(const net::CSH5Config& config);
    void OnRoleLogout() { m_openActivities = nullptr; }

    // The type's first entry alone decides.
    bool IsActivtyOpen(std::int32_t activityType) const;
    // The first entry of the type that is open now, or none.
    std::shared_ptr<const net::CSActivityOpenEntry> GetActivityEntry(std::int32_t activityType) const;

private:
    std::string m_informationUrl;
    std::shared_ptr<const net::CSNotifyActivityOpenConfig> m_openActivities;
};

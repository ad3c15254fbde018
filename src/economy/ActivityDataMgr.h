// Which activities are open.
#pragma once
#include <memory>
#include <string>

#include "core/Singleton.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSActivityOpenEntry;
struct CSNotifyActivityOpenConfig;
}

class ActivityDataMgr : public Singleton<ActivityDataMgr> {
public:
    void OnActivityOpenConfig(CSMsgResult /*result*/, std::shared_ptr<const net::CSNotifyActivityOpenConfig> /*msg*/) {}
    bool IsActivtyOpen(std::int32_t /*type*/) const { return false; }
    // The first of this type that is open now.
    const net::CSActivityOpenEntry* GetActivityEntry(std::int32_t /*type*/) const { return nullptr; }
    // The page with the game's news; empty until the server tells it.
    const std::string& InformationUrl() const { return m_informationUrl; }
    void SetInformationUrl(std::string url) { m_informationUrl = std::move(url); }

private:
    std::string m_informationUrl;
};

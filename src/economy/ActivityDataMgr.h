// Which activities are open.
#pragma once
#include <memory>

#include "core/Singleton.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSActivityOpenEntry;
struct CSNotifyActivityOpenConfig;
}

class ActivityDataMgr : public Singleton<ActivityDataMgr> {
public:
    void OnActivityOpenConfig(CSMsgResult /*result*/, std::shared_ptr<const net::CSNotifyActivityOpenConfig> /*msg*/) {}
    // The first of this type that is open now.
    const net::CSActivityOpenEntry* GetActivityEntry(std::int32_t /*type*/) const { return nullptr; }
};

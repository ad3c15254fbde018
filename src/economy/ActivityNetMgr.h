// Hears where the information page is.
#pragma once
#include <memory>

#include "core/DataCenterModule.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSH5Config;
}

class ActivityNetMgr : public DataCenterModule<ActivityNetMgr> {
public:
    void Init() override;

private:
    // RegCmdHandle gets no message id, so the parameter type here decides which message is heard.
    void OnH5Config(CSMsgResult result, std::shared_ptr<const net::CSH5Config> msg);
};

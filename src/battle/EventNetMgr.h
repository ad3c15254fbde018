// Asks the server to set off an event.
#pragma once
#include "AwaitedDeed.h"
#include "core/Singleton.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSTriggleEventRes;
}

class EventNetMgr : public Singleton<EventNetMgr> {
public:
    void TriggleEventReq(std::int32_t eventID);

private:
    void TriggleEventRes(CSMsgResult result, std::shared_ptr<const net::CSTriggleEventRes> msg);
    AwaitedDeed m_sabotage;
};

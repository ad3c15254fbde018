// One of the events that the wolves can set off on the map. Times in seconds of the server's clock.
#pragma once
#include "engine/Life.h"
#include "protocol/Tasks.h"
#include "resources/MapObjects.h"

struct EventData {
    std::int32_t EventID = 0;
    net::EventState State = net::EVENT_STATE_COOL_DOWN_FIN;
    std::int32_t StartTime = 0;
    std::int32_t EndTime = 0;    // 0 when it is over
    std::int32_t CDEndTime = 0;  // 0 when it is ready
    engine::Ref<const ResDef::EventConfig> SelfCfg;

    std::int32_t GetEventType() const { return SelfCfg->EventType; }
    std::int32_t GetSubType() const { return SelfCfg->UrgentEventSubType; }
    bool IsUrgent() const { return GetEventType() == ResDef::EVENT_TYPE_URGENT; }
};

// The table of the events that the wolves can set off.
#pragma once
#include "core/Singleton.h"
#include "resources/MapObjects.h"
#include "resources/ResDictionary.h"
#include "resources/ResDictionaryList.h"

class EventCfgMgr : public Singleton<EventCfgMgr> {
public:
    using Rows = std::vector<engine::Ref<const ResDef::EventConfig>>;
    EventCfgMgr();

    Rows GetAllEventCfgs();
    Rows GetMapAllEventCfgs(std::int32_t mapID);
    // Takes a map and a room, while the overload with one number takes an event.
    Rows GetEventCfg(std::int32_t mapID, std::int32_t roomID);
    engine::Ref<const ResDef::EventConfig> GetEventCfg(std::int32_t eventId);  // none when unknown
    // In seconds; an unknown event gives 0, the same as one without a cool-down.
    std::int32_t GetEventCD(std::int32_t eventId);

private:
    // A map has many events, so each key leads to a list here.
    ResDictionaryList<std::int32_t, ResDef::EventConfig> m_dicEventCfgList;
    ResDictionary<std::int32_t, ResDef::EventConfig> m_dicEventCfg;
};

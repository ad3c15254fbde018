// The events of the map that the wolves set off: doors that close, and urgent ones that the others must answer. The
// server decides; this follows.
#pragma once
#include <map>

#include "EventData.h"
#include "core/GameTimer.h"
#include "net/CSMsgDelegate.h"

class EventLogicBase;
class EventLogicCandle;
namespace net {
struct CSRoomEventDataNotify;
}

class EventSys : public engine::Ending {
public:
    EventSys();
    ~EventSys() override;

    void OnEnterBattle();
    void OnLeaveBattle();

    std::shared_ptr<EventData> GetEventData(std::int32_t eventID) const;  // none when the map has no such event
    std::int32_t GetUrgentEventEndTime(std::int32_t eventID) const;
    std::int32_t GetCDEndTime(std::int32_t eventID) const;
    // Who was away hears of an event late; its repair knows since when it runs.
    void SetStartTime(std::int32_t eventID, std::uint32_t startTime);
    bool IsInUrgentEvent(std::int32_t subType) const;  // an URGENT_EVENT_SUB_TYPE
    bool HaveUrgentEventTriggle() const;
    bool HaveUrgentEventInCD() const;
    // Doors have just been closed: too soon for an urgent event.
    bool InBusyTime(std::int32_t eventID) const;
    bool CheckCanOperate(std::int32_t eventID, bool showTips) const;
    bool IsReady(std::int32_t eventID) const;
    // Of what the player sees.
    float GetVisionScale() const;

private:
    void InitState();
    void OnUpdate();
    void HandleRoomEventNotify(CSMsgResult result, std::shared_ptr<const net::CSRoomEventDataNotify> msg);
    void SetAllUrgentCD(std::int32_t cdEndTime);
    void StopAlert();
    void OnEventDataChange(const std::shared_ptr<EventData>& data);

    std::map<std::int32_t, std::shared_ptr<EventData>> m_eventDatas;
    std::int32_t m_lastCloseDoorTime = 0;
    engine::Ref<GameTimer> m_gameTimer;
    std::map<std::int32_t, engine::Own<EventLogicBase>> m_eventLogics;
    engine::Ref<EventLogicCandle> m_candle;
    std::uint32_t m_alertSoundID = 0;
};

// What some events do to the player's screen while they run.
#pragma once
#include "EventData.h"

class EventLogicBase : public engine::Ending {
public:
    virtual void OnEnterBattle() {}
    virtual void OnLeaveBattle() {}
    virtual void OnUpdate() {}
    void OnEventStateChange(const EventData& data);

protected:
    virtual void EnterEvent(const EventData& /*data*/) {}
    virtual void LeaveEvent() {}
};

// The candles go out: the living who are no wolves see less.
class EventLogicCandle : public EventLogicBase {
public:
    void OnEnterBattle() override;
    void OnUpdate() override;
    float GetVisionScale() const;

protected:
    void EnterEvent(const EventData& data) override;
    void LeaveEvent() override;

private:
    void GlideTo(float scale);
    static bool CheckSide();
    static constexpr float m_defaultValue = 1;
    float m_curValue = m_defaultValue, m_startValue = m_defaultValue, m_targetValue = m_defaultValue;
    float m_startTime = 0, m_durTime = 0;
};

// Civilians see red.
class EventLogicGas : public EventLogicBase {
public:
    void OnEnterBattle() override;
    void OnLeaveBattle() override;

protected:
    void EnterEvent(const EventData& data) override;
    void LeaveEvent() override;

private:
    void OnBattleRoomStatusChange();
    static bool CheckSide();
    bool m_showed = false;
};

class EventLogicSecretRoom : public EventLogicGas {};

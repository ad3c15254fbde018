// A state of an actor, with the states that its transitions lead to.
#pragma once
#include <any>
#include <cstdint>
#include <map>

#include "engine/Life.h"

class XStateMachine;

class SMBaseState : public engine::Ending {
public:
    static constexpr std::int32_t NullTransitionID = 0, NullStateId = 0;

    std::int32_t ID() const { return stateID; }
    void SetID(std::int32_t id) { stateID = id; }
    engine::Ref<XStateMachine> StateMachine() const { return m_stateMachine; }
    void SetStateMachine(engine::Ref<XStateMachine> machine) { m_stateMachine = machine; }

    // The first one of a kind stays.
    void AddTransition(std::int32_t trans, std::int32_t id) {
        if (trans != NullTransitionID && id != NullStateId) map.emplace(trans, id);
    }
    // `NullStateId` when there is no such transition.
    std::int32_t GetOutputState(std::int32_t trans) const {
        auto found = map.find(trans);
        return found == map.end() ? NullStateId : found->second;
    }

    virtual void InitializeState() {}
    virtual void OnEnter(const std::any& /*data*/) {}
    virtual void OnLeave() {}
    virtual void OnClean() {}

protected:
    friend XStateMachine;
    bool m_isDestroy = false;  // set when it is left because its machine ends
    std::int32_t m_lastStateID = NullStateId;

private:
    std::map<std::int32_t, std::int32_t> map;
    std::int32_t stateID = NullStateId;
    engine::Ref<XStateMachine> m_stateMachine;
};

// The state machine of an actor's behaviour.
#pragma once
#include <vector>

#include "battle/ActorCmpt.h"
#include "battle/SMBaseState.h"

class XStateMachine : public ActorCmpt {
public:
    // The first becomes the current one; a second of the same id is dropped.
    void AddState(engine::Own<SMBaseState> state);
    // Does nothing when the current state has no such transition. Entering a state may go on to the next.
    void PerformTransition(std::int32_t trans, const std::any& data = {});

    void OnAttach() override;
    void OnDestroy() override;

protected:
    virtual void OnCreate() {}
    virtual void initializeStateMachine() {}  // adds the states
    virtual void OnStateChange() {}

    std::vector<engine::Own<SMBaseState>> states;
    std::int32_t _currentStateID = SMBaseState::NullStateId, _oldStateID = SMBaseState::NullStateId;
    engine::Ref<SMBaseState> _currentState;

private:
    engine::Ref<SMBaseState> Find(std::int32_t id) const;
};

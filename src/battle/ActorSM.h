// What the actor's body is doing. Asked by the event ActorStateChange; tells each change by ActorOnStateChanged.
#pragma once
#include "GameActor.h"
#include "battle/XStateMachine.h"

class ActorSM : public XStateMachine {
public:
    engine::Ref<SMBaseState> CurrentState() const { return _currentState; }

protected:
    void OnCreate() override;
    void initializeStateMachine() override;
    void OnStateChange() override;

private:
    template <class State> void Add(ActorStateID id);
    void OnRequest(ActorStateEvent event, std::any data);
};

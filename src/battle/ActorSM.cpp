/*
 * Joins the actor's states to its events. A request arrives as ActorStateChange and is put to the
 * state machine; when the state changes, OnStateChange stores the new id on the actor and
 * announces the old and the new one.
 */
#include "ActorSM.h"

#include "ActorEventHelper.h"
#include "ActorStates.h"

void ActorSM::OnCreate() {
    OwnActor()->SetCurrState(ActorStateID::Idle);
    AddEventListener<ActorEventType::ActorStateChange>({this, &ActorSM::OnRequest});
}

template <class State> void ActorSM::Add(ActorStateID id) {
    auto state = engine::Make<State>();
    state->SetStateMachine(this);
    // The number is the ActorStateID itself, which lets OnStateChange cast _currentStateID back.
    state->SetID(static_cast<std::int32_t>(id));
    state->InitializeState();
    AddState(std::move(state));
}

void ActorSM::initializeStateMachine() {
    Add<ActorIdleState>(ActorStateID::Idle);
    Add<ActorMoveState>(ActorStateID::Move);
    Add<ActorDieAnimState>(ActorStateID::DieAnim);
    Add<ActorSkillState>(ActorStateID::Skill);
    Add<ActorWaitPipeOpenState>(ActorStateID::WaitPipeOpen);
    Add<ActorUsePipelineState>(ActorStateID::UsePipeline);
    Add<ActorComeOutPipelineState>(ActorStateID::ComeOutPipeline);
    Add<ActorAppearState>(ActorStateID::Appear);
}

void ActorSM::OnRequest(ActorStateEvent event, std::any data) {
    if (_currentState) PerformTransition(static_cast<std::int32_t>(event), data);
}

void ActorSM::OnStateChange() {
    const auto actor = OwnActor();
    const ActorStateID old = actor->CurrState(), now = static_cast<ActorStateID>(_currentStateID);
    // Stored before the event goes out, so listeners that ask the actor get the new state. The old
    // one had to be read before this.
    actor->SetCurrState(now);
    ActorEventHelper::SendActorOnStateChanged(actor, old, now);
}

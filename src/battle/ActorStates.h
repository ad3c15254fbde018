// What an actor's body can be doing. Those that last end themselves by a timer.
#pragma once
#include "ActorTypes.h"
#include "SMBaseState.h"
#include "core/GameTimer.h"

class GameActor;

// Holds what the states share, above all one timer each, and turns the enums into the numbers that
// SMBaseState works with.
class ActorState : public SMBaseState {
protected:
    engine::Ref<GameActor> OwnActor() const;
    void AddTransition(ActorStateEvent event, ActorStateID target) {
        SMBaseState::AddTransition(static_cast<std::int32_t>(event), static_cast<std::int32_t>(target));
    }
    void Reason(ActorStateEvent event);  // leaves this state, if it knows the way
    void SetAnimator(std::int32_t parameter, bool value) const;

    // Once, while this state lasts.
    template <class C> void StartTimer(const char* name, float seconds, void (C::*over)()) {
        // C is deduced from the method that is passed and must derive from this class, so a state
        // can name its own private method.
        StartTimer(name, seconds, engine::Handler<>(static_cast<C*>(this), over));
    }
    void StopTimer();

private:
    void StartTimer(const char* name, float seconds, engine::Handler<> over);
    engine::Ref<GameTimer> m_timer;
};

class ActorIdleState : public ActorState {
public:
    void InitializeState() override;
};

// Has no timer: walking lasts until an arrival, a stop or another known request is reported.
class ActorMoveState : public ActorState {
public:
    void InitializeState() override;
    void OnEnter(const std::any& data) override;
    void OnLeave() override;
};

// Plays the fall. Leaving it brings out the body or, for a pet, hides the actor.
class ActorDieAnimState : public ActorState {
public:
    void InitializeState() override;
    void OnEnter(const std::any& data) override;
    void OnLeave() override;

private:
    void OnOver() { Reason(ActorStateEvent::Actor_FinDie); }
    void ShowBody() const;
};

// Holds the Skill parameter at 1 for the configured time and sets it back to 0 on leaving, however
// the strike ends.
class ActorSkillState : public ActorState {
public:
    void InitializeState() override;
    void OnEnter(const std::any& data) override;
    void OnLeave() override;

private:
    void OnOver() { Reason(ActorStateEvent::Actor_FinCast); }
    void SetStrike(std::int32_t value) const;
};

// Stands at the vent until it is open.
class ActorWaitPipeOpenState : public ActorState {
public:
    void InitializeState() override;
    void OnEnter(const std::any& data) override;
    void OnLeave() override { StopTimer(); }

private:
    void OnOpen() { Reason(ActorStateEvent::Actor_UsePipeline); }
};

// Climbs in, and stays inside unseen.
class ActorUsePipelineState : public ActorState {
public:
    void InitializeState() override;
    void OnEnter(const std::any& data) override;
    void OnLeave() override;

private:
    // Hides the actor but raises no event, unlike the timer handlers of the other states.
    void OnInside();
};

class ActorComeOutPipelineState : public ActorState {
public:
    void InitializeState() override;
    void OnEnter(const std::any& data) override;
    void OnLeave() override;

private:
    // Borrows the event of a finished walk; this state maps it to Idle as well.
    void OnOut() { Reason(ActorStateEvent::Actor_Arrived); }
};

// Knows just Actor_LeaveAppear, which its timer raises, and Actor_Die. Other requests are ignored
// meanwhile.
class ActorAppearState : public ActorState {
public:
    void InitializeState() override;
    void OnEnter(const std::any& data) override;
    void OnLeave() override;

private:
    void OnOver() { Reason(ActorStateEvent::Actor_LeaveAppear); }
};

/*
 * Sets which events lead out of each state, and what happens to the animator, the timer and the
 * actor's visibility on the way in and out. Entering a timed state starts its timer; when that
 * fires, it raises an event the state has a transition for, except in ActorUsePipelineState, where
 * it hides the actor. Leaving stops the timer and, except after the fall, takes back the animator
 * parameter that was set. Where a duration comes from the actor's configuration, OnEnter needs an
 * actor, while OnLeave copes with none.
 */
#include "ActorStates.h"

#include "ActorAnimator.h"
#include "ActorDeadBodyCtrl.h"
#include "ActorEventHelper.h"
#include "ActorManager.h"
#include "ActorSM.h"
#include "GameNpc.h"
#include "core/GameTimerMgr.h"
#include "resources/ParamConfigMgr.h"

using enum ActorStateEvent;

// ---- what they share

engine::Ref<GameActor> ActorState::OwnActor() const {
    // A state without a machine has no actor, so callers must be ready for null.
    const auto machine = StateMachine();
    return machine ? machine->OwnActor() : nullptr;
}
void ActorState::Reason(ActorStateEvent event) {
    if (OwnActor()) StateMachine()->PerformTransition(static_cast<std::int32_t>(event));
}
void ActorState::SetAnimator(std::int32_t parameter, bool value) const {
    if (const auto actor = OwnActor()) actor->Animator()->SetBool(parameter, value);
}
void ActorState::StartTimer(const char* name, float seconds, engine::Handler<> over) {
    // One timer for each state: a second start replaces the first, which would otherwise fire too.
    StopTimer();
    m_timer = GameTimerMgr::Instance().CreateOnceTimer(name, seconds, std::move(over));
}
void ActorState::StopTimer() { GameTimerMgr::Instance().DestroyTimer(m_timer); }

// ---- standing and walking

void ActorIdleState::InitializeState() {
    AddTransition(Actor_Move, ActorStateID::Move);
    AddTransition(Actor_Die, ActorStateID::DieAnim);
    AddTransition(Actor_StartCast, ActorStateID::Skill);
    AddTransition(ActorStateEvent::ActorWaitPipeOpenState, ActorStateID::WaitPipeOpen);
    AddTransition(Actor_UsePipeline, ActorStateID::UsePipeline);
    AddTransition(Actor_ComeOutPipeline, ActorStateID::ComeOutPipeline);
    AddTransition(Actor_EnterAppear, ActorStateID::Appear);
}

void ActorMoveState::InitializeState() {
    // Three events end a walk alike. ComeOutPipeline and Appear cannot be reached from here, so
    // requests for them are ignored while walking.
    for (ActorStateEvent stop : {Actor_Arrived, Actor_ForceChangeIdle, Actor_StopMove}) AddTransition(stop, ActorStateID::Idle);
    AddTransition(Actor_Die, ActorStateID::DieAnim);
    AddTransition(Actor_StartCast, ActorStateID::Skill);
    AddTransition(ActorStateEvent::ActorWaitPipeOpenState, ActorStateID::WaitPipeOpen);
    AddTransition(Actor_UsePipeline, ActorStateID::UsePipeline);
}
void ActorMoveState::OnEnter(const std::any&) { SetAnimator(AnimatorParamDefine::Run, true); }
void ActorMoveState::OnLeave() { SetAnimator(AnimatorParamDefine::Run, false); }

// ---- dying

void ActorDieAnimState::InitializeState() { AddTransition(Actor_FinDie, ActorStateID::Idle); }

// The animator keeps the pose: who is dead stays down.
void ActorDieAnimState::OnEnter(const std::any&) {
    SetAnimator(AnimatorParamDefine::DieAnim, true);
    // Actor_FinDie, raised by this timer, is the only transition out of the fall: a move, a cast
    // or a forced idle cannot cut it short.
    StartTimer("ActorDieState", OwnActor()->ConfigData().m_dieAnimDurTime, &ActorDieAnimState::OnOver);
}
void ActorDieAnimState::OnLeave() {
    StopTimer();
    const auto actor = OwnActor();
    if (!actor) return;
    ActorEventHelper::SendRefreshDieModel(actor);
    if (actor->GetActorType() == ActorType::ePet) actor->SetIsCtrlActorVisible(false);  // the dead have none, and nobody would fetch it
    else ShowBody();
}

// The body was laid by the server before its owner had fallen.
void ActorDieAnimState::ShowBody() const {
    // Squared, so a body up to 2 units away counts as near. One 1.5 units off gives 2.25 and is
    // moved; one 3 units off gives 9 and stays where it lies.
    constexpr float kNearSqr = 4;
    const auto dying = OwnActor();
    for (const ActorManager::Actor& actor : ActorManager::Instance().GetAllActor()) {
        const auto body = actor ? actor->GetCmpt<ActorDeadBodyCtrl>() : nullptr;
        if (!body || body->GetDeadBodyOwnUin() != dying->OwnUin()) continue;
        if (const VyxVector3& at = dying->VyxPosition(); VyxVector3::DistanceSquare(at, actor->VyxPosition()) <= kNearSqr) {
            actor->SetVyxForward(dying->VyxForward().x, dying->VyxForward().y);
            actor->SetPosition(at.x, at.y, 0);
        }
        // Sent near or far: the distance only decides whether the body is moved and turned first.
        ActorEventHelper::SendShowDieBody(actor);
    }
}

// ---- striking

void ActorSkillState::InitializeState() {
    // Actor_Move has no transition here, so a striking actor must return to Idle before it can
    // walk.
    AddTransition(Actor_ForceChangeIdle, ActorStateID::Idle);
    AddTransition(Actor_Die, ActorStateID::DieAnim);
    AddTransition(Actor_FinCast, ActorStateID::Idle);
}
void ActorSkillState::SetStrike(std::int32_t value) const {
    if (const auto actor = OwnActor()) actor->Animator()->SetInteger(AnimatorParamDefine::Skill, value);
}
void ActorSkillState::OnEnter(const std::any&) {
    SetStrike(1);
    StartTimer("ActorSkillState", OwnActor()->ConfigData().m_skillDurTime, &ActorSkillState::OnOver);
}
void ActorSkillState::OnLeave() {
    StopTimer();
    SetStrike(0);
}

// ---- vents

void ActorWaitPipeOpenState::InitializeState() {
    AddTransition(Actor_ForceChangeIdle, ActorStateID::Idle);
    AddTransition(Actor_UsePipeline, ActorStateID::UsePipeline);
    AddTransition(Actor_ComeOutPipeline, ActorStateID::ComeOutPipeline);
    AddTransition(Actor_Die, ActorStateID::DieAnim);
}
void ActorWaitPipeOpenState::OnEnter(const std::any&) {
    // OnOpen asks for Actor_UsePipeline, so the wait runs on into climbing in. Leaving must stop
    // this timer: Idle knows that event too, and an actor forced to idle would still climb in.
    StartTimer("ActorUsePipelineStateWaitPipeOpen", ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::WaitPipeOpenTime), &ActorWaitPipeOpenState::OnOpen);
}

void ActorUsePipelineState::InitializeState() {
    AddTransition(Actor_ForceChangeIdle, ActorStateID::Idle);
    AddTransition(Actor_ComeOutPipeline, ActorStateID::ComeOutPipeline);
    AddTransition(Actor_Die, ActorStateID::DieAnim);
}
void ActorUsePipelineState::OnEnter(const std::any&) {
    SetAnimator(AnimatorParamDefine::GoIntoPipeline, true);
    // The timer ends the climbing, not the state: OnInside hides the actor, who stays here until
    // he comes out, is forced to idle or dies.
    StartTimer("ActorUsePipelineState", OwnActor()->ConfigData().m_goIntoPipelineTime, &ActorUsePipelineState::OnInside);
}
void ActorUsePipelineState::OnInside() {
    if (const auto actor = OwnActor()) actor->SetIsActorPipleVisible(false);
}
void ActorUsePipelineState::OnLeave() {
    StopTimer();
    SetAnimator(AnimatorParamDefine::GoIntoPipeline, false);
    // Undoes the hiding on each way out, also when the actor leaves before OnInside has run.
    if (const auto actor = OwnActor()) actor->SetIsActorPipleVisible(true);
}

void ActorComeOutPipelineState::InitializeState() {
    AddTransition(Actor_ForceChangeIdle, ActorStateID::Idle);
    AddTransition(Actor_Arrived, ActorStateID::Idle);
    AddTransition(Actor_Die, ActorStateID::DieAnim);
}
void ActorComeOutPipelineState::OnEnter(const std::any&) {
    SetAnimator(AnimatorParamDefine::ComeOutPipeline, true);
    StartTimer("ActorComeOutPipelineState", OwnActor()->ConfigData().m_comeOutPipelineTime, &ActorComeOutPipelineState::OnOut);
}
void ActorComeOutPipelineState::OnLeave() {
    // A timer left running would ask for Actor_Arrived later, and ActorMoveState would take that
    // for the end of a walk.
    StopTimer();
    SetAnimator(AnimatorParamDefine::ComeOutPipeline, false);
}

// ---- entering the map

void ActorAppearState::InitializeState() {
    // Actor_ForceChangeIdle has no transition here, so a meeting does not cut the appearance
    // short; only death does that before the event that ends it.
    AddTransition(Actor_LeaveAppear, ActorStateID::Idle);
    AddTransition(Actor_Die, ActorStateID::DieAnim);
}
void ActorAppearState::OnEnter(const std::any&) {
    SetAnimator(AnimatorParamDefine::Appear, true);
    StartTimer("ActorAppearState", OwnActor()->ConfigData().m_appearTime, &ActorAppearState::OnOver);
}
void ActorAppearState::OnLeave() {
    StopTimer();
    SetAnimator(AnimatorParamDefine::Appear, false);
}

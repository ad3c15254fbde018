// What actors are, what they do, and what their parts tell each other.
#pragma once
#include <any>
#include <cstdint>

#include "core/VyxVector2.h"
#include "core/VyxVector3.h"
#include "engine/Handler.h"
#include "engine/Math.h"

enum class ActorType : std::int32_t { eActorNone, eUIActor, eGamePlayer, eNpc, ePet, eMaxType };

// The models that an actor is drawn with.
enum class ModelType : std::int32_t { NoneModelType, MainModelType, ShadowModelType, MaxModelType };

// The values serve as ids in the state machine. A new state needs a place before Count, which now
// comes to 9, and an Add in ActorSM, or no transition can reach it.
enum class ActorStateID : std::int32_t { NullStateID, Idle, Move, DieAnim, Skill, WaitPipeOpen, UsePipeline, ComeOutPipeline, Appear, Count };

// What may be asked of an actor's state machine. A state ignores what it has no transition for.
enum class ActorStateEvent : std::int32_t {
    NullTransitionID,
    Actor_Move,
    Actor_StopMove,
    // Asked for at the end of a walk, and also by the timer of ActorComeOutPipelineState.
    Actor_Arrived,
    // Known to every state except DieAnim, so a second death during the fall changes nothing.
    Actor_Die,
    Actor_FinDie,
    // Shares its name with a state class, so ActorStates.cpp writes it with the enum's name in
    // spite of its using enum.
    ActorWaitPipeOpenState,
    Actor_UsePipeline,
    Actor_ComeOutPipeline,
    Actor_StartCast,
    Actor_FinCast,
    Actor_EnterAppear,
    Actor_LeaveAppear,
    // Leads to Idle from Move, Skill and the three vent states. Idle, DieAnim and Appear ignore
    // it.
    Actor_ForceChangeIdle,
    Actor_State_Max,
};

enum class ActorEventType : std::int32_t {
    // A request, which may be ignored. ActorOnStateChanged tells of a change that has taken place.
    ActorStateChange,
    ActorOnStateChanged,
    ActorVisibleChanged,
    ActorHighLightChg,
    ActorOutlineChg,
    ActorOutlineColorChg,
    ActorColorChg,
    ModelDestroy,
    ModelCreated,
    CtrlMoveDir,
    CtrlStopMove,
    CtrlSetPlayerDir,
    SetCtrlAutoMove,
    MoveToMaster,
    MasterStartDie,
    EventUpdateSvrDebugPos,
    EventUpdatePosFromSvr,
    BASIC_RUN_SPEED_CHANGE,
    BATTLE_SIDE_CHANGE,
    EventRefreshDieModel,
    EventShowDieBody,
    EventDeadValChg,
    CtrlSkillCast,
};

// What listeners of an event receive.
template <ActorEventType> struct ActorEvent {
    using Callback = engine::Handler<>;
};
// Events without a specialisation carry no arguments, so their listeners ask the actor for what
// they need. Here the std::any travels with the request into PerformTransition.
template <> struct ActorEvent<ActorEventType::ActorStateChange> {
    using Callback = engine::Handler<ActorStateEvent, std::any>;
};
template <> struct ActorEvent<ActorEventType::ActorOnStateChanged> {
    using Callback = engine::Handler<ActorStateID, ActorStateID>;
};  // old, new
template <> struct ActorEvent<ActorEventType::ActorHighLightChg> {
    using Callback = engine::Handler<bool>;
};
template <> struct ActorEvent<ActorEventType::ActorOutlineChg> {
    using Callback = engine::Handler<bool>;
};
template <> struct ActorEvent<ActorEventType::ActorOutlineColorChg> {
    using Callback = engine::Handler<engine::Color>;
};
template <> struct ActorEvent<ActorEventType::ModelDestroy> {
    using Callback = engine::Handler<ModelType>;
};
template <> struct ActorEvent<ActorEventType::ModelCreated> {
    using Callback = engine::Handler<ModelType>;
};
template <> struct ActorEvent<ActorEventType::CtrlMoveDir> {
    using Callback = engine::Handler<VyxVector2>;
};
template <> struct ActorEvent<ActorEventType::CtrlSetPlayerDir> {
    using Callback = engine::Handler<float, float>;
};
template <> struct ActorEvent<ActorEventType::SetCtrlAutoMove> {
    using Callback = engine::Handler<VyxVector3, engine::Handler<>>;
};  // target, at its end
// The old speed, then the new one; BaseMoveCmpt keeps just the new.
template <> struct ActorEvent<ActorEventType::BASIC_RUN_SPEED_CHANGE> {
    using Callback = engine::Handler<float, float>;
};
template <> struct ActorEvent<ActorEventType::EventDeadValChg> {
    using Callback = engine::Handler<bool>;
};

// One call for each event that others raise on an actor.
#pragma once
#include "GameActor.h"

// Thin static wrappers that fix the argument types of each event. Delivery happens inside the
// call, so the listeners have run by the time it returns, and an event that nobody listens to does
// nothing. The actor is used without a test, so callers pass one that is there.
class ActorEventHelper {
public:
    using Actor = const engine::Ref<GameActor>&;

    // This asks for a change, while `SendActorOnStateChanged` reports one. Whoever sends it reads
    // `CurrState()` afterwards to learn whether it took effect, as `ActorHelper::TryMoveState`
    // does.
    static void SendActorStateChange(Actor actor, ActorStateEvent stateId, const std::any& data = {}) {
        actor->Event().SendEvent<ActorEventType::ActorStateChange>(stateId, data);
    }
    static void SendActorOnStateChanged(Actor actor, ActorStateID oldStateId, ActorStateID newStateId) {
        actor->Event().SendEvent<ActorEventType::ActorOnStateChanged>(oldStateId, newStateId);
    }
    static void SendVisibleChanged(Actor actor) { actor->Event().SendEvent<ActorEventType::ActorVisibleChanged>(); }
    static void SendHighLightChg(Actor actor, bool isHighLight) { actor->Event().SendEvent<ActorEventType::ActorHighLightChg>(isHighLight); }
    static void SendOutlineChg(Actor actor, bool showOutline) { actor->Event().SendEvent<ActorEventType::ActorOutlineChg>(showOutline); }
    static void SendOutlineColorChg(Actor actor, engine::Color color) { actor->Event().SendEvent<ActorEventType::ActorOutlineColorChg>(color); }
    static void SendModelDestroy(Actor actor, ModelType modelType) { actor->Event().SendEvent<ActorEventType::ModelDestroy>(modelType); }
    static void SendModelCreated(Actor actor, ModelType modelType) { actor->Event().SendEvent<ActorEventType::ModelCreated>(modelType); }
    // `ActorMoveCmpt` makes one step per call, so walking on takes a call each frame. A zero
    // direction stops the actor.
    static void SendCtrlMoveDir(Actor actor, VyxVector2 dir) { actor->Event().SendEvent<ActorEventType::CtrlMoveDir>(dir); }
    static void SendCtrlStopMove(Actor actor) { actor->Event().SendEvent<ActorEventType::CtrlStopMove>(); }
    static void SendCtrlSetPlayerDir(Actor actor, float x, float y) {
        // Set before the event goes out, so that listeners reading `VyxForward()` already get the
        // new direction.
        actor->SetVyxForward(x, y);
        actor->Event().SendEvent<ActorEventType::CtrlSetPlayerDir>(x, y);
    }
    static void SetCtrlAutoMove(Actor actor, VyxVector3 target, engine::Handler<> endAction) {
        // `endAction` runs on arrival only. If the walk is broken off or replaced by another
        // target, it is dropped without being called.
        actor->Event().SendEvent<ActorEventType::SetCtrlAutoMove>(target, endAction);
    }
    static void SendPetMoveToMaster(Actor actor) { actor->Event().SendEvent<ActorEventType::MoveToMaster>(); }
    static void SendPetMasterStartDie(Actor actor) { actor->Event().SendEvent<ActorEventType::MasterStartDie>(); }
    // Carries no position. `ActorMoveCmpt` answers by ending an automatic walk and stopping.
    static void SendUpdatePosFromSvr(Actor actor) { actor->Event().SendEvent<ActorEventType::EventUpdatePosFromSvr>(); }
    static void SendBattleSideChanged(Actor actor) { actor->Event().SendEvent<ActorEventType::BATTLE_SIDE_CHANGE>(); }
    static void SendRefreshDieModel(Actor actor) { actor->Event().SendEvent<ActorEventType::EventRefreshDieModel>(); }
    static void SendShowDieBody(Actor actor) { actor->Event().SendEvent<ActorEventType::EventShowDieBody>(); }
    static void SendActorDeadValueChg(Actor actor, bool isDead) { actor->Event().SendEvent<ActorEventType::EventDeadValChg>(isDead); }
};

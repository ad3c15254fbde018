/*
 * Connects an actor to the Animator of its main model, which may come, go and be replaced. A
 * created model has its Animator registered with the agent and brought up to date with the values
 * set so far. Events from its clips come back through AnimEventBehaviour to OnAnimEventHandle.
 */
#include "ActorAnimator.h"

#include "ActorDisplayCmpt3D.h"
#include "ActorHelper.h"
#include "AnimEventBehaviour.h"
#include "BattleContext.h"
#include "events/IBattleLogicEvent.h"
#include "ui/AudioSys.h"

namespace {
enum ClipEvent { kDoorShut = 1, kDoorOpen = 2, kStep = 3 };
}

void ActorAnimator::OnAttach() {
    AddEventListener<ActorEventType::ModelCreated>({this, &ActorAnimator::OnModelCreate});
    AddEventListener<ActorEventType::ModelDestroy>({this, &ActorAnimator::OnModelDestroy});
}

void ActorAnimator::OnModelCreate(ModelType type) {
    if (type != ModelType::MainModelType) return;
    const engine::Ref<ActorDisplayCmpt3D> display = OwnActor()->Display();
    SetMainAnimator(display->GetModelGo(type)->GetInChildren<engine::Animator>());
    // Must precede the recovery, which writes the agent's stored mode into the animator.
    m_agent.SetAnimCullingMode(0);
    m_agent.RecoveryAnimator(m_mainAnimator);
    if (!display->Is2DDisplay()) return;
    m_isInit = true;
    SetBool(AnimatorParamDefine::Init, true);
}

void ActorAnimator::OnModelDestroy(ModelType type) {
    if (type == ModelType::MainModelType) SetMainAnimator(nullptr);
}

void ActorAnimator::SetMainAnimator(engine::Ref<engine::Animator> animator) {
    // The same animator again changes nothing, so the handler is not added twice.
    if (animator.IsSame(m_mainAnimator)) return;
    // One handle serves for both removal and adding, since it is made of the same object and
    // method each time.
    const engine::Handler<std::int32_t> handle(this, &ActorAnimator::OnAnimEventHandle);
    if (m_mainAnimator) {
        if (const auto events = m_mainAnimator->Owner().Get<AnimEventBehaviour>()) events->RemoveEventHandle(handle);
        m_agent.RmvAnimator(m_mainAnimator);
    }
    m_mainAnimator = animator;
    if (!animator) return;
    animator->Owner().GetOrAdd<AnimEventBehaviour>()->AddEventHandle(handle);
    m_agent.AddAnimator(animator);
}

void ActorAnimator::CheckInit() {
    // The flag falls first, so Init is cleared once, by the first integer that is set.
    if (std::exchange(m_isInit, false)) SetBool(AnimatorParamDefine::Init, false);
}

void ActorAnimator::SetInteger(std::int32_t id, std::int32_t value) {
    CheckInit();
    m_agent.SetInteger(id, value);
}

void ActorAnimator::OnDestroy() {
    // Takes the handler off the figure, which could otherwise still call this component.
    SetMainAnimator(nullptr);
    m_agent.ClearAnimator();
}

void ActorAnimator::OnAnimEventHandle(std::int32_t animEventId) {
    switch (animEventId) {
        case kDoorShut:
        case kDoorOpen:
            ActorHelper::PlayerDoorSound(OwnActor());
            // Both door events sound and refresh the light, but only shutting checks the gate's
            // collider.
            if (animEventId == kDoorShut) ActorHelper::CheckCtrlPlayerGateCollider();
            GameEvent::Get<IBattleLogicEvent>()->RefreshLightShadow(true);
            break;
        case kStep:
            if (BattleContext::CtrlActor() == OwnActor()) AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::StepSoundID);
            break;
        default: break;
    }
}

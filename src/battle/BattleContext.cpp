/*
 * Gives static access to the running match, the steered actor and the viewed one, and drives the
 * client and the match from one Update. A change of steered actor is announced by events; a change
 * of viewed actor goes to the camera.
 */
#include "BattleContext.h"

#include "ActorEventHelper.h"
#include "BattleClient.h"
#include "BattleSys.h"
#include "CameraMgr.h"
#include "battle/RealTimeTalkMgr.h"
#include "events/IBattleLogicEvent.h"
#include "events/IBattleUI.h"

void BattleContext::SetCameraMgr(engine::Ref<::CameraMgr> mgr) { m_cameraMgr = mgr; }

engine::Ref<Battle> BattleContext::CurBattle() { return BattleSys::Instance().CurrBattle(); }

// Needs a running match, unlike CurBattle.
engine::Ref<engine::Node> BattleContext::TransBattleRoot() { return CurBattle()->TransBattleRoot(); }

void BattleContext::SetCtrlActor(engine::Ref<GameActor> actor) {
    if (actor == m_ctrlActor) return;
    // The old actor is stopped while it is still the steered one. The events below go out after
    // the switch, so listeners find the new actor.
    if (m_ctrlActor) ActorEventHelper::SendCtrlStopMove(m_ctrlActor);
    m_ctrlActor = actor;
    GameEvent::Get<IBattleLogicEvent>()->RefreshLightShadow(true);
    if (actor && actor->IsDead()) RealTimeTalkMgr::Instance().OnCtrlActorDie();
    GameEvent::Get<IBattleUI>()->OnCtrlActorChanged();
}

void BattleContext::SetViewActor(engine::Ref<GameActor> actor) {
    if (actor == m_viewActor) return;
    m_viewActor = actor;
    if (m_cameraMgr) m_cameraMgr->SetControllActor(actor);
}

void BattleContext::Update() {
    // Checked first, because Instance() would otherwise create a client outside a match.
    if (BattleClient::HasInstance()) BattleClient::Instance().OnUpdate();
    if (engine::Ref<Battle> battle = CurBattle()) battle->Update();
}

void BattleContext::Destroy() {
    BattleClient::Destroy();
    // Set directly, not through the setters, so no stop message or event goes out here.
    m_ctrlActor = m_viewActor = nullptr;
}

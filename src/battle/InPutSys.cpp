#include "InPutSys.h"

#include "ActorEventHelper.h"
#include "Battle.h"
#include "BattleMeetingSys.h"
#include "CameraMgr.h"
#include "engine/Input.h"
#include "events/IBattleUI.h"
#include "events/ICommUI.h"
#include "events/IMiniGameUI.h"
#include "platform/DPlatform.h"

void InPutSys::OnUpdate() {
    UpdateManualMove();
    if (DPlatform::IsPcOrEditorPlatform()) ProccessSysInput();
    if (IsDragOver()) OnTouchDragEnd();
}

void InPutSys::UpdateManualMove() {
    const auto dir = m_moveCtrlUI ? m_moveCtrlUI->TryGetMoveDir() : std::nullopt;
    if (dir) StartMoveToScreenDir(dir->x, dir->y);
    else OnUIManualStop();
}

void InPutSys::StartMoveToScreenDir(float dragX, float dragY) {
    const auto actor = ControllActor();
    const auto battle = BattleContext::CurBattle();
    if (!actor || !battle || battle->MeetingSys().IsMeetingBusy()) return;
    const auto cameras = battle->CameraMgr();
    const auto camera = cameras ? cameras->Camera() : nullptr;
    if (!camera) return ActorEventHelper::SendCtrlStopMove(actor);
    const float turn = camera->Owner().Euler().y * engine::kDegrees, sine = std::sin(turn), cosine = std::cos(turn);
    VyxVector2 dir;
    dir.Set(cosine * dragX + sine * dragY, cosine * dragY - sine * dragX);
    dir.Normalize();
    ActorEventHelper::SendCtrlMoveDir(actor, dir);
}

void InPutSys::OnUIManualStop() {
    if (const auto actor = ControllActor()) ActorEventHelper::SendCtrlStopMove(actor);
}

bool InPutSys::IsDragOver() {
    const engine::Input& input = engine::Input::Instance();
    if (DPlatform::IsPcOrEditorPlatform()) return input.MouseButtonUp();
    return !input.Touches().empty() && input.Touches()[0].phase == engine::TouchPhase::Ended;
}

void InPutSys::OnTouchDragEnd() {
    GameEvent::Get<ICommUI>()->OnTouchDragEnd();
    GameEvent::Get<IMiniGameUI>()->OnCollectionFoodEndDrag();
    GameEvent::Get<IMiniGameUI>()->OnMedicineSortEndDrag();
}

// For developers.
void InPutSys::ProccessSysInput() {
    const engine::Input& input = engine::Input::Instance();
    if (input.KeyDown(engine::Key::F1)) GameEvent::Get<ICommUI>()->ShowGmPannel();
    if (input.KeyDown(engine::Key::F4)) GameEvent::Get<IBattleUI>()->ShowRoleDistributionUI();
}

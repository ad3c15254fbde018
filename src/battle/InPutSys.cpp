/*
 * Turns the joystick, the touches and some developer keys into commands and UI events, once per
 * update. The direction is polled from the source set by SetMoveCtrlUI, turned by the camera's
 * angle and sent to the controlled actor as a move event. No state is kept between updates but the
 * pointer to that source. Without a direction a stop is sent instead, each time.
 */
#include "InPutSys.h"

#include <algorithm>

#include "ActorEventHelper.h"
#include "Battle.h"
#include "BattleMeetingSys.h"
#include "CameraMgr.h"
#include "engine/Input.h"
#include "events/IBattleUI.h"
#include "events/ICommUI.h"
#include "events/IMiniGameUI.h"
#include "meeting/BattleTrueEyeUI.h"
#include "platform/DPlatform.h"
#include "protocol/Chat.h"
#include "protocol/Shared.h"
#include "tasks/SelectFuWenUI.h"

void InPutSys::OnUpdate() {
    UpdateManualMove();
    if (DPlatform::IsPcOrEditorPlatform()) ProccessSysInput();
    if (IsDragOver()) OnTouchDragEnd();
}

void InPutSys::UpdateManualMove() {
    // No source counts as no direction, so taking the joystick away also stops the actor.
    const auto dir = m_moveCtrlUI ? m_moveCtrlUI->TryGetMoveDir() : std::nullopt;
    if (dir) StartMoveToScreenDir(dir->x, dir->y);
    else OnUIManualStop();
}

void InPutSys::StartMoveToScreenDir(float dragX, float dragY) {
    const auto actor = ControllActor();
    const auto battle = BattleContext::CurBattle();
    // During a busy meeting nothing is sent from here, neither a move nor a stop.
    if (!actor || !battle || battle->MeetingSys().IsMeetingBusy()) return;
    const auto cameras = battle->CameraMgr();
    const auto camera = cameras ? cameras->Camera() : nullptr;
    // Without a camera the drag can't be turned into a direction on the map, so the actor stops
    // rather than run on.
    if (!camera) return ActorEventHelper::SendCtrlStopMove(actor);
    const float turn = camera->Owner().Euler().y * engine::kDegrees, sine = std::sin(turn), cosine = std::cos(turn);
    VyxVector2 dir;
    // Turns the drag by the camera's yaw, so that up on the screen stays up for the player. At 90
    // degrees the sine is 1 and the cosine 0: a drag of (0, 1) becomes (1, 0).
    dir.Set(cosine * dragX + sine * dragY, cosine * dragY - sine * dragX);
    // The length of the drag is dropped: a light push and a full one send the same direction.
    dir.Normalize();
    ActorEventHelper::SendCtrlMoveDir(actor, dir);
}

void InPutSys::OnUIManualStop() {
    if (const auto actor = ControllActor()) ActorEventHelper::SendCtrlStopMove(actor);
}

// True as soon as one touch is over, even while other fingers are still down.
bool InPutSys::IsDragOver() { return std::ranges::any_of(engine::Input::Instance().Touches(), &engine::Touch::IsOver); }

void InPutSys::OnTouchDragEnd() {
    // The end is announced to all three without asking who was dragging; each listener has to know
    // whether it concerns him.
    GameEvent::Get<ICommUI>()->OnTouchDragEnd();
    GameEvent::Get<IMiniGameUI>()->OnCollectionFoodEndDrag();
    GameEvent::Get<IMiniGameUI>()->OnMedicineSortEndDrag();
}

// For developers: windows that else wait for the server or for chance.
void InPutSys::ProccessSysInput() {
    using engine::Key;
    const engine::Input& input = engine::Input::Instance();
    if (input.KeyDown(Key::F1)) GameEvent::Get<ICommUI>()->ShowGmPannel();
    if (input.KeyDown(Key::F3)) {
        const auto news = std::make_shared<net::CSBroadcastNotifyRes>();
        news->Type = 1;
        news->Msg = "跑马灯来啦啦啦啦啦啦啦啦啦啦啦啦啦啦啦啦啦啦了";
        GameEvent::Get<ICommUI>()->ShowGameWorldTip(news);
    }
    if (input.KeyDown(Key::F4)) GameEvent::Get<IBattleUI>()->ShowRoleDistributionUI();
    if (input.KeyDown(Key::F6)) {
        const auto awards = std::make_shared<net::CSBootyAwardList>();
        awards->AwardItemCnt = 1;
        awards->AwardItem[0] = {.AwardItemType = net::BOOTY_ITEM_TYPE_GOLD, .AwardItemID = 90002, .AwardItemCnt = 10};
        GameEvent::Get<ICommUI>()->ShowGetRewardUI(awards, false);
    }
    // Works only on a window that exists already; the key doesn't open it.
    if (input.KeyDown(Key::F10))
        if (const auto runes = UISys::Mgr().GetWindow<SelectFuWenUI>()) runes->SetSelectFuWenID(5);
    if (input.KeyDown(Key::F11) && BattleContext::CurBattle()) UISys::Mgr().ShowWindow<BattleTrueEyeUI>();
}

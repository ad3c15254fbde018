/*
 * Keeps a body hidden from the moment it is attached until ShowBody lays it down and makes it
 * visible. Either the event registered in Init or the check in OnStart leads there.
 */
#include "ActorDeadBodyCtrl.h"

#include "ActorAnimator.h"
#include "ActorDisplayCmpt3D.h"
#include "ActorManager.h"
#include "GameNpc.h"
#include "GamePlayer.h"
#include "HeroConfigMgr.h"
#include "ui/UIEffectHelper.h"

void ActorDeadBodyCtrl::OnAttach() { OwnActor()->SetIsInnerVisible(false); }

void ActorDeadBodyCtrl::Init(const net::CSMapActorData& actorData) {
    const net::CSMapActorNpcDetail& detail = actorData.ActorDetail.NpcData;
    if (detail.HasDiedBodyData != 1) DLogger::Fatal("assert failed");
    m_bodyData = detail.DiedBodyData;
    AddEventListener<ActorEventType::EventShowDieBody>({this, &ActorDeadBodyCtrl::ShowBody});
}

void ActorDeadBodyCtrl::OnStart() {
    // The event may have come before the start, and then the body lies there already.
    if (OwnActor()->Visible()) return;
    const auto owner = ActorManager::Instance().GetGamePlayerByUin(m_bodyData.OwnUin);
    // An owner who is not found, or is dead and past the dying animation, will not be waited for.
    // One who is alive or still falling leaves it to the event.
    if (!owner || (owner->IsDead() && owner->CurrState() != ActorStateID::DieAnim)) ShowBody();
}

void ActorDeadBodyCtrl::ShowBody() {
    constexpr std::uint32_t kMarker = 49;
    const auto actor = OwnActor();
    GameNpc::LayDown(*actor);
    actor->Animator()->SetInteger(AnimatorParamDefine::Die, 1);
    actor->SetIsInnerVisible(true);
    if (const auto marker = UIEffectHelper::CreateUIEffectGoById(kMarker, actor->GoModel())) marker->SetLocalPosition({0, 0.4f, 0});
}

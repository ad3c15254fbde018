/*
 * Plays a scene between two figures, one striking and one falling. BindMemberProperty makes the
 * figures, Dress and Pose give them looks and stance, and StartDuel turns them and starts three
 * timers for the strike, the fall and the end. What happens at those moments is left to PlayAnim,
 * PlayDie and PlayAnimOver.
 */
#include "DuelUI.h"

#include "battle/ActorAnimator.h"
#include "battle/ActorDisplayCmpt3D.h"
#include "battle/UIActorWidget.h"
#include "core/GameTimerMgr.h"
#include "ui/UIEffectHelper.h"

void DuelUI::BindMemberProperty() {
    Bind(m_goScene, "m_goScene");
    Bind(m_tfDie, "m_goScene/m_tfDie");
    Bind(m_tfEffect, "m_goScene/m_tfEffect");
    m_killerModelWidget = CreateWidget<UIActorWidget>("m_goScene/m_tfKiller");
    m_dieModelWidget = CreateWidget<UIActorWidget>(m_tfDie);
    m_effectSortingLayer = m_tfEffect->GetOrAdd<UIEffectSortingLayer>();
}
void DuelUI::OnDestroy() {
    // Goes over pointers, so that DestroyTimer gets the members themselves and not copies.
    for (Ref<GameTimer>* timer : {&m_playAnimTimer, &m_playDieTimer, &m_closeTimer}) GameTimerMgr::Instance().DestroyTimer(*timer);
}

// The strike comes after 1 second and the fall at 1.3, both counted from this call. With 3 seconds
// in all, the fall has 1.7 left to be seen.
void DuelUI::StartDuel(float killerTurn, float dieTurn, float seconds) {
    constexpr float kStrikes = 1, kFalls = 1.3f;
    m_killerModelWidget->ChangeLocalEulerAngles(0, killerTurn, 0);
    m_dieModelWidget->ChangeLocalEulerAngles(0, dieTurn, 0);
    GameTimerMgr& timers = GameTimerMgr::Instance();
    // The class name keeps the timers of different duel windows apart.
    const std::string name(ClassName());
    m_playAnimTimer = timers.CreateOnceTimer(name + "PlayAnim", kStrikes, {this, &DuelUI::PlayAnim});
    m_closeTimer = timers.CreateOnceTimer(name + "AutoClose", seconds, {this, &DuelUI::PlayAnimOver});
    m_playDieTimer = timers.CreateOnceTimer(name + "PlayDie", kFalls, {this, &DuelUI::PlayDie});
}

void DuelUI::Dress(UIActorWidget& figure, const Ref<GameActor>& actor) {
    // No actor means the player himself.
    if (!actor) return figure.UpdateMainPlayerModel();
    const ActorDisplaySource& source = actor->Display()->DisplayInfo().Source();
    figure.UpdatePlayerModel(source.m_modelID, source.m_colorID);
}
// The figure must already have a model.
void DuelUI::Pose(UIActorWidget& figure, ActorUIShow pose) {
    figure.CurActorModel()->Animator()->SetInteger(AnimatorParamDefine::UIShow, static_cast<std::int32_t>(pose));
}

UIBase::Ref<engine::Node> DuelUI::ShowEffect(std::uint32_t effectId) {
    const Ref<Node> effect = UIEffectHelper::CreateUIEffectGoById(effectId, m_tfEffect);
    // Only after the effect is attached, so that it is sorted too.
    m_effectSortingLayer->ResetLayer();
    return effect;
}

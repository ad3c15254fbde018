/*
 * Plays the fall of the kicked figure: two tweens run side by side for 1.5 seconds, one moving it
 * away and one scaling it down, while each update of the move drags a trail effect along with the
 * model. When the scaling ends, a twinkle appears where the figure then is.
 */
#include "KickDuelUI.h"

#include "battle/UIActorWidget.h"
#include "engine/Tween.h"
#include "ui/UIEffectHelper.h"

void KickDuelUI::BindMemberProperty() {
    DuelUI::BindMemberProperty();
    Bind(m_tfTrail, "m_goScene/m_tfTrail");
}
void KickDuelUI::OnDestroy() {
    DuelUI::OnDestroy();
    engine::Tween::Cancel(m_moveTween);
    engine::Tween::Cancel(m_scaleTween);
}

void KickDuelUI::PlayDie() {
    constexpr std::uint32_t kFlash = 37, kDust = 38, kTrail = 40;
    constexpr float kSeconds = 1.5f;
    ShowEffect(kDust);
    ShowEffect(kFlash);  // above it
    m_trail = UIEffectHelper::CreateUIEffectGoById(kTrail, m_tfTrail);
    m_tfTrail->GetOrAdd<UIEffectSortingLayer>()->ResetLayer();
    Pose(*m_dieModelWidget, ActorUIShow::FlyOff);
    m_followed = m_dieModelWidget->GoModel()->FindDeep("DM_ACTOR_BREAST");
    // A model without that node is followed by its root, so the trail still has something to
    // follow.
    if (!m_followed) m_followed = m_dieModelWidget->GoModelRootTrans();
    m_scaleTween = engine::Tween::Scale(m_tfDie, {}, kSeconds).OnComplete({this, [this] { ShowGone(m_tfDie->LocalPosition()); }}).Id();
    m_moveTween = engine::Tween::Move(m_tfDie, m_outPlayerVector3.Flat(), kSeconds).OnUpdate({this, &KickDuelUI::MoveTrail}).Id();
}

void KickDuelUI::MoveTrail() {
    if (m_trail && m_followed) m_trail->SetPosition(m_followed->Position());
}
void KickDuelUI::ShowGone(engine::Vec3 place) {
    constexpr std::uint32_t kTwinkle = 39;
    if (const Ref<Node> twinkle = ShowEffect(kTwinkle)) twinkle->SetLocalPosition(place);
}

/*
 * Dresses the two figures, from two actors or from one model number, and then starts the duel.
 * Strike and fall each pair an effect with a pose; the strike adds a sound.
 */
#include "KillUI.h"

#include "battle/UIActorWidget.h"
#include "ui/AudioSys.h"

static const RegisterWindow<KillUI> registered;

void KillUI::UpdateModel(const Ref<GameActor>& killActor, const Ref<GameActor>& dieActor) {
    if (!killActor || !dieActor) return;
    Dress(*m_killerModelWidget, killActor);
    Dress(*m_dieModelWidget, dieActor);
    Start();
}
void KillUI::UpdateTest(std::uint32_t modelID) {
    for (const auto& figure : {m_killerModelWidget, m_dieModelWidget}) figure->UpdatePlayerModel(modelID, 1);
    Start();
}
// 135 and 225 lie 45 degrees either side of 180, so the figures are turned as mirror images.
void KillUI::Start() { StartDuel(135, 225, 5); }

void KillUI::PlayAnim() {
    constexpr std::uint32_t kStrike = 29;
    ShowEffect(kStrike);
    Pose(*m_killerModelWidget, ActorUIShow::Killer);
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::KillUIKill);
}
void KillUI::PlayDie() {
    constexpr std::uint32_t kHit = 31;
    ShowEffect(kHit);
    Pose(*m_dieModelWidget, ActorUIShow::Victim);
}

/*
 * Gives both figures the same villager model and starts a five-second kick, with a twinkle at the
 * vanishing place as the kicker moves.
 */
#include "KickUI.h"

#include "battle/UIActorWidget.h"

static const RegisterWindow<KickUI> registered;

void KickUI::UpdateModel() {
    constexpr std::uint32_t kVillager = 10003;
    for (const auto& figure : {m_killerModelWidget, m_dieModelWidget}) figure->UpdatePlayerModel(kVillager, 1);
    StartKick(5);
}
void KickUI::PlayAnim() {
    ShowGone(m_outPlayerVector3);
    Pose(*m_killerModelWidget, ActorUIShow::Kick);
}

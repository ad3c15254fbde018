/*
 * Creates a name card when the actor becomes visible and gives it back when the actor is hidden or
 * destroyed. In between, each late update decides whether the card shows, and a change of side
 * recolours it. The code that uses the card tests for it first, so these events may come in any
 * order.
 */
#include "ActorNameTitle.h"

#include "Battle.h"
#include "BattleContext.h"
#include "meeting/PlayerNameCard.h"
#include "protocol/Battle.h"

void ActorNameTitle::OnStart() {
    AddEventListener<ActorEventType::BATTLE_SIDE_CHANGE>({this, &ActorNameTitle::OnBattleSideChanged});
    AddEventListener<ActorEventType::ActorVisibleChanged>({this, &ActorNameTitle::OnVisibleChanged});
    OnVisibleChanged();
    RequestLoopLateUpdate();
}

void ActorNameTitle::OnLateUpdate() {
    const auto battle = BattleContext::CurBattle();
    if (!m_card || !battle) return;
    m_card->Show(OwnActor()->OwnUin() == BattleContext::CtrlUin.Uin || battle->IsInSight(OwnActor()->VyxPosition()));
}

void ActorNameTitle::OnVisibleChanged() {
    const bool visible = OwnActor()->Visible();
    if (visible && !m_card) {
        m_card = PlayerNameCard::CreateNameCard(OwnActor());
        // A side change that came while there was no card coloured nothing, so the new card is
        // coloured at once.
        OnBattleSideChanged();
    } else if (!visible) {
        OnDestroy();
    }
}

void ActorNameTitle::OnBattleSideChanged() {
    constexpr engine::Color kRed{1, 0, 0, 1}, kWhite;
    if (m_card) m_card->SetColor(OwnActor()->Side() == net::CS_PLAYER_SIDE_WOLF ? kRed : kWhite);
}

void ActorNameTitle::OnDestroy() {
    if (m_card) PlayerNameCard::DestroyPlayerNameCard(OwnActor(), m_card);
    m_card = nullptr;
}

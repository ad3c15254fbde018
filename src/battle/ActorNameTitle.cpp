#include "ActorNameTitle.h"

#include "meeting/PlayerNameCard.h"
#include "protocol/Battle.h"

void ActorNameTitle::OnStart() {
    AddEventListener<ActorEventType::BATTLE_SIDE_CHANGE>({this, &ActorNameTitle::OnBattleSideChanged});
    AddEventListener<ActorEventType::ActorVisibleChanged>({this, &ActorNameTitle::OnVisibleChanged});
    OnVisibleChanged();
}

void ActorNameTitle::OnVisibleChanged() {
    const bool visible = OwnActor()->Visible();
    if (visible && !m_card) {
        m_card = PlayerNameCard::CreateNameCard(OwnActor());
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

// Keeps a name over a player whose feet are in sight, and always over the own one: red for wolves that are known.
#pragma once
#include "GameActor.h"

class PlayerNameCard;

class ActorNameTitle : public ActorCmpt {
public:
    void OnStart() override;
    void OnLateUpdate() override;
    void OnDestroy() override;

private:
    void OnVisibleChanged();
    void OnBattleSideChanged();
    engine::Ref<PlayerNameCard> m_card;
};

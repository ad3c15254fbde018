// What everybody in a match asks for.
#pragma once
#include "Battle.h"
#include "GameActor.h"
#include "core/Singleton.h"

class BattleContext : public Singleton<BattleContext> {
public:
    // None outside a match.
    engine::Ref<Battle> CurBattle() const { return nullptr; }
    // The actor that the player steers; none before it was made.
    engine::Ref<GameActor> CtrlActor() const { return m_ctrlActor; }
    void SetCtrlActor(engine::Ref<GameActor> actor) { m_ctrlActor = actor; }

private:
    engine::Ref<GameActor> m_ctrlActor;
};

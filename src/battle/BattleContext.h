// What everybody in a match asks for.
#pragma once
#include "GameActor.h"
#include "core/Singleton.h"

class BattleContext : public Singleton<BattleContext> {
public:
    // The actor that the player steers; none before it was made.
    engine::Ref<GameActor> CtrlActor() const { return m_ctrlActor; }
    void SetCtrlActor(engine::Ref<GameActor> actor) { m_ctrlActor = actor; }

private:
    engine::Ref<GameActor> m_ctrlActor;
};

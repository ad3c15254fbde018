#pragma once
#include "engine/Life.h"

class GameActor : public engine::Ending {
public:
    bool IsDead() const { return m_isDead; }
    void SetDead(bool dead) { m_isDead = dead; }

private:
    bool m_isDead = false;
};

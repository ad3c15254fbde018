// Steers a robot that this client has to move: five seconds one way, then another.
#pragma once
#include "GameActor.h"

class ActorBotAI : public ActorCmpt {
public:
    void OnAttach() override { RequestLoopUpdate(); }
    void OnUpdate() override;

private:
    static constexpr float m_simRunDur = 5;
    float startRunTime = 0;
    VyxVector2 m_currDir;
};

// The numbers that an actor lives by. A player's come from the hero's row, everybody's size from the model's.
#pragma once

struct ActorConfigData {
    float m_baseMoveSpeed = 2;
    float m_capusRadius = 0.25f, m_capusHeight = 1;
    float m_maxHp = 1;
    float m_skillDurTime = 0.2f, m_skillDist = 0.5f;
    float m_dieAnimDurTime = 0.2f;
    float m_goIntoPipelineTime = 1, m_comeOutPipelineTime = 1;
    float m_appearTime = 2;
};

struct ActorRunData {
    float m_moveSpeed = 0;
};

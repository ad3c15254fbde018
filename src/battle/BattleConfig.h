// The numbers that a match is tuned by. Distances in units of the map.
#pragma once
#include "GameActor.h"

class BattleConfig {
public:
    static inline float MoveSpeed = 3;
    static inline float WolfVision = 10, CivilianVision = 5;
    static inline float KillDist = 1, KillCD = 15;
    static inline float UsePipelineDist = 0.3f;
    static inline float MaxVision = 12;
    static inline float PlayDoorSoundDistSqr = 10000, PlayOwlFlyDistSqr = 10000;

    static void Init();  // from the table of parameters
    // How far the actor sees now.
    static float GetActorVision(engine::Ref<GameActor> actor);
};

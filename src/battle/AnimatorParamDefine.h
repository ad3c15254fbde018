// The parameters that the clips of actors are chosen by.
#pragma once
#include "engine/Animator.h"

struct AnimatorParamDefine {
    static inline const std::int32_t MoveSpeedScale = engine::Animator::StringToHash("MoveSpeed"),  // float
        Run = engine::Animator::StringToHash("Run"),                                                // bool
        Skill = engine::Animator::StringToHash("Skill"),                                            // int, 1 while striking
        Die = engine::Animator::StringToHash("Die"),                                                // int, 1: lies
        DieAnim = engine::Animator::StringToHash("DieAnim"),                                        // bool, with Die: falls
        GoIntoPipeline = engine::Animator::StringToHash("GoIntoPipeline"),                          // bool
        ComeOutPipeline = engine::Animator::StringToHash("ComeOutPipeline"),                        // bool
        NpcMode = engine::Animator::StringToHash("NpcMode"),                                        // int
        Appear = engine::Animator::StringToHash("Appear"),                                          // bool
        UIShow = engine::Animator::StringToHash("UIShow"),                                          // int, an ActorUIShow
        Init = engine::Animator::StringToHash("Init"),                                              // bool, until the first int is set
        UIIdle = engine::Animator::StringToHash("UIIdle");                                          // bool
};

// What a figure does on the screens of a match.
enum class ActorUIShow : std::int32_t { None, Killer, Victim, Kick, FlyOff, MeetingCalled, Winner };

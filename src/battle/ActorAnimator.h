// Tells the actor's figure how to move, also one that is loaded later. Its clips tell of doors and steps.
#pragma once
#include "ActorAnimatorAgent.h"
#include "ActorCmpt.h"
#include "AnimatorParamDefine.h"

class ActorAnimator : public ActorCmpt {
public:
    void OnAttach() override;
    void OnDestroy() override;

    engine::Ref<engine::Animator> MainAnimator() const { return m_mainAnimator; }
    void SetMainAnimator(engine::Ref<engine::Animator> animator);
    float GetSpeed() const { return m_speed; }

    void SetBool(std::int32_t id, bool value) { m_agent.SetBool(id, value); }
    void SetInteger(std::int32_t id, std::int32_t value);
    void SetFloat(std::int32_t id, float value) { m_agent.SetFloat(id, value); }

private:
    void OnModelCreate(ModelType type);
    void OnModelDestroy(ModelType type);
    void OnAnimEventHandle(std::int32_t animEventId);
    void CheckInit();

    float m_speed = 1;
    engine::Ref<engine::Animator> m_mainAnimator;
    bool m_isInit = false;  // a flat model holds its first pose
    ActorAnimatorAgent m_agent;
};

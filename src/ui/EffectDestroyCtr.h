// Lets an effect end gently: some of its nodes vanish at once, particles live out their time, animators play their end.
// Shown again it is as before.
#pragma once
#include "IEffectDestroy.h"
#include "engine/Animator.h"
#include "engine/ParticleSystem.h"

class EffectDestroyCtr : public IEffectDestroy {
public:
    std::vector<engine::Ref<engine::Node>> DestroyImmediatelyNodes;
    std::vector<engine::Ref<engine::ParticleSystem>> DestroyLateParticles;
    std::vector<engine::Ref<engine::Animator>> DestroyAnimators;

    void DelayDestroy() override;
    void PlayNormalAnimations() { SetAnimators(false); }

    static void Fields(auto field) {
        field("DestroyImmediatelyNodes", &EffectDestroyCtr::DestroyImmediatelyNodes);
        field("DestroyLateParticles", &EffectDestroyCtr::DestroyLateParticles);
        field("DestroyAnimators", &EffectDestroyCtr::DestroyAnimators);
    }

protected:
    void OnEnable() override;

private:
    void SetNodes(bool active);
    void SetEmission(bool on);
    void SetAnimators(bool destroy);
    bool m_setDisappeared = false;
};

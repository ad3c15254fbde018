// What a stack does in this frame, to be read in a debugger, and its bloom in parts.
#pragma once
#include "BlurEffectParam.h"
#include "VyxPostProcessStack.h"
#include "VyxSceneBloomEffect.h"
#include "core/BBehaviourSingleton.h"

struct VyxPostProcessCameraDebug {
    engine::Ref<engine::Camera> m_camera;
    bool m_isBinded = false;
    std::vector<PostEffectType> m_effectList, m_runningList;  // what it asks for, what it runs
};

class VyxPostProcessStackDebug : public BBehaviourSingleton<VyxPostProcessStackDebug> {
public:
    // None: no longer.
    void BindStack(engine::Ref<VyxPostProcessStack> stack);
    // Of both kinds of bloom.
    void SetBloomDebugMode(BloomDebugMode mode);

    bool m_enable = false;
    std::vector<VyxPostProcessCameraDebug> m_listCamera;
    // To be changed while the game runs.
    std::shared_ptr<VyxBloomEffectParam> m_bloomParam, m_sceneBloomParam;
    std::shared_ptr<BlurEffectParam> m_blurParam;

protected:
    void Update() override;

private:
    engine::Ref<VyxPostProcessStack> m_stack;
};

struct VyxPostProcessStackDebugUtil {
    static void StartDebug(engine::Ref<VyxPostProcessStack> stack) { VyxPostProcessStackDebug::Instance()->BindStack(stack); }
};

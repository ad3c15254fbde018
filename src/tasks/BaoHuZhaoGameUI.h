// One press lights the rune of the stone, and its shield charges.
#pragma once
#include "MiniGameBaseUI.h"

namespace engine {
class Animation;
}

class BaoHuZhaoGameUI : public MiniGameBaseUI {
protected:
    void ScriptGenerator() override;
    void OnCreate() override;
    void OnInitDataAction() override { ResetData(); }
    void OnUpdate() override;

private:
    void ResetData();
    void UpdateButtonImg();
    void OnClickPlayBtn();
    void GameComplete();

    Ref<Image> m_imgProgress, m_imgFuWenDi, m_imgFuWenLight;
    Ref<Button> m_btnPlay;
    Ref<Node> m_goPressOff, m_goPressOn, m_tfEffectNode;
    Ref<engine::Animation> m_flashAnimator;  // pulses until the press
    std::int32_t m_curFuWenID = 0;
    float m_playTime = 0, m_maxPlayTime = 0, m_autoCloseTime = 0;
    bool m_bPlayAnim = false;
};
